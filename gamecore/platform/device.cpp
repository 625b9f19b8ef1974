/*
 * Gives the desktop's answers to what the client asks of its device, and holds the one Device in
 * use, making a plain one if none was set. The id and the single properties are taken from that
 * device. A restart goes in two steps: rebootApp notes the wish and posts a quit event, and
 * restartIfAsked carries it out once the program has come to its end.
 */
#include "gamecore/platform/device.h"

#include <SDL2/SDL_clipboard.h>
#include <SDL2/SDL_events.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <random>

#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/platform/pauses.h"
#include "gamecore/util/strings.h"

namespace {

std::unique_ptr<Device> current;
std::string id;
bool restartAsked = false;

std::string drawDeviceId() {
  std::random_device chance;
  return fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance());
}

// A minimised window is what a phone calls the background; an iPhone reports it as such too.
int SDLCALL noticePause(void*, SDL_Event* event) {
  // The flag pairs the two reports: a second minimise says nothing, and a restore counts only
  // after a minimise, since a maximised window is restored too.
  static bool away = false;
  const int change = event->type == SDL_WINDOWEVENT ? event->window.event : 0;
  if (change == SDL_WINDOWEVENT_MINIMIZED && !std::exchange(away, true)) Log::guard("pause", androidOnPause);
  if (change == SDL_WINDOWEVENT_RESTORED && std::exchange(away, false)) Log::guard("resume", androidOnResume);
  return 0;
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

void Device::rebootApp() {
  restartAsked = true;
  // The qualified name calls the desktop's way to quit even where a subclass overrides
  // exitGameNow.
  Device::exitGameNow();
}

void Device::watchPauses() {
  // Removing the watch first leaves just one, however often this is called.
  SDL_DelEventWatch(noticePause, nullptr);
  SDL_AddEventWatch(noticePause, nullptr);
}

bool Device::copyText(const std::string& text) { return SDL_SetClipboardText(text.c_str()) == 0; }

Device& device() {
  if (!current) current = std::make_unique<Device>();
  return *current;
}

void setDevice(std::unique_ptr<Device> device) { current = std::move(device); }

std::string getDeviceInfByKey(std::string_view key) {
  const std::string properties = device().getDeviceInfStr();
  for (const std::string_view line : split(properties, "\n")) {
    // Only the first blank divides, so "MODEL a b" gives "a b" for the key "MODEL".
    const std::size_t blank = line.find(' ');
    if (blank != line.npos && line.substr(0, blank) == key) return std::string(line.substr(blank + 1));
  }
  return {};
}

const std::string& deviceId() {
  // The device's own number comes first, then the stored one. A new one is drawn only when both
  // are empty, and is stored at once so that the next start finds it.
  if (id.empty()) id = device().getFacNo();
  if (id.empty()) id = engine::deviceStore().text("deviceId");
  if (id.empty()) engine::deviceStore().setText("deviceId", id = drawDeviceId());
  return id;
}

void setDeviceId(std::string known) { id = std::move(known); }

void restartIfAsked(char** words) {
  if (!restartAsked) return;
  // The connections of the client that ends.
  for (long file = 3, end = sysconf(_SC_OPEN_MAX); file < end; ++file) close(static_cast<int>(file));
  // execv returns only when it fails, so the line after it is reached in no other case.
  execv("/proc/self/exe", words);
  Log::error("device", "the client could not be started again");
}
