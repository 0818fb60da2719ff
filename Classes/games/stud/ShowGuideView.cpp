/*
 * Fills a rules board with one page on how to play and one for each entry of handKinds(), in that
 * list's order. The callback handed to the board writes a page and then reports its number through
 * `turned`, so that the owner can open the guide there next time.
 */
#include "games/stud/ShowGuideView.h"

#include "core/ConfigLoader.h"
#include "engine/format.h"
#include "games/stud/rules.h"
#include "ui/widgets.h"

using namespace engine;
using namespace stud;

namespace {

constexpr int howToPlayLines = 4;
constexpr float exampleScale = 0.6f, exampleStep = 0.5f, markedCardLift = 14;

Ref<CardRow> exampleHand(const std::vector<int>& codes, HandKind::Mark mark) {
    const auto row = cardRow(codes, exampleScale, exampleStep);
    // The row needs at least one card. Every mark but framedFirst concerns the last one.
    Card* const marked = mark == HandKind::Mark::framedFirst ? row->cards.front() : row->cards.back();
    if (mark == HandKind::Mark::darkLast) marked->setDark(true);
    if (mark == HandKind::Mark::framedFirst || mark == HandKind::Mark::framedLast) {
        marked->setVisibleBorder(true);
        marked->setY(marked->place().y + markedCardLift);
    }
    // The height grows by the lift even if no card is raised, so dark and framed examples take
    // equal room.
    row->setSize({row->width(), row->height() + markedCardLift});
    return row;
}

}  // namespace

void ShowGuideView::initView() {
    std::vector<std::string> listTitleGuide = {CFS("show_how_to_play")};
    for (auto& kind : handKinds()) listTitleGuide.push_back(CFS(kind.caption));
    board = RulesBoard::addTo(this, CFS("show_guide"), CFS("show_guide_note"));
    const auto write = [this](int tab) {
        // Tab 1 is the first hand, so it reads entry 0 of handKinds().
        size_t(tab) < firstHandTab ? writeHowToPlay() : writeHand(size_t(tab) - firstHandTab);
        if (turned) turned(size_t(tab));
    };
    board->setTabs(listTitleGuide, write, "ClickTabGuide_%s");
}

void ShowGuideView::onClickGuideBtn(size_t tab) {
    board->showTab(int(tab));
    board->tabList->jumpToRow(int(tab));
}

void ShowGuideView::onBack(std::function<void()> done) {
    ui::clicked("ClickCloseGuide_%s", nullptr);
    BasePopup::onBack(std::move(done));
}

void ShowGuideView::writeHowToPlay() {
    board->addRow(cardRow({0, 51, 12, 35, 22}, 0.42f, 1.08f));
    for (int line = 1; line <= howToPlayLines; ++line)
        board->addText(CFS(format("show_how_to_play_%d", line)));
}

void ShowGuideView::writeHand(size_t index) {
    const HandKind& kind = handKinds()[index];
    board->addTitle(CFS(kind.caption));
    // The configured text is itself a format, and it gets the number counted from one.
    board->addText(CFS(format(CFS("show_txt_gui"), index + 1)));
    board->addComparison(exampleHand(kind.better, kind.mark), ">", exampleHand(kind.worse, kind.mark));
}
