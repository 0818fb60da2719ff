#include "network/avatarChange.h"

#include <deque>
#include <utility>

#include "core/managers.h"

namespace avatarChange {
namespace {

// One for each request that waits for its answer, the oldest first.
std::deque<int>& replacedIds() {
    static auto& ids = *new std::deque<int>;
    return ids;
}

}  // namespace

void begin(int avatarId) {
    replacedIds().push_back(std::exchange(user().avatarId, avatarId));
}

void end(bool isAccepted) {
    auto& ids = replacedIds();
    if (ids.empty()) return;
    const int before = ids.front();
    ids.pop_front();
    if (!isAccepted) (ids.empty() ? user().avatarId : ids.front()) = before;
}

void forgetAll() {
    replacedIds().clear();
}

}  // namespace avatarChange
