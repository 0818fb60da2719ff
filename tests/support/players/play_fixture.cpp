/*
 * Plays whole games by taps and compares what the screen shows with the server's accounts. act()
 * is the single step: it clears dialogs, then either lets the player take his turn or moves one
 * tap closer to a table, and lets a short time pass. takeSeat and playRound repeat it until the
 * server's state says they are done or the bench's clock passes their limit. Leaving has its own
 * loop, which plays on only where a closed round holds him. watchResult is meant to follow
 * playRound, since it compares until the next round runs.
 */
#include "tests/support/players/play_fixture.h"

#include "lobby/LobbyView.h"
#include "practice/table.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "ui/BasePopup.h"
#include "ui/DialogUtil.h"
#include "ui/ProgressLayer.h"
#include "ui/layers.h"
#include "ui/manager/popups.h"

namespace {

constexpr double pauseBetweenActs = 0.3, longestResult = 90, longestSeries = 900;  // seconds
constexpr int64_t fewChips = 1000, refill = 15'000;

// Empty if both agree. The sentence ends in a space because differences() strings several
// together.
std::string difference(const std::string& what, int64_t shown, int64_t owned) {
    return shown == owned ? "" : engine::format("%s shows %lld, not %lld. ", what, shown, owned);
}

}  // namespace

void PlayFixture::act() {
    closeDialogs();
    if (screens().gameView) {
        player.takeTurn(bench);
    } else {
        findSeat();
    }
    bench.run(pauseBetweenActs);
}

// A message is confirmed, an offer turned down.
void PlayFixture::closeDialogs() {
    // Collected first, and held by references, because closing a dialog may change the scene's
    // list of children while it is being walked.
    std::vector<engine::Ref<DialogUtil>> dialogs;
    for (engine::Node* const node : bench.scene()->children()) {
        if (auto* const dialog = engine::as<DialogUtil>(node)) dialogs.emplace_back(dialog);
    }
    for (auto& dialog : dialogs)
        dialog->tag() == layers::lostWarningTag ? dialog->onBtn1Click() : dialog->onClose();
    for (auto& row : popupRows()) {
        if (BasePopup* const popup = row.live ? row.live() : nullptr) popup->onBack();
    }
}

// --- To a table

void PlayFixture::findSeat() {
    // Each call makes at most one move towards the table, and act() comes back for the next.
    // Nothing is done while a progress layer is up, or once the server has seated him and the view
    // is still to open.
    if (!screens().gameListView || screens().progressLayer || myTable()) return;
    refillPurse();
    const LobbyView* const lobby = screens().lobbyView;
    if (lobby && lobby->isShown()) {
        // The lobby of the game played before: go back, and pick the right icon in a later call.
        if (session().curGameId != player.gameId) return bench.tap(IMG_LOBBY_BTN_BACK_PNG);
        if (lobby->playNowButton->isShown()) bench.tap(lobby->playNowButton.get());
    } else if (engine::Node* const icon = bench.find(engine::format("img/logo/%d.png", player.gameId))) {
        tapIcon(icon);
    }
}

// One that lies beside the screen is dragged in first.
void PlayFixture::tapIcon(engine::Node* icon) {
    // Drags towards the side away from the icon, and leaves the tap to a later call. On a screen
    // 1000 wide with the icon at 1200, way is -100 and the finger goes from 500 through 400, 300
    // and 200 to 100.
    const engine::Point place = icon->toWorld(icon->centre());
    const float width = engine::screenSize().width;
    if (place.x > 0 && place.x < width) return bench.tap(place);
    const float way = (place.x > 0 ? -0.1f : 0.1f) * width;
    bench.press({width / 2, place.y});
    for (int i = 1; i <= 4; ++i) bench.move({width / 2 + way * float(i), place.y});
    bench.steps(8);
    bench.lift();
}

// Chips lying on the table count too: 600 in the purse and 300 on the table make 900, which is
// below 1000.
bool PlayFixture::isNearlyBroke() {
    return me().chips + me().onTable < fewChips;
}

void PlayFixture::refillPurse() {
    // The limit is the larger of 1000 and what the game demands, or he would be refused a seat
    // with a purse that looks full enough.
    if (me().chips >= std::max(fewChips, practice::leastChips(player.gameId))) return;
    // Taken from the house, so that the sum of all chips stays the same.
    servers.accounts.house -= refill;
    me().chips += refill;
    SocketSend::sendUAG();
    bench.run(1);
}

