// The memory of this process, and its budget.
#pragma once

#include <malloc.h>
#include <unistd.h>

#include <fstream>

constexpr int mostMegabytesAtTable = 200;

inline int megabytesOf(long pages) {
    return int(pages * sysconf(_SC_PAGESIZE) / 1'000'000);
}

// All that is resident: libraries, the Java machine and a software rasteriser included.
inline int residentMegabytes() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return megabytesOf(resident);
}

// Without what is mapped from files, such as the libraries' code.
inline int allocatedMegabytes() {
    long pages = 0, resident = 0, fromFiles = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident >> fromFiles;
    return megabytesOf(resident - fromFiles);
}

inline void useHeapAsDesktopProgram() {
    mallopt(M_MMAP_THRESHOLD, 64 * 1024);
}
