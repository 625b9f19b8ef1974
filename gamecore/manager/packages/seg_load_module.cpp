/*
 * Downloads missing resource packages one at a time and takes each into use when it arrives.
 * start() sets state.current, and startCurrent() hands that archive to the native loader, whose
 * reports come back through onStatus and onProgress. Without a status callback from the caller,
 * success leads through arrived() to startNext(), and a failure to another attempt at the same
 * package after a delay. init() has to come first, since it fills the package list and installs
 * the handlers.
 */
#include "gamecore/manager/packages/seg_load_module.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace SegLoadModule {

Ports ports;

namespace {

// A package that was there at init() has 100, one that arrived since has 150. Both count as
// complete: isPackageAllDownload() asks for at least 100, and getDownloadInfo() caps the value at
// 100.
constexpr int kComplete = 100, kArrivedNow = 150;
constexpr std::int64_t kFull = 1024000, kLimited = 102400;  // bytes a second

struct State {
  std::vector<SegPackage> packages;
  // Same order and length as packages; empty for a package that is not there and has reported
  // nothing yet.
  std::vector<std::optional<int>> progress;
  // A position in packages counted from 1, not SegPackage::index, which starts again at 1 for the
  // ordinary packages.
  int current = 0;  // 0: none
  StatusCallback statusCb;
  ProgressCallback progressCb;
  std::string statusText;
  std::set<std::string> alerts;  // shown since a package arrived
  bool enabled = true, limitedForever = false;
  Subscription next, speedUp;
};
State state;

MessageDispatcher& native() { return MessageDispatcher::getInstance(); }

const SegPackage& packageAt(int position) {
  // Position 0 wraps round to a huge index, so at() throws std::out_of_range for it just as for
  // one past the end.
  return state.packages.at(static_cast<std::size_t>(position - 1));
}
std::optional<int>& progressOf(int position) {
  return state.progress.at(static_cast<std::size_t>(position - 1));
}

std::optional<int> firstMissing() {
  // Goes by the flags in the device store, not by state.progress.
  const auto at = std::ranges::find_if_not(state.packages, &SegPackage::isDownloaded);
  if (at == state.packages.end()) return std::nullopt;
  return static_cast<int>(at - state.packages.begin()) + 1;
}

std::string archiveAddress(const SegPackage& package) {
  const std::string developers = developerServer();
  // The configured address is joined directly to the version, so a slash between them has to be
  // part of the setting.
  return (developers.empty() ? clientSettings().SegLoadUrl : developers + "/segload/") +
         clientSettings().resourceVersion + "/" + package.archive;
}

constexpr const char* kNoRoom = "解压错误!请检查剩余存储空间";

std::filesystem::path archiveIn(const std::string& folder) {
  return std::filesystem::path(folder) / "clientseg.zip";
}

/// The archive stays until all of it is unpacked, and pictures hardly grow by that.
bool hasRoomFor(const SegPackage& package, const std::string& folder) {
  std::error_code unknown, absent;
  const auto disk = std::filesystem::space(folder, unknown);
  const auto have = std::filesystem::file_size(archiveIn(folder), absent);
  // Archive and unpacked files together are taken as twice the package size, and what already lies
  // in the archive counts towards it. A package of 30 MB needs 60 MB: with 25 MB of it on disk, 40
  // MB free are enough. If the free space cannot be determined, the download is tried.
  return unknown || static_cast<std::uintmax_t>(2 * package.size) <= disk.available + (absent ? 0 : have);
}

void startCurrent();

void failed(const std::string& text, const std::string& report, bool alert) {
  state.statusText = text;
  // The attempts repeat every few seconds, so the same text is shown once only, until a package
  // arrives or start() is called.
  if (alert && state.alerts.insert(text).second) ports.showError(text);
  uploadErrorInfo(report + packageAt(state.current).listFile);
  state.next = TimerManager::after(8, startCurrent);
}

void startCurrent() {
  if (GameGlobal.disabledsegload) return;
  if (!state.enabled) {
    // Looks again every 20 seconds, so setEnable(true) needs no call to get the download going.
    state.next = TimerManager::after(20, startCurrent);
    return;
  }
  const SegPackage& package = packageAt(state.current);
  if (!package.googleOnly) Dispatcher::announce(EventType::CLOSE_SOURCE_LOADING);
  const std::string folder = createDownloadDir();
  if (folder.empty()) return;
  if (!hasRoomFor(package, folder)) return failed(kNoRoom, kNoRoom, true);
  state.statusText = "准备下载，请稍后";
  native().startDownloadSegZip(archiveAddress(package), folder, packageFolder());
}

void startNext(int finished) {
  const auto missing = firstMissing();
  // Finishing the last package ends the run even if an earlier one is missing. Otherwise the
  // search begins at the front: of three packages, finishing 2 while 1 is missing leads back to 1.
  if (finished == static_cast<int>(state.packages.size()) || !missing) {
    state.current = 0;
    return Dispatcher::dispatchEvent(EventType::CLOSE_SOURCE_LOADING);
  }
  state.current = *missing;
  state.next = TimerManager::after(5, startCurrent);
}

void arrived() {
  const int position = state.current;
  const SegPackage& package = packageAt(position);
  progressOf(position) = kArrivedNow;
  Dispatcher::announce(EventType::ENABLE_PACKAGE_REWARD, position);
  package.setDownloaded(true);
  state.alerts.clear();
  Log::guard("the icon of the packages", ports.modifyMainuiIcon);
  // Has to precede flushSkin, so that these resources are no longer marked as missing when the
  // looks are refreshed.
  eachResource(package, [](std::string_view path) {
    const auto at = DataGlobal.segCache.find(path);
    if (at != DataGlobal.segCache.end()) DataGlobal.segCache.erase(at);
  });
  Log::guard("the looks of the own characters", ports.flushSkin);
  state.statusText.clear();
  // firstMissing() reads the stored flag, so without setDownloaded(true) before this the same
  // package could be chosen again.
  startNext(position);
}

/// What a stranger's network sends in place of a package may be an archive too.
bool hasArrived(const SegPackage& package) {
  // One resource that can be found is enough. A list that names nothing gives no evidence either
  // way, and the package is accepted.
  bool isNamed = false, isThere = false;
  eachResource(package, [&](std::string_view path) {
    isNamed = true;
    isThere = isThere || engine::files::find(path);
  });
  return isThere || !isNamed;
}

void onStatus(int status) {
  // A report without a current package has nothing to apply to, and packageAt(0) would throw.
  if (!state.current) return;
  // A status callback given to start() replaces all that follows, including the retry and
  // arrived().
  if (state.statusCb) return state.statusCb(status);
  switch (status) {
    case DownloadStatus::done:
      if (!hasArrived(packageAt(state.current))) return failed("网络错误!", "空资源包", false);
      state.next = TimerManager::after(4, arrived);
      return;
    case DownloadStatus::cannotCreateFile:
      return failed("不能创建文件!", "不能创建文件", true);
    case DownloadStatus::networkError:
      return failed("网络错误!", "网络错误", false);
    case DownloadStatus::invalidAddress:
      return failed("3地址无效!", "3地址无效", false);
    case DownloadStatus::unpackError:
      std::error_code ignored;
      // A damaged archive must not be there for the next attempt, nor count in hasRoomFor(); the
      // other failures leave the file in place.
      std::filesystem::remove(archiveIn(createDownloadDir()), ignored);
      return failed(kNoRoom, kNoRoom, true);
  }
  failed("curl错误!", "curl错误" + std::to_string(status) + "_", false);
}

void onProgress(int percent, std::int64_t received, std::int64_t expected) {
  if (!state.current) return;
  if (state.progressCb) {
    state.progressCb(percent, received, expected);
  } else {
    // Text and progress stay untouched when the caller follows the progress with a callback.
    state.statusText = "下载中:" + std::to_string(percent) + "%";
    progressOf(state.current) = percent;
  }
  if (packageAt(state.current).googleOnly)
    Dispatcher::dispatchEvent(EventType::UPDATE_SOURCE_LOADING, {percent, received, expected});
}

}  // namespace

