// Cards, chips, dice and the wheel.
#include <cmath>

#include "assets/sounds/shared/table.h"

namespace {

Sound dealtCards() {
    Random random(10);
    Sound sound(0.75);
    for (int i = 0; i < 5; i++) {
        // Drawn before the card takes its own numbers from the same generator. Inside the call the
        // order of the two would be up to the compiler, and so would the sound.
        const double gain = between(random, 0.7, 1);
        // At speed 1.3 a card lasts 0.23 seconds, so neighbours overlap. The fifth starts at 0.38
        // and ends at 0.61, within the 0.75.
        sound.add(i * 0.095, card(random, 1.3), gain);
    }
    return sound;
}

Sound oneCard() {
    Random random(11);
    return card(random);
}

Sound fold() {
    Random random(12);
    Sound sound(0.45);
    sound.add(0, shaped(through(noise(random, 0.3), {3000, 900, 1.2}), 0.05, 0.07), 0.9);
    sound.add(0.16, shaped(glide(160, 90, 0.1), 0.002, 0.025), 0.5);
    return sound;
}

// Needs no generator, as knock() has no random part. The slightly different pitches and sides keep
// the two knocks from sounding like one repeated.
Sound check() {
    Sound sound(0.4);
    sound.add(0, knock(240), 0.9, -0.1);
    sound.add(0.13, knock(225), 1, 0.1);
    return room(sound, 0.1, 0.15);
}

Sound call() {
    Random random(13);
    Sound sound(0.5);
    sound.add(0, chips(random, 3, 0.12, 1.1));
    sound.add(0.13, knock(200), 0.4);
    return sound;
}

Sound swap() {
    Random random(14);
    Sound sound(0.6);
    sound.add(0, card(random, 1.4));
    // The first card lasts 0.3 / 1.4 = 0.21 seconds, so the second begins while it is still being
    // put down.
    sound.add(0.17, card(random, 1.1));
    return sound;
}

Sound bet() {
    Random random(15);
    return chips(random, 2, 0.06);
}

Sound allIn() {
    Random random(16);
    Sound sound(1.1);
    sound.add(0, shaped(through(noise(random, 0.4), {700, 1500, 1.4}), 0.2, 0.06), 0.35);
    sound.add(0.05, chips(random, 16, 0.45, 1.08));
    // The chips start at 0.05 and spread over 0.45 seconds, so this low thud falls together with
    // the last of them.
    sound.add(0.5, shaped(glide(130, 62, 0.3), 0.002, 0.06), 0.6);
    return room(sound, 0.1, 0.2);
}

// Swept together, away from the player.
Sound chipsLost() {
    Random random(17);
    Sound sound(0.9);
    sound.add(0, shaped(through(noise(random, 0.6), {2200, 700, 1.3}), 0.12, 0.12), 0.4);
    // The weight of 1.25 divides the pitch, which makes these chips a fifth lower in frequency
    // than plain ones. chipsWon() goes the other way with 0.95.
    sound.add(0.04, chips(random, 9, 0.5, 1.25), 0.8);
    return sound;
}

Sound chipsWon() {
    Random random(18);
    Sound sound(1.1);
    sound.add(0, chips(random, 14, 0.6, 0.95));
    // A lambda without captures converts to the plain function pointer that run() takes. One that
    // captured something would not compile here.
    sound.add(0.5, run([](double frequency) { return bell(frequency, 0.5); }, "G5 C6", 0.07, 0.6), 0.25);
    return room(sound, 0.12, 0.25);
}

Sound chipsAtLobby() {
    Random random(19);
    Sound sound(1.3);
    sound.add(0, chips(random, 22, 0.9, 0.9));
    sound.add(0.15, run([](double frequency) { return bell(frequency, 0.6); }, "C6 E6 G6", 0.14, 1.1), 0.2);
    return room(sound, 0.15, 0.3);
}

Sound chipsCollected() {
    Random random(20);
    Sound sound(1.6);
    sound.add(0, run([](double frequency) { return marimba(frequency, 0.9); }, "C5 E5 G5 C6 E6", 0.075, 1.2),
              0.8);
    // These chips run from 0.2 to 1.2 seconds, on past the last marimba note, which starts at 0.3.
    sound.add(0.2, chips(random, 26, 1.0, 0.88), 0.7);
    sound.add(0.4, bell(note("G6"), 1), 0.15);
    return room(sound, 0.18, 0.35);
}

Sound tip() {
    Random random(21);
    Sound sound(1);
    sound.add(0, chips(random, 2, 0.07, 0.95), 0.8);
    sound.add(0.12, run([](double frequency) { return bell(frequency, 0.7); }, "E6 B6", 0.09, 0.8), 0.3);
    return room(sound, 0.2, 0.3);
}

// Three dice in a covered bowl, shaken back and forth.
Sound bowlShaken() {
    Random random(22);
    Sound sound(2.5);
    // Fifteen strokes, from 0.05 to 2.08 seconds, which leaves the last hits room to ring before
    // 2.5.
    for (double stroke = 0.05; stroke < 2.2; stroke += 0.145) {
        // 3.1 is just under half a turn of the sine, so the loudness swells from 0.63 to 1 in the
        // middle and sinks again to 0.68.
        const double loud = 0.6 + 0.4 * std::sin(stroke / 2.2 * 3.1);
        for (int die = 0; die < 3; die++) {
            const double pan = between(random, -0.4, 0.4), gain = loud * between(random, 0.4, 1);
            // Taken out of the call below, which draws a start time too. As two arguments, they
            // could be drawn in either order.
            const Samples hit = diceHit(random);
            sound.add(stroke + between(random, 0, 0.05), hit, gain, pan);
        }
        sound.add(stroke, shaped(glide(340, 300, 0.05), 0.002, 0.01), 0.25 * loud);
    }
    return room(sound, 0.12, 0.12);
}

Sound bowlOpened() {
    Random random(23);
    Sound sound(1);
    sound.add(0, shaped(through(noise(random, 0.3), {600, 3200, 1.2}), 0.14, 0.05), 0.45);
    sound.add(0.06, struck({{1180, 0.16, 0.4}, {2890, 0.1, 0.25}, {4930, 0.05, 0.12}}, 0.7), 0.7);
    return room(sound, 0.15, 0.25);
}

// The ball runs round the rim, slows down, jumps over the frets and lies still.
Sound wheel() {
    Random random(24);
    constexpr double seconds = 12, falls = 8.6;
    Sound sound(seconds);
    // The noise goes on for 0.4 seconds after the ball falls, which gives the rolling time to
    // fade. Both noises need the same length, because one index reads them, and must be shorter
    // than the Sound that the loop writes into.
    Samples rolling = through(noise(random, falls + 0.4), {1500, 620, 0.5});
    const Samples rumble = through(noise(random, falls + 0.4), {260, 130, 1.2});
    double turns = 0;
    for (size_t i = 0; i < rolling.size(); i++) {
        // Speed is in turns per second: 2.4 at the start and about 0.57 when the ball falls at 8.6
        // seconds.
        const double t = static_cast<double>(i) / sampleRate, speed = 2.4 * std::exp(-t / 6);
        // Adds up the turns sample by sample, because the speed keeps changing. Multiplying the
        // time by the current speed would give a wrong position.
        turns += speed / sampleRate;
        const double near = std::sin(turns * 6.283);
        // After the fall the rolling drops to under a hundredth within the 0.4 seconds that are
        // left, so the noise doesn't break off audibly.
        const double end = t > falls ? std::exp(-(t - falls) * 12) : 1;
        // Rises over the first half second, then follows the speed: a factor of about 1.1 at full
        // speed and 0.53 at the fall.
        const double loud = std::min(t * 2, 1.0) * (0.35 + speed / 3.2) * end;
        const float heard = loud * ((0.62 + 0.38 * near) * rolling[i] + 0.8 * rumble[i]);
        // At near = 1 the left side gets 1 and the right 0.5, at -1 the reverse, so the ball
        // circles the listener once a turn.
        sound.left[i] += heard * (0.75 + 0.25 * near);
        sound.right[i] += heard * (0.75 - 0.25 * near);
    }
    double start = falls, gap = 0.07, loud = 1;
    // The gaps grow by 16 percent on average while the hits get 14 percent weaker, so the ball
    // seems to lose its bounce. Stopping at 11 leaves the last hit and the room a second to die
    // away.
    while (start < 11) {
        const double pan = between(random, -0.5, 0.5);
        sound.add(start, diceHit(random), 0.55 * loud, pan);
        start += gap * between(random, 0.8, 1.3);
        gap *= 1.16;
        loud *= 0.86;
    }
    return room(sound, 0.1, 0.2);
}

}  // namespace

