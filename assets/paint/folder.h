// How to make files for the game: write assets/<kind>/<name>.cpp, kind being pictures, skeletons, sounds or
// texts, with
//
//   #include "assets/paint/shapes.h"
//   void make(const Folder& folder) {
//       folder.picture("img/lobby/btn_back.png", roundButton(60, icon::back()));
//   }
//
// That is all: CMake finds the file and the target `assets` runs it, alone and only when its code has
// changed. What several files of a kind share lies in assets/<kind>/shared/. Files that the program reads lie
// in assets/<kind>/<name>/ and are asked for with `input`.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

class Canvas;

using NamedPictures = std::vector<std::pair<std::string, Canvas>>;

class Folder {
public:
    Folder(std::string path, std::vector<std::string> inputs)
        : root(std::move(path)), inputs(std::move(inputs)) {}

    // Each replaces the file in one step, so that a running game never reads half of one.
    void file(const std::string& path, std::string_view bytes) const;
    void picture(const std::string& path, const Canvas& canvas) const;  // .png or .jpg
    // Packs the pictures into <path without ending>.png and writes their places to `path`.
    void sheet(const std::string& path, const NamedPictures& pictures) const;

    std::string input(std::string_view name) const;  // the whole file; ends the program if there is none

private:
    std::string root;
    std::vector<std::string> inputs;
};

// Places of rectangles on one page, without turning them.
struct Packing {
    int width = 0, height = 0;
    std::vector<std::pair<int, int>> places;
};
Packing pack(const std::vector<std::pair<int, int>>& sizes);

// What a group's file defines.
void make(const Folder& folder);
