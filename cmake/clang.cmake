# What clang needs beside g++'s options, with Debian's packages.

# The game's library and the program that loads it must share one sanitizer runtime. clang doesn't say where it is.
if(SANITIZE)
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} -print-file-name=libclang_rt.asan-${CMAKE_SYSTEM_PROCESSOR}.so
        OUTPUT_VARIABLE runtime OUTPUT_STRIP_TRAILING_WHITESPACE COMMAND_ERROR_IS_FATAL ANY)
    cmake_path(GET runtime PARENT_PATH runtime_folder)
    add_link_options(-shared-libsan LINKER:-rpath,${runtime_folder})
    add_compile_options(-fsanitize-ignorelist=${CMAKE_SOURCE_DIR}/cmake/sanitizer_exceptions.txt)
endif()

# It reports a deprecated function inside libstdc++'s own stable_sort.
string(APPEND CMAKE_CXX_FLAGS " -Wno-deprecated-declarations")

# RapidJSON 1.1.0 has an operator that assigns to a constant member. Nothing calls it, but clang 19 and later refuse
# the header for it. They read one that declares this operator deleted.
find_path(RAPIDJSON_FOLDER rapidjson/document.h REQUIRED)
file(READ ${RAPIDJSON_FOLDER}/rapidjson/document.h header)
string(REPLACE "{ s = rhs.s; length = rhs.length; }" "= delete;" header "${header}")
string(REGEX REPLACE "#include \"([^\"]+)\"" "#include <rapidjson/\\1>" header "${header}")
file(CONFIGURE OUTPUT include/rapidjson/document.h CONTENT "${header}" @ONLY)
include_directories(SYSTEM ${CMAKE_BINARY_DIR}/include)
