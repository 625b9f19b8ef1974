// The tiers of the spending carnival.
#pragma once
#include "gamecore/config/table.h"

struct JieriXiaofeiKuanghuanRow {
  int id;                   // named in the claim
  int gold;                 // ingots to spend
  std::string_view reward;  // rewards
  std::string_view title;
  std::string_view icon;  // "#jieRiAll/<icon>.png"
};

namespace gameconfig {

extern const Table<&JieriXiaofeiKuanghuanRow::id> jieri_xiaofei_kuanghuan;

}  // namespace gameconfig
