// The other slot machines: a sunny walk with guitar and electric piano.
#include "assets/sounds/shared/score.h"

// The whole band plays in each of the 32 bars, 75.3 seconds at 102 beats a minute, and only the
// tune comes and goes: it rests in bars 0 to 3, 12 to 15 and 28 to 31.
void make(const Folder& folder) {
    Random random(54);
    Score score(102, 32);
    // Same piano as `keys`, but let go after 0.18 seconds and struck harder, which makes the
    // chords short and bright.
    const Instrument stab = [](double pitch) { return electricPiano(pitch, 0.18, 0.9); };
    const Instrument keys = [](double pitch) { return electricPiano(pitch, 0.8, 0.7); };
    const Instrument picked = [&](double pitch) { return guitar(random, pitch, 0.7, 0.55); };
    const Instrument low = [](double pitch) { return bass(pitch, 0.35); };

    struct Bar {
        Chord notes;
        // Has to add up to four beats, rests included: 1 + .5 + .5 + 1 + 1. A longer line would
        // run into the next bar's.
        const char* low;
    };
    const Bar bars[] = {
        {{"D4", "F4", "A4", "C5"}, "Bb2:1 -:.5 Bb2:.5 F2:1 A2:1"},
        {{"D4", "F4", "G4", "Bb4"}, "G2:1 -:.5 G2:.5 D3:1 G2:1"},
        {{"C4", "Eb4", "G4", "Bb4"}, "C3:1 -:.5 C3:.5 G2:1 C3:1"},
        {{"C4", "Eb4", "G4", "A4"}, "F2:1 -:.5 F2:.5 C3:1 A2:1"},
        {{"C4", "D4", "F4", "A4"}, "D2:1 -:.5 D2:.5 A2:1 D2:1"},
        {{"D4", "F4", "G4", "Bb4"}, "G2:1 -:.5 G2:.5 D3:1 G2:1"},
        {{"C4", "Eb4", "G4", "Bb4"}, "C3:1 -:.5 C3:.5 G2:1 C3:1"},
        {{"C4", "Eb4", "F4", "A4"}, "F2:1 -:.5 F2:.5 A2:1 F2:1"},
    };
    for (int bar = 0; bar < 32; bar++) {
        const Bar& now = bars[bar % 8];
        score.chord(bar, now.notes, {0.5, 2, 3.5}, stab, 0.14);
        // Half-beat steps with rests: the guitar plays on beats 0, 1, 2, 2.5 and 3.5.
        score.broken(bar, now.notes, "0-2-13-2", 0.5, picked, 0.3, 0.4);
        score.melody(bar, now.low, low, 0.55);
        score.beat(bar, {0, 2}, softDrum(56), 0.55);
        score.beat(bar, {1, 3}, brush(random), 0.3, -0.1);
        score.beat(bar, {0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5}, shaker(random, 0.6), 0.08, 0.35);
    }
    score.melody(4,
                 "-:.5 A5:.5 F5:1 D5:1 F5:1 G5:1.5 F5:.5 D5:2 -:.5 Eb5:.5 G5:1 Bb5:1 G5:1 A5:1.5 F5:.5 C5:2",
                 keys, 0.26, -0.25);
    score.melody(8, "D5:1 F5:1 A5:1.5 F5:.5 G5:1 D5:1 Bb4:2 C5:1 Eb5:1 G5:1.5 Eb5:.5 F5:3 -:1", keys, 0.26,
                 -0.25);
    score.melody(16,
                 "-:.5 F5:.5 D5:1 F5:1 A5:1 Bb5:1.5 G5:.5 D5:2 -:.5 G5:.5 Eb5:1 C5:1 Eb5:1 F5:1.5 A5:.5 C6:2",
                 keys, 0.26, -0.25);
    score.melody(20, "A5:2 F5:1 D5:1 G5:2 Bb5:2 G5:1 Eb5:1 C5:1 Eb5:1 F5:4", keys, 0.26, -0.25);
    // The tune of bar 8 again, a little softer. It fits because bars 8 and 24 both start the table
    // of eight chords from its top.
    score.melody(24, "D5:1 F5:1 A5:1.5 F5:.5 G5:1 D5:1 Bb4:2 C5:1 Eb5:1 G5:1.5 Eb5:.5 F5:3 -:1", keys, 0.24,
                 -0.25);
    save(folder, "sounds/slot/bkg_music_1008.mp3", score.loop(0.16, 0.4), Loudness::music);
}
