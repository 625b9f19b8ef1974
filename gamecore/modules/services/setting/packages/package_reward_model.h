// The rewards for downloading the resource packages.
#pragma once
#include <cstdint>
#include <vector>

#include "gamecore/manager/base_model.h"

struct PackageRewardModel : BaseModel<PackageRewardModel> {
  static constexpr int query = 0,
                       downloadReward = 1;  // what getPackageRewardOrQuery takes beside a reward id

  std::vector<std::uint8_t> loadedpackage;  // the reward ids that were paid

  /// The reward for all packages is still to be fetched.
  bool hasPackageReward() const { return loadedpackage.empty(); }
  bool isRewarded(int rewardId) const;
  /// The main screen shows the icon; it glows.
  bool checkPackageIcon() const;
  bool lightPackageIcon() const;
};

void getPackageRewardOrQuery(int index);

/// Forgets all packages and begins with the first. False: a running download has to end first.
bool reloadAllPackages();
