// The steps at which the new-server fund pays back.
#pragma once
#include "gamecore/config/lookup.h"

struct NewServerFundsRow {
  int id;
  int platform;   // 1 iOS, 2 every other
  int sort;       // step, from 1
  int type;       // 1 character level, 2 rebirth grade
  int val;        // the level or grade
  int rebate;     // what the step pays, in per cent of a share's worth
  int total_num;  // shares on offer, on step 1 as the next two
  int gold;       // price of a share
  int fund;       // worth of a share
};

namespace gameconfig {

extern const Table<&NewServerFundsRow::id> new_server_fundsRows;

/// new_server_funds[platform][step]
inline const RowBy<&NewServerFundsRow::platform, &NewServerFundsRow::sort> new_server_funds{
    new_server_fundsRows};

}  // namespace gameconfig
