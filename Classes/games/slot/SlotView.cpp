// The screen: header, reel panel and footer, and the figures that they show.
#include "games/slot/SlotView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "popups/social/SystemMessage.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr const char* titlePicture = "title.png";

// On a narrow screen the header's things keep these places, and footer and reels shrink.
constexpr float leastMoneyX = 330, leastShopX = 560, leastFooterWidth = 1280, leastReelsWidth = 1050;
constexpr float moneyBoxWidth = 250, boxMargin = 28, footerGap = 5, titleMargin = 20;
constexpr Size freeSpinBar{460, 46};
constexpr float freeSpinBarY = -16;
constexpr float panelScale = 0.896f, statusWidth = 0.6f, statusHeight = 50, statusY = -10;
constexpr float lineCountRise = 9, lineCaptionDrop = 27, lineCaptionWidth = 54;

float tickerHeight() {
    return SystemMessage::getInstance()->height();
}

// In a box, whose rim it keeps clear of.
void setBoxText(Label* label, const std::string& text) {
    // The label must already be in its box, since the box's width sets the limit. The text comes
    // first, because the fitting depends on its length.
    label->setText(text);
    ui::fit(label, label->parent()->width() - boxMargin);
}

Ref<Label> addLabel(Node* box, float height, const char* font, float size, Color color) {
    const auto label = Label::create("", font, size);
    label->setTextColor(color);
    box->add(label, ui::at(box, 0.5f, height));
    return label;
}

}  // namespace

Ref<SlotView> SlotView::create() {
    return make<SlotView>();
}

void SlotView::initView() {
    // The order matters. The free spin bar hangs on the header, and the reel panel stands on the
    // footer, so each needs the other built before it. The figures come last, when all their
    // labels exist.
    animPath = format(ANIMATION_SLOT_ICON_D, game.id);
    hideCommonTable();
    add(NineSlice::create(slot::picture(BKG_SLOT_JPG), screenSize()), ui::at(0.5f, 0.5f));
    addHeader();
    addFreeSpinBar();
    addFooter();
    addReelPanel();
    add(celebrationLayer, ui::at(0.5f, 0.5f), slot::layer::celebration);

    showMoney();
    showWin(0, "txt_win");
    setBoxText(lbTotalBet, "0");
    setBoxText(lbTotalBetTitle, CFS("txt_total_bet"));
    showFreeSpinCount(0);
    showFreeSpinMode(false);
    showSpinMode();
    updateResult(spinPrompt);
    setUpdating(true);
}

// A result that the reels had yet to show counts all the same.
void SlotView::left() {
    // The reels may still be turning when the result is already in. The user then gets the balance
    // after the spin, although it hasn't been shown. While the result is still awaited, there is
    // no new balance to take over.
    if (isSpinning && !isAwaitingResult) user().ag = agAfterSpin;
    SocketSend::sendUAG();
    GameView::left();
}

// --- Layout

void SlotView::hideCommonTable() {
    while (Node* const covered = child("room")) covered->remove();
    for (Node* const unused : std::initializer_list<Node*>{lbTableInfo, spTableName, spTableLeft,
                                                           spTableRight, btnChatBox, btnCamera}) {
        // Not all of these need to exist at this table, so each is tested.
        if (unused) unused->setVisible(false);
    }
}

