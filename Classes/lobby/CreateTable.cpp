/*
 * Builds the popup in which a player picks a stake, may set a password, and asks the server for a
 * new table. initView fills levels, then lays out slider, password row and button in that order,
 * as the password row is placed below the slider. The slider and the two round buttons write
 * levelIndex and then call updateInfo, which clamps it and refreshes label and buttons. sendCreate
 * reads the index and the password when the button is tapped.
 */
#include "lobby/CreateTable.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "network/SocketSend.h"
#include "tracking/TrackingManager.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

namespace {

constexpr float stakeY = 0.65f, margin = 50, rowGap = 30;

engine::Ref<engine::Label> rowName(const char* key) {
    return ui::leftLabel(CFS(key), 30, engine::colors::black);
}

}  // namespace

void CreateTable::initView() {
    // Levels with a negative mark are left out. If that leaves none, the whole list is taken after
    // all, so levels is empty only when the config's list is.
    std::copy_if(config().listLtvData.begin(), config().listLtvData.end(), std::back_inserter(levels),
                 [](auto& level) { return level->mark >= 0; });
    if (levels.empty()) levels = config().listLtvData;
    TrackingManager::SendTracking(TRACKING_TYPE::ClickCreateInTable_);

    const engine::Size screen = engine::screenSize();
    setSizeBg(screen.width * 0.75f, screen.height * 0.75f + 20);
    setTitle(StringUtil::upperStr(CFS("txt_create_table")));
    btnOutside->onClick(nullptr);
    initStake();
    initPassword();
    const auto create =
        ui::textButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("ok"), {250, 0}, [this] { sendCreate(); });
    bgPopup->add(create, {bgPopup->width() / 2, create->height() / 2 + 20});
    createButton = create;
    // Comes last, since it uses the stake label and the three buttons made above.
    updateInfo();
}

void CreateTable::initStake() {
    const auto slider =
        engine::Slider::create(IMG_POPUP_SENDGIFT_BGK_MONEY_PNG, IMG_POPUP_SENDGIFT_BKG_TRANS_PNG,
                               IMG_POPUP_CREATETABLE_BKG_SLID_BALL_PNG);
    slider->setSize({bgPopup->width() * 0.65f, slider->height()});
    // Slider positions are indexes into levels, so eight levels give a maximum of 7. An empty list
    // gives 0 instead of -1.
    slider->setMaximum(std::max(0, int(levels.size()) - 1));
    slider->onChange([this](engine::Slider*, engine::SliderEvent event) { updateSlider(event); });
    bgPopup->add(slider, ui::at(bgPopup, 0.5f, stakeY));
    stakeSlider = slider;

    engine::Node* const knob = slider->knob();
    const auto bubble = engine::Sprite::create(IMG_POPUP_CREATETABLE_BKG_MONEY_CREATE_TABLE_PNG);
    knob->add(bubble, {knob->width() / 2, knob->height() + bubble->height() / 2});
    stakeLabel = Util::addButtonName(bubble, "100", 30, getLanguageFont(), {}, ui::at(bubble, 0.5f, 0.6f));

    const auto step = [&](const char* picture, int tag, float x) {
        const auto button =
            engine::Button::create(picture, [this](engine::Node* sender) { onClickSubAdd(sender); });
        button->setTag(tag);
        // A negative x counts button widths from the right edge. In a popup 800 wide, a button of
        // 80 stands at 60 for 0.75 and at 740 for -0.75.
        bgPopup->add(button, {x < 0 ? bgPopup->width() + x * button->width() : x * button->width(),
                              slider->place().y});
        return button;
    };
    minusButton = step(IMG_POPUP_CREATETABLE_CIRCLE_SUB_PNG, 0, 0.75f);
    plusButton = step(IMG_POPUP_CREATETABLE_CIRCLE_ADD_PNG, 1, -0.75f);
}

void CreateTable::initPassword() {
    const engine::Size size{bgPopup->width() * 0.45f, 70};
    const auto box = ui::editBox(size, IMG_LOGIN_EDIT_LOGIN_PNG, CFS("enter_number"), 30, 10);
    const auto tick = engine::CheckBox::create(IMG_POPUP_BASE_BTN_WHITE_PNG, IMG_POPUP_DAILYBONUS_TIK_PNG);
    // The box is centred at 0.55 of the popup's width, and its left edge, at 0.325, is where the
    // tick begins too.
    const float left = bgPopup->width() * 0.55f - size.width / 2;
    const float tickY = stakeSlider->place().y - stakeSlider->height() / 2 - rowGap - tick->height() / 2;
    bgPopup->add(rowName("txt_private_table"), {margin, tickY});
    bgPopup->add(tick, {left + tick->width() / 2, tickY});

    const float boxY = tickY - tick->height() / 2 - rowGap - size.height / 2;
    bgPopup->add(rowName("password"), {margin, boxY});
    box->setMode(engine::InputMode::numeric);
    box->setEnabled(false);
    bgPopup->add(box, {left + size.width / 2, boxY});
    passwordBox = box;
    tick->onChange([this](engine::CheckBox*, bool ticked) {
        ui::clicked();
        isPrivate = ticked;
        passwordBox->setEnabled(ticked);
        // Emptied on either change, so taking the tick away leaves no old password for sendCreate
        // to pass on.
        passwordBox->setText("");
    });
}

void CreateTable::updateSlider(engine::SliderEvent event) {
    if (event != engine::SliderEvent::changed) return;
    levelIndex = stakeSlider->percent();
    updateInfo();
}

void CreateTable::onClickSubAdd(engine::Node* sender) {
    const bool isMore = sender->tag() == 1;
    ui::clicked(levels.empty() ? "" : isMore ? "ClickAdd_%s" : "ClickSub_%s");
    if (levels.empty()) return;
    levelIndex += isMore ? 1 : -1;
    stakeSlider->setPercent(levelIndex);
    updateInfo();
}

void CreateTable::updateInfo() {
    const int last = int(levels.size()) - 1;
    if (last < 0) return createButton->setEnabled(false);
    minusButton->setEnabled(levelIndex > 0);
    plusButton->setEnabled(levelIndex <= 0 || levelIndex < last);
    // onClickSubAdd counts up or down without a bound of its own, so the index is brought into
    // range here before it is used on levels.
    levelIndex = std::clamp(levelIndex, 0, last);
    const LtvData& level = *levels[levelIndex];
    stakeLabel->setText(StringUtil::formatMoneyNumber(level.mark));
    // A minAgCon of 0 lets ag decide: with 0 and 5000 the player needs 5000 chips, with 8000 and
    // 5000 he needs 8000.
    createButton->setEnabled(user().ag >= (level.minAgCon ? level.minAgCon : level.ag));
}

void CreateTable::sendCreate() {
    VUQSocketIO::getInstance()->emitSIOCCC("test",
                                           engine::format("ActionPlayCreate_%d", session().curGameId));
    const std::string password = passwordBox->text();
    if (isPrivate && password.empty()) return screens().showConfirmDialog(CFS("txt_pass_create_private"));
    screens().waitFor(Answer::seat, true, 2);
    // Needs a level to index. With none, updateInfo has disabled the button that leads here.
    SocketSend::sendCreateTable(levels[levelIndex]->mark, "", password);
}
