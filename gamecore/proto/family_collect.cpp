/*
 * Instantiates Wire for both ranking records and then for the three messages that embed them.
 */
#include "gamecore/proto/family_collect.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_fml_collect>;
template struct Wire<p_fml_collect2>;
template struct Wire<m_family_collect_score_toc>;
template struct Wire<m_family_collect_rank_toc>;
template struct Wire<m_family_collect_end_toc>;
