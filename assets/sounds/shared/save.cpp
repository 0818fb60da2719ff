// How loud a sound is and how it becomes a file.
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <iostream>

#include "assets/sounds/shared/synth.h"

namespace {

// Decibels below full scale, as the ear hears them; music stays behind the game's own sounds.
constexpr double targets[] = {-24, -20, -16, -13, -27};
// No sample leaves `save` above this, which keeps some headroom for the MP3 encoder, whose output
// can overshoot its input.
constexpr double peakLimit = 0.84;

// Mean power as the ear weighs it: little of the deep tones, more of the bright ones.
std::vector<double> hearing(const Samples& samples) {
    // `slow` and `quick` are running averages that follow the deep tones. Taking them away leaves
    // the rest: a constant level ends up as 0, while a bright tone passes both differences and
    // counts about one and a half times.
    std::vector<double> power(samples.size());
    double slow = 0, quick = 0;
    for (size_t i = 0; i < samples.size(); i++) {
        slow += 0.012 * (samples[i] - slow);  // about 85 Hz
        quick += 0.2 * (samples[i] - quick);  // about 1500 Hz
        const double heard = samples[i] - slow + 0.5 * (samples[i] - quick);
        power[i] = heard * heard;
    }
    return power;
}

// The loudest fifth of a second; of music, all of it.
double loudness(const Sound& sound, bool isMusic) {
    const std::vector<double> left = hearing(sound.left), right = hearing(sound.right);
    // A sound shorter than a fifth of a second uses its whole length as the window but is still
    // divided by a full fifth below, so a click of 0.1 seconds counts 3 dB less than the same
    // level held for 0.2.
    const size_t window = isMusic ? left.size() : std::min<size_t>(left.size(), sampleRate / 5);
    double sum = 0, loudest = 0;
    for (size_t i = 0; i < left.size(); i++) {
        sum += left[i] + right[i];
        // Keeps a running sum over the window instead of adding it up anew for each sample. With
        // music the window is the full length, so nothing is ever taken out.
        if (i >= window) sum -= left[i - window] + right[i - window];
        loudest = std::max(loudest, sum / std::max<size_t>(window, sampleRate / 5) / 2);
    }
    // The tiny addend keeps silence from giving the logarithm of zero: it comes out as -120 dB.
    return 10 * std::log10(loudest + 1e-12);
}

// Cuts both sides at the same place, where their sum is last loud enough, and leaves at least a
// fiftieth of a second even of silence.
void trimEnd(Sound& sound, double threshold) {
    size_t end = sound.left.size();
    while (end > sampleRate / 50 &&
           std::abs(sound.left[end - 1]) + std::abs(sound.right[end - 1]) < threshold)
        end--;
    sound.left.resize(end);
    sound.right.resize(end);
}

// The start gets only 40 samples, to keep the attack sharp, and the end a fortieth of a second.
// Both are limited to the length, so a very short sound isn't indexed out of range.
void fadeEnds(Samples& samples) {
    const size_t in = std::min<size_t>(samples.size(), 40),
                 out = std::min<size_t>(samples.size(), sampleRate / 40);
    for (size_t i = 0; i < in; i++) samples[i] *= static_cast<float>(i) / in;
    for (size_t i = 0; i < out; i++) samples[samples.size() - 1 - i] *= static_cast<float>(i) / out;
}

// libsndfile writes into this text as if it were a file.
struct Memory {
    std::string bytes;
    size_t place = 0;
};

// The lambdas capture nothing, since libsndfile takes plain function pointers; each gets its
// Memory through the user pointer given to sf_open_virtual.
SF_VIRTUAL_IO memoryFile() {
    SF_VIRTUAL_IO io;
    io.get_filelen = [](void* memory) {
        return static_cast<sf_count_t>(static_cast<Memory*>(memory)->bytes.size());
    };
    io.tell = [](void* memory) { return static_cast<sf_count_t>(static_cast<Memory*>(memory)->place); };
    io.seek = [](sf_count_t offset, int whence, void* data) {
        auto& memory = *static_cast<Memory*>(data);
        const size_t from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? memory.place : memory.bytes.size();
        memory.place = from + offset;
        return static_cast<sf_count_t>(memory.place);
    };
    io.read = [](void* to, sf_count_t count, void* data) {
        auto& memory = *static_cast<Memory*>(data);
        // The inner minimum keeps the subtraction from wrapping round when `place` lies past the
        // end; the size is then 0.
        const size_t size =
            std::min<size_t>(count, memory.bytes.size() - std::min(memory.place, memory.bytes.size()));
        std::memcpy(to, memory.bytes.data() + memory.place, size);
        memory.place += size;
        return static_cast<sf_count_t>(size);
    };
    io.write = [](const void* from, sf_count_t count, void* data) {
        auto& memory = *static_cast<Memory*>(data);
        // Grows the text only if the write passes its end, so going back to overwrite earlier
        // bytes keeps those after them.
        memory.bytes.resize(std::max<size_t>(memory.bytes.size(), memory.place + count));
        std::memcpy(memory.bytes.data() + memory.place, from, count);
        memory.place += count;
        return count;
    };
    return io;
}

std::string asMp3(const Sound& sound, double quality) {
    Memory memory;
    SF_VIRTUAL_IO io = memoryFile();
    SF_INFO info{};
    info.samplerate = sampleRate;
    info.channels = 2;
    info.format = SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III;
    SNDFILE* file = sf_open_virtual(&io, SFM_WRITE, &info, &memory);
    if (!file) {
        std::cerr << "Can't write MP3: " << sf_strerror(nullptr) << "\n";
        std::exit(1);
    }
    // Both settings have to be made before the first samples are written.
    int mode = SF_BITRATE_MODE_VARIABLE;
    sf_command(file, SFC_SET_BITRATE_MODE, &mode, sizeof mode);
    // In spite of its name `quality` is a compression level: 0 gives the best sound, 1 the
    // smallest file. Music at 0.45 is therefore packed tighter than effects at 0.3.
    sf_command(file, SFC_SET_COMPRESSION_LEVEL, &quality, sizeof quality);
    Samples both(sound.left.size() * 2);
    for (size_t i = 0; i < sound.left.size(); i++) {
        both[i * 2] = sound.left[i];
        both[i * 2 + 1] = sound.right[i];
    }
    // Counts frames, a left and a right sample together, not single samples.
    sf_writef_float(file, both.data(), static_cast<sf_count_t>(sound.left.size()));
    // Closing writes out what the encoder still holds, so `bytes` is complete only after this.
    sf_close(file);
    return std::move(memory.bytes);
}

}  // namespace

