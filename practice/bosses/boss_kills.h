#pragma once
#include "gamecore/config/tables/monster_vo.h"
#include "practice/deeds.h"

namespace practice {

/// How many bosses of this level or a higher one the character has killed.
inline int bossesKilled(Character& character, std::int64_t lowestLevel) {
  std::int64_t count = 0;
  for (const MonsterVoRow& boss : gameconfig::monsterVO)
    if (boss.bossType != 0 && boss.level >= lowestLevel)
      count += total(character, Deeds::killedBoss, boss.typeid_);
  return static_cast<int>(count);
}

}  // namespace practice
