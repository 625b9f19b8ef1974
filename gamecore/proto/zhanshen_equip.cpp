/*
 * Instantiates Wire for the equipment messages; p_goods is used by them but not instantiated here.
 */
#include "gamecore/proto/zhanshen_equip.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_zhanshen_equip_update_toc>;
template struct Wire<m_zhanshen_equip_load_tos>;
template struct Wire<m_zhanshen_equip_load_toc>;
template struct Wire<m_zhanshen_equip_unload_tos>;
template struct Wire<m_zhanshen_equip_unload_toc>;
