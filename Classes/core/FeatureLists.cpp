// The lists behind the shop, the cash-out and the benefits. The first two are kept for each player, so that
// he sees his last list when the host is silent.
#include <optional>

#include "core/ConfigRequest.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "core/LoadingConfig.h"
#include "core/bounded.h"
#include "engine/log.h"
#include "engine/store.h"
#include "ui/manager/GameUIManager.h"

namespace json = engine::json;

namespace {

// The limits passed to bounded::list: the first for groups and for the children of a group, the
// second for the rows of a list.
constexpr size_t mostGroups = 30, mostRows = 200;

std::string userRequest() {
    // The user is read without a check, so a player must be present before a list is asked for.
    auto& user = *GamePlayManager::getInstance()->user;
    json::Object body = config_request::appFacts();
    body.add("id", user.userId).add("ag", user.ag).add("vip", user.vip);
    config_request::addCarrier(body);
    return body.text();
}

// This and isObject are the tests that a Kind points to: the shop and the cash-out must answer
// with an array, the benefits with an object.
bool isList(const json::Value& root) {
    return root.IsArray();
}
bool isObject(const json::Value& root) {
    return root.IsObject();
}

// A list that the store keeps for each player, under the prefix and his id: config_PM_42 for the
// shop of user 42. key() asks for the current user at each call, so its result changes when
// somebody else signs in.
struct PlayerList {
    const char* prefix;  // of its key in the store
    config_request::Kind kind;

