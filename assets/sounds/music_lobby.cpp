// Before the tables: a guitar that takes its time.
#include "assets/sounds/shared/score.h"

// Guitar and bass open alone, pad and brush join at bar 8, and the brush leaves again for the last
// two bars. The eight chords go round three times, 70.2 seconds at 82 beats a minute.
void make(const Folder& folder) {
    Random random(51);
    Score score(82, 24);
    const Instrument picked = [&](double pitch) { return guitar(random, pitch, 2.2, 0.38); };
    const Instrument wooden = [](double pitch) { return marimba(pitch, 0.5); };
    // A bar lasts 2.93 seconds, so a pad held for 2.8 is still fading when the next one swells,
    // and the chords melt together.
    const Instrument air = [](double pitch) { return pad(pitch, 2.8); };
    const Instrument low = [](double pitch) { return bass(pitch, 1.3); };

    struct Bar {
        // Must have four names: the patterns below count up to 3, and `broken` doesn't check the
        // index.
        Chord notes;
        const char* low;
        Chord air;
    };
    const Bar bars[] = {
        {{"D3", "A3", "C#4", "F#4"}, "D2:3 A2:1", {"F#4", "A4"}},
        {{"B2", "A3", "D4", "F#4"}, "B2:3 F#2:1", {"F#4", "A4"}},
        {{"G2", "B3", "D4", "F#4"}, "G2:3 D2:1", {"D4", "B4"}},
        {{"A2", "G3", "D4", "E4"}, "A2:3 E2:1", {"D4", "G4"}},
        {{"F#2", "A3", "C#4", "E4"}, "F#2:3 C#3:1", {"C#4", "A4"}},
        {{"B2", "F#3", "A3", "D4"}, "B2:3 F#2:1", {"D4", "A4"}},
        {{"E2", "G3", "B3", "D4"}, "E2:3 B2:1", {"D4", "G4"}},
        {{"A2", "G3", "B3", "E4"}, "A2:3 C#3:1", {"E4", "G4"}},
    };
    for (int bar = 0; bar < 24; bar++) {
        const Bar& now = bars[bar % 8];
        score.broken(bar, now.notes, bar % 2 ? "01232131" : "01231213", 0.5, picked, 0.4, -0.25);
        score.melody(bar, now.low, low, 0.38);
        if (bar >= 8) score.chord(bar, now.air, {0}, air, 0.07);
        if (bar >= 8 && bar < 22) score.beat(bar, {1, 3}, brush(random), 0.1, 0.3);
    }
    // Three tunes of 16 beats fill bars 8 to 19; the other bars are left to the accompaniment.
    score.melody(8, "-:1 A4:1 F#4:1 A4:1 B4:2 A4:2 -:1 B4:1 D5:1 B4:1 A4:4", wooden, 0.42, 0.25);
    score.melody(12, "-:1 C#5:1 E5:1 C#5:1 D5:2 F#5:2 -:1 E5:1 D5:1 B4:1 E5:4", wooden, 0.42, 0.25);
    score.melody(16, "F#5:1.5 E5:.5 A4:2 B4:1 D5:1 F#5:2 D5:1.5 B4:.5 A4:2 B4:1 D5:1 E5:2", wooden, 0.38,
                 0.25);
    save(folder, "sounds/background/lobby.mp3", score.loop(0.26, 0.6), Loudness::music);
}
