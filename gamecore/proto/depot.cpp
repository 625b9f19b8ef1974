#include "gamecore/proto/depot.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_depot_info_tos>;
template struct Wire<m_depot_info_toc>;
template struct Wire<m_depot_extend_tos>;
template struct Wire<m_depot_extend_toc>;
template struct Wire<m_depot_swap_tos>;
template struct Wire<m_depot_swap_toc>;
template struct Wire<m_depot_tidy_tos>;
template struct Wire<m_depot_tidy_toc>;
template struct Wire<m_depot_goods_update_toc>;
