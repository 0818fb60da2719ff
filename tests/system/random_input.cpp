/*
 * Plays the whole game with weighted random actions: touches, typing, legal turns, absences and
 * trouble on the link. Each step gathers what can be touched, draws an action, carries it out and
 * lets up to five more frames pass, while servers, link and downloads are stepped alongside the
 * bench. The choices made here come from one generator, so a seed repeats its run only as long as
 * the number and order of draws stay the same; one additional draw changes all that follows. The
 * counts gathered on the way end up in the report.
 */
#include "tests/system/random_input.h"

#include "core/HotUpdate.h"
#include "engine/editbox.h"
#include "engine/host.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"
#include "tests/system/way_back.h"

namespace {

// Chosen by the seed modulo 3: seed 4 gives index 1, a width of 1560.
constexpr int screenWidths[] = {1280, 1560, 960};
constexpr int openWebPage = 6957;  // a request to the activity, which would start a browser
// A bound for each call, so that a download that never ends can't hang the run.
constexpr int mostDownloadSteps = 10'000;

// Enter stands here twice to be drawn twice as often, in 2 of 8 cases.
constexpr engine::Key editingKeys[] = {engine::Key::enter, engine::Key::enter, engine::Key::backspace,
                                       engine::Key::left,  engine::Key::home,  engine::Key::erase,
                                       engine::Key::tab,   engine::Key::back};
// Besides plausible entries there are a number too large for 64 bits, format specifiers, quotes
// and brackets, Khmer letters and a line break. The doubled entry is drawn twice as often as the
// others.
constexpr const char* typedTexts[] = {
    "1",         "100",     "1000",      "5000",     "0",        "-1", "99999999999999999999",
    "012345678", "WELCOME", "player1",   "secret12", "secret12", " ",  "%s%n%d",
    "\"\\{[<b>", "សួស្តី",     "two\nlines"};
constexpr const char* bannerButtons[] = {
    R"("type":"playnow","gameID":9009,)", R"("type":"playnow","gameID":8044,)",
    R"("type":"topgame","gameID":9009,)", R"("type":"pm",)", R"("type":"cashout",)"};
constexpr const char* newsButtons[] = {R"("type":"ok")", R"("type":"card")", R"("type":"suggestbet")"};

// Widgets that look alike and lie close together count as one, such as the rows of a list.
std::string lookOf(const TouchTarget& target) {
    // Positions are cut to cells of 100 by 100. Two like buttons in one view at (210, 130) and
    // (290, 180) both end in "2 1" and share one count of touches.
    const auto* const button = engine::as<const engine::Button>(target.widget);
    return engine::format("%s %s %d %d", viewOf(target.widget), button ? button->pictureName() : "",
                          int(target.place.x) / 100, int(target.place.y) / 100);
}

}  // namespace

RandomInput::RandomInput(unsigned seed)
    : BannerFixture({.width = screenWidths[seed % std::size(screenWidths)],
                     .isDrawing = seed % 5 == 0,  // too slow for the seeds that always run
                     .seed = seed,
                     .framesPerSecond = FaultyLink::framesPerSecond}),
      seed(seed),
      chance(seed),
      link(servers, seed) {
    // The servers' accounts draw from a generator of their own, which needs the seed as well for a
    // run to repeat.
    servers.accounts.generator.seed(seed);
    server.isLively = servers.binhServer.isLively = true;
    activity::answer(openWebPage, openWebPage);
    // The link must be stepped after the servers, so that it sees what they have just sent.
    bench.alongside([this] {
        servers.web.step();  // or the frame of an answer would depend on how long the game servers took
        link.step();
        finishDownload();
    });
    // Each button is used in a popup and in a page. The number is read before either is added, so
    // the pairs are called 0, 2, 4, 6 and 8, which makes ten banners.
    for (const char* const button : bannerButtons) {
        const std::string id = std::to_string(banners.size());
        banners.push_back(banner("popup" + id, R"("isShowGameView":true,)", button));
        banners.push_back(page("page" + id, "", button));
    }
    for (const char* const button : newsButtons) {
        newsEntries.push_back(engine::format(R"({"type":20,"url":"%s","arrButton":[{%s,"btn":"%s"}]})",
                                             servePicture("news.png"), button,
                                             servePicture("news_button.png", 200, 100)));
    }
}

// How many frames a pack takes would depend on the machine, so the game's clock stands still meanwhile.
void RandomInput::finishDownload() {
    // Asked again before every round of the loop, so it stops as soon as the update is done or the
    // game is paused. Only the web server and the platform's services advance here, not the bench.
    const auto isLoading = [] { return screens().hotUpdate && session().isUpdating && !engine::isPaused(); };
    for (int i = 0; i < mostDownloadSteps && isLoading(); ++i) {
        servers.web.step();
        engine::services::step();
    }
}

