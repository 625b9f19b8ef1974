// Titles, with what owning each gives.
#pragma once
#include "gamecore/config/table.h"

struct TitleVoRow {
  int id;  // the key
  std::string_view name;
  int is_uniq;                      // 1: whoever wins it takes it from the last winner
  std::string_view url;             // animation over the head
  int height;                       // pixels that it takes there
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  int min_defence, max_defence;     // against physical attacks
  int min_mofang, max_mofang;       // against magic
  int pk_amplify, pk_immune, crit;  // ten-thousandths
  int crit_damage;
  int dodge;
  int combatPower;
};

namespace gameconfig {

extern const Table<&TitleVoRow::id> titleVO;

}  // namespace gameconfig
