// The group of each channel.
#pragma once
#include "gamecore/config/table.h"

struct QqGroups2Row {
  std::string_view platform;
  int group;
};

namespace gameconfig {

extern const Table<&QqGroups2Row::platform> qq_groups2;

}  // namespace gameconfig
