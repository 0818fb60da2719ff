// The shop: payment groups as tabs, and the prices of the chosen one. It takes no payment itself: a price
// leads to a web page or to the device's store (purchase.cpp).
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/ConfigRecords.h"
#include "ui/BasePopup.h"
#include "ui/EntryForm.h"
#include "ui/TabList.h"

class NTView : public PopupOf<NTView> {
public:
    void initView();
    void onRelease() override;  // asks for the balance

    engine::Weak<TabList> tabs, subTabs;  // the second only while the chosen group has any
    engine::Weak<engine::ListView> priceList;
    engine::Weak<EntryForm> form;

private:
    void initHeader();
    void initLeft();
    void initRightNew();
    void reloadButtonNet();
    void onClickTab(engine::Node* sender);
    void createTabNet(const std::vector<ItemDataPM>& children);
    void onClickTabNet(engine::Node* sender);
    void reloadListVieww(const std::vector<ItemPM>& items);
    engine::Ref<engine::Node> createButtonItem(const ItemPM& item, int pile);
    const ItemDataPM& chosenGroup() const;  // or its chosen sub-group

    void onClickPrice(const ItemPM& item);
    void createPopup(const std::string& kind, const std::string& url, const std::vector<TextBoxPM>& fields);

    std::vector<std::shared_ptr<ItemDataPM>> groups;  // as they were when the shop opened
    engine::Weak<engine::Node> rightPanel;
    engine::Weak<engine::Label> noOffersLabel;
};
