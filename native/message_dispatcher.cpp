/*
 * Drives the connection to the server and the downloads, and turns their outcomes into handler
 * calls. Each poll() moves bytes through the link, reports a new connection, hands out the
 * complete frames, looks for a stall and reports an end last, so messages that came before the end
 * are heard before it. startNetWork(), closeNetWork() and setLink() raise `connection_`, which is
 * how handOut() notices that a handler has called one of them. Downloads report from the callbacks
 * given to httpFetch.
 */
#include "native/message_dispatcher.h"

#include <algorithm>
#include <chrono>
#include <filesystem>

#include "gamecore/log/log.h"
#include "native/unzip.h"

namespace {

constexpr int kConnected = 0, kEnded = 1;
constexpr int kNoSuchRange = 416;  // HTTP: the file is no longer than what was downloaded of it

double now() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

std::string inFolder(const std::string& folder, const char* name) {
  return (std::filesystem::path(folder) / name).string();
}

int downloadStatus(const HttpAnswer& answer) {
  switch (answer.fault) {
    case HttpAnswer::Fault::address:
      return DownloadStatus::invalidAddress;
    case HttpAnswer::Fault::file:
      return DownloadStatus::cannotCreateFile;
    case HttpAnswer::Fault::network:
      return DownloadStatus::networkError;
    case HttpAnswer::Fault::none:
      break;
  }
  return answer.ok() ? DownloadStatus::done : DownloadStatus::networkError;
}

template <class Handler>
auto progressTo(const Handler& handler) {
  // Holds a reference, not a copy: a handler set during the download is the one called, and it has
  // to outlive the request. 50 of 200 bytes give 25 percent; an unknown total gives 0.
  return [&handler](std::int64_t received, std::int64_t expected) {
    if (handler) handler(expected > 0 ? static_cast<int>(received * 100 / expected) : 0, received, expected);
  };
}

/// No other file belongs into a resource package, and a folder with a dot in its name could take a file's
/// place.
bool isPictureOrSound(std::string_view path) {
  constexpr std::string_view kinds[] = {".png", ".jpg", ".ccz", ".plist", ".mp3", ".ogg", ".wav"};
  const std::filesystem::path file = path;
  // Case counts: "ui/a.png" passes, while "ui/a.PNG" and "ui.png/a.png" do not.
  return std::ranges::count(kinds, file.extension().string()) > 0 &&
         file.parent_path().string().find('.') == std::string::npos;
}

}  // namespace

MessageDispatcher& MessageDispatcher::getInstance() {
  static MessageDispatcher dispatcher;
  return dispatcher;
}

MessageDispatcher::MessageDispatcher() : link_(makeSocketLink()) {
#ifdef NDEBUG
  settings.isDebug = false;
#else
  settings.isDebug = true;
#endif
}

void MessageDispatcher::startNetWork(const std::string& address, int port) {
  connection_++;
  frames_ = {};
  // Forgets the old connection's state, so its end is never taken for news by poll().
  known_ = ServerLink::State::connecting;
  quiet_ = 0;
  link_->open(address, port);
}

// Leaves known_ alone, unlike startNetWork(): the next poll() still finds a difference to the
// link's state and reports the end.
void MessageDispatcher::closeNetWork() {
  connection_++;
  link_->close("closed by the client");
}

void MessageDispatcher::sendMessageToServer(std::string_view block) { link_->write(block); }

void MessageDispatcher::poll() {
  // A device that slept for an hour has not waited for an hour.
  const double time = now();
  // One poll adds at most half a second, so the 10 seconds of connectSeconds take at least 20
  // polls. The cap also covers the first poll, when polledAt_ is still 0.
  quiet_ += std::min(time - polledAt_, 0.5);
  polledAt_ = time;

  received_.clear();
  const std::size_t unsent = link_->unsent();
  link_->poll(received_);
  heard_ += static_cast<std::int64_t>(received_.size());
  // Bytes taken by the other side are a sign of life just like bytes received.
  if (!received_.empty() || link_->unsent() < unsent) quiet_ = 0;

  if (known_ == ServerLink::State::connecting && link_->state == ServerLink::State::open) {
    known_ = link_->state;
    quiet_ = 0;
    report(kConnected);
  }
  handOut();
  watch();

  if (known_ != ServerLink::State::ended && link_->state == ServerLink::State::ended) {
    // Set before the report, because the handler may call startNetWork() at once, which sets
    // known_ for the new attempt.
    known_ = link_->state;
    Log::info("net", "the connection to the server ended: {} (delay {} ms, memory {} kB)", link_->reason,
              handlers.netDelay ? handlers.netDelay() : 0, handlers.memoryInUse ? handlers.memoryInUse() : 0);
    report(kEnded);
  }
}

void MessageDispatcher::handOut() {
  // A handler may end this connection or start another; the rest of the old one's data is then dropped.
  const int connection = connection_;
  // The loop works on a local reader, since startNetWork() and setLink() reset frames_ and may be
  // called from the handler below.
  FrameReader frames = std::move(frames_);
  frames_ = {};
  frames.feed(received_);
  Frame frame;
  while (connection == connection_ && frames.next(frame)) {
    // Without a handler the frames are still taken out, and lost.
    if (!handlers.message) continue;
    const int length = static_cast<int>(kFrameHeader + frame.body.size());
    Log::guard("a message from the server",
               [&] { handlers.message(frame.module, frame.method, length, frame.body); });
  }
  // By now frames_ belongs to the other connection, so the old reader must not be put back.
  if (connection != connection_) return;
  // The frames before the broken one have been handed out; poll() reports the end later in the
  // same call.
  if (frames.broken()) link_->close(frames.fault());
  frames_ = std::move(frames);
}

