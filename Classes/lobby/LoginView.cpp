/*
 * Runs the login screen. init clears what the last session and a pack update have left, loads the
 * texts, may put a language chooser on top, and builds two panels: one with the buttons, one with
 * the account form. openForm and closeForm slide them out and in by turns. Each way of signing in
 * notes its type under LAST_LOGIN_TYPE, and autoLoginNoti can repeat it. That repeat relies on the
 * boxes and on LoginManager::isClickedPlayNow, so initForm and initInput have to run before it.
 */
#include "lobby/LoginView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "core/JavaCall.h"
#include "core/SoundManager.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "network/LoginManager.h"
#include "popups/social/SystemMessage.h"
#include "tracking/TrackingManager.h"
#include "ui/NodeBackground.h"
#include "ui/ProgressLayer.h"
#include "ui/Sheet.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace store = engine::store;
namespace files = engine::files;

namespace {

constexpr float buttonsX = 0.74f, facebookY = 0.32f, playNowY = 0.14f, loginY = 0.5f;  // of the screen
constexpr float screenMargin = 8, buttonsHalfWidth = 190;
constexpr float slideSeconds = 0.5f, lockSeconds = 5;
constexpr float captionX = 0.58f, captionY = 0.53f;  // right of the sign on a button

// The positive values are saved under LAST_LOGIN_TYPE, so with other numbers autoLoginNoti would
// misread what an earlier run saved. notReadYet holds until the saved value is looked up, unknown
// means that none was found.
enum LoginType { unknown = -2, notReadYet = -1, guest = 1, account = 2, facebook = 3 };

void setLoginType(LoginType type) {
    store::set("LAST_LOGIN_TYPE", static_cast<int>(type));
}

// The code comes with the configuration and becomes part of a file's name.
std::string flagOf(const std::string& language) {
    // One to eight letters, digits, '_' or '-', so a code can't bring a slash or a dot into the
    // path. The file is looked for only when the code has passed.
    const bool isCode = !language.empty() && language.size() <= 8 &&
                        std::all_of(language.begin(), language.end(), [](unsigned char letter) {
                            // Unsigned, because isalnum is undefined for the negative values that
                            // a plain char may have.
                            return isalnum(letter) || letter == '_' || letter == '-';
                        });
    const std::string file = engine::format(IMG_LOGIN_S_PNG, language);
    return isCode && files::exists(file) ? file : "";
}

engine::Ref<engine::Button> mainButton(const char* picture, const std::string& caption,
                                       engine::Widget::Click click) {
    auto button = engine::Button::create(picture, std::move(click));
    button->setNineSlice(true);
    button->passOpacity();
    const auto label = ui::boldLabel(caption, 38);
    ui::fit(label, button->width() * 0.68f);
    button->add(label, ui::at(button, captionX, captionY));
    return button;
}

engine::Ref<engine::Node> panel() {
    auto node = engine::Node::create();
    node->setSize(engine::screenSize());
    return node;
}

engine::Point beyondTheScreen() {
    return {engine::screenSize().width * 2, 0};
}

// Shows the panel before it moves, since slideOut ends by hiding it. A slide still under way is
// dropped, so that two moves don't pull at the same node.
void slideIn(engine::Node* panel) {
    panel->setVisible(true);
    panel->stopActions();
    panel->run(engine::backOut(engine::moveTo(slideSeconds, {})));
}

// The callback is the last step of the sequence, so it runs once the panel is out and hidden.
// Whatever stops the actions before that drops the callback too.
void slideOut(engine::Node* panel, std::function<void()> then) {
    panel->stopActions();
    panel->run(engine::sequence(engine::backIn(engine::moveTo(slideSeconds, beyondTheScreen())),
                                engine::hide(), std::move(then)));
}

}  // namespace

engine::Ref<LoginView> LoginView::create() {
    return engine::make<LoginView>();
}

// The lookup data is loaded before the language chooser and the panels are built, as they take
// their texts from it. The chooser is added before the panels but lies above them by its layer.
bool LoginView::init() {
    Layer::init();
    forgetDownload();
    ConfigLoader::getInstance()->loadLookupData();
    askForLanguage();
    forgetSession();
    buildBackground();
    initForm();
    initInput();
    lists().clearAllData();
    screens().clearAllSysPop();
    config().hotline = store::getText("hotline");
    updateHotline();

    TrackingManager::SendTracking(TRACKING_TYPE::AppLauncher);
    screens().getListAvatarSaveClient();
    SystemMessage::getInstance()->hide(true);
    JavaCall::getInfoClickNotification();
    screens().idClickNotification = store::getInt("idClickNotification", -1);
    SoundManager::stopBackgroundMusic();
    engine::trace("The login screen is open");
    return true;
}

