/*
 * Fills a rules popup with tabs, each showing pairs of example hands with a sign between them.
 * Both popups go through addRulePages and differ only in their table of pages. Titles, pages and
 * texts belong together by index, so a new tab needs a title and a page in both tables, and the
 * texts for its number. Choosing a tab runs the callback that adds its title and examples to the
 * board.
 */
#include "games/shan/ShanPlusRuleView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "engine/format.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

struct ExampleHand {
    std::vector<int> codes;
    int multiplier = 0;  // 0: no badge
};
struct Example {
    ExampleHand left;
    const char* sign;
    ExampleHand right;
};
using RulePages = std::vector<std::vector<Example>>;

constexpr const char* ruleTitles[] = {"shan_plus_shan9/8", "shan_plus_3kind", "shan_plus_face_card",
                                      "shan_plus_tps", "shan_plus_nomal"};
// The text above each example of a page.
constexpr const char* ruleTexts[] = {"shan+_rule_note_%d", "shan+_rule_note_bot_%d",
                                     "shan+_rule_note_bot2_%d"};

// Read an entry as card codes, then the multiplier: {{39, 35}, 2} is two cards with the badge
// "x2".
const RulePages firstRulePages = {
    {{{{39, 35}, 2}, ">", {{37, 8}, 1}}, {{{31, 16}, 1}, "=", {{30, 4}, 2}}},
    {{{{52, 39, 26}, 5}, ">", {{51, 38, 25}, 5}}},
    {{{{11, 12, 13}, 5}, "=", {{26, 39, 25}, 3}}},
    {{{{38, 39, 27}, 5}, ">", {{31, 32, 33}, 5}}, {{{31, 32, 33}, 5}, "=", {{18, 19, 20}, 5}}},
    {{{{34, 8}, 2}, ">", {{13, 3, 2}, 3}},
     {{{26, 20}, 2}, ">", {{2, 14}, 1}},
     {{{12, 20}, 1}, "=", {{16, 30}, 1}}},
};

// Where the multiplier is left out, as in {{24, 3, 29}}, it stays 0 and the hand gets no badge.
const RulePages secondRulePages = {
    {{{{26, 35}, 1}, ">", {{37, 47}, 2}}, {{{29, 14}, 2}, ">", {{28, 41}, 1}}},
    {{{{13, 39, 26}, 5}, ">", {{12, 38, 25}, 5}}},
    {{{{52, 51, 50}, 5}, ";", {{25, 37, 11}, 3}}},
    {{{{10, 11, 12}, 5}, ">", {{23, 24, 25}, 5}}},
    {{{{47, 34}, 2}, ">", {{24, 3, 29}}},
     {{{26, 25, 18}, 3}, ">", {{38, 16, 41}}},
     {{{12, 43, 29}}, ">", {{28, 18, 41}}}},
};

constexpr float exampleScale = 0.56f, exampleStep = 0.72f;
constexpr Size exampleBadge{64, 46};
constexpr Color exampleBadgeInk{134, 255, 78};

// Its badge stands beside it.
Ref<Node> exampleRow(const ExampleHand& hand) {
    const auto row = cardRow(hand.codes, exampleScale, exampleStep);
    if (hand.multiplier == 0) return row;
    const auto badge = ui::plate(IMG_POPUP_BASE_BKG_COMPARE_PNG, exampleBadge);
    ui::addCaption(badge, format("x%d", hand.multiplier), 32)->setTextColor(exampleBadgeInk);
    // The badge overlaps the last card by 8: half its width is 32, so its middle lies 24 beyond
    // the row.
    row->add(badge, {row->width() + exampleBadge.width / 2 - 8, exampleBadge.height / 2});
    // Widened to the end of the badge, so that whoever lays out the row by its size leaves room
    // for it.
    row->setSize({badge->box().right(), row->height()});
    return row;
}

RulesBoard* addRulePages(BasePopup* popup, const RulePages& pages) {
    RulesBoard* const board =
        RulesBoard::addTo(popup, StringUtil::upperStr(CFS("txt_rule")), CFS("shan_plus_note"));
    std::vector<std::string> titles;
    for (const char* key : ruleTitles) titles.push_back(CFS(key));
    // The callback outlives this function, so it holds its own copy of the titles. The pages are
    // held by reference, which works because both tables last as long as the program; a temporary
    // must not be passed.
    board->setTabs(titles, [board, titles, &pages](int tab) {
        board->addTitle(titles[size_t(tab)]);
        // Moves on by one text per example, so a page can hold at most three. The tab number goes
        // into the key: the second example of tab 4 uses "shan+_rule_note_bot_4".
        const char* const* text = ruleTexts;
        for (const Example& example : pages[size_t(tab)]) {
            board->addText(CFS(format(*text++, tab)));
            board->addComparison(exampleRow(example.left), example.sign, exampleRow(example.right));
        }
    });
    ui::clicked();
    return board;
}

}  // namespace

void ShanPlusRuleView::initView() {
    board = addRulePages(this, firstRulePages);
}

void ShanPlusRuleView2::initView() {
    board = addRulePages(this, secondRulePages);
}
