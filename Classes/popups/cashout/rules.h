// What the rows of the cash-out work out from their records.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct ItemDataDT;

// The chip price of a money value as the server writes it; 0 if no provider offers it. Within a provider the
// first match counts, and a later provider wins over an earlier one.
int64_t chipsForCash(const std::string& value, const std::vector<std::shared_ptr<ItemDataDT>>& providers);

// Only digits, "+" and blanks: with "*" and "#" a number becomes a command to the phone. Empty without
// digits.
std::string dialable(std::string number);