// --- What the last session has left

void LoginView::forgetDownload() {
    endPackUpdate();
    const auto remove = [](std::string& folder) {
        if (!folder.empty() && files::folderExists(folder)) files::removeFolder(folder);
        folder.clear();
    };
    // An update that ended before it touched the pack has left it whole.
    if (engine::isPackWhole(session().updateStoragePath)) session().updateStoragePath.clear();
    // For a whole pack the path has just been cleared, so its folder stays; otherwise the folder
    // goes here.
    remove(session().updateStoragePath);
    remove(session().updateTempPath);
    session().isUpdating = false;
}

void LoginView::forgetSession() {
    screens().lobbyView = nullptr;
    session().isLogin = false;
    session().setCurView(views::login);
    // The banner hangs on the scene, not on this view, so it has to be taken off separately.
    engine::scene()->removeChild(layers::bannerTag);
    session().clearDataBanner();
    config().isShowMailReminder = false;
    screens().mailReminderAnswered = false;
}

// --- The first start

void LoginView::askForLanguage() {
    // Despite its name the flag turns true once the first login view has come by, so later ones
    // neither ask nor check again.
    if (config().isFirstLoginView) return;
    config().isFirstLoginView = true;
    // Missing from the store on the first start, true from then on. It is set before the chooser
    // opens, so leaving the game without a choice doesn't bring the question back.
    if (store::getBool("firstOpenGame")) return V2Utils::sendCheck2Sim();
    store::set("firstOpenGame", true);
    initChoseLanguage();
}

void LoginView::initChoseLanguage() {
    std::vector<std::pair<int, std::string>> languages;  // with their place in the configuration
    for (int i = 0; i < int(config().listTextConfig.size()); ++i) {
        const std::string& language = config().listTextConfig[i]->lang;
        if (!flagOf(language).empty()) languages.emplace_back(i, language);
    }
    if (languages.empty()) return;

    const auto chooser = NodeBackground::create(IMG_LOGIN_BG_JPG);
    add(chooser, layers::top);
    chooser->add(ui::touchCatcher());
    const auto logo = ui::sprite(IMG_LOGIN_LOGO_PNG, 0.8f);
    chooser->add(logo, ui::at(0.5f, 0.875f));
    const int count = int(languages.size());
    // 240 for each language and 160 for the margins: three languages make a board 880 wide.
    const auto board = Sheet::create({240.f * float(count) + 160, ui::at(0, 0.5f).y});
    chooser->add(board, ui::at(0.5f, 0.5f));
    const auto title = ui::boldLabel(CFS("txt_language"), 40, engine::colors::black);
    board->add(title, ui::at(board, 0.5f, 0.8f));

    for (auto& [i, language] : languages) {
        const auto button = engine::Button::create(
            flagOf(language), [this](engine::Node* sender) { onClickChooseLanguage(sender); });
        button->setSize({120, 120});
        button->setTag(i);
        // onClickChooseLanguage saves this name as the chosen language, so it has to be the code
        // itself.
        button->setName(language);
        const float offset = float(i - count / 2) + (count % 2 ? 0 : 0.5f);
        board->add(button, ui::at(board, 0.5f, 0.5f) + engine::Point{button->width() * offset * 2, 0},
                   layers::top);
        const auto name = ui::label(CFS(language), 30, engine::colors::black);
        button->add(name, {button->width() / 2, name->height() * -0.5f});
        button->setScale(0);
        // They pop up one after the other: place 0 after 0.6 seconds, place 1 after 0.8, place 2
        // after 1.
        button->run(engine::after(float(i + 1) * 0.2f + 0.4f, engine::backOut(engine::scaleTo(0.6f, 1))));
        languageButtons.push_back(button);
    }
}

void LoginView::onClickChooseLanguage(engine::Node* sender) {
    ui::clicked("ClickSelectLanguageFirstTime_%s", nullptr);
    // The choice is saved before the lookup data is loaded again. Both panels are rebuilt after
    // that, because their captions still have the old texts.
    store::set("language_client", sender->name());
    ConfigLoader::getInstance()->loadLookupData();
    initForm();
    initInput();
    onPlayNow();
    // Two steps up from the button, past the board, is the chooser itself. The sender goes with
    // it, so it isn't used after this.
    sender->parent()->parent()->remove();

    // Nothing but the background while the guest signs in. Whoever is refused gets the buttons back.
    mainPanel->setVisible(false);
    // Checks again and again until the progress layer is gone, then stops itself. If the account
    // form is showing by then, the buttons stay hidden.
    every(0, "buttons", [this](float) {
        if (screens().progressLayer) return;
        mainPanel->setVisible(!formPanel->isVisible());
        stopTick("buttons");
    });
}

// --- The screen