void SlotView::addHeader() {
    const float width = screenSize().width, ticker = tickerHeight();
    const auto header = NineSlice::create(slot::picture(HEADER_PNG));
    // The middle is taken from the picture's own height, before the header grows by the ticker.
    // With a picture of 100 and a ticker of 30 the header becomes 130 high, and its buttons stay
    // at 50 from its lower edge, clear of the ticker.
    const float middle = header->height() / 2;
    header->setSize({width, header->height() + ticker});
    header->setInsets(0, 0, 1, 2 * middle - 2);  // its top row fills the ticker's room
    add(header, {width / 2, screenSize().height - header->height() / 2}, slot::layer::header);
    bgHeader = header;
    // The back and menu buttons belong to the screen and not to the header, so their height is
    // worked out from the top of the screen to meet the same middle.
    btnBack->setY(screenSize().height - ticker - middle);
    btnMenu->setY(btnBack->place().y);

    const auto rule = ui::button(
        IMG_GAME_MENU_GROUP_MENU_RULE_PNG, [this] { showRule(); }, "ClickGuide_%s");
    header->add(rule, {width - rule->width(), middle});
    btnRule = rule;

    const auto shop = ui::silentButton(slot::picture(BTN_BUY_PNG), [](Node*) {
        ui::clicked("ClickShop_%s", SOUNDS_CLICK_MP3, "test");
        if (screens().gameListView) screens().gameListView->onAddGold();
    });
    // The shop stands in the middle of the screen, but never left of 560. At a width of 1,000 it
    // stands at 560 instead of 500.
    header->add(shop, {std::max(width / 2, leastShopX), middle});
    btnShop = shop;
    if (machine.hasAnimatedShop) {
        const auto moving = loopingAnimation(animPath + BUY_SKELETON_JSON);
        shop->add(moving, shop->centre());
        // The animation replaces the button's picture. Only the opacity is taken away, since
        // hiding the button would hide the animation in it too.
        shop->setOpacity(0);
    }

    const auto box = ui::plate(slot::picture(BOX_INFO_PNG), {moneyBoxWidth, 0});
    // At a width of 1,280 the formula gives about 317, so the least place of 330 is used. At 1,600
    // it gives 394.
    header->add(box, {std::max(0.24f * width + 10, leastMoneyX), middle});
    lbMoney = addLabel(box, 0.5f, FONTS_FONT_CAMPUCHIA_TTF, 28, slot::gold);
    box->add(Sprite::create(slot::picture(ICO_COIN_PNG)), {-8, box->height() / 2});

    const auto title = Sprite::create(slot::picture(titlePicture));
    // The title gets what is left between the shop and the rule button, so both must have their
    // places by now. It is only ever made smaller: 500 wide in a gap of 400, it is scaled to 0.76.
    const float left = shop->box().right(), right = rule->box().left();
    title->setScale(std::min(1.f, (right - left - titleMargin) / title->width()));
    header->add(title, {(left + right) / 2, middle});
}

void SlotView::addFreeSpinBar() {
    const auto bar = ui::plate(IMG_COMMON_BKG_BLACK_PNG, freeSpinBar);
    bar->setOpacity(0);  // the animation is the plate
    bgHeader->add(bar, {bgHeader->width() / 2, freeSpinBarY});
    bgFreeSpin = bar;
    const auto plate = loopingAnimation(ANIMATION_SLOT_FREENUM_BGRFREESPIN_JSON);
    bar->add(plate, bar->centre());
    lbFreeSpin = addLabel(bar, 0.52f, FONTS_UVNHUONGQUE_N_0_TTF, 30, colors::white);
}

void SlotView::addFooter() {
    const float width = screenSize().width;
    // On a narrow screen the footer is laid out at 1,280 and then scaled down as a whole. At 960
    // the scale is 0.75. What is put into it is placed by the unscaled width and so needs no rules
    // of its own for narrow screens.
    const auto footer = ui::plate(slot::picture(FOOTER_PNG), {std::max(width, leastFooterWidth), 0});
    footer->setInsets(0, 0, 0, 0);
    footer->setScale(width / footer->width());
    // The box gives the height after scaling, which keeps the lower edge on the edge of the
    // screen.
    add(footer, {width / 2, footer->box().size.height / 2}, slot::layer::footer);
    bgFooter = footer;
    addBetControls();
    addSpinButton();

    const auto box = NineSlice::create(slot::picture(BOX_WIN_PNG));
    footer->add(box, {0.4f * footer->width() + 10, box->height() / 2});
    lbWin = addLabel(box, 0.33f, FONTS_UVNHUONGQUE_N_0_TTF, 30, colors::white);
    lbWinTitle = addLabel(box, 0.71f, FONTS_UVNHUONGQUE_N_0_TTF, 24, colors::yellow);
    lbWinTitle->setOutline(colors::black, 2);
}

