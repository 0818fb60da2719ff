// The slot machines' reels and prizes.
#include "assets/sounds/shared/table.h"

namespace {

// run() takes a pointer to a function of one double. Default arguments are not part of a
// function's type, so bell() itself doesn't fit and needs this wrapper.
Samples shortBell(double frequency) {
    return bell(frequency, 0.9);
}

Samples bar(double frequency) {
    return marimba(frequency, 0.9);
}

Sound maxBet() {
    Random random(40);
    Sound sound(0.9);
    sound.add(0, run(bar, "C5 F5 A5 C6", 0.05, 0.7), 0.8);
    sound.add(0.1, chips(random, 6, 0.25), 0.5);
    return room(sound, 0.15, 0.25);
}

Sound reelStops() {
    Random random(41);
    Sound sound(0.35);
    sound.add(0, shaped(glide(180, 85, 0.12), 0.001, 0.025), 0.9);
    sound.add(0, knock(430), 0.5);
    sound.add(0.004, shaped(through(noise(random, 0.05), {2400, 1400, 1}), 0.001, 0.008), 0.5);
    return sound;
}

Sound wildOrScatter() {
    Sound sound(1.8);
    // The seventh note starts at 0.36 and rings for 0.9 seconds, so it ends at 1.26, inside the
    // run's 1.5.
    sound.add(0, run(shortBell, "E5 G#5 B5 D#6 E6 G#6 B6", 0.06, 1.5), 0.5);
    sound.add(0.35, pad(note("E4"), 0.5), 0.5);
    return room(sound, 0.3, 0.5);
}

Sound lineShown() {
    Sound sound(0.8);
    sound.add(0, run(shortBell, "G5 D6", 0.05, 0.7), 0.6);
    return room(sound, 0.18, 0.25);
}

Sound freeSpins() {
    Random random(42);
    Sound sound(2.4);
    sound.add(0, run(bar, "C5 E5 G5 C6 G5 C6 E6 G6", 0.09, 1.6), 0.7);
    // The eight notes of the run are 0.09 apart, so 0.72 is the beat right after the last one.
    // Change the gap and this start, the bells' and the shaker's step must follow.
    for (const char* name : {"C4", "E4", "G4", "C5"}) sound.add(0.72, horn(note(name), 0.7), 0.3);
    sound.add(0.72, run(shortBell, "C6 E6 G6", 0.09, 1.5), 0.25);
    for (int beat = 0; beat < 8; beat++) sound.add(beat * 0.09, shaker(random), 0.2);
    return room(sound, 0.22, 0.45);
}

Sound megaWin() {
    Random random(43);
    Sound sound(4.6);
    struct Stroke {
        double start, held;
        std::initializer_list<const char*> notes;
    };
    // The braces initialise the lists in place, so their arrays live as long as `strokes`. A
    // Stroke copied out of this function would point at dead notes.
    const Stroke strokes[] = {{0.0, 0.18, {"C4", "G4", "E5"}},  {0.24, 0.1, {"C4", "G4", "E5"}},
                              {0.36, 0.34, {"C4", "A4", "F5"}}, {0.78, 0.16, {"D4", "B4", "G5"}},
                              {1.0, 0.3, {"D4", "B4", "G5"}},   {1.38, 1.9, {"C4", "G4", "C5", "E5", "C6"}}};
    for (const Stroke& stroke : strokes) {
        // The pan moves before each use, so three notes sit at -0.2, 0 and 0.2, and the five of
        // the last chord reach 0.6.
        double pan = -0.4;
        for (const char* name : stroke.notes)
            sound.add(stroke.start, horn(note(name), stroke.held), 0.5, pan += 0.2);
        sound.add(stroke.start, softDrum(58), 0.7);
    }
    // Six notes 0.08 apart start within 0.4 seconds, so a new round every 0.5 follows almost
    // without a break.
    for (int round = 0; round < 3; round++)
        sound.add(1.38 + round * 0.5, run(shortBell, "C6 E6 G6 C7 G6 E6", 0.08, 1.3), 0.2);
    sound.add(1.4, chips(random, 60, 2.2, 0.9), 0.4);
    return room(sound, 0.22, 0.6);
}

}  // namespace

// The gains above only balance the parts of one sound against each other. The Loudness given here
// sets how loud the finished file is.
void make(const Folder& folder) {
    save(folder, "sounds/slot/snd_max_bet.mp3", maxBet(), Loudness::soft);
    save(folder, "sounds/slot/snd_btn_spin.mp3", reelStops(), Loudness::soft);
    save(folder, "sounds/slot/snd_wild_scatter.mp3", wildOrScatter(), Loudness::effect);
    save(folder, "sounds/slot/snd_show_line.mp3", lineShown(), Loudness::soft);
    save(folder, "sounds/slot/snd_free_spin.mp3", freeSpins(), Loudness::effect);
    save(folder, "sounds/slot/snd_mega_win.mp3", megaWin(), Loudness::fanfare);
}
