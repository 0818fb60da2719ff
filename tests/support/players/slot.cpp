// Plays a slot machine: spins, now and then changes the bet, and cuts long results short.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/random.h"
#include "games/slot/SlotView.h"
#include "tests/support/players/player.h"

namespace {

SlotView* slotView() {
    return engine::as<SlotView>(screens().gameView.get());
}

void spinOrChangeBet(Bench& bench) {
    const SlotView* const view = slotView();
    if (!view || view->isSpinning || view->celebration) return;
    const int choice = engine::random(0, 11);
    if (view->isRunningEff && choice > 2) return;
    const bool lowers = choice == 0 && view->indexBet > 0, raises = choice == 1 && view->indexBet == 0;
    bench.tap(lowers ? view->btnMinus.get() : raises ? view->btnPlus.get() : view->btnSpin.get());
}

// A celebration takes all touches, and free spins bring a question.
void leaveMachine(Bench& bench) {
    bench.runUntil([] { return !slotView()->celebration; });
    bench.tap(slotView()->btnBack.get());
    bench.run(0.5);
    if (bench.shows(CFS("txt_leave_play"))) bench.tap(CFS("txt_leave_now"));
}

int64_t moneyInHeader(const Player*) {
    return std::stoll(StringUtil::replaceAll(slotView()->lbMoney->text(), ",", ""));
}

}  // namespace

TapPlayer slotPlayer(int gameId) {
    return {.gameId = gameId,
            .takeTurn = spinOrChangeBet,
            .shownMoney = moneyInHeader,
            .tapBack = leaveMachine,
            .isShowingResult = [] { return !slotView()->isFinish; }};
}
