// Levels of inner power, ten to a stage.
#pragma once
#include "gamecore/config/table.h"

struct NeigongRow {
  int level;                              // the key, from 0
  int next_exp;                           // to the next level
  int add_exp_cost;                       // silver of one press
  gameconfig::Numbered<int, 3> hp;        // life, by class
  int max_attack, max_magic, max_daoshu;  // the attack of classes 1, 2 and 3
  gameconfig::Numbered<int, 3> neigong;   // inner power, by class
  int immune;                             // ten-thousandths
  int combat_power;
};

namespace gameconfig {

extern const Table<&NeigongRow::level> neigong;

}  // namespace gameconfig
