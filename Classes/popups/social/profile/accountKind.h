// What a player can do about his account's name and password.
#pragma once

#include <string_view>

enum class AccountKind {
    named,   // has both, and may change the password
    guest,   // may register
    social,  // signed in through a network, and may take a name
};

// Automatic names carry a marker, "fb." or "te." in any case. It doesn't count as the end of a word, as in
// "kate.smith".
AccountKind accountKindOf(std::string_view name, bool isAppleLogin, bool isUnregisteredGuest);
