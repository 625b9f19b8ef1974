// One music track and any number of effects, each of a minute at most. Without an audio device, or without
// the file, all is silent and nothing fails.
#pragma once
#include <string_view>

namespace engine::sound {

/// Plays in an endless loop in place of the track before.
void playMusic(std::string_view name, float fadeIn = 0);
void stopMusic(float fadeOut = 0);
void pauseMusic();
void resumeMusic();
void setMusicVolume(float share);  // 0 to 1

/// The first time it is read off the main thread and sounds as soon as it is there.
void playEffect(std::string_view name);
void preloadEffect(std::string_view name);
void pauseEffects();
void resumeEffects();
void stopEffects();
void setEffectVolume(float share);

/// Forgets the effects that nobody hears; they are read again when they are played.
void letGo();
/// The output has gone, such as headphones: the track goes on where it can be heard.
void outputLost();
/// There is one more, which ends the silence of a device that had none.
void outputFound();
/// Ends all sound and gives the device back.
void close();

}  // namespace engine::sound
