// The golden slot machine: bamboo xylophones over soft drums.
#include "assets/sounds/shared/score.h"

// Four rounds of eight chords, 71.1 seconds at 108 beats a minute. Soft xylophone, bass and drums
// run throughout, the tune enters at bar 4, and a faint pad fills out the second half.
void make(const Folder& folder) {
    Random random(53);
    Score score(108, 32);
    const Instrument bamboo = [](double pitch) { return marimba(pitch, 1); };
    const Instrument softBamboo = [](double pitch) { return marimba(pitch, 0.4); };
    const Instrument low = [](double pitch) { return bass(pitch, 0.45); };
    const Instrument air = [](double pitch) { return pad(pitch, 1.9); };

    struct Bar {
        Chord notes;
        const char* low;
    };
    const Bar bars[] = {
        {{"A3", "C4", "E4", "A4"}, "A2:1.5 A2:.5 E2:1 G2:1"},
        {{"A3", "C4", "E4", "G4"}, "A2:1.5 A2:.5 E2:1 G2:1"},
        {{"A3", "C4", "F4", "A4"}, "F2:1.5 F2:.5 C3:1 F2:1"},
        {{"G3", "B3", "D4", "G4"}, "G2:1.5 G2:.5 D3:1 B2:1"},
        {{"A3", "C4", "E4", "A4"}, "A2:1.5 A2:.5 E2:1 G2:1"},
        {{"G3", "C4", "E4", "G4"}, "C3:1.5 C3:.5 G2:1 E2:1"},
        {{"A3", "D4", "F4", "A4"}, "D2:1.5 D2:.5 A2:1 D2:1"},
        {{"G3", "B3", "E4", "G4"}, "E2:1.5 E2:.5 B2:1 E2:1"},
    };
    for (int bar = 0; bar < 32; bar++) {
        const Bar& now = bars[bar % 8];
        // Odd and even bars differ only in the last two steps, which keeps the figure from
        // sounding mechanical over 32 bars.
        score.broken(bar, now.notes, bar % 2 ? "02130213" : "02130232", 0.5, softBamboo, 0.3, 0.35);
        score.melody(bar, now.low, low, 0.5);
        // The drum falls on the first three notes of each bass line, which start on beats 0, 1.5
        // and 2; change the two together.
        score.beat(bar, {0, 1.5, 2}, softDrum(58), 0.5);
        score.beat(bar, {1, 3}, brush(random), 0.2, -0.15);
        score.beat(bar, {0.5, 1.5, 2.5, 3.5}, shaker(random, 0.5), 0.1, 0.4);
        if (bar >= 16) score.chord(bar, now.notes, {0}, air, 0.05);
    }
    // Eight beats, so two bars, after which an answer follows at bars 10 and 18. The space at the
    // end does no harm: `melody` removes it with the last note.
    const std::string_view call = "A5:.5 G5:.5 E5:1 G5:.5 A5:.5 C6:1 A5:1.5 G5:.5 E5:2 ";
    score.melody(4,
                 "A5:.5 G5:.5 E5:1 G5:.5 A5:.5 C6:1 G5:1.5 E5:.5 C5:2 D5:.5 F5:.5 A5:1 F5:.5 D5:.5 A4:1 "
                 "B4:1.5 D5:.5 E5:2",
                 bamboo, 0.4, -0.25);
    score.melody(8, call, bamboo, 0.4, -0.25);
    score.melody(10, "C5:.5 F5:.5 A5:1 C6:.5 A5:.5 F5:1 G5:1.5 D5:.5 B4:2", bamboo, 0.4, -0.25);
    score.melody(16, call, bamboo, 0.4, -0.25);
    score.melody(18, "F5:1 A5:1 C6:1 A5:1 D6:1.5 B5:.5 G5:2 E5:.5 A5:.5 C6:1 A5:2 C6:1 G5:1 E5:2", bamboo,
                 0.38, -0.25);
    score.melody(22, "D5:.5 F5:.5 A5:1 D6:1 A5:1 B5:1 G5:1 E5:2", bamboo, 0.4, -0.25);
    // The last call is softer and gets no answer: from bar 26 on only the accompaniment leads back
    // to the start.
    score.melody(24, call, bamboo, 0.34, -0.25);
    save(folder, "sounds/slot/bkg_music_9008.mp3", score.loop(0.18, 0.4), Loudness::music);
}
