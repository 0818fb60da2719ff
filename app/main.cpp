// The desktop program: starts a small Java machine and runs DesktopHost in it, with this checkout's library
// and assets. The options are DesktopHost's.
#include <malloc.h>

#include <cstdio>
#include <cstdlib>
#include <string>
#include <vector>

#include "app/data_folder.h"
#include "app/java/machine.h"
#include "cmake/build_paths.h"

namespace {

constexpr int largestHeapBlock = 64 * 1024;

jobjectArray toJava(JNIEnv* java, const std::vector<const char*>& texts) {
    const jobjectArray array =
        java->NewObjectArray(jsize(texts.size()), java->FindClass("java/lang/String"), nullptr);
    for (size_t i = 0; i < texts.size(); ++i)
        java->SetObjectArrayElement(array, jsize(i), java->NewStringUTF(texts[i]));
    return array;
}

int runDesktopHost(JNIEnv* java, const std::vector<const char*>& arguments) {
    int status = EXIT_FAILURE;
    if (const jclass host = java->FindClass("morbrook/qyx/tienlen/dravenik/DesktopHost")) {
        const jmethodID run = java->GetStaticMethodID(host, "run", "([Ljava/lang/String;)I");
        if (run) status = java->CallStaticIntMethod(host, run, toJava(java, arguments));
    }
    if (!java->ExceptionCheck()) return status;
    java->ExceptionDescribe();
    return EXIT_FAILURE;
}

}  // namespace

int main(int count, char** given) {
    // Pictures go back to the system as soon as the GPU has them, instead of leaving holes.
    mallopt(M_MMAP_THRESHOLD, largestHeapBlock);

    JNIEnv* java = startJavaMachine(std::string("game.library=") + build_paths::gameLibrary);
    if (!java) {
        std::fputs("The Java machine doesn't start\n", stderr);
        return EXIT_FAILURE;
    }
    const std::string data = defaultDataFolder();
    std::vector<const char*> arguments{"--assets", build_paths::assets, "--data", data.c_str()};
    arguments.insert(arguments.end(), given + 1, given + count);
    const int status = runDesktopHost(java, arguments);
    std::fflush(nullptr);
    // Managers live for ever, so nothing is torn down one by one.
    std::_Exit(status);
}
