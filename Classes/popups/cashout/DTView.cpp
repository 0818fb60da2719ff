/*
 * Builds the cash-out popup: a column of tabs at the left, and beside it one list that is emptied
 * and refilled for the chosen tab. A tap goes to onClickTab, which switches the headers and hands
 * over to the history, the agencies, a bar of sub-tabs or a provider's amounts. Provider tabs are
 * added first, so a provider's tab has the same index as its record. Panel, list and headers must
 * exist before the tabs are filled, because filling them opens the first tab at once.
 */
#include "popups/cashout/DTView.h"

#include "core/ConfigLoader.h"
#include "core/Deployment.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "popups/cashout/layout.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float columnWidth = 230, titleRoom = 92, panelMargin = 12;
constexpr int panelOpacity = 70;
constexpr float subTabRoom = TabList::barHeight + 10;
constexpr float actionWidth = 180;
constexpr engine::Color moneyColor{58, 130, 8};

}  // namespace

void DTView::initView(int tab) {
    // The tabs' indices point into this copy. It also keeps the records alive if the config's list
    // is replaced meanwhile.
    providers = config().listDataDT;
    setPopupFull(CFS("txt_doithuong"), false);
    btnOutside->onClick([](engine::Node*) {});

    const auto column =
        TabList::column({columnWidth, bgPopup->height() - titleRoom}, IMG_POPUP_MAIL_BKG_DARK_MAIL_PNG,
                        IMG_POPUP_MAIL_BTN_TAB_PNG, [this](engine::Node* sender) { onClickTab(sender); });
    column->setAnchor({0, 0});
    bgPopup->add(column);
    tabs = column;
    initRight();
    openTab(tab);
}

void DTView::initRight() {
    const auto back = ui::plate(IMG_POPUP_MAIL_BKG_MAIL_PNG,
                                {bgPopup->width() - columnWidth - panelMargin, tabs->height() - panelMargin});
    back->setOpacity(panelOpacity);
    back->setAnchor({0, 0});
    bgPopup->add(back, {columnWidth, panelMargin});
    panel = back;

    // The height of 0 is only a start: clearList sets it whenever a tab opens.
    const auto rows = engine::ListView::create({back->width() - 2 * cashout::listMargin, 0});
    rows->setAnchor({0, 0});
    rows->setMargin(cashout::rowGap);
    back->add(rows, {cashout::listMargin, cashout::listMargin});
    list = rows;
    initHeaders();
    reloadButtonNet();
}

void DTView::reloadButtonNet() {
    engine::trace("====>>>>> GCManager->listDataDT.size() =  %zu", providers.size());
    engine::trace("list agency size la ==> %zu", config().listInfoAgency.size());
    const auto addTab = [this](const std::string& name, const std::string& title, const std::string& url) {
        engine::Button* const tab = tabs->addTab(title, url);
        tab->setName(name);
        return tab->tag();
    };
    // With two providers and some agencies the tabs are 0 and 1 for the providers, 2 for the
    // agencies and 3 for the history. A special tab that isn't added keeps -1.
    for (auto& provider : providers) addTab(provider->type, provider->title, provider->title_img);
    if (!config().listInfoAgency.empty()) agencyTab = addTab("agency", CFS("txt_agency"), "");
    if (!providers.empty()) historyTab = addTab("history", CFS("history"), "");
    tabs->tab(0) ? onClickTab(tabs->tab(0)) : showNote("txt_no_offers");
}

void DTView::openTab(int tab) {
    // This is -1 if there are no tabs at all, and then nothing can be opened.
    const int last = tabs->rowCount() - 1;
    if (tab != 1 || last < 0) return;
    tabs->jumpToRow(last);
    onClickTab(tabs->tab(last));
}

void DTView::onClickTab(engine::Node* sender) {
    if (!tabs->choose(sender)) return;
    if (subTabs) subTabs->remove();
    // reloadListView takes a set subTabs as a bar that needs room above the list, so the old one
    // has to be forgotten before the next tab's rows come.
    subTabs = nullptr;
    historyHeader->setVisible(tabs->chosen() == historyTab);
    agencyHeader->setVisible(tabs->chosen() == agencyTab);
    if (tabs->chosen() == historyTab) return showHistory();
    if (tabs->chosen() == agencyTab) return showAgencies();
    isGrouped() ? createTabNet(chosenProvider().child) : reloadListView(chosenProvider().items);
}

