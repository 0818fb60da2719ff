// What one frame costs, without the graphics driver: a scene like a busy table, beside a bare loop that only
// computes the same vertices.
#include <benchmark/benchmark.h>

#include <cmath>
#include <cstdlib>
#include <new>

#include "engine/clip.h"
#include "engine/host.h"
#include "engine/label.h"
#include "engine/node.h"
#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"

using namespace engine;

namespace {

size_t allocations = 0;

}  // namespace

[[gnu::noinline]] void* operator new(size_t size) {
    ++allocations;
    if (void* room = std::malloc(size)) return room;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* room) noexcept {
    std::free(room);
}
[[gnu::noinline]] void operator delete(void* room, size_t) noexcept {
    std::free(room);
}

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

// A whole frame, but the driver gets nothing: here it draws on the processor and would take its time and
// memory.
void measure(benchmark::State& state) {
    for (int i = 0; i < 30; ++i) host::step(frame);
    state.counters["calls"] = host::lastFrame().drawCalls;
    state.counters["quads"] = host::lastFrame().quads;

    stopDrawing();
    static Renderer renderer;
    const auto step = [] {
        host::step(frame);
        renderer.begin(screenSize());
        Tree::draw(renderer);
    };
    for (int i = 0; i < 30; ++i) step();
    const size_t before = allocations;
    for (auto _ : state) step();
    state.counters["heap"] = double(allocations - before) / double(state.iterations());
    startDrawing();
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

// The yardstick: from place, turn, scale and size to vertices that a GPU understands.
void bareLoop(benchmark::State& state) {
    struct Box {
        float x, y, width, height, turn, scale, u, v;
        uint32_t color;
    };
    struct Vertex {
        float x, y, z;
        uint16_t u, v, maskU, maskV;
        uint32_t color, numbers;
    };
    fill(true);
    host::step(frame);
    const size_t count = size_t(host::lastFrame().quads);
    std::vector<Box> boxes;
    for (size_t i = 0; i < count; ++i)
        boxes.push_back(
            {float(i % 1280), float(i % 720), 40, 50, float(i % 628) / 100, 1, 0.25f, 0.5f, 0xFFFFFFFF});
    std::vector<Vertex> vertices(count * 4);
    for (auto _ : state) {
        Vertex* to = vertices.data();
        for (Box& box : boxes) {
            box.turn += 0.01f;
            const float cos = std::cos(box.turn) * box.scale, sin = std::sin(box.turn) * box.scale;
            const float width = box.width / 2, height = box.height / 2;
            for (const auto& [x, y] :
                 {std::pair(-width, -height), {width, -height}, {width, height}, {-width, height}})
                *to++ = {box.x + cos * x + sin * y,
                         box.y - sin * x + cos * y,
                         1,
                         uint16_t((box.u + x / 2048) * 65535),
                         uint16_t((box.v + y / 2048) * 65535),
                         0,
                         0,
                         box.color,
                         0};
        }
        benchmark::DoNotOptimize(vertices.data());
        benchmark::ClobberMemory();
    }
    state.counters["quads"] = double(count);
}

BENCHMARK(bareLoop)->Unit(benchmark::kMicrosecond);
BENCHMARK(busyTable)->Unit(benchmark::kMicrosecond);
BENCHMARK(stillTable)->Unit(benchmark::kMicrosecond);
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
