// Counts what a program takes from the heap through `new`. For one file of a program only.
#pragma once

#include <cstdlib>
#include <new>

inline thread_local size_t allocations = 0;

[[gnu::noinline]] void* operator new(size_t size) {
    ++allocations;
    if (void* room = std::malloc(size)) return room;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* room) noexcept {
    std::free(room);
}
[[gnu::noinline]] void operator delete(void* room, size_t) noexcept {
    std::free(room);
}
