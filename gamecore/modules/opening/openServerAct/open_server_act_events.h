// The events of a new server's hub and of the gifts for spending.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/open_server.h"

namespace EventType {
/// type: the tab, a GameConstants::openServerType; index: on the tab of special gifts, the gift.
inline WindowEvent OPEN_CLOSE_OPEN_SERVER_ACT_VIEW{"OPEN_CLOSE_OPEN_SERVER_ACT_VIEW"};
inline WindowEvent OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW{"OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW"};
inline WindowEvent OPEN_CLOSE_RECHARGE_TIPS{"OPEN_CLOSE_RECHARGE_TIPS"};
/// A tier was claimed.
inline Event<const m_open_server_act_reward_toc&> REC_OPEN_SERVER_ACT_FETCH{"REC_OPEN_SERVER_ACT_FETCH"};

// Dormant.
inline WindowEvent OPEN_CLOSE_OPENSERVER_REWARD_TIPS{"OPEN_CLOSE_OPENSERVER_REWARD_TIPS"};
inline WindowEvent OPEN_CLOSE_OPEN_SERVER_CONSUME_PAGE{"OPEN_CLOSE_OPEN_SERVER_CONSUME_PAGE"};
inline WindowEvent OPEN_CLOSE_OLDER_SERVER_ACT_VIEW{"OPEN_CLOSE_OLDER_SERVER_ACT_VIEW"};  // index: the tab
inline WindowEvent OPEN_CLOSE_GOODS_EFFECT_TIP{"OPEN_CLOSE_GOODS_EFFECT_TIP"};  // type: the row's serial

// Raised here; no window answers them.
inline WindowEvent OPEN_CLOSE_DOMINATE_VIEW{"OPEN_CLOSE_DOMINATE_VIEW"};
inline WindowEvent OPEN_CLOSE_REBATE_ACT_VIEW{"OPEN_CLOSE_REBATE_ACT_VIEW"};
}  // namespace EventType
