/*
 * Forwards each call to a static Java method of the same name on the app's activity, through
 * engine::java::callStatic. No state is kept, and answers come back separately through
 * JavaCall::handlerCallC.
 */
#include "core/InterfaceJNI.h"

#include "engine/device.h"
#include "engine/log.h"

namespace {

// Class and method names are looked up at run time, so renaming them in Java breaks the calls
// without a compile error.
constexpr const char* activity = "morbrook/qyx/tienlen/dravenik/GameActivity";

}  // namespace

void InterfaceJNI::callOut(const std::string& json) {
    engine::java::callStatic(activity, "callOut", json);
}

void InterfaceJNI::showInformDialog(const std::string& first, const std::string& second) {
    engine::java::callStatic(activity, "showInformDialog", first, second);
}

void InterfaceJNI::openVideo(const std::string& text) {
    engine::trace("openVideo Start %s", text.c_str());
    if (engine::java::callStatic(activity, "openVideo", text)) engine::trace("openVideo Done ");
}

void InterfaceJNI::closeVideo(const std::string& text) {
    engine::trace("closeVideo Start %s", text.c_str());
    const bool isCalled = engine::java::callStatic(activity, "closeVideo", text);
    engine::trace(isCalled ? "closeVideo Done " : "closeVideo Start return");
}

void InterfaceJNI::showP1(const std::string&, const std::string&) {}
