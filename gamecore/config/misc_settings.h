// Reads the table misc_config, whose settings client and server share. A missing setting has no numbers.
#pragma once
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/misc_config.h"

namespace GameUtil {

/// Every number of a setting: "{20,5}" has two.
inline std::vector<std::int64_t> miscNumbers(std::string_view key) {
  const MiscConfigRow* row = gameconfig::misc_config[key];
  return gameconfig::numbers(row ? row->value : "");
}

/// One of them, counted from 0; 0 if there is none.
inline int miscNumber(std::string_view key, std::size_t place = 0) {
  const auto numbers = miscNumbers(key);
  return place < numbers.size() ? static_cast<int>(numbers[place]) : 0;
}

}  // namespace GameUtil
