/*
 * Builds the frame of the leaderboard popup and runs what its two pages share: the slide between
 * them, the title bar and the countdown. initView makes both panels and fills the overview;
 * showPage then switches the title, the back button and the panels, with tabGameId holding the
 * game on show or the value overview. calculator_time stores the end of the period and starts a
 * tick that redraws the remaining time each second.
 */
#include "popups/social/leaderboard/TopgameView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/clock.h"
#include "engine/format.h"
#include "engine/log.h"
#include "ui/widgets.h"

namespace {
namespace topFrame {

constexpr float frameShare = 0.9f;  // of the screen, each way
constexpr float rim = 8;
constexpr float iconX = 52, titleX = 92;
constexpr engine::Size backSize{120, 80};
constexpr float clockMargin = 64, clockIconRoom = 52;  // the first from the title bar's right end
constexpr float slideSeconds = 0.3f, slideRate = 0.6f;
constexpr int64_t secondsPerDay = 86'400, secondsBeforeAnswer = 6 * secondsPerDay;

std::string timeLeftText(int64_t seconds) {
    // 90000 seconds give one day and 3600 seconds, so the one-day text; 3600 alone gives just the
    // time.
    const int64_t days = seconds / secondsPerDay;
    const std::string time = StringUtil::intToTimerHourString(int(seconds % secondsPerDay));
    return days == 0 ? time : engine::format(CFS(days == 1 ? "txt_day_left" : "txt_days_left"), days, time);
}

// Both pages come from the right and leave to the right.
void slide(engine::Node* coming, engine::Node* going) {
    const engine::Point away{coming->width(), 0};
    coming->stopActions();
    coming->setVisible(true);
    // Starts from the right edge even if its last slide was cut short.
    coming->setPlace(away);
    coming->run(engine::easeIn(engine::moveTo(slideSeconds, {}), slideRate));
    coming->rest(ui::glance);
    // The leaving page goes from wherever it is and is hidden only at the end, so it stays in
    // sight during the slide.
    going->stopActions();
    going->run(
        engine::sequence(engine::easeOut(engine::moveTo(slideSeconds, away), slideRate), engine::hide()));
}

}  // namespace topFrame
}  // namespace

void TopgameView::initView() {
    using namespace topFrame;
    const engine::Point size = ui::at(frameShare, frameShare);
    setSizeBg(size);
    btnOutside->onClick([](engine::Node*) { engine::trace("click outside"); });

    const auto cup = engine::Sprite::create(IMG_POPUP_TOP_GAME_ICON_RANK_PNG);
    bgTitle->add(cup, {iconX, lbTitle->place().y});
    titleIcon = cup;
    const auto back = ui::button(
        "", [this] { showPage(overview); }, "ClickBack_%s", nullptr);
    back->setSize(backSize);
    back->add(engine::Sprite::create(IMG_LOBBY_BTN_BACK_PNG), back->centre());
    back->setVisible(false);
    bgTitle->add(back, cup->place());
    backButton = back;
    lbTitle->setX(titleX);
    setTitle(StringUtil::upperStr(CFS("txt_top_game")));
    // Has to come before initMain: stored rows can reach calculator_time there, which writes to
    // lbTime.
    addClock();

    const auto window = engine::Panel::create({size.x - 2 * rim, size.y - bgTitle->height() - rim});
    // Cuts off the part of a page that lies beside the window during a slide.
    window->setClipping(true);
    bgPopup->add(window, {rim, rim});
    btnClose->setZ(1);
    for (auto* page : {&nodeMain, &nodeList}) {
        const auto panel = engine::Panel::create(window->size());
        window->add(panel);
        *page = panel;
    }
    nodeList->setVisible(false);
    initMain();
}

void TopgameView::showPage(int gameId) {
    const bool isOverview = gameId == overview;
    tabGameId = gameId;
    titleIcon->setVisible(isOverview);
    backButton->setVisible(!isOverview);
    setTitle(StringUtil::upperStr(isOverview ? CFS("txt_top_game") : headingOf(gameId)));
    // The title gets the room between its own start and the clock box, less the rim. Headings
    // differ in length, so it is fitted at each change.
    ui::fit(lbTitle, lbTime->parent()->box().left() - topFrame::titleX - topFrame::rim);
    isOverview ? topFrame::slide(nodeMain, nodeList) : topFrame::slide(nodeList, nodeMain);
}

TopgameView::Rows TopgameView::storedRows(int gameId) {
    for (auto& rows : lists().listTopGame) {
        // The first row stands for the whole list, so empty lists are skipped before front is
        // read.
        if (!rows.empty() && rows.front()->gameId == gameId) return rows;
    }
    return {};
}

std::string TopgameView::headingOf(int gameId) {
    return CFS("txt_top") + " " + CFS(std::to_string(gameId));
}

const std::string& TopgameView::shownName(const TopGameData& row) {
    return row.nameLQ.empty() ? row.name : row.nameLQ;
}

// --- The time that is left

void TopgameView::addClock() {
    using namespace topFrame;
    const auto box = ui::plate(IMG_POPUP_TOP_GAME_BKG_TIME_PNG, {});
    bgTitle->add(box, {bgTitle->width() - clockMargin - box->width() / 2, lbTitle->place().y});
    box->add(engine::Sprite::create(IMG_POPUP_TOP_GAME_ICON_TIME_PNG),
             {clockIconRoom / 2, box->height() / 2});
    // Until calculator_time gets a real end, the clock shows six days.
    const auto time = ui::label(timeLeftText(secondsBeforeAnswer), 28);
    box->add(time, {(clockIconRoom + box->width() - rim) / 2, box->height() / 2});
    lbTime = time;
}

void TopgameView::calculator_time(int64_t timeEnd) {
    periodEnd = timeEnd;
    // Updates at once, as the first tick comes a second later.
    count_time_remain();
    every(1, "count_time_remain", [this](float) { count_time_remain(); });
}

// By the clock, so that it is still right after the game was in the background.
void TopgameView::count_time_remain() {
    // periodEnd is in milliseconds. After the end the count stays at 0 instead of going negative.
    const int64_t timeRemain = std::max<int64_t>(periodEnd / 1000 - engine::seconds(), 0);
    lbTime->setText(topFrame::timeLeftText(timeRemain));
    ui::fit(lbTime, lbTime->parent()->width() - topFrame::clockIconRoom - topFrame::rim);
}
