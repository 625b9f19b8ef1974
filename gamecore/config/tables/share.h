// What is posted when a player shares the game, for each distribution channel.
#pragma once
#include "gamecore/config/table.h"

struct ShareRow {
  std::string_view agent_name;  // the channel's identifier
  std::string_view title, share_content, share_url, share_img_url;
};

namespace gameconfig {

extern const Table<&ShareRow::agent_name> share;

}  // namespace gameconfig
