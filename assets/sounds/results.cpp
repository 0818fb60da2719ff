// Winning, losing and the moments before.
#include "assets/sounds/shared/table.h"

namespace {

// Fixes the touch, so that `run` can be given a function of the frequency alone.
Samples bar(double frequency) {
    return marimba(frequency, 0.9);
}

Samples longBell(double frequency) {
    return bell(frequency, 1.6);
}

// Spreads the notes from left to right in the order given: three notes sit at -0.4, -0.13 and
// 0.13. A horn sounds 0.3 seconds longer than `held`, and whatever passes the end of `sound` is
// cut off, so leave room for it.
void chord(Sound& sound, double start, double held, std::initializer_list<const char*> notes, double gain) {
    double pan = -0.4;
    for (const char* name : notes) {
        sound.add(start, horn(note(name), held), gain, pan);
        pan += 0.8 / notes.size();
    }
}

Sound gameStarts() {
    Sound sound(1.5);
    sound.add(0, run(bar, "G4 C5 E5 G5", 0.09, 1.2), 0.9);
    // 0.36 is four times the 0.09 given to the run above; look at both when changing the tempo.
    for (const char* name : {"C4", "G4", "E5"}) sound.add(0.36, electricPiano(note(name), 0.7), 0.3);
    return room(sound, 0.2, 0.4);
}

Sound rowWon() {
    Sound sound(1);
    sound.add(0, run(bar, "E5 G5 C6", 0.075, 0.9), 0.8);
    sound.add(0.15, bell(note("C6"), 0.8), 0.25);
    return room(sound, 0.18, 0.3);
}

Sound rowLost() {
    Sound sound(0.9);
    sound.add(0, run([](double frequency) { return marimba(frequency, 0.3); }, "E4 C4", 0.13, 0.8));
    return room(sound, 0.15, 0.3);
}

// The great moment: horns, bells and a drum.
Sound jackpot() {
    Sound sound(3);
    // Each chord is let go 0.04 seconds before the next starts, 0.00 + 0.12 against 0.16 for
    // example, so that the repeated ones are heard as separate blows.
    chord(sound, 0.00, 0.12, {"G4", "B4", "D5"}, 0.5);
    chord(sound, 0.16, 0.12, {"G4", "B4", "D5"}, 0.5);
    chord(sound, 0.32, 0.12, {"G4", "B4", "D5"}, 0.55);
    chord(sound, 0.48, 0.34, {"C5", "E5", "G5"}, 0.65);
    chord(sound, 0.86, 0.16, {"A4", "D5", "F5"}, 0.55);
    chord(sound, 1.06, 1.0, {"C4", "G4", "C5", "E5", "G5"}, 0.6);
    // The drum doubles the two long chords, so these times must follow theirs.
    for (const double start : {0.48, 1.06}) sound.add(start, softDrum(60), 0.8);
    sound.add(1.06, run(longBell, "C6 E6 G6 C7", 0.08, 1.8), 0.22);
    return room(sound, 0.22, 0.6);
}

Sound won() {
    Sound sound(2);
    sound.add(0, run(bar, "C5 E5 G5 E5 G5 C6", 0.095, 1.5), 0.8);
    chord(sound, 0.5, 0.55, {"C4", "G4", "E5"}, 0.3);
    sound.add(0.5, run(longBell, "G5 C6", 0.1, 1.4), 0.25);
    return room(sound, 0.2, 0.4);
}

Sound lost() {
    Sound sound(1.7);
    double start = 0;
    for (const char* name : {"G4", "F#4", "F4"}) {
        sound.add(start, lowPass(horn(note(name), 0.16), 900, 700), 0.7);
        start += 0.22;
    }
    // The filter closes down to 350 Hz instead of 700, so the last note grows duller as it dies.
    // `start` already stands one step past the third note.
    sound.add(start, lowPass(horn(note("E4"), 0.5), 900, 350), 0.75);
    sound.add(start, electricPiano(note("C3"), 0.6), 0.3);
    return room(sound, 0.18, 0.4);
}

// One jingle for each rank of a row: the better the hand, the more notes.
void rowRanks(const Folder& folder) {
    // In the order of rank: the index also decides how many notes are played.
    constexpr const char* names[] = {"high_card",       "pair",           "two_pair",
                                     "three_of_a_kind", "straight",       "flush",
                                     "fullhouse",       "four_of_a_kind", "straight_flush"};
    constexpr std::string_view melody = "C5 D5 E5 G5 A5 C6 D6 E6 G6";
    for (int rank = 0; rank < 9; rank++) {
        const std::string path = std::string("sounds/maubinh/") + names[rank] + ".mp3";
        // Each name takes two characters and a space, so rank 0 keeps 2 characters, "C5", and rank
        // 8 all 26. A name such as "F#5" in the melody would break this count.
        save(folder, path, room(run(bar, melody.substr(0, rank * 3 + 2), 0.07, 1.3), 0.18, 0.3),
             Loudness::soft);
    }
}

}  // namespace

void make(const Folder& folder) {
    save(folder, "sounds/start_game.mp3", gameStarts(), Loudness::effect);
    save(folder, "sounds/compare_win.mp3", rowWon(), Loudness::effect);
    save(folder, "sounds/compare_lose.mp3", rowLost(), Loudness::soft);
    save(folder, "sounds/win_banker.mp3", jackpot(), Loudness::fanfare);
    save(folder, "sounds/baucua/win_baucua.mp3", won(), Loudness::effect);
    save(folder, "sounds/baucua/lose_baucua.mp3", lost(), Loudness::soft);
    rowRanks(folder);
}
