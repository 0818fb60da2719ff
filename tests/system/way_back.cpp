/*
 * Plays a person who taps his way out of whatever is open, then compares the amounts on the screen
 * with the server's. Each round of findWayBack and closePopups takes fresh targets, asks whether
 * the goal is reached, and if not lets takeStepBack do one thing before the bench runs on. The two
 * difference functions use their view without a check, so the game list or a table must be open
 * when they are called.
 */
#include "tests/system/way_back.h"

#include <algorithm>

#include "tests/system/touch_targets.h"

namespace {

constexpr double pauseBetweenTaps = 0.5, quietTime = 6;  // seconds; a reward is counted up after three
constexpr double longestRound = 600;
constexpr std::string_view exitPictures[] = {IMG_POPUP_BASE_BTN_CLOSE_PNG,   IMG_POPUP_BASE_ICON_BACK_PNG,
                                             IMG_LOBBY_BTN_BACK_PNG,         IMG_COMMON_BTN_CLOSE_WEB_PNG,
                                             IMG_GAME_BACCARAT_IC_CLOSE_PNG, IMG_LOGIN_BTN_CLOSE_PNG,
                                             IMG_LOGIN_BTN_PLAYNOW_PNG};

bool isExitPicture(const std::string& picture) {
    return std::ranges::any_of(exitPictures, [&](std::string_view exit) { return picture.ends_with(exit); });
}

// A close or back button, an answer to a dialog or to the daily bonus, a language, or the backdrop of what
// lies on top.
bool isExit(const engine::Widget* widget) {
    const auto* const button = engine::as<const engine::Button>(widget);
    if (coversScreen(widget) || (button && isExitPicture(button->pictureName()))) return true;
    const std::string view = viewOf(widget);
    if (view == "DialogUtil" || view == "DailyBonus") return true;
    if (view == "LoginView" && !widget->name().empty()) return true;
    return std::ranges::any_of(widget->children(), [](auto& child) {
        const auto* const sprite = engine::as<const engine::Sprite>(child.get());
        return sprite && isExitPicture(sprite->pictureName());
    });
}

// The menu button must be within reach, so a popup that covers it counts as being elsewhere. A
// seat on either of the two servers does as well, even if the list is already on the screen.
bool isAtGameList(PlayFixture& fixture, const TouchTargets& targets) {
    const GameListView* const games = screens().gameListView;
    if (!games || !targets.placeOf(games->menuButton)) return false;
    const practice::Person& me = fixture.me();
    return fixture.currentServer().sessionOf(me) && !fixture.server.tableOf(me) &&
           !fixture.servers.binhServer.tableOf(me);
}

void takeStepBack(Bench& bench, const TouchTargets& targets, std::mt19937& chance) {
    const GameView* const table = screens().gameView;
    // Once the button is flipped he plays on, so that the round can end. One pass in 300 taps
    // again, which at half a second a pass is every 150 seconds or more on average.
    if (const auto back = table ? targets.placeOf(table->btnBack) : std::nullopt) {
        // Every few minutes he taps again: the stud table's server counts the taps, and may have missed one.
        const bool waitsForEndOfRound = table->btnBack->isFlipX() && chance() % 300 > 0;
        return waitsForEndOfRound ? tryTurn(bench) : bench.tap(*back);
    }
    std::vector<engine::Point> exits;
    for (auto& target : targets.widgets) {
        if (isExit(target.widget)) exits.push_back(target.place);
    }
    // Chosen by chance, because a fixed choice could tap the same useless exit in each round.
    exits.empty() ? bench.back() : bench.tap(exits[chance() % exits.size()]);
}

}  // namespace

bool findWayBack(PlayFixture& fixture, std::mt19937& chance, double atMost) {
    Bench& bench = fixture.bench;
    const double end = bench.now() + atMost;
    // lastAway starts at the present, so even a player who is at the list already has to stay
    // there for the whole quiet time. Anything that pops up in between starts it again.
    for (double lastAway = bench.now(); bench.now() < end; bench.run(pauseBetweenTaps)) {
        const TouchTargets targets = TouchTargets::onScreen();
        if (!isAtGameList(fixture, targets)) {
            takeStepBack(bench, targets, chance);
            lastAway = bench.now();
        } else if (bench.now() - lastAway >= quietTime) {
            return true;
        }
    }
    return false;
}

bool closePopups(Bench& bench, std::mt19937& chance) {
    for (const double end = bench.now() + longestRound; bench.now() < end; bench.run(pauseBetweenTaps)) {
        const TouchTargets targets = TouchTargets::onScreen();
        // The goals are tested before the tap, so nothing is tapped if no popup is open.
        if (screens().loginView) return true;
        if (screens().gameView && targets.placeOf(screens().gameView->btnBack)) return true;
        if (screens().gameListView && targets.placeOf(screens().gameListView->menuButton)) return true;
        takeStepBack(bench, targets, chance);
    }
    return false;
}

std::string balanceDifference(PlayFixture& fixture) {
    const std::string shown = screens().gameListView->chipLabel->text();
    const std::string owned = StringUtil::formatNumber(fixture.me().chips + fixture.me().onTable);
    return shown == owned ? fixture.differences() : "The game list shows " + shown + ", not " + owned + ".";
}

std::string tableDifference(PlayFixture& fixture) {
    fixture.player = tapPlayer(screens().gameView->game.id);
    // A table that has closed counts as settled, since there are no seats left to compare.
    const auto isSettled = [&] { return !screens().gameView || fixture.differences().empty(); };
    for (const double end = fixture.bench.now() + longestRound; fixture.bench.now() < end;) {
        if (fixture.bench.runUntil(isSettled, 20)) return "";
        // A slot machine shows the balance after its free spins, which wait for a tap.
        if (fixture.player.isShowingResult) {
            // Asked before each move, so that he stops as soon as the amounts agree or the table
            // is gone.
            for (int turn = 0; turn < 100 && !isSettled(); ++turn) fixture.act();
        }
    }
    return fixture.differences();
}

void tryTurn(Bench& bench) {
    if (!screens().gameView) return;
    try {
        tapPlayer(screens().gameView->game.id).takeTurn(bench);
    } catch (const std::runtime_error& error) {
        // Only these two beginnings mean that he didn't find what he wanted to tap. Any other
        // error goes on to the test.
        const std::string_view text = error.what();
        if (!text.starts_with("There is no ") && !text.starts_with("It can't be tapped")) throw;
    }
}
