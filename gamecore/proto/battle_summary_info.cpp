/*
 * Instantiates Wire for p_k_v4 and for the battle summary that lists it.
 */
#include "gamecore/proto/battle_summary_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_k_v4>;
template struct Wire<m_battle_summary_info_toc>;
