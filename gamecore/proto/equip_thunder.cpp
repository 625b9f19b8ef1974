#include "gamecore/proto/equip_thunder.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_equip_thunder_activate_skill_tos>;
template struct Wire<m_equip_thunder_activate_skill_toc>;
template struct Wire<m_equip_thunder_skill_info_tos>;
template struct Wire<m_equip_thunder_skill_info_toc>;
