// Bosses of the secret realm, the myths and the purgatory, one to an instance map.
#pragma once
#include "gamecore/config/lookup.h"

struct YewaiBossVo2Row {
  int id;
  int group_id;
  int type;  // 4 secret realm, 5 myth, 6 purgatory
  std::string_view boss_name;
  int boss_id;
  int mapId;
  int opendays;  // server day
  int day_times;
  std::string_view buy_times;  // purchases a day, kind of money and price joined by |
  gameconfig::Numbered<std::string_view, 3> rewardsId;  // by class: see itemsBySex
  int commend_attack;
  double Scale;
};

namespace gameconfig {

extern const Table<&YewaiBossVo2Row::id> yewaiBossVO2;

inline const RowBy<&YewaiBossVo2Row::type, &YewaiBossVo2Row::boss_id> realmBosses{yewaiBossVO2};
inline const RowBy<&YewaiBossVo2Row::mapId> realmBossOfMap{yewaiBossVO2};

}  // namespace gameconfig
