/*
 * Turns the player's actions into requests and hands them to the link. Most are written as a list
 * of named members, which object() makes into JSON; toServer and toTable then pass it on to be
 * logged, wrapped in a transport packet, sent and mirrored. Joining or creating a table and
 * subscribing to a lobby use packet types of their own. Whatever the answer will be checked
 * against, such as seat requests, password flags or proposed guest credentials, is noted before
 * the request leaves.
 */
#include "network/SocketSend.h"

#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "network/Socket.h"
#include "network/avatarChange.h"
#include "network/guest.h"
#include "network/mirror.h"
#include "network/purchases.h"
#include "network/seatRequests.h"
#include "protocol/packets/LobbyPackets.h"
#include "protocol/packets/TablePackets.h"
#include "protocol/packets/TransportPackets.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "tracking/privacy.h"

namespace json = engine::json;
using namespace io_protocol;

namespace {

// Callers pass temporaries, which live until the end of their statement, so sendPacket must be
// done with the packet when it returns.
void send(const wire::ProtocolObject& packet) {
    Socket::getInstance()->sendPacket(&packet);
}

ServiceTransportPacket servicePacket(const json::Value& value) {
    return wire::make<ServiceTransportPacket>(11111, 1, "com.orvane.services.api.ServiceContract", int8_t{1},
                                              Util::getUTF8bytes(value), 0);
}

// The value travels as four bytes, so callers have to stay within the range of int32_t.
Param number(const char* key, int64_t value) {
    return {key, 1, wire::IntToByteArray(static_cast<int32_t>(value))};
}

// Follows subRoomId at the moment of the call: room 3 gives "0/3". Subscribing and unsubscribing
// name the same room only while that id stays unchanged between them.
std::string lobbyAddress() {
    return engine::format("0/%d", session().subRoomId);
}

// Keeps the order of the cards, which is the order the server gets them in. No reference may be
// null.
std::vector<int> codes(const std::vector<engine::Ref<Card>>& cards) {
    std::vector<int> codes;
    for (auto& card : cards) codes.push_back(card->encodeCard());
    return codes;
}

// The proof is safe before anything else happens. Whoever isn't signed in sends it at his next login.
void deliver(const purchases::Proof& proof, void (*sendProof)(const purchases::Proof&)) {
    purchases::keep(proof);
    // Login and link are tested separately: a player who is signed in while the link is down gets
    // both the attempt to send and the reconnect.
    if (session().isLogin) sendProof(proof);
    if (!Socket::getInstance()->connected) screens().reconnectGame();
}

void logRequest(const char* kind, const json::Value& request) {
    const std::string text = privacy::publicRequest(request);
    // An empty text from publicRequest means that nothing of this request is logged.
    if (!text.empty()) engine::trace("====> SEND %s DATA ====> %s", kind, text.c_str());
}

}  // namespace

// --- How requests travel

void SocketSend::sendService(const json::Value& value) {
    logRequest("SERVICE", value);
    send(servicePacket(value));
    mirrorSent(value, "ServiceTransportPacket");
}

void SocketSend::sendLocalService(const json::Value& value) {
    logRequest("SERVICE", value);
    send(wire::make<LocalServiceTransportPacket>(1, Util::getUTF8bytes(value)));
    mirrorSent(value, "LocalServiceTransportPacket");
}

// Addressed to the table in joinedTableId, which the last successful join answer set. The user id
// is narrowed to 32 bits for the packet.
void SocketSend::sendDataGame(const json::Value& value) {
    logRequest("GAME", value);
    send(wire::make<GameTransportPacket>(session().joinedTableId, static_cast<int32_t>(user().userId),
                                         Util::getUTF8bytes(value), 0));
    mirrorSent(value, "GameTransportPacket");
}

