// What many active cards of a book give.
#pragma once
#include "gamecore/config/lookup.h"

struct TujianSuitRow {
  int id;                           // the key
  int type;                         // the book
  int level;                        // the step
  int need_num;                     // active cards
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  int min_defence, max_defence;     // against physical attacks
  int min_magic_defence, max_magic_defence;
  int combat_power;
};

namespace gameconfig {

extern const Table<&TujianSuitRow::id> tujian_suit;

inline const RowBy<&TujianSuitRow::type, &TujianSuitRow::level> tujian_suit2{tujian_suit};

}  // namespace gameconfig
