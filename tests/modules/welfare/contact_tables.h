// No channel has a group of its own, and the phone reward has no rows; this gives them some, before the
// tables are first read.
#pragma once
#include <unistd.h>

#include <fstream>

#include "gamecore/config/tables/kefu_info.h"
#include "gamecore/config/tables/qq_groups2.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/util/paths.h"

inline void fillContactTables() {
  const auto folder = std::filesystem::temp_directory_path() / fmt::format("contacts-{}", getpid());
  std::filesystem::create_directories(folder / "tables");
  std::ofstream(folder / "tables/qq_groups2.tsv") << "platform\tgroup\nstore\t10000009\n";
  std::ofstream(folder / "tables/kefu_info.tsv") << "id\titems\n2\t20000702|2,21000202|5\n";
  setPatchFolder(folder);
  gameconfig::qq_groups2.size(), gameconfig::kefu_info.size();
  setPatchFolder({});
  std::filesystem::remove_all(folder);
  DataGlobal.sdkChannelTag = "store";
}
