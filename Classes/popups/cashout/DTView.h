// Chips for money: a tab for each payment provider with its amounts (DTView.cpp), the request (request.cpp),
// and the tabs of agencies and of past requests (tables.cpp).
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/ConfigRecords.h"
#include "ui/BasePopup.h"
#include "ui/EntryForm.h"
#include "ui/TabList.h"

class DTView : public PopupOf<DTView> {
public:
    void initView(int tab = 0);
    void openTab(int tab);  // 1: the last one, which is the history

    void reloadHistory();  // does nothing while another tab is chosen
    void saveLastWingId(int kind);
    static void endRequest(bool isAccepted);  // the server has answered: the next one may go out

    engine::Weak<TabList> tabs, subTabs;  // the second only for the grouped provider
    engine::Weak<engine::ListView> list;
    engine::Weak<EntryForm> form;

private:
    void initRight();
    void reloadButtonNet();
    void onClickTab(engine::Node* sender);
    void clearList(float roomAbove);
    engine::Ref<engine::Node> createRow() const;
    void showNote(const char* key);  // in place of rows, if there are none

    void createTabNet(const std::vector<ItemDataDT>& children);
    void onClickTabNet(engine::Node* sender);
    void reloadListView(const std::vector<ItemDT>& items);
    engine::Ref<engine::Node> createButtonItem(const ItemDT& item);
    const ItemDataDT& chosenProvider() const { return *providers[tabs->chosen()]; }
    bool isGrouped() const;

    void onCashOutClick(const ItemDT& item);
    void confirm(const ItemDT& item);

    void initHeaders();
    void showHistory();
    void showAgencies();
    engine::Ref<engine::Node> createHistoryItem(const HistoryDT& record);
    engine::Ref<engine::Node> createAgencyItem(const InfoAgency& agency);

    std::vector<std::shared_ptr<ItemDataDT>> providers;  // as they were when the popup opened
    engine::Weak<engine::Node> panel, agencyHeader, historyHeader;
    engine::Weak<engine::Node> note;
    int agencyTab = -1, historyTab = -1;
    std::string lastWingId;
};