void init() {
  state = {.packages = packagesOfEdition()};
  for (const SegPackage& package : state.packages)
    state.progress.push_back(package.isDownloaded() ? std::optional(kComplete) : std::nullopt);
  native().handlers.packageStatus = onStatus;
  native().handlers.packageProgress = onProgress;
}

const std::vector<SegPackage>& newsegPackageInfo() { return state.packages; }

std::optional<int> check() {
  if (GameGlobal.iosPlat && GameGlobal.is_ios_shenhe) return std::nullopt;
  return firstMissing();
}

bool start(int position, StatusCallback statusCb, ProgressCallback progressCb) {
  if (GameGlobal.isWindows || state.current) return false;
  // Called only for its range check: a wrong position throws here, before any state has changed.
  packageAt(position);
  state.current = position;
  state.alerts.clear();
  state.statusCb = std::move(statusCb);
  state.progressCb = std::move(progressCb);
  startCurrent();
  return true;
}

bool isLoading() { return state.current != 0; }

bool forcereload() {
  std::ranges::fill(state.progress, std::nullopt);
  return start(1);
}

void forcereloadIndex(int position) {
  packageAt(position).setDownloaded(false);
  // Zero instead of empty lets getNowProgress() name this package as soon as it is current. If
  // another one is loading, start() refuses, but the cleared flag lets startNext() find this one
  // later.
  progressOf(position) = 0;
  start(position);
}

