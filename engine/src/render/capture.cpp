/*
 * Draws a node into a canvas of its own instead of the window, and hands the result out as a
 * texture or an image. `draw` takes its screen size from the canvas, and `image` and `save` read
 * back what the canvas holds when they are called.
 */
#include "engine/capture.h"

#include <algorithm>

#include "engine/src/render/graphics.h"
#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"

namespace engine {

Ref<RenderTarget> RenderTarget::create(int width, int height) {
    return make<RenderTarget>(width, height);
}

bool RenderTarget::init(int width, int height) {
    canvas = std::make_shared<graphics::Canvas>(std::max(width, 1), std::max(height, 1));
    return true;
}

void RenderTarget::draw(Node* node) {
    // One renderer serves all targets; each call runs from `begin` to `show` before another can
    // use it.
    static Renderer renderer;
    const Texture& picture = *texture();
    renderer.begin({float(picture.width()), float(picture.height())});
    if (node) Tree::drawAlone(node, renderer, {});
    renderer.end();
    renderer.show(canvas.get(), false);
}

Texture* RenderTarget::texture() const {
    return canvas->texture();
}

Ref<Image> RenderTarget::image() const {
    return canvas->read();
}

void RenderTarget::save(std::string_view file, bool withAlpha,
                        std::function<void(bool saved, const std::string& path)> done) {
    image()->save(file, withAlpha,
                  [self = Ref(this), done = std::move(done)](bool saved, const std::string& path) {
                      if (done) done(saved, path);
                  });
}

}  // namespace engine
