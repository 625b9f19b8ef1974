/*
 * Instantiates Wire for two pairs and for m_grade_boss_result_toc, which has no tos.
 */
#include "gamecore/proto/grade_boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_grade_boss_info_tos>;
template struct Wire<m_grade_boss_info_toc>;
template struct Wire<m_grade_boss_fetch_tos>;
template struct Wire<m_grade_boss_fetch_toc>;
template struct Wire<m_grade_boss_result_toc>;
