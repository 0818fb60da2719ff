/*
 * Sorts an account into social, guest or named by the login flags and by a marker in its name.
 */
#include "popups/social/profile/accountKind.h"

#include <cctype>
#include <string>

#include "core/StringUtil.h"

namespace {

bool hasNameMarker(const std::string& name, const char* marker) {
    // A marker after a letter doesn't end the search: in "KATE.TE.1" the first "TE." follows an A,
    // the second a dot, and that one counts.
    for (size_t at = name.find(marker); at != std::string::npos; at = name.find(marker, at + 1)) {
        if (at == 0 || !std::isalpha(static_cast<unsigned char>(name[at - 1]))) return true;
    }
    return false;
}

}  // namespace

AccountKind accountKindOf(std::string_view name, bool isAppleLogin, bool isUnregisteredGuest) {
    const std::string capitals = StringUtil::upperStr(std::string(name));
    // Tested first, so a network login wins over an unregistered guest.
    if (isAppleLogin || hasNameMarker(capitals, "FB.")) return AccountKind::social;
    return isUnregisteredGuest || hasNameMarker(capitals, "TE.") ? AccountKind::guest : AccountKind::named;
}
