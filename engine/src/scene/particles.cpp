/*
 * Emits particles as a JSON file describes them, moves them and draws them as textured quads. The
 * numbers read from the file are shared through a cache, while each emitter has its own particles
 * and clock. At each update the particles are first carried over into the node's present space,
 * then aged and moved, the dead are dropped, and new ones are born while the duration lasts. draw
 * only derives size and colour from each particle's age and hands all quads over together.
 */
#include "engine/particles.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "engine/json.h"
#include "engine/log.h"
#include "engine/src/base/angles.h"
#include "engine/src/io/filecache.h"
#include "engine/src/render/renderer.h"
#include "engine/src/render/sheet.h"

namespace engine {

namespace {

constexpr size_t mostParticles = 500;
constexpr float arm = 100;  // long enough to measure a turn by

// Particles have random numbers of their own: they must not change what the game draws.
struct Spread {
    float mean = 0, variance = 0;
    // Gives an even spread around the mean: mean 90 and variance 10 give 80 to 100. The source is
    // shared and starts from its default seed, so each program run draws the same series.
    float sample() const {
        static std::minstd_rand source;
        return mean + variance * std::uniform_real_distribution<float>(-1, 1)(source);
    }
};

// Takes a plain number or a pair of mean and variance: 50 is always 50, while [50, 10] gives 40 to
// 60. Area and gravity use the same reader, but their pair means x and y.
Spread spread(const json::Value& numbers, const char* name, float otherwise) {
    const json::Value& value = json::member(numbers, name);
    if (value.IsNumber()) return {json::asLength(value), 0};
    return {json::asLength(json::at(value, 0), otherwise), json::asLength(json::at(value, 1))};
}

ColorA readColor(const json::Value& numbers, const char* name, ColorA otherwise) {
    const json::Value& value = json::member(numbers, name);
    // A colour needs three parts; the fourth, opacity, falls back to 255.
    if (json::size(value) < 3) return otherwise;
    const auto part = [&](int i) {
        return uint8_t(std::clamp(json::asLength(json::at(value, i), 255), 0.0f, 255.0f));
    };
    return {part(0), part(1), part(2), part(3)};
}

ColorA blend(ColorA from, ColorA to, float part) {
    // The difference is an int and may be negative: from 200 to 100 at 0.25 gives 175.
    const auto mix = [&](uint8_t a, uint8_t b) { return uint8_t(a + (b - a) * part); };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

}  // namespace

struct Emitter::Numbers {
    std::string picture;
    float duration = -1, rate = 0;
    Spread life, angle, speed, size, endSize, turn;
    Point area, gravity;
    ColorA color, endColor;
    bool isGlowing = false;

