// The second set of artifacts, each earned by a group of missions.
#pragma once
#include "gamecore/config/lookup.h"

struct ShenqiVo2Row {
  int shenqi_id;      // the key
  int need_classify;  // the group of missions
  std::string_view name;
  int sort;  // place in the set
  int open_level;
  int category_limit;                // 1: the description differs by class
  std::string_view reward;           // reward cell; "0" none
  std::string_view guide;            // what closing the tip runs, -1 nothing
  std::string_view shenqi_equip_id;  // the animation that shows it
  double shenqi_scale;
  gameconfig::Numbered<std::string_view, 3> design;  // picture of the description, by class
  gameconfig::Numbered<int, 3> immune;               // damage taken, by class
  gameconfig::Numbered<int, 3> amplify;              // damage given, by class
  gameconfig::Numbered<int, 3> crit_damage;
  gameconfig::Numbered<int, 3> crit;
  int min_attack, max_attack;    // physical attack, of class 1
  int min_magic, max_magic;      // magic attack, of class 2
  int min_daoshu, max_daoshu;    // Taoist attack, of class 3
  int min_defence, max_defence;  // against physical attacks
  int min_magic_defence, max_magic_defence;
  int hit;
  int dodge;
  int pk_immune, pk_amplify;  // ten-thousandths
  int combat_power;
  std::string_view show;  // phrase in the overview
};

namespace gameconfig {

extern const Table<&ShenqiVo2Row::shenqi_id> shenqiVO2;
inline const RowBy<&ShenqiVo2Row::sort> shenqi2BySort{shenqiVO2};

}  // namespace gameconfig
