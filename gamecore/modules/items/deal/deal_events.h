// The events of trade between players.
#pragma once
#include <string>

#include "gamecore/manager/dispatcher.h"

struct m_exchange_confirm_toc;
struct m_exchange_lock_toc;
struct m_exchange_put_toc;
struct m_exchange_set_money_toc;
struct m_exchange_take_toc;

struct DealPartner {
  double role_id = 0;
  std::string role_name;
};

namespace EventType {

/// Invites the player with this role id to a trade.
inline Event<double> EXCHANGE_REQUEST_TOS{"EXCHANGE_REQUEST_TOS"};

inline WindowEventOf<DealPartner> OPEN_CLOSE_DEAL_VIEW{"OPEN_CLOSE_DEAL_VIEW"};
inline WindowEventOf<DealPartner> OPEN_CLOSE_DEAL_TIP_VIEW{"OPEN_CLOSE_DEAL_TIP_VIEW"};  // the invitation

// The server's reports for the trade window; `return_self` tells the player's own actions from the partner's.
inline Event<const m_exchange_set_money_toc&> EXCHANGE_SET_MONEY_TOC{"EXCHANGE_SET_MONEY_TOC"};
inline Event<const m_exchange_put_toc&> EXCHANGE_PUT_TOC{"EXCHANGE_PUT_TOC"};
inline Event<const m_exchange_take_toc&> EXCHANGE_TAKE_TOC{"EXCHANGE_TAKE_TOC"};
inline Event<const m_exchange_lock_toc&> EXCHANGE_LOCK_TOC{"EXCHANGE_LOCK_TOC"};
inline Event<const m_exchange_confirm_toc&> EXCHANGE_CONFIRM_TOC{"EXCHANGE_CONFIRM_TOC"};

}  // namespace EventType
