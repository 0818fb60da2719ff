// Walks through the catalogue's header itself, so that no name can be added without its file.
#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "cmake/build_paths.h"
#include "engine/files.h"

using Names = std::vector<std::string>;

struct Entry {
    std::string name, value;
};

std::vector<Entry> catalogue();
bool isFrame(const std::string& value);    // of a sheet, no file
Names filled(const std::string& pattern);  // with all that the game may fill in
Names filesEndingWith(std::initializer_list<std::string_view> endings);

bool decodes(const std::string& picture);
// The frames of a sheet whose picture decodes and holds them all.
std::set<std::string> framesOf(const std::string& sheet);

class Catalogue : public testing::Test {
protected:
    void SetUp() override { engine::files::setSearchPath(build_paths::gameAssets); }
};
