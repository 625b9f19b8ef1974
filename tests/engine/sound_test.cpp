#include "engine/sound.h"

#include <SDL2/SDL_mixer.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "engine/background.h"
#include "engine/files.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

/// Silence, with few bytes for each second.
void writeWave(const fs::path& file, std::uint32_t seconds) {
  const std::uint32_t rate = 8, bytes = rate * seconds,
                      header[] = {0x46464952, 36 + bytes, 0x45564157, 0x20746d66, 16,   0x00010001,
                                  rate,       rate,       0x00080001, 0x61746164, bytes};
  std::ofstream out(file, std::ios::binary);
  out.write(reinterpret_cast<const char*>(header), sizeof header);
  out << std::string(bytes, '\x80');
}

TEST(SoundTest, PlaysTracksAndEffects) {
  const fs::path folder = fs::temp_directory_path() / fmt::format("sound-test-{}", getpid());
  fs::create_directories(folder);
  writeWave(folder / "a.wav", 1);
  writeWave(folder / "endless.wav", 36000);
  const auto before = files::searchPaths();
  files::setSearchPaths({folder.string()});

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
  sound::playMusic("nothing.mp3");
  EXPECT_FALSE(Mix_PlayingMusic());
  sound::close();

  setenv("SDL_AUDIODRIVER", "nobody", 1);
  sound::playMusic("a.wav");
  sound::playEffect("a.wav");
  sound::setMusicVolume(0.5f);
  sound::stopMusic(1);
  sound::close();
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  files::setSearchPaths(before);
  fs::remove_all(folder);
}

}  // namespace
}  // namespace engine
