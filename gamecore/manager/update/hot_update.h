// Brings the client up to date before play: asks the update server, applies patches or fetches an installer,
// then enters the game. What it finds stands in `screen`.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "gamecore/manager/update/update_screen.h"
#include "gamecore/manager/update/version_record.h"
#include "gamecore/util/signal.h"

class InstallerDownload;
class PatchDownload;

/// What the entry point knows about the device.
struct UpdateDevice {
  std::optional<std::string> UUID;  // without one it is no developer's device
  std::string uniqueId;             // the phone's own
  std::string channel = "default";  // the number that the Android build carries
  bool iosAudit = false;
};

class HotUpdate {
 public:
  /// `enterGame` gets the server's header fields, or nothing when it was not asked.
  HotUpdate(UpdateDevice, std::function<void(const std::optional<HeadTab>&)> enterGame);
  ~HotUpdate();
  void start();

  UpdateScreen screen;

 private:
  bool needCheckUpdate() const;
  void initUrl();
  void getVersion();
  void onGetVersion();
  void applyPatches(const VersionRecord&);
  void offerInstaller();
  void enterGame();

  const UpdateDevice device_;
  std::function<void(const std::optional<HeadTab>&)> enterGame_;
  std::optional<HeadTab> headTab_;
  std::string serverUrl_, versionFileUrl_, channel_;
  int retries_ = 0;  // of the version query, in a row
  Subscription retry_;
  std::unique_ptr<PatchDownload> patches_;
  std::unique_ptr<InstallerDownload> installer_;
};
