#include "gamecore/proto/recharge_fangsong.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_recharge_fangsong>;
template struct Wire<m_recharge_fangsong_info_tos>;
template struct Wire<m_recharge_fangsong_info_toc>;
template struct Wire<m_recharge_fangsong_fetch_tos>;
template struct Wire<m_recharge_fangsong_fetch_toc>;
