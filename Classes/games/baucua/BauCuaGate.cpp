/*
 * Draws one betting gate on a board: the amounts bet on it, the lights of a result and the marks
 * of a win. The gate is a button whose own opacity is its light, with the amounts and their plates
 * as its children. The mask or pair picture and the marks of a win are added to the board instead,
 * on layers of their own, so the gate keeps hold of them and resetLook sets them right again. A
 * gate must be on a board before it can show a win.
 */
#include "games/baucua/BauCuaGate.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "engine/format.h"
#include "games/baucua/rules.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr const char* pairGatePicture = "img/game/tavrek/pair_%d.png";
constexpr Color dimmedPair{96, 96, 120};
constexpr Size amountMargin{12, 3};
constexpr float winAmountScale = 0.45f, multiplierScale = 0.7f, multiplierDrop = 1;
constexpr int winnerBlinks = 6;

// The index runs through four ranges, each with its own light picture, so the bounds must rise in
// this order.
const char* flashPicture(int gate) {
    if (gate < baucua::firstEdgeGate) return IMG_GAME_TAVREK_WIN1_PNG;
    if (gate < baucua::firstUprightGate) return IMG_GAME_TAVREK_WIN2_PNG;
    return gate < baucua::firstFlatGate ? IMG_GAME_TAVREK_WIN3_PNG : IMG_GAME_TAVREK_WIN4_PNG;
}

}  // namespace

Ref<BauCuaGate> BauCuaGate::addTo(Node* board, int index) {
    const auto gate = make<BauCuaGate>(index);
    // Outer gates are dimmed by a mask laid over them, the others by tinting their picture, so
    // each gate has just one of the two.
    const bool isOuter = index < baucua::firstUprightGate;
    board->add(gate, baucua::gateLayout(index).place, isOuter ? outerGateLayer : innerGateLayer);
    if (isOuter) {
        const auto mask = NineSlice::create(packResourcePath(IMG_GAME_TAVREK_BG_MASK_PNG), gate->size());
        board->add(mask, gate->place(), maskLayer);
        gate->mask = mask;
    } else {
        const auto picture = packSprite(format(pairGatePicture, gate->tag()));
        board->add(picture, gate->place(), pairLayer);
        gate->pairPicture = picture;
    }
    // Comes after the mask or picture is in place, since setDimmed acts on whichever there is.
    gate->resetLook();
    return gate;
}

bool BauCuaGate::init(int index) {
    Button::init(packResourcePath(flashPicture(index)), "", "");
    content = baucua::gateLayout(index).content;
    contentY = baucua::gateLayout(index).contentY;
    setTag(baucua::gateTags[size_t(index)]);

    const auto addAmount = [this](const char* name, Point offset, Color color, Weak<NineSlice>& keptPlate) {
        const Point place = centre() + offset + Point{0, contentY};
        const auto plate = NineSlice::create(packResourcePath(IMG_GAME_TAVREK_BKG_GOLD_TABLE_PNG));
        add(plate, place);
        keptPlate = plate;
        const auto label = ui::label("", content.textSize, color);
        label->setName(name);
        add(label, place);
        return label;
    };
    lbMyBet = addAmount("lbMyBet", content.myBet, ui::gold, myBetPlate);
    lbTotalBet = addAmount("lbTotalBet", {0, content.totalY}, colors::white, totalPlate);
    showMyBet("");
    showTotal(0, 0);
    return true;
}

// --- Amounts

void BauCuaGate::writeAmount(Label* label, NineSlice* plate, const std::string& text, float mostWidth) {
    label->setText(text);
    label->setVisible(!text.empty());
    ui::fit(label, mostWidth);
    plate->setVisible(!text.empty());
    // Measured after the fit, so that the plate follows the label as it is shown, with 12 to spare
    // in width.
    plate->setSize({label->box().size.width + amountMargin.width, content.textSize + amountMargin.height});
}

void BauCuaGate::showMyBet(const std::string& amount) {
    writeAmount(lbMyBet, myBetPlate, amount, content.myBetWidth);
}

void BauCuaGate::showTotal(int64_t amount, size_t bettors) {
    const std::string text =
        amount > 0 ? format("%s/%lu", StringUtil::formatMoneyNumber(amount), bettors) : "";
    writeAmount(lbTotalBet, totalPlate, text, content.totalWidth);
}

void BauCuaGate::showWin(int64_t amount, int factor) {
    // The amount won takes the place of my bet.
    showMyBet("");
    const auto label =
        Label::withBitmapFont(StringUtil::formatMoneyNumber(amount), FONTS_FONTWIN_FONTWIN_FNT);
    // Long amounts shrink to the width of my bet and its margin; short ones stay at 0.45.
    label->setScale(std::min(winAmountScale, (content.myBetWidth + amountMargin.width) / label->width()));
    addMark(label, content.myBet);
    winAmountLabel = label;

    const auto image = packSprite(format(IMG_GAME_TAVREK_X_D_PNG, factor), multiplierScale);
    addMark(image, {0, content.oddsY - multiplierDrop});
    multiplierImage = image;
}

void BauCuaGate::addMark(Node* mark, Point offset) {
    parent()->add(mark, onBoard(offset), markLayer);
    // Read before it is set to 0, as this is the size the mark grows to.
    const float scale = mark->scale();
    mark->setScale(0);
    mark->run(backOut(scaleTo(0.25f, scale)));
}

// --- Lights

void BauCuaGate::flash() {
    stopActions();
    run(sequence(fadeIn(0.2f), wait(1), fadeOut(0.2f)));
}

void BauCuaGate::blinkAsWinner() {
    stopActions();
    // Six times 0.1 + 0.5 + 0.1 makes 4.2 seconds.
    run(repeat(winnerBlinks, sequence(fadeIn(0.1f), wait(0.5), fadeOut(0.1f))));
}

void BauCuaGate::setDimmed(bool isDimmed) {
    if (mask) mask->setVisible(isDimmed);
    if (pairPicture) pairPicture->setColor(isDimmed ? dimmedPair : colors::white);
    lbTotalBet->setOpacity(isDimmed ? 110 : 255);
}

void BauCuaGate::resetLook() {
    // Comes first, or a light still running would raise the opacity again.
    stopActions();
    setOpacity(0);
    setDimmed(false);
    if (winAmountLabel) winAmountLabel->remove();
    if (multiplierImage) multiplierImage->remove();
}
