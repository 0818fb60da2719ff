#include "network/guest.h"

#include "engine/store.h"
#include "resources/ResourceCatalogue.h"

namespace guest {

std::string name() {
    return engine::store::getText(USER_PLAY_NOW_MYANMAR);
}
std::string password() {
    return engine::secrets::get(JNHH_FCZX_RTN_HZGSVWB);
}

void keep(const std::string& name, const std::string& password) {
    keepPassword(password);
    engine::store::set(USER_PLAY_NOW_MYANMAR, name);
}
void keepPassword(const std::string& password) {
    engine::secrets::set(JNHH_FCZX_RTN_HZGSVWB, password);
}
void forget() {
    keep("", "");
}

}  // namespace guest
