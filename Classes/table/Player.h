// A player at a table, as the server tells of him.
#pragma once

#include <string>

#include "engine/object.h"

class Player : public engine::Object {
public:
    std::string name, displayName;
    void updateMoney(long long amount, bool = false);
};
