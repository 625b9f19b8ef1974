// Bosses for the reborn, a map for every two grades.
#pragma once
#include "gamecore/config/table.h"

struct ZhuanshengBossRow {
  int map;
  std::string_view boss_id;  // three monster ids joined by |, by class
  std::string_view boss_name;
  std::string_view recommend_attack;  // likewise
  int reward_exp;
  int jieri_mult;                     // ingots that multiply the reward
  std::string_view drop_show;         // see itemsBySex
  gameconfig::Numbered<int, 4> icon;  // ways to become stronger after a defeat
};

namespace gameconfig {

extern const Table<&ZhuanshengBossRow::map> zhuansheng_boss;

}  // namespace gameconfig
