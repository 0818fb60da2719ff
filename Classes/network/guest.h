// The guest account of this device, as the server has accepted it.
#pragma once

#include <string>

namespace guest {

std::string name();  // empty: none yet
std::string password();
void keep(const std::string& name, const std::string& password);
void keepPassword(const std::string& password);
void forget();

}  // namespace guest