// Silence alone does not end an open connection: something has to be outstanding, either the rest
// of a frame or bytes the server has not taken. With neither, quiet_ may grow past stallSeconds
// without effect.
void MessageDispatcher::watch() {
  if (link_->state == ServerLink::State::connecting && quiet_ > patience.connectSeconds)
    link_->close("no answer");
  if (link_->state != ServerLink::State::open || quiet_ < patience.stallSeconds) return;
  if (frames_.pending() > 0)
    link_->close("the server stopped in the middle of a message");
  else if (link_->unsent() > 0)
    link_->close("the server stopped reading");
}

void MessageDispatcher::report(int state) {
  if (handlers.netState) Log::guard("the state of the connection", [&] { handlers.netState(state); });
}

void MessageDispatcher::setLink(std::unique_ptr<ServerLink> link) {
  connection_++;
  frames_ = {};
  // The new link starts without a past, so the end of the replaced one is not reported.
  known_ = ServerLink::State::idle;
  link_ = std::move(link);
}

std::string MessageDispatcher::callBackForScript(NativeQuery query) const {
  switch (query) {
    case NativeQuery::updateServer:
      return settings.updateServer;
    case NativeQuery::channel:
      return settings.channel;
    case NativeQuery::cppVersion:
      return settings.cppVersion;
    case NativeQuery::libraryVersion:
      return settings.libraryVersion;
  }
  // Reached when a number without a case was cast to NativeQuery.
  return {};
}

void MessageDispatcher::startDownloadApk(const std::string& url, const std::string& folder) {
  installer_ = inFolder(folder, "client.apk");
  HttpOptions options{.saveTo = installer_, .progress = progressTo(handlers.installerProgress)};
  installerDownload_ = httpFetch(url, std::move(options), [this](const HttpAnswer& answer) {
    if (handlers.installerStatus) handlers.installerStatus(downloadStatus(answer));
  });
}

void MessageDispatcher::deleteUpgradeFile() {
  std::error_code ignored;
  // If no installer download was started in this run, a file left in the cache folder by an
  // earlier one is removed.
  const std::string file = installer_.empty() ? inFolder(settings.diskCacheDir, "client.apk") : installer_;
  std::filesystem::remove(file, ignored);
}

void MessageDispatcher::startDownloadSegZip(const std::string& url, const std::string& downloadFolder,
                                            const std::string& unpackFolder) {
  const std::string archive = inFolder(downloadFolder, "clientseg.zip");
  // The next package uses the same file: only the one that broke off may go on where it stopped.
  std::error_code absent;
  // With the same address and 3000 bytes on disk the request starts at byte 3000; with another
  // address, or no file, at 0. The address is only kept in memory, so a restart of the client
  // begins anew.
  const auto have = url == packageUrl_ ? std::filesystem::file_size(archive, absent) : 0;
  packageUrl_ = url;
  HttpOptions options{.saveTo = archive,
                      .from = absent ? 0 : static_cast<std::int64_t>(have),
                      .bytesPerSecond = packageSpeed_,
                      .progress = progressTo(handlers.packageProgress)};
  packageDownload_ = httpFetch(url, std::move(options), [=, this](const HttpAnswer& answer) {
    const int status = downloadStatus(answer);
    if (answer.status == kNoSuchRange) packageUrl_.clear();  // the next attempt starts over
    // packageUrl_ stays set here, which lets the next call with this address resume.
    if (status != DownloadStatus::done) return packageEnded(status);
    // The archive is complete: asking for the same package again must not continue behind its end.
    packageUrl_.clear();
    const auto unpacked = [this, archive](const std::string& fault) {
      std::error_code ignored;
      // Only an archive that was unpacked in full is deleted.
      if (fault.empty()) std::filesystem::remove(archive, ignored);
      packageEnded(fault.empty() ? DownloadStatus::done : DownloadStatus::unpackError);
    };
    // The task has to be kept, because pollUnzip() calls `unpacked` only while somebody holds it.
    unpacking_ = unzipInBackground(archive, unpackFolder, unpacked, {.takes = isPictureOrSound});
  });
  // A new request knows nothing of the switch, which may have been turned off before it started.
  packageDownload_.pause(!packagesOn_);
}

void MessageDispatcher::packageEnded(int status) {
  if (handlers.packageStatus) handlers.packageStatus(status);
}

void MessageDispatcher::setSegLoaderSpeed(std::int64_t bytesPerSecond) {
  // Remembered for later packages too; the next line changes the one that is running.
  packageSpeed_ = bytesPerSecond;
  packageDownload_.setSpeed(bytesPerSecond);
}

void MessageDispatcher::setSegLoaderStatus(bool on) {
  packagesOn_ = on;
  packageDownload_.pause(!on);
}
