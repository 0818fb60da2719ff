/*
 * Computes the instruments from sines and noise, without any recordings. Each generator returns
 * one channel of samples; filters and envelopes take such samples by value and hand them on, so
 * they can be chained. Sound::add places the result in a stereo mix of fixed length, and `room`
 * finally lays echoes over the whole mix. The only state shared between calls is the Random that
 * the caller passes in, so noisy instruments depend on the order of calls.
 */
#include "assets/sounds/shared/synth.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr double turn = 2 * std::numbers::pi;

Samples silence(double seconds) {
    return Samples(static_cast<size_t>(seconds * sampleRate));
}

double at(size_t i) {
    return static_cast<double>(i) / sampleRate;
}

// Fades the last moments so that nothing ends with a click.
Samples released(Samples samples, double held, double release) {
    // Does nothing if `held` is the whole length; then only the short ramp below is left, which is
    // what `struck` and `shaped` want.
    for (size_t i = static_cast<size_t>(held * sampleRate); i < samples.size(); i++)
        samples[i] *= std::exp(-(at(i) - held) / release);
    // A straight ramp over the last hundredth of a second brings the final sample to exactly zero,
    // which the exponential above never reaches.
    const size_t end = std::min<size_t>(samples.size(), sampleRate / 100);
    for (size_t i = 0; i < end; i++) samples[samples.size() - 1 - i] *= static_cast<float>(i) / end;
    return samples;
}

// A sine, one rotation a step.
struct Tone {
    // Keeps a point on the unit circle and the sine and cosine of one step's angle, so the costly
    // functions are called only here and not for each sample.
    Tone(double frequency, double phase = 0)
        : x(std::cos(phase)),
          y(std::sin(phase)),
          cosine(std::cos(turn * frequency / sampleRate)),
          sine(std::sin(turn * frequency / sampleRate)) {}
    double next() {
        const double now = y;
        // Held back in a variable because the new y still needs the old x.
        const double turned = x * cosine - y * sine;
        y = x * sine + y * cosine;
        x = turned;
        return now;
    }
    double x, y, cosine, sine;
};

// A state-variable filter: one step gives all three bands.
struct Filter {
    double low = 0, band = 0, high = 0;
    // Keeps its state between calls, so each signal needs a Filter of its own. More damping means
    // less resonance at the given frequency.
    void step(double input, double frequency, double damping) {
        // Halved because the loop below runs twice per sample, which keeps the filter stable at
        // high frequencies; the limit of 11000 Hz serves the same end.
        const double f = 2 * std::sin(std::numbers::pi * std::min(frequency, 11000.0) / sampleRate / 2);
        for (int twice = 0; twice < 2; twice++) {
            low += f * band;
            high = input - low - damping * band;
            band += f * high;
        }
    }
};

// Moves by equal ratios, as the ear hears pitch: halfway from 100 to 400 is 200, not 250. Both
// ends must be above zero.
double glideAt(double from, double to, size_t i, size_t count) {
    return from * std::pow(to / from, static_cast<double>(i) / std::max<size_t>(count, 1));
}

}  // namespace

double between(Random& random, double low, double high) {
    // Divides by the largest 32-bit number, so both `low` and `high` can come out.
    return low + (high - low) * (random() / 4294967295.0);
}

Sound::Sound(double seconds) : left(silence(seconds)), right(silence(seconds)) {}

// A negative start counts as 0, and what passes the end is dropped: the Sound never grows.
void Sound::add(double start, const Samples& mono, double gain, double pan) {
    const size_t first = static_cast<size_t>(std::max(start, 0.0) * sampleRate);
    // Pan runs from -1, left, to 1, right. Sine and cosine keep the power equal on the way: in the
    // middle each side gets 0.71 of the gain, not half.
    const float toLeft = gain * std::cos((pan + 1) * std::numbers::pi / 4);
    const float toRight = gain * std::sin((pan + 1) * std::numbers::pi / 4);
    for (size_t i = 0; i < mono.size() && first + i < left.size(); i++) {
        left[first + i] += mono[i] * toLeft;
        right[first + i] += mono[i] * toRight;
    }
}

