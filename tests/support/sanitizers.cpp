// What the sanitizers must know of libraries that aren't ours. Part of every test program that is built with
// them.
#include <cstdlib>

extern "C" {

const char* __asan_default_options();
const char* __lsan_default_suppressions();
const char* __tsan_default_suppressions();
const char* __ubsan_default_options();

// The Java machine catches faults of its own on purpose. And the search for leaks takes one thread's memory
// in 256 for that of an old C library, and reads past its end.
const char* __asan_default_options() {
    return "handle_segv=0:allocator_may_return_null=1:intercept_tls_get_addr=0";
}

const char* __ubsan_default_options() {
    return "print_stacktrace=1";
}

// The Java machine and the graphics driver keep what they have for the life of the process. The driver must
// stay loaded, or nobody knows at the end whose memory that was.
int dlclose(void*);
int dlclose(void*) {
    return 0;
}

const char* __lsan_default_suppressions() {
    return "leak:libjvm.so\n"
           "leak:_dri.so\n"
           "leak:libgallium\n";
}

const char* __tsan_default_suppressions() {
    return "called_from_lib:libjvm.so\n";
}
}

// The thread sanitizer can't see how the software rasteriser's threads wait for each other, and reports races
// between them. Without threads of its own it draws on the caller's.
[[gnu::constructor]] static void drawOnOneThread() {
    setenv("LP_NUM_THREADS", "0", 1);
}
