// The back button, the three pages of rules, and the menu.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "games/slot/SlotView.h"
#include "network/SocketSend.h"
#include "popups/social/SystemMessage.h"
#include "tracking/TrackingManager.h"
#include "ui/DialogUtil.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int rulePageCount = 3;
constexpr float ruleTitleDrop = 47.5f, ruleMargin = 60, menuSlideTime = 0.2f;
constexpr const char* rulePageName = "page";

}  // namespace

void SlotView::onBackClick(Node*) {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickBack_);
    ui::clicked();
    hideGroupMenu();
    // Without free spins left it leaves at once; otherwise the player is asked first, with the
    // number that is left.
    if (freeSpinLeft < 1) return SocketSend::sendBackGame();
    DialogUtil* const dialog = screens().showWarningDialog(format(CFS("txt_leave_fs"), freeSpinLeft),
                                                           CFS("txt_leave_now"), SocketSend::sendBackGame,
                                                           DIALOG_TYPE::TWO_BUTTONS, CFS("txt_leave_play"));
    if (dialog) dialog->addButtonClose();
}

// The common menu, below the ticker.
void SlotView::showGroupMenu() {
    GameView::showGroupMenu();
    const Size size = nodeGroupMenu->size();
    // Puts the menu's upper edge at the ticker's lower one. With a screen 720 high, a menu of 400
    // and a ticker of 40, its middle is at 480.
    const float y = screenSize().height - size.height / 2 - SystemMessage::getInstance()->height();
    // Ends any movement that the common menu has begun, which would compete with this one. It then
    // slides in from beyond the left edge until its side touches that edge.
    nodeGroupMenu->stopActions();
    nodeGroupMenu->setPlace({-size.width, y});
    nodeGroupMenu->run(moveTo(menuSlideTime, {size.width / 2, y}));
}

// --- Rules

void SlotView::showRule() {
    if (!bgRule) buildRules();
    // A closing sequence may still be running, and its final hide() would make the reopened popup
    // vanish.
    bgRule->stopActions();
    bgRule->setVisible(true);
    bgRule->setScale(0.8f);
    bgRule->run(sequence(scaleTo(0.2f, 1.1f), scaleTo(0.1f, 1)));
}

// Runs on the first opening only. Closing hides the popup rather than removing it, so the page
// last read is still there next time.
void SlotView::buildRules() {
    const auto popup = Node::create();
    add(popup, ui::at(0.5f, 0.5f), slot::layer::rules);
    bgRule = popup;
    const auto blocker = ui::shade(screenSize() * 2);
    popup->add(blocker);

    const auto panel = Sprite::create(slot::picture(BKG_POPUP_RULE_PNG));
    const auto [width, height] = panel->size();
    // Only ever shrinks: a panel 1000 wide on a screen of 848 gets 848 / 1060 = 0.8.
    panel->setScale(std::min(1.f, screenSize().width / (width + ruleMargin)));
    popup->add(panel);
    bgPopupRule = panel;
    panel->add(ui::label(CFS("txt_rule_table"), 35, slot::gold), {width / 2, height - ruleTitleDrop});
    // Has no picture until setData() at the end, which finds it by its name below bgPopupRule;
    // both must be in place before that call.
    const auto page = Sprite::create();
    page->setName(rulePageName);
    panel->add(page, panel->centre());

    const auto hidePopup = [this] {
        bgRule->run(sequence(scaleTo(0.1f, 1.1f), scaleTo(0.2f, 0.8f), hide()));
    };
    const auto cross =
        ui::button(IMG_POPUP_BASE_BTN_CLOSE_PNG, hidePopup, "ClickCloseGuide_%s", SOUNDS_CLOSE_POPUP_MP3);
    panel->add(cross, {width - 0.45f * cross->width(), height - 0.2f * cross->height()});
    for (const int way : {-1, 1}) {
        // rulePage is read at the tap, so one handler serves every page. Both arrows use the left
        // one's picture, flipped for the right.
        const auto arrow = ui::button(
            slot::picture(BTNLEFT_PNG), [this, way] { setData(rulePage + way); },
            way < 0 ? "ClickTurnLeft_%s" : "ClickTurnRight_%s");
        arrow->setFlipX(way > 0);
        arrow->setName(way < 0 ? "previous" : "next");
        panel->add(arrow, {width / 2 + float(way) * width / 8, arrow->height() / 3});
    }
    setData(rulePage);
}

void SlotView::setData(int page) {
    // Wraps round at both ends: back from page 1 asks for 0 and gets 3, on from page 3 asks for 4
    // and gets 1.
    rulePage = page < 1 ? rulePageCount : page > rulePageCount ? 1 : page;
    bgPopupRule->child<Sprite>(std::string_view(rulePageName))
        ->setPicture(slot::picture(format(RULE_D_PNG, rulePage)));
}