void make(const Folder& folder) {
    save(folder, "sounds/deal_card.mp3", dealtCards(), Loudness::soft);
    save(folder, "sounds/deal_onecard.mp3", oneCard(), Loudness::soft);
    save(folder, "sounds/show/fold.mp3", fold(), Loudness::soft);
    save(folder, "sounds/show/check.mp3", check(), Loudness::soft);
    save(folder, "sounds/show/call.mp3", call(), Loudness::soft);
    save(folder, "sounds/show/swap.mp3", swap(), Loudness::soft);
    save(folder, "sounds/bet.mp3", bet(), Loudness::soft);
    save(folder, "sounds/bet_allin.mp3", allIn(), Loudness::effect);
    save(folder, "sounds/chip_loser.mp3", chipsLost(), Loudness::soft);
    save(folder, "sounds/chip_winner.mp3", chipsWon(), Loudness::effect);
    save(folder, "sounds/chip_lobby.mp3", chipsAtLobby(), Loudness::effect);
    save(folder, "sounds/chip_online.mp3", chipsCollected(), Loudness::effect);
    save(folder, "sounds/tip.mp3", tip(), Loudness::soft);
    save(folder, "sounds/baucua/shake.mp3", bowlShaken(), Loudness::effect);
    save(folder, "sounds/baucua/open.mp3", bowlOpened(), Loudness::effect);
    save(folder, "sounds/roulette/wheel_spin.mp3", wheel(), Loudness::soft);
}
