// Shows on the map what the server's records describe, or brings what stands there already up to date.
#pragma once
#include "gamecore/scene/messages/element_queue.h"

void appear(const p_map_role&);  // players, heroes and mirrors
void appear(const p_map_monster&);
void appear(const ElementQueue::Drop&);
void appear(const p_map_collect&);
void appear(const p_map_trap&);
void appear(const p_map_flag&);
void appear(const p_map_portal&);