void LoginView::buildBackground() {
    const auto background = NodeBackground::create(IMG_LOGIN_BG_JPG);
    add(background, -1);
    const auto art = engine::Sprite::create(IMG_LOGIN_ART_PNG);
    // Shrinks the art to end where the buttons begin, but doesn't enlarge it. A screen of 1280
    // leaves 0.74 * 1280 - 190 = 757, so art 1000 wide gets a scale of 0.757.
    art->setScale(std::min(1.f, (ui::at(buttonsX, 0).x - buttonsHalfWidth) / art->width()));
    background->add(art, {art->width() * art->scale() / 2, ui::at(0, 0.45f).y});
}

void LoginView::initForm() {
    // A new call, as after the choice of a language, replaces the panel. The member is weak: what
    // keeps the node alive is that it has been added to the view.
    if (mainPanel) mainPanel->remove();
    const auto made = panel();
    add(made);
    mainPanel = made;
    LoginManager::isClickedPlayNow = store::getBool(CLICKED_PLAY_NOW);

    const auto facebookButton =
        mainButton(IMG_LOGIN_BTN_FB_PNG, "Facebook", [this](engine::Node* sender) { onFace(sender); });
    made->add(facebookButton, ui::at(buttonsX, facebookY));
    const auto playNowButton = mainButton(IMG_LOGIN_BTN_PLAYNOW_PNG, CFS("txt_quick_play"),
                                          [this](engine::Node* sender) { onPlayNow(sender); });
    made->add(playNowButton, ui::at(buttonsX, playNowY));
    const auto loginButton =
        mainButton(IMG_LOGIN_BTN_LOGIN_PNG, CFS("login"), [this](engine::Node*) { openForm(); });
    made->add(loginButton, ui::at(buttonsX, loginY));
    const auto logo = engine::NineSlice::create(IMG_LOGIN_LOGO_PNG);
    made->add(logo, ui::at(buttonsX, 1) - engine::Point{0, logo->height() / 2 + 50});

    facebookButton->setVisible(config().is_login_fb);
    playNowButton->setVisible(config().is_login_guest);
    // Without Facebook there would be a gap, so quick play moves up from 0.14 to 0.32 of the
    // height.
    if (!config().is_login_fb) playNowButton->setY(facebookButton->place().y);
}

void LoginView::initInput() {
    if (formPanel) formPanel->remove();
    const auto made = panel();
    made->setVisible(false);
    add(made);
    formPanel = made;

    const auto frame = engine::NineSlice::create(IMG_LOGIN_BG_FORM_PNG);
    const float middle = frame->width() / 2;
    const auto logo = engine::Sprite::create(IMG_LOGIN_LOGO_PNG);
    frame->add(logo, {middle, frame->height() - logo->height() / 2 - 20});
    const auto close = ui::button(
        IMG_LOGIN_BTN_CLOSE_PNG, [this] { closeForm(); }, "ClickCloseEditbox_%s");
    frame->add(close, {frame->width(), frame->height() - close->height() / 4});
    // A narrow screen pushes the frame to the left, so that its close button stays on it.
    const float rightmost = made->width() - middle - close->width() / 2 - screenMargin;
    made->add(frame, {std::min(ui::at(buttonsX, 0).x, rightmost), frame->height() / 2});

    // The centre of a box goes its full height below y. For the password y is 30 below the centre
    // of the account box, so boxes 80 high have 30 free between them.
    const auto box = [&](const char* placeholder, float y) {
        const auto edit = ui::editBox({}, IMG_LOGIN_EDIT_LOGIN_PNG, CFS(placeholder), 35, 50);
        edit->setSuggestions(false);
        frame->add(edit, {middle, y - edit->height()});
        return edit;
    };
    const auto accountEdit = box("login_name", logo->place().y - logo->height() / 2);
    const auto passwordEdit = box("login_pass", accountEdit->place().y - 30);
    passwordEdit->setMasked(true);
    accountBox = accountEdit;
    passwordBox = passwordEdit;
    fillForm();

    const auto confirm =
        engine::Button::create(IMG_LOGIN_BTN_CONFIRM_PNG, [this](engine::Node* sender) { onLogin(sender); });
    frame->add(confirm, ui::at(frame, 0.5f, 0.18f));
    const auto caption = ui::boldLabel(CFS("login"), 40);
    const bool isEnglish = chosenLanguage() == "EN";
    caption->setScale(isEnglish ? 1 : 0.9f);
    confirm->add(caption, ui::at(confirm, 0.5f, 0.55f));
}