void SlotView::addBetControls() {
    const auto minus = ui::button(slot::picture(BTN_TRU_PNG), [this] { onMinus(); });
    const auto plus = ui::button(slot::picture(BTN_CONG_PNG), [this] { onPlus(); });
    const auto box = ui::plate(slot::picture(BOX_BET_PNG), {machine.betBoxWidth, 0});
    // x is the right edge of the last thing placed. Each next one starts a gap further on, so a
    // machine's own box width moves the plus button along with it.
    float x = 0;
    for (Node* const next : std::initializer_list<Node*>{minus, box, plus}) {
        bgFooter->add(next, {x + footerGap + next->width() / 2, bgFooter->height() / 2 - 3});
        x = next->box().right();
    }
    lbTotalBetTitle = addLabel(box, 0.71f, "", 20, slot::gold);
    lbTotalBet = addLabel(box, 0.35f, FONTS_FONT_CAMPUCHIA_TTF, 32, slot::gold);

    const auto most = ui::silentButton(slot::picture(BTN_MAX_BET_PNG), [this](Node*) { onMaxBet(); });
    bgFooter->add(most, {0.635f * bgFooter->width(), minus->place().y});
    btnMinus = minus;
    btnPlus = plus;
    btnMaxBet = most;
}

void SlotView::addSpinButton() {
    // The click does nothing, because the button needs the single phases of a touch. They all go
    // to onSpinTouch.
    const auto button = ui::button(slot::picture(BTN_SPIN_PNG), [] {});
    button->onTouch([this](Node*, TouchPhase phase) { onSpinTouch(phase); });
    bgFooter->add(button, {bgFooter->width() - button->width() / 2 - 20, button->height() / 2 + 5}, 2);
    btnSpin = button;
    const auto moving = animation(machine.spinSkeleton);
    moving->setScale(machine.spinScale);
    button->add(moving, button->centre());
    animSpin = moving;
}

void SlotView::addReelPanel() {
    const std::string picture = slot::picture(BKG_TABLE_PNG);
    // The whole panel is a button, so that a touch anywhere on the reels reaches onPanelClick.
    const auto panel = Button::create(picture, picture, picture);
    panel->onClick([this](Node*) { onPanelClick(); });
    panel->setScale(panelScale * std::min(1.f, screenSize().width / leastReelsWidth));
    add(panel, {screenSize().width / 2, bgFooter->height() + panel->height() / 2}, slot::layer::reels);
    btnTable = panel;

    const auto status = ui::plate(slot::picture(BOX_BET_PNG), {statusWidth * panel->width(), statusHeight});
    status->setInsets(24, 24, 22, 22);
    panel->add(status, {panel->width() / 2, statusY}, 3);
    const auto text = ui::label("", 28);
    status->add(text, status->centre());
    lbStatus = text;
    lbLineLeft = addLineCount(machine.lineCountMargin);
    lbLineRight = addLineCount(panel->width() - machine.lineCountMargin);

    // The background belongs to the screen, unlike the border, which is added to the panel and so
    // shrinks with it. It is moved up by half the footer's height, less 20, to sit in the room
    // above the footer.
    animFreeBg = showAnimation(ANIMATION_SLOT_FREESPIN_BACKGROUND_SKELETON_JSON, "animation",
                               ui::at(0.5f, 0.5f) + Point{0, bgFooter->height() / 2 - 20}, 0, 0, true);
    const auto border = loopingAnimation(ANIMATION_SLOT_FREESPIN_BORDER_SKELETON_JSON);
    panel->add(border, reelPlace(slot::reelCount / 2), 2);
    animFreeBorder = border;
}

