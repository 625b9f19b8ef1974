// The honours for giving to the server's red packets.
#pragma once
#include "gamecore/config/table.h"

struct WorldRedPacketsRow {
  int rank;      // 999999 everybody outside the first ten
  int title_id;  // 0: the honour is a buff
  int buff_id;
  int rank_limit;          // ingots to have given for it
  std::string_view desc1;  // rich text
  std::string_view desc2;
  std::string_view Url;  // the effect that shows it
};

namespace gameconfig {

extern const Table<&WorldRedPacketsRow::rank> world_red_packets;

}  // namespace gameconfig
