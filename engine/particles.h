// Particles from a file of numbers, JSON whatever its extension. Each pair is a mean value and its
// variance, either way; "area" and "gravity" are x and y:
//   {"picture": "spark.png", "duration": -1, "rate": 40, "life": [1, 0.3], "area": [20, 5],
//    "angle": [90, 30],
//    "speed": [120, 40], "gravity": [0, -200], "size": [24, 8], "endSize": [4, 2], "turn": [0, 180],
//    "color": [255, 220, 120, 255], "endColor": [255, 80, 0, 0], "glow": true}
// Duration -1 goes on for ever; angle 0 points right, 90 up; "glow" adds light in place of covering.
// Particles stay behind when the emitter moves, so that a flying one leaves a trail.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/picture.h"

namespace engine {

class Emitter : public Node {
public:
    static Ref<Emitter> create(std::string_view file);
    bool init(std::string_view file);
    void setDuration(float seconds);
    Texture* texture() const { return picture; }
    void update(float seconds) override;

protected:
    void draw(Renderer& renderer) override;

private:
    struct Numbers;
    struct Particle {
        Point place, velocity;
        float age, life, size, endSize, turn;
    };
    void emit(float seconds);
    void followWorld();

    std::shared_ptr<const Numbers> numbers;
    std::vector<Particle> particles;
    Ref<Texture> picture;
    float duration = -1, age = 0, owed = 0;
    bool hasStood = false;
    Point stood[3];  // where the node's origin and the ends of its axes were in the world
};

}  // namespace engine
