// All requests to the game server. Each stands here with what it sends, its members in the order of the wire:
// a line of this file is a request's documentation, too.
//
// Nobody learns whether a request arrived: without a link it is lost, and the answer comes as an event.
// What of it stays out of the log and the tracking channel stands in tracking/privacy.cpp.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/json.h"
#include "engine/object.h"

// Turns typed calls from the rest of the program into the JSON requests of the game's protocol.
// The inline methods only lay out names and values as a Members list. They hand it to one of three
// private senders: toServer, askForSeat for calls that should end in a seat, or toTable for play
// at the joined table. That choice is the routing, so a new request needs the right sender as much
// as the right members. The class declares no data members, and its inline methods neither check
// their arguments nor return anything, so whether a call fits the moment is for the caller to
// know.
class Card;
// A forward declaration is enough here because the header only passes a pointer to it; a source
// file that reads its fields needs the full definition.
struct MailData;
namespace purchases {
struct Proof;
}

// The inline bodies may use Member and the senders although these are declared further down, since
// bodies inside a class are compiled as if they stood after it. The aliases above are private, but
// callers can still pass plain vectors and strings, because an alias makes no new type.
class SocketSend {
    using Numbers = std::vector<int>;
    using Groups = std::vector<Numbers>;
    using Text = const std::string&;

public:
    // JSON that was built elsewhere: to the server, to this device's part of it, to the joined table.
    static void sendService(const engine::json::Value& value);
    static void sendLocalService(const engine::json::Value& value);
    static void sendDataGame(const engine::json::Value& value);

    // Lobby and tables
    static void sendSelectGame(int gameId);
    static void sendSelecR(int id);
    // A request is told apart by a text under "evt" or by a number under "idevt". The two are
    // different members, so a request can't be moved from one to the other by changing its value
    // alone.
    static void sendPlayNow(int gameId) { askForSeat({{"gameid", gameId}, {"evt", "searchT"}}); }
    static void sendPlayBet(int stake, int seats) {
        askForSeat({{"evt", "playnow"}, {"D", 0}, {"M", stake}, {"S", seats}});
    }
    // The key for the table is "idtable" here, "tableid" in sendPlayWithFriends and "tableId" in
    // sendCheckPass. JSON names are case-sensitive, so these spellings belong to the protocol and
    // must not be made uniform.
    static void sendChangeTable(int64_t stake, int tableId) {
        askForSeat({{"idevt", 2}, {"M", stake}, {"idtable", tableId}});
    }
    static void sendPlayWithFriends(int gameId, int tableId) {
        askForSeat({{"idevt", 8}, {"gameid", gameId}, {"tableid", tableId}});
    }
    static void sendCheckPass(int tableId) { askForSeat({{"evt", "checkPass"}, {"tableId", tableId}}); }
    static void sendJoinTable(int tableId, Text password);
    // Shares "idevt" 1 with sendCreatTableShan2, so only the other members tell the two apart. A
    // stake of 500, the name "a" and an empty password give idevt 1, M 500, N "a", P "": the empty
    // password is still sent as a member, not left out.
    static void sendCreateTable(int64_t stake, Text name, Text password) {
        askForSeat({{"idevt", 1}, {"M", stake}, {"N", name}, {"P", password}});
    }
    static void sendCreatTableShan2(int64_t stake, bool noLimited) {
        askForSeat({{"idevt", 1}, {"noLimited", noLimited}, {"M", stake}});
    }
    static void sendCreatePTTeenPatti(int64_t stake, int type);
    static void sendCreateGame(int64_t bet, int seats);
    static void getSubriceRoom(int id);
    static void subcribeRoom();
    static void unsubcribeRoom();
    static void sendGetListRoomVip() { toServer({{"evt", "roomVip"}}); }
    static void sendGetPrivateRoom() { toServer({{"evt", "privateRoom"}}); }
    static void sendPCTable() { toServer({{"evt", "pctable"}}); }
    // "T" picks the step within "ivp": 0 here, with only the stake, and 1 in sendInviteRequest,
    // which adds the chosen player as "OID".
    static void sendInvitesListRequest(int64_t stake) { toServer({{"evt", "ivp"}, {"T", 0}, {"AG", stake}}); }
    static void sendInviteRequest(int playerId, int64_t stake) {
        toServer({{"evt", "ivp"}, {"T", 1}, {"OID", playerId}, {"AG", stake}});
    }
    static void sendInvitesTo(Text data) { toServer({{"evt", "inviteF"}, {"data", data}}); }
    // Builds exactly the same message as sendInvited, so the receiver can't tell which of the two
    // was called. Changing one alone would split them.
    static void sendInviteFriendWithFacebook(int count) { toServer({{"idevt", 100}, {"size", count}}); }
    static void sendInvited(int count) { toServer({{"idevt", 100}, {"size", count}}); }
    static void sendGiftCodeInvite(int code);
    static void sendLogout() { toServer({{"evt", "logout"}}); }

