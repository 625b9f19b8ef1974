#include "gamecore/proto/equip_shen_activate.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_equip_shen_activate_tos>;
template struct Wire<m_equip_shen_activate_toc>;
