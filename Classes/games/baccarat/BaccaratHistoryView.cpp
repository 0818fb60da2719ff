/*
 * Draws the shoe's results as five scrolling roads beside their totals and a legend. init builds
 * the panel once, with empty lists and zeros; updateHistory then fills it and may be called again
 * at will, as it works everything out from the history it is given. The bead road is laid out
 * here, while the other four get their marks from baccarat::convertRsToMatrix. All five end in
 * reloadList, which differs from road to road only by its RoadStyle.
 */
#include "games/baccarat/BaccaratHistoryView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "engine/application.h"
#include "games/baccarat/rules.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

// All that sets one road apart from another when reloadList draws it.
struct BaccaratHistoryView::RoadStyle {
    const char* grid;  // a strip of empty cells, as high as the road
    // Columns of cells within one strip picture; reloadList divides by it, so it must not be 0.
    int gridColumns;
    int spareColumns;  // behind the last mark, once the road is longer than its list
    float markScale;
    std::map<int, const char*> marks;  // by their values; another value leaves its cell empty
};

namespace {

// Inside the panel, from its lower left corner.
constexpr Size panelSize{900, 672};
// A road's cell size follows from the height of its box, so the boxes 84 high have cells half as
// large as those 168 high.
constexpr Rect beadRoadBox{{30, 456}, {392, 168}}, totalsBox{{450, 456}, {270, 168}},
    legendBox{{740, 456}, {130, 168}}, bigRoadBox{{30, 254}, {840, 168}}, bigEyeBox{{30, 136}, {840, 84}},
    smallRoadBox{{30, 20}, {392, 84}}, cockroachBox{{450, 20}, {420, 84}};
constexpr float captionRise = 15, closeInset = 14;
constexpr float totalSignX = 20, totalNameX = 40, totalNumberWidth = 34, totalStep = 31, totalSize = 20;

struct TotalRow {
    const char *sign, *name;
    float signScale;
};
// In the order of the enum Total, which addTotal uses as the index.
constexpr std::array<TotalRow, 5> totalRows = {{
    {IMG_GAME_BACCARAT_RED2_PNG, "baccarat_banker", 1},
    {IMG_GAME_BACCARAT_BLUE2_PNG, "baccarat_player", 1.1f},
    {IMG_GAME_BACCARAT_BIG_ROAD_T_PNG, "baccarat_tie", 0.8f},
    {IMG_GAME_BACCARAT_PLAYER_PAIR_DOT_PNG, "baccarat_player_pair", 0.8f},
    {IMG_GAME_BACCARAT_BANKER_PAIR_DOT_PNG, "baccarat_banker_pair", 0.8f},
}};

// Blue, then red.
constexpr const char* legendRows[][2] = {{IMG_GAME_BACCARAT_P_PNG, IMG_GAME_BACCARAT_B_PNG},
                                         {IMG_GAME_BACCARAT_BLUE3_PNG, IMG_GAME_BACCARAT_RED3_PNG},
                                         {IMG_GAME_BACCARAT_BLUE2_PNG, IMG_GAME_BACCARAT_RED2_PNG},
                                         {IMG_GAME_BACCARAT_BLUE4_PNG, IMG_GAME_BACCARAT_RED4_PNG}};

// By the codes of results. A tie shows no pairs.
const std::map<int, const char*> beads = {
    {1, IMG_GAME_BACCARAT_BIG_ROAD_B_PNG},     {11, IMG_GAME_BACCARAT_BIG_ROAD_B_B_PNG},
    {101, IMG_GAME_BACCARAT_BIG_ROAD_B_P_PNG}, {111, IMG_GAME_BACCARAT_BIG_ROAD_B_PB_PNG},
    {2, IMG_GAME_BACCARAT_BIG_ROAD_P_PNG},     {12, IMG_GAME_BACCARAT_BIG_ROAD_P_B_PNG},
    {102, IMG_GAME_BACCARAT_BIG_ROAD_P_P_PNG}, {112, IMG_GAME_BACCARAT_BIG_ROAD_P_PB_PNG},
    {3, IMG_GAME_BACCARAT_BIG_ROAD_T_PNG},     {13, IMG_GAME_BACCARAT_BIG_ROAD_T_PNG},
    {103, IMG_GAME_BACCARAT_BIG_ROAD_T_PNG},   {113, IMG_GAME_BACCARAT_BIG_ROAD_T_PNG}};

// Placed from the top edge of the box that it describes, just above it.
void addCaption(Node* panel, const std::string& text, const Rect& below) {
    panel->add(ui::leftLabel(text, 19, ui::gold), {below.left() + 2, below.top() + captionRise});
}

ListView* addRoadList(Node* panel, const std::string& caption, const Rect& box) {
    addCaption(panel, caption, box);
    const auto list = ListView::create(box.size, true);
    list->setBounce(false);
    panel->add(list, box.origin);
    return list;
}

Node* addDarkFrame(Node* panel, const Rect& box) {
    const auto frame = ui::notice(box.size);
    panel->add(frame, box.centre());
    return frame;
}

}  // namespace

