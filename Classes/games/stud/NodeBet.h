// My buttons at the five-card stud table: a row at the lower edge, and the raise panel. In my turn they act
// at once; before it they hold a choice, which is sent when the turn comes. The table tells the panel
// everything that it knows.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/touch.h"
#include "engine/widget.h"
#include "network/pending.h"
#include "table/bets/HeldChoices.h"
#include "table/bets/RaiseSlider.h"

class NodeBet : public engine::Layer {
public:
    enum class Choice { check, checkFold, fold, call, callAny };

    static engine::Ref<NodeBet> create() { return engine::make<NodeBet>(); }
    bool init();

    // --- From the table
    void setValue(int64_t min, int64_t max);  // of a raise
    void updatePotValue(int64_t pot) { potValue = pot; }
    void updateStatusButton(bool isPlaying, int64_t bigBet, int64_t myBet, bool isMine);  // at every turn
    void offerOpeningBet(int64_t missing);      // after that, where I may not check
    void setVisibleAllButtonBet(bool visible);  // also drops the held choice and closes the raise panel
    void takeRefusal();
    std::vector<std::string> captions() const;  // of the row's buttons; hidden ones say nothing
    void restWhatChanged(const std::vector<std::string>& before);

    // --- Taps
    void onCheckClick();
    void onFordClick();
    void onCallClick();
    void onCheckFordClick();
    void onCallAnyClick();
    void onBetClick();
    void onConfirmClick();
    void onAllInClick();
    void on1per2Click();
    void on1per4Click();
    // No button has these.
    void on1PotClick();
    void on1per8Click();
    void onAdd2MarkClick();
    void onSub2MarkClick();
    void calculator_chip_addsub(int direction);  // 1 is up

    int64_t getCurrentBet() const { return nodeRaise->amount(); }
    void setCurrentBet(int64_t amount) { nodeRaise->setAmount(amount); }

    int64_t minBet = 0, maxBet = 0;
    int64_t potValue = 0;
    int64_t potBet = 0;         // that the quick bets divide
    int64_t allInValue = 0;     // my stack
    int64_t lastCallValue = 0;  // the most that I was asked to call in this street
    bool isMyTurn = false;
    bool isClick = false;  // the raise panel is open, and I have not decided
    HeldChoices<Choice> held;
    Pending move;  // mine of this turn

    engine::Weak<RaiseSlider> nodeRaise;
    engine::Weak<engine::Button> btnFold, btnCheckFold, btnCall, btnCheck, btnBet, btnConfirm, btnRaise,
        btnAllIn, btnCallAny;
    engine::Weak<engine::Sprite> icFold, icCall, icRaise, icCheck;
    engine::Weak<engine::Label> lbCall, lbBet;

private:
    using Handler = void (NodeBet::*)();

    void initSlider();
    void initBtnBet();
    engine::Ref<engine::Button> makeButton(const char* picture, const std::string& text, engine::Size size,
                                           Handler handler);
    void setCallCaption(const std::string& text);
    int64_t showAmountToCall(int64_t missing);
    void setVisibleCheckbox(bool visible);  // else the icons
    void showRow(std::initializer_list<engine::Button*> shown);
    void sendHeldChoice();
    void choose(Choice choice, void (*send)());
    void raise(const char* report, int64_t amount);
};
