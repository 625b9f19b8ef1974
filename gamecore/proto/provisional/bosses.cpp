/*
 * Instantiates Wire for the gold boss exchange and the crystal message.
 */
#include "gamecore/proto/provisional/bosses.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_gold_boss_info_tos>;
template struct Wire<m_gold_boss_info_toc>;
template struct Wire<m_copy_silver_fb_toc>;
