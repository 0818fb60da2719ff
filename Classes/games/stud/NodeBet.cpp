/*
 * Turns what the table reports into a row of up to three buttons, and the taps on them into moves
 * for the server. setValue has to come before updateStatusButton, which compares the missing chips
 * with maxBet to choose the row. A tap before my turn toggles an entry in held, and
 * updateStatusButton sends it when the turn comes. In my turn a tap sends at once, and move then
 * blocks further sending until the table answers, refuses or starts a new turn.
 */
#include "games/stud/NodeBet.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "network/SocketSend.h"
#include "table/view/narrowing.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float rowButtonWidth = 220 / 1280.f;  // of the screen's
constexpr float rowY = 43, rowGap = 5, rowTextSize = 27;
// A button's left end holds its tick box or its icon.
constexpr float signX = 32, signScale = 0.9f, captionLeft = 54, captionRight = 12;

// From the raise panel's lower left corner: between it, my cards and the lower right hand.
constexpr Point quickBetsCorner{-8, 90};  // their lower right one, from which they count
constexpr Rect allInButton{{-224, 76}, {224, 66}};
// Offsets from quickBetsCorner, so x is negative: the two halves lie side by side below the all-in
// button, which is as wide as both.
constexpr Rect quarterPotButton{{-224, 0}, {109, 66}}, halfPotButton{{-109, 0}, {109, 66}};

constexpr RaiseScale studScale = {.shortRange = 100, .marksLit = [](int percent) { return percent / 3 + 1; }};

// Columns count from the right.
Point rowPlace(int column) {
    // On a screen 1280 wide a button is 220 wide, so column 0 is centred at 1280 - 225 + 110 =
    // 1165 and column 1 at 940.
    const float width = ui::at(rowButtonWidth, 0).x;
    return {screenSize().width - (width + rowGap) * float(column + 1) + width / 2, rowY};
}

Label* captionOn(const Button* button) {
    // Relies on the caption being the button's first child; nothing may be put before it.
    return as<Label>(button->children().front());
}

void fitBesideSign(Label* caption) {
    // A button 220 wide leaves 220 - 54 - 12 = 154 for the text, centred at 54 + 77 = 131.
    const float room = caption->parent()->width() - captionLeft - captionRight;
    caption->setX(captionLeft + room / 2);
    caption->setScale(1);
    ui::fit(caption, room);
}

}  // namespace

bool NodeBet::init() {
    initSlider();
    initBtnBet();
    // Comes last because it hides the children made above and needs nodeRaise.
    setVisibleAllButtonBet(false);
    return true;
}

Ref<Button> NodeBet::makeButton(const char* picture, const std::string& text, Size size, Handler handler) {
    // The button itself is silent: the handlers report the tap through ui::clicked, which also
    // lets them leave out the sound.
    return ui::silentTextButton(
        picture, text, size, [this, handler] { (this->*handler)(); }, rowTextSize);
}

// The amount depends on the others' open cards, so the panel covers none of them.
void NodeBet::initSlider() {
    const auto panel = RaiseSlider::create(studScale, RaiseSlider::Form::narrow);
    const auto addQuickBet = [&](const char* key, Rect area, Handler handler) {
        const auto button = makeButton(IMG_POPUP_BASE_BTN_BROWN_PNG, CFS(key), area.size, handler);
        button->setScale(narrowing());
        // Size and offset shrink by the same factor, so the buttons keep their arrangement around
        // the corner.
        panel->add(button, quickBetsCorner + area.centre() * narrowing());
    };
    addQuickBet("show_lb_allin", allInButton, &NodeBet::onAllInClick);
    addQuickBet("show_lb_quarter_pot", quarterPotButton, &NodeBet::on1per4Click);
    addQuickBet("show_lb_half_pot", halfPotButton, &NodeBet::on1per2Click);
    panel->moved = [this] { isClick = true; };
    add(panel, ui::at(1, 0));
    nodeRaise = panel;
}

