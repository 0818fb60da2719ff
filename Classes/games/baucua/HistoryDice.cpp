/*
 * Shows the latest sums of three dice as coloured numbers in a grid and builds the sets of dice
 * for the drop-down list. On the table that `isThreeDiceTable` recognises, the panel of sums is
 * hidden and the sets are built without their sum.
 */
#include "games/baucua/HistoryDice.h"

#include "core/managers.h"
#include "engine/format.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr size_t mostSums = 22, sumsInRow = 8, mostDiceSets = 15;
constexpr Size sumCell{51.5f, 40};

// That table has no use for sums.
bool isThreeDiceTable() {
    return session().curGameId == 8803;
}

Ref<Label> sumLabel(int sum) {
    // Only 1-1-1 and 6-6-6 can give these sums. Other triples can't be told by their sum and get
    // the usual colours.
    const bool isTriple = sum == 3 || sum == 18;
    return ui::label(std::to_string(sum), 35,
                     isTriple   ? Color{40, 195, 235}
                     : sum > 10 ? Color{250, 240, 40}
                                : colors::white);
}

}  // namespace

Ref<HistoryDice> HistoryDice::create() {
    const auto history = make<HistoryDice>();
    history->resultPanel->setVisible(!isThreeDiceTable());
    return history;
}

void HistoryDice::addResult(int sum) {
    // Makes room before adding, so there are never more than 22 labels: rows of 8, 8 and 6.
    if (sumLabels.size() == mostSums) {
        sumLabels.front()->remove();
        sumLabels.pop_front();
    }
    sumLabels.push_back(sumLabel(sum));
    add(sumLabels.back(), 99);
    // All labels are placed anew, as dropping the oldest shifts every index by one. They run
    // leftwards from the right edge and then upwards: index 9 is in the second row, second from
    // the right.
    for (size_t i = 0; i < sumLabels.size(); ++i) {
        sumLabels[i]->setPlace({width() - 25 - sumCell.width * float(i % sumsInRow),
                                height() / 6 + sumCell.height * float(i / sumsInRow)});
    }
    resultMarker->setPlace(sumLabels.back()->place());
}

void HistoryDice::addHistory(int a, int b, int c) {
    addSet([=] { return createSetDice(a, b, c); }, mostDiceSets);
}

Ref<Node> HistoryDice::createSetDice(int a, int b, int c) {
    const auto set = Node::create();
    const auto addPart = [&](Node* part, float x, float scale) {
        part->setAnchor({0, 0.5f});
        part->setScale(scale);
        set->add(part, {x, 0});
    };
    const bool hasSum = !isThreeDiceTable();
    if (hasSum) addPart(sumLabel(a + b + c), 0, 0.8f);
    float x = 0;
    for (const int face : {a, b, c}) {
        // With a sum at 0 the dice start at 40, 80 and 120; without one at 50, 100 and 150, a
        // little smaller.
        x += hasSum ? 40 : 50;
        addPart(Sprite::create(format(IMG_GAME_TAVREK_HISTORY_D_PNG, face)), x, hasSum ? 1 : 0.8f);
    }
    return set;
}
