// make-<group> FOLDER STAMP [INPUT...]
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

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

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "make-<group> FOLDER STAMP [INPUT...]\n";
        return 1;
    }
    const std::string folder = arguments[1], stamp = arguments[2];
    const std::vector<std::string> inputs(arguments + 3, arguments + count);

    // Several builds may run at once: the first one makes the group, the others wait and find it done.
    std::filesystem::create_directories(std::filesystem::path(stamp).parent_path());
    const int lock = open((stamp + ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
    if (lock < 0 || flock(lock, LOCK_EX) != 0) {
        std::cerr << "Can't lock " << stamp << "\n";
        return 1;
    }
    const Folder target(folder, inputs);
    const std::string wanted = fingerprint(inputs) + "\n";
    std::string made = readAll(stamp);
    if (!made.starts_with(wanted) || !std::filesystem::exists(folder) ||
        !target.areTextsUnchanged(made.substr(wanted.size()))) {
        make(target);
        made = wanted + target.usedTexts();
    }
    std::ofstream(stamp) << made;
    return 0;
}
