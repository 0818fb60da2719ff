// Every shared widget and dialog as pictures.
#include "tests/support/gallery.h"
#include "core/StringUtil.h"
#include "engine/application.h"
#include "engine/format.h"
#include "tests/support/screens_fixture.h"
#include "ui/Avatar.h"
#include "ui/BasePopup.h"
#include "ui/DialogUtil.h"
#include "ui/NodeBackground.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// A small popup with the parts that the shared frame offers: a title, three tabs and a button. The
// actions are null because only the look matters here.
class Framed : public PopupOf<Framed> {
public:
    void initView() {
        setTitle(StringUtil::upperStr(CFS("setting")));
        addTab(CFS("ok"), {180, 400}, nullptr);
        addTab(CFS("label_cancel"), {480, 400}, nullptr);
        addTab(CFS("txt_send"), {780, 400}, nullptr);
        bgPopup->add(ui::textButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("ok"), {218, 0}, nullptr),
                     ui::at(bgPopup, 0.5f, 0.15f));
    }
};

class Full : public PopupOf<Full> {
public:
    void initView() { setPopupFull(CFS("txt_free_chips"), true); }
};

class Gallery : public GalleryOf<ScreensFixture> {
protected:
    // The parameter of the suite sets screen and language, so each test draws its pictures once
    // for every edition. The background is added first and so lies behind whatever a test adds.
    Gallery() : GalleryOf("ui", screen(), GetParam().language) {
        bench.add(NodeBackground::create(IMG_BKG_DEFAULT_JPG));
        GamePlayManager::getInstance()->user->ag = 1'234'567;
    }

    // No text is wider than the button or panel that carries it.
    void expectTextsToFit(const Node* node) {
        // Goes down the whole tree and measures each label against its direct parent only. A
        // parent of width 0 is a mere holder without an area of its own, so its labels are not
        // measured, but its children are still visited.
        for (auto& child : node->children()) {
            const auto label = dynamic_cast<Label*>(child.get());
            if (label && node->width() > 0) {
                EXPECT_LE(label->box().size.width, node->width()) << label->text();
                EXPECT_LE(label->box().size.height, node->height()) << label->text();
            }
            expectTextsToFit(child);
        }
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Ui, Gallery, editions(), editionName);

TEST_P(Gallery, Dialogs) {
    const std::string texts[] = {CFS("ok"), CFS("txt_free_chips"), CFS("txt_shop")};
    for (const DIALOG_TYPE type :
         {DIALOG_TYPE::ONE_BUTTON, DIALOG_TYPE::TWO_BUTTONS, DIALOG_TYPE::THREE_BUTTONS}) {
        DialogUtil* const dialog = screens.showWarningDialog(
            CFS(type == DIALOG_TYPE::THREE_BUTTONS ? "txt_not_enough_money_gl" : "has_mail_show_gold"),
            texts[0], nullptr, type, texts[1], nullptr, texts[2]);
        // The countdown adds its seconds to a button's text, so this is the widest that text gets
        // and the case worth measuring.
        if (type == DIALOG_TYPE::TWO_BUTTONS) dialog->setTimeCountDown(9, type);
        if (type == DIALOG_TYPE::THREE_BUTTONS) dialog->addButtonClose();
        bench.run(0.5);
        expectTextsToFit(dialog->bgDialog);
        // The type's number goes into the name, so the three pictures do not overwrite each other.
        picture(format("dialog%d", int(type)).c_str());
        // The dialog is closed and the scene moved on a step before the next one opens, so that
        // each picture shows one dialog.
        dialog->onClose();
        bench.step();
    }
    std::string longText;
    // Six copies of a sentence make a text much longer than usual. It is only pictured, not
    // measured.
    for (int i = 0; i < 6; ++i) longText += CFS("has_mail_show_gold") + " ";
    screens.showConfirmDialog(longText);
    bench.run(0.5);
    picture("dialogLong");
}

TEST_P(Gallery, Popups) {
    bench.add(Framed::create(EFFECT_TYPE::ZOOM));
    bench.run(0.6);
    expectTextsToFit(Framed::getInstance()->bgPopup);
    picture("popup");
    // The first popup has to be gone before the full one slides in, hence the second wait of 0.6
    // seconds.
    Framed::getInstance()->onBack();
    bench.run(0.6);
    bench.add(Full::create(EFFECT_TYPE::SLIDE));
    bench.run(0.6);
    picture("popupFull");
}

TEST_P(Gallery, Notices) {
    screens.showToast(CFS("reconnecting"));
    bench.run(0.2);
    picture("toast");
    screens.showToast(CFS("txt_noti_free_chip") + " " + CFS("has_mail_show_system"));
    // Sixteen seconds lie between the 15 at which the network icon appears and the 20 at which the
    // reconnecting message comes, so the picture shows the icon without the message.
    GamePlayManager::getInstance()->timeWithoutPacket = 16;
    screens.checkReconnect();
    bench.run(0.2);
    picture("network");
    screens.showProgressLayer(true, 10);
    // This outlasts the toast from before, which is gone after about 1.6 seconds. The next toast
    // is then drawn together with the wait.
    bench.run(1.6);
    screens.showToast(CFS("reconnecting"));
    bench.run(0.2);
    picture("progress");
    screens.closeProgressLayer();
    screens.showInputText("1");
    bench.run(0.5);
    picture("phone");
}

TEST_P(Gallery, Players) {
    const auto panel = ui::plate(IMG_POPUP_BASE_BKG_POPUP_PNG, {900, 420});
    bench.add(panel, ui::at(0.5f, 0.5f));
    // Five players stand 170 apart, and each shows another case: even ones have a clipped avatar
    // and a long name, odd ones a plain avatar and a short name. Number 2 gets a picture of its
    // own and number 4 is drawn with setOpacity. The stars are drawn for the levels 0, 3, 6, 9 and
    // 12.
    for (int i = 0; i < 5; ++i) {
        const auto avatar = i % 2 ? Avatar::create() : Avatar::createWithClip();
        if (i == 2) avatar->setTexture(Texture::of(IMG_BKG_DEFAULT_JPG));
        if (i == 4) avatar->setOpacity(true);
        panel->add(avatar, {110.f + i * 170, 290});
        const auto stars = Node::create();
        panel->add(stars, {50.f + i * 170, 200});
        screens.updateStarVip(i * 3, stars, {8, 0}, 2);
        // The box of 140 is narrower than the distance between two players, so a long name must
        // stay within it or run into its neighbour.
        Label* const name = screens.addShowFullName(i % 2 ? "Sokha" : "A player with a long name", panel,
                                                    {140, 40}, {110.f + i * 170, 160}, 24, 1);
        name->setTextColor(colors::black);
    }
    panel->add(ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("txt_free_chips"), {218, 0}, nullptr),
               {170, 70});
    panel->add(ui::textButton(IMG_POPUP_BASE_BTN_ORANGE_PNG, CFS("ok"), {218, 0}, nullptr), {450, 70});
    bench.run(0.3);
    picture("players");
}
