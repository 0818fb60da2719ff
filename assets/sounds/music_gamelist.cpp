// The first music of the game: a warm, unhurried lounge.
#include "assets/sounds/shared/score.h"

// Plays eight bars of chords three times over: 24 bars of four beats at 94 a minute, 2.55 seconds
// each and 61.3 in all. Shakers and drum join at bar 4. From bar 20 the drum drops out and long
// chords replace the short ones, which leads back to the bare opening.
void make(const Folder& folder) {
    Random random(50);
    Score score(94, 24);
    const Instrument keys = [](double pitch) { return electricPiano(pitch, 0.55, 0.7); };
    const Instrument longKeys = [](double pitch) { return electricPiano(pitch, 2.2, 0.6); };
    const Instrument vibraphone = [](double pitch) { return bell(pitch, 1.5); };
    // Captured by reference: guitar and shakers draw from one generator, so a call added or moved
    // changes the noise of those after it.
    const Instrument strings = [&](double pitch) { return guitar(random, pitch, 1.6, 0.3); };
    const Instrument low = [](double pitch) { return bass(pitch, 0.7); };

    struct Bar {
        // A Chord doesn't own its names. Their array lives as long as `bars` because the table is
        // brace-initialized in place; a Bar assigned later would point at an array that is gone.
        Chord notes;
        const char* low;
    };
    const Bar bars[] = {
        {{"A3", "C4", "E4", "G4"}, "F2:1.5 C3:.5 F2:1.5 C3:.5"},
        {{"A3", "C4", "E4", "F4"}, "D2:1.5 A2:.5 D2:1.5 A2:.5"},
        {{"Bb3", "D4", "F4", "A4"}, "G2:1.5 D3:.5 G2:1.5 D3:.5"},
        {{"Bb3", "D4", "E4", "A4"}, "C2:1.5 G2:.5 C2:1.5 G2:.5"},
        {{"G3", "C4", "E4", "G4"}, "A2:1.5 E3:.5 A2:1.5 E3:.5"},
        {{"A3", "C4", "F4", "A4"}, "D2:1.5 A2:.5 D2:1.5 A2:.5"},
        {{"Bb3", "D4", "F4", "A4"}, "G2:1.5 D3:.5 G2:1.5 D3:.5"},
        {{"Bb3", "D4", "F4", "G4"}, "C2:1.5 G2:.5 C2:1.5 G2:.5"},
    };
    for (int bar = 0; bar < 24; bar++) {
        const Bar& now = bars[bar % 8];
        const bool isQuiet = bar >= 20;
        if (isQuiet) {
            score.chord(bar, now.notes, {0}, longKeys, 0.16);
            // The rests put the strings on beats 0.5, 1.5, 2.5 and 3.5, after the long chord on 0.
            score.broken(bar, now.notes, "-0-1-2-3", 0.5, strings, 0.3, 0.35);
        } else {
            score.chord(bar, now.notes, {0, 1.5, 3}, keys, 0.15);
        }
        score.melody(bar, now.low, low, 0.42);
        if (bar >= 4) {
            score.beat(bar, {0, 1, 2, 3}, shaker(random, 1), 0.1, 0.4);
            score.beat(bar, {0.5, 1.5, 2.5, 3.5}, shaker(random, 0.4), 0.06, 0.4);
        }
        if (bar >= 4 && !isQuiet) score.beat(bar, {0, 2.5}, softDrum(52), 0.4);
    }
    // This tune and the three below add up to 16 beats each, so one ends where the next begins and
    // the last stops at bar 20.
    score.melody(4,
                 "-:.5 C5:.5 E5:1 G5:1 E5:1 F5:1.5 D5:.5 C5:1 A4:1 "
                 "-:.5 Bb4:.5 D5:1 F5:1 D5:1 F5:1.5 D5:.5 C5:2",
                 vibraphone, 0.34, -0.2);
    score.melody(8,
                 "-:.5 C5:.5 A4:1 C5:1 D5:1 F5:1.5 D5:.5 C5:1 A4:1 "
                 "-:.5 Bb4:.5 D5:1 F5:1 A5:1 G5:1.5 E5:.5 D5:2",
                 vibraphone, 0.34, -0.2);
    score.melody(12, "G5:2 E5:1 C5:1 D5:1.5 F5:.5 A5:2 F5:1 D5:1 Bb4:1 D5:1 G5:3 -:1", vibraphone, 0.3, -0.2);
    score.melody(16, "A5:2 G5:1 C5:1 E5:1.5 D5:.5 C5:2 D5:1 F5:1 A5:1 F5:1 G5:1.5 D5:.5 E5:2", vibraphone,
                 0.3, -0.2);
    save(folder, "sounds/background/gamelist.mp3", score.loop(0.2, 0.5), Loudness::music);
}
