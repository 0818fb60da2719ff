#include "ui/ProgressLayer.h"

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/picture.h"
#include "ui/DialogUtil.h"
#include "ui/widgets.h"

namespace {

// A coin that turns about its vertical axis, with a ring that swings on it.
engine::Ref<engine::Node> spinner() {
    constexpr float turn = 0.75f;
    auto spinner = engine::Node::create();
    const auto coin = engine::Sprite::fromFrame(IMG_COMMON_IC1_PNG);
    coin->run(engine::forever(engine::sequence(engine::scaleTo(turn, 0, 1), engine::scaleTo(turn, 1, 1))));
    spinner->add(coin);
    const auto ring = engine::Sprite::fromFrame(IMG_COMMON_IC2_PNG);
    ring->run(engine::forever(engine::sequence(engine::rotateBy(turn, 200), engine::rotateBy(turn, -200))));
    spinner->add(ring);
    return spinner;
}

}  // namespace

engine::Ref<ProgressLayer> ProgressLayer::create() {
    return engine::make<ProgressLayer>();
}

bool ProgressLayer::init() {
    const auto dim = engine::ColorLayer::create({0, 0, 0, 255});
    dim->setOpacity(0);
    dim->run(engine::fadeTo(0.3f, 120));
    add(dim);
    add(ui::touchCatcher());
    const auto wheel = spinner();
    wheel->setScale(0.01f);
    wheel->run(engine::scaleTo(0.3f, 1));
    add(wheel, ui::at(0.5f, 0.5f));
    setUpdating(true);
    return true;
}

ProgressLayer* ProgressLayer::setAutoHide(bool hide, float seconds) {
    autoHide = hide;
    autoHideTime = seconds;
    return this;
}

ProgressLayer* ProgressLayer::setCheckConnection(bool check) {
    checkConnection = check;
    return this;
}

void ProgressLayer::setOKcallback(std::function<void()> action, const std::string&) {
    okCallback = std::move(action);
}

void ProgressLayer::update(float seconds) {
    if (elapsedTime == -1) {
        if (!question) askToReconnect();  // closed with other warnings, it left him no way out
        return;
    }
    elapsedTime += seconds;
    if (elapsedTime <= (autoHide ? autoHideTime : screens().timeOutProgress)) return;
    elapsedTime = -1;
    if (autoHide) {
        screens().closeProgressLayer();
    } else {
        askToReconnect();
    }
}

void ProgressLayer::askToReconnect() {
    // The answer may come while the question is still there; then there is nothing left to close or to mend.
    const auto close = [layer = engine::Weak<ProgressLayer>(this)] {
        if (!layer) return false;
        screens().closeProgressLayer();
        screens().goOn();
        return true;
    };
    // The new login waits under a layer of its own, so this one goes first.
    const auto reconnect = [close, act = okCallback] {
        if (!close()) return;
        if (act) return act();
        session().isLoggingIn = false;
        screens().reconnectGame();
    };
    question = screens().showWarningDialogHigh(CFS("low_network"), CFS("ok"), reconnect,
                                               DIALOG_TYPE::TWO_BUTTONS, CFS("label_cancel"), close);
}