// The targets are gathered once, before the draw, and describe the screen only until the action
// lets a frame pass. The action is traced before it runs, so after a crash the log's last step
// names it.
void RandomInput::step() {
    ++steps;
    targets = TouchTargets::onScreen();
    if (screens().gameView) games.insert(screens().gameView->game.id);
    const Action& action = anyAction();
    engine::trace("Seed %u, step %d at %.1f s: %s", seed, steps, bench.now(), action.kind);
    // Counted by kind and not by function, so the three sorts of taps appear as one number in the
    // report.
    ++counts[action.kind];
    (this->*action.act)();
    bench.steps(anyBelow(6));
}

// Weights are relative. Without damage they add up to 909 at a table, so a tap on a widget comes
// in about 55% of the steps and a forced sign-out once in 909.
const RandomInput::Action& RandomInput::anyAction() {
    static constexpr Action actions[] = {{"taps", 500, &RandomInput::tapWidget},
                                         {"double taps", 40, &RandomInput::tapTwice},
                                         {"taps", 70, &RandomInput::tapPicture},
                                         {"taps", 20, &RandomInput::tapAnywhere},
                                         {"drags", 70, &RandomInput::drag},
                                         {"back keys", 15, &RandomInput::pressBack},
                                         {"typings", 10, &RandomInput::type},
                                         {"turns", 120, &RandomInput::playTurns},
                                         {"waits", 40, &RandomInput::wait},
                                         {"short absences", 4, &RandomInput::leaveBriefly},
                                         {"short absences", 2, &RandomInput::holdWhileAway},
                                         {"long absences", 3, &RandomInput::leaveForLong},
                                         {"link cuts", 4, &RandomInput::cutLink},
                                         {"banner lists", 3, &RandomInput::pushBanners},
                                         {"link stalls", 4, &RandomInput::stallLink},
                                         {"forced sign-outs", 1, &RandomInput::forceSignOut},
                                         {"rare popups", 3, &RandomInput::openRarePopup},
                                         {"bursts of damage", 0, &RandomInput::damageEvents}};
    const auto weightOf = [this](const Action& action) {
        // With the focus in an edit box, typing rises from 10 to 3000 and takes about three of
        // four steps. Otherwise a field would seldom be filled before another tap takes the focus
        // away.
        if (action.act == &RandomInput::type && engine::EditBox::focused()) return 3000;
        if (action.act == &RandomInput::playTurns && !screens().gameView) return 0;
        return action.act == &RandomInput::damageEvents ? damageWeight : action.weight;
    };
    // Built in the order of the table, since the number drawn from them is used as an index into
    // it.
    std::vector<int> weights;
    for (auto& action : actions) weights.push_back(weightOf(action));
    return actions[std::discrete_distribution<>(weights.begin(), weights.end())(chance)];
}

std::string RandomInput::report() const {
    std::string text = engine::format("Seed %u: steps %d, game hours %.2f, damaged events %d", seed, steps,
                                      bench.now() / 3600, link.damagedEvents);
    for (auto& [kind, count] : counts) text += engine::format(", %s %d", kind, count);
    text += engine::format("\n%zu games:", games.size());
    for (const int id : games) text += " " + std::to_string(id);
    text += engine::format("\n%zu views:", views.size());
    for (auto& view : views) text += " " + view;
    return text;
}

// --- Where and when

double RandomInput::anyTime(double from, double to) {
    // Works in thousandths of the span and never quite reaches the upper end: from 1 to 8, a draw
    // of 500 gives 4.5 and the highest, 999, gives 7.993.
    return from + (to - from) * anyBelow(1000) / 1000;
}

engine::Point RandomInput::anyPlace() {
    const engine::Size screen = engine::screenSize();
    // Braces evaluate from left to right, so x is always drawn before y. The arguments of a plain
    // function call would have no fixed order, and a seed could differ between compilers.
    return {float(anyBelow(size_t(screen.width))), float(anyBelow(size_t(screen.height)))};
}

engine::Point RandomInput::anyPicture() {
    return targets.pictures.empty() ? anyPlace() : anyOf(targets.pictures);
}

// The less one has been touched, the likelier it is: what closes a popup is soon rare, and what lies deep in
// it has its turn.
engine::Point RandomInput::anyWidget() {
    // An untouched look weighs 1, one touched three times 0.25. Indexing the map adds unknown
    // looks with 0. This reads the widgets gathered at the start of the step, so it must be called
    // before the action lets a frame pass, as a widget may be gone afterwards.
    if (targets.widgets.empty()) return anyPlace();
    std::vector<double> weights;
    for (auto& target : targets.widgets) weights.push_back(1.0 / (1 + touches[lookOf(target)]));
    const TouchTarget& target =
        targets.widgets[std::discrete_distribution<>(weights.begin(), weights.end())(chance)];
    engine::trace("Touch on %s", lookOf(target).c_str());
    ++touches[lookOf(target)];
    views.insert(viewOf(target.widget));
    return target.place;
}

