/*
 * Instantiates Wire for the p_invest_plan_info record and for the info, fetch and invest pairs.
 */
#include "gamecore/proto/invest_plan.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_invest_plan_info>;
template struct Wire<m_invest_plan_info_tos>;
template struct Wire<m_invest_plan_info_toc>;
template struct Wire<m_invest_plan_fetch_tos>;
template struct Wire<m_invest_plan_fetch_toc>;
template struct Wire<m_invest_plan_invest_tos>;
template struct Wire<m_invest_plan_invest_toc>;
