#include "gamecore/platform/device.h"

#include <SDL2/SDL_events.h>
#include <sys/utsname.h>

#include <random>

#include "engine/store.h"
#include "gamecore/util/strings.h"

namespace {

std::unique_ptr<Device> current;
std::string id;

std::string drawDeviceId() {
  std::random_device chance;
  return fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance());
}

}  // namespace

std::string Device::getDeviceInfStr() {
  utsname system{};
  uname(&system);
  return fmt::format("MODEL {}\nSYSTEM_INF {} {}\nRELEASE {}\n", system.machine, system.sysname,
                     system.release, system.release);
}

void Device::exitGameNow() {
  SDL_Event quit{.type = SDL_QUIT};
  SDL_PushEvent(&quit);
}

Device& device() {
  if (!current) current = std::make_unique<Device>();
  return *current;
}

void setDevice(std::unique_ptr<Device> device) { current = std::move(device); }

std::string getDeviceInfByKey(std::string_view key) {
  const std::string properties = device().getDeviceInfStr();
  for (const std::string_view line : split(properties, "\n")) {
    const std::size_t blank = line.find(' ');
    if (blank != line.npos && line.substr(0, blank) == key) return std::string(line.substr(blank + 1));
  }
  return {};
}

const std::string& deviceId() {
  if (id.empty()) id = device().getFacNo();
  if (id.empty()) id = engine::deviceStore().text("deviceId");
  if (id.empty()) engine::deviceStore().setText("deviceId", id = drawDeviceId());
  return id;
}

void setDeviceId(std::string known) { id = std::move(known); }
