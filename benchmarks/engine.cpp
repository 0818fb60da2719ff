// What a frame costs in a scene that is worse than any table: a thousand small turned sprites, from textures
// that alternate. The engine's part stands beside a bare loop that only computes the vertices, the
// rasteriser's beside one full-screen picture.
#include <benchmark/benchmark.h>

#include <cmath>

#include "benchmarks/allocations.h"
#include "benchmarks/rasteriser.h"
#include "engine/clip.h"
#include "engine/host.h"
#include "engine/label.h"
#include "engine/node.h"

using namespace engine;

namespace {

constexpr float frame = 1 / 60.0f;

class Table : public Application {
public:
    bool launchFinished() override {
        runScene(Node::create());
        return true;
    }
    void toBackground() override {}
    void toForeground() override {}
};

// Ten pictures of different sizes, some of them too large for a shared page.
std::vector<Ref<Texture>> pictures() {
    std::vector<Ref<Texture>> made;
    for (int i = 0; i < 10; ++i) {
        Ref<Image> image(new Image);
        image->columns = i < 8 ? 60 + 10 * i : 300;
        image->rows = i < 8 ? 80 : 300;
        image->pixels.assign(size_t(image->columns) * image->rows * 4, uint8_t(100 + 10 * i));
        made.push_back(Texture::of(image));
    }
    return made;
}

// A thousand nodes: seats with cards, a clipped picture and labels. A third of them move if `isBusy`, and ten
// labels change in every frame.
void fill(bool isBusy) {
    scene()->removeAll();
    const std::vector<Ref<Texture>> textures = pictures();
    std::vector<Ref<Label>> labels;
    int count = 0;
    for (int seat = 0; seat < 20; ++seat) {
        Ref<Node> place = Node::create();
        place->setSize({200, 150});
        scene()->add(place, {30 + seat % 5 * 250.0f, 30 + seat / 5 * 170.0f});
        for (int i = 0; i < 42; ++i, ++count) {
            Ref<Sprite> card = Sprite::create(textures[size_t(i) % textures.size()]);
            card->setSize({40, 50});
            card->setRotation(i * 7.0f);
            place->add(card, {20 + i % 10 * 18.0f, 30 + i / 10 * 20.0f}, i);
            if (!isBusy || count % 3) continue;
            card->run(forever(sequence(moveBy(0.5f, {20, 10}), moveBy(0.5f, {-20, -10}))));
            if (count % 2) card->run(forever(rotateBy(1, 360)));
        }
        Ref<ClipNode> face = ClipNode::create(Sprite::create(textures[0]));
        face->setThreshold(0.1f);
        face->setGlobalZ(1);
        face->add(Sprite::create(textures[9]));
        place->add(face, {100, 75});
        for (int i = 0; i < 5; ++i) {
            labels.push_back(Label::create("Player " + std::to_string(seat) + " 1,000", "", 18));
            place->add(labels.back(), {100, 20 + i * 25.0f}, 100);
        }
    }
    if (!isBusy) return;
    scene()->every(0, "score", [labels, amount = 1'000'000](float) mutable {
        for (int i = 0; i < 10; ++i) labels[size_t(i)]->setText(std::to_string(amount += 1237));
    });
}

// A hidden screen is worked out, but the driver gets nothing.
void measure(benchmark::State& state) {
    for (int i = 0; i < 60; ++i) host::step(frame);
    const size_t before = allocations;
    for (auto _ : state) host::step(frame);
    state.counters["heap"] = double(allocations - before) / double(state.iterations());
    state.counters["calls"] = host::lastFrame().drawCalls;
    state.counters["quads"] = host::lastFrame().quads;
}

void busyTable(benchmark::State& state) {
    fill(true);
    measure(state);
}

void stillTable(benchmark::State& state) {
    fill(false);
    measure(state);
}

void waitingActions(benchmark::State& state) {
    scene()->removeAll();
    for (int i = 0; i < 10'000; ++i) {
        if (i % 10 == 0) scene()->add(Node::create());
        scene()->children().back()->run(sequence(wait(1000.0f + i), [] {}));
    }
    measure(state);
}

void rasterised(benchmark::State& state) {
    fill(false);
    Rasteriser rasteriser;
    rasteriser.takeScreen();
    double yardstick = 0, screen = 0;
    for (auto _ : state) {
        yardstick += rasteriser.yardstickMilliseconds();
        const double milliseconds = rasteriser.screenMilliseconds();
        screen += milliseconds;
        state.SetIterationTime(milliseconds / 1000);
    }
    state.counters["pictures"] = screen / yardstick;
    state.counters["layers"] = rasteriser.layers();
}

// The yardstick: from place, turn, scale and size to vertices that a GPU understands.
void bareLoop(benchmark::State& state) {
    struct Quad {
        float x, y, width, height, turn, scale, u, v;
        ColorA color;
    };
    constexpr size_t count = 2000;  // the sprites and letters of the scene
    std::vector<Quad> quads;
    for (size_t i = 0; i < count; ++i)
        quads.push_back({float(i % 1280), float(i % 720), 40, 50, float(i % 628) / 100, 1, 0.25f, 0.5f, {}});
    std::vector<graphics::Vertex> vertices(count * 4);
    for (auto _ : state) {
        graphics::Vertex* to = vertices.data();
        for (Quad& quad : quads) {
            quad.turn += 0.01f;
            const float cos = std::cos(quad.turn) * quad.scale, sin = std::sin(quad.turn) * quad.scale;
            const float width = quad.width / 2, height = quad.height / 2;
            for (const auto& [x, y] :
                 {std::pair(-width, -height), {width, -height}, {width, height}, {-width, height}})
                *to++ = {quad.x + cos * x + sin * y, quad.y - sin * x + cos * y, 1,
                         quad.u + x / 2048,          quad.v + y / 2048,          quad.color};
        }
        benchmark::DoNotOptimize(vertices.data());
        benchmark::ClobberMemory();
    }
    state.counters["quads"] = double(count);
}

BENCHMARK(bareLoop)->Unit(benchmark::kMicrosecond);
BENCHMARK(busyTable)->Unit(benchmark::kMicrosecond);
BENCHMARK(stillTable)->Unit(benchmark::kMicrosecond);
BENCHMARK(rasterised)->Unit(benchmark::kMicrosecond)->UseManualTime();
BENCHMARK(waitingActions)->Unit(benchmark::kMicrosecond);

}  // namespace

int main(int count, char** arguments) {
    benchmark::Initialize(&count, arguments);
    Table table;
    if (!host::start({.assets = "",
                      .writableFolder = "/tmp/",
                      .screen = host::Options::Screen::hidden,
                      .hasSound = false}))
        return 1;
    benchmark::RunSpecifiedBenchmarks();
    host::stop();
}
