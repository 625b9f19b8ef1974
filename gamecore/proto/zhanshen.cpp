/*
 * Instantiates Wire for p_zhanshen and for the seven pairs of companion messages. p_zhanshen is
 * nested in several of the answers, and its own Wire code is generated here too. The header comes
 * first because an instantiation needs the complete struct.
 */
#include "gamecore/proto/zhanshen.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_zhanshen>;
template struct Wire<m_zhanshen_list_tos>;
template struct Wire<m_zhanshen_list_toc>;
template struct Wire<m_zhanshen_active_tos>;
template struct Wire<m_zhanshen_active_toc>;
template struct Wire<m_zhanshen_summon_tos>;
template struct Wire<m_zhanshen_summon_toc>;
template struct Wire<m_zhanshen_rest_tos>;
template struct Wire<m_zhanshen_rest_toc>;
template struct Wire<m_zhanshen_uplevel_tos>;
template struct Wire<m_zhanshen_uplevel_toc>;
template struct Wire<m_zhanshen_merge_start_tos>;
template struct Wire<m_zhanshen_merge_start_toc>;
template struct Wire<m_zhanshen_merge_end_tos>;
template struct Wire<m_zhanshen_merge_end_toc>;