// Text and number lists come as views of the caller's data. They are copied into the object here,
// so temporaries in a member list need to live only until the call returns.
json::Object SocketSend::object(Members members) {
    json::Object object;
    for (auto& member : members) {
        // Called by std::visit with whichever type the member holds; the branch is chosen at
        // compile time for each type.
        const auto add = [&](const auto& value) {
            using Value = std::decay_t<decltype(value)>;
            if constexpr (std::is_same_v<Value, std::string_view>) {
                // Text ends at its first zero byte: "ab", a zero and "cd" become "ab". Without
                // one, find returns npos and substr takes the whole text.
                object.add(member.name, value.substr(0, value.find('\0')));
            } else if constexpr (std::is_same_v<Value, std::span<const int>>) {
                object.add(member.name, Numbers(value.begin(), value.end()));
            } else if constexpr (std::is_same_v<Value, std::span<const Numbers>>) {
                // Builds an array of arrays, so {1, 2} and {3} become [[1,2],[3]]. All parts use
                // the allocator of the outer document, since PushBack moves the inner array into
                // it instead of copying.
                json::Document groups(rapidjson::kArrayType);
                for (auto& group : value) {
                    json::Value numbers(rapidjson::kArrayType);
                    for (const int number : group) numbers.PushBack(number, groups.GetAllocator());
                    groups.PushBack(numbers, groups.GetAllocator());
                }
                object.add(member.name, groups);
            } else {
                object.add(member.name, value);
            }
        };
        std::visit(add, member.value);
    }
    return object;
}

void SocketSend::toServer(Members members) {
    sendService(object(members).value());
}
void SocketSend::askForSeat(Members members) {
    // Noted before sending, because handleJoinResponsePacket acts on a join answer only if it
    // matches a noted request.
    seatRequests::add();
    toServer(members);
}
void SocketSend::toTable(Members members) {
    sendDataGame(object(members).value());
}

// --- Lobby and tables

void SocketSend::sendSelectGame(int gameId) {
    // Only the stored choice is written; session().curGameId isn't changed here.
    engine::store::set("curGameId", gameId);
    seatRequests::addChoice(gameId);
    toServer({{"evt", "selectG2"}, {"gameid", gameId}});
}

void SocketSend::sendSelecR(int id) {
    toServer({{"evt", "selectR"}, {"gameid", session().curGameId}, {"id", id}});
}

void SocketSend::sendJoinTable(int tableId, Text password) {
    engine::trace("login table ID %d \n", tableId);
    // handleJoinResponsePacket reads these two flags. Set this way, a refusal is shown with the
    // text about the table's password.
    session().isCheckPass = false;
    session().isPasswordSent = true;
    seatRequests::add();
    const Param pass("Pass", 0, wire::ObjectToByteArray(password));
    send(wire::make<JoinRequestPacket>(tableId, int8_t{-1}, std::vector{pass}));
    // The password is left out of the mirrored record.
    mirrorSent(object({{"tableid", tableId}}).value(), "JoinPacket");
}

void SocketSend::sendCreatePTTeenPatti(int64_t stake, int type) {
    // Goes first, while the session still names the game and room that the lobby subscription was
    // made for.
    unsubcribeRoom();
    askForSeat({{"idevt", "4"}, {"M", stake}, {"Type", type}});
}

void SocketSend::sendCreateGame(int64_t bet, int seats) {
    unsubcribeRoom();
    seatRequests::add();
    const int gameId = session().curGameId;
    // "AG" is ten times the bet: 500 gives a "Mark" of 500 and an "AG" of 5000. The product is
    // formed in unsigned arithmetic, where overflow is defined, unlike in signed.
    const std::vector<Param> params = {
        number("gameId", gameId), {"Name", 0, wire::ObjectToByteArray("nhao` zo^")},
        number("Mark", bet),      number("AG", static_cast<int64_t>(static_cast<uint64_t>(bet) * 10)),
        number("Vip", 0),         number("Player", seats)};
    send(wire::make<CreateTableRequestPacket>(1, gameId, static_cast<int8_t>(seats), params,
                                              std::vector<int32_t>()));
    mirrorSent(object({{"gameid", gameId}, {"seats", seats}, {"bet", bet}}).value(), "CreateTablePacket");
}

// From here on lobbyAddress() names the new room. To leave the previous one, unsubcribeRoom has to
// be called before this.
void SocketSend::getSubriceRoom(int id) {
    toServer({{"idevt", 600}, {"RoomID", id}});
    session().subRoomId = id;
}

void SocketSend::subcribeRoom() {
    engine::trace("subcribeRoom lobbyAddress : %s", lobbyAddress().c_str());
    send(wire::make<LobbySubscribePacket>(0, session().curGameId, lobbyAddress()));
}
void SocketSend::unsubcribeRoom() {
    send(wire::make<LobbyUnsubscribePacket>(0, session().curGameId, lobbyAddress()));
}

void SocketSend::sendGiftCodeInvite(int code) {
    toServer({{"idevt", 102}, {"code", code}});
}

// --- Account and profile