    // Account and profile
    static void sendUAG() { toServer({{"evt", "uag"}}); }  // how many chips are there now?
    // Also called at the end of a round: endRound in TableEvents.cpp sends it when the game has
    // isVipAtOnce set, at least one round has been counted and the user's vip is still 0. As long
    // as vip stays 0, each further round that ends there sends it again.
    static void upVip();
    static void sendAvatar(int avatarId);
    // Only the name and "M" come from the caller; the other members go out with fixed values. The
    // call therefore can't be used to change one of those fields without adding a parameter.
    static void sendUpdateInfoAcc(Text name, Text m) {
        toServer({{"evt", "pf"},
                  {"G", 1},
                  {"N", name},
                  {"Id", ""},
                  {"M", m},
                  {"J", ""},
                  {"A", ""},
                  {"E", ""},
                  {"D", "11/11/1989"}});
    }
    static void sendChangeName(Text name);
    static void sendChangePass(Text op, Text np);
    static void sendRegPlayNow(Text name, Text pass);  // makes a guest's account a named one
    static void getStatus() { toServer({{"idevt", 200}}); }
    static void sendUpdateStatus(Text status) { toServer({{"idevt", 201}, {"status", status}}); }
    static void sendVerifyNumber(Text n, Text t) { toServer({{"evt", "mobile"}, {"N", n}, {"T", t}}); }
    // The caller supplies the event name itself, and nothing else is sent. It fits only requests
    // that need no further members.
    static void getServiceData(Text evt) { toServer({{"evt", evt}}); }
    static void sendFirstClickMessage() { toServer({{"evt", "clickSupport"}}); }

    // Mails, friends, chat
    static void getMails(int kind) { toServer({{"evt", "15"}, {"T", kind}, {"P", 0}}); }
    // The mail requests share "evt" "15", which is a text and not a number. "T" then selects the
    // operation: 1 with "ID" here, 3 with a list in sendDeleteMail, 7 in sendFeedBack. getMails
    // puts its kind in the same "T" but adds "P" instead of an id.
    static void sendReadMail(int id) { toServer({{"evt", "15"}, {"T", 1}, {"ID", id}}); }
    static void getArrGold(const Numbers& ids);  // collects the chips of these mails
    static void sendNhanGold(const MailData* mail);
    // The id travels as a list of one, so id 42 becomes "Arr" [42]. The braces matter: Numbers(id)
    // with parentheses would make a vector of 42 zeros. The temporary vector lives until the end
    // of the whole call, which is long enough for the span that Member keeps of it.
    static void sendDeleteMail(int id) { toServer({{"evt", "15"}, {"T", 3}, {"Arr", Numbers{id}}}); }
    static void sendFeedBack(Text title, Text body) {
        toServer({{"evt", "15"}, {"T", 7}, {"NN", title}, {"D", body}});
    }
    static void sendFollow(Text name, Text id) { toServer({{"evt", "follow"}, {"N", name}, {"Id", id}}); }
    static void sendFollowByName(Text name) { toServer({{"evt", "followbyname"}, {"N", name}}); }
    static void sendUnfollow(Text id) { toServer({{"evt", "unfollow"}, {"Id", id}}); }
    static void sendListFollowRequest() { toServer({{"evt", "followlist"}}); }
    static void sendSearchFriendRequest(Text id);
    static void sendMessToFriend(Text id, Text name, Text msg);
    static void sendGetMessList() { toServer({{"evt", "messagelist"}}); }
    static void sendReadMessList(Text id) { toServer({{"evt", "messagedetail"}, {"Id", id}}); }
    static void sendDeleteMessList(Text id) { toServer({{"evt", "messagedeleteall"}, {"Id", id}}); }
    static void getChatWorld() { toServer({{"evt", "getChatWorld"}}); }
    // The key is "GameId" here but "Gameid" in getTopGameNew and "gameid" in the lobby requests;
    // keep each as it is.
    static void getChatGame(int gameId) { toServer({{"evt", "getChatGame"}, {"GameId", gameId}}); }
    static void sendChatWorld(Text text, int type);
    static void getChatWorldVip() { toServer({{"evt", "chatVIP"}, {"act", "get"}}); }
    static void sendChatWorldVip(Text text) { toServer({{"evt", "chatVIP"}, {"act", "chat"}, {"D", text}}); }

