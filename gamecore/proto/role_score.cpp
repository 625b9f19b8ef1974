/*
 * Generates the Wire code of the four score messages in this unit.
 */
#include "gamecore/proto/role_score.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_role_score_query_tos>;
template struct Wire<m_role_score_query_toc>;
template struct Wire<m_role_score_change_toc>;
template struct Wire<m_role_score_list_toc>;