void SocketSend::sendChangeName(Text name) {
    // Only the name changes, so the proposal pairs it with the present password. sendChangePass
    // does the reverse.
    if (guest::isSignedIn()) guest::propose({name, guest::password()});
    toServer({{"evt", "RUF"}, {"U", name}});
}

void SocketSend::upVip() {
    session().roundsPlayed = -100;  // a hundred rounds more before it is asked again
    toServer({{"evt", "uvip"}, {"vip", 1}});
}

void SocketSend::sendAvatar(int avatarId) {
    engine::trace("avata id:   %d", avatarId);
    avatarChange::begin(avatarId);
    toServer({{"evt", "changea"}, {"A", avatarId}});
}

void SocketSend::sendChangePass(Text op, Text np) {
    if (guest::isSignedIn()) guest::propose({guest::name(), np});
    toServer({{"evt", "changepass"}, {"OP", op}, {"NP", np}});
}

void SocketSend::sendRegPlayNow(Text name, Text pass) {
    if (guest::isSignedIn()) guest::propose({name, pass});
    // The old password is read after propose(), so propose() must leave guest::password() as it
    // was until the change is settled.
    toServer({{"idevt", 202}, {"name", name}, {"pass", pass}, {"oldpass", guest::password()}});
}

// --- Mails, friends, chat

void SocketSend::getArrGold(const Numbers& ids) {
    toServer({{"evt", "15"}, {"T", 2}, {"Arr", ids}});
    // Remembers how many mails this request covers. sendNhanGold sends the same request for a
    // single mail and leaves the count alone.
    lists().countMailCollecting = static_cast<int>(ids.size());
}

void SocketSend::sendNhanGold(const MailData* mail) {
    toServer({{"evt", "15"}, {"T", 2}, {"Arr", Numbers{mail->id}}});
}

void SocketSend::sendSearchFriendRequest(Text id) {
    // The id is kept as a number for later comparison, while the request carries it as typed.
    session().searchedPlayerId = StringUtil::stringtoLong(id);
    toServer({{"evt", "followfind"}, {"id", id}});
}

void SocketSend::sendMessToFriend(Text id, Text name, Text msg) {
    // Without an id the member is left out altogether instead of being sent empty, and the name
    // alone tells who is meant.
    if (id.empty()) {
        toServer({{"evt", "message"}, {"AG", "0"}, {"I", "0"}, {"N", name}, {"Msg", msg}});
    } else {
        toServer({{"evt", "message"}, {"Id", id}, {"AG", "0"}, {"I", "0"}, {"N", name}, {"Msg", msg}});
    }
    engine::trace("ten: %s\nId: %s", name.c_str(), id.c_str());
}

void SocketSend::sendChatWorld(Text text, int type) {
    // The level follows the name with at least two digits: 7 gives "#07" and 12 gives "#12".
    const std::string sender =
        engine::format(user().vip > 9 ? "%s#%d" : "%s#0%d", user().getDisplayName(), user().vip);
    // Only type 2 is tied to a game and carries its id.
    if (type == 2) {
        toServer({{"evt", "16"}, {"T", type}, {"N", sender}, {"D", text}, {"GameId", session().curGameId}});
    } else {
        toServer({{"evt", "16"}, {"T", type}, {"N", sender}, {"D", text}});
    }
}

// --- Rewards, purchases, cash-out

void SocketSend::sendPromotionDay() {
    toServer({{"evt", "dp"}, {"day", user().od}});
}

void SocketSend::sendShareScreenshotSuccess() {
    engine::trace("LOG SEND SEVICE: shareImageFb");
    toServer({{"evt", "shareImageFb"}});
}

void SocketSend::sendProof(const purchases::Proof& proof) {
    // The receipt decides the kind of proof: if it is empty, the signed data and its signature are
    // sent, otherwise the receipt with the bundle id.
    if (proof.receipt.empty()) {
        toServer({{"evt", "iap"}, {"signedData", proof.signedData}, {"signature", proof.signature}});
    } else {
        toServer({{"evt", "iap_ios"}, {"receipt_encoded64", proof.receipt}, {"data", config().bundleID}});
    }
}

void SocketSend::sendIAPResult(Text signedData, Text signature) {
    deliver({signedData, signature, ""}, sendProof);
}
void SocketSend::validateIAPReceipt(Text receipt) {
    deliver({"", "", receipt}, sendProof);
}
void SocketSend::sendKeptProofs() {
    // Sending doesn't remove a proof from the kept ones here, so the same proof may go out more
    // than once.
    for (auto& proof : purchases::kept()) sendProof(proof);
}