    // Rewards
    static void sendPromotionInfo() { toServer({{"evt", "promotion_info"}}); }
    static void sendPromotinOline() { toServer({{"evt", "promotion_online"}}); }
    static void sendPromotionGold(int kind, int64_t amount) {
        toServer({{"evt", "promotion"}, {"T", kind}, {"G", amount}});
    }
    static void sendPromotionDay();
    static void onVideoClick() { toServer({{"evt", "promotion_video_start"}}); }
    static void sendShareScreenshotSuccess();
    static void sendGiftCode(Text code) { toServer({{"evt", "GiftCode"}, {"C", code}}); }

    // Purchases and cash-out. A proof of payment is kept until the server confirms it.
    static void sendOfferRequest() { toServer({{"evt", "payPkg"}}); }
    static void sendIAPResult(Text signedData, Text signature);
    static void validateIAPReceipt(Text receipt);
    static void sendKeptProofs();
    static void sendDTConfirm(float cash, Text id);
    static void sendDTHistory();
    static void sendRejectCashout(int status, int id) {
        toServer({{"evt", "rejectCashout"}, {"status", status}, {"id", id}});
    }

    // Leaderboards, jackpot, bank
    static void sendTopRichRequest() { toServer({{"evt", "toprich"}}); }
    static void sendTopFamousRequest() { toServer({{"evt", "topfamous"}}); }
    static void sendTopVipRequest() { toServer({{"idevt", 400}}); }
    static void getTopGameNew(int gameId, int type) {
        toServer({{"evt", "topgamer_new"}, {"Gameid", gameId}, {"Typeid", type}});
    }
    static void sendUpdateJackPot();
    static void sendHistoryJackpot();
    static void getInfoKet() { toServer({{"idevt", 300}}); }
    // Differs from sendRutTien only in the number, 301 against 302. Both carry the amount as
    // "chip", so a mix-up of the two would still be a well-formed request.
    static void sendGuiTien(int64_t chip) { toServer({{"idevt", 301}, {"chip", chip}}); }
    static void sendRutTien(int64_t chip) { toServer({{"idevt", 302}, {"chip", chip}}); }
    static void sendMoneyToKet(int64_t amount);
    static void chuyenGold(Text name, int64_t amount) {
        toServer({{"evt", "10"}, {"AG", amount}, {"Name", name}, {"D", 0}});
    }
    static void sendGoldWithID(int64_t toid, Text toname, int64_t chip) {
        toServer({{"idevt", 800}, {"toid", toid}, {"toname", toname}, {"chip", chip}});
    }
    static void getHistoryKet() { toServer({{"idevt", 500}}); }

    // Side games
    static void danhXoSo(Text t, int64_t amount, Text n) {
        toServer({{"evt", "xs"}, {"T", t}, {"AG", amount}, {"N", n}});
    }
    static void betTaiXiu(int64_t amount, int n);
    static void sendHighlowInfo();
    static void sendHighlowClose();
    static void getHighlowHistory() { toServer({{"evt", "highlowhistory1"}}); }
    static void getHighlowTop(int type) { toServer({{"evt", "tophighlow"}, {"Typeid", type}}); }
    static void sendPigRequest() { toServer({{"evt", "pigBank"}}); }

