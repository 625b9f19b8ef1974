// The services of an Android phone.
#pragma once
#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/device.h"

class AndroidInteractive : public Device {
 public:
  std::string getFacNo() override;
  std::string getChannel() override;
  std::string getDeviceInfStr() override;
  void exitGameNow() override;
  void rebootApp() override;
  void watchPauses() override;
  bool copyText(const std::string& text) override;
  void uploadLogFile() override;
  void installGameBox() override;
  bool isInstalled(const std::string& package) override;
  bool share(const SharedPost& post, Answer shared) override;
  bool startScanQRLogin(Answer scanned) override;
  bool scanQrCode(const WebLogin& login, Answer done) override;

  /// Shows a notice outside the game.
  static bool setPushMessage(const std::string& title, const std::string& text, int a, int b, int c);
  /// Lets the player tie the account to one of another service.
  static bool tarvexOpenBindPanel();

  /// What the scanner has read for startScanQRLogin.
  static void onScanResultHandler(const std::string& scanned);
  /// The post of the last `share` was published.
  static void shareSucc(const std::string& result);
};

/// Makes this client one of an Android phone. Before anything else starts.
void startOnAndroid(AndroidBridge::Side side);
