// What the client asks of the device that it runs on. A phone answers through its own bridge; the desktop
// does what it can.
#pragma once
#include <memory>
#include <string>
#include <string_view>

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
};

Device& device();
void setDevice(std::unique_ptr<Device>);

/// One property of the device, mostly "MODEL" or "SYSTEM_INF"; "" when it has none of that name.
std::string getDeviceInfByKey(std::string_view key);

/// This device, as the web services know it. A desktop draws a number at its first start and keeps it.
const std::string& deviceId();
void setDeviceId(std::string);
