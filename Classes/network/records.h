// What the server tells of mails, players and rooms: plain records, shared between the lists and whoever
// shows a row of them.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

template <class T>
using Records = std::vector<std::shared_ptr<T>>;

// A mail, or one thread of private messages.
struct MailData {
    int id = 0;
    int type = 0;
    int vip = 0;
    std::string fromName, toName;
    std::string peerName;
    int64_t chips = 0;
    int valueI = 0;
    std::string title;  // a mail's whole text
    int64_t time = 0;
    bool isRead = false;
    bool flagD = false;
    int valueDT = 0;
    std::string toDisplayName, fromDisplayName, peerDisplayName;
    int64_t fromId = 0, toId = 0;
    int avatar = 0;
    int64_t fid = 0;
};

// A message of the world chat.
struct MsgChat {
    int type = 0;
    std::string name;
    int vip = 0;
    int avatar = 0;
    int64_t ag = 0;
    int64_t faceId = 0;
    std::string text;
    std::string id;  // the sender's
    int64_t time = 0;
    std::string status;
    std::string displayName;

    const std::string& getDisplayName() const { return displayName.empty() ? name : displayName; }
};

struct FriendData {
    std::string userId, userName, nameLq, status;
    int entryId = 0;
    bool isOnline = false;
    int vip = 0;
    int64_t chips = 0;
    int64_t fid = 0;
    int avatar = 0;
    int tableId = 0;
    int gameId = 0;
    std::string displayName;

    const std::string& getDisplayName() const { return displayName.empty() ? userName : displayName; }
};

// A private message.
struct messDetailData {
    int id = 0;
    int64_t timeMsg = 0;
    int64_t fromId = 0, toId = 0;
    int statusMsg = 0;
    std::string fromName, toName, msg;
};

// Chips sent from one player to another.
struct SendGiftHistory {
    std::string fromname, toname, fromDisplayname, toDisplayname, msg, timeday, timehour;
    int64_t chip = 0, chipchange = 0;
};

struct TableDataSubRoom {
    int id = 0;
    int64_t mark = 0;
    int64_t minChip = 0;
    int seated = 0, capacity = 0;
    bool isLimitted = false;
};

struct PlayersSubRoom {
    int pid = 0;
    std::string name;
    int64_t chip = 0;
    int vip = 0;
    int avatar = 0;
    int64_t faceid = 0;
    int tableid = 0;
    std::string status;
};

// A VIP or private room.
struct PrivateData {
    int id = 0;
    std::string name;
    int64_t mark = 0;
    int player = 0;
    bool isPrivate = false;
    int64_t minAgCon = 0;
};

// A player who can be invited to the open table.
struct InviteData {
    int id = 0;
    int64_t ag = 0;
    int vip = 0;
    int avatar = 0;
    std::string avatarUrl, name;
    bool invited = false;
    std::string displayName;

    const std::string& getDisplayName() const { return displayName.empty() ? name : displayName; }
};

// A package of chips on sale.
struct OfferData {
    int id = 0;
    int payType = 0;
    int64_t pkgChip = 0, pkgXValue = 0;
    int subcriptionDay = 0;
    int64_t subcriptionChip = 0;
    uint64_t endTime = 0, startTime = 0;
    int x = 0, y = 0;
};

// A cash-out of the past.
struct HistoryDT {
    int id = 0;
    std::string cashValueNew;
    uint64_t createTime = 0;
    std::string wingId;
    int status = 0;
};

struct HistoryJackpot {
    int64_t userid = 0;
    std::string username;
    int avatar = 0;
    int64_t markUnit = 0, markWin = 0, timeWin = 0;
    int vip = 0;
    std::string displayName;

    const std::string& getDisplayName() const { return displayName.empty() ? username : displayName; }
};

// A row of a leaderboard.
struct TopGameData {
    std::string name, nameLQ;
    int gameId = 0;
    int rank = 0;
    int avatar = 0;
    int64_t money = 0;
    int vip = 0;
    int64_t id = 0;
    int64_t fid = 0;
    std::string extra = "...";
    int64_t timeEnd = 0;
};
