/*
 * Keeps the player's latest mining record and derives from it the tries left, the next upgrade row
 * and whether the miner is the best. updateMineInfo stores the record before it emits, so a
 * listener that calls the getters reads the new state. Until a record arrives, the counts have 0
 * left and nextUpgrade returns null.
 */
#include "gamecore/modules/pvp/mine/mine_model.h"

#include <algorithm>

#include "gamecore/config/cells.h"

std::string MineModel::Tries::text() const { return fmt::format("{}/{}", left, most); }

const MirrorMiningRow& MineModel::miner(int quality) {
  static const MirrorMiningRow none{};
  const MirrorMiningRow* row = gameconfig::mirror_mining[quality];
  if (!row) row = gameconfig::mirror_mining[1];
  return row ? *row : none;
}

std::vector<MineModel::Yield> MineModel::yieldOf(const MirrorMiningRow& miner) {
  std::vector<Yield> yield;
  for (int place = 1; place <= 4; ++place) {
    auto entry = gameconfig::numbers(miner.item[place]);
    if (entry.size() < 2) continue;
    // An entry of two numbers gets 0 as its third: {7, 3} becomes {7, 3, 0}, an item that can't be
    // robbed.
    entry.resize(3);
    yield.push_back({static_cast<int>(entry[0]), static_cast<int>(entry[1]), static_cast<int>(entry[2])});
  }
  return yield;
}

void MineModel::updateMineInfo(const m_mirror_mining_info_toc& record) {
  mining_info_ = record;
  mineInfoChanged.emit();
  has_notice_.set(getMineNum().left > 0);
}

bool MineModel::isBestMiner() const {
  return mining_info_ && mining_info_->miner_type >= gameconfig::mirror_mining.size();
}

const MirrorMiningUpgradeRow* MineModel::nextUpgrade() const {
  if (!mining_info_) return nullptr;
  const int last = static_cast<int>(gameconfig::mirror_mining_upgrade.size());
  // With 10 rows, 0 tries give row 1 and 12 tries give row 10 instead of one past the end.
  return gameconfig::mirror_mining_upgrade[std::min(std::max<int>(mining_info_->upgrade_times, 0) + 1, last)];
}

MineModel::Tries MineModel::getMineNum() const {
  const int most = settings().max_dig_times;
  return {mining_info_ ? std::max(0, most - mining_info_->employ_times) : 0, most};
}

MineModel::Tries MineModel::getGrobNum() const {
  const int most = settings().max_rob_times;
  return {mining_info_ ? std::max(0, most - mining_info_->rob_times) : 0, most};
}
