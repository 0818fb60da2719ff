// Sound. A missing file is silent.
#pragma once

#include <string_view>

namespace engine::audio {

void playMusic(std::string_view file, bool loop = true);
void stopMusic();
void pauseMusic();
void resumeMusic();
void setMusicVolume(float volume);  // 0 to 1
bool isMusicPlaying();

// The same file may overlap itself. Gives an id that stops it, 0 if nothing plays.
unsigned play(std::string_view file, bool loop = false, float pitch = 1, float pan = 0, float gain = 1);
void stop(unsigned id);
void stopAll();
void setVolume(float volume);

// Hears of everything that is played, also without a sound device.
void watch(void (*heard)(std::string_view file, bool isMusic));

}  // namespace engine::audio
