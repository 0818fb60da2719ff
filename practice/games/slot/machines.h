// The three slot machines: strips, lines and what they pay. The pictures of the rule pages are made from it
// too.
#pragma once

#include <algorithm>
#include <array>
#include <string_view>

namespace practice::slot {

inline constexpr int reelCount = 5, rowCount = 3, shortestRun = 3;
inline constexpr int wild = 11, scatter = 12;
// On the strips, by id: four letters, heart, diamond, spade, club, three treasures, wild, scatter.
inline constexpr std::string_view symbolLetters = "KJAQhdsc123WS";

// A row for each reel, 0 the top one. A machine plays the first so many.
inline constexpr std::string_view payLines[] = {
    "11111", "00000", "22222", "01210", "21012", "00122", "22100", "10001", "12221", "10121",
    "12101", "01110", "21112", "01010", "21212", "11011", "11211", "00100", "22122", "02220",
    "20002", "02020", "20202", "10101", "12121", "00200", "22022", "10201", "12021", "01222",
};

struct Machine {
    int id;
    int lines;
    std::array<std::string_view, reelCount> strips;  // the first has no wild
    std::array<std::array<int, 3>, wild> pays;       // by symbol, for runs of 3, 4 and 5: line bets
    std::array<int, reelCount + 1> scatterPays;      // by their number: total bets
    std::array<int, reelCount + 1> freeSpins;        // likewise
    int freeSpinFactor;                              // on every win in a free spin
};

// clang-format off
inline constexpr Machine machines[] = {
    {9008, 20,
     {"dhJ2dJA2KQJdKhSJsAJQhsA1sK1AJKAQcKS23cdQJ13cQ",
      "chsKhW2KhWsc3hAWQdcQ21Q2scJKAJKS1QJAdJ1AQdSQWJAKJQsK3W",
      "hW1QJcQASQKs1JK3JA1JsWJhdJScAdJKA3hQKhQ2dc2WcKQ2sQdWA",
      "JAW2hJcKscWAQWJK3Jc3JK1AJQKSdAKhs2QhA1QKdQsWQSdQ1",
      "KJsAJsAJWASJAK3sKhcKQdKhAcKh2WQJWAQ1sWQd1Qd3QSc12JWc"},
     {{{10, 25, 75}, {5, 20, 50}, {10, 25, 75}, {5, 20, 50},
       {20, 50, 150}, {20, 50, 150}, {15, 40, 100}, {15, 40, 100},
       {30, 100, 300}, {40, 150, 500}, {50, 250, 1000}}},
     {0, 0, 1, 3, 10, 50}, {0, 0, 0, 10, 12, 15}, 2},
    // Wilds in pairs: smaller wins, and more of them.
    {1008, 25,
     {"1QJK1AhcAQJSQ3AQdJA3sA1cAhcdsKhQ2JdKQSJ2cJsQKsAdK",
      "sQhdshSWWhcsJ1KJQ1JQWW1AWWhdJ3QSAJsAKdAJKA2cAKc2KAQ3",
      "QA2QJWWQ1JscJAdWWdSshKJcK1AJdAK2Q1hsc3AKdAhJAWWQJKQ2WW3cKS",
      "2QKJsQdJ1QKJ1cdhKcWWQ2JsQJA3KA3SAhQWWds1KAJhWWJcWWASsA",
      "hQSsQhAs1AJcASQc1KcAWW3KhJKsWWd3K2JK2AQdJQdWWAQ1cQsAJWW"},
     {{{5, 20, 50}, {5, 15, 40}, {5, 20, 50}, {5, 15, 40},
       {15, 40, 100}, {15, 40, 100}, {10, 25, 75}, {10, 25, 75},
       {20, 60, 200}, {25, 100, 300}, {40, 150, 500}}},
     {0, 0, 1, 2, 10, 25}, {0, 0, 0, 12, 15, 20}, 1},
    // Few wilds, and large wins.
    {1009, 30,
     {"hKS1K2c31sdQsJhAJ2dQASQAsQdJK3J21AKcAKcQhKAQJ",
      "A1J3sA2Wd3cQAhSAhKAQsJQhJSQJKcsdcW1KW2AdKAQKJcK1d2",
      "sJcSJcAQKJdK2JWsAQhAKsQKW2AWcKQdshd2A1JS3J1hcKh1KQd3",
      "SAQKdh2Ahd2hd1AK2JhcQJWQAcdJsK1sSKQ1KQ3JQKJsKJAcsA3W",
      "JKshKd231KcAdKJQhKQdJQAcWAcKA1SA1sQ3sQJASWJsQh2"},
     {{{10, 30, 100}, {5, 20, 75}, {10, 30, 100}, {5, 20, 75},
       {20, 75, 200}, {20, 75, 200}, {15, 50, 150}, {15, 50, 150},
       {40, 150, 500}, {50, 250, 1000}, {100, 500, 2500}}},
     {0, 0, 1, 5, 20, 100}, {0, 0, 0, 8, 10, 12}, 3},
};
// clang-format on

constexpr const Machine& machineOf(int gameId) {
    return *std::ranges::find(machines, gameId, &Machine::id);
}

}  // namespace practice::slot
