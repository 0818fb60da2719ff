// Behind a game: hardly more than light in the room, so that it never gets in the way of thinking.
#include "assets/sounds/shared/score.h"

// Works in steps of two bars, 6.86 seconds at 70 beats a minute. Twelve steps make 82.3 seconds,
// so the table of eight is played once and then its first four rows again.
void make(const Folder& folder) {
    Score score(70, 24);
    const Instrument air = [](double pitch) { return lowPass(pad(pitch, 6.2), 1600, 1600); };
    const Instrument keys = [](double pitch) { return electricPiano(pitch, 2.4, 0.35); };
    const Instrument low = [](double pitch) { return bass(pitch, 2.4); };

    // Both strings have to fill eight beats, not four. The chords may have three or four names,
    // since only `chord` reads them.
    struct TwoBars {
        Chord air;
        const char *low, *keys;
    };
    const TwoBars bars[] = {
        {{"E3", "G3", "B3", "D4"}, "C2:6 G2:2", "-:1 G4:1 D5:2 -:1 B4:1 E4:2"},
        {{"E3", "G3", "C4"}, "A2:6 E2:2", "-:2 C5:1 B4:1 G4:4"},
        {{"E3", "A3", "C4", "G4"}, "F2:6 C3:2", "-:1 A4:1 E5:2 -:1 C5:1 G4:2"},
        {{"D3", "G3", "C4"}, "G2:6 D2:2", "-:2 D5:1 C5:1 G4:4"},
        {{"G3", "B3", "D4"}, "E2:6 B2:2", "-:1 B4:1 D5:2 -:1 G4:1 B4:2"},
        {{"E3", "G3", "C4", "E4"}, "A2:6 E2:2", "-:2 E5:1 D5:1 C5:4"},
        {{"F3", "A3", "C4", "E4"}, "D2:6 A2:2", "-:1 A4:1 F5:2 -:1 E5:1 C5:2"},
        {{"F3", "G3", "C4", "D4"}, "G2:6 D2:2", "-:2 C5:1 D5:1 G4:4"},
    };
    for (int bar = 0; bar < 24; bar += 2) {
        const TwoBars& now = bars[bar / 2 % 8];
        score.chord(bar, now.air, {0}, air, 0.16);
        score.melody(bar, now.low, low, 0.24);
        // The piano changes sides with every step: left at bars 0, 4 and 8, right at 2, 6 and 10.
        score.melody(bar, now.keys, keys, 0.2, bar % 4 ? 0.25 : -0.25);
    }
    save(folder, "sounds/background/ingame.mp3", score.loop(0.35, 0.9), Loudness::music);
}
