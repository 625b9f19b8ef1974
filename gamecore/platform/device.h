// What the client asks of the device that it runs on. A phone answers through its own bridge; the desktop
// does what it can and refuses the rest.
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

/// Logs the web edition of the game in: the account, and the page and the service that it is logged in
/// through.
struct WebLogin {
  std::string account, platform, url;
  std::string service, appKey;
  int gameId = 0, serverId = 0;
};

/// A post on a social network.
struct SharedPost {
  std::string platform;  // "WechatMoments", "Wechat" or "QQ"
  std::string title, content, url, imageUrl;
};

class Device {
 public:
  using Answer = std::function<void(const std::string&)>;
  virtual ~Device() = default;

  /// The number that belongs to a phone for good, as the game server knows it; "" on a desktop.
  virtual std::string getFacNo() { return {}; }
  /// The number of the channel that an Android package carries.
  virtual std::string getChannel() { return "default"; }
  /// Its properties, one a line: the name, a blank, the value.
  virtual std::string getDeviceInfStr();

  /// Ends the client at once.
  virtual void exitGameNow();
  /// Ends it and starts it anew.
  virtual void rebootApp();
  /// From now on the client hears when the player turns to something else (pauses.h).
  virtual void watchPauses();

  /// False: the text is not on the clipboard.
  virtual bool copyText(const std::string& text);
  /// Sends the client's log to its makers.
  virtual void uploadLogFile() {}
  virtual void installGameBox() {}
  /// Whether another app, named as Android names it, is on the device.
  virtual bool isInstalled(const std::string& /*package*/) { return false; }
  /// Lets the player publish the post; `shared` is called only when that was done. False: the device can't.
  virtual bool share(const SharedPost&, Answer /*shared*/) { return false; }

  /// Opens the scanner for the code that the web edition shows to log in a phone; `scanned` gets what it
  /// says. False: there is no scanner.
  virtual bool startScanQRLogin(Answer /*scanned*/) { return false; }
  /// Opens it for the code of the web edition's own login. `done` gets "0" once that is logged in.
  virtual bool scanQrCode(const WebLogin&, Answer /*done*/) { return false; }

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

/// Starts the program anew with these words if rebootApp has asked for it. For the end of main().
void restartIfAsked(char** words);
