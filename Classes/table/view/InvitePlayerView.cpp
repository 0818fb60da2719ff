/*
 * Lists players with a button each that invites them to the table at its present bet. `reloadData`
 * turns `listInviteData` into rows, and each row's button carries the index of its record as a
 * tag. The records must therefore keep their places while rows stand: inviting one player only
 * marks his record, and records are dropped by emptying the whole list.
 */
#include "table/view/InvitePlayerView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/log.h"
#include "network/SocketSend.h"
#include "network/records.h"
#include "table/view/GameView.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/plates.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int rowsShown = 4;

// The bet that goes out with both kinds of request; 0 when there is no game view.
int64_t stake() {
    return screens().gameView ? screens().gameView->betMoney : 0;
}

}  // namespace

void InvitePlayerView::initView() {
    setTitle(StringUtil::upperStr(CFS("invite")));
    setSizeBg(ui::at(0.49f, 0.9f));

    const auto refresh =
        ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("invite_refresh"),
                       {0.29f * bgPopup->width(), 0.1f * bgPopup->height()}, [this] { onRefresh(nullptr); });
    bgPopup->add(refresh, {bgPopup->width() / 2, 0.85f * refresh->height()});

    const auto list = ListView::create(
        {0.9f * bgPopup->width(), bgPopup->height() - bgTitle->height() - 1.6f * refresh->height()});
    list->setScrollBar(true);
    list->setAnchor({0.5f, 1});
    bgPopup->add(list, ui::at(bgPopup, 0.5f, 0.86f));
    listView = list;

    // `onRefresh` goes on only while this flag is set.
    screens().invitePlayersOpen = true;
    screens().waitFor(Answer::guests, true, 1);
}

// Before the list view exists this returns without taking the answer. Players already invited are
// passed over, but the others keep the index of their record: with three records and the second
// invited, the two rows carry 0 and 2.
void InvitePlayerView::reloadData() {
    if (!listView) return trace("ivp------->chua tao listview");
    screens().takeAnswer(Answer::guests);
    listView->removeRows();
    for (size_t i = 0; i < listInviteData.size(); ++i) {
        if (!listInviteData[i]->invited) listView->append(row(i));
    }
}

Ref<Node> InvitePlayerView::row(size_t index) {
    const auto& player = listInviteData[index];
    const auto row = Panel::create({listView->width(), listView->height() / rowsShown});

    const auto picture = Avatar::createWithClip(IMG_GAMELIST_DEFAULT_AVATAR_PNG);
    picture->setScale(0.6f);
    row->add(picture, {0.3f * picture->width() + 16, row->height() / 2});
    if (player->avatarUrl.empty()) {
        screens().buildAvatarWithID(picture, player->avatar);
    } else {
        screens().buildAvatar(picture, player->avatarUrl);
    }

    const float left = 0.8f * picture->width() + 10;
    const auto name = ui::leftLabel(player->getDisplayName(), 32, colors::black);
    ui::cutToLine(name, 0.43f * row->width());
    row->add(name, {left, 0.74f * row->height()});
    const auto box =
        ui::plate(IMG_POPUP_PROFILE_BTN_CHIP_PNG, Size{0.41f * row->width(), 0.38f * row->height()});
    box->setAnchor({0, 0.5f});
    row->add(box, {left, 0.32f * row->height()});
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, 0.82f);
    box->add(chip, ui::at(box, 0.05f, 0.5f));
    ui::fitBesideChip(Util::addButtonName(box, StringUtil::formatNumber(player->ag), 28, getLanguageFont()));

    const auto line = ui::plate(IMG_CHATHISTORY_LINE_PNG, {row->width(), 0});
    line->setColor({170, 176, 214});
    row->add(line, {row->width() / 2, line->height()});

    const auto invite = ui::textButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("invite"),
                                       {0.26f * bgPopup->width(), 0.1f * bgPopup->height()}, nullptr);
    invite->onClick([this](Node* sender) { onInvite(sender); });
    // The place in `listInviteData`, not among the rows, which differ once somebody has been
    // invited.
    invite->setTag(int(index));
    row->add(invite, {row->width() - invite->width() / 2 - 10, row->height() / 2});
    return row;
}

// The mark is what keeps a later `reloadData` from listing the player again.
void InvitePlayerView::invite(InviteData& player) {
    SocketSend::sendInviteRequest(player.id, stake());
    player.invited = true;
}

void InvitePlayerView::onInvite(Node* sender) {
    ui::clicked();
    // A negative tag becomes a huge number in the cast, so this one test refuses it along with
    // those past the end.
    if (!sender || size_t(sender->tag()) >= listInviteData.size()) return;
    invite(*listInviteData[sender->tag()]);
    // The button's parent is its row. The record stays behind, marked: erasing record 0 would move
    // the others down, and the button with tag 2 would then invite the player who had been at 3.
    listView->removeRow(sender->parent());
}

void InvitePlayerView::onInviteAll() {
    for (auto& player : listInviteData) invite(*player);
    listInviteData.clear();
    reloadData();
}

// Records and rows go together, before the new request, so that no button is left pointing at a
// record that is gone.
void InvitePlayerView::onRefresh(Node*) {
    if (!screens().invitePlayersOpen) return;
    listInviteData.clear();
    listView->removeRows();
    SocketSend::sendInvitesListRequest(stake());
    screens().waitFor(Answer::guests, true, 2);
}
