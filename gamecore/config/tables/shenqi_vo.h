// The first set of artifacts, put together of fragments.
#pragma once
#include "gamecore/config/lookup.h"

struct ShenqiVoRow {
  int shenqi_id;  // the key
  std::string_view name;
  int sort;                                          // place in the set
  int category_limit;                                // 1: reward and description differ by class
  std::string_view reward;                           // class, item and count; "0" none
  std::string_view guide;                            // what closing the tip runs, -1 nothing
  std::string_view activate_debris;                  // the fragments, {20001,20002}
  int shenqi_equip_id;                               // the animation that shows it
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
  int combat_power;
  std::string_view show;  // phrase in the overview
};

namespace gameconfig {

extern const Table<&ShenqiVoRow::shenqi_id> shenqiVO;
inline const RowBy<&ShenqiVoRow::sort> shenqiBySort{shenqiVO};

}  // namespace gameconfig
