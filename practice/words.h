// What the servers say, in the player's language.
#pragma once

namespace practice {

struct Session;

const char* words(bool isKhmer, const char* english);
const char* words(const Session& session, const char* english);

}  // namespace practice