// Only for a provider's tab: the agencies' and the history's index lies past the end of providers.
// onClickTab has returned for both before it asks. An empty code means that no provider is
// grouped.
bool DTView::isGrouped() const {
    const std::string& code = Deployment::get().groupedProvider;
    return !code.empty() && chosenProvider().type == code;
}

// --- The one list of all tabs

void DTView::clearList(float roomAbove) {
    list->removeRows();
    // The list hangs on its lower left corner, so a smaller height frees the room at the top, for
    // a table's header or the sub-tabs.
    list->setSize({list->width(), panel->height() - 2 * cashout::listMargin - roomAbove});
    list->jumpToTop();
    if (note) note->remove();
}

engine::Ref<engine::Node> DTView::createRow() const {
    return ui::plate(IMG_POPUP_MAIL_BG_DARK_PNG, {list->width(), cashout::rowHeight});
}

void DTView::showNote(const char* key) {
    if (list->rowCount() == 0) note = ui::addEmptyNotice(panel, IMG_GAMELIST_IC_CHIP_PNG, CFS(key));
}

// --- Providers

void DTView::createTabNet(const std::vector<ItemDataDT>& children) {
    // Without children there is no first tab to choose below, so the empty list with its note is
    // shown instead of a bar.
    if (children.empty()) return reloadListView({});
    const auto bar = TabList::bar(children.size(), list->width(), IMG_POPUP_BASE_BTN_ORANGE_PNG,
                                  [this](engine::Node* tab) { onClickTabNet(tab); });
    for (auto& child : children) bar->addTab(child.title, child.title_img);
    bar->setAnchor({0.5f, 1});
    panel->add(bar, {panel->width() / 2, panel->height() - cashout::listMargin});
    // Has to be set before the first tab is chosen: onClickTabNet works on subTabs, and
    // reloadListView leaves room for it.
    subTabs = bar;
    onClickTabNet(bar->tab(0));
}

void DTView::onClickTabNet(engine::Node* sender) {
    if (subTabs->choose(sender)) reloadListView(chosenProvider().child[subTabs->chosen()].items);
}

void DTView::reloadListView(const std::vector<ItemDT>& items) {
    clearList(subTabs ? subTabRoom : 0);
    for (auto& item : items) list->append(createButtonItem(item));
    showNote("txt_no_offers");
}

engine::Ref<engine::Node> DTView::createButtonItem(const ItemDT& item) {
    const auto row = createRow();
    const float y = row->height() / 2;
    const auto card = engine::Sprite::create(IMG_POPUP_EXCHANGE_ICON_CARD_PNG);
    row->add(card, {cashout::rowMargin + card->width() / 2, y});
    // One decimal, as fine as chipsForCash compares: 4.99 is shown as 5.0$.
    const auto money = ui::boldLabel(engine::format("%.1f$", item.m), 30, moneyColor);
    ui::fit(money, card->width() - 34);
    card->add(money, ui::at(card, 0.5f, 0.52f));

    // The button holds its own copy of the item, so a tap doesn't depend on the list that the row
    // was made from.
    const auto action = ui::textButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("ok"), {actionWidth, 0},
                                       [this, item] { onCashOutClick(item); });
    row->add(action, {row->width() - cashout::rowMargin - actionWidth / 2, y});

    const auto chip = engine::Sprite::create(IMG_GAMELIST_IC_CHIP_PNG);
    row->add(chip, {card->box().right() + 2 * cashout::rowMargin + chip->width() / 2, y});
    const auto price = ui::leftLabel(StringUtil::formatNumber(item.ag), 45, ui::gold);
    const float left = chip->box().right() + 12;
    // The price gets what is left between the chip and the button, which is why both are placed
    // before it.
    ui::fit(price, action->box().left() - cashout::rowMargin - left);
    row->add(price, {left, y + 2});
    return row;
}
