// The address of a payment, with what the player has typed.
#pragma once

#include <string>
#include <vector>

struct AddressEntry {
    std::string key, text;
};

// Each entry, percent-encoded, takes the place of its key's first occurrence. Keys are not looked for inside
// entries.
std::string filledAddress(const std::string& url, const std::vector<AddressEntry>& entries);
