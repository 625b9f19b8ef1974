/*
 * Explicitly instantiates Wire for the point record p_pt and the ten monster messages;
 * p_map_monster, from records/map.h, is not instantiated here.
 */
#include "gamecore/proto/monster.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_pt>;
template struct Wire<m_monster_enter_toc>;
template struct Wire<m_monster_quit_toc>;
template struct Wire<m_monster_dead_toc>;
template struct Wire<m_monster_walk_path_toc>;
template struct Wire<m_monster_walk_toc>;
template struct Wire<m_monster_pet_dead_toc>;
template struct Wire<m_monster_talk_toc>;
template struct Wire<m_monster_touch_tos>;
template struct Wire<m_monster_touch_toc>;
template struct Wire<m_monster_hp_change_toc>;
