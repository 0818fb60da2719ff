/*
 * Gives a program that holds the game itself a Java machine and the activity class to talk to.
 * start() brings up the machine, tells the engine of it and ties the activity's native method to
 * the game's entry when one is linked in. The other functions then call static methods of that
 * class, turning C++ text into Java strings and back; until start() succeeds they do nothing.
 */
#include "app/java/activity.h"

#include <jni.h>

#include "app/java/machine.h"
#include "engine/device.h"
#include "engine/log.h"

// The game's entry; null in a program that runs the engine without the game.
extern "C" [[gnu::weak]] void Java_morbrook_qyx_tienlen_dravenik_GameActivity_androidCallC(JNIEnv*, jobject,
                                                                                           jint, jstring);

namespace activity {

namespace {

// Belongs to the thread that called start(), so everything here must run on that thread.
JNIEnv* java = nullptr;
jclass type = nullptr;

bool startMachine() {
    java = startJavaMachine("game.practice=true");
    JavaVM* machine = nullptr;
    if (!java || java->GetJavaVM(&machine) != JNI_OK) return false;
    engine::java::setMachine(machine);
    return true;
}

// JNI allows hardly any call while an exception is pending, so it is printed and cleared here.
bool isFine() {
    if (!java->ExceptionCheck()) return true;
    java->ExceptionDescribe();
    java->ExceptionClear();
    return false;
}

// Sent as bytes because NewStringUTF wants Java's modified UTF-8, which writes characters above
// U+FFFF differently. Uses `type`, so callers check it first.
jstring text(std::string_view utf8) {
    const jbyteArray bytes = java->NewByteArray(jsize(utf8.size()));
    java->SetByteArrayRegion(bytes, 0, jsize(utf8.size()), reinterpret_cast<const jbyte*>(utf8.data()));
    const jmethodID read = java->GetStaticMethodID(type, "text", "([B)Ljava/lang/String;");
    const auto result = static_cast<jstring>(java->CallStaticObjectMethod(type, read, bytes));
    java->DeleteLocalRef(bytes);
    return result;
}

// The arguments go through C varargs unchecked, so callers cast them to the JNI types that the
// signature names.
template <class... Arguments>
void call(const char* method, const char* signature, Arguments... arguments) {
    if (!type) return;
    java->CallStaticVoidMethod(type, java->GetStaticMethodID(type, method, signature), arguments...);
    isFine();
}

}  // namespace

bool start() {
    if (type) return true;
    // A machine left by an earlier failed start is used again, since a process gets only one.
    if (!java && !startMachine()) {
        engine::log("The Java machine doesn't start");
        return false;
    }
    const jclass found = java->FindClass("morbrook/qyx/tienlen/dravenik/GameActivity");
    if (!isFine()) return false;
    if (Java_morbrook_qyx_tienlen_dravenik_GameActivity_androidCallC) {
        const JNINativeMethod entry{
            const_cast<char*>("androidCallC"), const_cast<char*>("(ILjava/lang/String;)V"),
            reinterpret_cast<void*>(Java_morbrook_qyx_tienlen_dravenik_GameActivity_androidCallC)};
        java->RegisterNatives(found, &entry, 1);
        if (!isFine()) return false;
    }
    type = static_cast<jclass>(java->NewGlobalRef(found));
    java->DeleteLocalRef(found);
    return true;
}

void step() {
    call("step", "()V");
}

std::vector<std::vector<std::string>> calls() {
    std::vector<std::vector<std::string>> result;
    if (!type) return result;
    const jmethodID list = java->GetStaticMethodID(type, "calls", "()[[Ljava/lang/String;");
    const auto all = static_cast<jobjectArray>(java->CallStaticObjectMethod(type, list));
    // No return to Java frees local references here, so each is deleted before they pile up.
    for (jsize i = 0; i < java->GetArrayLength(all); ++i) {
        const auto call = static_cast<jobjectArray>(java->GetObjectArrayElement(all, i));
        std::vector<std::string>& texts = result.emplace_back();
        for (jsize part = 0; part < java->GetArrayLength(call); ++part) {
            const jobject each = java->GetObjectArrayElement(call, part);
            texts.push_back(engine::java::text(java, each));
            java->DeleteLocalRef(each);
        }
        java->DeleteLocalRef(call);
    }
    java->DeleteLocalRef(all);
    return result;
}

void forgetCalls() {
    call("forgetCalls", "()V");
}

void answer(int function, int code, std::string_view utf8) {
    if (!type) return;
    const jstring said = text(utf8);
    call("answer", "(IILjava/lang/String;)V", jint(function), jint(code), said);
    java->DeleteLocalRef(said);
}

// Calls the method that start() ties to the game's entry, so the text reaches the game through
// Java.
void say(int code, std::string_view utf8) {
    if (!type) return;
    const jstring said = text(utf8);
    call("androidCallC", "(ILjava/lang/String;)V", jint(code), said);
    java->DeleteLocalRef(said);
}

}  // namespace activity
