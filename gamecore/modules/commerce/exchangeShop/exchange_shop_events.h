// The events of scores and their exchange.
#pragma once
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/exchange.h"

struct ScoreTotal {
  int type = 0, score = 0;
};

/// What the server has reported: a change of one score, or an exchange. The other half is 0.
struct ScoreReport {
  int type = 0, score = 0, change_way = 0;  // `score` is the change
  int deal_id = 0, deal_amount = 0;
};

namespace EventType {
inline WindowEvent OPEN_CLOSE_EXCHANGE_VIEW{"OPEN_CLOSE_EXCHANGE_VIEW"};
inline WindowEventOf<NpcExchangeRow> OPEN_CLOSE_GOODS_EXCHANGE_VIEW{"OPEN_CLOSE_GOODS_EXCHANGE_VIEW"};

/// After every new total. Features whose red points depend on a score listen to this.
inline Event<ScoreTotal> EXCHANGE_SCORE_CHANGE{"EXCHANGE_SCORE_CHANGE"};
/// For each entry of the score list, and for the answer to a query.
inline Event<ScoreTotal> M_ROLE_SCORE_QUERY_TOC{"M_ROLE_SCORE_QUERY_TOC"};
inline Event<const ScoreReport&> ROLE_SCORE_CHANGED{"ROLE_SCORE_CHANGED"};
inline Event<const m_exchange_npc_deal_toc&> EXCHANGE_NPC_DEAL_SUCCESS{"EXCHANGE_NPC_DEAL_SUCCESS"};
}  // namespace EventType
