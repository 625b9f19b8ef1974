/*
 * Instantiates Wire for the complaint pair and the score pair.
 */
#include "gamecore/proto/gm.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_gm_complaint_tos>;
template struct Wire<m_gm_complaint_toc>;
template struct Wire<m_gm_score_tos>;
template struct Wire<m_gm_score_toc>;
