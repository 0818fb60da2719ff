/*
 * Calls static Java methods with one or two strings, and turns Java strings into UTF-8.
 * `setMachine` comes first: until then `callStatic` logs and returns false. A call gets the
 * thread's environment, finds class and method by name, converts the texts to UTF-16 and clears
 * any exception, so that the next call starts without one. The way back, `text`, uses the
 * environment that its caller passes and needs no machine.
 */
#include <jni.h>

#include "engine/device.h"
#include "engine/log.h"
#include "engine/src/text/unicode.h"

namespace engine::java {

namespace {

JavaVM* machine = nullptr;

JNIEnv* environment() {
    if (!machine) {
        log("no Java environment: there is no Java machine");
        return nullptr;
    }
    void* found = nullptr;
    // An environment belongs to one thread, so it is asked for at each call and not stored.
    const jint result = machine->GetEnv(&found, JNI_VERSION_1_4);
    if (result == JNI_OK) return static_cast<JNIEnv*>(found);
    if (result == JNI_EDETACHED) {
        // Stays attached: calls come from the main thread, again and again.
        if (machine->AttachCurrentThread(&found, nullptr) == JNI_OK) return static_cast<JNIEnv*>(found);
        log("no Java environment: attach failed");
        return nullptr;
    }
    if (result == JNI_EVERSION) log("no Java environment: version 1.4 not supported");
    log("no Java environment");
    return nullptr;
}

constexpr char32_t replacement = 0xFFFD;  // for what is no character

// Java's own UTF-8 knows no character beyond 16 bits, so texts cross the border as UTF-16.
jstring toJava(JNIEnv* environment, std::string_view text) {
    std::u16string wide;
    while (!text.empty()) {
        char32_t character = takeCharacter(text);
        if (character == noCharacter) character = replacement;
        if (character < 0x10000) {
            wide += char16_t(character);
            continue;
        }
        // Splits a character beyond 16 bits into two halves. 0xD7C0 is 0xD800 less 0x40, which
        // takes off the 0x10000 that the pair leaves out: 0x1F600 gives 0xD83D and 0xDE00.
        wide += char16_t(0xD7C0 + (character >> 10));
        wide += char16_t(0xDC00 + (character & 0x3FF));
    }
    // The length goes along, so a zero character inside the text doesn't end it.
    return environment->NewString(reinterpret_cast<const jchar*>(wide.data()), jsize(wide.size()));
}

// Adds one character as UTF-8 in one to four bytes, the leading byte first and six bits in each
// that follows: 0xE9 gives C3 A9, and 0x20AC gives E2 82 AC.
void append(std::string& text, char32_t character) {
    const auto add = [&](unsigned byte) { text += char(byte); };
    if (character < 0x80) return add(character);
    if (character < 0x800) {
        add(0xC0 | character >> 6);
    } else {
        if (character < 0x10000) {
            add(0xE0 | character >> 12);
        } else {
            add(0xF0 | character >> 18);
            add(0x80 | (character >> 12 & 0x3F));
        }
        add(0x80 | (character >> 6 & 0x3F));
    }
    add(0x80 | (character & 0x3F));
}

bool call(std::string_view className, std::string_view method,
          std::initializer_list<const std::string*> texts) {
    JNIEnv* java = environment();
    if (!java) return false;
    const std::string classPath(className), name(method);
    const jclass type = java->FindClass(classPath.c_str());
    if (!type) {
        // Java allows hardly any further call while an exception is pending, so it is cleared on
        // each failing path.
        java->ExceptionClear();
        log("Java class not found: %s", classPath.c_str());
        return false;
    }
    trace("Java class found: %s", classPath.c_str());

    std::string signature = "(";
    // Two texts give "(Ljava/lang/String;Ljava/lang/String;)V", so the Java method has to be
    // static, take just strings and return nothing.
    for (size_t i = 0; i < texts.size(); ++i) signature += "Ljava/lang/String;";
    signature += ")V";
    const jmethodID found = java->GetStaticMethodID(type, name.c_str(), signature.c_str());
    if (found) {
        // Has room for two texts, the most that `callStatic` passes. A third needs a larger array.
        jvalue arguments[2] = {};
        size_t count = 0;
        for (const std::string* text : texts) arguments[count++].l = toJava(java, *text);
        java->CallStaticVoidMethodA(type, found, arguments);
        if (java->ExceptionCheck()) {
            log("Java method failed: %s", name.c_str());
            java->ExceptionDescribe();
            java->ExceptionClear();
        }
        while (count > 0) java->DeleteLocalRef(arguments[--count].l);
    } else {
        java->ExceptionClear();
        log("Java method not found: %s", name.c_str());
    }
    // The thread stays attached, so local references wouldn't go away by themselves and would pile
    // up from call to call.
    java->DeleteLocalRef(type);
    // True means that the method was found and called, even if it threw an exception.
    return found != nullptr;
}

}  // namespace

void setMachine(void* javaVm) {
    machine = static_cast<JavaVM*>(javaVm);
}

bool callStatic(std::string_view className, std::string_view method, const std::string& text) {
    return call(className, method, {&text});
}

bool callStatic(std::string_view className, std::string_view method, const std::string& first,
                const std::string& second) {
    return call(className, method, {&first, &second});
}

std::string text(void* environment, void* javaString) {
    auto* java = static_cast<JNIEnv*>(environment);
    const auto string = static_cast<jstring>(javaString);
    std::string result;
    // Gives an empty text for a null string or environment.
    if (!java || !string) return result;
    std::u16string wide(size_t(java->GetStringLength(string)), u'\0');
    java->GetStringRegion(string, 0, jsize(wide.size()), reinterpret_cast<jchar*>(wide.data()));
    for (size_t i = 0; i < wide.size(); ++i) {
        char32_t character = wide[i];
        const bool isPair =
            (character & 0xFC00) == 0xD800 && i + 1 < wide.size() && (wide[i + 1] & 0xFC00) == 0xDC00;
        // Joins the two halves and skips the second: 0xD83D and 0xDE00 give 0x7D << 10 | 0x200,
        // which is 0x1F600.
        if (isPair) character = (character - 0xD7C0) << 10 | (wide[++i] & 0x3FF);
        // A half without its partner lies between 0xD800 and 0xDFFF and is replaced. The mask
        // keeps the upper bits, so a joined character such as 0x1D800 isn't mistaken for one.
        append(result, (character & 0xFFFFF800u) == 0xD800 ? replacement : character);
    }
    return result;
}

}  // namespace engine::java
