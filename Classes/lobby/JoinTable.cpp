/*
 * Shows a password field and a join button for the table whose id the session holds in
 * passTableId. The id is read at the tap, not when the popup is built, so it must be set by then.
 * Joining sends id and password and closes the popup, while the close button first clears
 * isCheckPass.
 */
#include "lobby/JoinTable.h"

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/editbox.h"
#include "network/SocketSend.h"
#include "ui/widgets.h"

void JoinTable::initView() {
    setSizeBg(ui::at(0.6f, 0.5f));
    setTitle(CFS("join"));
    btnOutside->onClick(nullptr);
    btnClose->onClick([this](engine::Node*) {
        session().isCheckPass = false;  // the next refusal is about another table
        onBack();
    });

    const auto box =
        ui::editBox({bgPopup->width() * 0.42f, 70}, IMG_POPUP_PROFILE_BKG_WHITE_PNG, CFS("password"), 30, 10);
    box->setTextColor(engine::colors::black);
    box->setMode(engine::InputMode::numeric);
    bgPopup->add(box, ui::at(bgPopup, 0.6f, 0.5f));
    // Ends 30 to the left of the box, though it is the box's child.
    box->add(ui::rightLabel(CFS("password"), 30, engine::colors::black), {-30, box->height() * 0.45f});

    const auto join = ui::textButton(
        IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("join"), {bgPopup->width() * 0.25f, 0},
        [this, box = box.get()] {
            SocketSend::sendJoinTable(session().passTableId, box->text());
            onBack();
        },
        "ClickJoinTable_%s");
    bgPopup->add(join, {bgPopup->width() / 2, join->height() / 2 + 30});
}
