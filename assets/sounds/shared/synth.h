// Sounds made from struck bars, plucked strings, breath and noise. All of them are added up in a Sound:
//
//   Sound sound(0.6);
//   sound.add(0, chipClink(random));
//   sound.add(0.05, marimba(note("C5"), 0.8), 0.5, -0.2);  // half as loud, a little to the left
//   save(folder, "sounds/tip.mp3", room(sound, 0.2), Loudness::effect);
#pragma once

#include <initializer_list>
#include <random>
#include <string_view>
#include <vector>

#include "assets/paint/folder.h"

constexpr int sampleRate = 44100;

using Samples = std::vector<float>;
using Random = std::mt19937;
double between(Random& random, double low, double high);

class Sound {
public:
    explicit Sound(double seconds);
    void add(double at, const Samples& mono, double gain = 1, double pan = 0);
    void add(double at, const Sound& other, double gain = 1);
    double seconds() const { return static_cast<double>(left.size()) / sampleRate; }

    Samples left, right;
};

double note(std::string_view name);  // "C4", "F#3", "Bb5" in Hertz

// Building blocks.
struct Mode {
    double frequency, decay, gain;  // decay: seconds until it is a third as loud
};
Samples struck(std::initializer_list<Mode> modes, double seconds);
Samples noise(Random& random, double seconds);
struct Band {
    double from, to;  // its middle glides, in Hertz
    double width;     // 0.1 whistles, 2 is broad
};
Samples through(Samples samples, Band band);
Samples lowPass(Samples samples, double from, double to);
Samples highPass(Samples samples, double frequency);
Samples shaped(Samples samples, double attack, double decay);  // rises, then dies away
Samples glide(double from, double to, double seconds);         // a pure tone whose pitch moves

// Instruments. A note rings for as long as it is held, and a little longer.
Samples marimba(double frequency, double touch = 1);
Samples bell(double frequency, double seconds = 1.2);
Samples electricPiano(double frequency, double held, double touch = 1);
Samples guitar(Random& random, double frequency, double seconds, double brightness = 0.5);
Samples bass(double frequency, double held);
Samples pad(double frequency, double held);
Samples horn(double frequency, double held);
Samples shaker(Random& random, double touch = 1);
Samples softDrum(double frequency = 55);
Samples brush(Random& random);

Sound room(const Sound& dry, double amount, double size = 0.5);

enum class Loudness { touch, soft, effect, fanfare, music };
// As loud as the others of its kind, never clipped, silent at both ends.
void save(const Folder& folder, const std::string& path, Sound sound, Loudness loudness);
