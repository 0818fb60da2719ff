/*
 * Builds a popup with two pages, one with an invite button and one that shares the player's user
 * id as a code. initTab makes a button for each page and initContent the pages, and onClickTab
 * shows the page whose index is the button's tag. initView then runs the clicks itself and hides
 * the tab bar, so the code page is the one on view. The reward amount in the texts comes from the
 * config.
 */
#include "lobby/InviteFriend.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "ui/widgets.h"

namespace {

constexpr engine::Color darkText{8, 25, 55}, quietText{201, 207, 242}, goldText{168, 98, 14};
constexpr float headerY = 0.73f, codeY = 0.54f, footerY = 0.35f, buttonY = 80;

std::string amount() {
    return StringUtil::formatNumber(config().agInviteFriend);
}

engine::Ref<engine::Button> wideButton(const char* key, std::function<void()> act, const char* report) {
    return ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS(key), {240 * ui::widthScale(), 0}, std::move(act),
                          report);
}

}  // namespace

void InviteFriend::initView() {
    setTitle(CFS("txt_invite_fr"));
    initTab();
    initContent();
    // The last click wins, so page 1 stays visible and page 0 hidden. The pages must exist by now,
    // because onClickTab goes through contentPages.
    for (auto& tab : tabButtons) onClickTab(tab);
    tabBar->setVisible(false);
}

void InviteFriend::initTab() {
    const auto bar = engine::Node::create();
    bar->setSize({bgPopup->height() - 75, 70});
    bar->setAnchor({0.5f, 0.5f});
    bar->setRotation(-90);
    bgPopup->add(bar, {-35, bgPopup->height() / 2});
    tabBar = bar;
    for (const char* key : {"invite_friend_tab1", "invite_friend_tab2"}) {
        const int index = int(tabButtons.size());
        const auto tab = engine::Button::create(IMG_COMMON_BKG_BLACK_PNG,
                                                [this](engine::Node* sender) { onClickTab(sender); });
        ui::stretch(tab, {bar->width() * 0.4f, bar->height()});
        tab->setTag(index);
        tab->add(ui::label(CFS(key), 26), ui::at(tab, 0.5f, 0.45f));
        // The tabs lie on either side of the bar's middle: with a bar of 600 and tabs of 240, tab
        // 0 is at 420 and tab 1 at 180.
        bar->add(tab, {bar->width() / 2 - (float(index) - 0.5f) * tab->width(), tab->height() / 2});
        tabButtons.push_back(tab);
    }
}

void InviteFriend::initContent() {
    // The order must be that of the keys in initTab, since a tab's tag is the index of its page.
    for (const auto& page : {invitePage(), codePage()}) {
        bgPopup->add(page, bgPopup->centre());
        contentPages.push_back(page);
    }
}

void InviteFriend::onClickTab(engine::Node* tab) {
    ui::clicked("ClickTabInviteFriend_%s");
    for (int i = 0; i < int(contentPages.size()); ++i) contentPages[i]->setVisible(i == tab->tag());
}

engine::Ref<engine::Node> InviteFriend::page() const {
    auto page = engine::Node::create();
    page->setSize(bgPopup->size());
    // As large as the popup and centred in it, so a point on a page is the same point on the
    // popup.
    page->setAnchor({0.5f, 0.5f});
    return page;
}

engine::Ref<engine::Node> InviteFriend::invitePage() const {
    auto page = this->page();
    const auto text = ui::label(engine::format(CFS("txt_content_social"), amount(), amount()), 28, darkText);
    text->setMaxWidth(page->width() - 10);
    ui::highlight(text, amount(), goldText);
    // The width limit is set earlier because wrapping changes the height. Half the height plus 150
    // keeps the lower edge at 150, however many lines there are.
    page->add(text, {page->width() / 2, text->height() / 2 + 150});
    page->add(wideButton(
                  "invite", [] { V2Utils::getFriendInfo(""); }, "ClickGetFriendFacebook_%s"),
              {page->width() / 2, buttonY});
    return page;
}

engine::Ref<engine::Node> InviteFriend::codePage() const {
    auto page = this->page();
    const float middle = page->width() / 2;
    const auto header = ui::boldLabel(
        StringUtil::upperStr(engine::format(CFS("txt_share_code_top"), amount())), 36, goldText);
    page->add(header, {middle, page->height() * headerY});

    const auto box = ui::plate(IMG_POPUP_BASE_BKG_TITLE_POPUP_FULL_PNG, {middle, 80});
    page->add(box, {middle, page->height() * codeY});
    const std::string code = std::to_string(user().userId);
    box->add(ui::label(CFS("txt_code_social"), 30, quietText), ui::at(box, 0.3f, 0.5f));
    const auto number = ui::boldLabel(code, 44);
    box->add(number, ui::at(box, 0.7f, 0.5f));

    const auto footer = ui::label(engine::format(CFS("txt_share_code_bot"), amount()), 28, darkText);
    footer->setMaxWidth(page->width() - 40);
    ui::highlight(footer, amount(), goldText);
    page->add(footer, {middle, page->height() * footerY});

    struct {
        const char *key, *icon, *report;
        std::function<void()> act;
        float side;
    } const buttons[] = {
        {"invite_friend_tab1", IMG_LOGIN_IC_FB_PNG, "ClickShareFacebook_%s",
         [] { V2Utils::onFacebookShare(); }, -1},
        {"friend_message", IMG_GAMELIST_BTN_MAIL_PNG, "ClickShareMsg_%s",
         [code] { V2Utils::sendShareRefrenceCode(code); }, 1},
    };
    for (auto& [key, icon, report, act, side] : buttons) {
        const auto button = wideButton(key, act, report);
        const auto sprite = engine::Sprite::create(icon);
        button->add(sprite, ui::at(button, 0.2f, 0.5f));
        // The button's own label was there before the sprite, so it is the first child. At most
        // 0.55 of the button wide and centred at 0.64, it starts no further left than 0.365, while
        // the icon is centred at 0.2.
        const auto name = engine::as<engine::Label>(button->children().front());
        ui::fit(name, button->width() * 0.55f);
        name->setX(button->width() * 0.64f);
        // With buttons 240 wide the centres are 140 from the middle, which leaves 40 between the
        // two.
        page->add(button, {middle + side * (button->width() / 2 + 20), buttonY});
    }
    return page;
}
