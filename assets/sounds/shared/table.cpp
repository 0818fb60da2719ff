/*
 * Turns struck modes, filtered noise and short glides into the clinks, slides and knocks of a card
 * table. Single hits come back as mono Samples, while sequences mix such hits into a stereo Sound
 * at their own start, gain and pan. The randomised sounds advance the caller's generator, so the
 * order of draws is part of the result.
 */
#include "assets/sounds/shared/table.h"

#include <cmath>

Samples chipClink(Random& random, double weight) {
    const double pitch = between(random, 0.94, 1.07) / weight;
    Samples clink = struck({{2350 * pitch, 0.011, 0.5},
                            {3720 * pitch, 0.02, 0.45},
                            {5480 * pitch, 0.013, 0.3},
                            {7900 * pitch, 0.006, 0.2},
                            {410 * pitch, 0.012, 0.5}},
                           0.12);
    const Samples tick = shaped(highPass(noise(random, 0.01), 2500), 0.0005, 0.002);
    for (size_t i = 0; i < tick.size(); i++) clink[i] += 0.35f * tick[i];
    return clink;
}

Sound chips(Random& random, int count, double seconds, double weight) {
    // The extra 0.15 seconds hold the last clink: up to 0.012 of jitter plus 0.12 of ringing.
    Sound sound(seconds + 0.15);
    for (int i = 0; i < count; i++) {
        const double part = count > 1 ? static_cast<double>(i) / (count - 1) : 0;
        // The exponent below 1 shrinks the gaps: three chips over 0.12 seconds start near 0, 0.069
        // and 0.12, before jitter.
        const double start = seconds * std::pow(part, 0.8) + between(random, 0, 0.012);
        const double pan = between(random, -0.35, 0.35), gain = between(random, 0.55, 1);
        sound.add(start, chipClink(random, weight), gain, pan);
    }
    return sound;
}

Sound card(Random& random, double speed) {
    Sound sound(0.3 / speed);
    const double slide = 0.11 / speed;
    sound.add(0, shaped(through(noise(random, slide + 0.03), {1700, 4200, 1.1}), slide * 0.7, 0.018), 0.8,
              -0.15);
    sound.add(slide, shaped(through(noise(random, 0.05), {2300, 1200, 1.3}), 0.001, 0.008), 1.1, 0.1);
    sound.add(slide, shaped(glide(210, 120, 0.06), 0.001, 0.014), 0.35, 0.1);
    return sound;
}

Samples diceHit(Random& random) {
    const double pitch = between(random, 0.85, 1.2);
    return struck({{1480 * pitch, 0.012, 0.5},
                   {2630 * pitch, 0.02, 0.4},
                   {4170 * pitch, 0.012, 0.25},
                   {620 * pitch, 0.008, 0.5}},
                  0.12);
}

Samples knock(double frequency) {
    return struck({{frequency, 0.022, 1}, {frequency * 2.3, 0.012, 0.5}, {frequency * 4.1, 0.006, 0.25}},
                  0.15);
}

Sound run(Samples (*play)(double frequency), std::string_view notes, double gap, double seconds) {
    Sound sound(seconds);
    double start = 0;
    while (!notes.empty()) {
        const size_t end = std::min(notes.find(' '), notes.size());
        sound.add(start, play(note(notes.substr(0, end))), 1, start / seconds * 0.6 - 0.3);
        // The cap keeps the last note, which has no space after it, from removing more than is
        // left.
        notes.remove_prefix(std::min(end + 1, notes.size()));
        start += gap;
    }
    return sound;
}
