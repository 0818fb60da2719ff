/*
 * Shows one news record as a popup, from loading its pictures to reporting its clicks. create()
 * and then initData() must be called; the main picture decides whether the view joins those to be
 * shown or is dropped, and in both cases the next record follows. Button pictures may come in any
 * order, so they are placed again after every arrival. A click acts first, then reports, and
 * removes the view last.
 */
#include "tracking/news/NotiView.h"

#include <algorithm>
#include <map>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/log.h"
#include "engine/touch.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "tracking/Tracking.h"
#include "tracking/news/HandleParseNoti.h"
#include "ui/ButtonUtil.h"
#include "ui/widgets.h"

namespace {

constexpr engine::ColorA dimColor{0, 0, 0, 220};
// The popup grows from half its size to a little over full size and settles at 0.95.
// onFinishLoading1() reckons with that last scale too.
constexpr float firstScale = 0.5f, peakScale = 1.1f, restScale = 0.95f;
constexpr float growSeconds = 0.15f, settleSeconds = 0.1f;
constexpr int backKeyOwnerTag = 30;  // while the scene has such a child, the back key is not for the news

// The kinds of Tracking::sendTrackBanner and Tracking::logEventSuggestBanner.
constexpr int shownStep = 1, clickedStep = 2, closeKind = 2;
// These must stay above buttonKinds, which copies them: within a file, such objects are
// initialized in the order they are written.
const std::string upperSms = StringUtil::upperStr(HandleParseNoti::smsType),
                  upperCard = StringUtil::upperStr(HandleParseNoti::cardType);
const std::map<std::string, int> buttonKinds = {
    {"", 1},      {"IAP", 3},     {upperSms, 4},  {upperCard, 5}, {"VIDEO", 6},    {"OPENLINK", 8},
    {"SHARE", 9}, {"BONGDA", 10}, {"UPDATE", 11}, {"AGGIFT", 12}, {"AGDAILY", 13}, {"SHOWWEBVIEW", 15},
};

// Finds the counters of this id or adds new ones. Use the reference at once, since adding another
// record may move those already stored.
ViewBanner& countersOf(const std::string& id) {
    auto& counters = config().listViewBanner;
    const auto known = std::ranges::find(counters, id, &ViewBanner::id);
    if (known != counters.end()) return *known;
    config().listViewBannerId.push_back(id);
    return counters.emplace_back(ViewBanner{.id = id});
}

// A stake of 1 or more asks for a table with that bet, anything less for a seat in the current
// game.
void askForSeat(int stake) {
    if (stake >= 1) return SocketSend::sendPlayBet(stake, 0);
    screens().waitFor(Answer::seat, false, 10);
    SocketSend::sendPlayNow(session().curGameId);
}

}  // namespace

engine::Ref<NotiView> NotiView::create() {
    // Gives back the view in `instance` if it is set, so whoever wants a second one has to clear
    // that first.
    return instance ? engine::Ref<NotiView>(instance) : engine::make<NotiView>();
}

bool NotiView::init() {
    instance = this;
    add(engine::ColorLayer::create(dimColor));
    add(ui::touchCatcher());

    const auto content = engine::Node::create();
    content->setScale(firstScale);
    content->run(
        engine::sequence(engine::scaleTo(growSeconds, peakScale), engine::scaleTo(settleSeconds, restScale)));
    add(content, ui::at(0.5f, 0.5f));
    container = content;
    const auto buttons = engine::Menu::create();
    container->add(buttons);
    menu = buttons;

    const auto close = ButtonUtil::createButtonWithImage(IMG_POPUP_BASE_BTN_CLOSE_PNG,
                                                         [this](engine::Node* sender) { onBack(sender); });
    // Hidden until the main picture is there, as its place is the corner of that picture. Until
    // then `giveUp` stands in for it.
    close->setVisible(false);
    container->add(close);
    closeButton = close;
    const auto giveUp =
        ui::silentButton(IMG_POPUP_BASE_BTN_CLOSE_PNG, [this](engine::Node*) { removeThis(); });
    // The container's origin is the middle of the screen, so half a screen up and to the right is
    // the corner, less the button's own size. This button calls removeThis() directly and logs no
    // close event, unlike onBack().
    container->add(giveUp, ui::at(0.5f, 0.5f) - ui::at(giveUp, 1, 1));
    loadingCloseButton = giveUp;
    return true;
}

// Not earlier, or the key that closes the view before it would close this one too.
void NotiView::entered() {
    Node::entered();
    listen(engine::KeyListener::create([this](engine::Key key) {
        if (key == engine::Key::back && !engine::scene()->child(backKeyOwnerTag)) onBack(nullptr);
    }));
}

void NotiView::initData(int recordIndex) {
    index = recordIndex;
    // A wrong index only releases the view; the chain of news does not go on from here.
    if (index < 0 || index >= int(config().listNotiViewData.size())) return onRelease();
    view_data = config().listNotiViewData[index];
    const auto isSms = [](auto& button) { return StringUtil::upperStr(button.type) == upperSms; };
    // Where text message views are off, a record with such a button counts as failed, which moves
    // on to the next one.
    if (!config().isSmsView && std::ranges::any_of(view_data.arrButton, isSms)) return onMainPictureFailed();

    // The counter is raised before it is sent, so the first showing reports 1. This happens before
    // any picture has loaded.
    Tracking::sendTrackBanner(shownStep, view_data._id, ++countersOf(view_data._id).showCount);
    for (size_t i = 0; i < view_data.arrButton.size(); ++i)
        loadPicture(view_data.arrButton[i].btn, std::to_string(i), Kind::button);
    // A picture that is stored already arrives within this call, so the view may be finished or
    // released when it returns.
    loadPicture(view_data.url, view_data.url, Kind::main);
}

