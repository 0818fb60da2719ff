// The inside of a rules popup: tabs on the left, and on the right the page of the chosen one. A page is
// written top to bottom; a short one stands in the middle of its board, a long one scrolls.
//
//   void initView() {                                            // of a popup
//       board = RulesBoard::addTo(this, CFS("txt_rule"), CFS("shan_plus_note"));
//       board->setTabs({CFS("binh_tps"), CFS("binh_tuquy")}, [this](int tab) {
//           board->addTitle(names[tab]);
//           board->addText(notes[tab]);
//           board->addComparison(cardRow({7, 8, 9, 10, 11}), ">", cardRow({46, 47, 48, 49, 50}));
//       });
//   }
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/list.h"
#include "table/cards/Card.h"

class BasePopup;

// Open cards side by side, as large as they are together.
struct CardRow : engine::Node {
    CardList cards;  // to darken or frame some
};
// `scale` counts from the card's picture, and `step` in widths of a card.
engine::Ref<CardRow> cardRow(const std::vector<int>& codes, float scale = 0.6f, float step = 0.55f);

class RulesBoard : public engine::Node {
public:
    using WritePage = std::function<void(int tab)>;

    // Sizes and titles the popup's frame, and fills it. The note, if any, stands under both boards;
    // `headroom` stays free under the title bar, for the popup's own tabs.
    static engine::Ref<RulesBoard> addTo(BasePopup* popup, const std::string& title,
                                         const std::string& note = "", float headroom = 0);

    // Replaces the tabs and shows the first, silently. A tap clicks, and is reported by that name.
    void setTabs(const std::vector<std::string>& titles, WritePage write, const std::string& report = "");
    void showTab(int tab);  // writes its page anew
    int shownTab() const { return chosenTab; }

    // --- For `write`. What is wider than the page is made smaller.
    void addTitle(const std::string& text);
    void addText(const std::string& text);
    void addRow(engine::Node* content);  // centred, by its size
    void addComparison(engine::Node* left, const std::string& sign, engine::Node* right);
    float pageWidth() const;

    std::vector<engine::Weak<engine::Button>> tabButtons;
    engine::Weak<engine::ListView> tabList, page;

private:
    engine::ListView* addBoard(engine::Rect area);

    WritePage writePage;
    int chosenTab = -1;
};
