/*
 * Shows the days of the bonus as cards and claims today's. initView adds up each day's chips with
 * chipsOf and passes them to addDay, which compares the day with user().od to choose the card's
 * marking. onOKClick sends the claim and closes the popup without waiting for an answer.
 */
#include "popups/rewards/DailyBonus.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/skeleton.h"
#include "network/SocketSend.h"
#include "popups/rewards/cards.h"
#include "ui/widgets.h"

namespace {

// Where a day's card stands in the frame, and which entries of the player's list it adds up.
struct Day {
    // Shares of the popup's width and height, measured to the card's centre.
    float x, y;
    // The entries from first up to, but not including, first + count.
    size_t first, count;
};
// Four cards above, three below. Together the ranges cover entries 0 to 9 without gap or overlap;
// a change to one count moves the first of every later day.
constexpr Day days[] = {
    {0.17f, 0.68f, 0, 1}, {0.39f, 0.68f, 1, 1}, {0.61f, 0.68f, 2, 2}, {0.83f, 0.68f, 4, 1},
    {0.27f, 0.35f, 5, 2}, {0.50f, 0.35f, 7, 1}, {0.73f, 0.35f, 8, 2},
};
constexpr float cardScale = 0.9f;
constexpr float narrowestFrame = 900;  // in which four cards stand apart

int64_t chipsOf(const Day& day) {
    const auto& list = user().listDP;
    int64_t chips = 0;
    // Entries that the list lacks count as nothing: day 3 adds entries 2 and 3, but with a list of
    // three only entry 2.
    for (size_t i = day.first; i < day.first + day.count && i < list.size(); ++i) chips += list[i];
    return chips;
}

void addTomorrowMark(engine::Node* card) {
    const auto badge = engine::Sprite::create(IMG_POPUP_DAILYBONUS_TOMORROW_PNG);
    card->add(badge, ui::at(card, 0.5f, 1) + engine::Point{0, 6});
    ui::addCaption(badge, CFS("txt_tomorrow"), 22);
}

void addGlow(engine::Node* card) {
    const auto glow =
        engine::Skeleton::create(ANIMATION_DAILYBONUS_SKELETON_JSON, ANIMATION_DAILYBONUS_SKELETON_ATLAS);
    glow->play("animation", true);
    card->add(glow, card->centre());
}

}  // namespace

void DailyBonus::initView() {
    setCardFrame(bgPopup);
    const engine::Size screen = engine::screenSize();
    // A screen 1000 wide would give 750, so the frame is held at 900.
    setSizeBg(std::max(screen.width * 0.75f, narrowestFrame), screen.height * 0.9f);
    setTitle(StringUtil::upperStr(CFS("txt_daily_bonus")));
    btnClose->setVisible(false);
    btnOutside->onClick(nullptr);

    for (int i = 0; i < int(std::size(days)); ++i) {
        addDay(i + 1, chipsOf(days[i]), ui::at(bgPopup, days[i].x, days[i].y));
    }

    const auto invitation = ui::boldLabel(CFS("txt_comeback"), 25, ui::gold);
    bgPopup->add(invitation, ui::at(bgPopup, 0.5f, 0.172f));

    const auto receive = ui::silentTextButton(
        IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("receive"), {bgPopup->width() * 0.25f, 0}, [this] { onOKClick(); },
        35);
    receive->setScale(0.9f);
    bgPopup->add(receive, {bgPopup->width() / 2, receive->height() / 2 + 17});
}

void DailyBonus::addDay(int day, int64_t chips, engine::Point place) {
    const auto card = engine::NineSlice::create(IMG_POPUP_DAILYBONUS_CARD_PNG);
    // Sets the scale to zero at once; what is added to the card afterwards grows along with it.
    popUp(card, day, cardScale);
    bgPopup->add(card, place);

    const auto name = ui::label(engine::format("%s %d", CFS("txt_day"), day), 25);
    name->setOutline(engine::colors::black, 1);
    card->add(name, ui::at(card, 0.5f, 0.85f));
    const auto amount = ui::boldLabel(StringUtil::formatNumber(chips), 30, ui::gold);
    card->add(amount, ui::at(card, 0.5f, 0.13f));
    card->add(engine::Sprite::create(engine::format(IMG_POPUP_DAILYBONUS_CHIP_D_PNG, day)), card->centre());

    // Counts from 1 like the cards. On day 3, cards 1 and 2 are ticked off, 3 glows and 4 is
    // marked as tomorrow's; on day 7 no card is left for that mark.
    const int today = user().od;
    if (day < today) markAsTaken(card, IMG_POPUP_DAILYBONUS_CARD_PNG);
    if (day == today) addGlow(card);
    if (day == today + 1) addTomorrowMark(card);
}

void DailyBonus::onOKClick() {
    ui::clicked("ClickReceiveDaily_%s", nullptr);
    // The request names neither day nor amount.
    SocketSend::sendPromotionDay();
    screens().showDialogNotiMail();
    onBack();
}
