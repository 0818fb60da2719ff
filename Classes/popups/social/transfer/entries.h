// What the form of a chip transfer makes of what is typed.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace transfer {

// The digits of the text as a number, at most the balance. None without a digit.
std::optional<int64_t> typedAmount(std::string_view text, int64_t balance);
// The round amounts that a small one may be the beginning of, ascending; at most four.
std::vector<int64_t> suggestedAmounts(int64_t amount);
// None unless the whole text is a positive number of 64 bits.
std::optional<int64_t> recipientId(std::string_view text);

}  // namespace transfer
