/*
 * Compares a player's chips with what levels and rooms demand, and turns stakes and limits into
 * short texts and picture numbers. The functions keep no state; offerChips is the one that opens a
 * dialog.
 */
#include "lobby/choice.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/ConfigRecords.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "lobby/gamelist/GameListView.h"
#include "ui/DialogUtil.h"
#include "ui/widgets.h"

bool isAffordable(const LtvData& level, int64_t chips) {
    // One limit is enough to make a range, and then ag no longer counts: with a minimum of 0, a
    // maximum of 5000 and ag 100, even 0 chips suffice. The maximum itself is checked in
    // goodChoice.
    const bool hasRange = level.minAgCon >= 1 || level.maxAgCon >= 1;
    return chips >= (hasRange ? level.minAgCon : level.ag);
}

bool isAffordable(const PrivateData& room, int64_t chips) {
    return chips >= (room.minAgCon ? room.minAgCon : room.mark);
}

int goodChoice(const Records<LtvData>& levels, int64_t chips) {
    // Goes from the end, so the levels have to be in rising order. With ranges 1000-5000 and 4000
    // without a maximum, 4500 chips give index 1 and 2000 give 0.
    for (int i = int(levels.size()) - 1; i >= 0; --i) {
        const LtvData& level = *levels[i];
        const bool isTooRich = level.maxAgCon != 0 && chips > level.maxAgCon;
        if (!isTooRich && chips >= level.minAgCon && isAffordable(level, chips)) return i;
    }
    return -1;
}

std::string stakeText(int64_t stake) {
    return stake <= 100'000 ? StringUtil::formatNumber(stake) : StringUtil::formatMoneyNumber(stake);
}

std::string chipRange(const LtvData& level) {
    const auto shortly = [](int64_t chips) { return StringUtil::formatMoneyNumber(chips); };
    if (level.maxAgCon >= 1) return shortly(level.minAgCon) + "-" + shortly(level.maxAgCon);
    return shortly(level.minAgCon >= 1 ? level.minAgCon : level.ag) + "+";
}

std::vector<int> roomPictures(const Records<PrivateData>& rooms) {
    std::vector<int64_t> stakes;
    for (auto& room : rooms) {
        // Compares with the last stake only, so rooms with equal stakes have to stand together.
        if (stakes.empty() || stakes.back() != room->mark) stakes.push_back(room->mark);
    }
    std::vector<int> pictures;
    for (auto& room : rooms) {
        // Stakes take 1, 2, 3 in turn: rooms at 100, 100, 500, 1000 and 5000 get 1, 1, 2, 3, 1.
        int picture = 3;
        for (size_t i = 0; i < stakes.size(); ++i) {
            if (stakes[i] == room->mark && i % 3 < 2) picture = int(i % 3) + 1;
        }
        pictures.push_back(picture);
    }
    return pictures;
}

void offerChips() {
    const auto openShop = [] {
        // Without a game list the click is only recorded.
        if (GameListView* const games = screens().gameListView) games->onAddGold();
        ui::clicked("ClickShop_%s", nullptr, "test");
    };
    const auto openFreeChips = [] { screens().addPopupFreeChip(); };
    const std::string text = CFS("txt_not_enough_money_gl");
    DialogUtil* const dialog =
        config().isHaveGold
            ? screens().showWarningDialog(text, CFS("txt_free_chips"), openFreeChips,
                                          DIALOG_TYPE::TWO_BUTTONS, CFS("txt_shop"), openShop, "", nullptr, 0)
            : screens().showWarningDialog(text, CFS("txt_shop"), openShop, DIALOG_TYPE::ONE_BUTTON, "",
                                          nullptr, "", nullptr, 0);
    if (dialog) dialog->addButtonClose();
}
