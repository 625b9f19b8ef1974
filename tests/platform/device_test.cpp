/*
 * Checks how the game finds its device id and properties, starts itself anew and falls silent
 * while it is minimised. The id tests work in a temporary folder and imitate a new start by
 * replacing the device and clearing the known id. The pause tests replace the sound output with
 * one that notes the volume, push window events and move the timers by hand.
 */
#include <SDL2/SDL_events.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "engine/files.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/ios_interactive.h"
#include "gamecore/platform/pauses.h"

namespace {

struct Phone : Device {
  std::string getFacNo() override { return "0123456789abcdef"; }
  std::string getDeviceInfStr() override { return "MODEL Pocket 5 Pro\nRELEASE 14\nBROKEN\n"; }
};

struct DeviceTest : testing::Test {
  DeviceTest() {
    std::filesystem::remove_all(folder);
    engine::files::setWritableFolder(folder);
    restart(nullptr);
  }
  ~DeviceTest() override {
    restart(nullptr);
    std::filesystem::remove_all(folder);
  }
  // Forgets the id held in memory but leaves the folder alone, so that the next deviceId() has to
  // come from the device or from what was stored.
  static void restart(std::unique_ptr<Device> on) {
    setDevice(std::move(on));
    setDeviceId("");
  }
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "client-device-test";
};

TEST_F(DeviceTest, ADesktopKeepsTheIdThatItDrew) {
  const std::string drawn = deviceId();
  EXPECT_EQ(drawn.size(), 32u);
  restart(nullptr);
  EXPECT_EQ(deviceId(), drawn);
  // The phone's own id goes before the drawn one, which is still in the folder.
  restart(std::make_unique<Phone>());
  EXPECT_EQ(deviceId(), "0123456789abcdef");
}

TEST_F(DeviceTest, PropertiesAreReadByName) {
  restart(std::make_unique<Phone>());
  // The name ends at the first space and the rest of the line is the value, spaces included. A
  // line without a value gives the same empty text as an unknown name.
  EXPECT_EQ(getDeviceInfByKey("MODEL"), "Pocket 5 Pro");
  EXPECT_EQ(getDeviceInfByKey("RELEASE"), "14");
  EXPECT_EQ(getDeviceInfByKey("BROKEN"), "");
  EXPECT_EQ(getDeviceInfByKey("POCKET"), "");
}

TEST(RestartDeathTest, TheProgramStartsItselfAnewWithItsWords) {
  std::string program = "test", words = "--gtest_filter=none";
  char* all[] = {program.data(), words.data(), nullptr};
  EXPECT_EXIT(
      {
        device().rebootApp();
        restartIfAsked(all);
        std::_Exit(9);
      },
      testing::ExitedWithCode(0), "");
}

class PauseTest : public testing::Test {
 protected:
  PauseTest() {
    GameMusicManager::output.setMusicVolume = [this](float share) { volume = share; };
    GameMusicManager::output.setEffectVolume = [](float) {};
    corePorts.getSetting = [](std::string_view) { return 80; };
    muteInPauses();
    setDevice(std::make_unique<IosInteractive>());  // notices them as a desktop does
    // Has to follow setDevice, since it is the current device that begins to watch.
    device().watchPauses();
  }
  ~PauseTest() override {
    setDevice(nullptr);
    GameMusicManager::output = GameMusicManager::engineSound();
    corePorts = {};
  }
  static void window(SDL_WindowEventID what) {
    SDL_Event event{.type = SDL_WINDOWEVENT};
    event.window.event = what;
    SDL_PushEvent(&event);
  }
  float volume = 0.8f;
};

TEST_F(PauseTest, AMinimisedGameIsSilent) {
  window(SDL_WINDOWEVENT_MINIMIZED);
  // Silence comes with the event itself, before any timer has moved.
  EXPECT_EQ(volume, 0);
  window(SDL_WINDOWEVENT_RESTORED);
  TimerManager::update(4);
  window(SDL_WINDOWEVENT_MINIMIZED);
  // 4 + 4 = 8 seconds after the first return, more than the 5.1 that bring the sound back below.
  // Silence here means that minimising again called off that wait.
  TimerManager::update(4);
  EXPECT_EQ(volume, 0) << "the player has turned away again";
  window(SDL_WINDOWEVENT_RESTORED);
  TimerManager::update(5.1);
  EXPECT_FLOAT_EQ(volume, 0.8f);
}

}  // namespace
