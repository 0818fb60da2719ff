// What the Shan tables work out themselves. Hands are scored by the server.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace shan {

inline constexpr const char* houseName = "SystemDealer";
inline constexpr size_t mostCards = 3, mostEntries = 20;  // of a hand; of a list of hands

// A hand's value is its points, 0 to 9, or one of these.
enum HandValue { straight = 11, straightFlush, faceCards, threeOfAKind };
int tinhDiem(int scoreCode);
bool isShan(int value, size_t cardCount);  // 8 or 9 points in two cards

std::vector<int> tinhTien(int64_t amount);  // how many of each chip, from 500,000,000 down to 100

// The timed table reads scores and counts chips in the same way.
inline constexpr auto tinhDiem2 = tinhDiem;
inline constexpr auto tinhTien2 = tinhTien;

// The five plain bet buttons of the table with a player as banker.
std::array<int64_t, 5> betLevelsFor(int64_t stake);

// The quick bets and the repeated bet of the timed table follow the last round.
struct BetMemory {
    void openRound(const std::vector<int64_t>& betOptions, int64_t money);
    void noteBet(int64_t amount, bool isMine);
    void noteFinish(bool wasPlaying);  // before my result
    void noteMyResult(int64_t change);

    std::array<int64_t, 3> quickBetAmounts{};
    int64_t baseBet = 0, lastBet = 0;
    bool firstRound = true, lastRoundNotLost = false, lastRoundDrawn = false;
};
std::vector<int64_t> betOptionsFor(int64_t stake);

}  // namespace shan
