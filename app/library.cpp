// The game as a phone's activity loads it: one shared library.
#include <jni.h>

#include "engine/device.h"

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    engine::java::setMachine(machine);
    return JNI_VERSION_1_4;
}
