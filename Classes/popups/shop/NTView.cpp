/*
 * Fills the screen with payment groups as tabs beside a list of priced offers. A tap on a tab
 * reaches onClickTab, which lists the group's items or, if the group has children, builds a bar of
 * sub-tabs and chooses the first; both ways end in reloadListVieww. The current choice is kept in
 * the tabs themselves, and chosenGroup reads it from there. The order in initView matters: the
 * panel is measured from the tab column, and the list must exist before the first tab is chosen.
 */
#include "popups/shop/NTView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "network/SocketSend.h"
#include "popups/rewards/piles.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr engine::Size backSize{130, 100};
constexpr float headerHeight = 90, headerTextDrop = 38;
constexpr float columnWidth = 270, panelMargin = 10, singleGroupShare = 0.95f;
constexpr float subTabRoom = 80;

constexpr float rowHeight = 130, plateHeight = 125;
constexpr float pileX = 85, amountX = 170, amountScale = 0.95f;
constexpr float buyShare = 0.21f, buyLeast = 170, buyMargin = 18;  // of the row
constexpr float bonusWidth = 150, rowGap = 20;
constexpr engine::Color promoColor{226, 169, 83}, bonusColor{230, 155, 45}, noteColor{201, 207, 242};

constexpr float slideSeconds = 0.2f, slideStep = 0.1f;
constexpr int slidingRows = 10;  // later ones, far below the screen, come with the last of these

// The bitmap font has only what amounts are written with.
engine::Ref<engine::Label> amountLabel(const std::string& text, float width) {
    // One other character sends the whole text to the ordinary font: "1.5M" is drawn with the
    // bitmap font, "1.5M chips" is not.
    const bool isAmount = text.find_first_not_of("0123456789,.+KMB ") == text.npos;
    const auto label = isAmount ? engine::Label::withBitmapFont(text, FONTS_FONT_CHEST_FONT_CHEST_FNT)
                                : ui::label(text, 44, ui::gold);
    label->setAnchor({0, 0.5f});
    isAmount ? ui::fit(label, width) : ui::fitOrCut(label, width);  // a cut amount would be another one
    // Multiplied into the present scale, so that any shrinking done by the fit is kept.
    label->setScale(label->scale() * amountScale);
    return label;
}

engine::Ref<engine::Label> asBold(engine::Ref<engine::Label> label, float width) {
    // Bold comes first, so that the width is measured on the letters as they will be drawn.
    label->setBold(true);
    ui::fitOrCut(label, width);
    return label;
}

}  // namespace

void NTView::initView() {
    // Shared pointers keep these groups alive even if the config replaces its own list.
    groups = config().listItemDataPM;
    initHeader();
    initLeft();
    initRightNew();
}

void NTView::onRelease() {
    if (getInstance() != this) return;
    config().isSkipConfirmMoney = true;
    SocketSend::sendUAG();
    PopupOf::onRelease();
}

void NTView::initHeader() {
    const engine::Size screen = engine::screenSize();
    bgPopup->setPicture(IMG_POPUP_SHOP_BG_JPG);
    bgPopup->setInsets(0, 0, 0, 0);
    setSizeBg(screen.width, screen.height);
    bgTitle->setVisible(false);

    const float y = screen.height - headerTextDrop;
    showAsBackButton(backSize, y);
    // Hung on bgPopup, the title no longer depends on bgTitle, which is hidden above.
    lbTitle->changeParent(bgPopup);
    lbTitle->setText(CFS("shop"));
    lbTitle->setPlace({backSize.width - 30, y});
}

void NTView::initLeft() {
    const auto column =
        TabList::column({columnWidth, bgPopup->height() - headerHeight}, IMG_POPUP_SHOP_BTN_UN_ACTIVE_PNG,
                        IMG_POPUP_SHOP_BTN_ACTIVE_PNG, [this](engine::Node* tab) { onClickTab(tab); });
    column->setAnchor({0, 0});
    column->setPadding(panelMargin + 4);
    // With a single group there is nothing to choose. The hidden column still has to exist, as
    // initRightNew measures it and chosenGroup asks it for the tab.
    column->setVisible(groups.size() > 1);
    bgPopup->add(column);
    tabs = column;
}

void NTView::initRightNew() {
    const float screenWidth = bgPopup->width();
    // Without the column the panel is centred: on a screen 1000 wide, 25 stay free on each side
    // and the panel gets 950.
    const float left = tabs->isVisible() ? columnWidth : screenWidth * (1 - singleGroupShare) / 2;
    const float right = tabs->isVisible() ? panelMargin : left;
    const auto panel = engine::Panel::create({screenWidth - left - right, tabs->height() - panelMargin});
    panel->setAnchor({0, 0});
    bgPopup->add(panel, {left, 0});
    rightPanel = panel;

    const auto list = engine::ListView::create(panel->size());
    list->setAnchor({0, 0});
    panel->add(list);
    priceList = list;
    const auto note = ui::label(CFS("txt_no_offers"), 30, noteColor);
    panel->add(note, panel->centre());
    noOffersLabel = note;
    reloadButtonNet();
}

void NTView::reloadButtonNet() {
    const std::string wanted = std::exchange(config().shopItemKey, "");
    // If no title matches, the first tab opens. If several do, the last of them wins, as the loop
    // runs to the end.
    int first = 0;
    for (auto& group : groups) {
        engine::Button* const tab = tabs->addTab(group->title, group->title_img);
        tab->setName(group->type);
        if (!wanted.empty() && group->title == wanted) first = tab->tag();
    }
    // Without groups there is no tab to choose, and chosenGroup must not be called.
    if (groups.empty()) return;
    tabs->jumpToRow(first);
    onClickTab(tabs->tab(first));
}

