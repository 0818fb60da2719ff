#include "app/java/machine.h"

#include <vector>

#include "cmake/build_paths.h"

JNIEnv* startJavaMachine(const std::string& property) {
    // Small and quick to start.
    std::string texts[] = {
        std::string("-Djava.class.path=") + build_paths::activityClasses,
        "-D" + property,
        "-Xrs",  // signals such as Ctrl+C stay the program's
        "-Xmx64m",
        "-Xshare:auto",
        "-XX:+UseSerialGC",
        "-Xint",  // the activity only passes calls on
        "-XX:+UnlockDiagnosticVMOptions",
        "-XX:ArchiveRelocationMode=0",  // moving the shared classes touches all 12 MB of them
        "-XX:-UsePerfData",
        "-XX:ErrorFile=/tmp/tablegames-crash-%p.log"};
    std::vector<JavaVMOption> options;
    for (std::string& text : texts) options.push_back({text.data(), nullptr});
    JavaVMInitArgs arguments{JNI_VERSION_1_8, jint(options.size()), options.data(), JNI_FALSE};
    JavaVM* machine = nullptr;
    void* environment = nullptr;
    if (JNI_CreateJavaVM(&machine, &environment, &arguments) != JNI_OK) return nullptr;
    return static_cast<JNIEnv*>(environment);
}
