/*
 * Decides from the paid rewards and the state of the downloads whether the icon shows and glows,
 * asks the server for that list or for a reward, and resets the download records before a full
 * reload.
 */
#include "gamecore/modules/services/setting/packages/package_reward_model.h"

#include <algorithm>

#include "engine/store.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"

bool PackageRewardModel::isRewarded(int rewardId) const {
  return std::ranges::count(loadedpackage, rewardId) > 0;
}

// Once the system is open, the icon stays while the reward or a download is outstanding, and goes
// when both are done.
bool PackageRewardModel::checkPackageIcon() const {
  constexpr int downloadRewardSystem = 49;
  return GameUtil::hasOpenLevel(downloadRewardSystem) &&
         (hasPackageReward() || !SegLoadModule::isPackageAllDownload());
}

bool PackageRewardModel::lightPackageIcon() const {
  return hasPackageReward() && SegLoadModule::isPackageAllDownload();
}

void getPackageRewardOrQuery(int index) {
  ProtoManager::send(m_role2_packageloaded_tos{.index = static_cast<std::uint8_t>(index)});
}

bool reloadAllPackages() {
  engine::Store& store = engine::deviceStore();
  // Also the keys of packages that other editions and earlier versions had.
  for (int i = 1; i <= 50; ++i) store.setText("setloadstatus" + std::to_string(i), "000");
  for (int i = 1; i <= 10; ++i) store.setText("setgoogleloadstatus" + std::to_string(i), "000");
  store.setText("reloadallsegpackage", "55555");  // from now on failed downloads are reported
  // The records above are reset even if this returns false. Where hasAllResources() holds, the
  // result is true without a call of forcereload().
  return hasAllResources() || SegLoadModule::forcereload();
}
