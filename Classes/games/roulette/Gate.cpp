/*
 * Shows the state of one betting cell: a blinking border for the result, an animated frame for a
 * win and a border for a click. These nodes are made when first needed and then reused by showing
 * and hiding them. The cell's own opacity serves as the shade over a losing number, and
 * setResultWin, setWin and reset all write it, so the last call counts. Cells from mainCellCount
 * on ignore both win calls.
 */
#include "games/roulette/Gate.h"

#include <algorithm>

#include "core/managers.h"
#include "games/roulette/rules.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int lostShade = 180;
constexpr int blinks = 5;
constexpr float blinkSeconds = 2, flashRise = 0.2f, flashRest = 0.5f;

// One for each size of cell.
const char* frameAnimation(int cell) {
    // The limits are tested in ascending order, so each range begins where the one before ends.
    if (cell == 0) return "khung4";
    if (cell < roulette::firstDozenCell) return "khung1";
    return cell < roulette::firstChanceCell ? "khung3" : "khung2";
}

}  // namespace

Ref<Gate> Gate::create(std::string_view picture) {
    return make<Gate>(picture);
}

bool Gate::compareGate(const std::vector<int>& numbers) const {
    // The order of the numbers doesn't matter, but their count does.
    return std::ranges::is_permutation(listGate, numbers);
}

bool Gate::containsGate(int number) const {
    return std::ranges::count(listGate, number) > 0;
}

NineSlice* Gate::addBorder() {
    const char* const picture =
        numGate == 0 ? IMG_GAME_ROULETTE_BORDER_GREEN_0_PNG : IMG_GAME_ROULETTE_BORDER_GREEN_1_PNG;
    const auto border = ui::plate(packResourcePath(picture), size());
    add(border, centre());
    return border;
}

void Gate::setResultWin(bool win) {
    if (numGate >= roulette::mainCellCount) return;
    setOpacity(win ? 0 : lostShade);
    // A border already shown keeps blinking instead of starting over.
    if (resultBorder && win && resultBorder->isVisible()) return;
    // A losing cell without a border has nothing to hide, so none is made.
    if (!resultBorder && !win) return;
    if (!resultBorder) resultBorder = addBorder();
    resultBorder->stopActions();
    resultBorder->setVisible(win);
    if (win) resultBorder->run(blink(blinkSeconds, blinks));
}

void Gate::setWin(bool win) {
    if (numGate >= roulette::mainCellCount) return;
    setOpacity(win ? 0 : lostShade);
    if (winFrame && win && winFrame->isVisible()) return;
    if (!winFrame && !win) return;
    if (!winFrame) {
        const auto frame = GameView::animation(ANIMATION_ROULETTE_BORDER_BET_SKELETON_JSON);
        add(frame, centre());
        winFrame = frame;
    }
    winFrame->setVisible(win);
    if (win) winFrame->play(frameAnimation(numGate), true);
}

void Gate::onClickBet(bool flash, bool show) {
    if (!clickBorder && !flash && !show) return;
    if (!clickBorder) clickBorder = addBorder();
    // A flash ends by hiding the border; left running, it would also hide one that is meant to
    // stay.
    clickBorder->stopActions();
    clickBorder->setVisible(flash || show);
    // A flash fades in from 0. A steady border needs 255 again, as a stopped flash may have left
    // it half faded.
    clickBorder->setOpacity(flash ? 0 : 255);
    if (flash) clickBorder->run(sequence(fadeIn(flashRise), after(flashRest, hide())));
}

void Gate::reset() {
    if (winFrame) winFrame->setVisible(false);
    if (resultBorder) {
        resultBorder->stopActions();  // its blinking would show it again
        resultBorder->setVisible(false);
    }
    setOpacity(0);
}