void SocketSend::sendDTConfirm(float cash, Text id) {
    toServer({{"evt", "getgift"}, {"Id", user().userId}, {"CashValue", cash}, {"WingId", id}});
}
void SocketSend::sendDTHistory() {
    toServer({{"evt", "cashOutHistory"}, {"userid", user().userId}});
}

// --- Jackpot, bank, side games

void SocketSend::sendUpdateJackPot() {
    toServer({{"evt", "updatejackpot"}, {"gameId", session().curGameId}});
}
void SocketSend::sendHistoryJackpot() {
    toServer({{"evt", "jackpothistory"}, {"gameId", session().curGameId}});
}
void SocketSend::sendMoneyToKet(int64_t amount) {
    toServer({{"evt", "10"}, {"AG", amount}, {"Name", user().name}});
}

void SocketSend::betTaiXiu(int64_t amount, int n) {
    // An open table takes the bet as a table event. Elsewhere it goes as a service request, under
    // a different event name.
    if (screens().gameView) {
        toTable({{"evt", "bethighlow"}, {"N", n}, {"M", amount}});
    } else {
        toServer({{"evt", "bethighlow1"}, {"N", n}, {"M", amount}});
    }
}
void SocketSend::sendHighlowInfo() {
    // Neither this nor the closing request is sent while the feature is switched off.
    if (config().isHighLow) toServer({{"evt", "highlowinfo1"}, {"State", 1}});
}
void SocketSend::sendHighlowClose() {
    if (config().isHighLow) toServer({{"evt", "highlowclose"}});
}

// --- At tables

void SocketSend::sendChatVoice(const char* data, int time) {
    // The voice data is read as a C string, so it must be text without zero bytes, and not null.
    toTable({{"evt", "chattable"},
             {"Name", user().name},
             {"NName", ""},
             {"Data", "Voice chat"},
             {"T", ""},
             {"Time", time},
             {"sVoice", data}});
}

void SocketSend::sendSoBaiBinh(const std::vector<engine::Ref<Card>>& cards, bool isAuto) {
    toTable({{"evt", "fsc"}, {"Arr", codes(cards)}, {"Auto", isAuto}});
}
void SocketSend::sendDeclareBinh(const std::vector<engine::Ref<Card>>& cards, bool isAuto) {
    toTable({{"evt", "declare"}, {"Arr", codes(cards)}, {"Auto", isAuto}});
}

void SocketSend::sendBetRoultte(const Groups& numbers, const std::vector<long long>& bets) {
    std::string list;
    // Groups and bets belong together by index; whatever the longer list has beyond the shorter is
    // ignored.
    for (size_t i = 0; i < numbers.size() && i < bets.size(); ++i) {
        const int count = static_cast<int>(numbers[i].size());
        // The type follows from how many numbers the bet covers: 1, 2, 3 and 4 give 0 to 3, then 6
        // gives 4, 12 gives 5 and 18 gives 6. Six needs its own case, as count - 1 would give the
        // 5 that belongs to twelve. A group must not be empty.
        const int type = count == 12 ? 5 : count == 18 ? 6 : count == 6 ? 4 : count - 1;
        if (i > 0) list += ',';
        list += object({{"betType", type}, {"betAmount", bets[i]}, {"numArr", numbers[i]}}).text();
    }
    list = '[' + list + ']';
    engine::trace("--->  data bet: %s", list.c_str());
    // "data" is a string that contains JSON, not an array. A bet of 100 on the number 7 makes the
    // list [{"betType":0,"betAmount":100,"numArr":[7]}].
    toTable({{"evt", "make_bet"}, {"data", list}});
}

void SocketSend::sendHaBai_TaLa(const Groups& groups) {
    // Without groups a different event is sent, with no cards in it; sendGuiBai_TaLa treats an
    // empty list the same way.
    if (groups.empty()) return toTable({{"evt", "autod"}});
    toTable({{"evt", "hc"}, {"Arr", groups}});
}
void SocketSend::sendGuiBai_TaLa(const Numbers& cards) {
    if (cards.empty()) return toTable({{"evt", "autoa"}});
    toTable({{"evt", "gc1"}, {"Arr", cards}});
}

void SocketSend::sendChiu(Text text) {
    const json::Document request = json::parse(text);
    // Text that can't be parsed, or that holds something other than an object, is dropped without
    // a message.
    if (request.IsObject()) sendDataGame(request);
}