// Takes the sound by value because it reshapes it: measure, amplify, round off peaks, trim, fade,
// encode. The trim comes after the gain, so its threshold refers to the final level, and before
// the fade, which needs the final end.
void save(const Folder& folder, const std::string& path, Sound sound, Loudness kind) {
    const bool isMusic = kind == Loudness::music;
    double peak = 1e-9;
    for (const Samples* side : {&sound.left, &sound.right})
        for (float sample : *side) peak = std::max<double>(peak, std::abs(sample));
    // The table is indexed by the value of Loudness, so both must keep the same order. A sound
    // measured at -26 with a target of -20 gets 6 dB, about twice the amplitude.
    const double wanted = std::pow(10, (targets[static_cast<int>(kind)] - loudness(sound, isMusic)) / 20);
    // A few short peaks may be rounded off; more would be heard.
    const double gain = std::min(wanted, peakLimit * 1.6 / peak);
    for (Samples* side : {&sound.left, &sound.right}) {
        for (float& sample : *side) {
            const double loud = sample * gain, size = std::abs(loud);
            // Up to 0.588 samples stay as they are; above it tanh bends them smoothly towards
            // 0.84. A sample of 1.0 becomes about 0.82.
            const double knee = peakLimit * 0.7, room = peakLimit - knee;
            sample = size <= knee ? loud : std::copysign(knee + room * std::tanh((size - knee) / room), loud);
        }
    }
    // Music keeps its exact length, or its loop would lose the beat.
    if (!isMusic) trimEnd(sound, 0.0015);
    fadeEnds(sound.left);
    fadeEnds(sound.right);
    folder.file(path, asMp3(sound, isMusic ? 0.45 : 0.3));
}
