// The device around the game, and the bridge to its Java side.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

namespace device {

bool openUrl(std::string_view url);  // with the system: a web page, or a page of the app store

// Tests put their own in place of the system's.
void setUrlOpener(std::function<bool(const std::string& url)> opener);

}  // namespace device

namespace java {

// The Java machine's handle; without one, calls are logged and dropped.
void setMachine(void* javaVm);
// Static methods of a class given by its slash path, taking one or two texts.
bool callStatic(std::string_view className, std::string_view method, const std::string& text);
bool callStatic(std::string_view className, std::string_view method, const std::string& first,
                const std::string& second);
// A Java string (jstring) of the current call as UTF-8.
std::string text(void* environment, void* javaString);

}  // namespace java

}  // namespace engine