Ref<Label> SlotView::addLineCount(float x) {
    const auto count = Label::create("", FONTS_UVNHUONGQUE_N_0_TTF, 35);
    count->setTextColor(machine.lineCountColor);
    count->setOutline(machine.lineCountColor, 1);
    btnTable->add(count, {x, machine.lineCountHeight * btnTable->height() + lineCountRise}, 3);
    const auto caption = ui::label(CFS("txt_slot_lines"), 18, machine.lineCountColor);
    // The caption is fitted to its width, since its length depends on the language text. Only the
    // count is returned, as the caption doesn't change later.
    ui::fit(caption, lineCaptionWidth);
    btnTable->add(caption, count->place() - Point{0, lineCaptionDrop}, 3);
    return count;
}

Point SlotView::reelPlace(int reel) const {
    // The middle reel stands in the middle of the panel. With five reels, reel 0 is two cells to
    // the left of it and reel 4 two cells to the right. The place is in the panel's own
    // coordinates.
    return {btnTable->width() / 2 + float(reel - slot::reelCount / 2) * slot::cell.width,
            machine.reelsHeight * btnTable->height() - machine.reelsDrop};
}

// --- What it shows

// While a single spin runs, the button stands still.
void SlotView::handleSpin(bool tap, bool autoSpin, bool freeSpin) {
    if (!tap && !autoSpin && !freeSpin) return;
    // A free spin outranks the automatic mode, and that outranks a single spin. Only the single
    // one has a still state, while its spin hasn't finished.
    const std::string_view name = freeSpin ? "freespin" : autoSpin ? "autospin" : "spin";
    const bool isStill = name == "spin" && !isFinish;
    // A running animation isn't started again, so calling this repeatedly in one mode causes no
    // jerk.
    if (animSpin->animation() != name) {
        animSpin->play(name, true);
        btnSpin->setNormal(slot::picture(freeSpin ? BTN_FREESPIN_PNG : BTN_SPIN_PNG));
    }
    animSpin->setVisible(!isStill);
    // Either the button's picture or the animation over it is seen, never both.
    btnSpin->setOpacity(isStill ? 255 : 0);
}

void SlotView::showSpinMode() {
    // The first argument is always true, so the call never ends early and a plain spin button is
    // shown when neither mode is on.
    handleSpin(true, isAutoSpin, isFreeSpin);
}

void SlotView::showMoney() {
    // The figure on the screen is remembered apart from the user's balance, which can change
    // before the screen follows.
    shownMoney = user().ag;
    setBoxText(lbMoney, StringUtil::formatNumber(shownMoney));
}

void SlotView::showWin(int64_t amount, const char* caption) {
    setBoxText(lbWin, StringUtil::formatNumber(amount));
    setBoxText(lbWinTitle, CFS(caption));
}

void SlotView::chooseBet(int index) {
    // The index must lie within listMarkBet, as nothing tests it here. Both bets come from the
    // same index, and the caption comes last because it compares indexBet.
    indexBet = index;
    lineBet = listMarkBet[size_t(index)];
    totalBet = betLevels().total(index);
    setBoxText(lbTotalBet, StringUtil::formatNumber(totalBet));
    showBetCaption();
}

void SlotView::showBetCaption() {
    // The highest bet is asked for anew each time, so this can also be called alone when only that
    // has changed.
    setBoxText(lbTotalBetTitle, CFS(indexBet == findIdxMaxbet() ? "txt_max_bet" : "txt_total_bet"));
}

void SlotView::showFreeSpinCount(int count) {
    setBoxText(lbFreeSpin, format("%d %s", count, CFS("txt_freespinRM")));
}

void SlotView::showFreeSpinMode(bool isOn) {
    // The bar, the background and the border are switched together, so free spin mode is never
    // shown in part.
    bgFreeSpin->setVisible(isOn);
    animFreeBg->setVisible(isOn);
    animFreeBorder->setVisible(isOn);
}
