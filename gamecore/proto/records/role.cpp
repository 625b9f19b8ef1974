#include "gamecore/proto/records/role.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_role_base>;
template struct Wire<p_role_fight>;
template struct Wire<p_role_pos>;
template struct Wire<p_stone_hole>;
template struct Wire<p_special_stone>;
template struct Wire<p_role_attr>;
template struct Wire<p_role_ext>;
template struct Wire<p_role>;
template struct Wire<p_hero_base>;
template struct Wire<p_hero>;
template struct Wire<p_role_info>;
template struct Wire<p_rank_role>;
template struct Wire<p_chat_role>;
template struct Wire<p_school_info>;
template struct Wire<p_wing_property>;
template struct Wire<p_slot_foster>;
