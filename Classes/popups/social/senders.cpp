/*
 * Recognises the administrator as a sender and marks the names of players who could pass for him.
 */
#include "popups/social/senders.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "engine/format.h"

namespace {

constexpr const char* reservedSender = "ADMIN";

}  // namespace

bool isAdministrator(const std::string& sender) {
    return StringUtil::upperStr(sender) == reservedSender;
}

std::string playerName(const std::string& name) {
    // Blanks, dots and invisible characters between the letters don't hide them.
    std::string letters = StringUtil::upperStr(name);
    // Only A to Z stay, digits go too: "Ad.min 7" becomes "ADMIN" and is marked, and so is "Road
    // Mining". Other names come back unchanged.
    std::erase_if(letters, [](char letter) { return letter < 'A' || letter > 'Z'; });
    if (letters.find(reservedSender) == std::string::npos) return name;
    return engine::format("%s “%s”", CFS("profile_user"), name);
}
