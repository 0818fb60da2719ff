// The way of a table's events: some are shown at once, the others wait in batches until the table has shown
// what came before them.
#include <algorithm>
#include <map>
#include <optional>

#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/clock.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "network/CommonGameTransportPacketWithStr.h"
#include "network/Socket.h"
#include "network/SocketReceive.h"
#include "network/SocketSend.h"
#include "network/mirror.h"
#include "network/pending.h"
#include "network/roundClock.h"
#include "protocol/packets/ProtocolObjectFactory.h"
#include "protocol/packets/TransportPackets.h"
#include "table/GameRow.h"
#include "table/Player.h"
#include "table/chat/ChatText.h"
#include "table/view/GameView.h"
#include "table/view/events.h"
#include "tracking/privacy.h"

namespace json = engine::json;

namespace {

constexpr float untilTheTableSaysSo = 100;  // seconds
constexpr float secondsUntilBets = 5;       // from the start of a round, at the latest

GameView* table() {
    return screens().gameView;
}

EventQueue& waiting() {
    return session().listDelayEvt;
}

json::Document parseEvent(const std::string& text) {
    json::Document event = json::parse(text);
    if (!event.IsNull()) return event;
    const std::string repaired = SocketReceive::newString(text);
    engine::trace("%s", privacy::loggable(repaired).c_str());
    return json::parse(repaired);
}

// --- My login. A table may write it in another letter case, and I may get a new one while it is open.

// Any other text may be the same word by chance.
constexpr std::string_view keysOfLogins[] = {"N",        "Name",     "NName",   "NN",       "name",
                                             "user",     "userName", "userCut", "nameturn", "nextturn",
                                             "nextName", "CN",       "lp",      "Dealer"};

bool isMyLogin(const std::string& name) {
    const Player* const player = table()->getPlayer(name);
    if (name.empty() || (player && player != table()->me)) return false;
    const std::string capitals = StringUtil::upperStr(name);
    return capitals == StringUtil::upperStr(table()->myName) || capitals == StringUtil::upperStr(user().name);
}

// The table gets to see only the one under which it keeps what is mine.
void unifyMyLogin(json::Value& value, json::Pool& pool) {
    if (value.IsArray()) {
        for (auto& element : value.GetArray()) unifyMyLogin(element, pool);
    }
    if (!value.IsObject()) return;
    const int64_t id = json::int64(value, "id");  // in the record of a seat
    const bool isOthers = id != 0 && user().userId != 0 && id != user().userId;
    for (auto& [key, content] : value.GetObject()) {
        const bool isLogin = !isOthers && std::ranges::count(keysOfLogins, json::asText(key)) > 0;
        if (isLogin && isMyLogin(json::asText(content))) content.SetString(table()->myName, pool);
        json::Document data = key == "data" ? json::parse(json::asText(content)) : json::Document();
        if (data.IsObject() || data.IsArray()) {
            unifyMyLogin(data, data.GetAllocator());
            content.SetString(json::write(data), pool);
        } else {
            unifyMyLogin(content, pool);
        }
    }
}

json::Document readEvent(const std::string& text) {
    json::Document event = parseEvent(text);
    if (table()) unifyMyLogin(event, event.GetAllocator());
    return event;
}

// A list that travels as a text, or as it is.
json::Document listIn(const json::Value& event, const char* name) {
    const json::Value& list = json::member(event, name);
    return json::parse(list.IsArray() ? json::write(list) : json::text(event, name));
}

bool isOneOf(const std::string& text, std::initializer_list<std::string_view> names) {
    return std::ranges::count(names, json::text(parseEvent(text), "evt")) > 0;
}

// From here on a player's time runs: to bet, or to play. Elsewhere "timeToStart" only says when that will be.
bool startsRound(const std::string& text) {
    return isOneOf(text, {"startgame", "start", "startdealer", "lc"}) ||
           (currentGame().staysWhileAway && isOneOf(text, {"timeToStart"}));
}

bool endsRound(const std::string& text) {
    return isOneOf(text, {"finish", "irFinish"});
}

// After one of these, bets belong to another round than the one on the table.
bool changesRound(const ReceivedEvent& event) {
    return isOneOf(event.text, {"startgame", "finish", "stable"});
}

// --- Results that come late. Their show holds the next round's events, and would take time from it.

constexpr double noticeable = 1, secondsToSeeAResult = 3;

std::optional<ReceivedEvent> lastResult;  // that was shown, until the next round starts

// By game: rounds that started only when the last result had been shown. After enough of them the server is
// known to wait for that, until a start during a show has no silence to explain it.
constexpr int enoughStarts = 2, startsAfterDoubt = -10;
std::map<int, int> startsInTime;

// Whether the app has stood still since it came.
bool isFromBefore(const ReceivedEvent& event) {
    return roundClock::secondsSince(event.arrival) - (engine::frameTime() - event.received) > noticeable;
}

// The seconds that the last result's show takes from the round that has started.
double overlapWith(const ReceivedEvent& start) {
    return engine::frameTime() - start.received + (table() ? table()->secondsOfShowLeft() : 0);
}

// Whether the link has held up the result: by no more than the silence before it.
bool isResultLate(const ReceivedEvent& start) {
    const double pause = double(start.arrival - lastResult->arrival) / 1000;
    return lastResult->silence > overlapWith(start) &&
           (pause < secondsToSeeAResult || startsInTime[session().curGameId] >= enoughStarts);
}

void noteStart(const ReceivedEvent& start) {
    int& inTime = startsInTime[session().curGameId];
    const double overlap = overlapWith(start);
    const bool isExplained = overlap <= lastResult->silence || isFromBefore(*lastResult);
    if (overlap < noticeable) {
        inTime = std::min(inTime + 1, enoughStarts);
    } else if (!isExplained) {
        inTime = startsAfterDoubt;
    }
    lastResult.reset();
}

void show(const ReceivedEvent& event) {
    if (endsRound(event.text)) lastResult = event;
    if (lastResult && startsRound(event.text)) noteStart(event);
    roundClock::showing(event.arrival, isFromBefore(event));
    SocketReceive::handleGameTransportPacketWithStr(event.text);
    roundClock::showing(std::nullopt);
}

// The end of a round isn't shown any longer when the next one has ended or takes bets, and a late one only
// until the next begins.
void catchUpIfBehind() {
    if (!table() || !waiting().isHeld() || !lastResult) return;
    const bool isOpenTable = currentGame().staysWhileAway;
    std::optional<ReceivedEvent> start;
    const auto showsRunningRound = [&](const ReceivedEvent& event) {
        if (startsRound(event.text)) {
            if (!start) start = event;
            return isFromBefore(*lastResult) || isResultLate(event) ||
                   (isOpenTable && roundClock::secondsSince(event.arrival) >= secondsUntilBets);
        }
        if (endsRound(event.text)) return isOpenTable || start;
        return isOpenTable && start && isOneOf(event.text, {"bet"});
    };
    if (!waiting().isAnyWaiting(showsRunningRound)) return;
    if (start) noteStart(*start);
    lastResult.reset();
    table()->skipEndOfRound();
}

// --- Counting

void countIn(const std::string& key) {
    const int count = bounded::next(engine::store::getInt(key));
    engine::store::set(key, count);
    engine::trace("count played in id %d = %d", session().curGameId, count);
}

void countGame() {
    const int count = config().countGameNo = bounded::next(config().countGameNo);
    engine::store::set(user().name + "_GAME_NO", count);
    engine::trace("======> GCManager->countGameNo:  %d", count);
}

// How many rounds the player has finished with this event.
int roundsPlayed(const json::Value& finish) {
    switch (currentGame().played) {
        case Played::byMoney: {
            const json::Document results = listIn(finish, "data");
            return std::count_if(json::begin(results), json::end(results), [](auto& result) {
                return table()->isMyName(json::text(result, "N")) && json::int64(result, "M") != 0;
            });
        }
        case Played::byName: {
            const json::Value& players = json::array(finish, "declarePacketsTrans");
            return std::any_of(json::begin(players), json::end(players), [](auto& player) {
                return table()->isMyName(json::text(player, "userName"));
            });
        }
        case Played::byState:
            break;
    }
    return table()->stateGame != GameView::VIEWING;
}

void endRound(const json::Value& finish) {
    const float hold = currentGame().holdAfterRound;
    if (hold >= 0) {
        waiting().hold(hold);
    } else {
        waiting().extend(untilTheTableSaysSo);
    }

    int& rounds = session().roundsPlayed;
    rounds += roundsPlayed(finish);
    engine::trace("----> so van choi %d  vip: %d   game id: %d", rounds, user().vip, session().curGameId);
    if (currentGame().isVipAtOnce && rounds >= 1 && user().vip == 0) SocketSend::upVip();
}

// --- Names without quotes

// `key` is the member's name in quotes.
void quoteValue(std::string& text, const std::string& key) {
    const int end = static_cast<int>(text.size()) - 10;
    std::string quoted;
    for (int i = 0; i < end; ++i) {
        if (text.compare(i, key.size(), key) != 0) continue;
        const size_t start = i + key.size() + 1;
        if (text[start] == '"') break;
        const size_t comma = text.find(',', start);
        if (comma == std::string::npos) return;
        quoted = text.substr(0, start) + '"' + text.substr(start, comma - start) + '"' + text.substr(comma);
    }
    if (!quoted.empty()) text = quoted;
}

}  // namespace

