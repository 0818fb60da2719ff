// A player at a table, as the server tells of him.
#pragma once

#include <string>

#include "engine/object.h"

class Player : public engine::Object {
public:
    std::string name, displayName;
    long long money = 0;
    int vip = 0;
    void updateMoney(long long amount, bool = false);
};
