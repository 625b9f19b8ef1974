#include "gamecore/proto/equip.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_equip_load_tos>;
template struct Wire<m_equip_load_toc>;
template struct Wire<m_equip_unload_tos>;
template struct Wire<m_equip_unload_toc>;
template struct Wire<m_equip_swap_tos>;
template struct Wire<m_equip_swap_toc>;
template struct Wire<m_equip_update_toc>;
template struct Wire<m_equip_recycle_do_tos>;
template struct Wire<m_equip_recycle_do_toc>;
template struct Wire<m_equip_exchange_tos>;
template struct Wire<m_equip_exchange_toc>;
template struct Wire<m_equip_del_toc>;