    std::string key() const { return prefix + std::to_string(GamePlayManager::getInstance()->user->userId); }
};
constexpr PlayerList shopList{"config_PM_", {"config PM new", "config PM new", "config", "cf PM", isList}};
constexpr PlayerList cashOutList{"config_DT_", {"config DT new", "config DT new", "config", "cf DT", isList}};
// A bare Kind without a key prefix, because the benefits are not stored for a player.
constexpr config_request::Kind benefits{"config BNF new", "config BNF new", "config", "cf BNF", isObject};

// The answer, or the player's last good one. It is kept for the player who asked, whose key is the request's
// tag; another one who has signed in since gets nothing.
std::optional<std::string> newest(const engine::HttpResponse& response, const PlayerList& list) {
    const std::string& key = response.request->tag;
    if (config_request::isGood(response, list.kind)) {
        engine::trace("%s = %s", list.kind.body, response.body.c_str());
        // Stored before the player is compared, so somebody who signed out while waiting still
        // finds this list the next time. A failed answer skips this line and leaves the earlier
        // text in place.
        engine::store::set(key, response.body);
    }
    if (key != list.key()) return std::nullopt;
    return engine::store::getText(key);
}

void openPopup(POPUP_TYPE popup, Answer list) {
    auto& screens = *GameUIManager::getInstance();
    // The list has been filled by now, whatever takeAnswer decides; it settles only whether the
    // popup opens.
    if (screens.takeAnswer(list)) screens.addRunningPopup(popup);
}

template <class Row>
std::vector<Row> readAll(const json::Value& object, const char* name, Row (*read)(const json::Value&)) {
    std::vector<Row> rows;
    for (auto& entry : bounded::list(object, name, mostRows)) rows.push_back(read(entry));
    return rows;
}

bool isPresent(const json::Value& object, const char* name) {
    // A member that is missing and one that is null count alike, while an empty array counts as
    // present.
    return !json::member(object, name).IsNull();
}

ItemPM readOffer(const json::Value& entry) {
    return {json::text(entry, "url"), json::text(entry, "txtPromo"), json::text(entry, "txtChip"),
            json::text(entry, "txtBuy"), json::text(entry, "txtBonus")};
}
TextBoxPM readShopBox(const json::Value& entry) {
    return {json::text(entry, "placeHolder"), json::text(entry, "key")};
}

// A child that says nothing about its type or its offers has those of its parent.
ItemDataPM readShopGroup(const json::Value& entry, const ItemDataPM& parent) {
    ItemDataPM group;
    // The parent's type is the fallback. A top group is read with an empty parent, so there a
    // missing type stays empty.
    group.type = json::text(entry, "type", parent.type);
    group.title = json::text(entry, "title");
    group.title_img = json::text(entry, "title_img");
    group.textBox = readAll(entry, "textBox", readShopBox);
    // A child with "items": [] therefore has no offers, while one without the member gets a copy
    // of its parent's.
    group.items = isPresent(entry, "items") ? readAll(entry, "items", readOffer) : parent.items;
    return group;
}

void readShopList(const std::string& text) {
    auto& groups = GameConfigManager::getInstance()->listItemDataPM;
    // Emptied before the parse, so that a broken or empty text leaves an empty shop and not the
    // list of the player before.
    groups.clear();
    const json::Document root = json::parse(text);
    if (root.IsNull()) engine::log("handleConfig_PM parse error");
    for (auto& entry : bounded::list(root, mostGroups)) {
        auto group = std::make_shared<ItemDataPM>(readShopGroup(entry, {}));
        // The group must be complete by now, since its children copy from it. There is just one
        // level: readShopGroup does not look at "child", so grandchildren are dropped.
        for (auto& child : bounded::list(entry, "child", mostGroups))
            group->child.push_back(readShopGroup(child, *group));
        groups.push_back(group);
    }
}

ItemDT readAmount(const json::Value& entry) {
    return {bounded::amount(entry, "ag"), static_cast<float>(json::number(entry, "m"))};
}
TextBoxDT readCashBox(const json::Value& entry) {
    return {json::text(entry, "key_placeHolder")};
}

ItemDataDT readCashGroup(const json::Value& entry, const ItemDataDT& parent) {
    // Neither the type nor the text boxes are read here. The caller sets them for a top group, and
    // in a child they stay empty; a child takes over only its parent's items.
    ItemDataDT group;
    group.title = json::text(entry, "title");
    group.title_img = json::text(entry, "title_img");
    group.telco = json::integer(entry, "telco");
    group.items = isPresent(entry, "items") ? readAll(entry, "items", readAmount) : parent.items;
    return group;
}

InfoAgency readAgency(const json::Value& entry) {
    return {json::text(entry, "id"), json::text(entry, "name"), json::text(entry, "tel"),
            json::text(entry, "msg_fb")};
}

BenefitItem readBenefit(const json::Value& entry) {
    BenefitItem row;
    row.key_title = json::text(entry, "key_title");
    // For these two keys "vip" holds yes or no, for the others numbers. A row thus fills either
    // flags or values, and the other one stays empty.
    const bool hasFlags = row.key_title == "bnf_using_safe" || row.key_title == "bnf_daily_gc";
    for (auto& value : json::array(entry, "vip")) {
        if (hasFlags) {
            row.flags.push_back(json::asBool(value));
        } else {
            row.values.push_back(json::asInt64(value));
        }
    }
    return row;
}

std::vector<int64_t> readAmounts(const json::Value& list) {
    std::vector<int64_t> amounts;
    // Each amount goes through bounded::amount and none is left out, so the positions stay those
    // of the answer.
    for (auto& value : list) amounts.push_back(bounded::amount(json::asInt64(value)));
    return amounts;
}

JackPotItem readJackpot(const json::Value& entry) {
    return {json::integer(entry, "gameid"), readAmounts(json::array(entry, "mark")),
            readAmounts(json::array(entry, "chip"))};
}

// Empties the list in place and fills it with new records. An old record lives on for as long as
// somebody else shares it.
template <class Row>
void replace(Records<Row>& list, const json::Value& root, const char* name, Row (*read)(const json::Value&)) {
    list.clear();
    for (auto& entry : bounded::list(root, name, mostRows))
        list.push_back(std::make_shared<Row>(read(entry)));
}

}  // namespace

// --- Shop