    // At every table
    static void sendBackGame() { toTable({{"evt", "autoExit"}}); }
    static void sendReadyGame() { toTable({{"evt", "rtable"}}); }
    static void sendStartGame() { toTable({{"evt", "sgame"}}); }
    // "NName" names whom the message is for. When a "chattable" event comes in, checkHandleEvtChat
    // takes an empty one as meant for everybody, so this text goes to the whole table. The text
    // must not be null, because it is turned into a string_view, which reads up to the terminating
    // zero.
    static void sendChat(Text name, const char* text) {
        toTable({{"evt", "chattable"}, {"Name", name}, {"NName", ""}, {"Data", text}, {"T", ""}});
    }
    // Uses the same event as sendChat, but fills "T" and leaves "Data" empty.
    static void sendChatEmo(Text name, Text nname, Text t) {
        toTable({{"evt", "chattable"}, {"Name", name}, {"NName", nname}, {"Data", ""}, {"T", t}});
    }
    static void sendChatVoice(const char* data, int time);
    static void sendTipDealer() { toTable({{"evt", "tip"}}); }

    // Tien Len
    static void sendDanhBai_TIENLEN(const Numbers& cards, int roundCount) {
        toTable({{"evt", "dc"}, {"arr", cards}, {"roundCount", roundCount}});
    }
    // The round count goes along with a pass as it does with played cards. sendBoLuot_Sam_TienLen
    // sends the same "cc" without it.
    static void sendBoLuot_TIENLEN(int roundCount) { toTable({{"evt", "cc"}, {"roundCount", roundCount}}); }

    // Mau Binh
    static void sendSoBaiBinh(const std::vector<engine::Ref<Card>>& cards, bool isAuto);
    static void sendXepLaiBinh() { toTable({{"evt", "ufsc"}}); }
    static void sendDeclareBinh(const std::vector<engine::Ref<Card>>& cards, bool isAuto);

    // BlackJack
    static void betBlackJack(int64_t amount) { toTable({{"evt", "bet"}, {"amount", amount}}); }
    static void sendHitBlackJack() { toTable({{"evt", "hit"}}); }
    static void sendSplitBlackJack() { toTable({{"evt", "split"}}); }
    static void sendDoubleBlackJack() { toTable({{"evt", "double"}}); }
    static void sendStandBlackJack() { toTable({{"evt", "stand"}}); }
    static void sendInsuranceBlackJack() { toTable({{"evt", "insure"}}); }

    // Baccarat
    static void betBaccarat(int64_t amount, Text side) {
        // A "bet" has a different shape in each game: "amount" alone in BlackJack, "betAG" and
        // "side" here, and the texts "M" and "N" for dice. The event name alone doesn't say how to
        // read it.
        toTable({{"evt", "bet"}, {"betAG", amount}, {"side", side}});
    }

    // Dice: amounts and bet areas as decimal texts, several of them joined with ";"
    static void betXocDia(Text m, Text n) { toTable({{"evt", "bet"}, {"M", m}, {"N", n}}); }
    static void getHistoryBauCua() { toTable({{"evt", "history"}}); }
    static void sendCancelBet() { toTable({{"evt", "unbet"}, {"N", 0}}); }
    // The names on the wire differ from those of the methods: this one is "sellbet" and sendX2Bet
    // is "buybet". Look for these when following a bet through a log.
    static void sendReBet() { toTable({{"evt", "sellbet"}, {"N", 0}}); }
    static void sendX2Bet() { toTable({{"evt", "buybet"}, {"N", 0}}); }

    // Roulette: the pockets of each bet, and its chips
    static void sendBetRoultte(const Groups& numbers, const std::vector<long long>& bets);
    // The slot machine also sends "spin", but with its line bet and the free-spin flag. Here the
    // chips have to go ahead in sendBetRoultte, as this request carries none.
    static void sendSpinRoulette() { toTable({{"evt", "spin"}}); }

    // Shan
    static void sendRaise(int64_t amount) { toTable({{"M", amount}, {"evt", "bm"}}); }
    static void sendRecieveCard(Text choice) { toTable({{"evt", "ac"}, {"A", choice}}); }
    static void sendChangeDealer() { toTable({{"evt", "dealer"}}); }
    static void sendCancelDealer() { toTable({{"evt", "canceldealer"}}); }
    static void sendRecieveCardBanhShan2(Text a) { toTable({{"evt", "bac"}, {"A", a}}); }
    static void sendSelectOpitonBanhShan2(Text opt) { toTable({{"evt", "cdco"}, {"opt", opt}}); }
    static void sendFinishShan2Request() { toTable({{"evt", "dealer_done"}}); }

