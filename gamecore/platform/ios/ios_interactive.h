// The services of an iPhone or iPad.
#pragma once
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/ios_bridge.h"

class IosInteractive : public Device {
 public:
  std::string getFacNo() override;
  std::string getDeviceInfStr() override;
  void exitGameNow() override;
  /// A phone of this kind opens no app by itself: the game ends.
  void rebootApp() override { exitGameNow(); }
  bool copyText(const std::string& text) override;
  bool startMp4(const std::string& file, const std::string& skipname, engine::Size size) override;

  static bool isWifiConnected();
};

/// Makes this client one of an iPhone or iPad. Before anything else starts.
void startOnIos(IosBridge::Side side);
