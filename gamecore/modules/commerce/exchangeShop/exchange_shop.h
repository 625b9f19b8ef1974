// Asking for scores, and exchanging them for the offers of the table npcExchange.
#pragma once
#include <string_view>

namespace ExchangeShopController {

void m_role_score_query_tos(int type);
void m_exchange_npc_deal_tos(int deal_id, int deal_amount = 1);
void m_exchange_npc_log_tos(int deal_log_id);
/// Asks which war-merit rewards are claimed.
void m_exchange_4v4_log_tos();
/// Asks how often each offer of a category can still be taken.
void m_exchange_npc_info_tos(std::string_view module_id);

}  // namespace ExchangeShopController
