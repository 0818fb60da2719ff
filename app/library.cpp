// The game as a phone's activity loads it: one shared library. These are the native methods of GameActivity
// that run the engine; the one that reports to the game is in core/AppDelegate.cpp. Nothing else is exported
// (exports.map).
#include <jni.h>

#include <iterator>

#include "core/AppDelegate.h"
#include "engine/device.h"
#include "engine/host.h"
#include "engine/log.h"

namespace host = engine::host;

namespace {

constexpr const char* gameName = "Talvora";

// As GameActivity numbers them.
enum class TouchAction { down, move, up, cancel };
// The index is the number that key() receives: 0 is back, 1 enter, 2 backspace. Reordering would
// change what the activity's numbers mean.
constexpr engine::Key keys[] = {engine::Key::back, engine::Key::enter, engine::Key::backspace};

// From the screen's pixels, y down.
engine::Point toDesignPoint(float x, float y) {
    // Both axes share the factor taken from the heights. With a design height of 720 and a view
    // 1080 pixels tall it is 2/3, so a touch at 300, 270 becomes 200, 720 - 180 = 540.
    const engine::Size screen = engine::screenSize();
    const float scale = screen.height / engine::view()->screenPixels().height;
    return {x * scale, screen.height - y * scale};
}

}  // namespace

extern "C" {

// Java calls this while it loads the library, before any native method can run, so the engine has
// the machine before start().
JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    engine::java::setMachine(machine);
    return JNI_VERSION_1_4;
}

JNIEXPORT jboolean JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_start(JNIEnv* java, jclass,
                                                                                 jstring assets,
                                                                                 jstring writableFolder,
                                                                                 jint width, jint height,
                                                                                 jboolean isTracing) {
    // Built by the first call, before the host starts, and kept until the process ends; a later
    // start uses the same one.
    static AppDelegate application;
    engine::setTracing(isTracing);
    return host::start({.assets = engine::java::text(java, assets),
                        .writableFolder = engine::java::text(java, writableFolder),
                        .width = width,
                        .height = height,
                        .title = gameName});
}

JNIEXPORT jboolean JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_frame(JNIEnv*, jclass,
                                                                                 jfloat seconds) {
    if (host::isRunning()) host::step(seconds);
    // Asked again because the step itself may end the run; the activity then learns it from this
    // same frame.
    return host::isRunning();
}

JNIEXPORT void JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_stop(JNIEnv*, jclass) {
    host::stop();
}

JNIEXPORT void JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_touch(JNIEnv*, jclass, jint action,
                                                                             jfloat x, jfloat y) {
    // Comes first because toDesignPoint() reads the engine's view, and a touch may arrive while
    // nothing runs.
    if (!host::isRunning()) return;
    // A number outside TouchAction matches no case and is ignored.
    switch (static_cast<TouchAction>(action)) {
        case TouchAction::down:
            return host::touchDown(toDesignPoint(x, y));
        case TouchAction::move:
            return host::touchMove(toDesignPoint(x, y));
        case TouchAction::up:
            return host::touchUp(toDesignPoint(x, y));
        case TouchAction::cancel:
            return host::touchCancel();
    }
}

JNIEXPORT void JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_key(JNIEnv*, jclass, jint key) {
    // ssize is signed like jint, so the comparison mixes no signs; numbers without a key are
    // ignored.
    if (key >= 0 && key < std::ssize(keys)) host::key(keys[key]);
}

JNIEXPORT void JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_type(JNIEnv* java, jclass,
                                                                            jstring text) {
    host::type(engine::java::text(java, text));
}

JNIEXPORT void JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_toBackground(JNIEnv*, jclass) {
    // The activity's state can change while no game runs; such a call is dropped.
    if (host::isRunning()) host::toBackground();
}

JNIEXPORT void JNICALL Java_morbrook_qyx_tienlen_dravenik_GameActivity_toForeground(JNIEnv*, jclass) {
    if (host::isRunning()) host::toForeground();
}
}
