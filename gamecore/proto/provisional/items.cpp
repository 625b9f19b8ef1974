/*
 * Instantiates Wire for the repair exchange and the endurance notice.
 */
#include "gamecore/proto/provisional/items.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_equip_fix_tos>;
template struct Wire<m_equip_fix_toc>;
template struct Wire<m_equip_endurance_change_toc>;
