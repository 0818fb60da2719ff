// A new picture counts as soon as it is asked for. These keep what it replaced, for the case of a refusal.
#pragma once

namespace avatarChange {

void begin(int avatarId);
void end(bool isAccepted);  // the server has answered the oldest request
void forgetAll();           // no answer will come on a new link

}  // namespace avatarChange