void Sound::add(double start, const Sound& other, double gain) {
    const size_t first = static_cast<size_t>(std::max(start, 0.0) * sampleRate);
    for (size_t i = 0; i < other.left.size() && first + i < left.size(); i++) {
        left[first + i] += other.left[i] * gain;
        right[first + i] += other.right[i] * gain;
    }
}

// Expects a capital A to G, perhaps # or b, and one digit for the octave. "A4" gives 440; "Bb3" is
// step 10 an octave lower, 440 * 2^(1/12 - 1), about 233 Hz.
double note(std::string_view name) {
    // Counted from C because that is where the octave number changes.
    static constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};  // A to G above C
    int step = steps[name[0] - 'A'];
    if (name[1] == '#') step++;
    if (name[1] == 'b') step--;
    return 440 * std::pow(2, (step - 9) / 12.0 + (name.back() - '4'));
}

Samples struck(std::initializer_list<Mode> modes, double seconds) {
    Samples samples = silence(seconds);
    for (const Mode& mode : modes) {
        Tone tone(mode.frequency);
        // The factor for one sample, so that a mode falls to 1/e, about 37 percent, after `decay`
        // seconds.
        const double fall = std::exp(-1 / (mode.decay * sampleRate));
        double gain = mode.gain;
        for (float& sample : samples) {
            sample += gain * tone.next();
            gain *= fall;
        }
    }
    return released(std::move(samples), seconds, 1);
}

Samples noise(Random& random, double seconds) {
    Samples samples = silence(seconds);
    for (float& sample : samples) sample = between(random, -1, 1);
    return samples;
}

// Two band filters in a row make the edges steeper. Multiplying by the width evens out the
// filter's own gain at its centre, which is one divided by the damping.
Samples through(Samples samples, Band band) {
    Filter first, second;
    for (size_t i = 0; i < samples.size(); i++) {
        const double middle = glideAt(band.from, band.to, i, samples.size());
        first.step(samples[i], middle, band.width);
        second.step(first.band * band.width, middle, band.width);
        samples[i] = second.band * band.width;
    }
    return samples;
}

Samples lowPass(Samples samples, double from, double to) {
    Filter filter;
    for (size_t i = 0; i < samples.size(); i++) {
        filter.step(samples[i], glideAt(from, to, i, samples.size()), 1.2);
        samples[i] = filter.low;
    }
    return samples;
}

Samples highPass(Samples samples, double frequency) {
    Filter filter;
    for (float& sample : samples) {
        filter.step(sample, frequency, 1.2);
        sample = filter.high;
    }
    return samples;
}

Samples shaped(Samples samples, double attack, double decay) {
    for (size_t i = 0; i < samples.size(); i++) {
        const double t = at(i);
        // A quarter of a sine rises from 0 to 1, and the decay then starts from 1, so the two meet
        // without a jump.
        samples[i] *= t < attack ? std::sin(t / attack * turn / 4) : std::exp(-(t - attack) / decay);
    }
    // Worked out beforehand because the call moves `samples` away, and arguments are evaluated in
    // no fixed order.
    const double seconds = at(samples.size());
    return released(std::move(samples), seconds, 1);
}

Samples glide(double from, double to, double seconds) {
    Samples samples = silence(seconds);
    double phase = 0;
    for (size_t i = 0; i < samples.size(); i++) {
        samples[i] = std::sin(phase);
        // Adds up the phase step by step. Multiplying the changing frequency by the time instead
        // would bend the pitch far beyond `to`.
        phase += turn * glideAt(from, to, i, samples.size()) / sampleRate;
    }
    return samples;
}

Samples marimba(double frequency, double touch) {
    // High bars ring shorter: 0.6 seconds up to 300 Hz, 0.41 at 440 and 0.12 from 1500 on. The
    // samples last six times as long, by when the ground tone has faded to a quarter of a percent.
    const double ring = std::clamp(180 / frequency, 0.12, 0.6);
    return struck({{frequency, ring, 0.8},
                   {frequency * 3.93, ring * 0.25, 0.28 * touch},
                   {frequency * 9.2, ring * 0.08, 0.1 * touch}},
                  ring * 6);
}

