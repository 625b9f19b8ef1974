/*
 * Instantiates Wire for the info, upgrade and convert pairs, the four empty types included.
 */
#include "gamecore/proto/grade.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_grade_info_tos>;
template struct Wire<m_grade_info_toc>;
template struct Wire<m_grade_upgrade_tos>;
template struct Wire<m_grade_upgrade_toc>;
template struct Wire<m_grade_convert_tos>;
template struct Wire<m_grade_convert_toc>;