// Seated means both that the client shows the table and that the server has him there; one can
// come before the other.
bool PlayFixture::takeSeat(double atMost) {
    const double end = bench.now() + atMost;
    const auto isSeated = [this] { return screens().gameView && myTable(); };
    while (!isSeated() && bench.now() < end) act();
    return isSeated();
}

// --- At the table

bool PlayFixture::playRound(double atMost) {
    // The purse is refilled on the way to a table and not at one, so he must get up first. The
    // time for that isn't part of atMost, as the end is reckoned afterwards.
    if (screens().gameView && isNearlyBroke() && !leaveTable()) return false;
    const double end = bench.now() + atMost;
    // The count is the server's, so a round that he merely watches doesn't end the loop.
    const int before = me().rounds;
    while (me().rounds == before && bench.now() < end) act();
    return me().rounds > before;
}

bool PlayFixture::leaveTable(double atMost) {
    closeDialogs();
    bench.run(0.5);  // they fade, and what follows a tap at once is taken for a double one
    if (screens().gameView)
        player.tapBack ? player.tapBack(bench) : bench.tap(screens().gameView->btnBack.get());
    const double end = bench.now() + atMost;
    while ((screens().gameView || myTable()) && bench.now() < end) {
        // Looked up in each pass, since the server may drop the table between two of them.
        const practice::Table* const table = myTable();
        const bool isPlaying = table && table->seatOf(me())->isPlaying;
        // In a closed round he can't go before its end, so he keeps taking his turns; otherwise he
        // just waits for the leave to come through.
        if (screens().gameView && isPlaying && table->rules.rounds == practice::Rounds::closed) {
            player.takeTurn(bench);
        }
        bench.run(pauseBetweenActs);
    }
    return !screens().gameView && !myTable();
}

// --- Interruptions

// Both ends read first, so that a seed loses the same frames in every run.
void PlayFixture::cutLink() {
    servers.stepWithGame();
    currentServer().cut();
}

void PlayFixture::goAway(double seconds) {
    bench.toBackground();
    bench.run(seconds);
    bench.toForeground();
}

// --- The screen beside the accounts

std::string PlayFixture::watchResult() {
    const bool hasRounds = practice::gameRules(player.gameId)->rounds != practice::Rounds::none;
    if (player.isShowingResult) {
        // The view is tested first: isShowingResult may use it without a check, as the slot
        // machine's does.
        const auto isShown = [this] { return !screens().gameView || !player.isShowingResult(); };
        if (!bench.runUntil(isShown, longestSeries)) return "The result is shown without end.";
    }
    std::string found = "The next round started at once.";
    bench.runUntil(
        [&] {
            // Stops before comparing, so `found` keeps what the last look before the new round
            // gave. If the round is already running at the first look, the text above stays.
            if (myTable() && myTable()->isRunning) return true;
            found = differences();
            // With rounds, an agreement isn't the end while the table is open: later frames could
            // still spoil it. Without rounds the first agreement is enough.
            return found.empty() && (!hasRounds || !screens().gameView);
        },
        longestResult);
    return found;
}

// Away from a table the purse is compared; at one, my seat and each other seat that has a view.
std::string PlayFixture::differences() {
    const GameView* const view = screens().gameView;
    if (!view) return difference("The purse", user().ag, me().chips);
    if (!myTable()) return "The table is open, but I have no seat. ";
    std::string found = differenceOf(view->me, me());
    for (auto& other : view->listPlayer) {
        if (other == view->me || !other->view) continue;
        const practice::Person* const person = servers.accounts.find(other->name);
        found += person ? differenceOf(other, *person) : "Nobody is called " + other->name + ". ";
    }
    return found;
}

std::string PlayFixture::differenceOf(const Player* shown, const practice::Person& person) const {
    const int64_t all = person.chips + person.onTable;
    // Comes before the null check on purpose: a game with its own way of showing money may have no
    // seat for me, and its function must bear a null.
    if (player.shownMoney) return difference(person.name, player.shownMoney(shown), all);
    // With 900 in the purse and 100 on the table, a seat shows 100 where the stack is kept apart,
    // and 1000 elsewhere.
    const int64_t owned = currentGame().hasChipsApart ? person.onTable : all;  // the seat shows a stack
    if (!shown) return "The table hasn't seated me. ";
    const std::string label = shown->view->moneyLabel->text();
    // A wrong amount is reported as numbers. If the amount is right and just the label is not, the
    // line at the end reports the label's text.
    if (shown->money != owned || label == StringUtil::formatNumber(owned)) {
        return difference(person.name, shown->money, owned);
    }
    return engine::format("The label of %s reads %s, not %lld. ", person.name, label, owned);
}