Samples bell(double frequency, double seconds) {
    return struck({{frequency, seconds / 4, 0.5},
                   {frequency * 1.003, seconds / 4, 0.3},
                   {frequency * 2.76, seconds / 8, 0.16},
                   {frequency * 5.4, seconds / 20, 0.07}},
                  seconds);
}

// A tine whose overtones fade faster than its ground tone.
Samples electricPiano(double frequency, double held, double touch) {
    Samples samples = silence(held + 0.5);
    for (size_t i = 0; i < samples.size(); i++) {
        const double t = at(i), phase = turn * frequency * t;
        // Both terms shift the phase of the sine below, which creates the overtones. The tine,
        // seven times the pitch, is gone in a moment, while the body settles at a quarter of the
        // touch.
        const double tine = 0.35 * touch * std::exp(-t * 14) * std::sin(phase * 7);
        const double body = touch * (0.25 + 0.9 * std::exp(-t * 3)) * std::sin(phase);
        // Rises within 1/300 of a second to avoid a click, and high notes fade faster than low
        // ones.
        samples[i] = 0.6 * std::min(t * 300, 1.0) * std::exp(-t * (0.5 + frequency / 700)) *
                     std::sin(phase + body + tine);
    }
    return released(std::move(samples), held, 0.12);
}

// Noise that runs round a string and loses its brightness on the way.
Samples guitar(Random& random, double frequency, double seconds, double brightness) {
    Samples samples = silence(seconds);
    // The averaging of two samples below delays the string by another half sample, which is taken
    // off here to keep the pitch true.
    const double length = sampleRate / frequency - 0.5;
    const size_t whole = static_cast<size_t>(length);
    const double part = length - whole;
    // One sample more than needed, since the way through seconds and back may round down.
    Samples string =
        lowPass(noise(random, at(whole + 2)), 1500 + 5000 * brightness, 1500 + 5000 * brightness);
    string.resize(whole + 1);
    // The loss of one round, chosen so that the string falls by 60 dB in 1.2 + 500 / frequency
    // seconds: 3.2 at 250 Hz, 2.2 at 500.
    const double loss = std::pow(0.001, 1 / (frequency * (1.2 + 500 / frequency)));
    double last = 0;
    for (size_t i = 0; i < samples.size(); i++) {
        const size_t here = i % string.size(), next = (i + 1) % string.size();
        // Reads between two samples, since the string is seldom a whole number of them. For a
        // period of 100.3 the length is 99.8: one fifth comes from 99 samples ago and four fifths
        // from 100.
        const double moving = string[next] * (1 - part) + string[here] * part;
        samples[i] = moving;
        string[here] = loss * (moving + last) / 2;
        last = moving;
    }
    return released(highPass(std::move(samples), 60), seconds * 0.9, seconds * 0.05);
}

Samples bass(double frequency, double held) {
    Samples samples = silence(held + 0.2);
    for (size_t i = 0; i < samples.size(); i++) {
        const double t = at(i), phase = turn * frequency * t;
        // The overtones fade faster than the ground tone, so a note starts with a pluck and ends
        // round.
        samples[i] = std::min(t * 120, 1.0) * std::exp(-t * 1.4) *
                     (0.75 * std::sin(phase) + (0.1 + 0.35 * std::exp(-t * 9)) * std::sin(phase * 2) +
                      0.12 * std::exp(-t * 12) * std::sin(phase * 3));
    }
    return released(std::move(samples), held, 0.05);
}

Samples pad(double frequency, double held) {
    Samples samples = silence(held + 1.5);
    for (const double detune : {0.996, 1.0, 1.0035}) {
        for (int partial = 1; partial <= 5; partial++) {
            // Starting each partial at another phase keeps them from all rising together at the
            // start.
            Tone tone(frequency * detune * partial, partial);
            const double gain = 0.2 / (partial * partial);
            for (float& sample : samples) sample += gain * tone.next();
        }
    }
    // Swells slowly, to 89 percent after one second, so short notes stay faint.
    for (size_t i = 0; i < samples.size(); i++) samples[i] *= 1 - std::exp(-at(i) * 2.2);
    return released(std::move(samples), held, 0.4);
}

