// How to make files for the game: write assets/<kind>/<name>.cpp, kind being pictures, skeletons, sounds or
// texts, with
//
//   #include "assets/paint/shapes.h"
//   void make(const Folder& folder) {
//       folder.picture("img/lobby/btn_back.png", roundButton(60, icon::back()));
//   }
//
// That is all: CMake finds the file and the target `assets` runs it, alone and only when its code has
// changed. What it no longer makes is then removed. What several files of a kind share lies in
// assets/<kind>/shared/. Files that the program reads lie in assets/<kind>/<name>/ and are asked for with
// `input`.
//
// Pictures, sheets and skeletons with words are made in both languages:
//
//   folder.inBothLanguages([&] { folder.picture("img/game/pass.png", badge(translated("txt_pass"))); });
//
// The function runs twice. The second time `translated` answers in Khmer, and every file is written as its
// twin, "pass_cam.png", which the game's packResourcePath picks in that language. A skeleton's twin has the
// same animation names. Draw the words inside the function; `letters` sets either script by itself.
#pragma once

#include <functional>
#include <map>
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

    void file(const std::string& path, std::string_view bytes) const;
    void picture(const std::string& path, const Canvas& canvas) const;  // .png or .jpg
    // Packs the pictures into <path without extension>.png and writes their places to `path`.
    void sheet(const std::string& path, const NamedPictures& pictures) const;

    void inBothLanguages(const std::function<void()>& makeFiles) const;

    std::string input(std::string_view name) const;  // the whole file; ends the program if there is none

    // Writes the files, and removes those that the group made before and no longer makes. `ownersFile` lists
    // the files of all groups and lies beside their stamps; the caller holds its lock. Whoever's files are no
    // longer as he made them loses his stamp: this group until it is done, and one whose file it takes over.
    void publish(const std::string& group, const std::string& ownersFile) const;

    // For the stamp: a line for each text that was taken from the text table, and whether such lines still
    // hold.
    std::string usedTexts() const;
    bool areTextsUnchanged(const std::string& lines) const;

private:
    std::string root;
    std::vector<std::string> inputs;
    mutable std::map<std::string, std::string> files;  // their bytes by path
};

// Only inside Folder::inBothLanguages.
std::string translated(const std::string& key);  // of assets/texts/tables/texts.json; prefer this
std::string translated(std::string_view english, std::string_view khmer);  // for what the table lacks
bool isSecondLanguage();

std::string upperCase(std::string text);  // leaves Khmer as it is

// Places of rectangles on one page, without turning them.
struct Packing {
    int width = 0, height = 0;
    std::vector<std::pair<int, int>> places;
};
Packing pack(const std::vector<std::pair<int, int>>& sizes);

// What a group's file defines.
void make(const Folder& folder);
