// The game's fonts, taken from the system's packages under the names that the game asks for.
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
}
