/*
 * Instantiates Wire for three boss score pairs: info, level up and exchange. Their fields are
 * plain numbers and flags.
 */
#include "gamecore/proto/boss_score.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_boss_score_info_tos>;
template struct Wire<m_boss_score_info_toc>;
template struct Wire<m_boss_score_level_up_tos>;
template struct Wire<m_boss_score_level_up_toc>;
template struct Wire<m_boss_score_exchange_tos>;
template struct Wire<m_boss_score_exchange_toc>;
