// The tables of groups and of the phone reward ship empty; this gives them rows, before they are first read.
#pragma once
#include <unistd.h>

#include <fstream>

#include "gamecore/config/tables/kefu_info.h"
#include "gamecore/config/tables/qq_groups.h"
#include "gamecore/config/tables/qq_groups2.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/util/paths.h"

inline void fillContactTables() {
  const auto folder = std::filesystem::temp_directory_path() / fmt::format("contacts-{}", getpid());
  std::filesystem::create_directories(folder / "tables");
  std::ofstream(folder / "tables/qq_groups.tsv") << "id\treward\n1\t20000702,2|21000202,5|1110041,20\n";
  std::ofstream(folder / "tables/qq_groups2.tsv") << "platform\tgroup\nstore\t10000009\n";
  std::ofstream(folder / "tables/kefu_info.tsv") << "id\titems\n2\t20000702|2,21000202|5\n";
  setPatchFolder(folder);
  gameconfig::qq_groups.size(), gameconfig::qq_groups2.size(), gameconfig::kefu_info.size();
  setPatchFolder({});
  std::filesystem::remove_all(folder);
  DataGlobal.sdkChannelTag = "store";
}