void SocketReceive::handleGameTransportPacket(wire::ProtocolObject* packet) {
    session().timeWithoutPacket = 0;
    const auto& payload = static_cast<io_protocol::GameTransportPacket*>(packet)->gameData;
    const std::string text(payload.begin(), payload.end());
    const ReceivedEvent event{text, Socket::arrivalTime(), engine::frameTime(), Pending::silenceBefore()};
    handleGameTransportPacketLogStr(text);
    if (checkHandleEvtChat(text)) {
        engine::trace("No vao cai nay 0");
        return show(event);
    }
    if (checkBetMutilPlayer(text)) {
        engine::trace("on bet Mutil: noname");
        return show(event);
    }

    if (waiting().isIdle()) {
        engine::trace("No vao cai nay 4");
        return show(event);
    }
    if (waiting().isHeld() && !table()) return;
    waiting().push(event);
    if (startsRound(text) || endsRound(text) || isOneOf(text, {"bet", "betAccepted"})) catchUpIfBehind();
}

void GamePlayManager::scheduleUpdateTime(float seconds) {
    const auto event = listDelayEvt.tick(seconds);
    if (event) show(*event);
    if (event || (lastResult && isFromBefore(*lastResult)))
        catchUpIfBehind();  // after a return no other event may come for long
}

