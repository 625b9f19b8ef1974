/*
 * Generates the Wire code for the map records and messages. Entering a map yields a full snapshot
 * with one list per kind of object, and slice messages then change that view with lists of removed
 * ids and added records. Smaller messages refresh or remove a single role, monster, flag, portal
 * or drop. Transfers, map changes and pick-ups are request and reply pairs that share a key, while
 * several notices have a key to themselves.
 */
#include "gamecore/proto/map.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_collect_demand>;
template struct Wire<p_collect_goods>;
template struct Wire<p_collect_role>;
template struct Wire<p_flag_owner>;
template struct Wire<p_map_collect>;
template struct Wire<p_map_doll>;
template struct Wire<p_map_dropthing>;
template struct Wire<p_map_flag>;
template struct Wire<p_map_portal>;
template struct Wire<m_map_enter_tos>;
template struct Wire<m_map_enter_toc>;
template struct Wire<m_map_slice_enter_toc>;
template struct Wire<m_map_update_actor_mapinfo_role_tos>;
template struct Wire<m_map_update_actor_mapinfo_role_toc>;
template struct Wire<m_map_update_actor_mapinfo_monster_tos>;
template struct Wire<m_map_update_actor_mapinfo_monster_toc>;
template struct Wire<m_map_update_actor_mapinfo_flag_toc>;
template struct Wire<m_map_flag_quit_toc>;
template struct Wire<m_map_flag_touch_tos>;
template struct Wire<m_map_flag_touch_toc>;
template struct Wire<m_map_transfer_tos>;
template struct Wire<m_map_transfer_toc>;
template struct Wire<m_map_role_killed_toc>;
template struct Wire<m_map_option_tos>;
template struct Wire<m_map_option_toc>;
template struct Wire<m_map_monster_statistic_toc>;
template struct Wire<m_map_quit_toc>;
template struct Wire<m_map_dropthing_enter_toc>;
template struct Wire<m_map_dropthing_quit_toc>;
template struct Wire<m_map_dropthing_pick_tos>;
template struct Wire<m_map_dropthing_pick_toc>;
template struct Wire<m_map_change_map_tos>;
template struct Wire<m_map_change_map_toc>;
template struct Wire<m_map_change_pos_toc>;
template struct Wire<m_map_update_role_toc>;
template struct Wire<m_map_shadow_map_toc>;
template struct Wire<m_map_update_actor_mapinfo_portal_toc>;
template struct Wire<m_map_portal_quit_toc>;
