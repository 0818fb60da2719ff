/*
 * Fills three panels from the player's id, the reward amounts in the configuration and translated
 * texts. The share-code panel is laid out from fixed heights; the contact and photo panels each
 * describe themselves as an Advert and leave the layout to fillAdvert. Places and widths are
 * worked out once from the panel's size, so a panel needs its final size before it is filled. A
 * tap is reported first and then handed on to V2Utils.
 */
#include "popups/missions/details.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/format.h"
#include "ui/plates.h"
#include "ui/widgets.h"

namespace missions {
namespace {

constexpr const char* productName = "Talvora";
constexpr float textSize = 24, textMargin = 24;
constexpr float buttonY = 55, buttonHeight = 66, buttonShare = 0.42f, buttonGap = 24;
// Of the share-code panel, from its lower edge.
constexpr float messageY = 392, rewardsY = 305, chipsY = 243, codeY = 146, codeHeight = 60;
constexpr float advertMargin = 15, advertTextY = 138;
constexpr engine::Color codeColor{214, 32, 48};

// Centres the text at that height and wraps it within 24 of either side. The panel keeps the label
// alive, so the returned pointer is for styling it right after the call.
engine::Label* addText(engine::Node* panel, const std::string& text, float y) {
    const auto label = ui::label(text, textSize);
    ui::balance(label, panel->width() - 2 * textMargin);
    panel->add(label, {panel->width() / 2, y});
    return label;
}

// The tap handler keeps only the pointer to the report's name, so pass a literal or something else
// that outlives the button.
engine::Ref<engine::Button> iconButton(const char* picture, const char* icon, const char* key, float width,
                                       ui::Action act, const char* report) {
    return ui::iconButton(picture, icon, CFS(key), {width, buttonHeight}, [act, report](engine::Node*) {
        ui::clicked(report);
        act();
    });
}

// Message and caption are keys of translated texts, looked up only in fillAdvert. The message
// needs a place for the reward, which is put in as formatted text.
struct Advert {
    const char *picture, *message, *caption, *report;
    int64_t reward;
    ui::Action act;
};

void fillAdvert(engine::Node* panel, const Advert& advert) {
    const auto picture = engine::Sprite::create(advert.picture);
    // A node is placed by its centre: a picture 200 high in a panel 500 high goes to 500 - 15 -
    // 100 = 385, which leaves 15 above it.
    panel->add(picture, {panel->width() / 2, panel->height() - advertMargin - picture->height() / 2});
    const std::string reward = StringUtil::formatNumber(advert.reward);
    // The same string goes into the message and into the highlight, so that the coloured part
    // matches what is written.
    ui::highlight(addText(panel, engine::format(CFS(advert.message), reward), advertTextY), reward, ui::gold);
    panel->add(ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS(advert.caption), {panel->width() / 2, 0},
                              advert.act, advert.report),
               {panel->width() / 2, buttonY});
}

void shareCodeOnNetwork() {
    V2Utils::onShareFacebookWithData(IMG_POPUP_MISSION_MYGAME_JPG, std::to_string(user().userId));
}

void shareCodeAsMessage() {
    // The id follows the prefix without a space, and the address stands on a line of its own.
    V2Utils::sendShareRefrenceCode(
        engine::format("%s%lld\n%s", config().sharePrefix, user().userId, config().newest_versionUrl));
}

}  // namespace

engine::Ref<engine::Node> codeBox(float width, float fontSize) {
    const std::string code = std::to_string(user().userId);
    const auto box = ui::plate(IMG_POPUP_PROFILE_BKG_WHITE_PNG, {width, codeHeight});
    engine::Label* const text = ui::addCaption(box, engine::format(CFS("txt_your_code"), code), fontSize);
    text->setTextColor(engine::colors::black);
    ui::highlight(text, code, codeColor);
    return box;
}

void fillShareCode(engine::Node* panel) {
    const float middle = panel->width() / 2;
    addText(panel, engine::format(CFS("txt_msg_share_code"), productName), messageY);
    addText(panel, StringUtil::upperStr(CFS("txt_the_rewards")), rewardsY)->setTextColor(ui::gold);
    const std::string mine = StringUtil::formatNumber(config().agInviteFriend);
    const std::string friends = StringUtil::formatNumber(config().agInviteFriend2);
    engine::Label* const chips = addText(panel, engine::format(CFS("txt_your_chips"), mine, friends), chipsY);
    for (auto& amount : {mine, friends}) ui::highlight(chips, amount, ui::gold);
    // As wide as both buttons with their gap: in a panel 500 wide, 2 * 210 + 24 = 444.
    panel->add(codeBox(panel->width() * 2 * buttonShare + buttonGap, 34), {middle, codeY});

    const float width = panel->width() * buttonShare;
    // Half a button and half the gap to either side of the middle. With 500 that is 117: centres
    // at 133 and 367, 24 between the edges. Without the Facebook button the other one stands alone
    // in the middle.
    const float offset = config().is_bl_fb ? (width + buttonGap) / 2 : 0;
    panel->add(iconButton(IMG_POPUP_BASE_BTN_GREEN_PNG, IMG_GAMELIST_BTN_MAIL_PNG, "friend_message", width,
                          shareCodeAsMessage, "ClickShareCodeSms_%s"),
               {middle + offset, buttonY});
    if (!config().is_bl_fb) return;
    panel->add(iconButton(IMG_POPUP_BASE_BTN_BLUE_PNG, IMG_POPUP_MISSION_ICON_FACEBOOK_PNG,
                          "invite_friend_tab1", width, shareCodeOnNetwork, "ClickShareCodeFb_%s"),
               {middle - offset, buttonY});
}

void fillContactAdmin(engine::Node* panel) {
    fillAdvert(panel,
               {IMG_POPUP_MISSION_BKG_ADS_CHAT_FACEBOOK_PNG, "txt_msg_contact_admin", "txt_contact_admin",
                "ClickContact_%s", config().agContactAd, V2Utils::openMessageFacebookSupport});
}

void fillSharePhoto(engine::Node* panel) {
    // What is shared is the very picture that the panel shows.
    const auto share = [] { V2Utils::onShareFacebookWithImage(IMG_POPUP_MISSION_BKG_ADS_SHARE_PHOTO_PNG); };
    fillAdvert(panel, {IMG_POPUP_MISSION_BKG_ADS_SHARE_PHOTO_PNG, "txt_msg_share_photo", "txt_share_photo",
                       "ClickSharePhoto_%s", config().agSharePhoto, share});
}

}  // namespace missions