// The tone opens while it swells, as a horn's does.
Samples horn(double frequency, double held) {
    Samples samples = silence(held + 0.3);
    // Stops below 6000 Hz, which keeps high notes from turning shrill: A4 gets all 12 partials, C5
    // only 11.
    for (int partial = 1; partial * frequency < 6000 && partial <= 12; partial++) {
        for (size_t i = 0; i < samples.size(); i++) {
            const double t = at(i);
            const double open = (1 - std::exp(-t * 28)) * (0.72 + 0.28 * std::exp(-t * 3));
            // Grows over the first half second and with the partial, so that all partials waver by
            // the same ratio.
            const double vibrato = 0.004 * std::min(t, 0.5) * std::sin(turn * 5.2 * t) * partial;
            // The higher the partial, the steeper the power, so it comes in later: at half open
            // the first has 37 percent of its strength and the tenth 2.
            samples[i] += 0.35 * std::pow(open, 1 + partial * 0.45) / std::pow(partial, 1.15) *
                          std::sin(turn * frequency * partial * t + vibrato * 60);
        }
    }
    return released(std::move(samples), held, 0.07);
}

Samples shaker(Random& random, double touch) {
    // Touch only lengthens the decay, from 0.028 seconds at 0.4 to 0.037 at 1; how loud it is
    // depends on the caller's gain.
    return shaped(highPass(noise(random, 0.12), 5500), 0.012, 0.022 + 0.015 * touch);
}

Samples softDrum(double frequency) {
    // The pitch drops to the given frequency from 2.2 times that, 132 to 60 Hz for example, which
    // gives the drum its thump.
    return shaped(glide(frequency * 2.2, frequency, 0.35), 0.003, 0.09);
}

Samples brush(Random& random) {
    return shaped(through(noise(random, 0.25), {2600, 1900, 1.4}), 0.006, 0.055);
}

// Eight echoes that feed each other, then spread over both sides.
Sound room(const Sound& dry, double amount, double size) {
    // Lengths without a common rhythm, so that the echoes don't fall together into a ringing tone.
    // `size` stretches them all alike.
    constexpr int lengths[] = {1423, 1637, 1811, 2017, 2221, 2423, 2647, 2903};
    constexpr int lines = 8;
    // The echo gets twice `size` in seconds to die away; what is left then is cut off.
    Sound wet(dry.seconds() + size * 2);
    std::vector<Samples> delay;
    for (int length : lengths) delay.emplace_back(static_cast<size_t>(length * (0.6 + size)));
    // Stays at 0.92 or less. From 1 on the echoes would no longer fade.
    const double feedback = 0.72 + 0.2 * std::min(size, 1.0);
    double damped[lines] = {};
    for (size_t i = 0; i < wet.left.size(); i++) {
        const double inLeft = i < dry.left.size() ? dry.left[i] : 0,
                     inRight = i < dry.right.size() ? dry.right[i] : 0;
        double sum = 0, out[lines];
        for (int line = 0; line < lines; line++) {
            out[line] = delay[line][i % delay[line].size()];
            // Evens out each echo a little on every round, so bright sounds die first, as in a
            // real room.
            damped[line] += 0.45 * (out[line] - damped[line]);
            sum += damped[line];
        }
        // A second loop, because each line takes back a share of the sum of all eight. This mixing
        // adds no energy by itself, so the fading is left to `feedback` and the damping.
        for (int line = 0; line < lines; line++) {
            delay[line][i % delay[line].size()] =
                (line % 2 ? inRight : inLeft) + feedback * (damped[line] - sum * 2 / lines);
        }
        // The dry sound stays at full strength, and `amount` scales only the echoes. Even lines go
        // left and odd ones right, with mixed signs that make the sides differ.
        wet.left[i] = inLeft + amount * (out[0] + out[2] - out[4] + out[6]) / 2;
        wet.right[i] = inRight + amount * (out[1] - out[3] + out[5] + out[7]) / 2;
    }
    return wet;
}
