// Events as a faulty server might send them.
#pragma once

#include <random>
#include <string>

// With one or two members dropped, mistyped or wild, at any depth, also inside a text that holds JSON. It
// keeps its name.
std::string damageEvent(const std::string& event, std::mt19937& chance);
