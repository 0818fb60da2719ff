// What the rules button of a table opens.
#pragma once

#include <string>

namespace practice {

std::string rulePage(int gameId);
std::string webPage(const std::string& body);  // in the look of the rule pages

}  // namespace practice
