// The whole game played by taps, one game after the other if need be:
//
//   PlayFixture fixture;
//   fixture.signIn();
//   for (const TapPlayer& player : tapPlayers()) {
//       fixture.player = player;
//       ASSERT_TRUE(fixture.playRound());             // from the game's icon on
//       EXPECT_EQ(fixture.watchResult(), "");
//       ASSERT_TRUE(fixture.leaveTable());
//   }
#pragma once

#include "tests/support/game_fixture.h"
#include "tests/support/players/player.h"

struct PlayFixture : GameFixture {
    using GameFixture::GameFixture;

    TapPlayer player;

    // What there is to do at this moment: putting dialogs away, finding a seat at his game, taking a turn.
    // Then 0.3 s go by. If he is nearly out of chips and has no seat, the house gives him some.
    void act();
    void closeDialogs();

    // Each is false if it hasn't come about in so many seconds.
    bool takeSeat(double atMost = 120);
    // Until the server has ended a round in which he took part. The client has yet to show the result.
    bool playRound(double atMost = 900);
    bool leaveTable(double atMost = 900);  // by the back button, playing on while he has to

    void cutLink();               // at the server's end, without a word
    void goAway(double seconds);  // to the background, and back

    // Does nothing until the next round starts. Gives back how the screen differed from the accounts just
    // before that: "" if all is well.
    std::string watchResult();
    std::string differences();  // of now

private:
    void findSeat();
    void tapIcon(engine::Node* icon);
    void refillPurse();
    bool isNearlyBroke();
    std::string differenceOf(const Player* shown, const practice::Person& person) const;
};