void NodeBet::initBtnBet() {
    const auto addButton = [this](int column, const char* picture, const char* key, Handler handler) {
        const auto button = makeButton(picture, CFS(key), {ui::at(rowButtonWidth, 0).x, 0}, handler);
        fitBesideSign(captionOn(button));
        add(button, rowPlace(column));
        return button;
    };
    // Several buttons share a column and lie on top of each other; showRow and onBetClick see to
    // it that one of them is visible at a time.
    btnBet = addButton(0, IMG_POPUP_BASE_BTN_BLUE_PNG, "show_lb_bet", &NodeBet::onBetClick);
    btnConfirm = addButton(0, IMG_POPUP_BASE_BTN_BLUE_PNG, "show_lb_confirm", &NodeBet::onConfirmClick);
    btnRaise = addButton(0, IMG_POPUP_BASE_BTN_BLUE_PNG, "show_lb_raise", &NodeBet::onBetClick);
    btnAllIn = addButton(0, IMG_POPUP_BASE_BTN_GREEN_PNG, "show_lb_allin", &NodeBet::onAllInClick);
    btnCallAny = addButton(0, IMG_POPUP_BASE_BTN_BLUE_PNG, "show_lb_callany", &NodeBet::onCallAnyClick);
    btnCheck = addButton(1, IMG_POPUP_BASE_BTN_PURPLE_PNG, "show_lb_check", &NodeBet::onCheckClick);
    btnCall = addButton(1, IMG_POPUP_BASE_BTN_GREEN_PNG, "show_lb_call", &NodeBet::onCallClick);
    btnCheckFold =
        addButton(2, IMG_POPUP_BASE_BTN_ORANGE_PNG, "show_lb_fold_check", &NodeBet::onCheckFordClick);
    btnFold = addButton(2, IMG_POPUP_BASE_BTN_ORANGE_PNG, "show_lb_fold", &NodeBet::onFordClick);
    lbCall = captionOn(btnCall);
    lbBet = captionOn(btnBet);

    // Only these five can be chosen ahead of the turn. Bet, raise and all-in have no entry, as
    // they are offered only in my turn.
    held.add(Choice::check, btnCheck, signScale);
    held.add(Choice::checkFold, btnCheckFold, signScale);
    held.add(Choice::fold, btnFold, signScale);
    held.add(Choice::call, btnCall, signScale);
    held.add(Choice::callAny, btnCallAny, signScale);

    const auto addIcon = [this](int column, const char* name) {
        const auto icon = ui::sprite(format(IMG_GAME_SHOW_IC_S_PNG, name), signScale);
        // Needs btnBet for its width, so the icons come after the buttons. They sit 32 from the
        // button's left end, where the tick box would be.
        add(icon, rowPlace(column) + Point{signX - btnBet->width() / 2, 1});
        return icon;
    };
    icRaise = addIcon(0, "raise");
    icCall = addIcon(1, "call");
    icCheck = addIcon(1, "check");
    icFold = addIcon(2, "fold");
}

// --- From the table

void NodeBet::setValue(int64_t min, int64_t max) {
    trace("SET VALUE SLIDE BET MIN MAX: %lld, %lld", (long long)min, (long long)max);
    minBet = min;
    maxBet = max;
    nodeRaise->setRange(min, max);
}

void NodeBet::setVisibleAllButtonBet(bool visible) {
    move.answered();
    held.clear();
    isClick = false;
    // The children include the raise panel and the icons, so the panel has to be closed again
    // afterwards.
    for (auto& child : children()) child->setVisible(visible);
    nodeRaise->setVisible(false);
}

void NodeBet::setVisibleCheckbox(bool visible) {
    held.showBoxes(visible);
    // In my turn the columns of fold and raise are never empty, so these icons need no further
    // check. The middle column holds call, check or nothing, so its icons follow their buttons.
    icFold->setVisible(!visible);
    icRaise->setVisible(!visible);
    icCall->setVisible(!visible && btnCall->isVisible());
    icCheck->setVisible(!visible && btnCheck->isVisible());
}

void NodeBet::showRow(std::initializer_list<Button*> shown) {
    for (auto& child : children()) child->setVisible(false);
    // The buttons must be visible before setVisibleCheckbox runs, because it reads their state to
    // choose the icons. isMyTurn must be up to date as well.
    for (Button* const button : shown) button->setVisible(true);
    setVisibleCheckbox(!isMyTurn);
}

