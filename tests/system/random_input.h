// Random input to the whole game. All of it follows from the seed.
#pragma once

#include <map>
#include <random>
#include <set>
#include <string>

#include "tests/popups/banners/banner_fixture.h"
#include "tests/support/players/play_fixture.h"
#include "tests/system/faulty_link.h"
#include "tests/system/touch_targets.h"

class RandomInput : public BannerFixture<PlayFixture> {
public:
    explicit RandomInput(unsigned seed);

    void step();           // one action, and a pause
    int damageWeight = 0;  // against about 900 for all other actions

    int anyBelow(size_t count) { return int(chance() % count); }
    template <class List>
    auto anyOf(const List& list) {
        return std::data(list)[anyBelow(std::size(list))];
    }

    std::string report() const;  // what was done and what was visited, in numbers

    const unsigned seed;
    std::mt19937 chance;
    FaultyLink link;
    int steps = 0;
    std::map<std::string, int> counts;  // of actions, by kind
    std::set<int> games;                // ids of the tables that got input
    std::set<std::string> views;        // classes of the screens and popups that got input

private:
    struct Action {
        const char* kind;
        int weight;
        void (RandomInput::*act)();
    };
    const Action& anyAction();
    void finishDownload();

    double anyTime(double from, double to);
    engine::Point anyPlace();
    engine::Point anyPicture();
    engine::Point anyWidget();

    void tapWidget();
    void tapTwice();
    void tapPicture();
    void tapAnywhere();
    void drag();
    void holdWhileAway();
    void pressBack();
    void type();
    void playTurns();
    void wait();
    void leaveBriefly();
    void leaveForLong();
    void stallLink();
    void damageEvents();
    void pushBanners();
    void forceSignOut();
    void openRarePopup();

    TouchTargets targets;                // at the start of this step
    std::map<std::string, int> touches;  // of widgets, by view and look
    std::vector<std::string> banners, newsEntries;
};
