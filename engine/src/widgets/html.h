// The text of an HTML page, as the blocks that the web view shows.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine::html {

struct Block {
    enum class Kind { title, heading, paragraph } kind = Kind::paragraph;
    std::string text{};    // white space folded; a line feed for each <br>
    int indent = 0;        // the number of lists around it
    std::string marker{};  // before the first block of a list item: a bullet or its number
};

// Any bytes will do. A very long or deep page is cut short.
std::vector<Block> blocksOf(std::string_view page);

}  // namespace engine::html
