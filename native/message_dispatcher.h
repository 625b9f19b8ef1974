// The client's way out of the process: the one connection to the game server, the downloads of installers and
// resource packages, and the facts about this build that the game asks for by number.
// Nothing here waits. Every handler runs on the main thread, from pollNative() (native/native.h).
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "native/frame.h"
#include "native/http.h"
#include "native/server_link.h"
#include "native/unzip.h"

/// What the game may ask with callBackForScript.
enum class NativeQuery {
  updateServer = 1,  // base address of the update server
  channel = 2,       // identifier of the distribution channel
  cppVersion = 8,
  libraryVersion = 9,  // 0.a.b as a * 1000 + b
};

/// How a download of an installer or a resource package ended; other values are codes of the HTTP library.
namespace DownloadStatus {
constexpr int done = 0, cannotCreateFile = 1, networkError = 2, invalidAddress = 3, unpackError = 4;
}

class MessageDispatcher {
 public:
  static MessageDispatcher& getInstance();
  MessageDispatcher();

  /// Connects; an attempt or a connection from before is dropped without a report. The outcome comes to
  /// handlers.netState.
  void startNetWork(const std::string& address, int port);
  /// Ends the connection or the attempt; handlers.netState hears of it at the next poll.
  void closeNetWork();
  /// Hands over one block of bytes. Without a connection it is dropped.
  void sendMessageToServer(std::string_view block);
  /// Bytes that have come from the server since the start. A long message is on its way while they grow.
  std::int64_t heard() const { return heard_; }

  struct Handlers {
    /// A message arrived; `length` counts the whole frame.
    std::function<void(int moduleId, int methodId, int length, std::string_view body)> message;
    /// 0: connected. Any other value: the attempt failed or the connection ended.
    std::function<void(int state)> netState;
    std::function<void(int status)> installerStatus;
    std::function<void(int percent, std::int64_t received, std::int64_t expected)> installerProgress;
    std::function<void(int status)> packageStatus;
    std::function<void(int percent, std::int64_t received, std::int64_t expected)> packageProgress;
    /// Called by whoever logs in outside the login window: kind 1 carries an account name in `text`.
    std::function<void(int kind, int a, int b, const std::string& text)> loginView;
    // Asked when a connection ends, for the line in the log.
    std::function<std::int64_t()> memoryInUse;  // kilobytes
    std::function<int()> netDelay;              // milliseconds
  } handlers;

  struct Settings {
    std::string updateServer;
    std::string channel = "debug";
    std::string downloadFolder;  // of patches, resource packages and archives on their way
    std::string diskCacheDir;    // installers; "" when the device has none
    std::string cppVersion = "1";
    std::string libraryVersion = "3002";
    bool isDebug;  // true unless this is a release build
  } settings;

  std::string callBackForScript(NativeQuery) const;
  bool isDebug() const { return settings.isDebug; }
  const std::string& getDiskCacheDir() const { return settings.diskCacheDir; }

  /// Downloads an installer into `folder` as "client.apk"; handlers.installerStatus and installerProgress
  /// tell.
  void startDownloadApk(const std::string& url, const std::string& folder);
  void deleteUpgradeFile();

  /// Downloads a resource package as "clientseg.zip" and unpacks its pictures and sounds;
  /// handlers.packageStatus and packageProgress tell.
  void startDownloadSegZip(const std::string& url, const std::string& downloadFolder,
                           const std::string& unpackFolder);
  void setSegLoaderSpeed(std::int64_t bytesPerSecond);
  /// False holds a running package download back until it is switched on again.
  void setSegLoaderStatus(bool on);

  /// What only the device or the engine can do; the client fills these in when it starts.
  struct Device {
    std::function<void(const std::string& url)> openUrl = [](auto&) {};
    std::function<void(const std::string& path)> openApkFile = [](auto&) {};
    std::function<bool()> isWifiConnected = [] { return true; };
    std::function<void(const std::string& title, const std::string& text, const std::string& yes,
                       const std::string& no)>
        showExitDialog = [](auto&, auto&, auto&, auto&) {};
  } device;

  /// How long to wait for a connection, and for a server that stops in the middle of a message.
  struct Patience {
    double connectSeconds = 10, stallSeconds = 20;
  } patience;

  void setLink(std::unique_ptr<ServerLink>);
  void poll();

 private:
  void handOut();
  void watch();
  void report(int state);
  void packageEnded(int status);

  std::unique_ptr<ServerLink> link_;
  ServerLink::State known_ = ServerLink::State::idle;  // the last state that the game heard of
  int connection_ = 0;
  FrameReader frames_;
  std::string received_;
  std::int64_t heard_ = 0;
  double quiet_ = 0, polledAt_ = 0;

  HttpRequest installerDownload_, packageDownload_;
  UnzipTask unpacking_;
  std::string installer_, packageUrl_;
  std::int64_t packageSpeed_ = 0;
  bool packagesOn_ = true;
};
