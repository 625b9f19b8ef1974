#include "gamecore/proto/exchange.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_exchange_request_tos>;
template struct Wire<m_exchange_request_toc>;
template struct Wire<m_exchange_agree_tos>;
template struct Wire<m_exchange_agree_toc>;
template struct Wire<m_exchange_refuse_tos>;
template struct Wire<m_exchange_refuse_toc>;
template struct Wire<m_exchange_lock_tos>;
template struct Wire<m_exchange_lock_toc>;
template struct Wire<m_exchange_confirm_tos>;
template struct Wire<m_exchange_confirm_toc>;
template struct Wire<m_exchange_finish_toc>;
template struct Wire<m_exchange_cancel_tos>;
template struct Wire<m_exchange_cancel_toc>;
template struct Wire<m_exchange_put_tos>;
template struct Wire<m_exchange_put_toc>;
template struct Wire<m_exchange_take_tos>;
template struct Wire<m_exchange_take_toc>;
template struct Wire<m_exchange_set_money_tos>;
template struct Wire<m_exchange_set_money_toc>;
template struct Wire<m_exchange_npc_deal_tos>;
template struct Wire<m_exchange_npc_deal_toc>;
template struct Wire<m_exchange_npc_log_tos>;
template struct Wire<m_exchange_npc_log_toc>;
template struct Wire<m_exchange_4v4_log_tos>;
template struct Wire<m_exchange_4v4_log_toc>;
template struct Wire<m_exchange_4v4_log_update_toc>;
template struct Wire<m_exchange_npc_info_tos>;
template struct Wire<m_exchange_npc_info_toc>;