void NTView::onClickTab(engine::Node* sender) {
    if (!tabs->choose(sender)) return;
    // The old bar goes before chosenGroup is asked. With subTabs still set, the old sub-tab's
    // number would be looked up among the new group's children.
    if (subTabs) subTabs->remove();
    subTabs = nullptr;
    const ItemDataPM& group = chosenGroup();
    // The list stands on the panel's bottom edge, so the 80 it gives up for sub-tabs come off its
    // top, where the bar hangs.
    priceList->setSize({rightPanel->width(), rightPanel->height() - (group.child.empty() ? 0 : subTabRoom)});
    group.child.empty() ? reloadListVieww(group.items) : createTabNet(group.child);
}

void NTView::createTabNet(const std::vector<ItemDataPM>& children) {
    const auto bar = TabList::bar(children.size(), rightPanel->width(), IMG_POPUP_SHOP_TAB_NET_CHOOSE_PNG,
                                  [this](engine::Node* tab) { onClickTabNet(tab); });
    for (auto& child : children) bar->addTab(child.title, child.title_img);
    bar->setAnchor({0.5f, 1});
    rightPanel->add(bar, {rightPanel->width() / 2, rightPanel->height() - 4});
    // Set before the first sub-tab is chosen, because onClickTabNet works through subTabs.
    subTabs = bar;
    onClickTabNet(bar->tab(0));
}

void NTView::onClickTabNet(engine::Node* sender) {
    if (subTabs->choose(sender)) reloadListVieww(chosenGroup().items);
}

// One tab was added for each group and each child, in their order, so a tab's number is also the
// index here. The result refers to the group itself, not to a copy.
const ItemDataPM& NTView::chosenGroup() const {
    const ItemDataPM& group = *groups[tabs->chosen()];
    return subTabs ? group.child[subTabs->chosen()] : group;
}

void NTView::reloadListVieww(const std::vector<ItemPM>& items) {
    std::vector<int64_t> amounts;
    // Collected before any row is made, since pileSize ranks an amount among all of them. An offer
    // without one is kept as 0, so the indexes still match the items.
    for (auto& item : items) amounts.push_back(amountIn(item.txtChip));
    priceList->removeRows();
    for (int i = 0; i < int(items.size()); ++i) {
        const auto row = createButtonItem(items[i], amounts[i] > 0 ? pileSize(amounts[i], amounts) : 0);
        priceList->append(row);
        // This is the plate, which createButtonItem must therefore add to the row before anything
        // else. Only the plate slides; the row keeps its place in the list.
        engine::Node* const price = row->children().front();
        price->setX(-price->width() / 2);
        // Row 0 starts at once and row 3 after 0.3 seconds; from row 10 on, all start after 1
        // second.
        price->run(engine::after(slideStep * float(std::min(i, slidingRows)),
                                 engine::moveTo(slideSeconds, row->centre())));
    }
    priceList->jumpToTop();
    noOffersLabel->setVisible(items.empty());
}

// Pile 0 is for an offer that names no amount.
engine::Ref<engine::Node> NTView::createButtonItem(const ItemPM& item, int pile) {
    const auto row = engine::Panel::create({priceList->width(), rowHeight});
    // The item is captured by value, since a tap comes long after this call. The plate and the
    // button on it share the handler.
    const auto buy = [this, item] { onClickPrice(item); };
    const auto price = ui::button(IMG_POPUP_SHOP_ITEM_2_PNG, buy);
    ui::stretch(price, {row->width(), plateHeight});
    row->add(price, row->centre());
    const float middle = plateHeight / 2 + 2;
    price->add(engine::Sprite::create(pile ? engine::format(IMG_POPUP_COUNT_DOWN_D_PNG, pile)
                                           : IMG_POPUP_SHOP_GOLD2_PNG),
               {pileX, middle});

    // A row 1000 wide gives the button 210; below about 810 the minimum of 170 takes over.
    const float buyWidth = std::max(row->width() * buyShare, buyLeast);
    const auto button = ui::button(IMG_POPUP_SHOP_BTN_KYAT_PNG, buy);
    ui::stretch(button, {buyWidth, 0});
    engine::Label* const cost = ui::addCaption(button, item.txtBuy, 35);
    cost->setBold(true);
    ui::fit(cost, buyWidth - 30);
    price->add(button, {row->width() - buyMargin - buyWidth / 2, middle - 2});

    const auto bonus = asBold(ui::rightLabel(item.txtBonus, 30, bonusColor), bonusWidth);
    price->add(bonus, {button->box().left() - rowGap, middle});

    // The row is filled from the right: button, bonus, and then what is left down to amountX for
    // the promo and the amount. Each must be placed before its left edge is read.
    const float room = bonus->box().left() - rowGap - amountX;
    const bool hasPromo = !item.txtPromo.empty();
    price->add(asBold(ui::leftLabel(item.txtPromo, 26, promoColor), room), {amountX, middle + 29});
    // Without a promo line above it, the amount moves up to the middle.
    price->add(amountLabel(item.txtChip, room), {amountX, middle - (hasPromo ? 15 : 0)});
    return row;
}
