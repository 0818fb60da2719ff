/*
 * Keeps one size, set by setPixels and read by pixels; open reports success, and the other calls
 * do nothing.
 */
#include "engine/window.h"

#include "engine/host.h"

namespace engine::window {

namespace {

Size size;

}  // namespace

bool open() {
    return true;
}

void close() {}

void setTitle(std::string_view) {}

Size pixels() {
    return size;
}

void setPixels(Size pixels) {
    size = pixels;
}

void readEvents() {}

void show() {}

}  // namespace engine::window
