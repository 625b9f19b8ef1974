/*
 * Instantiates Wire for the group-purchase messages and also for the three p_ records, since the
 * header defines them itself.
 */
#include "gamecore/proto/group_purchase.h"

#include "gamecore/proto/wire.h"

// These three have no messageKey; messages further down hold them as members, singly or in
// vectors.
template struct Wire<p_group_purchase>;
template struct Wire<p_group_purchase_buy_log>;
template struct Wire<p_group_purchase_reward_log>;
template struct Wire<m_group_purchase_buy_tos>;
template struct Wire<m_group_purchase_buy_toc>;
template struct Wire<m_group_purchase_info_tos>;
template struct Wire<m_group_purchase_info_toc>;
template struct Wire<m_group_purchase_sale_changed_toc>;
template struct Wire<m_group_purchase_register_watch_tos>;
template struct Wire<m_group_purchase_delete_watch_tos>;
template struct Wire<m_group_purchase_buy_log_tos>;
template struct Wire<m_group_purchase_buy_log_toc>;
template struct Wire<m_group_purchase_add_buy_log_toc>;
template struct Wire<m_group_purchase_reward_log_tos>;
template struct Wire<m_group_purchase_reward_log_toc>;
