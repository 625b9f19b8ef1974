// Gifts for spending ingots, six tiers on every day of the week.
#pragma once
#include "gamecore/config/lookup.h"

struct ConsumeActivityRow {
  int index;
  int week;  // 1 Monday to 7 Sunday
  int id;    // tier, named in the claim
  int need_consume_gold;
  std::string_view gife_name;  // rich text
  std::string_view rewards;    // "item,count,bound" joined by |
  std::string_view depict;     // rich text with one %s for the amount
};

namespace gameconfig {

extern const Table<&ConsumeActivityRow::index> consume_activityRows;

inline const RowBy<&ConsumeActivityRow::week, &ConsumeActivityRow::id> consume_activity{consume_activityRows};

}  // namespace gameconfig
