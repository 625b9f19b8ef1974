/*
 * Stores what the server tells about the world red packets and signals each change after the data
 * is in place. The log is held to its newest kLogLines entries, oldest first.
 */
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_model.h"

#include "gamecore/common/portraits.h"
#include "gamecore/manager/game_global.h"

// The very second of next_time already counts as ready.
bool RedLuckyMoneyModel::isFetchable() const { return GameGlobal.serverTime >= lastGrab.next_time; }

std::string RedLuckyMoneyModel::getRoleHeadPath() const {
  return Portrait::ofRole(lastGrab.category, lastGrab.sex);
}

void RedLuckyMoneyModel::setRankPackets(const std::vector<p_world_redbag_rank>& list) {
  rankNames.clear();
  for (const auto& sender : list)
    if (sender.rank >= 1 && sender.rank <= kRanks) rankNames[sender.rank] = sender.role_name;
  ranksChanged.emit();
}

void RedLuckyMoneyModel::initRedPacketsLogs(std::vector<p_world_redbag_log> entries) {
  std::ranges::stable_sort(entries, {}, &p_world_redbag_log::time);
  // Keeps the newest entries: of 60 the first 9 are left out, while of 20 all stay, since the
  // minimum stops the start from going before the beginning.
  logs.assign(entries.end() - static_cast<std::ptrdiff_t>(std::min(entries.size(), kLogLines)),
              entries.end());
  logsReplaced.emit();
}

void RedLuckyMoneyModel::addRedPacketsLog(const p_world_redbag_log& entry) {
  logs.push_back(entry);
  if (logs.size() > kLogLines) logs.pop_front();
  logAdded.emit(entry);
}

const WorldRedPacketsRow* RedLuckyMoneyModel::getWorldRedPacketVOByRank(int rank) {
  // kFloorReward is itself above kRanks, so asking for it skips the first lookup and ends at the
  // floor row.
  const WorldRedPacketsRow* own = rank <= kRanks ? gameconfig::world_red_packets[rank] : nullptr;
  return own ? own : gameconfig::world_red_packets[kFloorReward];
}