void LoadingConfig::loadConfig_PM(const std::string& url) {
    // The key is worked out now and travels as the tag, which is how newest knows later who asked.
    // The callback holds a bare this, so the object must outlive the request.
    config_request::post(url, userRequest(), shopList.key(),
                         [this](const engine::HttpResponse& response) { reponseConfig_PM(response); });
}

void LoadingConfig::reponseConfig_PM(const engine::HttpResponse& response) {
    // No value means that another player has signed in, and nothing happens. An empty text is a
    // value too and goes on to an empty list.
    if (const auto list = newest(response, shopList)) handleRQConfig_PM(*list);
}

void LoadingConfig::handleRQConfig_PM(const std::string& text) {
    readShopList(text);
    openPopup(POPUP_TYPE::SHOP, Answer::shop);
}

void LoadingConfig::readStoredShopList() {
    // Fills the list from the store without asking the host and without opening the popup.
    readShopList(engine::store::getText(shopList.key()));
}

// --- Cash-out

void LoadingConfig::loadConfig_DT(const std::string& url) {
    config_request::post(url, userRequest(), cashOutList.key(),
                         [this](const engine::HttpResponse& response) { reponseConfig_DT(response); });
}

void LoadingConfig::reponseConfig_DT(const engine::HttpResponse& response) {
    if (const auto list = newest(response, cashOutList)) handleRQConfig_DT(*list);
}

void LoadingConfig::handleRQConfig_DT(const std::string& text) {
    auto& config = *GameConfigManager::getInstance();
    config.listDataDT.clear();
    const json::Document root = json::parse(text);
    if (root.IsNull()) engine::log("handleConfig_DT parse error");
    for (auto& entry : bounded::list(root, mostGroups)) {
        const std::string type = json::text(entry, "type");
        // Agencies have a list of their own and do not become a group. If an answer held two such
        // entries, the rows of the second would replace those of the first.
        if (type == "agency") {
            replace(config.listInfoAgency, entry, "items", readAgency);
            continue;
        }
        // Type and text boxes are added after the read, and the children come last because they
        // copy the items of the finished group.
        auto group = std::make_shared<ItemDataDT>(readCashGroup(entry, {}));
        group->type = type;
        group->textBox = readAll(entry, "textBox", readCashBox);
        for (auto& child : bounded::list(entry, "child", mostGroups))
            group->child.push_back(readCashGroup(child, *group));
        config.listDataDT.push_back(group);
    }
    openPopup(POPUP_TYPE::CASH_OUT, Answer::cashOut);
}

// --- Benefits

void LoadingConfig::loadConfig_benefit(const std::string& url) {
    // The body is empty because the request says nothing about the player, and the address itself
    // serves as the tag.
    config_request::post(url, "", url,
                         [this](const engine::HttpResponse& response) { reponseConfig_benefit(response); });
}

void LoadingConfig::reponseConfig_benefit(const engine::HttpResponse& response) {
    // After a failure the lists and amounts of the last good answer stay in force.
    if (!config_request::isGood(response, benefits)) return;
    engine::trace("cf BNF = %s", response.body.c_str());
    handleRQConfig_benefit(response.body);
}

void LoadingConfig::handleRQConfig_benefit(const std::string& text) {
    const json::Document root = json::parse(text);
    if (root.IsNull()) {
        engine::log("handleConfig_BNF parse error");
        return;
    }
    auto& config = *GameConfigManager::getInstance();
    // A missing member keeps the present list, while an empty array clears it. The amounts below
    // work alike: their present value is the fallback.
    if (isPresent(root, "benefit")) replace(config.listBenefit, root, "benefit", readBenefit);
    if (isPresent(root, "jackpot")) replace(config.listJackPot, root, "jackpot", readJackpot);
    config.agContactAd = bounded::amount(root, "agContactAd", config.agContactAd);
    config.isContactAdmin = json::boolean(root, "isContactAdmin");
    config.agSharePhoto = bounded::amount(root, "agSharePhoto", config.agSharePhoto);
    config.agRename = bounded::amount(root, "agRename", config.agRename);
}
