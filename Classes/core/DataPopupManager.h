// The lists that the social and reward popups show.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "network/records.h"

enum ENUM_GOLD_LIST : int {};  // 0 to 5: a list of listGoldByKind

class DataPopupManager {
public:
    static DataPopupManager* getInstance();

    Records<MailData> listMail, listMessage;
    Records<MailData> listMailGold, listMailGold2;
    std::vector<Records<MailData>> listGoldByKind = std::vector<Records<MailData>>(6);
    Records<MsgChat> listChatWorld;
    std::vector<std::string> listFriendInvited;
    int countInvitedToday = 0;
    std::vector<Records<TopGameData>> listTopGame;
    Records<SendGiftHistory> listSendGiftHistory;
    Records<HistoryJackpot> listHistoryJackpot;
    Records<PrivateData> listPrivateData;
    Records<FriendData> listFriend, listTopRich, listTopFamous;
    int countMailCollecting = 0;

    // For good: an answer that was on its way may still bring it.
    void removeMail(Records<MailData>& list, int id);
    bool isRemoved(const Records<MailData>& list, const MailData& mail) const;
    bool addMailGold(std::shared_ptr<MailData> mail);
    void clearGodlMailData();
    void clearAllData();
    std::string getTotalGold();
    int64_t getReceiveGold(ENUM_GOLD_LIST kind, int n);

    void updateFriendInvited(const std::string& json);
    void handlerFriendInvited(const std::string& json);
    void setFriendInvted();

private:
    struct RemovedMail {
        const Records<MailData>* list;
        int id;
        int64_t time;  // of a conversation's last message
        bool operator==(const RemovedMail&) const = default;
    };
    std::vector<RemovedMail> removedMails;
};
