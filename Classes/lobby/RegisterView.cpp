/*
 * Builds one popup for three tasks and sends what is typed into it. initView creates all the
 * widgets in their common layout, picks a row from a table by the name of the mode, and lets that
 * row's method hide, move and rename what differs. The send button is tied to the same row, so
 * layout and request belong together. Requests go out through SocketSend after the boxes have been
 * checked and the wait for Answer::account has begun.
 */
#include "lobby/RegisterView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "network/SocketSend.h"
#include "ui/widgets.h"

namespace {

constexpr engine::Color infoColor{8, 25, 55};
constexpr float narrowestFrame = 880;

}  // namespace

void RegisterView::initView(const std::string& mode) {
    const engine::Size screen = engine::screenSize();
    // Comes first, as everything below is placed by shares of this size. A screen of 1280 gives a
    // width of 937; one of 1136 would give 832 and gets 880 instead.
    setSizeBg(std::max(screen.width * 0.732f, narrowestFrame), screen.height * 0.887f);
    const auto chip = engine::NineSlice::create(IMG_GAMELIST_IC_CHIP_PNG);
    bgPopup->add(chip, {lbTitle->place().x + 35, bgPopup->height() * 0.934f});
    chipIcon = chip;
    // The title makes room for the chip, which was placed by its old position. Moving the title
    // first would shift the chip as well.
    lbTitle->setX(lbTitle->place().x + 70);
    setTitle(engine::format(CFS("txt_get_chip_register"), StringUtil::formatNumber(config().agRename)));

    const auto info = ui::boldLabel("", 32, infoColor);
    bgPopup->add(info, ui::at(bgPopup, 0.5f, 0.766f));
    infoLabel = info;
    addBoxes();

    struct Mode {
        const char* name;
        void (RegisterView::*layOut)();
        void (RegisterView::*send)();
    };
    constexpr Mode modes[] = {
        {"REGISTER", &RegisterView::initRegister, &RegisterView::registerAccount},
        {"RENAME", &RegisterView::initRename, &RegisterView::rename},
        {"CHANGEPASS", &RegisterView::initChangePass, &RegisterView::changePassword},
    };
    // A name that isn't in the table keeps the first row, so it opens the registration.
    const Mode* chosen = modes;
    for (auto& each : modes) {
        if (mode == each.name) chosen = &each;
    }

    // The row is copied into the handler, because the table is local to initView and gone by the
    // time of a click. The button has to exist before layOut runs, since the layouts write to its
    // caption, its place and its reward tag.
    addSendButton([this, chosen = *chosen] { (this->*chosen.send)(); });
    (this->*chosen->layOut)();
}

void RegisterView::addBoxes() {
    const auto box = [&](const char* placeholder, float y) {
        const auto edit = ui::editBox({bgPopup->width() * 0.6f, bgPopup->height() * 0.13f},
                                      IMG_LOGIN_EDIT_LOGIN_PNG, CFS(placeholder), 35, 50);
        edit->setSuggestions(false);
        bgPopup->add(edit, ui::at(bgPopup, 0.5f, y));
        return edit;
    };
    // The heights are for the registration, which uses the boxes as they are; the other modes move
    // them.
    firstBox = box("login_name", 0.594f);
    secondBox = box("login_pass", 0.438f);
    thirdBox = box("login_re_pass", 0.283f);
    secondBox->setMasked(true);
    thirdBox->setMasked(true);
}

void RegisterView::addSendButton(std::function<void()> act) {
    const auto send = ui::button(IMG_POPUP_BASE_BTN_GREEN_PNG, std::move(act));
    ui::stretch(send, {bgPopup->width() * 0.293f, bgPopup->height() * 0.17f});
    bgPopup->add(send, ui::at(bgPopup, 0.5f, 0.106f));
    // The members are weak, and the popup's nodes keep the widgets alive. The mode's layout
    // reaches them through these members.
    sendButton = send;
    const auto caption = ui::boldLabel("", 33);
    send->add(caption, send->centre());
    sendLabel = caption;
    const auto tag = engine::NineSlice::create(IMG_LOGIN_TAG_PNG);
    send->add(tag, ui::at(send, 1, 0.798f));
    tag->add(ui::label("+" + StringUtil::formatMoneyNumber(config().agRename), 30), tag->centre());
    rewardTag = tag;
}

