// The game's fonts, taken from the system's packages under the names that the game asks for, and their
// licences. docs/third-party.md lists them.
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>

#include "assets/paint/folder.h"

namespace {

struct Font {
    const char* path;
    const char* file;
    const char* package;
};

constexpr Font fonts[] = {
    {"fonts/font_campuchia.ttf", "Lato-Bold.ttf", "fonts-lato"},
    {"fonts/bold.ttf", "Lato-Black.ttf", "fonts-lato"},
    {"fonts/fallback.ttf", "NotoSansKhmer-Bold.ttf", "fonts-noto-core"},
    {"fonts/digital.ttf", "DSEG7Classic-Bold.ttf", "fonts-dseg"},
    {"fonts/UVNHuongQue_N_0.ttf", "Quicksand-Bold.ttf", "fonts-quicksand"},
};

// The Open Font License asks that each copy of a font comes with its copyright notice and the licence.
struct Notice {
    const char* path;
    const char* copyright;
};

constexpr Notice notices[] = {
    {"fonts/LICENSE-Lato.txt",
     "Copyright (c) 2010-2014 by tyPoland Lukasz Dziedzic with Reserved Font Name \"Lato\"."},
    {"fonts/LICENSE-Noto.txt", "Copyright 2016 Google Inc. All Rights Reserved."},
    {"fonts/LICENSE-DSEG.txt", "Copyright (c) 2017-2020, keshikan, with Reserved Font Name \"DSEG\"."},
    {"fonts/LICENSE-Quicksand.txt",
     "Copyright 2011 The Quicksand Project Authors, with Reserved Font Name \"Quicksand\"."},
};

std::string readFont(const Font& font) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator("/usr/share/fonts")) {
        if (entry.path().filename() != font.file) continue;
        std::ifstream in(entry.path(), std::ios::binary);
        return {std::istreambuf_iterator<char>(in), {}};
    }
    std::cerr << "No " << font.file << ": install the package " << font.package << "\n";
    std::exit(1);
}

}  // namespace

void make(const Folder& folder) {
    for (const Font& font : fonts) folder.file(font.path, readFont(font));
    const std::string licence =
        "\n\nThis Font Software is licensed under the SIL Open Font License, Version 1.1.\n\n" +
        folder.input("OFL.txt");
    for (const Notice& notice : notices) folder.file(notice.path, notice.copyright + licence);
}
