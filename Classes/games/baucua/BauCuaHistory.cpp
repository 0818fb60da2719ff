/*
 * Keeps the newest results in a short queue and draws them twice: the last one as three dice on
 * the button, and the whole queue as columns in a hidden panel, with the share of each face above.
 * Results come in through `addCurHistory` or `addHistory`; both pass them through `keep` and then
 * call `updateHistory`, which redraws everything from the queue. `addTo` has to build the panel
 * before the first `updateHistory`, because that writes to labels and a frame which `addPanel`
 * makes.
 */
#include "games/baucua/BauCuaHistory.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "engine/format.h"
#include "games/baucua/panels.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// The button
constexpr Point cornerMargin{8, 8};
constexpr Size dieSocket{36, 36};  // seen until there is a result
constexpr float captionX = 58, captionWidth = 92, firstStripDie = 136, stripDiePitch = 46;

// The panel; heights count from its lower edge
constexpr float panelWidth = 1152, panelHeight = 620, widestPanel = 0.94f;
constexpr float faceIconY = 462, faceRateY = 382, faceIconPitch = 140, columnsY = 184, columnsMargin = 29;
constexpr float columnNumberY = 0.88f, middleDieY = 0.385f, columnDiePitch = 68;
constexpr Color rateColor{24, 28, 66};

// Bounds what one message can bring in. It is far above the twelve columns, and `keep` drops the
// older results again as newer ones arrive.
constexpr size_t mostToldResults = 1000;

// Null: none.
void showDice(const BauCuaHistory::DicePictures& pictures, const baucua::Dice* dice, const char* file) {
    for (size_t i = 0; i < pictures.size(); ++i) {
        pictures[i]->setVisible(dice);
        // Without a result the sprites are only hidden and keep their former picture, so
        // visibility alone tells whether there is one.
        if (dice) pictures[i]->setPicture(packResourcePath(format(file, (*dice)[i])));
    }
}

}  // namespace

Ref<BauCuaHistory> BauCuaHistory::addTo(Node* table) {
    const auto history = make<BauCuaHistory>();
    table->add(history, ui::at(1, 1) - cornerMargin);
    history->addPanel(table);
    history->updateHistory();
    return history;
}

bool BauCuaHistory::init() {
    Button::init(packResourcePath(IMG_GAME_TAVREK_HISTORY_HISTORY_PNG), "", "");
    setAnchor({1, 1});
    onClick([this](Node*) { showHistory(); });
    const auto caption = ui::boldLabel(CFS("history"), 22);
    ui::fit(caption, captionWidth);
    add(caption, {captionX, centre().y + 2});
    for (size_t i = 0; i < historyStripDice.size(); ++i) {
        // The centres of the dice are at x = 136, 182 and 228.
        const Point place{firstStripDie + stripDiePitch * float(i), centre().y + 2};
        const auto socket =
            NineSlice::create(packResourcePath(IMG_GAME_TAVREK_BKG_GOLD_TABLE_PNG), dieSocket);
        socket->setOpacity(110);
        add(socket, place);
        const auto die = Sprite::create();
        add(die, place);
        historyStripDice[i] = die;
    }
    return true;
}

void BauCuaHistory::addPanel(Node* table) {
    // The panel is 1152 wide, or 94% of the screen where that is less: a screen 1100 wide gives
    // 1034.
    const Size size{std::min(panelWidth, ui::at(widestPanel, 0).x), panelHeight};
    const auto panel = baucua::addPanel(table, CFS("history"), size, layers::menu, [this] { hideHistory(); });
    historyOverlay = panel.overlay;
    for (int face = 1; face <= baucua::faceCount; ++face) {
        // 3.5 is the middle of the faces 1 to 6, so face 1 lies 350 left of the centre and face 4
        // lies 70 right of it.
        const float x = size.width / 2 + faceIconPitch * (float(face) - 3.5f);
        panel.sheet->add(packSprite(format(IMG_GAME_TAVREK_HISTORY_IC_D_PNG, face)), {x, faceIconY});
        const auto rate = ui::label("", 30, rateColor);
        panel.sheet->add(rate, {x, faceRateY});
        faceRateLabels[size_t(face - 1)] = rate;
    }
    addColumns(panel.sheet);
}

