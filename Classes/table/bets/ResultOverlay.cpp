/*
 * Builds the nodes for both outcomes once, hidden, and lets show() pick among them by the sign of
 * the amount. show() plays the sound, switches the skeletons, refreshes and pops up the picture,
 * and leaves the text to write(). The caller hides the overlay again, and the same nodes serve the
 * next result.
 */
#include "table/bets/ResultOverlay.h"

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/GameView.h"
#include "table/view/layers.h"
#include "ui/Avatar.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// From the middle of the screen. The skeletons frame the picture and the amount at these places.
constexpr Point resultAvatarPlace{0, 70}, resultTextPlace{0, -118}, chipFallPlace{0, -30};
constexpr float resultAvatarScale = 1.5f, resultLineOffset = 33, resultWordSize = 44;
constexpr Color loseWordColor{190, 200, 232};
constexpr ColorA resultShade{0, 0, 0, 128};

}  // namespace

Ref<ResultOverlay> ResultOverlay::addTo(Node* table) {
    const auto overlay = make<ResultOverlay>();
    table->add(overlay, layers::menu - 1);
    return overlay;
}

bool ResultOverlay::init() {
    Panel::init(screenSize());
    setTouchable(true);
    setVisible(false);
    add(ColorLayer::create(resultShade));  // plain colour costs far less than a picture of this size
    const auto put = [this](const auto& node, Point offset) {
        // The panel owns what is added here; the members refer to it only weakly.
        add(node, centre() + offset);
        return node;
    };
    chipFallSkeleton =
        put(GameView::animation(ANIMATION_BAUCUA_CHIPFALLING_CHIP_FALLING_JSON), chipFallPlace);
    winSkeleton = put(GameView::animation(ANIMATION_BAUCUA_WIN_SKELETON_JSON), {});
    loseSkeleton = put(GameView::animation(ANIMATION_BAUCUA_LOSE_SKELETON_JSON), {});

    resultAvatar = put(Avatar::createWithClip(), resultAvatarPlace);
    resultAvatar->setAvtTouchEnabled(false);
    screens().buildMyAvatar(resultAvatar);

    winLabel = put(Label::withBitmapFont("", FONTS_FONTWIN_FONTWIN_FNT), resultTextPlace);
    loseLabel = put(Label::withBitmapFont("", FONTS_FONTLOSE_FONTLOSE_FNT), resultTextPlace);
    wordLabel = put(ui::label("", resultWordSize), resultTextPlace + Point{0, resultLineOffset});
    return true;
}

void ResultOverlay::show(int64_t amount) {
    // Leaves before the sound, with the overlay as it was.
    if (amount == 0) return;
    const bool isWin = amount > 0;
    SoundManager::playSFX(isWin ? SOUNDS_BAUCUA_WIN_BAUCUA_MP3 : SOUNDS_BAUCUA_LOSE_BAUCUA_MP3);
    setVisible(true);
    for (Skeleton* const skeleton : {winSkeleton.get(), chipFallSkeleton.get(), loseSkeleton.get()}) {
        // The loss skeleton needs the opposite of the other two: a win gives true, true, false in
        // the order of the list, a loss false, false, true.
        skeleton->setVisible(isWin != (skeleton == loseSkeleton));
        if (skeleton->isVisible()) skeleton->play("animation", false);
    }
    // A guest's seat may show another face than the one that his session picked.
    const GameView* const table = screens().gameView;
    // The table or my player may be missing; the picture then stays as it is.
    const PlayerView* const seat = table && table->me ? table->me->view.get() : nullptr;
    if (seat) resultAvatar->setTexture(seat->avatar->getTexture());
    resultAvatar->setColorAvatar(isWin ? colors::white : colors::gray);
    // Starts from 0 so that a later result pops up anew; backOut overshoots 1.5 a little before it
    // settles.
    resultAvatar->setScale(0);
    resultAvatar->run(backOut(scaleTo(0.3f, resultAvatarScale)));
    write(isWin, amount);
}

void ResultOverlay::write(bool isWin, int64_t amount) {
    // Both are set, as the last result may have shown the other one.
    winLabel->setVisible(isWin);
    loseLabel->setVisible(!isWin);
    Label* const label = isWin ? winLabel : loseLabel;
    label->setAlign(Align::centre);
    const std::string money = StringUtil::formatMoneyNumber(amount);
    // In English one label carries the word and the amount on two lines, so nothing has to move.
    if (chosenLanguage() == "EN") return label->setText(format(isWin ? "WIN\n+%s" : "LOSE\n%s", money));

    label->setText(isWin ? "+" + money : money);
    // The amount goes 33 down while the word stands 33 up: they lie at -151 and -85 from the
    // middle.
    label->setPlace(centre() + resultTextPlace - Point{0, resultLineOffset});
    wordLabel->setText(isWin ? CFS("txt_win") : CFS("txt_lost"));
    wordLabel->setColor(isWin ? ui::gold : loseWordColor);
}
