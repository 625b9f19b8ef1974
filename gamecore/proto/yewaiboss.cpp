/*
 * Instantiates Wire for the boss hall messages and the two boss records declared beside them.
 */
#include "gamecore/proto/yewaiboss.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_vary_boss>;
template struct Wire<p_yewai_boss>;
template struct Wire<m_yewaiboss_info_tos>;
template struct Wire<m_yewaiboss_info_toc>;
template struct Wire<m_yewaiboss_update_toc>;
template struct Wire<m_yewaiboss_update_vary_toc>;
