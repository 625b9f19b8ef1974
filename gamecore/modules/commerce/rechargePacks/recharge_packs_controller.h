// Asking for the rewards of recharging, and claiming them.
#pragma once

namespace RechargePacksController {

void m_pay_rebate_info_tos(int payType);
void m_pay_rebate_fetch_tos(int payType, int payId);
void m_pay_recommend_fetch_tos(int payId);

}  // namespace RechargePacksController