    // Five-card stud
    static void sendRaiseShow(int64_t chip) { toTable({{"evt", "pRaise"}, {"chip", chip}}); }
    // Only sendRaiseShow names an amount. Call and all-in send the bare event, so the sum isn't
    // stated by this side.
    static void sendCallShow() { toTable({{"evt", "pCall"}}); }
    static void sendCheckShow() { toTable({{"evt", "pCheck"}}); }
    static void sendFoldShow() { toTable({{"evt", "pFold"}}); }
    static void sendAllinShow() { toTable({{"evt", "pAllin"}}); }
    static void sendSwapRequestShow(Text isChange) { toTable({{"evt", "cs"}, {"isChange", isChange}}); }

    // Slot machine
    static void sendSpinSlot(int64_t bet, bool isFreeSpin) {
        toTable({{"evt", "spin"}, {"singleLineBet", bet}, {"isFreeSpin", isFreeSpin}});
    }

    // Games that the server knows and that have no table here. Ta La:
    static void sendDanhBai(int card) { toTable({{"evt", "dc"}, {"C", card}}); }
    // Short event names are reused between games. "ac" carries a card number in "C" here but a
    // text in "A" in sendRecieveCard, and "dc" takes a single card, a list or a list with a round
    // count, depending on the game.
    static void sendAnBai_TaLa(int card) { toTable({{"evt", "ac"}, {"C", card}}); }
    static void sendBocBai() { toTable({{"evt", "bc"}}); }
    static void sendHaBai_TaLa(const Groups& groups);
    static void sendGuiBai_TaLa(const Numbers& cards);
    // Rummy
    static void sendDanhBai_Rummy(const Numbers& cards) { toTable({{"evt", "dc"}, {"C", cards}}); }
    static void sendFinish_Rummy(int card) { toTable({{"evt", "nd"}, {"C", card}}); }
    static void sendDeclare_Rummy(const Groups& groups) { toTable({{"evt", "declare"}, {"Arr", groups}}); }
    static void sendCancelDeclare_Rummy() { toTable({{"evt", "cfd"}, {"confirm", false}}); }
    // Xi To and poker
    static void sendFcXito(int card) { toTable({{"C", card}, {"evt", "fc"}}); }
    static void sendFold() { toTable({{"evt", "bd"}}); }
    static void sendCall() { toTable({{"evt", "bt"}}); }
    static void sendAllin() { toTable({{"evt", "ba"}}); }
    // Showing cards; Teen Patti
    static void sendSeeCard() { toTable({{"evt", "setSP"}}); }
    static void sendShowCard() { toTable({{"evt", "show"}}); }
    static void sendSlideShow(Text n) { toTable({{"evt", "slideshow"}, {"N", n}}); }
    static void sendConfirmSlideShow(Text n, int accept) {
        toTable({{"evt", "acceptslideshow"}, {"N", n}, {"accept", accept}});
    }
    static void sendTypePlay_TeenPatti(int type) { toTable({{"evt", "settype"}, {"T", type}}); }
    // Sam
    static void sendDanhBai_Sam_TienLen(const Numbers& cards) { toTable({{"evt", "dc"}, {"Arr", cards}}); }
    static void sendBoLuot_Sam_TienLen() { toTable({{"evt", "cc"}}); }
    // The parameters come in the other order than the members: sam first, then n. Both are
    // strings, so swapped arguments would compile without a warning.
    static void sendBaoSam_KhongSam(Text sam, Text n) { toTable({{"evt", "asam"}, {"N", n}, {"sam", sam}}); }
    // Chan
    static void sendDuoi_Chan() { toTable({{"evt", "np"}}); }
    static void tuDongXuong_Chan() { toTable({{"evt", "autoX"}}); }
    static void xuong_Chan(const Numbers& cards) { toTable({{"evt", "fg"}, {"S", cards}}); }
    static void sendChiu(Text json);
    static void sendFinishU() { toTable({{"evt", "finishU"}}); }
    // Goes to toServer, unlike its neighbours. "AG" is derived as ten times the stake, so a stake
    // of 500 sends M 500 and AG 5000; the product has to fit into 64 bits. The flags are cast to
    // int so that they travel as 0 or 1, since Member would otherwise carry them as true or false.
    static void sendSettingChanRequest(int64_t stake, bool g, bool f, bool t) {
        toServer({{"evt", "setting"},
                  {"M", stake},
                  {"AG", stake * 10},
                  {"Vip", 0},
                  {"T", 0},
                  {"G", int(g)},
                  {"F", int(f)},
                  {"T", int(t)}});
    }
    // Dummy
    static void sendHaBai_Dummy(const Numbers& cards) { toTable({{"Arr", cards}, {"evt", "hc"}}); }
    static void sendGuiBai_Dummy(int code, int target) {
        // `code` packs two numbers: the last two digits are the card and the rest is a target. A
        // target of -1 means that the packed one counts. Code 305 with -1 gives C 5 and T 3, while
        // 305 with target 2 gives C 5 and T 2. The card comes from `code` in both cases, and any
        // target other than -1, even 0, is sent as given.
        toTable({{"C", code % 100}, {"evt", "gc"}, {"T", target == -1 ? code / 100 : target}});
    }
    // SIKU
    static void sendDanhBai_SIKU(int card) { toTable({{"evt", "dc"}, {"C", card}}); }
    static void sendBocBai_SIKU() { toTable({{"evt", "bc"}}); }
    static void sendAnBai_SIKU(int card) { toTable({{"evt", "ac"}, {"C", card}}); }
    static void sendKetThuc_SIKU(const Groups& groups) { toTable({{"evt", "declare"}, {"Arr", groups}}); }
    static void sendQuitNow_SIKU() { toTable({{"evt", "leavenow"}}); }
    // Boogyi, bet offers, ten cards
    static void sendBetBoogyi(int64_t amount) { toTable({{"evt", "make_bet"}, {"amount", amount}}); }
    static void sendCardBoogyi(const Numbers& cards) { toTable({{"evt", "sort"}, {"arr", cards}}); }
    // Shares "make_bet" with sendBetBoogyi, which leaves out "recvBet". The amount is an int here
    // and in sendAcceptBet, but 64 bits wide there.
    static void sendMakeBet(int amount, Text recvBet) {
        toTable({{"evt", "make_bet"}, {"recvBet", recvBet}, {"amount", amount}});
    }
    static void sendAcceptBet(int amount, Text makeBet) {
        toTable({{"evt", "accept_bet"}, {"makeBet", makeBet}, {"amount", amount}});
    }
    static void sendReceiveAllBet(Text name) { toTable({{"evt", "accept_all"}, {"name", name}}); }
    // A refusal is sent as well, with confirm false, rather than expressed by silence.
    static void sendDrawCard(bool confirm) { toTable({{"evt", "draw_card"}, {"confirm", confirm}}); }
    // Uses toServer although it stands among the table requests.
    static void sendWinnerTenCards() { toServer({{"evt", "winner"}}); }

private:
    // One name and its value, only for the duration of a call. Texts and lists are held as views
    // that own nothing, so a Member must not be stored or queued: its views would dangle once the
    // caller's arguments are gone.
    struct Member {
        const char* name;
        // The type of the argument picks the alternative: an int becomes int64_t, a float becomes
        // double, and a string literal becomes string_view. A literal doesn't turn into bool,
        // because std::variant rules out such narrowing conversions. A new kind of value needs its
        // own alternative here and handling wherever the variant is read.
        std::variant<bool, int64_t, double, std::string_view, std::span<const int>, std::span<const Numbers>>
            value;
    };
    using Members = std::initializer_list<Member>;

    static engine::json::Object object(Members members);
    // Whatever these senders keep beyond their return must be copied out of the list first,
    // because the initializer list and its temporaries end with the caller's statement.
    static void toServer(Members members);
    static void askForSeat(Members members);  // or for a table; the answer is a seat in it
    static void toTable(Members members);
    // Private, so outside code can't send a proof directly and has to go through the public
    // purchase methods.
    static void sendProof(const purchases::Proof& proof);
};