void NodeBet::updateStatusButton(bool isPlaying, int64_t bigBet, int64_t myBet, bool isMine) {
    trace("isPlaying: %d, BigBet: %lld. Mybet: %lld, isMyturn: %d", isPlaying, (long long)bigBet,
          (long long)myBet, isMine);
    move.answered();
    isClick = false;
    isMyTurn = isMine;
    if (!isPlaying) return setVisibleAllButtonBet(false);

    const int64_t missing = bigBet - myBet;
    if (missing > 0) {
        // With chips missing a check is no longer possible, so a held check lapses and
        // check-or-fold is turned into fold before it can be sent.
        held.drop(Choice::check);
        if (held.isHeld(Choice::checkFold)) held.hold(Choice::fold);
    }
    // A held call stands only for the price it was chosen at. If the call goes from 100 to 300 it
    // is dropped; at a later report of 300 it stays. Call-any is kept whatever the price.
    if (const int64_t toCall = showAmountToCall(missing); toCall > lastCallValue) {
        held.drop(Choice::call);
        lastCallValue = toCall;
    }

    if (!isMyTurn) {
        return missing == 0 ? showRow({btnCheckFold, btnCheck, btnCallAny})
                            : showRow({btnFold, btnCall, btnCallAny});
    }
    // Works only after isMyTurn is set: otherwise choose would toggle the choice again instead of
    // sending it.
    sendHeldChoice();
    if (missing == 0) return showRow({btnFold, btnCheck, bigBet < 1 ? btnBet : btnRaise});
    // With maxBet 500, 200 missing leaves room for a raise; 500 or more leaves only fold or
    // all-in.
    if (missing < maxBet) return showRow({btnFold, btnCall, btnRaise});
    showRow({btnFold, btnAllIn});
}

void NodeBet::takeRefusal() {
    if (!move.isOpen()) return;
    move.answered();
    // onConfirmClick closes the panel but leaves the confirm button, so that button tells whether
    // the refused move came from the panel.
    nodeRaise->setVisible(btnConfirm->isVisible());  // he can change the amount
    rest(ui::glance);
}

std::vector<std::string> NodeBet::captions() const {
    std::vector<std::string> texts;
    for (auto& child : children()) {
        const Button* const button = child->isVisible() ? as<Button>(child) : nullptr;
        // Hidden children and those that are no buttons give an empty text instead of being
        // skipped, so that an index here is also an index into children().
        texts.push_back(button ? captionOn(button)->text() : "");
    }
    return texts;
}

void NodeBet::restWhatChanged(const std::vector<std::string>& before) {
    const std::vector<std::string> now = captions();
    for (size_t i = 0; i < now.size(); ++i) {
        // Pairs old and new texts by index, so before must come from captions() of this same node.
        // A button that has just appeared counts as changed, since its old text was empty.
        if (!now[i].empty() && now[i] != before[i]) children()[i]->rest(ui::glance);
    }
}

// Gives back what a call costs me.
int64_t NodeBet::showAmountToCall(int64_t missing) {
    const int64_t toCall = std::max<int64_t>(std::min(missing, maxBet), 0);
    if (toCall == 0) {
        setCallCaption(CFS(maxBet >= 1 && missing == 0 ? "show_lb_check" : "show_lb_call"));
    } else {
        setCallCaption(format(missing < maxBet ? "%s (%s)" : "%s(%s)", CFS("show_lb_call"),
                              StringUtil::formatMoneyNumber(toCall)));
    }
    return toCall;
}

void NodeBet::offerOpeningBet(int64_t missing) {
    btnCheck->setVisible(false);
    // The call button takes over the opening bet, so a tap on it still sends a call. It is made
    // visible before the icons are chosen, or its icon would stay hidden.
    btnCall->setVisible(true);
    setVisibleCheckbox(false);
    setCallCaption(format("%s (%s)", CFS("show_lb_bet"), StringUtil::formatMoneyNumber(missing)));
}

void NodeBet::setCallCaption(const std::string& text) {
    lbCall->setText(text);
    // Each new text needs a new fit, as the amount changes its width.
    fitBesideSign(lbCall);
}

// After a raise a held check is gone, and check-or-fold has become fold.
void NodeBet::sendHeldChoice() {
    const std::optional<Choice> choice = held.take();
    if (choice == Choice::check || choice == Choice::checkFold) onCheckClick();
    if (choice == Choice::fold) onFordClick();
    // Call-any goes through onCallClick, because onCallAnyClick passes no send function and would
    // only hold the choice again.
    if (choice == Choice::call || choice == Choice::callAny) onCallClick();
}

// --- Check, fold and call

