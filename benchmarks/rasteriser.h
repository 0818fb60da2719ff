// Draws the screen for real, and tells what that takes the whole process: a software rasteriser works in
// threads of its own. Processor time depends little on how busy the machine is.
#pragma once

#include <ctime>

#include "engine/application.h"
#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"

class Rasteriser {
public:
    Rasteriser() {
        engine::Image image;
        image.columns = int(size.width);
        image.rows = int(size.height);
        for (int i = 0; i < image.columns * image.rows; ++i)
            image.pixels.insert(image.pixels.end(), {uint8_t(i), uint8_t(i / 7), uint8_t(i / 49), 255});
        background = engine::Sprite::create(engine::Texture::of(&image));
        background->setPlace(size.centre());
        collect(yardstick, background);
        milliseconds(yardstick);
    }

    // Takes the screen as it stands, and draws it once, so that its pictures and shaders are on the GPU.
    void takeScreen() {
        collect(screen, engine::scene());
        milliseconds(screen);
    }
    double screenMilliseconds() { return milliseconds(screen); }
    double yardstickMilliseconds() { return milliseconds(yardstick); }  // one full-screen picture
    int yardstickMegabytes() const { return int(size.width * size.height * 4 / 1e6f + 0.5f); }

    // How many times over the screen is filled from textures: what the time mostly depends on.
    double layers() const {
        double area = 0;
        for (const engine::graphics::Batch& batch : screen.batches())
            if (batch.material.texture) area += screen.areaOf(batch);
        return area / (size.width * size.height);
    }
    engine::Ref<engine::Image> picture() {
        engine::graphics::Canvas canvas(int(size.width), int(size.height));
        screen.show(&canvas, true);
        return canvas.read();
    }

private:
    static double processMilliseconds() {
        timespec time{};
        clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    }
    void collect(engine::Renderer& renderer, engine::Node* root) const {
        renderer.begin(size);
        engine::Tree::drawAlone(root, renderer, {});
        renderer.end();
    }
    double milliseconds(engine::Renderer& renderer) {
        const double before = processMilliseconds();
        renderer.show(nullptr, true);
        engine::graphics::finish();
        return processMilliseconds() - before;
    }

    const engine::Size size = engine::screenSize();
    engine::Renderer screen, yardstick;
    engine::Ref<engine::Node> background;
};
