/*
 * Instantiates Wire for the merge shop purchase and for the offline messages: earnings, notice,
 * reward, pick-up settings and depot. Requests and replies are separate types, even where they
 * share a key.
 */
#include "gamecore/proto/provisional/opening.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_merge_shop_buy_tos>;
template struct Wire<m_merge_shop_buy_toc>;
template struct Wire<m_offline_earnings_toc>;
template struct Wire<m_offline_hang_notice_toc>;
template struct Wire<m_offline_hang_fetch_tos>;
template struct Wire<m_offline_hang_pick_setting_tos>;
template struct Wire<m_offline_depot_info_tos>;
template struct Wire<m_offline_depot_info_toc>;
template struct Wire<m_offline_depot_fetch_tos>;
template struct Wire<m_offline_depot_fetch_toc>;
