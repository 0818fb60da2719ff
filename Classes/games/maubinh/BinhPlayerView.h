// A seat at the Mau Binh table: a change of its money flies as a heap of chips, to or from the table's
// middle.
#pragma once

#include <vector>

#include "engine/skeleton.h"
#include "table/PlayerView.h"

class BinhPlayerView : public PlayerView {
public:
    void updateMoney(int64_t newAmount, int64_t oldAmount, bool effect) override;
    void removeFlyingChips() override;
    void effectLigtAvatar(int64_t newAmount, int64_t oldAmount, bool effect);

    std::vector<engine::Weak<engine::Skeleton>> shootingTanks;  // of his last scoop
};
