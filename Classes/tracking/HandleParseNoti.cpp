#include "tracking/HandleParseNoti.h"

#include "engine/log.h"

// There are no news popups yet, and no channel delivers news.
void HandleParseNoti::handle(const std::string& text) {
    engine::trace("news: %s", text.c_str());
}
