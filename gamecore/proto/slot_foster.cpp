/*
 * Explicitly instantiates Wire for the eight types that the header declares; p_slot_foster is not
 * among them, since it comes from records/role.h.
 */
#include "gamecore/proto/slot_foster.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_hero_slot_foster>;
template struct Wire<m_slot_foster_info_tos>;
template struct Wire<m_slot_foster_info_toc>;
template struct Wire<m_slot_foster_list_toc>;
template struct Wire<m_slot_foster_reinforce_tos>;
template struct Wire<m_slot_foster_reinforce_toc>;
template struct Wire<m_slot_foster_zhuling_tos>;
template struct Wire<m_slot_foster_zhuling_toc>;
