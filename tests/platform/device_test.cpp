#include <gtest/gtest.h>

#include <filesystem>

#include "engine/files.h"
#include "gamecore/platform/device.h"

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
  restart(std::make_unique<Phone>());
  EXPECT_EQ(deviceId(), "0123456789abcdef");
}

TEST_F(DeviceTest, PropertiesAreReadByName) {
  restart(std::make_unique<Phone>());
  EXPECT_EQ(getDeviceInfByKey("MODEL"), "Pocket 5 Pro");
  EXPECT_EQ(getDeviceInfByKey("RELEASE"), "14");
  EXPECT_EQ(getDeviceInfByKey("BROKEN"), "");
  EXPECT_EQ(getDeviceInfByKey("POCKET"), "");
}

}  // namespace
