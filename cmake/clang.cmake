# What clang makes of Debian's headers.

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
