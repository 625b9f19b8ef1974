/*
 * Explicitly instantiates Wire for the record and eleven messages of the header, the two
 * m_supervip_agent_service ones included; p_special_stone comes from records/role.h and has no
 * line here.
 */
#include "gamecore/proto/special_stone.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_hero_special_stone>;
template struct Wire<m_special_stone_load_tos>;
template struct Wire<m_special_stone_load_toc>;
template struct Wire<m_special_stone_unload_tos>;
template struct Wire<m_special_stone_unload_toc>;
template struct Wire<m_special_stone_open_tos>;
template struct Wire<m_special_stone_open_toc>;
template struct Wire<m_special_stone_compose_tos>;
template struct Wire<m_special_stone_compose_toc>;
template struct Wire<m_special_stone_list_toc>;
template struct Wire<m_supervip_agent_service_tos>;
template struct Wire<m_supervip_agent_service_toc>;
