// A seat on the table: picture, name, money, and what happens there. A game's own seat derives from it, adds
// its decorations in `initView`, and stands in the game's row.
//
// Its origin is the middle of the picture.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/label.h"
#include "engine/node.h"
#include "engine/particles.h"
#include "engine/picture.h"
#include "engine/progress.h"
#include "ui/Avatar.h"

class PlayerView : public engine::Node {
public:
    static engine::Ref<PlayerView> create();
    bool init();
    virtual void initView() {}

    void setName(const std::string& text);
    using Node::setName;
    void setMoney(int64_t amount);  // ends a roll to any other amount
    void setReady(bool ready) { setDark(!ready); }
    void setBoLuot(bool passed) { setDark(passed); }
    void setDark(bool dark);
    void updateVip(int) {}
    void setTochCallBack(std::function<void()> tapped) { touchCallback = std::move(tapped); }

    void startTurn(float seconds);
    void endTurn(bool runCallback);
    void setEndTurnCallBack(std::function<void()> ended) { endTurnCallback = std::move(ended); }

    // An amount won or lost, shown on the name plate for a moment.
    void effectChangeMoney(int64_t delta);
    void effectTextFly(const std::string& text, bool negative);
    void hideAmount();

    // Places are in the world; (0, 0) leaves the badge where it is.
    void setNumCard(int count, engine::Point place, float scale);
    void placeNumCard(engine::Point place);
    void passTurn(bool show, engine::Point place, float seconds);  // seconds <= 0: stays

    // What a game's seat may show in its own way.
    virtual void updateMoney(int64_t newAmount, int64_t oldAmount, bool effect);
    virtual void removeFlyingChips() {}  // that are to change the shown money when they land
    virtual void setTrangThai(int) {}
    virtual void setPoint(int) {}
    virtual void setPoint(int points, bool isMe);
    virtual void setTypePlayer(bool) {}
    virtual void setDealer(bool, bool) {}
    virtual void updatePlayerAvata(const std::string& login);  // sizes the picture

    std::function<void()> touchCallback, endTurnCallback;
    float avatarBaseScale = 1;
    engine::Weak<Avatar> avatar;
    engine::Weak<engine::NineSlice> nameBar, scoreBox;
    engine::Weak<engine::Label> nameLabel, moneyLabel, cardCountLabel, scoreLabel;
    engine::Weak<engine::Progress> turnRing;
    engine::Weak<engine::Node> turnMarker;
    engine::Weak<engine::Emitter> turnSpark;
    engine::Weak<engine::Sprite> cardCountBadge, passMark;

protected:
    static bool isMe(const std::string& login);
    void rollMoney(int64_t from, int64_t to);

private:
    void initProgressTimer();
    void fitMoney();

    int64_t moneyTarget = 0;  // what the label shows, or rolls to
};