void LoginView::updateHotline() {
    const std::string& number = config().hotline;
    // Does nothing until there is a number, so it can be called again when one arrives. Once the
    // label exists, it keeps its text.
    if (number.empty() || hotlineLabel) return;
    const auto label = ui::label(number, 30);
    add(label, ui::at(1, 0) + engine::Point{label->width() * -0.55f, label->height() / 2});
    hotlineLabel = label;
    const auto area = ui::button(
        IMG_COMMON_BKG_BLACK_PNG, [] { V2Utils::onCall(config().hotline); }, "ClickHotLine_%s");
    // A transparent button lies over the label, a fifth larger to be easier to hit. It reads the
    // number at the click.
    ui::stretch(area, label->size() * 1.2f);
    area->setOpacity(0);
    add(area, label->place());
}

// --- The form for an account

void LoginView::fillForm() {
    const std::string name = store::getText("userAcc"), password = engine::secrets::get("userPass");
    if (!name.empty()) accountBox->setText(name);
    if (!password.empty()) passwordBox->setText(password);
}

void LoginView::openForm() {
    // While the form still slides, the click is ignored. Otherwise the end of closeForm could
    // bring the main panel back during the new slide.
    if (formPanel->actionCount() > 0) return;
    ui::clicked("ClickShowFormLogin_%s");
    fillForm();
    slideOut(mainPanel, [this] {
        // initInput leaves the form at the origin, so without this its first opening would have no
        // way to slide.
        formPanel->setX(beyondTheScreen().x);
        slideIn(formPanel);
    });
}

void LoginView::closeForm() {
    // The main panel needs no new place, as openForm has left it beyond the screen.
    slideOut(formPanel, [this] { slideIn(mainPanel); });
}

// --- Signing in

void LoginView::onPlayNow(engine::Node*) {
    // Another tap within five seconds does nothing, even if the first attempt has already failed.
    if (playNowLock) return;
    playNowLock = true;
    run(engine::after(lockSeconds, [this] { playNowLock = false; }));
    ui::clicked("ClickLogin_Continue", SOUNDS_CLICK_MP3, "test");
    screens().waitFor(Answer::login, false, 10);
    // The three flags tell the ways in apart, so the others are cleared here. offerOwnName chooses
    // its popup by them.
    session().isLoginFace = session().isLoginApple = false;
    session().isLoginPlayNow = true;

    if (config().deviceId.empty()) V2Utils::getDeviceID();
    setLoginType(guest);
    LoginManager::playNow();
}

void LoginView::onLogin(engine::Node* sender) {
    ui::clicked("ClickLogin_WithID", sender ? SOUNDS_CLICK_MP3 : nullptr, "test");
    const std::string name = accountBox->text(), password = passwordBox->text();
    // Leaves before anything is stored, so an empty box doesn't overwrite the saved account or the
    // last login type.
    if (name.empty() || password.empty()) return screens().showConfirmDialog(CFS("login_empty"));

    setLoginType(account);
    session().account = name;
    session().password = password;
    // Saved before the server has answered, so fillForm offers them again even after a refusal.
    store::set("userAcc", name);
    engine::secrets::set("userPass", password);
    session().isLoginFace = session().isLoginApple = session().isLoginPlayNow = false;
    TrackingManager::SendTracking(TRACKING_TYPE::LoginClick);
    LoginManager::leaveSilentServer();
    LoginManager::loginGame(session().curGameIp);
}

// The kind of login changes only with the token: until then a guest's answer may still come.
void LoginView::onFace(engine::Node* sender) {
    ui::clicked("ClickLogin_Facebook", sender ? SOUNDS_CLICK_MP3 : nullptr, "test");
    setLoginType(facebook);
    V2Utils::onFacebookLogin(0);
    TrackingManager::SendTracking(TRACKING_TYPE::FacebookClick);
}

void LoginView::autoLoginNoti() {
    screens().closeProgressLayer();
    int type = unknown;
    const int clicked = screens().idClickNotification;
    // A click on a notification with id 1 or 2 has its own stored type. Otherwise the last login
    // counts only while lastLoginType is -1; reading it replaces that, with -2 if nothing is
    // saved, so the next call finds nothing to repeat.
    if (config().allowPushOffline && (clicked == 1 || clicked == 2)) {
        type = store::getInt("AUTO_LOGIN_NOTI", unknown);
        engine::trace("autoLoginNoti %d", type);
    } else if (session().lastLoginType == notReadYet) {
        type = session().lastLoginType = store::getInt("LAST_LOGIN_TYPE", unknown);
    }
    // onLogin takes its values from the boxes, which fillForm has filled from the same store.
    // Checking the store here avoids a dialog about empty boxes that nobody has asked for.
    if (type == account && !store::getText("userAcc").empty() && !engine::secrets::get("userPass").empty())
        onLogin();
    if (type == facebook) onFace();
    if (type == guest && LoginManager::isClickedPlayNow) onPlayNow();
}
