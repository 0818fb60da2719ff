// make-<group> FOLDER STAMP [INPUT...]
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>

#include "assets/paint/folder.h"

namespace {

std::string readAll(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

// What this program would make depends on nothing but its own code, the files it reads, and the texts
// that it takes from the text table, which follow in the stamp.
std::string fingerprint(const std::vector<std::string>& inputs) {
    std::string bytes = readAll("/proc/self/exe");
    for (const std::string& path : inputs) bytes += path.substr(path.rfind('/')) + readAll(path);
    return std::to_string(std::hash<std::string>()(bytes));
}

// Until the program ends.
void lock(const std::string& path) {
    const int file = open((path + ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
    if (file >= 0 && flock(file, LOCK_EX) == 0) return;
    std::cerr << "Can't lock " << path << "\n";
    std::exit(1);
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "make-<group> FOLDER STAMP [INPUT...]\n";
        return 1;
    }
    const std::string folder = arguments[1], stamp = arguments[2];
    const std::vector<std::string> inputs(arguments + 3, arguments + count);

    // Several builds may run at once: the first one makes the group, the others wait and find it done.
    const std::filesystem::path stamps = std::filesystem::path(stamp).parent_path();
    std::filesystem::create_directories(stamps);
    lock(stamp);
    const Folder target(folder, inputs);
    const std::string wanted = fingerprint(inputs) + "\n";
    std::string made = readAll(stamp);
    if (!made.starts_with(wanted) || !std::filesystem::exists(folder) ||
        !target.areTextsUnchanged(made.substr(wanted.size()))) {
        make(target);
        const std::string owners = stamps / "owners";
        lock(owners);
        target.publish(std::filesystem::path(stamp).filename(), owners);
        made = wanted + target.usedTexts();
    }
    std::ofstream(stamp) << made;
    return 0;
}
