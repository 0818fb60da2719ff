// What a picture file tells without being decoded. For the engine's own files.
#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

struct PictureSize {
    int64_t width = 0, height = 0;
    explicit operator bool() const { return width > 0; }
};

// 0 x 0, and a line in the log, if the file is missing, is no PNG or JPG, or is too large to load.
PictureSize measurePicture(std::string_view file);

}  // namespace engine
