// Things that players throw at each other, as they land.
#include <cmath>

#include "assets/sounds/shared/table.h"

namespace {

// Bubbles rise in pitch while they close.
Samples drop(Random& random, double from, double to) {
    // The range is for the starting pitch only. The glide then climbs to 1.9 times that, so a drop
    // drawn at 500 Hertz ends at 950.
    const double pitch = between(random, from, to);
    return shaped(glide(pitch, pitch * 1.9, 0.06), 0.002, 0.014);
}

Sound bomb() {
    Random random(30);
    Sound sound(1.6);
    // The filter closes from 3800 to 90 Hertz, so a bright crack turns into a rumble, while the
    // glide below adds the deep body.
    sound.add(0, shaped(lowPass(noise(random, 1.4), 3800, 90), 0.003, 0.26), 1);
    sound.add(0, shaped(glide(125, 34, 1), 0.003, 0.25), 1.1);
    for (int i = 0; i < 9; i++) {
        // Pan, gain and debris are drawn in separate statements and leave one draw for the call,
        // which fixes their order. Moving them into the call would let the compiler choose it.
        const double pan = between(random, -0.7, 0.7), gain = between(random, 0.1, 0.3);
        const Samples debris = shaped(through(noise(random, 0.06), {900, 500, 0.8}), 0.002, 0.015);
        sound.add(between(random, 0.15, 0.8), debris, gain, pan);
    }
    return room(sound, 0.2, 0.5);
}

Sound kiss() {
    Random random(31);
    Sound sound(0.55);
    sound.add(0, shaped(through(noise(random, 0.16), {1500, 3300, 0.35}), 0.12, 0.012), 0.5);
    // The noise swells for 0.12 seconds and then breaks off, and this quick upward chirp follows
    // just after its peak as the smack.
    sound.add(0.135, shaped(glide(620, 1750, 0.06), 0.002, 0.016), 0.9);
    sound.add(0.15, shaped(glide(300, 210, 0.08), 0.002, 0.02), 0.4);
    return room(sound, 0.12, 0.15);
}

Sound beer() {
    Random random(32);
    Sound sound(1.3);
    sound.add(0, struck({{2240, 0.16, 0.4}, {3870, 0.12, 0.28}, {6120, 0.05, 0.16}}, 0.9), 0.8, -0.2);
    // The second glass has its own, slightly higher modes and comes 35 milliseconds later from the
    // other side, so that two glasses are heard and not one.
    sound.add(0.035, struck({{2410, 0.18, 0.4}, {4230, 0.1, 0.25}, {6700, 0.05, 0.12}}, 0.9), 0.7, 0.2);
    sound.add(0.1, shaped(highPass(noise(random, 1), 4200), 0.2, 0.2), 0.12);
    for (int i = 0; i < 8; i++) {
        const Samples bubble = drop(random, 500, 1100);
        sound.add(between(random, 0.15, 0.8), bubble, 0.1, 0.2);
    }
    return room(sound, 0.15, 0.25);
}

Sound rose() {
    Random random(33);
    Sound sound(1.6);
    double start = 0;
    for (const char* name : {"G4", "A4", "C5", "D5", "E5", "G5", "A5", "C6"}) {
        // The pan follows the start time, from -0.4 for the first string to about 0.06 for the
        // eighth at 0.385.
        sound.add(start, guitar(random, note(name), 1, 0.5), 0.6, start * 1.2 - 0.4);
        start += 0.055;
    }
    // By now `start` is 0.44, one step after the last string, so the bell ends the run in time.
    sound.add(start, bell(note("E6"), 1), 0.2);
    return room(sound, 0.28, 0.5);
}

Sound water() {
    Random random(34);
    Sound sound(1.1);
    sound.add(0, shaped(through(noise(random, 0.7), {2600, 800, 1.5}), 0.015, 0.11), 0.9);
    sound.add(0, shaped(glide(240, 130, 0.12), 0.003, 0.03), 0.4);
    for (int i = 0; i < 16; i++) {
        const double pan = between(random, -0.6, 0.6), gain = between(random, 0.15, 0.4);
        const Samples splash = drop(random, 420, 1300);
        // The exponent above 1 crowds the drops towards the beginning: a draw of 0.5 becomes 0.33
        // and lands at 0.29 seconds. None starts before 0.04 or after 0.79.
        sound.add(0.04 + 0.75 * std::pow(between(random, 0, 1), 1.6), splash, gain, pan);
    }
    return room(sound, 0.12, 0.25);
}

Sound tomato() {
    Random random(35);
    Sound sound(0.7);
    sound.add(0, shaped(lowPass(noise(random, 0.35), 4200, 260), 0.002, 0.045), 1);
    sound.add(0, shaped(glide(190, 75, 0.2), 0.002, 0.04), 0.8);
    for (int i = 0; i < 6; i++) {
        const double pan = between(random, -0.5, 0.5), gain = between(random, 0.15, 0.35);
        // Starts much lower than the drops in water(), which makes the splashes sound thick
        // instead of thin.
        const Samples splash = drop(random, 240, 520);
        sound.add(between(random, 0.06, 0.35), splash, gain, pan);
    }
    return room(sound, 0.08, 0.12);
}

}  // namespace

// The paths are the names that the files get, and they needn't match the functions: bomb() goes to
// bom.mp3.
void make(const Folder& folder) {
    save(folder, "sounds/action/bom.mp3", bomb(), Loudness::effect);
    save(folder, "sounds/action/kiss.mp3", kiss(), Loudness::soft);
    save(folder, "sounds/action/beer.mp3", beer(), Loudness::soft);
    save(folder, "sounds/action/rose.mp3", rose(), Loudness::soft);
    save(folder, "sounds/action/water.mp3", water(), Loudness::soft);
    save(folder, "sounds/action/tomato.mp3", tomato(), Loudness::effect);
}
