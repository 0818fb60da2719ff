/*
 * Holds the lists behind the popups, with the rules for removed mails, gold and invited friends.
 * Removed mails are remembered until clearAllData, so that a late answer can be checked with
 * isRemoved. Invitations count for one day: the names are stored along with their day, and
 * handlerFriendInvited starts afresh when that day is not today.
 */
#include "core/DataPopupManager.h"

#include <algorithm>
#include <cctype>
#include <limits>

#include "core/GameConfigManager.h"
#include "core/StringUtil.h"
#include "engine/clock.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/store.h"

namespace json = engine::json;

namespace {

std::string today() {
    // Gives a text such as "07-11". It is both stored and compared, so after a change of the
    // format the stored day no longer matches.
    return engine::formatTime(engine::seconds(), "%d-%m");
}

void storeInvited(const std::vector<std::string>& names) {
    const std::string text = json::Object().add("time", today()).add("friend_invited", names).text();
    engine::trace("friend_invited = %s", text.c_str());
    engine::store::set("friend_invited", text);
}

}  // namespace

DataPopupManager* DataPopupManager::getInstance() {
    static auto* const instance = new DataPopupManager;
    return instance;
}

void DataPopupManager::removeMail(Records<MailData>& list, int id) {
    const auto mail = std::ranges::find(list, id, &MailData::id);
    if (mail == list.end()) return;
    // Noted before the erase, which makes the iterator invalid. With the time in the note, a
    // conversation that has since got a newer message does not count as removed.
    removedMails.push_back({&list, id, (*mail)->time});
    list.erase(mail);
}

bool DataPopupManager::isRemoved(const Records<MailData>& list, const MailData& mail) const {
    // The list is compared by its address, so callers must pass the same list that removeMail was
    // given and not a copy.
    return std::ranges::count(removedMails, RemovedMail{&list, mail.id, mail.time}) > 0;
}

bool DataPopupManager::addMailGold(std::shared_ptr<MailData> mail) {
    for (char& letter : mail->fromName) {
        // The cast matters: tolower is undefined for a negative char, which bytes beyond ASCII can
        // be.
        letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    }
    listMailGold.push_back(std::move(mail));
    GameConfigManager::getInstance()->isHaveGold = true;
    return true;
}

void DataPopupManager::clearGodlMailData() {
    listMailGold.clear();
    listMailGold2.clear();
    // Only the inner lists are emptied; the outer vector keeps its six places, which are indexed
    // by kind.
    for (auto& mails : listGoldByKind) mails.clear();
}

void DataPopupManager::clearAllData() {
    listMail.clear();
    listMessage.clear();
    listFriend.clear();
    listSendGiftHistory.clear();
    listMailGold.clear();
    listMailGold2.clear();
    removedMails.clear();
}

std::string DataPopupManager::getTotalGold() {
    long long total = 0;
    for (auto& mails : listGoldByKind) {
        for (auto& mail : mails) total += mail->chips;
    }
    return StringUtil::formatNumber(total);
}

int64_t DataPopupManager::getReceiveGold(ENUM_GOLD_LIST kind, int n) {
    if (kind < 0 || static_cast<size_t>(kind) >= listGoldByKind.size() || listGoldByKind[kind].empty())
        return 0;
    auto& mails = listGoldByKind[kind];
    // The first mail's chips stand for each mail of the kind: with 3 mails, the first of 500
    // chips, and n = 5 the result is 1500.
    return mails[0]->chips * std::min(n, static_cast<int>(mails.size()));
}

void DataPopupManager::updateFriendInvited(const std::string& text) {
    const int64_t invited = json::array(json::parse(text), "data").Size();
    // The sum is made in 64 bits and capped, so it cannot overflow the int counter.
    countInvitedToday =
        static_cast<int>(std::min<int64_t>(countInvitedToday + invited, std::numeric_limits<int>::max()));
    engine::store::set("invitedToday", countInvitedToday);
}

void DataPopupManager::handlerFriendInvited(const std::string& text) {
    engine::trace("friend_invited = %s", text.c_str());
    // An empty text changes nothing: the list and the counter keep their values.
    if (text.empty()) return;
    listFriendInvited.clear();
    const json::Document invited = json::parse(text);
    if (json::text(invited, "time") != today()) {
        storeInvited({});
        engine::store::set("invitedToday", 0);
        countInvitedToday = 0;
        return;
    }
    for (auto& name : json::array(invited, "friend_invited")) listFriendInvited.push_back(json::asText(name));
    countInvitedToday = engine::store::getInt("invitedToday");
}

void DataPopupManager::setFriendInvted() {
    storeInvited(listFriendInvited);
}
