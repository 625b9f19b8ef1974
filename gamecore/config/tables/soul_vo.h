// Levels of soul refining, six layers to a soul.
#pragma once
#include "gamecore/config/table.h"

struct SoulVoRow {
  int level;  // the key, from 0
  std::string_view name;
  int type;  // the soul
  int layer;
  int need_shenli;                       // soul power to reach it
  int need_silver;                       // of trading a character level into soul power one level below
  gameconfig::Numbered<int, 3> hp;       // life, by class
  gameconfig::Numbered<int, 3> neigong;  // inner power, by class
  int immune;                            // ten-thousandths
  int min_attack, max_attack;            // for every class
  int min_defence, max_defence;          // against physical attacks
  int min_mofang, max_mofang;            // against magic
};

namespace gameconfig {

extern const Table<&SoulVoRow::level> soulVO;

}  // namespace gameconfig
