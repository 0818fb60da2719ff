// The mailbox: the administrator's mails on one tab, conversations with players on the other. The frame and
// the list are in MailView.cpp, what opens over them in overlays.cpp.
#pragma once

#include <memory>
#include <vector>

#include "engine/list.h"
#include "network/records.h"
#include "ui/BasePopup.h"

class MailRow;

class MailView : public PopupOf<MailView> {
public:
    enum Tab { SYSTEM, PLAYERS };

    void initView(int tab = SYSTEM);

    void updateListMail();  // shows the stored list of the current tab
    void onClickTabPlayer(int index);
    void showListFriends();

    engine::Weak<engine::Label> lbFindError;
    engine::Weak<engine::ListView> listMail;

private:
    void intiTab();
    void initTopBar();
    void initMid();
    void onClickTab(engine::Node* sender);

    Records<MailData>& storedMails() const;
    void reloadListMail(const Records<MailData>& mails);
    engine::Ref<MailRow> createLayoutItem(const std::shared_ptr<MailData>& mail);

    bool checkSelected() const;
    void setCheckAll(bool isOn);
    void onClickCheckAll();
    void onClickDeleteAll();
    void onClickDeleteMail(engine::Node* sender);
    void removeMailData(const std::shared_ptr<MailData>& mail);

    void onClickReadMail(const MailData& mail);
    void markRead(int id);
    void showContentMail(const MailData& mail);
    void onClickReplyMail();
    void onClickFeedback();
    void initFindFriend();
    void initMail();

    std::vector<engine::Weak<engine::Button>> tabButtons;
    engine::Weak<engine::Node> contentPanel, leftPanel, findFriendLayer, emptyNotice;
    engine::Weak<engine::Sprite> checkAllMark;
    engine::Weak<engine::Button> btnCompose, btnDeleteAll, btnFriends;
    int curTab = -1;
    bool isCheckAll = false;
    bool isListIdle = true;  // no row is still to come
};
