/*
 * Checks the pure rules behind the transfer form and the account button as tables of input and
 * result, without a client or a server. The edges matter most here: numbers beyond 64 bits, a
 * balance below zero, and text that merely resembles a marker.
 */
#include <gtest/gtest.h>

#include "popups/social/profile/accountKind.h"
#include "popups/social/transfer/entries.h"

TEST(TransferEntries, AnAmountIsItsDigitsUpToTheBalance) {
    EXPECT_EQ(transfer::typedAmount("12a3", 5000), 123);
    EXPECT_EQ(transfer::typedAmount("1,0000", 50'000), 10'000);
    EXPECT_EQ(transfer::typedAmount("5001", 5000), 5000);
    // This is 2^64 + 1, which would wrap round to 1 in 64 bits; it has to count as more than the
    // balance instead. A lone comma has no digits and gives no amount, which is not the same as 0.
    EXPECT_EQ(transfer::typedAmount("18446744073709551617", 5000), 5000);
    EXPECT_EQ(transfer::typedAmount("7", -20), 0);
    EXPECT_EQ(transfer::typedAmount(",", 5000), std::nullopt);
}

TEST(TransferEntries, SmallAmountsSuggestRoundOnes) {
    // Suggestions are the amount with zeros added, from 100 upwards, so 9 skips 90. From 10,000 on
    // there are none.
    const std::pair<int64_t, std::vector<int64_t>> cases[] = {
        {0, {}},
        {9, {900, 9000, 90'000, 900'000}},
        {10, {100, 1000, 10'000, 100'000}},
        {100, {1000, 10'000, 100'000}},
        {9999, {99'990, 999'900, 9'999'000}},
        {10'000, {}},
    };
    for (auto& [amount, suggested] : cases)
        EXPECT_EQ(transfer::suggestedAmounts(amount), suggested) << amount;
}

TEST(TransferEntries, ARecipientIsOnePositiveNumber) {
    EXPECT_EQ(transfer::recipientId("9223372036854775807"), INT64_MAX);
    for (const char* text : {"", "0", "-5", "12x", "1 2", "dara", "9223372036854775808"})
        EXPECT_EQ(transfer::recipientId(text), std::nullopt) << text;
}

TEST(AccountKinds, GoByMarkersThatEndNoWord) {
    // A marker counts at the start or after a dot, in either case of letters; the "fb." in
    // "jeffb.x" ends a word and does not. With both markers, social wins.
    const std::pair<const char*, AccountKind> cases[] = {
        {"te.123", AccountKind::guest},     {"Fb.77", AccountKind::social},  {"TE.FB.1", AccountKind::social},
        {"kate.smith", AccountKind::named}, {"jeffb.x", AccountKind::named}, {"", AccountKind::named},
    };
    for (auto& [name, kind] : cases) EXPECT_EQ(accountKindOf(name, false, false), kind) << name;
    EXPECT_EQ(accountKindOf("dara", true, false), AccountKind::social);
    EXPECT_EQ(accountKindOf("Guest7", false, true), AccountKind::guest);
}