// --- The finger and the keys

void RandomInput::tapWidget() {
    bench.tap(anyWidget());
}

// Both in one frame, or the second one just after.
void RandomInput::tapTwice() {
    // Both places are chosen before the first touch, while the gathered widgets still exist.
    const engine::Point first = anyWidget(), second = anyBelow(2) ? first : anyWidget();
    engine::host::touchDown(first);
    engine::host::touchUp(first);
    bench.steps(anyBelow(2));
    engine::host::touchDown(second);
    engine::host::touchUp(second);
    bench.step();
}

// Picks among pictures evenly and counts no touches, unlike `tapWidget`.
void RandomInput::tapPicture() {
    bench.tap(anyPicture());
}

void RandomInput::tapAnywhere() {
    bench.tap(anyPlace());
}

// Now and then the finger rests for so long that the screen changes under it.
void RandomInput::drag() {
    const engine::Point from = anyBelow(2) ? anyWidget() : anyPicture();
    const engine::Point to = anyBelow(2) ? anyPlace() : anyPicture();
    const int moves = 1 + anyBelow(4);
    bench.press(from);
    for (int i = 1; i <= moves; ++i) {
        // The way is divided evenly: with four moves the finger stops at each quarter, and the
        // last move lands exactly on the end.
        bench.move(from + (to - from) * (float(i) / float(moves)));
        if (anyBelow(20) == 0) wait();
    }
    // One touch in eight is cancelled instead of lifted, so a drag can also end without a release.
    anyBelow(8) ? bench.lift() : bench.cancel();
}

void RandomInput::pressBack() {
    bench.back();
}

void RandomInput::type() {
    // Kinds 0 to 2 type a person's name, an id, or up to 399 wide letters; the other seven of ten
    // take a fixed text. The person is drawn in any case, so there must be at least one account.
    const int kind = anyBelow(10);
    const practice::Person& somebody = *servers.accounts.people[anyBelow(servers.accounts.people.size())];
    bench.type(kind == 0   ? somebody.name
               : kind == 1 ? std::to_string(somebody.id)
               : kind == 2 ? std::string(size_t(anyBelow(400)), 'W')
                           : anyOf(typedTexts));
    if (anyBelow(2)) bench.key(anyOf(editingKeys));
}

// Random taps alone rarely make a legal move.
void RandomInput::playTurns() {
    // One to six turns, with time after each for the table to react.
    for (int turns = 1 + anyBelow(6); turns > 0; --turns) {
        tryTurn(bench);
        bench.run(0.3);
    }
}

// --- What else happens

void RandomInput::wait() {
    bench.run(anyTime(1, 8));
}

void RandomInput::leaveBriefly() {
    goAway(anyTime(0, 30));
}

void RandomInput::leaveForLong() {
    goAway(anyTime(61, 90));
}

// The finger goes down before the absence and up after it, so the release may meet a screen that
// has changed since.
void RandomInput::holdWhileAway() {
    bench.press(anyWidget());
    leaveBriefly();
    bench.lift();
}

// The game gives a link up after 25 s of silence.
void RandomInput::stallLink() {
    // About 30% of these stalls last longer than that and cost the link; after the others
    // everything arrives late but in full.
    link.stall(anyTime(2, 35));
}

// Drawn only if `damageWeight` is above 0. Web lists get 10% of the cases and refusals 6%; the
// remaining 84% are split evenly between damaging the next one to three events and repeating an
// earlier one.
void RandomInput::damageEvents() {
    if (anyBelow(10) == 0) return link.damageWebLists();
    if (anyBelow(15) == 0) return link.refuseForNow();
    anyBelow(2) ? link.damageNextEvents(1 + anyBelow(3)) : link.repeatDamagedEvent();
}

// As the tracking channel would.
void RandomInput::pushBanners() {
    // Entries are drawn independently, so the same one may appear more than once in a list.
    if (anyBelow(3) == 0) return pushNews({anyOf(newsEntries), anyOf(newsEntries)});
    push({anyOf(banners), anyOf(banners), anyOf(banners), anyOf(banners)});
}

// As if he had signed in on another phone.
void RandomInput::forceSignOut() {
    for (practice::Session* const signedIn : currentServer().players()) {
        // The person is removed before the packet is sent, so on the server the session is already
        // without a player while the news is still on its way.
        signedIn->person = nullptr;
        currentServer().send(*signedIn, wire::make<io_protocol::ForcedLogoutPacket>(1, "Another phone"));
    }
}

// No button leads to the invitation of friends, and the question for a password needs a second player's
// table.
void RandomInput::openRarePopup() {
    // At a table nothing happens, though the step still counts as a rare popup in the report.
    if (screens().gameView) return;
    anyBelow(2) ? screens().addPopupInviteFriend() : screens().addPopupJoinTable();
}
