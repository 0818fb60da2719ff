/*
 * Turns bars and beats into seconds and mixes the played notes into one long Sound. The four
 * writing methods work out when a note starts and leave the rest to Score::add, which varies time
 * and gain a little before mixing. These variations come from the score's own generator, so the
 * order of calls shapes the result. `loop` comes last: it returns a finished copy, and notes
 * written later are missing from it.
 */
#include "assets/sounds/shared/score.h"

#include <algorithm>

// Relies on the order of the members: the length needs the beat, and the sound needs the length.
// The four extra seconds catch notes that ring past the last bar.
Score::Score(double beatsPerMinute, int bars)
    : beatLength(60 / beatsPerMinute), length(bars * 4 * beatLength), sound(length + 4) {}

void Score::add(double time, const Samples& samples, double gain, double softest, double pan) {
    const double played = gain * between(random, softest, 1);
    sound.add(time + between(random, 0, 0.009), samples, played, pan);
}

// The number says when the next note starts, not how long this one sounds, which is up to the
// instrument. From "A4:1.5 C5:.5" it takes "A4", moves on by 1.5 beats and leaves "C5:.5". Notes
// are parted by single spaces.
void Score::melody(double bar, std::string_view notes, const Instrument& play, double gain, double pan) {
    double beat = 0;
    while (!notes.empty()) {
        const size_t end = std::min(notes.find(' '), notes.size()), colon = notes.find(':');
        const std::string_view name = notes.substr(0, colon);
        if (name != "-") add(seconds(bar, beat), play(note(name)), gain, 0.85, pan);
        beat += std::stod(std::string(notes.substr(colon + 1, end - colon - 1)));
        notes.remove_prefix(std::min(end + 1, notes.size()));
    }
}

void Score::chord(double bar, const Chord& notes, std::initializer_list<double> beats, const Instrument& play,
                  double gain) {
    double pan = -0.3;
    for (const char* name : notes) {
        // Played once and reused for all beats; only timing and gain differ between them.
        const Samples samples = play(note(name));
        for (const double beat : beats) add(seconds(bar, beat), samples, gain, 0.85, pan);
        pan += 0.6 / notes.size();
    }
}

void Score::broken(double bar, const Chord& notes, std::string_view pattern, double step,
                   const Instrument& play, double gain, double pan) {
    double beat = 0;
    for (const char place : pattern) {
        // Each digit must be lower than the number of notes, as nothing checks it.
        if (place != '-') add(seconds(bar, beat), play(note(notes.begin()[place - '0'])), gain, 0.75, pan);
        beat += step;
    }
}

void Score::beat(double bar, std::initializer_list<double> beats, const Samples& samples, double gain,
                 double pan) {
    for (const double beat : beats) add(seconds(bar, beat), samples, gain, 0.7, pan);
}

Sound Score::loop(double amount, double size) const {
    const Sound ringing = room(sound, amount, size);
    Sound result(length);
    for (size_t i = 0; i < ringing.left.size(); i++) {
        // The remainder folds the tail over the start: in a loop of 60 seconds, what sounds at 61
        // is added at 1. The echo is applied before this, so it wraps round too. A score needs at
        // least one bar, since its length is the divisor.
        result.left[i % result.left.size()] += ringing.left[i];
        result.right[i % result.right.size()] += ringing.right[i];
    }
    return result;
}
