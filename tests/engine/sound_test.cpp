/*
 * Plays tracks and effects from small wave files written for each test, and asks SDL_mixer what is
 * sounding. Effects load in the background, so a first playEffect is heard only after
 * background::finish, while music starts at once. Device and memory events go in through
 * Stage::handle, as if SDL had sent them. The environment's choice of audio driver makes opening
 * the output succeed or fail, and counts only when the output is opened.
 */
#include "engine/sound.h"

#include <SDL2/SDL_events.h>
#include <SDL2/SDL_mixer.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "engine/background.h"
#include "engine/files.h"
#include "engine/stage.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

/// Silence, with few bytes for each second.
void writeWave(const fs::path& file, std::uint32_t seconds) {
  // 36 + bytes is the length after the first two words: nine more words of 4 bytes, then the data.
  // At 8 bytes a second, even 36000 seconds take only 288000 bytes.
  const std::uint32_t rate = 8, bytes = rate * seconds,
                      header[] = {0x46464952, 36 + bytes, 0x45564157, 0x20746d66, 16,   0x00010001,
                                  rate,       rate,       0x00080001, 0x61746164, bytes};
  std::ofstream out(file, std::ios::binary);
  out.write(reinterpret_cast<const char*>(header), sizeof header);
  out << std::string(bytes, '\x80');
}

class SoundTest : public testing::Test {
 protected:
  SoundTest() {
    fs::create_directories(folder);
    writeWave(folder / "a.wav", 30);
    writeWave(folder / "endless.wav", 36000);
    files::setSearchPaths({folder.string()});
  }
  // The sound closes before its files are removed. The driver is set back because tests leave it
  // at one that doesn't exist.
  ~SoundTest() override {
    sound::close();
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    files::setSearchPaths(before);
    fs::remove_all(folder);
  }

  const fs::path folder = fs::temp_directory_path() / fmt::format("sound-test-{}", getpid());
  // Initialized before the constructor's body runs, so it holds the paths from before
  // setSearchPaths.
  const std::vector<std::string> before = files::searchPaths();
};

TEST_F(SoundTest, PlaysTracksAndEffects) {
  sound::playMusic("a.wav");
  EXPECT_TRUE(Mix_PlayingMusic());
  sound::playEffect("a.wav");
  background::finish();
  EXPECT_EQ(Mix_Playing(-1), 1);
  sound::playEffect("a.wav");  // loaded by now
  EXPECT_EQ(Mix_Playing(-1), 2);
  sound::playEffect("endless.wav");  // 6 GB, if it were decoded
  background::finish();
  EXPECT_EQ(Mix_Playing(-1), 2);
  sound::stopEffects();
  EXPECT_EQ(Mix_Playing(-1), 0);
  sound::playMusic("endless.wav");
  EXPECT_TRUE(Mix_PlayingMusic());
  // A track that can't be found still ends the one before it.
  sound::playMusic("nothing.mp3");
  EXPECT_FALSE(Mix_PlayingMusic());
  sound::close();

  // The output was closed just above, so the next call has to open it anew and fails. The calls
  // below pass if they merely return.
  setenv("SDL_AUDIODRIVER", "nobody", 1);
  sound::playMusic("a.wav");
  sound::playEffect("a.wav");
  sound::setMusicVolume(0.5f);
  sound::stopMusic(1);
}

TEST_F(SoundTest, TheTrackGoesOnWhenHeadphonesComeAndGo) {
  const SDL_Event pulledOut{
      .adevice = {.type = SDL_AUDIODEVICEREMOVED, .timestamp = 0, .which = 2, .iscapture = 0}};
  const SDL_Event pluggedIn{
      .adevice = {.type = SDL_AUDIODEVICEADDED, .timestamp = 0, .which = 0, .iscapture = 0}};
  sound::playMusic("endless.wav");
  sound::playEffect("a.wav");
  background::finish();
  ASSERT_EQ(Mix_Playing(-1), 1);
  Stage::handle(pluggedIn);  // as every device is reported at the start
  EXPECT_EQ(Mix_Playing(-1), 1);
  // Effects end with the lost output, but the track is taken up again on a new one.
  Stage::handle(pulledOut);
  EXPECT_EQ(Mix_Playing(-1), 0) << "the lost output is still in use";
  EXPECT_TRUE(Mix_PlayingMusic());

  // Now no output can be opened. The track must be remembered until a device arrives, and
  // forgotten once stopMusic was called.
  setenv("SDL_AUDIODRIVER", "nobody", 1);
  Stage::handle(pulledOut);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  Stage::handle(pluggedIn);
  EXPECT_TRUE(Mix_PlayingMusic());
  sound::stopMusic();
  Stage::handle(pulledOut);
  EXPECT_FALSE(Mix_PlayingMusic());
}

TEST_F(SoundTest, AShortageOfMemoryEndsNoSound) {
  sound::playEffect("a.wav");
  background::finish();
  // The effect is still sounding, so its samples must stay. Once it's stopped the same event drops
  // them, and the next playEffect has to load again.
  Stage::handle({.type = SDL_APP_LOWMEMORY});
  EXPECT_EQ(Mix_Playing(-1), 1);
  sound::stopEffects();
  Stage::handle({.type = SDL_APP_LOWMEMORY});
  sound::playEffect("a.wav");
  EXPECT_EQ(Mix_Playing(-1), 0) << "the effect was kept";
  background::finish();
  EXPECT_EQ(Mix_Playing(-1), 1);
}

}  // namespace
}  // namespace engine