// --- Building

bool BaccaratHistoryView::init() {
    // Covers the whole screen, one layer behind the panel.
    const auto blocker = ui::shade(screenSize());
    add(blocker, ui::at(0.5f, 0.5f), -1);

    const auto panel = ui::plate(packResourcePath(IMG_GAME_BACCARAT_BKG_POPUP_PNG), panelSize);
    add(panel, ui::at(0.5f, 0.5f));
    beadRoadList = addRoadList(panel, CFS("baccarat_bead_road"), beadRoadBox);
    initTotals(panel);
    initLegend(panel);
    bigRoadList = addRoadList(panel, CFS("baccarat_big_road"), bigRoadBox);
    bigEyeRoadList = addRoadList(panel, CFS("baccarat_big_eye"), bigEyeBox);
    smallRoadList = addRoadList(panel, CFS("baccarat_small_road"), smallRoadBox);
    cockroachRoadList = addRoadList(panel, CFS("baccarat_cockroach"), cockroachBox);
    // Closing only hides the view. Its lists and labels stay, so updateHistory can go on filling
    // them unseen.
    panel->add(
        ui::silentButton(packResourcePath(IMG_GAME_BACCARAT_IC_CLOSE_PNG), [this](Node*) { onBack(); }),
        {panelSize.width - closeInset, panelSize.height - closeInset});
    return true;
}

// The name gets what is left between the sign and the number: with right.x at 250 that is 250 - 34
// - 40 = 176, and it is fitted to this width. The number starts as 0 and is returned so that the
// caller can change it.
Label* BaccaratHistoryView::addTotal(Node* parent, Total total, Point right) {
    const TotalRow& row = totalRows[total];
    const auto sign = packSprite(row.sign, row.signScale);
    parent->add(sign, {totalSignX, right.y});
    const auto name = ui::leftLabel(CFS(row.name), totalSize), number = ui::rightLabel("0", totalSize);
    ui::fit(name, right.x - totalNumberWidth - totalNameX);
    parent->add(name, {totalNameX, right.y});
    parent->add(number, right);
    return number;
}

void BaccaratHistoryView::initTotals(Node* panel) {
    addCaption(panel, CFS("baccarat_totals"), totalsBox);
    Node* const frame = addDarkFrame(panel, totalsBox);
    for (int row = 0; row < std::ssize(totalLabels); ++row) {
        // Row 0 stands 2 * 31 = 62 above the middle, row 2 on it and row 4 62 below.
        const Point right = {frame->width() - totalSignX, frame->height() / 2 + totalStep * float(2 - row)};
        totalLabels[row] = addTotal(frame, Total(row), right);
    }
}

void BaccaratHistoryView::initLegend(Node* panel) {
    Node* const frame = addDarkFrame(panel, legendBox);
    float y = 0.8f;
    // The four rows stand at 0.8, 0.6, 0.4 and 0.2 of the frame's height.
    for (auto& [blue, red] : legendRows) {
        frame->add(sprite(blue), ui::at(frame, 0.3f, y));
        frame->add(sprite(red), ui::at(frame, 0.7f, y));
        y -= 0.2f;
    }
}

// The first request for a picture finds an empty entry and fills it; later ones share that
// texture. The map's keys only point to the given text, so it must live as long as the view: pass
// constants, not a temporary string.
Ref<Sprite> BaccaratHistoryView::sprite(const char* picture) {
    Ref<Texture>& texture = textures[picture];
    if (!texture) texture = Texture::of(packResourcePath(picture));
    return Sprite::create(texture.get());
}

// --- Drawing

