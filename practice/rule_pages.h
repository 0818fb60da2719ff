// What the rules button of a table opens.
#pragma once

#include <string>

namespace practice {

std::string rulePage(int gameId);

}  // namespace practice
