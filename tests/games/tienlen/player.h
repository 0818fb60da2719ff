// Someone who plays Tien Len with his finger: he looks at the table, taps cards and buttons, and nothing
// else.
#pragma once

#include "games/tienlen/TienLenGameView.h"
#include "practice/games/tienlen_rules.h"
#include "table/Player.h"
#include "tests/support/game_fixture.h"
#include "ui/BasePopup.h"
#include "ui/DialogUtil.h"
#include "ui/ProgressLayer.h"
#include "ui/manager/popups.h"

struct TienLenFixture : GameFixture {
    using GameFixture::GameFixture;

    static TienLenGameView* view() { return engine::as<TienLenGameView>(screens().gameView.get()); }
    static bool isMyTurn() {
        return view() && view()->me && view()->playButton->isShown() && !view()->handBusy;
    }

    // Tries every card until those that he wants are raised, as the table raises some by itself.
    void choose(const std::vector<int>& wanted) {
        for (int tries = 0; tries < 3 && isMyTurn(); ++tries) {
            for (auto& card : CardList(view()->me->cards)) {
                if (!isMyTurn()) return;
                const bool isWanted = std::count(wanted.begin(), wanted.end(), card->code) > 0;
                if (card->isSelected == isWanted) continue;
                bench.tap(card->toWorld({0.2f * card->width(), 0.4f * card->height()}));
            }
        }
    }

    void takeTurn() {
        using namespace practice::tienlen;
        Cards hand, toBeat;
        for (auto& card : view()->me->cards) hand.push_back(card->code);
        for (auto& card : view()->tableCards) toBeat.push_back(card->code);
        sort(hand);
        const bool isFirst =
            view()->playedCards.empty() && std::count(hand.begin(), hand.end(), threeOfSpades);
        const auto cards = practice::tienlen::choose(hand, toBeat, false, isFirst ? threeOfSpades : 0);
        choose(cards);
        if (!isMyTurn()) return;
        bench.tap(cards.empty() ? view()->passButton.get() : view()->playButton.get());
    }

    // Past bonuses, news and offers.
    void findTable() {
        for (auto& row : popupRows()) {
            if (BasePopup* const popup = row.live ? row.live() : nullptr) popup->onBack();
        }
        if (bench.shows("img/lobby/btn_playnow.png") && !screens().progressLayer) {
            bench.tap("img/lobby/btn_playnow.png");
        } else if (isIconThere()) {
            bench.tap("img/logo/9009.png");
        }
    }
    // The icons slide in.
    bool isIconThere() const {
        const engine::Node* const icon = bench.find("img/logo/9009.png");
        return icon && icon->worldPlace().x < engine::screenSize().width && !screens().progressLayer;
    }

    // What there is to do at this moment: reading news, taking a seat, playing.
    void act() {
        const auto& dialogs = screens().listDialog;
        if (std::any_of(dialogs.begin(), dialogs.end(), [](auto& dialog) { return dialog.get(); })) {
            if (bench.shows("OK")) bench.tap("OK");
        } else if (isMyTurn()) {
            takeTurn();
        } else if (!view()) {
            findTable();
        }
        pace > 0 ? bench.step(pace) : bench.run(0.3);
    }
    float pace = 0;  // seconds in a frame, for whoever only wants the result

    // To the end of the next round that is seen from its start. False if that never comes.
    bool playRound(double atMost = 600) {
        const double end = bench.now() + atMost;
        const auto isPlaying = [] { return view() && view()->stateGame == GameView::PLAYING; };
        while (!isPlaying() && bench.now() < end) act();
        while (isPlaying() && bench.now() < end) act();
        return bench.now() < end;
    }
};