int getProgress(int position) { return hasAllResources() ? kArrivedNow : progressOf(position).value_or(0); }

std::optional<NowProgress> getNowProgress() {
  // Until the current package reports, the one before it stands in: with 4 current and still
  // empty, and 3 just arrived, the result is {3, 150}.
  for (int position : {state.current, state.current - 1})
    if (position > 0 && progressOf(position)) return NowProgress{position, *progressOf(position)};
  return std::nullopt;
}

DownloadInfo getDownloadInfo() {
  DownloadInfo info{};
  for (std::size_t i = 0; i < state.packages.size(); ++i) {
    const std::int64_t size = state.packages[i].size;
    // Multiplying first keeps the integer division exact enough: 2000000 bytes at 40 percent give
    // 800000, whereas 40 / 100 alone would be 0.
    info.done += size * std::min(state.progress[i].value_or(0), kComplete) / kComplete;
    info.total += size;
  }
  return info;
}

bool isPackageAllDownload() {
  if (hasAllResources()) return true;
  return std::ranges::all_of(state.progress, [](auto progress) { return progress.value_or(0) >= kComplete; });
}

std::string getCurrentStatus() { return state.statusText; }

int getIndexByRewardID(int rewardId) {
  const auto at = std::ranges::find(state.packages, rewardId, &SegPackage::rewardId);
  // An unknown reward falls back to the first position.
  return at == state.packages.end() ? 1 : static_cast<int>(at - state.packages.begin()) + 1;
}

std::string get_size_of_packages() { return sizeText(getDownloadInfo().total, 1000); }
int get_reward_of_packages() { return 100 * static_cast<int>(state.packages.size()); }

void limitLoading() {
  if (state.limitedForever) return;
  // A speed-up still pending would lift the limit again within ten seconds.
  state.speedUp.end();
  native().setSegLoaderSpeed(kLimited);
}

void resumeLoading() {
  // Repeated calls do not push a pending speed-up further back.
  if (state.limitedForever || state.speedUp) return;
  state.speedUp = TimerManager::after(10, [] { native().setSegLoaderSpeed(kFull); });
}

void limitLoadingForever() {
  // Must come before the flag is set, since limitLoading() does nothing once it is.
  limitLoading();
  state.limitedForever = true;
}

// Read only when a download is about to start, so one that is running goes on.
void setEnable(bool enabled) { state.enabled = enabled; }

void uploadErrorInfo(const std::string& text) {
  const auto stored = [](const char* key) { return std::string(trim(engine::deviceStore().text(key))); };
  // Nothing is reported unless this device has the reports switched on in its store.
  if (stored("reloadallsegpackage") != "55555") return;
  std::string platform = stored("ccplatformname");
  if (platform.empty()) platform = DataGlobal.gamePlatForm;
  if (DataGlobal.gamePlatForm == "all") platform = "developer";
  if (DataGlobal.gamePlatForm == "debugiosany") platform = "iosdev";
  std::string url = clientSettings().LogUrl + "/segerror.php";
  char separator = '?';
  const auto add = [&](const char* name, const std::string& value) {
    // The exchange yields '?' for the first parameter and '&' afterwards. The inner parentheses
    // make '=' and the value a string first; name + '=' would be pointer arithmetic.
    url += std::exchange(separator, '&') + (name + ('=' + urlEncode(value)));
  };
  add("platform", platform);
  add("channelnumber", ChannelNumber.empty() ? "all" : ChannelNumber);
  add("device", GameGlobal.isAndroid ? "android" : GameGlobal.iosPlat ? "ios" : "all");
  add("account", NetManager::currentAccount);
  add("role_id", std::to_string(DataGlobal.myId));
  add("server_id", std::to_string(GameGlobal.real_server_id));
  add("pathToUncompress", packageFolder());
  add("error", text);
  startasynchronousphp(url);
}

}  // namespace SegLoadModule