void BauCuaHistory::addColumns(Node* sheet) {
    const auto grid = packSprite(IMG_GAME_TAVREK_HISTORY_TABLE_PNG);
    // Fills the sheet but for 29 on either side. Numbers, dice and frame are children of the grid
    // and scale with it.
    grid->setScale((sheet->width() - 2 * columnsMargin) / grid->width());
    sheet->add(grid, {sheet->width() / 2, columnsY});
    const float pitch = grid->width() / columns;
    const auto frame =
        NineSlice::create(packResourcePath(IMG_GAME_TAVREK_HISTORY_VIEN_PNG), {pitch, grid->height()});
    grid->add(frame, grid->centre());
    newestFrame = frame;

    for (size_t column = 0; column < columns; ++column) {
        const float x = pitch * (float(column) + 0.5f);
        grid->add(ui::label(std::to_string(column + 1), 30), {x, columnNumberY * grid->height()});
        for (size_t i = 0; i < historyColumnDice[column].size(); ++i) {
            const auto die = Sprite::create();
            die->setScale(0.6f);
            // The middle die sits at the given height, the first 68 below it and the third 68
            // above.
            grid->add(die, {x, middleDieY * grid->height() + columnDiePitch * (float(i) - 1)});
            historyColumnDice[column][i] = die;
        }
    }
}

void BauCuaHistory::showHistory() {
    ui::clicked("ClickShowHistory_%s", nullptr);
    historyOverlay->setVisible(true);
}

void BauCuaHistory::hideHistory() {
    ui::clicked("ClickHideHistory_%s", nullptr);
    historyOverlay->setVisible(false);
}

// --- The results

void BauCuaHistory::addCurHistory(const json::Value& results) {
    historyEntries.clear();
    for (auto& result : bounded::lastOf(results, mostToldResults)) {
        const auto face = [&](size_t die) { return json::asInt(json::at(result, die)); };
        keep({face(0), face(1), face(2)});
    }
    updateHistory();
}

void BauCuaHistory::addHistory(const baucua::Dice& dice) {
    keep(dice);
    updateHistory();
}

// Drops the whole result if one die is no face. `updateHistory` relies on this: it counts at index
// `face - 1`, and a 0 would land outside the array.
void BauCuaHistory::keep(const baucua::Dice& dice) {
    if (!std::ranges::all_of(dice, baucua::isFace)) return;
    historyEntries.push_back(dice);
    // One result is added at a time, so removing one is enough to stay within the columns. The
    // front is the oldest.
    if (historyEntries.size() > columns) historyEntries.pop_front();
}

void BauCuaHistory::updateHistory() {
    const size_t count = historyEntries.size();
    showDice(historyStripDice, count ? &historyEntries.back() : nullptr, IMG_GAME_TAVREK_HISTORY_D_PNG);
    for (size_t column = 0; column < columns; ++column) {
        showDice(historyColumnDice[column], column < count ? &historyEntries[column] : nullptr,
                 IMG_GAME_TAVREK_HISTORY_IC_D_PNG);
    }
    newestFrame->setVisible(count > 0);
    // The frame is as wide as a column, so this is the centre of the last filled one: with 12
    // results, 11.5 widths from the left. With none it would lie outside the grid, but it is
    // hidden then.
    newestFrame->setX(newestFrame->width() * (float(count) - 0.5f));

    std::array<int, baucua::faceCount> shown{};
    for (auto& dice : historyEntries) {
        for (const int face : dice) ++shown[size_t(face - 1)];
    }
    for (size_t i = 0; i < shown.size(); ++i) {
        // A share of all dice, not of rounds: 12 results are 36 dice, and a face seen 9 times has
        // 25.00%. Without results the division by zero is avoided.
        faceRateLabels[i]->setText(count ? format("%.2f%%", 100.0 * shown[i] / double(3 * count)) : "0%");
    }
}
