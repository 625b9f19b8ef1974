// Fragments of the first set.
#pragma once
#include "gamecore/config/lookup.h"

struct ShenqiDebrisRow {
  int debris_id;  // the key
  std::string_view name;
  int gains_round;               // the idle stage that wins it
  int min_attack, max_attack;    // physical attack, of class 1
  int min_magic, max_magic;      // magic attack, of class 2
  int min_daoshu, max_daoshu;    // Taoist attack, of class 3
  int min_defence, max_defence;  // against physical attacks
  int min_magic_defence, max_magic_defence;
  int dodge;
  int combat_power;
};

namespace gameconfig {

extern const Table<&ShenqiDebrisRow::debris_id> shenqi_debris;

/// The fragment that clearing an idle stage wins.
inline const RowBy<&ShenqiDebrisRow::gains_round> debris_round{shenqi_debris};

}  // namespace gameconfig
