/*
 * Plays one piece of background music and any number of effects through engine::audio, each kind
 * behind its own switch. The switches and the table of looping effects are static and shared by
 * all callers. loadSetting should run before the first sound, or the stored choice is not yet
 * respected. Music of every kind passes through playMusic, which holds the test of the switch.
 */
#include "core/SoundManager.h"

#include "core/GamePlayManager.h"
#include "engine/audio.h"
#include "engine/log.h"
#include "engine/store.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameRow.h"

bool SoundManager::m_turnOnMusic = true;
bool SoundManager::m_turnOnSFX = true;
// The engine's id of the running loop for each path, at most one per path. Effects that play once
// are not entered.
std::map<std::string, unsigned> SoundManager::m_soundLoop;

void SoundManager::loadSetting() {
    m_turnOnMusic = engine::store::getBool("music", true);
    m_turnOnSFX = engine::store::getBool("sound", true);
}
void SoundManager::saveSetting() {
    engine::store::set("music", m_turnOnMusic);
    engine::store::set("sound", m_turnOnSFX);
}

void SoundManager::setTurnOnMusic(bool inGame) {
    m_turnOnMusic = true;
    saveSetting();
    // The switch is already saved here; at a table, starting the music is left to the table.
    if (inGame) return;
    if (GamePlayManager::getInstance()->isInLobby) {
        playSoundMusinLobby();
    } else {
        playSoundMusinGameList();
    }
}
void SoundManager::setTurnOffMusic() {
    m_turnOnMusic = false;
    stopBackgroundMusic();
    saveSetting();
}
void SoundManager::setTurnOnSFX() {
    m_turnOnSFX = true;
    saveSetting();
}
void SoundManager::setTurnOffSFX() {
    m_turnOnSFX = false;
    saveSetting();
}

void SoundManager::playMusic(const char* file) {
    if (!m_turnOnMusic) return;
    engine::audio::stopMusic();
    engine::audio::playMusic(file);
}
void SoundManager::playSoundMusinGameList() {
    playMusic(SOUNDS_BACKGROUND_GAMELIST_MP3);
}
void SoundManager::playSoundMusinLobby() {
    playMusic(SOUNDS_BACKGROUND_LOBBY_MP3);
}
void SoundManager::setTurnOnMusicInGame() {
    const char* const own = currentGame().music;
    // A game without music of its own has a null pointer here and gets the common piece.
    playMusic(own ? own : SOUNDS_BACKGROUND_INGAME_MP3);
}
void SoundManager::playSoundMusisSlot() {
    setTurnOnMusicInGame();
}
void SoundManager::stopBackgroundMusic() {
    engine::audio::stopMusic();
}

void SoundManager::playSFX(const char* path, bool loop) {
    if (!m_turnOnSFX) return;
    const unsigned id = engine::audio::play(path, loop);
    if (!loop) return;
    engine::trace("Play sfx = %u, path = %s", id, path);
    // try_emplace leaves an existing entry alone, so entry->second is still the earlier loop's id.
    // If a path loops as 7 and is started again as 9, 7 is stopped and 9 remembered.
    const auto [entry, isNew] = m_soundLoop.try_emplace(path, id);
    if (isNew) return;
    engine::audio::stop(entry->second);
    entry->second = id;
}

void SoundManager::stopSFX(const char* path) {
    const auto entry = m_soundLoop.find(path);
    if (entry == m_soundLoop.end()) return;
    engine::trace("Stop sfx = %u, path = %s", entry->second, path);
    engine::audio::stop(entry->second);
    m_soundLoop.erase(entry);
}

void SoundManager::stopAllSFX() {
    m_turnOnSFX = false;
    engine::audio::stopAll();
}

void SoundManager::onPause() {
    engine::audio::pauseMusic();
    saveSetting();
}
void SoundManager::onResume() {
    if (m_turnOnMusic) engine::audio::resumeMusic();
}
void SoundManager::setSoundVolume(float volume) {
    engine::audio::setVolume(volume);
}
void SoundManager::setMusicVolume(float volume) {
    engine::audio::setMusicVolume(volume);
}
