/*
 * Checks the pure calculations of the shop, the rewards and the cash-out without starting a game.
 * They fill payment addresses, read amounts out of shop texts to size piles of chips, and look up
 * what a paid-out value has cost. The inputs are awkward ones: mixed notations, repeated values,
 * entries that contain other keys, and empty texts.
 */
#include <gtest/gtest.h>

#include "core/ConfigRecords.h"
#include "popups/cashout/rules.h"
#include "popups/rewards/piles.h"
#include "popups/shop/addresses.h"

TEST(PaymentAddresses, TakeEachEntryOnceAndEncoded) {
    // Encoding works on the bytes of UTF-8, so the one Khmer letter becomes three escapes. A key
    // that occurs twice is filled in twice.
    EXPECT_EQ(filledAddress("p?a=A&b=B&c=A", {{"A", "1&x=#2 %"}, {"B", "ក"}}),
              "p?a=1%26x%3D%232%20%25&b=%E1%9E%80&c=A");
    // What has been filled in must not be searched again, or the B that came from A would become
    // 2.
    EXPECT_EQ(filledAddress("p?a=A&b=B", {{"A", "B"}, {"B", "2"}}), "p?a=B&b=2")
        << "an entry holds the next key";
    EXPECT_EQ(filledAddress("p?b=B&a=A", {{"A", "B"}, {"B", "long"}, {"C", "3"}, {"", "4"}}), "p?b=long&a=B");
}

TEST(Piles, GrowWithTheAmountsAsShopsWriteThem) {
    const std::pair<const char*, int64_t> texts[] = {{"1,500,000", 1'500'000},
                                                     {"1.500.000", 1'500'000},
                                                     {"1.5M chips", 1'500'000},
                                                     {"+20K", 20'000},
                                                     {"2B", 2'000'000'000},
                                                     {"a lot", 0},
                                                     {"", 0}};
    for (auto& [text, amount] : texts) EXPECT_EQ(amountIn(text), amount) << text;
    // 400 digits are more than any integer here can hold. The result has to stay positive instead
    // of wrapping around.
    EXPECT_GT(amountIn(std::string(400, '9') + "B"), 0);

    const int64_t amounts[] = {900, 5, 20, 20};
    EXPECT_EQ(pileSize(5, amounts), 1);
    EXPECT_EQ(pileSize(20, amounts), 4);
    EXPECT_EQ(pileSize(900, amounts), largestPile);
}

TEST(CashOutHistory, FindsThePriceOfAValueHoweverItIsWritten) {
    const auto provider = [](std::vector<ItemDT> items) {
        auto made = std::make_shared<ItemDataDT>();
        made->items = items;
        return made;
    };
    // Within a provider the first match wins, 100 before 101 for the value 50; between providers
    // the later one does, 21 before 20 for 2. The 0.7f is a float and not equal to the double 0.7,
    // so an exact comparison would miss it.
    const std::vector providers{provider({{100, 50}, {101, 50}, {7, 0.7f}, {20, 2}}), provider({{21, 2}})};
    const std::pair<const char*, int64_t> values[] = {{"50.0", 100}, {"50", 100}, {"0.7", 7},
                                                      {"2.0", 21},   {"3.0", 0},  {"", 0}};
    for (auto& [value, chips] : values) EXPECT_EQ(chipsForCash(value, providers), chips) << value;
}
