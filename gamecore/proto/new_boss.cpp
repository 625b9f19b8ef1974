/*
 * Instantiates Wire for the two nested boss records and the three messages around them.
 */
#include "gamecore/proto/new_boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_yewai_boss2>;
template struct Wire<p_new_boss>;
template struct Wire<m_new_boss_list_toc>;
template struct Wire<m_new_boss_update_toc>;
template struct Wire<m_new_boss_buy_tos>;
