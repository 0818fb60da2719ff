// The bets of the timed table: three quick ones, the last one again, or any amount on the slider.
#include <cmath>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "games/shan/ShanPlusGameView2.h"
#include "games/shan/layout.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// A mark for every 3.5 percent begun, and the lowest.
constexpr RaiseScale betSliderScale{.shortRange = 150,
                                    .marksLit = [](int percent) { return (2 * percent + 6) / 7 + 1; }};

// The bet is my money divided by the divisor, with the remainder dropped. With 1,001 chips the
// four buttons send 125, 250, 500 and 1,001.
struct Fraction {
    const char* caption;
    int divisor;
};
constexpr Fraction fractions[] = {
    {"show_lb_1per8", 8}, {"show_lb_1per4", 4}, {"show_lb_1per2", 2}, {"show_lb_allin", 1}};

}  // namespace

void ShanPlusGameView2::initNodeBtn() {
    // The slider comes first, since resetBkgBet at the end of this method already hides it. The
    // same call hides one of the two buttons that share the first place from the right.
    initNodeSlide();
    const auto addButton = [this](const char* picture, const std::string& caption, Point place, Action act) {
        const auto button = rowButton(picture, caption, std::move(act));
        betPanel->add(button, place);
        return button;
    };
    for (size_t i = 0; i < quickBetButtons.size(); ++i) {
        // The button keeps its index and not an amount. The amounts change with each round, so
        // they are looked up at the moment of the press.
        quickBetButtons[i] = addButton(IMG_POPUP_BASE_BTN_BROWN_PNG, "", shan::buttonFromLeft(int(i)),
                                       [this, i] { onClickDatCuoc(bets.quickBetAmounts[i]); });
    }
    rebetButton = addButton(IMG_POPUP_BASE_BTN_BLUE_PNG, "", shan::buttonFromRight(1),
                            [this] { sendBet(bets.lastBet, SOUNDS_BET_ALLIN_MP3); });
    sliderButton =
        addButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("show_lb_raise"), shan::buttonFromRight(0), [this] {
            ui::clicked();
            setValueSlide(betMoney, myMoney());
        });
    sliderConfirmButton =
        addButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("show_lb_confirm"), shan::buttonFromRight(0), [this] {
            // An amount of 0 only clicks. At the top of the slider my whole money is sent,
            // whatever amount the slider itself reports there.
            if (sliderPanel->amount() <= 0) return ui::clicked("", SOUNDS_BET_MP3);
            sendBet(sliderPanel->isAtTop() ? myMoney() : sliderPanel->amount(), SOUNDS_BET_MP3);
        });
    resetBkgBet();
}

void ShanPlusGameView2::initNodeSlide() {
    const auto slider = RaiseSlider::create(betSliderScale);
    std::vector<Ref<Button>> buttons;
    for (const Fraction fraction : fractions) {
        buttons.push_back(rowButton(IMG_POPUP_BASE_BTN_BROWN_PNG, "", [this, fraction] {
            sendBet(myMoney() / fraction.divisor,
                    fraction.divisor == 1 ? SOUNDS_BET_ALLIN_MP3 : SOUNDS_BET_MP3);
        }));
        buttons.back()->setSize(RaiseSlider::sideButtonSize);
        setCaption(buttons.back(), CFS(fraction.caption));
    }
    slider->setSideButtons(buttons);
    slider->moved = [this] { pendingBet = sliderPanel->amount(); };
    betPanel->add(slider, ui::at(1, 0));
    sliderPanel = slider;
}

// Opens it.
void ShanPlusGameView2::setValueSlide(int64_t least, int64_t most) {
    // An open slider counts as a bet even if nobody moves it. pendingBet starts at the least
    // amount, and the step booked in beforeStartGame sends it when the time is nearly up.
    sliderPanel->setVisible(true);
    sliderButton->setVisible(false);
    sliderConfirmButton->setVisible(true);
    sliderConfirmButton->rest(ui::glance);
    sliderPanel->setRange(least, most);
    pendingBet = least;
    makeWayForSlider();
}

void ShanPlusGameView2::resetBkgBet(bool) {
    ShanTable::resetBkgBet();
    sliderPanel->setVisible(false);
    sliderButton->setVisible(true);
    sliderConfirmButton->setVisible(false);
    // With 0 here the automatic bet at the end of the betting time does nothing, so closing the
    // slider also withdraws its amount.
    pendingBet = 0;
    makeWayForSlider();
}

void ShanPlusGameView2::beforeStartGame(const Document& event) {
    ShanTable::beforeStartGame(event);
    // The clock shows whole seconds and rounds up, so 4.2 becomes 5. The automatic bet below goes
    // by the exact time.
    setTimeStart(BET, int(std::ceil(betSeconds)));
    if (!me) return;

    if (betSeconds > 0) showBetPanel();
    betOptions = shan::betOptionsFor(betMoney);
    // The round has to be opened before the captions are set, because they show the quick amounts
    // that it works out.
    bets.openRound(betOptions, myMoney());
    for (size_t i = 0; i < quickBetButtons.size(); ++i) {
        setCaption(quickBetButtons[i], StringUtil::formatMoneyNumber(bets.quickBetAmounts[i]));
    }
    // Without an earlier bet the button offers the table's stake. Otherwise it offers the last
    // bet, and reads as all-in once that bet is no smaller than my money: a last bet of 5,000 with
    // 5,000 left is all-in.
    if (bets.lastBet == 0) {
        bets.lastBet = betMoney;
        setCaption(rebetButton, StringUtil::formatMoneyNumber(betMoney));
    } else {
        setCaption(rebetButton, CFS(bets.lastBet < myMoney() ? "show_lb_rebet" : "show_lb_allin"));
    }
    // It runs lastMoment before the betting time ends, or at once if less than that is left. A bet
    // already made stops it, so nothing is sent twice.
    roundSteps->at(std::max(betSeconds - lastMoment, 0.f), [this] {
        if (pendingBet > 0 && !hasBet) sendBet(pendingBet, nullptr);
    });
}

void ShanPlusGameView2::betShown(Player& player) {
    bets.noteBet(player.handBet, &player == me);
}
