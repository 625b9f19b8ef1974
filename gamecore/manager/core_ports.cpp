/*
 * Looks a setting's default up in the configuration table and gives 0 for a key without a row.
 */
#include "gamecore/manager/core_ports.h"

#include "gamecore/config/tables/sys_config.h"

int defaultSetting(std::string_view key) {
  const auto* row = gameconfig::settingByName[key];
  return row ? row->default_ : 0;
}
