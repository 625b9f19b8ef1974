// Downloads the resource packages one after the other while the player plays. Packages are called by their
// position, beginning with 1.
#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/packages/package_list.h"

struct PackageProgress {
  int percent;
  std::int64_t nowsize, totalsize;
};

namespace EventType {
inline Event<int> ENABLE_PACKAGE_REWARD{"ENABLE_PACKAGE_REWARD"};  // position of a package that has arrived
inline Event<> CLOSE_SOURCE_LOADING{"CLOSE_SOURCE_LOADING"};
inline Event<const PackageProgress&> UPDATE_SOURCE_LOADING{"UPDATE_SOURCE_LOADING"};
}  // namespace EventType

namespace SegLoadModule {

/// What others do when a package arrives or fails.
struct Ports {
  std::function<void()> flushSkin = [] {};         // the own player and heroes load their looks again
  std::function<void()> modifyMainuiIcon = [] {};  // the icon of the packages may change
  std::function<void(const std::string& text)> showError = [](auto&) {};  // replaces the one before it
};
extern Ports ports;

/// Reads which packages there are and which have arrived. Once, when the scene starts.
void init();
const std::vector<SegPackage>& newsegPackageInfo();

/// The first package that is not here yet.
std::optional<int> check();

using StatusCallback = std::function<void(int status)>;
using ProgressCallback = std::function<void(int percent, std::int64_t received, std::int64_t expected)>;
/// False on desktop builds and while another package is on its way. With callbacks, only they are told.
bool start(int position, StatusCallback = {}, ProgressCallback = {});
bool isLoading();

/// Forgets all progress and begins with the first package; false when that could not start.
bool forcereload();
/// Downloads one package again, at the latest when its turn comes.
void forcereloadIndex(int position);

/// 0 to 100 on the way, 100 and more once it is here.
int getProgress(int position);
struct NowProgress {
  int index, value;
};
std::optional<NowProgress> getNowProgress();
struct DownloadInfo {
  std::int64_t done, total;  // bytes
};
DownloadInfo getDownloadInfo();
bool isPackageAllDownload();
std::string getCurrentStatus();

int getIndexByRewardID(int rewardId);
std::string get_size_of_packages();
int get_reward_of_packages();

// Leaves the network to the game while it is slow.
void limitLoading();
void resumeLoading();
void limitLoadingForever();  // as long as the client runs

/// While it is off, no package is begun.
void setEnable(bool);

/// Tells the log server, when the player has asked for all packages again.
void uploadErrorInfo(const std::string& text);

}  // namespace SegLoadModule
