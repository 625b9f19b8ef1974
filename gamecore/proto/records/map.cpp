#include "gamecore/proto/records/map.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_pos>;
template struct Wire<p_skin>;
template struct Wire<p_actor_buf>;
template struct Wire<p_map_role>;
template struct Wire<p_map_monster>;
template struct Wire<p_map_monster_statistic>;
template struct Wire<p_map_trap>;
