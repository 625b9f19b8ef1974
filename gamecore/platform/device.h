// What the client asks of the device that it runs on. A phone answers through its own bridge; the desktop
// does what it can.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/node.h"

/// Shows a film as a node of the scene.
class VideoPlayer : public engine::Node {
 public:
  virtual void play(const std::string& file) = 0;
  virtual void stop() = 0;
  virtual void resume() = 0;
  virtual void setFullScreen(bool) = 0;
  std::function<void()> onEnded;  // over, or halted by the device
};

class Device {
 public:
  virtual ~Device() = default;

  /// The number that belongs to a phone for good, as the game server knows it; "" on a desktop.
  virtual std::string getFacNo() { return {}; }
  /// Its properties, one a line: the name, a blank, the value.
  virtual std::string getDeviceInfStr();

  /// Ends the client at once.
  virtual void exitGameNow();

  /// Opens the scanner for the code that the web edition shows to log in a phone. False: there is none.
  virtual bool startScanQRLogin() { return false; }

  /// Null where films can't be shown.
  virtual engine::Own<VideoPlayer> newVideoPlayer(engine::Size) { return nullptr; }
  /// Shows the film over everything by itself, with a button to skip it. False: it leaves that to the client.
  virtual bool startMp4(const std::string& /*file*/, const std::string& /*skipname*/, engine::Size) {
    return false;
  }
};

Device& device();
void setDevice(std::unique_ptr<Device>);

/// One property of the device, mostly "MODEL" or "SYSTEM_INF"; "" when it has none of that name.
std::string getDeviceInfByKey(std::string_view key);

/// This device, as the web services know it. A desktop draws a number at its first start and keeps it.
const std::string& deviceId();
void setDeviceId(std::string);
