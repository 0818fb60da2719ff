// The winning lines: all together first, then one after the other with the symbols of its run framed.
#include <algorithm>

#include "core/SoundManager.h"
#include "engine/format.h"
#include "games/slot/SlotView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr ColorF lineColors[] = {
    {0.41f, 0.77f, 0.79f}, {0.57f, 0.05f, 0.28f}, {0.02f, 0.44f, 0.28f}, {0.67f, 0.39f, 0.34f},
    {0.15f, 0.63f, 0.94f}, {0.78f, 0.21f, 0.83f}, {1, 0.05f, 0.02f},     {0.42f, 0.95f, 0.56f},
    {0, 0.24f, 0.76f},     {0.11f, 0.77f, 0.17f}, {0.42f, 0.35f, 0.69f}, {0.59f, 0.69f, 0.35f},
    {0.06f, 0, 0.6f},      {0.4f, 0, 0.75f},      {0.95f, 0.47f, 0.89f}, {0.74f, 0.55f, 0.08f},
    {0.88f, 0.46f, 0.07f}, {0.91f, 0.77f, 0},     {0.94f, 0.91f, 0.08f}, {0.99f, 0.58f, 0.63f},
};
constexpr ColorF lineEdgeColor{1, 0.96f, 0.84f};  // sets the dark ones off from the reels
constexpr float lineRadius = 3, lineEdgeRadius = 4.5f, lineStub = 88, lineFadeTime = 0.25f;
// Half sides of the frame. With its line it stays inside half a cell, 100 by 93, so the clipping
// in framed() doesn't cut it.
constexpr Point borderCorner{94, 88};
constexpr float borderWidth = 5;

// The first eight symbols share two skeletons.
constexpr const char* sharedAnimations[] = {"K", "J", "A", "Q", "co", "zo", "bich", "tep"};

// Takes the place among the winning lines, not the number of the pay line, so a line and its
// frames match. There are 20 colours; place 20 gets the first again.
ColorF colorOfLine(size_t index) {
    return lineColors[index % std::size(lineColors)];
}

Ref<Shape> drawLine(std::vector<Point> points, ColorF color) {
    points.insert(points.begin(), points.front() - Point{lineStub, 0});
    points.push_back(points.back() + Point{lineStub, 0});
    const auto drawing = Shape::create();
    // The whole edge is drawn before the colour, otherwise the edge of one segment would cover the
    // colour of the one before at each bend. It shows 1.5 points on either side.
    for (const auto& [radius, ink] : {std::pair{lineEdgeRadius, lineEdgeColor}, {lineRadius, color}}) {
        for (size_t i = 1; i < points.size(); ++i) drawing->line(points[i - 1], points[i], radius, ink);
    }
    return drawing;
}

Ref<Node> framed(Skeleton* symbol, ColorF color) {
    const auto box = Panel::create(slot::cell);
    box->setAnchor({0.5f, 0.5f});
    box->setClipping(true);
    box->add(ui::plate(slot::picture(BGICON_PNG), slot::cell), box->centre());
    symbol->setScale(slot::reelScale);
    box->add(symbol, box->centre());
    const auto border = Shape::create();
    const auto [x, y] = borderCorner;
    border->polygon({{-x, -y}, {-x, y}, {x, y}, {x, -y}}, {0, 0, 0, 0}, borderWidth, color);
    box->add(border, box->centre());
    return box;
}

template <class Nodes>
void removeEach(Nodes& nodes) {
    // The list is emptied before the first node is removed, so nothing that runs meanwhile finds
    // half-removed entries in it.
    for (auto& node : std::exchange(nodes, {})) node->remove();
}

}  // namespace

Point SlotView::symbolPlace(int reel, int row) const {
    return fromWorld(listReelCol[size_t(reel)]->worldPlaceOf(row));
}

