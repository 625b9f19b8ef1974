#include "gamecore/proto/equip_heirloom_activate.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_equip_heirloom_activate_tos>;
template struct Wire<m_equip_heirloom_activate_toc>;
