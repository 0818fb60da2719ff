/*
 * Plays music and short effects through SDL_mixer, and keeps the loaded sounds by file name. An
 * effect goes from `play` through `pitched` and `load` to a channel chosen by `channelFor`; its
 * id, chunk and gain are noted in `voices`, where `stop` and `setVolume` find them. Ids only grow,
 * so they also tell which voice or sound is older. Without a device the calls still keep the state
 * and give out ids, but touch no mixer. `startSound` comes before anything is heard, and
 * `stopSound` frees the sounds while the mixer is still open.
 */
#include "engine/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <map>
#include <memory>
#include <string>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"

namespace engine::audio {

namespace {

constexpr int channels = 32;
constexpr int channelsPerFile = 6;
constexpr size_t mostIdleBytes = 1'000'000;  // of decoded effects that aren't playing: 6 seconds

template <class Sound, void (*free)(Sound*)>
struct Loaded {
    struct Free {
        void operator()(Sound* sound) const { free(sound); }
    };
    uint64_t stamp = 0;
    unsigned lastVoice = 0;  // the id at its last use
    std::unique_ptr<Sound, Free> sound;
};
using Effect = Loaded<Mix_Chunk, Mix_FreeChunk>;
using Music = Loaded<Mix_Music, Mix_FreeMusic>;

struct Voice {
    unsigned id = 0;
    // Serves for comparison only. It stays here after the sound has ended or was freed, so it
    // counts just while `Mix_Playing` says that the channel is busy.
    const Mix_Chunk* sound = nullptr;
    float gain = 1;
};

bool hasDevice = false, isMusicOn = false, isMusicPaused = false, isHeld = false;
float musicVolume = 1, effectVolume = 1;
unsigned lastId = 0;
void (*listener)(std::string_view, bool) = nullptr;

// Never destroyed: a sound can be freed only while the mixer is there.
auto& effects = *new std::map<std::string, Effect, std::less<>>;
auto& music = *new std::map<std::string, Music, std::less<>>;
std::array<Voice, channels> voices;

int loudness(float volume) {
    // Turns 0 to 1 into the mixer's 0 to 128, rounded: 0.5 gives 64. A gain that lifts the product
    // above 1 is cut off here.
    return int(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME + 0.5f);
}

// The sound of a file, loaded anew when the file was replaced. What kind it is, its content tells.
template <class Kind, class Load>
auto* load(Kind& sounds, std::string_view file, Load read) {
    auto& loaded = sounds[std::string(file)];
    loaded.lastVoice = lastId;
    const uint64_t stamp = files::stamp(file);
    if (loaded.stamp != stamp || !loaded.sound) {
        // With a stamp of 0 nothing is read. The entry then stays without a sound, so the next
        // call tries again and logs again.
        loaded.sound.reset(stamp ? read(files::fullPath(file).c_str()) : nullptr);
        loaded.stamp = stamp;
        if (!loaded.sound) log("No sound in %s", std::string(file).c_str());
    }
    return loaded.sound.get();
}

Mix_Chunk* effect(std::string_view file) {
    return load(effects, file, [](const char* path) {
        SDL_RWops* source = SDL_RWFromFile(path, "rb");
        Mix_Chunk* sound = source ? Mix_LoadWAV_RW(source, 0) : nullptr;
        if (source) SDL_RWclose(source);  // the mixer forgets to, if the file is broken
        return sound;
    });
}

// The same sound, faster and higher. The mixer copies nothing, so it is kept like any other.
Mix_Chunk* pitched(std::string_view file, float pitch) {
    Mix_Chunk* plain = effect(file);
    if (!plain || pitch == 1 || pitch <= 0) return plain;
    // The pitch becomes part of the key, so each pitch of a file has its own entry beside the
    // plain sound, which `load` keeps under the bare file name.
    const std::string name = std::string(file) + " " + std::to_string(pitch);
    Effect& loaded = effects[name];
    loaded.lastVoice = lastId;
    if (loaded.sound && loaded.stamp == files::stamp(file)) return loaded.sound.get();

    int rate = 0, sides = 0;
    Uint16 format = 0;
    Mix_QuerySpec(&rate, &format, &sides);
    SDL_AudioCVT change;
    // The samples are declared to have a higher rate than they have. With pitch 2 and a device at
    // 44100, they count as 88200 and are converted to 44100: half as many samples, played in half
    // the time.
    if (SDL_BuildAudioCVT(&change, format, Uint8(sides), int(float(rate) * pitch), format, Uint8(sides),
                          rate) < 0) {
        return plain;
    }
    change.len = int(plain->alen);
    // The conversion works in place and may need more room on the way than its result takes, hence
    // `len_mult`.
    change.buf = static_cast<Uint8*>(SDL_malloc(size_t(change.len) * size_t(change.len_mult)));
    std::copy_n(plain->abuf, plain->alen, change.buf);
    SDL_ConvertAudio(&change);
    loaded.sound.reset(Mix_QuickLoad_RAW(change.buf, Uint32(change.len_cvt)));
    loaded.sound->allocated = 1;  // the mixer frees the samples too
    loaded.stamp = files::stamp(file);
    return loaded.sound.get();
}

bool isPlaying(const Mix_Chunk* sound) {
    for (int i = 0; i < channels; ++i)
        if (voices[i].sound == sound && Mix_Playing(i)) return true;
    return false;
}

// Those that were played longest ago go first.
void freeIdleEffects() {
    for (;;) {
        size_t idleBytes = 0;
        Effect* oldest = nullptr;
        for (auto& [name, loaded] : effects) {
            // Playing sounds are neither counted nor freed, as the mixer still reads their
            // samples.
            if (!loaded.sound || isPlaying(loaded.sound.get())) continue;
            idleBytes += loaded.sound->alen;
            if (!oldest || loaded.lastVoice < oldest->lastVoice) oldest = &loaded;
        }
        // Above the limit at least one idle sound was counted, so `oldest` is set below. Each
        // round frees one sound and counts afresh, until the rest fits.
        if (idleBytes <= mostIdleBytes) return;
        oldest->sound.reset();
    }
}

// Where the next voice of this sound goes: the oldest one makes room when there are too many.
int channelFor(const Mix_Chunk* sound) {
    int free = -1, same = 0, oldest = -1, oldestSame = -1;
    const auto isOlder = [](int channel, int than) {
        return than < 0 || voices[channel].id < voices[than].id;
    };
    for (int i = 0; i < channels; ++i) {
        if (!Mix_Playing(i)) {
            free = i;
            continue;
        }
        if (isOlder(i, oldest)) oldest = i;
        if (voices[i].sound != sound) continue;
        ++same;
        if (isOlder(i, oldestSame)) oldestSame = i;
    }
    // A sound that already plays on 6 channels takes over its own oldest one, even if others are
    // free. Otherwise a free channel is used, and if all 32 are busy, the oldest voice of any
    // sound ends. One of these always exists, so the result is never -1, which the mixer would
    // take for all channels.
    return same >= channelsPerFile ? oldestSame : free >= 0 ? free : oldest;
}

}  // namespace

void playMusic(std::string_view file, bool loop) {
    if (listener) listener(file, true);
    // Halts the old music before `load` may replace its entry, and clears a pause that the game
    // had set.
    stopMusic();
    // Without a device this is the final answer, so `isMusicPlaying` still says yes for a file
    // that exists. With one, the result of loading and starting replaces it.
    isMusicOn = files::exists(file);
    if (!hasDevice) return;
    Mix_Music* found =
        load(music, file, [](const char* path) { return Mix_LoadMUS_RW(SDL_RWFromFile(path, "rb"), 1); });
    isMusicOn = found && Mix_PlayMusic(found, loop ? -1 : 0) == 0;
    if (isHeld) Mix_PauseMusic();
}

void stopMusic() {
    isMusicOn = isMusicPaused = false;
    if (hasDevice) Mix_HaltMusic();
}

void pauseMusic() {
    isMusicPaused = true;
    if (hasDevice) Mix_PauseMusic();
}

void resumeMusic() {
    isMusicPaused = false;
    if (hasDevice && !isHeld) Mix_ResumeMusic();
}

void setMusicVolume(float volume) {
    musicVolume = volume;
    if (hasDevice) Mix_VolumeMusic(loudness(volume));
}

bool isMusicPlaying() {
    return isMusicOn && !isMusicPaused && (!hasDevice || Mix_PlayingMusic());
}

unsigned play(std::string_view file, bool loop, float pitch, float pan, float gain) {
    if (listener) listener(file, false);
    // Callers get a valid id without a device too; 0 means that there is no such sound.
    if (!hasDevice) return files::exists(file) ? ++lastId : 0;
    Mix_Chunk* sound = pitched(file, pitch);
    if (!sound) return 0;
    const int channel = channelFor(sound);
    Mix_HaltChannel(channel);
    voices[channel] = {++lastId, sound, gain};
    Mix_Volume(channel, loudness(effectVolume * gain));
    // The side that the sound moves away from gets quieter, the other stays full: pan 0.5 gives
    // 127 on the left and 255 on the right, pan 0 gives 255 on both.
    Mix_SetPanning(channel, Uint8(255 * std::min(1 - pan, 1.f)), Uint8(255 * std::min(1 + pan, 1.f)));
    if (Mix_PlayChannel(channel, sound, loop ? -1 : 0) < 0) return 0;
    if (isHeld) Mix_Pause(channel);
    // Comes after the start, so that the new sound counts as playing and isn't freed itself.
    freeIdleEffects();
    return lastId;
}

void stop(unsigned id) {
    // Id 0 is what a failed `play` returns and what unused voices hold, so it stops nothing.
    for (int i = 0; hasDevice && id && i < channels; ++i) {
        if (voices[i].id == id) Mix_HaltChannel(i);
    }
}

void stopAll() {
    if (hasDevice) Mix_HaltChannel(-1);
}

void setVolume(float volume) {
    effectVolume = volume;
    // The gain of each voice is applied again, so their loudness relative to each other stays.
    for (int i = 0; hasDevice && i < channels; ++i) Mix_Volume(i, loudness(volume * voices[i].gain));
}

void watch(void (*heard)(std::string_view, bool)) {
    listener = heard;
}

}  // namespace engine::audio

namespace engine::services {

void startSound() {
    using namespace audio;
    if (hasDevice) return;
    hasDevice =
        SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0;
    if (!hasDevice) return log("No sound: %s", SDL_GetError());
    Mix_AllocateChannels(channels);
    // Passes on a volume that was set before the device was open. Effects need no such step, since
    // `play` sets theirs.
    setMusicVolume(musicVolume);
}

// Unlike the game's own pause of the music, this one holds everything.
void holdSound(bool isHeld) {
    using namespace audio;
    // The parameter hides the variable of the same name. It is set without a device as well, and
    // sounds started later read it to begin paused.
    audio::isHeld = isHeld;
    if (!hasDevice) return;
    isHeld ? Mix_Pause(-1) : Mix_Resume(-1);
    if (isHeld)
        Mix_PauseMusic();
    else if (!isMusicPaused)
        Mix_ResumeMusic();
}

void stopSound() {
    using namespace audio;
    if (!hasDevice) return;
    stopMusic();
    stopAll();
    // Freed after everything is halted and before the mixer closes.
    effects.clear();
    music.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    hasDevice = false;
}

}  // namespace engine::services
