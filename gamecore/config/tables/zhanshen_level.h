// What a war god gives at a level.
#pragma once
#include "gamecore/config/lookup.h"

struct ZhanshenLevelRow {
  int id;  // the key
  int zhanshen_id;
  int level;
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  int min_defence, max_defence;     // against physical attacks
  int min_mofang, max_mofang;       // against magic
  gameconfig::Numbered<int, 3> hp;  // life, by class
  gameconfig::Numbered<int, 3> mp;  // by class
  int cost_silver;                  // bound silver to reach it
};

namespace gameconfig {

extern const Table<&ZhanshenLevelRow::id> zhanshenLevelRows;

inline const RowBy<&ZhanshenLevelRow::zhanshen_id, &ZhanshenLevelRow::level> zhanshen_level{
    zhanshenLevelRows};

}  // namespace gameconfig
