// Music and effects, each with a switch that is remembered.
#pragma once

#include <map>
#include <string>

class SoundManager {
public:
    static void loadSetting();
    static void saveSetting();
    static bool isMusicTurnOn() { return m_turnOnMusic; }
    static bool isSoundTurnOn() { return m_turnOnSFX; }

    // Starts the music of the game list or the lobby, unless a table starts its own.
    static void setTurnOnMusic(bool inGame);
    static void setTurnOffMusic();
    static void setTurnOnSFX();
    static void setTurnOffSFX();

    static void playSoundMusinGameList();
    static void playSoundMusinLobby();
    static void setTurnOnMusicInGame();
    static void playSoundMusisSlot();
    static void stopBackgroundMusic();

    static void playSFX(const char* path, bool loop = false);
    static void stopSFX(const char* path);
    static void stopAllSFX();

    static void onPause();
    static void onResume();
    static void setSoundVolume(float volume);
    static void setMusicVolume(float volume);

private:
    static void playMusic(const char* file);

    static bool m_turnOnMusic, m_turnOnSFX;
    static std::map<std::string, unsigned> m_soundLoop;
};