void NodeBet::choose(Choice choice, void (*send)()) {
    isClick = false;
    nodeRaise->setVisible(false);
    // Without a send function the choice can only be held, even in my turn; check-or-fold and
    // call-any work like that.
    if (!isMyTurn || !send) return held.toggle(choice);
    // Drops a second tap while the first move is unanswered, so one turn does not send two.
    if (move.isOpen()) return;
    send();
    move.sent();
}

void NodeBet::onCheckClick() {
    ui::clicked("ClickCheck_%s");
    choose(Choice::check, SocketSend::sendCheckShow);
}

void NodeBet::onFordClick() {
    ui::clicked("ClickFold_%s");
    choose(Choice::fold, SocketSend::sendFoldShow);
}

void NodeBet::onCallClick() {
    ui::clicked("ClickCall_%s");
    choose(Choice::call, SocketSend::sendCallShow);
}

void NodeBet::onCheckFordClick() {
    ui::clicked("ClickCheckFold_%s");
    choose(Choice::checkFold, nullptr);
}

void NodeBet::onCallAnyClick() {
    ui::clicked("ClickCallAny_%s");
    choose(Choice::callAny, nullptr);
}

// --- Raising

void NodeBet::onBetClick() {
    ui::clicked("ClickBet_%s");
    if (move.isOpen()) return;
    isClick = true;
    // Sets the range anew at each opening, from the limits that setValue stored last.
    nodeRaise->setRange(minBet, maxBet);
    nodeRaise->setVisible(true);
    btnBet->setVisible(false);
    btnRaise->setVisible(false);
    btnConfirm->setVisible(true);
    // Confirm appears in the column of the button just tapped, so it rests for a moment before a
    // second tap can confirm an amount not yet chosen.
    btnConfirm->rest(ui::glance);
}

// With less than the smallest raise left, the panel offers "all in" from its bottom on.
void NodeBet::onConfirmClick() {
    const int64_t amount = getCurrentBet();
    ui::clicked("ClickConfirm_%s", amount < 0 ? nullptr : SOUNDS_CLICK_MP3);
    isClick = false;
    if (amount < 0 || move.isOpen()) return;
    // The top of the panel means the whole stack, whatever amount it shows, and so does an amount
    // above maxBet; anything else is sent as a raise to be checked by the server.
    nodeRaise->isAtTop() || amount > maxBet ? SocketSend::sendAllinShow() : SocketSend::sendRaiseShow(amount);
    move.sent();
    trace("SEND BET: evt bm, M = %lld", (long long)amount);
    nodeRaise->setVisible(false);
}

void NodeBet::raise(const char* report, int64_t amount) {
    ui::clicked(report, nullptr);
    isClick = false;
    nodeRaise->setVisible(false);
    // The panel closes even if a move is still open; only the sending is held back.
    if (move.isOpen()) return;
    SocketSend::sendRaiseShow(amount);
    move.sent();
}

void NodeBet::onAllInClick() {
    raise("ClickBetAllin_%s", allInValue);
}

void NodeBet::on1per2Click() {
    // With potBet 900 and maxBet 300, half the pot would be 450, so 300 is sent. The division
    // drops fractions.
    raise("ClickBet1Per2_%s", std::min(potBet / 2, maxBet));
}

void NodeBet::on1per4Click() {
    raise("ClickBet1Per4_%s", std::min(potBet / 4, maxBet));
}

void NodeBet::on1PotClick() {
    raise("ClickBet1Pot_%s", std::min(potBet, maxBet));
}

void NodeBet::on1per8Click() {
    // Divides my stack and not the pot, so it needs no cap by maxBet as the others do.
    raise("ClickBet1Per8_%s", allInValue / 8);
}

void NodeBet::onAdd2MarkClick() {
    ui::clicked("ClickAddChipBet_%s", nullptr);
    calculator_chip_addsub(1);
}

void NodeBet::onSub2MarkClick() {
    ui::clicked("ClickSubChipBet_%s", nullptr);
    calculator_chip_addsub(0);
}

void NodeBet::calculator_chip_addsub(int direction) {
    isClick = true;
    const int64_t wanted = getCurrentBet() + (direction == 1 ? minBet : -minBet);
    // One step is minBet, kept within the limits: with 50 and 300, up from 270 gives 300 and down
    // from 60 gives 50. The upper limit is applied last, so it wins if maxBet is below minBet.
    setCurrentBet(std::min(std::max(wanted, minBet), maxBet));
    nodeRaise->setPercent(maxBet != 0 && getCurrentBet() == maxBet ? 100 : 0);
}
