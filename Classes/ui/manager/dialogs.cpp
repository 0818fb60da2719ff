// Dialogs, toasts and the waiting layer, all on top of the scene.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "engine/application.h"
#include "engine/log.h"
#include "ui/DialogUtil.h"
#include "ui/ProgressLayer.h"
#include "ui/layers.h"
#include "ui/manager/GameUIManager.h"
#include "ui/widgets.h"

DialogUtil* GameUIManager::showDialog(const Message& message, int z, int tag) {
    // Without a text there is no dialog, so callers must expect null.
    if (message.text.empty()) return nullptr;
    const auto dialog = DialogUtil::create();
    dialog->setMessage(message.text);
    dialog->setType(message.type, message.buttons[0].text, message.buttons[1].text, message.buttons[2].text);
    dialog->setCallBack1(message.buttons[0].act);
    dialog->setCallBack2(message.buttons[1].act);
    dialog->setCallBack3(message.buttons[2].act);
    // The low_network text overrides the caller's tag, which is how closeLostWarnings finds these
    // dialogs whoever opened them.
    dialog->setTag(message.text == CFS("low_network") ? layers::lostWarningTag : tag);
    engine::scene()->add(dialog, z);
    // Entries whose dialog is gone give null here; dropping them before each addition keeps the
    // list from growing with closed dialogs.
    std::erase_if(listDialog, [](auto& closed) { return !closed.get(); });
    listDialog.push_back(dialog);
    return dialog;
}

void GameUIManager::showConfirmDialog(const std::string& message, bool) {
    showDialog({message, DIALOG_TYPE::ONE_BUTTON, {{CFS("poker_confirm")}}}, layers::highDialog);
}

DialogUtil* GameUIManager::showWarningDialog(const std::string& message, const std::string& text1,
                                             Action action1, DIALOG_TYPE type, const std::string& text2,
                                             Action action2, const std::string& text3, Action action3,
                                             int tag) {
    return showDialog({message, type, {{text1, action1}, {text2, action2}, {text3, action3}}}, layers::dialog,
                      tag);
}

void GameUIManager::showWarningDialogHaveDelayTime(const std::string& message, const std::string& text1,
                                                   Action action1, DIALOG_TYPE type, const std::string& text2,
                                                   Action action2, const std::string& text3, Action action3,
                                                   float seconds, int) {
    DialogUtil* const dialog =
        showDialog({message, type, {{text1, action1}, {text2, action2}, {text3, action3}}}, layers::dialog);
    // An empty message has given no dialog to count down on. The time is cut to whole seconds: 2.9
    // becomes 2.
    if (dialog) dialog->setTimeCountDown(int(seconds), type);
}

DialogUtil* GameUIManager::showWarningDialogHigh(const std::string& message, const std::string& text1,
                                                 Action action1, DIALOG_TYPE type, const std::string& text2,
                                                 Action action2, const std::string& text3, Action action3) {
    return showDialog({message, type, {{text1, action1}, {text2, action2}, {text3, action3}}},
                      layers::highDialog);
}

// Several dialogs can carry the tag at once, hence the loop: each removal uncovers the next one,
// until none is left.
void GameUIManager::closeLostWarnings() {
    while (engine::Node* const warning = engine::scene()->child(layers::lostWarningTag)) warning->remove();
}

void GameUIManager::showToast(const std::string& text) {
    if (text.empty()) return;
    // A new toast replaces the one still rising, so two never overlap.
    engine::scene()->removeChild(layers::toastTag);
    constexpr float aboveSpinner = 70;  // which may come at any time, in the middle of the screen
    constexpr float rise = 50;
    constexpr int longestToast = 1000;  // bytes
    const auto label = ui::leftLabel(StringUtil::cutString(text, longestToast), 30);
    label->setAnchor({0.5f, 0.5f});
    const float lowest = ui::at(0, 0.5f).y + aboveSpinner;
    // With h as the label's height, its top ends at lowest + 10 + 0.6h (half the box) + 0.5h (half
    // the label) + rise. Set equal to the screen's height, this gives the 10 and the 1.1. On a
    // screen 720 high with its middle at 360, lowest is 430 and the text may take 230 / 1.1, about
    // 209. A change to the box's padding below must be carried over to here.
    ui::fitLines(label, {600, (engine::screenSize().height - lowest - rise - 10) / 1.1f}, 30, 18);
    const auto box = ui::notice({label->width() * 1.2f, label->height() * 1.2f + 20});
    box->add(label, box->centre());
    box->run(engine::sequence(engine::moveBy(1.5f, {0, rise}), engine::removeSelf()));
    box->setTag(layers::toastTag);
    // Half the box's height is added so that its lower edge starts at lowest, however many lines
    // the text has.
    engine::scene()->add(
        box, {ui::at(0.5f, 0).x, lowest + box->height() / 2},
        progressLayer ? layers::progress : layers::toast);  // not in the waiting layer's shade
}

// --- Waiting for an answer

void GameUIManager::waitFor(Answer answer, bool autoHide, float seconds) {
    // showProgressLayer leaves a layer that is already up as it is, so one that waits for
    // something else has to go first. A layer for the same answer stays, with the time it was
    // first given.
    if (progressLayer && progressLayer->answer != answer) closeProgressLayer();
    showProgressLayer(autoHide, seconds);
    // There may be no layer, since news on the screen keeps it away. The answer is awaited all the
    // same.
    if (progressLayer) progressLayer->answer = answer;
    awaited = answer;
}

// True once for each wait: the first matching answer ends it, and a repeated or unexpected one
// gets false. The layer closes only if it belongs to this answer, so one put up for something else
// stays.
bool GameUIManager::takeAnswer(Answer answer) {
    if (awaited != answer) return false;
    awaited = Answer::none;
    if (progressLayer && progressLayer->answer == answer) closeProgressLayer();
    return true;
}

// With the waiting layer still up the wait goes on; without it, an answer that comes later is
// refused by takeAnswer.
void GameUIManager::goOn() {
    if (!progressLayer) awaited = Answer::none;
}

void GameUIManager::showProgressLayer(bool autoHide, float seconds) {
    engine::trace("showProgressLayer");
    // The first layer wins: a second call changes neither its hiding nor its time.
    if (progressLayer || engine::scene()->child(layers::newsTag)) return;
    const auto layer = ProgressLayer::create();
    layer->setAutoHide(autoHide, seconds);
    engine::scene()->add(layer, layers::progress);
    progressLayer = layer;
}

void GameUIManager::showProgressLayer_NoCheckConnection(bool autoHide, float seconds) {
    showProgressLayer(autoHide, seconds);
    // This also reaches a layer that was up before the call, not just a new one.
    if (progressLayer) progressLayer->setCheckConnection(false);
}

void GameUIManager::closeProgressLayer() {
    engine::trace("closeProgressLayer");
    if (progressLayer) progressLayer->remove();
    // Must be cleared with the removal, or showProgressLayer would take the old layer for a live
    // one and open no other.
    progressLayer = nullptr;
}
