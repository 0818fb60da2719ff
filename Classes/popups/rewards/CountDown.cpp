/*
 * Lays the timed rewards out as cards, three to a row, and lets the player collect the next one.
 * initView has createItem make a card for each step, and the card after the last one taken gets a
 * clock and a button from addClock. From then on countDownTime reads the remaining time from
 * rewards() every second; it does not count itself. receive hands the claim to the game list and
 * closes the popup.
 */
#include "popups/rewards/CountDown.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/list.h"
#include "engine/log.h"
#include "lobby/gamelist/GameListView.h"
#include "popups/rewards/cards.h"
#include "popups/rewards/piles.h"
#include "ui/widgets.h"

namespace {

constexpr int cardsInRow = 3;
// Two rows take 0.94 of the list's height; a third reaches beyond it and has to be scrolled to.
constexpr float giftCardScale = 0.9f, cardsAcross = 3.75f, rowShare = 0.47f;
constexpr float narrowestColumn = 240;  // in which a marked card stands apart from its neighbours

engine::Ref<engine::Label> boldText(const std::string& text, float size) {
    const auto label = ui::boldLabel(text, size);
    label->setOutline(engine::colors::black, 1);
    return label;
}

}  // namespace

void CountDown::initView() {
    setCardFrame(bgPopup);
    setSizeBg(ui::at(0.86f, 0.9f));
    setTitle(StringUtil::upperStr(CFS("txt_count_down")));
    btnOutside->onClick([](engine::Node*) { engine::trace("Clicked"); });

    const engine::Size size{bgPopup->width() - 20, bgPopup->height() - bgTitle->height() - 10};
    const auto rows = engine::ListView::create(size);
    // Hung by its top edge, 5 under the title; the height chosen above leaves 5 below as well.
    rows->setAnchor({0.5f, 1});
    bgPopup->add(rows, {bgPopup->width() / 2, bgPopup->height() - bgTitle->height() - 5});

    const int steps = rewards().onlinePolicy.numberP;
    engine::Ref<engine::Node> row;
    for (int step = 1; step <= steps; ++step) {
        const int column = (step - 1) % cardsInRow, line = (step - 1) / cardsInRow;
        if (column == 0) {
            row = engine::Panel::create({size.width, size.height * rowShare});
            rows->append(row);
        }
        const auto card = createItem(step);
        popUp(card, step, giftCardScale);
        // A row 1125 wide gives columns of 300; one of 750 would give 200 and is held at 240.
        const float columnWidth = std::max(row->width() / cardsAcross, narrowestColumn);
        // Column 1 is the middle one, so the cards stand at -1, 0 and +1 column widths from the
        // centre.
        row->add(card, {row->width() / 2 + (column - 1) * columnWidth, row->height() / 2 - 5 * line});
    }
}

engine::Ref<engine::Node> CountDown::createItem(int step) {
    const auto card = engine::Sprite::create(IMG_POPUP_COUNT_DOWN_CARD_PNG);
    const auto number = boldText(std::to_string(step), 33);
    number->setAnchor({0, 1});
    card->add(number, {35 * ui::widthScale(), card->height() - 3});

    const auto& bonuses = rewards().onlinePolicy.chipBonus;
    const std::vector<int64_t> amounts(bonuses.begin(), bonuses.end());
    // The policy's number of steps and its list of bonuses are separate values. A step beyond the
    // list gets the smallest pile and, below, no amount.
    const int pile = step <= int(amounts.size()) ? pileSize(amounts[step - 1], amounts) : 1;
    card->add(engine::Sprite::create(engine::format(IMG_POPUP_COUNT_DOWN_D_PNG, pile)),
              card->centre() + engine::Point{0, 15});

    if (step <= int(amounts.size())) {
        const auto amount = boldText(StringUtil::formatNumber(amounts[step - 1]), 35);
        amount->setAnchor({0.5f, 0});
        card->add(amount, {card->width() / 2, 7});
    }
    const int64_t taken = rewards().oc;
    engine::trace("index la %d , current la %lld", step, static_cast<long long>(taken));
    // With 2 taken, cards 1 and 2 are ticked off, card 3 gets the clock and the rest stay plain.
    // Once all are taken no card gets a clock, and the tick never starts.
    if (step <= taken) markAsTaken(card, IMG_POPUP_COUNT_DOWN_CARD_PNG);
    if (step == taken + 1) addClock(card);
    return card;
}

// The next reward: until it is ready a clock hangs under it, then a button.
void CountDown::addClock(engine::Node* card) {
    card->add(engine::Sprite::create(IMG_POPUP_COUNT_DOWN_CARD_ACTIVE_PNG), card->centre());

    const auto plate = engine::NineSlice::create(IMG_POPUP_COUNT_DOWN_LEVELS_PNG);
    card->add(plate, {card->width() / 2, -2 - plate->height() / 2});
    // Starts with the text that the game list shows, if there is one, so that the clock need not
    // wait for its first tick.
    const GameListView* const games = screens().gameListView;
    const bool isTold = games && games->onlineRewardLabel;
    const auto left = ui::label(isTold ? games->onlineRewardLabel->text() : "", 30);
    plate->add(left, ui::at(plate, 0.5f, 0.53f));
    countdownPlate = plate;
    countdownLabel = left;

    const engine::Size size{160, 58};
    const auto button =
        ui::silentTextButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("receive"), size, [this] { receive(); });
    // Hangs from the same edge as the plate, 2 below the card, which is why only one of them may
    // be visible.
    card->add(button, {card->width() / 2, -2 - size.height / 2});
    receiveButton = button;

    const bool isReady = rewards().t == 0;
    plate->setVisible(!isReady);
    button->setVisible(isReady);
    every(1, "countDownTime", [this](float seconds) { countDownTime(seconds); });
}

// The game list counts. At the end the server says that the reward is ready.
void CountDown::countDownTime(float) {
    if (countdownLabel) countdownLabel->setText(StringUtil::intToTimerHourString(rewards().t));
    // The text is set before this, so the clock ends on zero. The button is not shown from here.
    if (rewards().t == 0) return stopTick("countDownTime");
    if (rewards().online > 0) return;  // the server's clock was faster
    // Time is running again and no reward waits, so the clock replaces the button. addClock sets
    // both members before it starts the tick; keep that order.
    receiveButton->setVisible(false);
    countdownPlate->setVisible(true);
}

void CountDown::receive() {
    ui::clicked("ClickReceive_%s", SOUNDS_CHIP_ONLINE_MP3);
    if (GameListView* const games = screens().gameListView) games->onMoneyOnline();
    onBack();
}