// --- How the modes differ

void RegisterView::initRegister() {
    infoLabel->setText(CFS("txt_protect_account"));
    ui::balance(infoLabel, bgPopup->width() * 0.8f);
    sendLabel->setText(CFS("register"));
}

void RegisterView::initRename() {
    infoLabel->setText(CFS("txt_rename_account"));
    ui::balance(infoLabel, bgPopup->width() * 0.8f);
    sendLabel->setText(CFS("change_name"));
    ui::fit(sendLabel, sendButton->width() * 0.75f);
    // Only the name is needed, so rename checks the first box alone and not isFilled, which would
    // refuse the two hidden ones for being empty.
    secondBox->setVisible(false);
    thirdBox->setVisible(false);
    firstBox->setY(bgPopup->height() * 0.461f);
    sendButton->setY(bgPopup->height() * 0.2f);
    infoLabel->setY(bgPopup->height() * 0.662f);
}

void RegisterView::initChangePass() {
    // Takes back the shift that initView made for the chip, which is hidden below.
    lbTitle->setX(50);
    setTitle(StringUtil::upperStr(CFS("txt_change_pass")));
    infoLabel->setVisible(false);
    rewardTag->setVisible(false);
    chipIcon->setVisible(false);
    sendLabel->setText(CFS("txt_change_pass"));
    // The first box, elsewhere a name in plain sight, holds the old password here, so it has to be
    // masked too. The third keeps its placeholder for the repeated one.
    firstBox->setMasked(true);
    firstBox->setPlaceholder(CFS("old_pw"));
    secondBox->setPlaceholder(CFS("new_pw"));
    sendButton->setSize({bgPopup->width() * 0.33f, bgPopup->height() * 0.15f});
    sendButton->setY(bgPopup->height() * 0.15f);
    // The caption was centred for the button's former size, so it is placed and fitted again after
    // the change.
    sendLabel->setPlace(sendButton->centre());
    ui::fit(sendLabel, sendButton->width() * 0.85f);
    firstBox->setY(bgPopup->height() * 0.7f);
    secondBox->setY(bgPopup->height() * 0.53f);
    thirdBox->setY(bgPopup->height() * 0.36f);
}

// --- Sending

// All three boxes, the last two with the same password.
bool RegisterView::isFilled() {
    const bool isEmpty = firstBox->text().empty() || secondBox->text().empty() || thirdBox->text().empty();
    if (!isEmpty && secondBox->text() == thirdBox->text()) return true;
    // An empty box is reported before a mismatch: with a new password typed but not repeated, the
    // player is told of the empty box.
    screens().showConfirmDialog(CFS(isEmpty ? "login_empty" : "reg_not_pass"));
    return false;
}

// Name and password go out as typed, as the login screen will send them.
void RegisterView::registerAccount() {
    ui::clicked("ClickSendRegister_%s", nullptr);
    if (!isFilled()) return;
    screens().waitFor(Answer::account, true, 10);
    session().regAccount = firstBox->text();
    session().regPassword = secondBox->text();
    SocketSend::sendRegPlayNow(session().regAccount, session().regPassword);
}

void RegisterView::rename() {
    ui::clicked("ClickSendRename_%s", nullptr);
    if (firstBox->text().empty()) return screens().showConfirmDialog(CFS("login_empty"));
    screens().waitFor(Answer::account, true, 10);
    SocketSend::sendChangeName(firstBox->text());
}

void RegisterView::changePassword() {
    ui::clicked("ClickSendChangePass_%s", nullptr);
    if (!isFilled()) return;
    screens().waitFor(Answer::account, true, 10);
    // Only the new password is kept in the session; the old one goes straight into the request.
    session().newPassword = secondBox->text();
    SocketSend::sendChangePass(firstBox->text(), session().newPassword);
}

// Goes by the flags that the login has set. LoginView::onLogin clears all three, so a player who
// came with an account is asked nothing.
void offerOwnName() {
    if (session().isLoginPlayNow) {
        screens().addPopupRegister("REGISTER");
    } else if (session().isLoginFace || session().isLoginApple) {
        screens().addPopupRegister("RENAME");
    }
}
