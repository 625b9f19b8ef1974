/*
 * Builds another player's record whose only filled hero wears wings of the given level, for
 * windows that show strangers.
 */
#pragma once
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/characters/role/role_events.h"

inline OtherAttr playerWithWings(int level) {
  auto player = std::make_shared<OtherPlayer>();
  p_other_role_info& info = player->info_list[0].emplace();
  info.wing_level = level;
  info.role_attr.category = info.role_attr.sex = 1;
  return player;
}