Ref<Skeleton> SlotView::symbolAnimation(int symbol) const {
    // Symbols 0 to 3 are in the first shared file and 4 to 7 in the second, each under its own
    // animation name: 5 plays "zo". From 8 on, each has a file named by its number.
    const bool isShared = symbol < std::ssize(sharedAnimations);
    const std::string file = !isShared    ? format(D_SKELETON_JSON, symbol)
                             : symbol < 4 ? AJQK_SKELETON_JSON
                                          : CRBT_SKELETON_JSON;
    const auto moving = loopingAnimation(animPath + file, isShared ? sharedAnimations[symbol] : "animation");
    return moving;
}

// Lines start out transparent; runWinningLineAll() or showLine() makes them visible. The number of
// points so far serves as the reel, and the number of lines so far as the colour's index.
void SlotView::setWinningLine(const std::vector<int>& lines) {
    clearLines();
    for (const int line : lines) {
        std::vector<Point> points;
        for (const int row : payLine[size_t(line)]) points.push_back(symbolPlace(int(points.size()), row));
        listLineDraw.push_back(drawLine(points, colorOfLine(listLineDraw.size())));
        listLineDraw.back()->setOpacity(0);
    }
    // The first lies on top.
    for (size_t i = listLineDraw.size(); i-- > 0;) add(listLineDraw[i], slot::layer::lines);
}

void SlotView::clearLines() {
    // Cancelled first, because waiting steps would call showLine() with places in lists that are
    // about to be emptied.
    lineSteps->cancel();
    removeEach(listLineDraw);
    removeEach(listLineHighlight);
}

void SlotView::effectAllLine() {
    if (listLineDraw.size() > 1) return runWinningLineAll();
    runWinningLine();
    lineSteps->at(slot::lineTime, [this] { updateResult(spinPrompt); });
}

void SlotView::effectTungLine() {
    runWinningLine();
    lineSteps->at(float(listLineDraw.size()) * slot::lineTime, [this] { effectTungLine(); });
}

void SlotView::runWinningLineAll() {
    SoundManager::playSFX(SOUNDS_COMPARE_WIN_MP3);
    // Five lines start 0.25 seconds apart. Twenty start 0.125 apart, so the last is fully visible
    // after about 2.6 seconds, within the 3 that finish() gives this step.
    const float step = std::min(slot::lineTime / float(listLineDraw.size()), lineFadeTime);
    for (size_t i = 0; i < listLineDraw.size(); ++i)
        listLineDraw[i]->run(after(float(i) * step, fadeIn(lineFadeTime)));
    updateResult(noStatus);
}

void SlotView::runWinningLine() {
    ++lineCycleCount;
    for (size_t i = 0; i < listLineDraw.size(); ++i)
        lineSteps->at(float(i) * slot::lineTime, [this, i] { showLine(i); });
}

void SlotView::showLine(size_t index) {
    SoundManager::playSFX(SOUNDS_SLOT_SND_SHOW_LINE_MP3);
    for (size_t i = 0; i < listLineDraw.size(); ++i) {
        // A fade from runWinningLineAll() may still be running and would change the opacity set
        // next.
        listLineDraw[i]->stopActions();
        listLineDraw[i]->setOpacity(i == index ? 255 : 0);
    }
    removeEach(listLineHighlight);
    // The same index is used for winningLine, listLineDraw and listLineWin, so the three must keep
    // the same order.
    const int line = winningLine[index];
    const slot::Symbols run = runOf(line);
    for (size_t reel = 0; reel < run.size(); ++reel) {
        const auto box = framed(symbolAnimation(run[reel]), colorOfLine(index));
        // The frame hangs on the view, not on the panel, so it has to take over the panel's scale
        // to cover the symbol.
        box->setScale(btnTable->scale());
        add(box, symbolPlace(int(reel), payLine[size_t(line)][reel]), slot::layer::highlights);
        listLineHighlight.push_back(box);
    }
    updateResult(winPays, run, listLineWin[index]);
}