void SocketReceive::handleGameTransportPacketLogStr(const std::string& text) {
    const json::Document event = readEvent(text);
    if (json::text(event, "evt") != "ltable") return;
    const std::string name = json::text(event, "Name");
    if (table() ? table()->isMyName(name) || name == std::to_string(table()->tableId) : name == user().name) {
        session().leaveErrorCode = json::integer(event, "errorCode");
    }
}

bool SocketReceive::checkHandleEvtChat(const std::string& text) {
    const json::Document event = readEvent(text);
    if (json::text(event, "evt") != "chattable" || !table()) return false;
    const std::string target = json::textOrNumber(event, "NName");  // empty: everybody
    return chatPlayer(*table(), json::textOrNumber(event, "Name")) &&
           (target.empty() || chatPlayer(*table(), target));
}

bool SocketReceive::checkBetMutilPlayer(const std::string& text) {
    return table() && currentGame().betsAtOnce && isOneOf(text, {"bet"}) &&
           !waiting().isAnyWaiting(changesRound);
}

// From the end of a round on, bets would belong to the next one.
bool SocketReceive::isNextRoundWaiting() {
    const auto isBoundary = [](const std::string& text) { return endsRound(text) || startsRound(text); };
    const auto holdsBoundary = [&](const wire::WireBuffer& frame) {
        const auto packet = io_protocol::ProtocolObjectFactory::create(frame);
        auto* const event = dynamic_cast<io_protocol::GameTransportPacket*>(packet.get());
        return event && event->load(frame) && isBoundary({event->gameData.begin(), event->gameData.end()});
    };
    return waiting().isAnyWaiting([&](auto& event) { return isBoundary(event.text); }) ||
           Socket::getInstance()->isAnyWaiting(holdsBoundary);
}

void SocketReceive::handleGameTransportPacketWithStr(const std::string& text) {
    engine::trace("GameTransportPacket: %s", privacy::loggable(text).c_str());
    const json::Document event = readEvent(text);
    if (!json::member(event, "evt").IsString()) return;
    const std::string name = json::text(event, "evt");
    mirrorReceived(json::Object().add("data", text).add("evt", name), "GameTransportPacket");
    if (name == "slotViews") {
        countGame();
        if (table()) ++session().roundsPlayed;
        countIn(engine::format("count_played_id_%d", session().curGameId));
    }
    if (name == "finish") {
        countGame();
        if (table()) endRound(event);
        countIn(engine::format("count_game_played_%d", session().curGameId));
    }
    CommonGameTransportPacketWithStr::SolveCommonevt(event);
    const GameRow* const game = playableGame(session().curGameId);
    if (game) return game->handleEvent(event);
    engine::log("no table for event %s of game %d", name.c_str(), session().curGameId);
}

std::string SocketReceive::newString(const std::string& text) {
    std::string repaired = text;
    quoteValue(repaired, "\"Name\"");
    quoteValue(repaired, "\"NName\"");
    for (int i = 1; i < static_cast<int>(repaired.size()) - 5; ++i) {
        if (repaired[i] == ' ' && repaired[i - 1] == ',') repaired.erase(i, 1);
    }
    return repaired;
}

// --- The same at every table

bool CommonGameTransportPacketWithStr::SolveCommonevt(const json::Value& event) {
    const std::string name = json::text(event, "evt");
    if (name == "uag") updateUAG(event);
    if (name == "uvip") updateUVIP(event);
    return name == "uag" || name == "uvip";
}

void CommonGameTransportPacketWithStr::updateUAG(const json::Value& event) {
    if (!table() || currentGame().hasChipsApart) return;  // those seats show the stack, not the balance
    const json::Document seats = listIn(event, "data");
    for (auto& seat : json::elements(seats)) {
        Player* const player = table()->getPlayer(json::text(seat, "N"));
        if (player) player->updateMoney(bounded::balance(seat, "AG", player->money), false);
    }
}

void CommonGameTransportPacketWithStr::updateUVIP(const json::Value&) {}
