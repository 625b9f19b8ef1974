// Steps of the strange fire. A row holds the whole bonus of a step and what reaching it costs.
#pragma once
#include "gamecore/config/lookup.h"

struct XfireVoRow {
  int id;  // the key
  int level;
  int star;
  int cost_item_id, cost_item_num;  // of one attempt
  int max_bless;                    // bless that fills the step
  int xfire_equip_id;               // the item that shows the fire
  int openDay;                      // since the server opened
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int min_attack, max_attack;       // physical attack, of class 1
  int min_magic, max_magic;         // magic attack, of class 2
  int min_daoshu, max_daoshu;       // Taoist attack, of class 3
  int min_defence, max_defence;     // against physical attacks
  int min_magic_defence, max_magic_defence;
  int dodge;
  int accuracy;
  int weight;  // multiplies critical hits
};

namespace gameconfig {

extern const Table<&XfireVoRow::id> xfireRows;

inline const RowBy<&XfireVoRow::level, &XfireVoRow::star> xfireVO{xfireRows};

}  // namespace gameconfig