// --- Pictures

void NotiView::onPictureLoaded(AsyncData* data, Kind kind) {
    loadingCloseButton->setVisible(false);
    kind == Kind::main ? onFinishLoading1(data) : onFinishLoadingButton(data);
    placeButtons();
}

// The other news are shown without this one.
void NotiView::onMainPictureFailed() {
    onRelease();
    HandleParseNoti::continueAfter(index);
}

// A picture is made smaller where its close button would leave the screen.
void NotiView::onFinishLoading1(AsyncData* data) {
    const auto sprite = engine::Sprite::create(data->texture);
    container->add(sprite, -1);
    picture = sprite;
    // The close button is centred on the picture's corner and sticks out by half its size, which
    // on both sides makes one whole button. Dividing by restScale allows for the container's
    // shrinking. With a screen 1280 wide and a button of 60, the room is 1280 / 0.95 - 60, about
    // 1287, so a picture 1400 wide gets a factor of about 0.92. Small pictures are not enlarged.
    const engine::Point room = ui::at(1, 1) * (1 / restScale) - ui::at(closeButton, 1, 1);
    const float factor = std::min({1.f, room.x / picture->width(), room.y / picture->height()});
    picture->setScale(factor);
    // The menu shrinks with the picture, so the buttons keep their places on it.
    menu->setScale(factor);
    closeButton->setPlace(picture->centre() * factor);
    closeButton->setVisible(true);

    screens().listNotiView.push_back(this);
    engine::trace("news - index: %d, size : %zd", index, config().listNotiViewData.size());
    HandleParseNoti::continueAfter(index);
}

void NotiView::onFinishLoadingButton(AsyncData* data) {
    // The key is the position that initData() wrote as text: "2" leads to arrButton[2]. As the tag
    // it later leads onClick() and placeButtons() to the same record.
    const int number = StringUtil::stringToInt(data->key);
    const NotiViewButton& record = view_data.arrButton.at(number);
    const auto button =
        ButtonUtil::createButtonWithSprite(data->texture, [this](engine::Node* sender) { onClick(sender); });
    button->setTag(number);
    button->setName(record.type);
    menu->add(button);
    if (view_data.type == shownType && record.showTextButton && record.type != "video")
        addPriceLabels(button, record);
}

// Their pictures may come before the one that they are placed on.
void NotiView::placeButtons() {
    // Buttons that came early wait here until the call that follows the main picture.
    if (!picture) return;
    for (auto& button : menu->children()) {
        // `pos` is a share of the picture, not a length: on a picture 800 wide, 0.25 means 200,
        // before the menu's scale.
        const engine::Point share = view_data.arrButton.at(button->tag()).pos;
        button->setPlace(ui::at(picture, share.x, share.y));
    }
}

// --- Buttons

void NotiView::onClick(engine::Node* sender) {
    const NotiViewButton& button = view_data.arrButton.at(sender->tag());
    const std::string type = StringUtil::upperStr(button.type);
    engine::trace("Kieu nut:   %s Show text: %d", type.c_str(), button.showTextButton);
    act(type, button);
    // Types that are not in the table, such as "CAPSA", are carried out but not logged.
    if (const auto kind = buttonKinds.find(type); kind != buttonKinds.end())
        Tracking::logEventSuggestBanner(kind->second, view_data._id);
    // The view stays open here, and neither the click counter nor lastNotiId changes.
    if (type == "UPDATE" && !button.isClose) return;

    config().lastNotiId = view_data._id;
    Tracking::sendTrackBanner(clickedStep, view_data._id, ++countersOf(view_data._id).clickCount);
    // Last, because `button` refers to a record inside this view.
    removeThis();
}

// Expects the type in capitals, as onClick() makes it. An empty type leads on only from the game
// list or the lobby.
void NotiView::act(const std::string& type, const NotiViewButton& button) {
    const bool isChoosingGame = session().curView == views::gameList || session().curView == views::lobby;
    if (type.empty() && isChoosingGame) session().gotoNapGold(false);
    if (type == "OPENLINK") V2Utils::openWebLink(button.urllink);
    if (type == "SHOWWEBVIEW") screens().openWebViewNew(button.urllink);
    if (type == "UPDATE") session().openUrl(button.urllink);
    if (type == "CAPSA" || type == "SUGGESTBET") askForSeat(button.suggestBet);
    if (type == "IAP") engine::trace("===itemID la cai gi:   %s", button.itemID.c_str());
    if (type == upperCard && screens().gameListView) screens().gameListView->onAddGold();
    if (type == upperSms) smsCost = std::to_string(button.ccost);
}

// --- Closing

void NotiView::onBack(engine::Node*) {
    Tracking::logEventSuggestBanner(closeKind, view_data._id);
    removeThis();
}

void NotiView::removeThis() {
    SoundManager::playSFX(SOUNDS_CLOSE_POPUP_MP3, false);
    // The view leaves the screen and the lists' bookkeeping, and the flag is lowered, before the
    // screen manager is asked to show what remains.
    remove();
    onRelease();
    screens().isShowNotiView = false;
    engine::trace("news: on call next");
    screens().showAllNotiView();
}

void NotiView::onRelease() {
    // An override replaces the base version, so this call is needed to drop the downloads.
    PictureLoader::onRelease();
    // Another view may have become the instance since, and it must keep that role.
    if (instance == this) instance = nullptr;
    std::erase_if(screens().listNotiViewAll, [this](auto& view) { return view.get() == this; });
}
