// How much a seat has bet in this round.
#pragma once

#include <cstdint>
#include <string>

#include "engine/label.h"
#include "engine/picture.h"

class BoxBetMoney : public engine::Node {
public:
    static engine::Ref<BoxBetMoney> create();
    bool init();

    // Below 1 it hides, at once or a second later.
    void setValue(int64_t amount, bool hideLater = false, bool effect = false);
    void setValue2(int64_t amount, bool effect, const std::string& caption);
    int64_t getValue() const { return value; }
    void ChipEffect();  // a chip drops onto chipTarget
    void typeRight();   // chipTarget stands on the right

    int64_t value = 0;
    engine::Weak<engine::NineSlice> background;
    engine::Weak<engine::Label> amountLabel;
    // The owner may set these.
    std::string chipEffectPicture;
    engine::Weak<engine::Node> chipTarget, chipMarker;
    engine::Weak<engine::Label> captionLabel;
};
