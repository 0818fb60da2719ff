// A group that makes what its input lists: a path and a text in each line.
#include <sstream>

#include "assets/paint/folder.h"

void make(const Folder& folder) {
    std::istringstream lines(folder.input("list"));
    for (std::string path, text; lines >> path >> text;) folder.file(path, text);
}
