// What several pieces of a named set give.
#pragma once
#include "gamecore/config/lookup.h"

struct TaozhuangPropertyRow {
  int no;                               // the key
  int id;                               // the set
  int num;                              // pieces for this step
  gameconfig::Numbered<int, 3> max_hp;  // life, by class
  int ng_recover_rate, crit;            // ten-thousandths
};

namespace gameconfig {

extern const Table<&TaozhuangPropertyRow::no> taozhuang_property;

inline const ListBy<&TaozhuangPropertyRow::id> taozhuangSteps{
    taozhuang_property, {.order = ascending<&TaozhuangPropertyRow::num>}};

}  // namespace gameconfig
