#include "gamecore/manager/update/download_folder.h"

#include <algorithm>
#include <filesystem>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/packages/package_list.h"
#include "gamecore/util/paths.h"
#include "native/message_dispatcher.h"

namespace fs = std::filesystem;

namespace {

constexpr const char* kStarts = "startswithpatches";    // that have failed in a row with the same patches
constexpr const char* kFailed = "failedstarts";         // in a row, whatever patches have come in between
constexpr const char* kUnplayed = "startswithoutplay";  // since the player was in the world
constexpr const char* kAnew = "fetchanew";              // whatever the player's starts were like
constexpr int kWithPatches = 2, kWithPackages = 4;      // so many are tried before these are given up

int failedStarts = 0, failedInAll = 0;  // before this one

/// In one step, so that nobody ever finds a part of it.
void removeWhole(const fs::path& folder) {
  const fs::path removed = folder.parent_path() / "removed";
  std::error_code ignored;
  fs::remove_all(removed, ignored);
  fs::rename(folder, removed, ignored);
  fs::remove_all(removed, ignored);
}

void clear(const fs::path& folder, const fs::path& kept = {}) {
  std::error_code absent;
  std::vector<fs::path> others;
  for (const auto& entry : fs::directory_iterator(folder, absent))
    if (entry.path() != kept) others.push_back(entry.path());
  for (const fs::path& other : others) removeWhole(other);
}

/// Packages come over the network too, and neither patches nor another build replace them.
void removeWithPackages(const fs::path& downloads) {
  for (const SegPackage& package : packagesOfEdition()) package.setDownloaded(false);
  clear(downloads);
}

void provide(const fs::path& own) {
  std::error_code fault;
  if (fs::exists(own, fault)) return;
  // Before the folder is there, or a client that ends here would never fetch the platform archive again.
  engine::deviceStore().remove(platformArchiveKey());
  fs::create_directories(own, fault);
}

void prepare(const fs::path& downloads, const fs::path& own) {
  failedStarts = engine::deviceStore().number(kStarts);
  failedInAll = engine::deviceStore().number(kFailed);
  countStart(true);
  engine::deviceStore().setNumber(kUnplayed, engine::deviceStore().number(kUnplayed) + 1);
  clear(own.parent_path(), own);
  if (failedStarts >= kWithPatches) removeWhole(own);
  if (failedInAll >= kWithPackages || engine::deviceStore().flag(kAnew)) {
    removeWithPackages(downloads);
    engine::deviceStore().remove(kAnew);
    failedStarts = failedInAll = 0;  // nothing is left that could be to blame
  }
  provide(own);
}

/// They lay in the download folder itself.
void keepOlderPackages(const fs::path& downloads, const fs::path& packages) {
  std::error_code fault;
  if (fs::exists(packages, fault)) return;
  fs::create_directories(packages, fault);
  if (fs::is_directory(downloads / "res", fault)) fs::rename(downloads / "res", packages / "res", fault);
}

}  // namespace

std::string createDownloadDir() {
  std::string& folder = MessageDispatcher::getInstance().settings.downloadFolder;
  if (folder.empty()) folder = (engine::files::writableFolder() / "download").string();
  std::error_code fault;
  fs::create_directories(folder, fault);
  return fault ? std::string() : folder;
}

std::string packageFolder() { return createDownloadDir() + "/packages"; }

void searchDownloadDir() {
  const std::string downloads = createDownloadDir(), packages = packageFolder();
  if (downloads.empty()) return;
  const fs::path patches = fs::path(downloads) / "patches" / clientSettings().builtVersion;
  prepare(downloads, patches);
  keepOlderPackages(downloads, packages);
  setPatchFolder(patches);
  auto paths = engine::files::searchPaths();
  if (std::ranges::find(paths, patches.string()) != paths.end()) return;
  // Laid out like the data folder, whose pictures lie in `res`.
  paths.insert(paths.begin(), {(patches / "res").string(), patches.string()});
  paths.insert(paths.end(), {packages + "/res", packages});
  engine::files::setSearchPaths(std::move(paths));
}

void countStart(bool failed) {
  engine::deviceStore().setNumber(kStarts, failedStarts + failed);
  engine::deviceStore().setNumber(kFailed, failedInAll + failed);
}
void patchesAreNew() {
  failedStarts = 0;
  engine::deviceStore().remove(kStarts);
}
void titleStands() {
  patchesAreNew();
  failedInAll = 0;
  engine::deviceStore().remove(kFailed);
}
void startWithoutPatches() { engine::deviceStore().setNumber(kStarts, kWithPatches); }
void removePatches() {
  removeWhole(patchFolder());
  provide(patchFolder());
}

void downloadsArePlayable() {
  titleStands();
  engine::deviceStore().remove(kUnplayed);
}
bool mayDownloadsBeBroken() {
  const auto holdsFiles = [](const fs::path& folder) {
    std::error_code absent;
    return fs::directory_iterator(folder, absent) != fs::directory_iterator();
  };
  return engine::deviceStore().number(kUnplayed) > 2 &&
         (holdsFiles(patchFolder()) || holdsFiles(packageFolder()));
}
void startWithoutDownloads() { engine::deviceStore().setFlag(kAnew, true); }

std::string platformArchiveKey() {
  return "c1" + MessageDispatcher::getInstance().callBackForScript(NativeQuery::channel);
}
