// Challenges that others can be paid for.
#pragma once
#include "gamecore/config/table.h"

struct CommissionRow {
  int id;
  int show;  // the character level that sees the offer
};

namespace gameconfig {

extern const Table<&CommissionRow::id> commission;

}  // namespace gameconfig