void BaccaratHistoryView::updateHistory(const Totals& totals, std::span<const int> history) {
    // In the order of the enum Total, as totalLabels was filled by it. A count in another place
    // would show beside the wrong name.
    const std::array counts = {totals.bankerWinCount, totals.playerWinCount, totals.tieWinCount,
                               totals.playerPairCount, totals.bankerPairCount};
    for (size_t i = 0; i < counts.size(); ++i) totalLabels[i]->setText(std::to_string(counts[i]));
    reloadListBeadRoad(history);

    // The three derived roads share a grid with two columns to a strip and mark repeats and chops
    // instead of winners. They differ in their pictures and scale.
    const auto patterns = [](float scale, const char* repeat, const char* chop) {
        return RoadStyle{IMG_GAME_BACCARAT_COLROAD3O_PNG,
                         2,
                         5,
                         scale,
                         {{baccarat::repeats, repeat}, {baccarat::chops, chop}}};
    };
    // The big road draws nothing but wins of the banker and the player; any other value has no
    // picture here.
    const std::map<int, const char*> rings = {{baccarat::bankerWins, IMG_GAME_BACCARAT_RED3_PNG},
                                              {baccarat::playerWins, IMG_GAME_BACCARAT_BLUE3_PNG}};
    // Worked out from the whole history each time, so a new shoe needs no reset.
    const baccarat::Roads roads = baccarat::convertRsToMatrix(history);
    reloadList(bigRoadList, {IMG_GAME_BACCARAT_COLROAD_PNG, 1, 3, 1, rings}, roads.bigRoadGrid.marks());
    reloadList(bigEyeRoadList, patterns(0.55f, IMG_GAME_BACCARAT_RED3_PNG, IMG_GAME_BACCARAT_BLUE3_PNG),
               roads.bigEyeGrid.marks());
    reloadList(smallRoadList, patterns(0.55f, IMG_GAME_BACCARAT_RED2_PNG, IMG_GAME_BACCARAT_BLUE2_PNG),
               roads.smallRoadGrid.marks());
    reloadList(cockroachRoadList, patterns(0.6f, IMG_GAME_BACCARAT_RED4_PNG, IMG_GAME_BACCARAT_BLUE4_PNG),
               roads.cockroachGrid.marks());
}

// Every result in its order, column by column.
void BaccaratHistoryView::reloadListBeadRoad(std::span<const int> history) {
    std::vector<RoadGrid::Mark> marks;
    for (int i = 0; i < std::ssize(history); ++i) {
        // A 0 draws nothing but still takes up its cell, as the place comes from the index and not
        // from the number of marks. With 6 rows, index 13 would stand in column 2, row 1.
        if (history[i] != 0) marks.push_back({history[i], i / RoadGrid::rows, i % RoadGrid::rows});
    }
    reloadList(beadRoadList, {IMG_GAME_BACCARAT_COLROAD_PNG, 1, 5, 0.9f, beads}, marks);
}

// The grid fills the list at least, and the latest marks are in view.
void BaccaratHistoryView::reloadList(ListView* list, const RoadStyle& style,
                                     std::span<const RoadGrid::Mark> marks) {
    // Cells are square. With 6 rows, the big road's box of 840 by 168 would have cells of 28, and
    // 30 columns would fit.
    const float cell = list->height() / RoadGrid::rows, stripWidth = cell * float(style.gridColumns);
    const int fitting = int(list->width() / cell);
    // Taken from the highest column, not from the last mark, so the marks may come in any order.
    const int used = marks.empty() ? 0 : std::ranges::max(marks, {}, &RoadGrid::Mark::column).column + 1;
    // A road that fills the list or goes beyond it gets its spare columns. The division drops a
    // remainder: 60 used and 5 spare columns make 65, which gives 32 strips of two, or 64 columns.
    // So spareColumns must be at least gridColumns - 1, or the last marks could lie beyond the
    // grid.
    const int strips = (used < fitting ? fitting : used + style.spareColumns) / style.gridColumns;

    const auto road = Panel::create({stripWidth * float(strips), list->height()});
    for (int i = 0; i < strips; ++i) {
        const auto strip = sprite(style.grid);
        strip->setSize({stripWidth, road->height()});
        // Placed by its centre, hence the half; strips follow one another without a gap.
        road->add(strip, {stripWidth * (float(i) + 0.5f), road->height() / 2});
    }
    for (auto& [value, column, row] : marks) {
        const auto picture = style.marks.find(value);
        if (picture == style.marks.end()) continue;
        const auto mark = sprite(picture->second);
        mark->setScale(style.markScale);
        // Row 0 is at the top while y grows upwards, so the row is taken off the height. Layer 1
        // keeps marks above the strips.
        road->add(mark, {cell * (float(column) + 0.5f), road->height() - cell * (float(row) + 0.5f)}, 1);
    }
    // The road is a single wide row of the list. The old one must go first, or both would stay in
    // it, and the jump comes last because it needs the new width.
    list->removeRows();
    list->append(road);
    list->jumpToRight();
}
