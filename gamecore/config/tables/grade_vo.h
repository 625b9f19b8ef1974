// Rebirth grades, 0 to 12, with the whole bonus of each.
#pragma once
#include "gamecore/config/table.h"

struct GradeVoRow {
  int level;  // the key
  std::string_view name;
  int need_xiuwei;                  // cultivation to rise to it
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  int min_defence, max_defence;     // against physical attacks
  int min_magic_defence, max_magic_defence;
  int dodge;
  int accuracy;
};

namespace gameconfig {

extern const Table<&GradeVoRow::level> gradeVO;

}  // namespace gameconfig
