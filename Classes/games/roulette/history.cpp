// The numbers that have come: six on a strip beside the board, more in the panel that a tap on it opens.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/roulette/HistoryPanel.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/rules.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;
using roulette::PocketColor;

namespace {

constexpr Size stripSize = {110, 520};
constexpr float stripMargin = 20, badgeGap = 10, olderScale = 0.8f;
constexpr int stripBadges = 6;
constexpr float badgeTextSize = 40;

constexpr Point panelSize = {0.8f, 0.8f};  // of the screen
constexpr int badgesInRow = 10, panelRows = 5;
constexpr Point gridPitch = {72, 74};
constexpr float firstRowDrop = 54;  // below the title bar
constexpr Size shareSize = {150, 62};
constexpr float shareY = 56, shareAside = 100, shareTextSize = 30;

std::string badgePicture(PocketColor color) {
    // The pictures stand in the order of PocketColor's values, which index this array. A change to
    // one needs the same change to the other.
    static constexpr const char* pictures[] = {
        IMG_GAME_ROULETTE_ICON_GREEN_PNG, IMG_GAME_ROULETTE_ICON_RED_PNG, IMG_GAME_ROULETTE_ICON_BLACK_PNG};
    return packResourcePath(pictures[int(color)]);
}

// Gives the label on the badge.
Label* addNumberBadge(Node* parent, Point place) {
    // Black is only a first picture; showOnBadge sets the one that suits the number.
    const auto badge = Sprite::create(badgePicture(PocketColor::black));
    const auto label = Label::create("", FONTS_UVNHUONGQUE_N_0_TTF, badgeTextSize);
    badge->add(label, badge->centre() + Point{0, 2});
    parent->add(badge, place);
    return label;
}

void showOnBadge(Label* label, int number) {
    label->setText(std::to_string(number));
    // The label must lie directly on its badge, as the badge is reached through the label's
    // parent.
    as<Sprite>(label->parent())->setPicture(badgePicture(roulette::colorOf(number)));
    label->parent()->setVisible(true);
}

Label* addShare(Node* panel, float aside, PocketColor color, const std::vector<int>& results) {
    const auto plate = ui::plate(badgePicture(color), shareSize);
    panel->add(plate, {panel->width() / 2 + aside, shareY});
    // The percent sign is passed as an argument, so the format string holds no bare one.
    return ui::addCaption(plate, format("%d%s", roulette::percentOf(color, results), "%"), shareTextSize);
}

}  // namespace

// --- The strip

void RoultteView::addHistoryStrip() {
    const auto strip = ui::silentButton(packResourcePath(IMG_GAME_ROULETTE_BKG_HIS_PNG),
                                        [this](Node*) { onClickHistory(); });
    ui::stretch(strip, stripSize);
    tableNode->add(strip, {stripSize.width / 2 + stripMargin, tableNode->height() / 2});
    const auto icon = packSprite(IMG_GAME_ROULETTE_ICON_HIS_PNG);
    strip->add(icon, {stripSize.width / 2, icon->height() / 2 + badgeGap});

    const float bottom = icon->height() + 2 * badgeGap;
    // The height left above the icon is shared by the six badges. With an icon 40 high, `bottom`
    // is 60 and the pitch (520 - 60 - 10) / 6 = 75, so the newest badge is centred at 472.5 and
    // the oldest at 97.5.
    const float pitch = (stripSize.height - bottom - badgeGap) / stripBadges;
    for (int i = 0; i < stripBadges; ++i) {
        Label* const label =
            addNumberBadge(strip, {stripSize.width / 2, bottom + (stripBadges - i - 0.5f) * pitch});
        label->parent()->setScale(i == 0 ? 1 : olderScale);
        label->parent()->setVisible(false);
        historyLabels.push_back(label);
    }
}

void RoultteView::updateHistory() {
    // `resultNumber` must already hold the new result. Nothing is cut from the list here, so the
    // panel's shares can count more than the strip shows.
    historyResults.insert(historyResults.begin(), resultNumber);
    for (size_t i = 0; i < std::min(historyLabels.size(), historyResults.size()); ++i) {
        showOnBadge(historyLabels[i], historyResults[i]);
    }
}

void RoultteView::onClickHistory() {
    // Without results there is no panel, so the shares are never worked out from an empty list.
    if (historyResults.empty()) return;
    const auto panel = roulette::HistoryPanel::create(historyResults, EFFECT_TYPE::ZOOM);
    // A panel that already has a parent is on show and must not be added twice.
    if (!panel->parent()) add(panel, layers::guide);
}

// --- The panel

void roulette::HistoryPanel::initView(const std::vector<int>& results) {
    const Point size = ui::at(panelSize);
    setSizeBg(size);
    setTitle(CFS("history"));
    btnOutside->onClick(nullptr);

    // Ten badges have nine gaps, 9 * 72 = 648. On a panel 1024 wide the first is centred at 188,
    // which leaves the row in the middle.
    const Point first = {(size.x - (badgesInRow - 1) * gridPitch.x) / 2,
                         size.y - bgTitle->height() - firstRowDrop};
    for (int i = 0; i < std::min<int>(results.size(), panelRows * badgesInRow); ++i) {
        // Result 23 goes to row 2, column 3. Rows run downwards, hence the minus sign below.
        const int row = i / badgesInRow, column = i % badgesInRow;
        Label* const label = addNumberBadge(bgPopup, first + Point{column * gridPitch.x, -row * gridPitch.y});
        showOnBadge(label, results[i]);
        historyPanelLabels.push_back(label);
    }
    // The shares are taken from the whole list, also when it is longer than the 50 badges.
    redPercentLabel = addShare(bgPopup, -shareAside, PocketColor::red, results);
    blackPercentLabel = addShare(bgPopup, shareAside, PocketColor::black, results);
}
