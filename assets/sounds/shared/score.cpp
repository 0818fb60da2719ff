#include "assets/sounds/shared/score.h"

#include <algorithm>

Score::Score(double beatsPerMinute, int bars)
    : beatLength(60 / beatsPerMinute), length(bars * 4 * beatLength), sound(length + 4) {}

double Score::human(double time) {
    return time + between(random, 0, 0.009);
}

void Score::melody(double bar, std::string_view notes, const Instrument& play, double gain, double pan) {
    double beat = 0;
    while (!notes.empty()) {
        const size_t end = std::min(notes.find(' '), notes.size()), colon = notes.find(':');
        const std::string_view name = notes.substr(0, colon);
        if (name != "-")
            sound.add(human(seconds(bar, beat)), play(note(name)), gain * between(random, 0.85, 1), pan);
        beat += std::stod(std::string(notes.substr(colon + 1, end - colon - 1)));
        notes.remove_prefix(std::min(end + 1, notes.size()));
    }
}

void Score::chord(double bar, const Chord& notes, std::initializer_list<double> beats, const Instrument& play,
                  double gain) {
    double pan = -0.3;
    for (const char* name : notes) {
        const Samples samples = play(note(name));
        for (const double beat : beats)
            sound.add(human(seconds(bar, beat)), samples, gain * between(random, 0.85, 1), pan);
        pan += 0.6 / notes.size();
    }
}

void Score::broken(double bar, const Chord& notes, std::string_view pattern, double step,
                   const Instrument& play, double gain, double pan) {
    double beat = 0;
    for (const char place : pattern) {
        if (place != '-')
            sound.add(human(seconds(bar, beat)), play(note(notes.begin()[place - '0'])),
                      gain * between(random, 0.75, 1), pan);
        beat += step;
    }
}

void Score::beat(double bar, std::initializer_list<double> beats, const Samples& samples, double gain,
                 double pan) {
    for (const double beat : beats)
        sound.add(human(seconds(bar, beat)), samples, gain * between(random, 0.7, 1), pan);
}

Sound Score::loop(double amount, double size) const {
    const Sound ringing = room(sound, amount, size);
    Sound result(length);
    for (size_t i = 0; i < ringing.left.size(); i++) {
        result.left[i % result.left.size()] += ringing.left[i];
        result.right[i % result.right.size()] += ringing.right[i];
    }
    return result;
}
