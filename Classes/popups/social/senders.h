// Who has written: the administrator, or a player, who may have chosen any name.
#pragma once

#include <string>

// By the reserved sender name, in any case. A name that only contains it is a player's.
bool isAdministrator(const std::string& sender);

// As it is shown beside what he has written: a name that hints at the administrator is marked as a player's.
std::string playerName(const std::string& name);
