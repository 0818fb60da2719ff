/*
 * Reads a "news" message into records and builds the popups from them one after another. handle()
 * replaces the stored records and starts with the first. Each view, when its picture has come or
 * failed, calls continueAfter(), which a second later builds the next or, after the last, has the
 * screen manager show them. The views know their records by index, so the list must not change
 * while this chain runs, and forgetNews() stops the chain when it clears the list.
 */
#include "tracking/news/HandleParseNoti.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/log.h"
#include "tracking/news/NotiView.h"
#include "ui/layers.h"

namespace json = engine::json;

namespace {

constexpr size_t mostViews = 20, mostButtons = 16;
constexpr int longestCaption = 90;      // in bytes
constexpr int nextViewAction = 111115;  // a tag among the screen manager's actions

// Both members have to be numbers, or the whole pair is replaced by `otherwise`; half a pair is
// never used.
engine::Point readPair(const json::Value& object, const char* name, engine::Point otherwise = {}) {
    const json::Value& pair = json::array(object, name);
    if (!json::at(pair, 0).IsNumber() || !json::at(pair, 1).IsNumber()) return otherwise;
    return {json::asLength(json::at(pair, 0)), json::asLength(json::at(pair, 1))};
}

// The bounds themselves are inside: for [100, 500] the values 100 and 500 pass and 501 is outside.
// If either bound is missing or no number, there is no limit at all.
bool isOutside(const json::Value& range, int64_t value) {
    const json::Value &least = json::at(range, 0), &most = json::at(range, 1);
    if (!least.IsNumber() || !most.IsNumber()) return false;
    return double(value) < json::asNumber(least) || double(value) > json::asNumber(most);
}

// Has a side effect: config().isShowNoti keeps the result of the last entry that got as far as the
// provinces. An entry turned down for its CE or LQ leaves it as it was. An empty list of provinces
// lets every player through.
bool isForThisPlayer(const json::Value& entry) {
    if (config().isFilterCE && isOutside(json::array(entry, "CE"), user().ce)) return false;
    if (config().isFilterLQ && isOutside(json::array(entry, "LQ"), user().lq)) return false;
    const std::vector<int> provinces = json::ints(json::array(entry, "prov"));
    config().isShowNoti = provinces.empty() || std::ranges::any_of(provinces, [](int province) {
                              return province == config().simProv1 || province == config().simProv2;
                          });
    engine::trace(config().isShowNoti ? "isshowNetworktrue" : "ko hien banner");
    return config().isShowNoti;
}

NotiViewButton readButton(const json::Value& value) {
    NotiViewButton button;
    button.type = json::text(value, "type");
    button.btn = json::text(value, "btn");
    button.urlPopup = json::text(value, HandleParseNoti::smsPopupKey);
    button.urllink = json::text(value, "urllink");
    const engine::Point size = readPair(value, "size");
    button.size = {size.x, size.y};
    button.isFull = json::boolean(value, "isFull");
    button.value = StringUtil::cutString(json::text(value, "value"), longestCaption);
    button.ccost = json::integer(value, "ccost");
    button.bonus = StringUtil::cutString(json::text(value, "bonus"), longestCaption);
    button.itemID = json::text(value, "itemID");
    button.amount = json::textOrNumber(value, "amount");
    // Style and text flag pass the record's own value as the fallback, so an entry that leaves
    // them out keeps the defaults of NotiViewButton.
    button.styleButton = json::integer(value, "styleButton", button.styleButton);
    button.suggestBet = json::integer(value, "suggestBet");
    button.showTextButton = json::boolean(value, "showTextButton", button.showTextButton);
    button.isClose = json::boolean(value, "isClose");
    button.pos = readPair(value, "pos");
    for (auto& option : json::array(value, HandleParseNoti::smsOptionsKey)) {
        button.options.push_back({json::text(option, "add"), json::text(option, "syntax"),
                                  json::text(option, HandleParseNoti::smsPictureKey)});
    }
    return button;
}

NotiViewData readView(const json::Value& entry) {
    NotiViewData view;
    view.type = json::integer(entry, "type");
    view._id = json::text(entry, "_id");
    view.allowClose = json::boolean(entry, "allowClose");
    view.url = json::text(entry, "url");
    view.posButtonClose = readPair(entry, "posButtonClose", view.posButtonClose);
    engine::trace("dataview url : %s", view.url.c_str());
    for (auto& button : json::array(entry, "arrButton")) {
        const bool isOff = json::text(button, "type") == HandleParseNoti::smsType && !config().isSmsButton;
        // Skipped buttons take no place in the list. NotiView uses the position in it as the
        // button's tag, so that counts kept buttons only, not those of the message.
        if (button.IsObject() && !isOff && view.arrButton.size() < mostButtons)
            view.arrButton.push_back(readButton(button));
    }
    return view;
}

// With the views that still load or wait. One on the screen stays: it has a copy of its record.
void forgetNews() {
    config().listNotiViewData.clear();
    screens().listNotiView.clear();
    screens().listNotiViewAll.clear();
    // A step still waiting would otherwise go on with an index into the old list.
    screens().stopActions(nextViewAction);
}

}  // namespace

void HandleParseNoti::handle(const std::string& text) {
    engine::trace("news: %s", text.c_str());
    const json::Document message = json::parse(text);
    if (json::text(message, "event") != "news" || !config().gamenotification) return;
    forgetNews();
    auto& views = config().listNotiViewData;
    for (auto& entry : json::array(message, "data")) {
        // One entry without these members ends the handling of the message, and no view is built
        // from it.
        if (!json::has(entry, "type") || !json::has(entry, "arrButton")) return;
        // The type is tested first, so entries of other types never touch isShowNoti.
        const bool isKept = json::integer(entry, "type") == NotiView::shownType && isForThisPlayer(entry);
        if (isKept && views.size() < mostViews) views.push_back(readView(entry));
    }
    if (!views.empty()) showNotiView(0);
}

void HandleParseNoti::showNotiView(int index) {
    if (!config().isNotiPopup) return;
    // NotiView::create() returns the current instance if there is one. Clearing it forces a new
    // view, while the earlier ones stay in listNotiViewAll.
    NotiView::instance = nullptr;
    const auto view = NotiView::create();
    // Has to happen before initData(), which may release the view at once and then takes it out of
    // this list.
    screens().listNotiViewAll.push_back(view);
    view->setName("NOTIVIEW");
    view->setTag(layers::bannerTag);
    view->initData(index);
}

void HandleParseNoti::continueAfter(int index) {
    const auto next = [index] {
        // The size is read when the second is over. With three records, index 1 leads to record 2,
        // and index 2 to showing them all.
        const bool isLast = index + 1 >= int(config().listNotiViewData.size());
        isLast ? screens().showAllNotiView() : showNotiView(index + 1);
    };
    // Runs on the screen manager and not on the view, which may be gone by then.
    screens().run(engine::after(1, next), nextViewAction);
}
