/*
 * Generates the Wire code for actor changes: general values, buffs, skin, role state and
 * direction.
 */
#include "gamecore/proto/map_actor.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_actor_map_change>;
template struct Wire<m_map_actor_change_toc>;
template struct Wire<m_map_actor_buf_change_toc>;
template struct Wire<m_map_actor_skin_change_toc>;
template struct Wire<m_map_actor_update_role_state_toc>;
template struct Wire<m_map_actor_update_role_dir_toc>;
