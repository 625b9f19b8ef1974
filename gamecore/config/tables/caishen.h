// The prayers of a day.
#pragma once
#include "gamecore/config/table.h"

struct CaishenRow {
  int times;        // the number of the prayer within the day
  int silver;       // coins gained
  int silver_cost;  // ingots; 0 free
  int gold;         // bound ingots gained
  int gold_cost;    // ingots; 0 free
  int baoji_rate;   // chance of a double gain in percent
};

namespace gameconfig {

extern const Table<&CaishenRow::times> caishen;

}  // namespace gameconfig
