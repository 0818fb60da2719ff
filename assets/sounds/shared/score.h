// Music written bar by bar, for a loop that may run for an hour.
//
//   Score score(96, 24);  // beats a minute, bars of four beats
//   score.chord(0, {"F3", "A3", "C4", "E4"}, {0, 1.5, 3}, [](double f) { return electricPiano(f, 0.4); },
//   0.2); score.melody(0, "A4:1.5 C5:.5 -:1 D5:1", [](double f) { return marimba(f); }, 0.5);
#pragma once

#include <functional>
#include <string>

#include "assets/sounds/shared/synth.h"

using Instrument = std::function<Samples(double frequency)>;
using Chord = std::initializer_list<const char*>;

class Score {
public:
    Score(double beatsPerMinute, int bars);

    // A note is <name>:<beats>, "-" a rest.
    void melody(double bar, std::string_view notes, const Instrument& play, double gain, double pan = 0);
    void chord(double bar, const Chord& notes, std::initializer_list<double> beats, const Instrument& play,
               double gain);
    // The notes of the chord one after the other; the pattern counts from 0, the lowest.
    void broken(double bar, const Chord& notes, std::string_view pattern, double step, const Instrument& play,
                double gain, double pan = 0);
    void beat(double bar, std::initializer_list<double> beats, const Samples& samples, double gain,
              double pan = 0);

    // What rings on past the end sounds in at the start of the next round.
    Sound loop(double room, double size) const;

private:
    double seconds(double bar, double beat) const { return (bar * 4 + beat) * beatLength; }
    // Nobody plays like a clock: it starts a little late, with a gain down to `softest` of the given one.
    void add(double time, const Samples& samples, double gain, double softest, double pan);

    double beatLength, length;
    Sound sound;
    Random random{7};
};
