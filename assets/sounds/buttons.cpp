// Buttons, popups, messages and clocks: heard all the time, so short, soft and never shrill.
#include "assets/sounds/shared/table.h"

namespace {

// Builds eight short sounds and writes them as mp3 files. The sound functions lay bars, bells,
// knocks or filtered noise on a Sound of fixed length at chosen start times, and those that use
// room apply it last, to the finished mix. make names a loudness for each file on saving, so the
// strengths inside a function serve to balance its layers.
Samples softBar(double frequency) {
    return marimba(frequency, 0.5);
}

// Air that opens or closes.
Samples whoosh(Random& random, double from, double to, double seconds) {
    return shaped(through(noise(random, seconds), {from, to, 1.3}), seconds * 0.45, seconds * 0.16);
}

Sound click() {
    // The fixed seed keeps the noise the same on each run, so the click doesn't change when the
    // sounds are made again.
    Random random(1);
    Sound sound(0.12);
    sound.add(0, shaped(glide(720, 470, 0.08), 0.0015, 0.012));
    sound.add(0, shaped(through(noise(random, 0.02), {2600, 1800, 1.2}), 0.001, 0.003), 0.5);
    return sound;
}

Sound clickFeature() {
    Sound sound(0.3);
    sound.add(0, marimba(note("G5"), 0.4), 0.8);
    sound.add(0.045, marimba(note("C6"), 0.3), 0.6);
    sound.add(0, click(), 0.5);
    return sound;
}

Sound openPopup() {
    Random random(2);
    Sound sound(0.6);
    sound.add(0, whoosh(random, 500, 2600, 0.28), 0.5);
    // Starts at 0.09, inside the 0.28 of moving air, and rises from D5 to A5; closePopup plays the
    // same two notes downwards.
    sound.add(0.09, run(softBar, "D5 A5", 0.06, 0.5), 0.5);
    return room(sound, 0.15, 0.2);
}

Sound closePopup() {
    Random random(3);
    Sound sound(0.5);
    sound.add(0, whoosh(random, 2400, 450, 0.24), 0.5);
    sound.add(0.03, run(softBar, "A5 D5", 0.06, 0.4), 0.4);
    return room(sound, 0.12, 0.2);
}

Sound newMail() {
    Sound sound(0.9);
    sound.add(0, bell(note("E5"), 0.8), 0.7, -0.2);
    sound.add(0.11, bell(note("B5"), 0.8), 0.6, 0.2);
    return room(sound, 0.2, 0.3);
}

Sound alert() {
    Sound sound(1.2);
    sound.add(0, run([](double frequency) { return marimba(frequency, 0.8); }, "C5 G5 E5", 0.1, 1));
    sound.add(0.2, bell(note("C6"), 0.9), 0.25);
    return room(sound, 0.2, 0.4);
}

Sound clockTick() {
    Sound sound(0.15);
    sound.add(0, knock(920), 0.8);
    return sound;
}

Sound clockHurry() {
    Sound sound(0.3);
    // Two knocks 0.11 apart, on opposite sides and higher than the single one in clockTick, make
    // the clock sound pressed.
    sound.add(0, knock(1240), 0.9, -0.15);
    sound.add(0.11, knock(1240), 0.7, 0.15);
    return sound;
}

}  // namespace

void make(const Folder& folder) {
    save(folder, "sounds/click.mp3", click(), Loudness::touch);
    save(folder, "sounds/click_feature.mp3", clickFeature(), Loudness::touch);
    save(folder, "sounds/open_popup.mp3", openPopup(), Loudness::touch);
    save(folder, "sounds/close_popup.mp3", closePopup(), Loudness::touch);
    save(folder, "sounds/new_mail.mp3", newMail(), Loudness::soft);
    save(folder, "sounds/alert.mp3", alert(), Loudness::soft);
    save(folder, "sounds/clock_tick.mp3", clockTick(), Loudness::touch);
    save(folder, "sounds/clock_hurry.mp3", clockHurry(), Loudness::soft);
}
