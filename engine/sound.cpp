/*
 * Plays one music track and a set of decoded effects through SDL's mixer. The device is opened by
 * the first request to play or preload something; pausing, stopping and volume calls reach the
 * mixer only once it is open. Effects are decoded in the background, and the answer puts them into
 * the table. The name of the track is kept apart from the music itself, so that it can be started
 * again after the output has changed.
 */
#include "engine/sound.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <fcntl.h>
#include <unistd.h>

#include <set>

#include "engine/background.h"
#include "engine/files.h"
#include "gamecore/log/log.h"

namespace engine::sound {
namespace {

// A failed opening is remembered as none, so it is not tried again with each effect. close() and
// outputFound() go back to untried.
enum class Device { untried, open, none };

struct FreeChunk {
  void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};
struct FreeMusic {
  void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
};
using Chunk = std::shared_ptr<Mix_Chunk>;

constexpr int channels = 24;          // effects that sound at the same time
constexpr double longestEffect = 60;  // seconds; decoded, they take 10 MB

Device device = Device::untried;
std::unique_ptr<Mix_Music, FreeMusic> music;
std::string track;                                  // that was asked for last; empty once it was stopped
std::map<std::string, Chunk, std::less<>> effects;  // null: broken or on its way
float musicVolume = 1, effectVolume = 1;

// Half the volume is 64 of the mixer's 128 steps; shares outside 0 to 1 are cut off.
int steps(float share) {
  return static_cast<int>(std::lround(std::clamp(share, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

/// Without a sound card the system's audio library complains at length on standard error.
bool openQuietly() {
  // Standard error points to nowhere while the device opens and is put back afterwards. This holds
  // for the whole process, so messages of other threads are lost meanwhile. If a step fails, the
  // device is opened unmuted.
  const int terminal = ::dup(STDERR_FILENO), nowhere = ::open("/dev/null", O_WRONLY);
  const bool muted = terminal >= 0 && nowhere >= 0 && ::dup2(nowhere, STDERR_FILENO) >= 0;
  const bool opened = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                      Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 1024) == 0;
  if (muted) ::dup2(terminal, STDERR_FILENO);
  for (const int file : {terminal, nowhere})
    if (file >= 0) ::close(file);
  return opened;
}

bool ready() {
  if (device == Device::untried) {
    const bool opened = openQuietly();
    device = opened ? Device::open : Device::none;
    if (opened) {
      Mix_AllocateChannels(channels);
      // Volumes set before there was a device take effect now. The -1 means the channels that
      // exist, so they must be allocated first.
      Mix_VolumeMusic(steps(musicVolume));
      Mix_Volume(-1, steps(effectVolume));
    } else {
      Log::info("sound", "no sound: {}", SDL_GetError());
    }
  }
  return device == Device::open;
}

/// Null when it can't be played. An effect is held decoded, however small its file is.
Chunk decode(const std::string& file) {
  // Opened as music, the file tells its length before it is decoded whole. An unknown length is
  // negative and refused like one that is too long.
  const std::unique_ptr<Mix_Music, FreeMusic> stream(Mix_LoadMUS(file.c_str()));
  const double seconds = stream ? Mix_MusicDuration(stream.get()) : -1;
  if (seconds > longestEffect) Mix_SetError("%.0f seconds are too long for an effect", seconds);
  if (seconds < 0 || seconds > longestEffect) return nullptr;
  return {Mix_LoadWAV(file.c_str()), FreeChunk()};
}

void load(std::string_view name, bool play) {
  if (const auto known = effects.find(name); known != effects.end()) {
    if (play && known->second) Mix_PlayChannel(-1, known->second.get(), 0);
    return;
  }
  const auto file = files::find(name);
  if (!file) return;
  // The empty entry goes in before the work starts, so that another request meanwhile doesn't read
  // the file a second time. A file that wasn't found leaves no entry and is looked for again.
  effects.emplace(name, nullptr);
  background::run([name = std::string(name), file = file->string(), play]() -> background::Answer {
    const Chunk chunk = decode(file);
    // The error is fetched here because SDL keeps one for each thread.
    return [=, error = chunk ? std::string() : Mix_GetError()] {
      // An answer that comes while the device is closed must not fill the table that close()
      // emptied.
      if (device != Device::open) return;
      effects[name] = chunk;
      if (!chunk) Log::warn("sound", "{}: {}", name, error);
      if (chunk && play) Mix_PlayChannel(-1, chunk.get(), 0);
    };
  });
}

}  // namespace

void playMusic(std::string_view name, float fadeIn) {
  Log::debug("sound", "music {}", name);
  // Noted before anything can fail: without a device now, outputFound() starts this track later.
  track = name;
  if (!ready()) return;
  // Freeing a track that fades out would wait for the end of the fade, so it is halted first. A
  // missing file thus leaves silence, not the track before.
  Mix_HaltMusic();
  music.reset();
  const auto file = files::find(name);
  if (!file) return;
  music.reset(Mix_LoadMUS(file->c_str()));
  if (!music || Mix_FadeInMusic(music.get(), -1, static_cast<int>(fadeIn * 1000)) != 0) {
    Log::warn("sound", "{}: {}", name, Mix_GetError());
  }
}

void stopMusic(float fadeOut) {
  Log::debug("sound", "music stops");
  track.clear();
  if (device != Device::open) return;
  // The fade reports 0 when it can't start, for example when nothing plays; then the music is
  // halted at once.
  if (fadeOut <= 0 || !Mix_FadeOutMusic(static_cast<int>(fadeOut * 1000))) Mix_HaltMusic();
}

void pauseMusic() {
  if (device == Device::open) Mix_PauseMusic();
}
void resumeMusic() {
  if (device == Device::open) Mix_ResumeMusic();
}

void setMusicVolume(float share) {
  musicVolume = share;
  if (device == Device::open) Mix_VolumeMusic(steps(share));
}

void playEffect(std::string_view name) {
  Log::debug("sound", "effect {}", name);
  if (ready()) load(name, true);
}
void preloadEffect(std::string_view name) {
  if (ready()) load(name, false);
}

void pauseEffects() {
  if (device == Device::open) Mix_Pause(-1);
}
void resumeEffects() {
  if (device == Device::open) Mix_Resume(-1);
}
void stopEffects() {
  if (device == Device::open) Mix_HaltChannel(-1);
}

void setEffectVolume(float share) {
  effectVolume = share;
  if (device == Device::open) Mix_Volume(-1, steps(share));
}

void letGo() {
  std::set<const Mix_Chunk*> heard;
  // A channel remembers its last effect even after the end, hence the question whether it plays.
  // Paused channels count as playing, so their effects are kept.
  for (int channel = 0; device == Device::open && channel < channels; ++channel)
    if (Mix_Playing(channel)) heard.insert(Mix_GetChunk(channel));
  std::erase_if(effects, [&](const auto& one) { return one.second && !heard.contains(one.second.get()); });
}

void outputLost() {
  if (device != Device::open) return;
  background::finish();  // it may be decoding for the old output
  // A copy, because playMusic() assigns to track while it reads the name it is given. Both values
  // are taken before close() halts the music.
  const std::string playing = track;
  const bool paused = Mix_PausedMusic();
  close();
  // close() left the device untried, so this opens it anew and starts the track from its
  // beginning.
  if (!playing.empty()) playMusic(playing);
  if (paused) pauseMusic();
}

void outputFound() {
  if (device != Device::none) return;
  device = Device::untried;
  if (const std::string wanted = track; !wanted.empty()) playMusic(wanted);
}

void close() {
  if (device == Device::open) {
    // Sound stops before its data is freed, and the data is freed before the mixer closes. The
    // track's name and the volumes stay for the next opening.
    Mix_HaltMusic();
    Mix_HaltChannel(-1);
    music.reset();
    effects.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  device = Device::untried;
}

}  // namespace engine::sound
