// A Java machine inside this process, with the app's classes on its class path.
#pragma once

#include <jni.h>

#include <string>

// Once in a process. `property` is one system property, "name=value". Null if the machine doesn't start.
JNIEnv* startJavaMachine(const std::string& property);
