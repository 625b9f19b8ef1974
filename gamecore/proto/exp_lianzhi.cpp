#include "gamecore/proto/exp_lianzhi.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_exp_lianzhi_info_tos>;
template struct Wire<m_exp_lianzhi_info_toc>;
template struct Wire<m_exp_lianzhi_fetch_tos>;
template struct Wire<m_exp_lianzhi_fetch_toc>;
