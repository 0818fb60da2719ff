// Pictures of what is drawn.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/picture.h"

namespace engine {

namespace graphics {
class Canvas;
}

// Draws a node with its children into a picture of whole pixels; its own place counts.
class RenderTarget : public Object {
public:
    static Ref<RenderTarget> create(int width, int height);
    bool init(int width, int height);
    void draw(Node* node);
    Texture* texture() const;
    Ref<Image> image() const;
    // Below the writable folder, unless the path is absolute. The answer comes in a later frame; the target
    // lives until then.
    void save(std::string_view file, bool withAlpha,
              std::function<void(bool saved, const std::string& path)> done);

private:
    std::shared_ptr<graphics::Canvas> canvas;
};

// The whole screen as a picture; the answer comes after the next frame is drawn.
void captureScreen(std::string_view file, std::function<void(bool saved, const std::string& path)> done);

}  // namespace engine
