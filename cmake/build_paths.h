// Where this checkout keeps what the desktop host, the practice servers and the tests read. The paths are
// compiled into one small file, so that ccache can share the objects of all these between checkouts. None
// ends with "/".
#pragma once

namespace build_paths {

extern const char* const sources;          // the root of the tree
extern const char* const assets;           // holds the search path's folder and the packs
extern const char* const gameAssets;       // the search path's folder
extern const char* const practiceCa;       // the certificates of the practice servers
extern const char* const nodeModules;      // what npm has installed for the tests
extern const char* const activityClasses;  // the class path of the Java side
extern const char* const gameLibrary;      // the shared library

}  // namespace build_paths
