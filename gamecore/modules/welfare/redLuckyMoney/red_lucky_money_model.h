// World red packets: one pool of ingots that every player of the server may pay into and grab from.
#pragma once
#include <deque>
#include <map>

#include "gamecore/config/tables/world_red_packets.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/world_redbag.h"

struct RedLuckyMoneyModel : BaseModel<RedLuckyMoneyModel> {
  static constexpr int kRanks = 10, kFloorReward = 999999;
  static constexpr std::size_t kLogLines = 51;

  /// The player's last grab.
  struct Grab {
    double role_id = 0;  // of the sender
    std::string role_name;
    int sex = 0, category = 0;
    int gold = 0;
    std::int64_t next_time = 0;  // the player may grab again
  };
  template <class Reply>
  void setGrab(const Reply& reply) {
    lastGrab = {reply.role_id, reply.role_name, reply.sex, reply.category, reply.gold, reply.next_time};
    grabChanged.emit();
  }
  bool isFetchable() const;
  std::string getRoleHeadPath() const;

  void setRankPackets(const std::vector<p_world_redbag_rank>& list);
  void initRedPacketsLogs(std::vector<p_world_redbag_log> entries);
  void addRedPacketsLog(const p_world_redbag_log& entry);

  /// The floor reward for a rank without one of its own.
  static const WorldRedPacketsRow* getWorldRedPacketVOByRank(int rank);

  Watched<int> luckyMoneyNum;  // ingots in the pool
  Watched<int> has_send;
  Watched<int> rank;  // 0: none
  Grab lastGrab;
  std::map<int, std::string> rankNames;
  std::deque<p_world_redbag_log> logs;  // oldest first

  Signal<> grabChanged, ranksChanged, logsReplaced;
  Signal<const p_world_redbag_log&> logAdded;
  Signal<int> grabRefused;  // with the error code
};
