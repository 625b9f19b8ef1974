// All that sounds: one track for the map, the tracks of the login, and short effects. What belongs to a
// resource package that is not on the device yet stays silent.
#pragma once
#include <functional>
#include <string>
#include <string_view>

namespace GameMusicManager {

/// Where the sound comes out; a test puts its own in place of the engine's.
struct Output {
  std::function<void(const std::string&path)> playMusic, playEffect;
  std::function<void()> stopMusic, pauseMusic, resumeMusic;
  std::function<void()> stopEffects, pauseEffects, resumeEffects;
  std::function<void(float share)> setMusicVolume, setEffectVolume;
};
Output engineSound();
inline Output output = engineSound();

/// Listens for the events of the map and of the volume settings.
void init();

/// Takes over the player's volumes; nothing starts to play.
void gameEnterHandler();

// The map's track.
void changeMapHandler();
void delayPlayMusic(double delay = 0.2);
void playMusic();
void stopMusic();  // until music is turned on again
void resumeMusic();
void justStopMusic();

void playLoginMusic();
void playCreateRoleMusic();

/// With `once` the same file is refused for `gap` seconds.
void playEffect(const std::string& path, bool once = false, double gap = 1);
/// "sounds/" name ".mp3"
void playEffect2(std::string_view name, bool once = false);
void stopAllEffect();

// While a voice message is recorded or played.
void pauseSound();
void resumeSound();
void setMute(bool);

/// The device has put the client to sleep.
void setZeroVolume();

/// Reads the common effects before they are first played.
void preLoadEffect();

}  // namespace GameMusicManager
