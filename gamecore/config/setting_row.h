// Tables that hold one setting a row, all of them as text: settingNumber(pk_mirror_etc, "pk_limited").
#pragma once
#include <charconv>

#include "gamecore/config/table.h"

struct SettingRow {
  std::string_view key;
  std::string_view value;
};

namespace gameconfig {

using Settings = Table<&SettingRow::key>;

/// The whole number that a setting begins with; 0 for one that is missing.
inline int settingNumber(const Settings& settings, std::string_view key) {
  int value = 0;
  if (const auto* row = settings[key]) {
    std::from_chars(row->value.data(), row->value.data() + row->value.size(), value);
  }
  return value;
}

}  // namespace gameconfig
