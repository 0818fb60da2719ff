/*
 * Moves queued notices through the ticker bar. addNoti queues a text and calls showNoti when the
 * bar is idle; showNoti runs the label across and ends in hide, which drops the shown text and
 * calls showNoti again. The front of the queue is the notice on show, and isShowing keeps addNoti
 * from starting a second one. No notice starts while the login screen is up; waitForPlayer resumes
 * the queue afterwards.
 */
#include "popups/social/SystemMessage.h"

#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "lobby/LoginView.h"
#include "resources/ResourceCatalogue.h"
#include "table/view/GameView.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace {

constexpr float barHeight = 45, textScale = 0.8f;
constexpr float speed = 142;  // a notice takes a second for so many points of half the bar and its own width
constexpr int longestNotice = 1000;  // bytes
constexpr size_t longestQueue = 50;
constexpr int barTag = 6996, clipTag = 12111;
constexpr float aboveAllElse = 2147483648.f;

}  // namespace

SystemMessage* SystemMessage::getInstance() {
    static auto* const ticker = [] {
        auto* const ticker = new SystemMessage;
        // The extra reference keeps the pointer valid even if the scene lets go of the node.
        ticker->retain();
        ticker->initView();
        engine::scene()->add(ticker, layers::ticker);
        ticker->setGlobalZ(aboveAllElse);
        return ticker;
    }();
    return ticker;
}

void SystemMessage::initView() {
    const engine::Size size{engine::screenSize().width / 2, barHeight};
    setSize(size);
    const auto bar = ui::plate(IMG_GAMELIST_BG_NOTI_PNG, size);
    bar->passOpacity();
    bar->setOpacity(0);
    bar->setTag(barTag);
    add(bar);
    this->bar = bar;

    const auto window = ui::plate(IMG_GAMELIST_BG_NOTI_PNG, {size.width * 0.85f, size.height});
    window->setPlace({-10, 0});
    window->setOpacity(200);
    stencil = window;
    const auto clip = engine::ClipNode::create(window);
    clip->setThreshold(0.1f);
    clip->setTag(clipTag);
    clip->passOpacity();
    bar->add(clip, ui::at(bar, 0.55f, 0.5f));
    this->clip = clip;

    const auto text = engine::Label::create("", "", 32);
    text->setAnchor({0, 0.5f});
    text->setTextColor(ui::gold);
    text->setScale(textScale);
    clip->add(text);
    label = text;

    const auto speaker = engine::NineSlice::create(IMG_GAMELIST_IC_LOA_PNG);
    bar->add(speaker, {speaker->width(), size.height / 2});
    icon = speaker;
}

void SystemMessage::addNoti(const std::string& text) {
    // A full queue drops the new notice, and the fifty include the one on show.
    if (!config().is_bl_salert || queue.size() >= longestQueue) return;
    queue.push_back(text);
    if (!isShowing) showNoti();
}

void SystemMessage::showNoti() {
    if (!config().is_bl_salert) queue.clear();  // it was on for whoever played before
    // This can't recurse for ever: in both cases hide returns before it would call showNoti again.
    if (screens().loginView || queue.empty()) return hide(false);
    if (screens().gameView) {
        setYPosition(engine::screenSize().height - height() / 2, false);
    } else {
        setYPosition(0, true);
    }
    isShowing = true;
    bar->setVisible(true);
    // A fade from fadeAway may still run, and its last step would hide the bar under the new
    // notice.
    bar->stopActions();
    bar->setOpacity(255);

    const float start = bar->width() / 2;
    label->setText(StringUtil::cutString(queue.front(), longestNotice));
    label->stopActions();
    label->setPlace({start, 0});
    const float end = -start - label->width();
    // A bar 640 wide and a label 500 wide give start 320 and end -820, so the move takes 820 /
    // 142, about 5.8 seconds.
    label->run(engine::sequence(engine::wait(0.1f), engine::moveTo(-end / speed, {end, 0}),
                                engine::wait(0.2f), [this] { hide(false); }));
}

void SystemMessage::hide(bool immediately) {
    isShowing = false;
    if (screens().loginView || immediately) waitForPlayer();
    // The notice stays at the front of the queue, so it starts from the beginning when the bar
    // comes back.
    if (immediately) {
        bar->stopActions();
        label->stopActions();
        bar->setVisible(false);
        return;
    }
    if (queue.empty() || screens().loginView) return fadeAway();
    queue.erase(queue.begin());
    if (queue.empty() && !standingText.empty()) queue.push_back(standingText);
    showNoti();
}

void SystemMessage::fadeAway() {
    bar->run(engine::sequence(engine::fadeOut(0.5f), engine::hide()));
}

// Goes on when the login screen is gone.
void SystemMessage::waitForPlayer() {
    every(0.5f, "waitForPlayer", [this](float) {
        if (screens().loginView) return;
        stopTick("waitForPlayer");
        // addNoti may have started a notice since the last tick.
        if (!isShowing && !queue.empty()) showNoti();
    });
}

void SystemMessage::setYPosition(float y, bool inLobby) {
    // The game list is refreshed under an open table, too.
    if (!bar || (inLobby && screens().gameView)) return;
    // In the lobby y is ignored.
    bar->setPlace(inLobby ? ui::at(0.55f, 0.82f) : engine::Point{engine::screenSize().width / 2, y});
}
