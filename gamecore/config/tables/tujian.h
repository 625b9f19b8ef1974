// What a card gives by star.
#pragma once
#include "gamecore/config/lookup.h"

struct TujianRow {
  int id;       // the key
  int type_id;  // the card
  int star;
  int need_exp;                     // to the next star
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  int min_defence, max_defence;     // against physical attacks
  int min_magic_defence, max_magic_defence;
  int combat_power;
};

namespace gameconfig {

extern const Table<&TujianRow::id> tujian;

inline const RowBy<&TujianRow::type_id, &TujianRow::star> tujian2{tujian};

}  // namespace gameconfig