    static std::shared_ptr<Numbers> read(const std::string& file, Sources& sources) {
        const json::Document values = json::parse(files::readText(file));
        if (!values.IsObject()) return nullptr;
        sources.add(file);
        auto numbers = std::make_shared<Numbers>();
        const Spread area = spread(values, "area", 0), gravity = spread(values, "gravity", 0);
        numbers->picture = beside(file, json::text(values, "picture"));
        numbers->duration = spread(values, "duration", -1).mean;
        numbers->rate = std::max(0.0f, spread(values, "rate", 0).mean);
        numbers->life = spread(values, "life", 1);
        numbers->area = {area.mean, area.variance};
        numbers->angle = spread(values, "angle", 90);
        numbers->speed = spread(values, "speed", 0);
        numbers->gravity = {gravity.mean, gravity.variance};
        numbers->size = spread(values, "size", 16);
        // Without an end size the same spread is used, but it is sampled a second time, so with a
        // variance a particle can still grow or shrink.
        numbers->endSize = json::has(values, "endSize") ? spread(values, "endSize", 0) : numbers->size;
        numbers->turn = spread(values, "turn", 0);
        numbers->color = readColor(values, "color", colors::white);
        numbers->endColor = readColor(values, "endColor", numbers->color);
        numbers->isGlowing = json::boolean(values, "glow");
        return numbers;
    }
};

Ref<Emitter> Emitter::create(std::string_view file) {
    return make<Emitter>(file);
}

bool Emitter::init(std::string_view file) {
    // Shared by all emitters and never destroyed, so it stays usable while the program shuts down.
    static auto& loaded = *new FileCache<Numbers>(8);
    const std::string path(file);
    numbers = loaded.get(path, [&](Sources& sources) { return Numbers::read(path, sources); });
    if (!numbers) {
        log("No particles in %s", path.c_str());
        // The node is still created; without numbers it never updates, so it has nothing to draw.
        return true;
    }
    picture = Texture::of(numbers->picture);
    duration = numbers->duration;
    particles.reserve(mostParticles);
    setUpdating(true);
    return true;
}

// A negative duration goes on for ever.
void Emitter::setDuration(float seconds) {
    duration = seconds;
}

void Emitter::update(float seconds) {
    if (!numbers) return;
    followWorld();
    for (Particle& particle : particles) {
        particle.age += seconds;
        // Gravity counts in the node's own space, so it turns with the node.
        particle.velocity += numbers->gravity * seconds;
        particle.place += particle.velocity * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

    // When the time is up no more are born, but those in flight live on.
    if (duration >= 0 && age >= duration) return;
    age += seconds;
    emit(seconds);
}

void Emitter::emit(float seconds) {
    // Parts of a particle are carried over: at rate 30 and 1/60 second, each call adds 0.5, so one
    // is born at every second call. The cap bounds the loop after a very long frame.
    owed = std::min(owed + numbers->rate * seconds, float(mostParticles));
    for (; owed >= 1; --owed) {
        // The debt still shrinks when there is no room, so missed births are dropped and don't
        // follow in a burst.
        if (particles.size() >= mostParticles) continue;
        const float angle = numbers->angle.sample() * radians, speed = numbers->speed.sample();
        // The lower bound on life keeps draw from dividing by 0.
        particles.push_back(
            {.place = {Spread{0, numbers->area.x}.sample(), Spread{0, numbers->area.y}.sample()},
             .velocity = {std::cos(angle) * speed, std::sin(angle) * speed},
             .age = 0,
             .life = std::max(0.01f, numbers->life.sample()),
             .size = std::max(0.0f, numbers->size.sample()),
             .endSize = std::max(0.0f, numbers->endSize.sample()),
             .turn = numbers->turn.sample() * radians});
    }
}

// The node's space has moved since the last frame, and what flies in it has not.
void Emitter::followWorld() {
    // stood holds where the origin and a point on each axis lay in the world last time. Seen from
    // the present space they give the map from old to new: after a move by 10 to the right, origin
    // is (-10, 0), and a particle at (5, 0) goes to (-5, 0), the same spot in the world.
    // Velocities are turned and scaled but not shifted.
    const Point origin = fromWorld(stood[0]);
    const Point right = (fromWorld(stood[1]) - origin) * (1 / arm),
                up = (fromWorld(stood[2]) - origin) * (1 / arm);
    // The first call has no earlier stand to compare with and only records one.
    if (hasStood) {
        for (Particle& particle : particles) {
            particle.place = origin + right * particle.place.x + up * particle.place.y;
            particle.velocity = right * particle.velocity.x + up * particle.velocity.y;
        }
    }
    hasStood = true;
    stood[0] = toWorld({0, 0});
    stood[1] = toWorld({arm, 0});
    stood[2] = toWorld({0, arm});
}

void Emitter::draw(Renderer& renderer) {
    if (particles.empty() || !picture) return;
    // Kept between calls to save allocations, and shared by all emitters, so two draws must not
    // overlap.
    static std::vector<Renderer::Vertex> vertices;
    vertices.clear();
    for (const Particle& particle : particles) {
        // Stays below 1, since update removes particles that have reached their life.
        const float part = particle.age / particle.life;
        const float half = std::lerp(particle.size, particle.endSize, part) / 2;
        const ColorA color = blend(numbers->color, numbers->endColor, part);
        // Half the width along the turned x axis; along is the same vector turned by a quarter, so
        // the quad stays square.
        const Point across = Point{std::cos(particle.turn), -std::sin(particle.turn)} * half;
        const Point along{-across.y, across.x};
        vertices.push_back({particle.place - across - along, 0, 1, color});
        vertices.push_back({particle.place + across - along, 1, 1, color});
        vertices.push_back({particle.place + across + along, 1, 0, color});
        vertices.push_back({particle.place - across + along, 0, 0, color});
    }
    renderer.setGlow(numbers->isGlowing);
    renderer.quads(picture, vertices);
    // Set back so that what is drawn next doesn't glow too.
    renderer.setGlow(false);
}

}  // namespace engine
