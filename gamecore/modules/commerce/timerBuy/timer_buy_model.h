// The gift pack that the server offers for a while.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/timer_buy.h"

struct TimerBuyModel : BaseModel<TimerBuyModel> {
  m_timer_buy_info_toc data;  // a show_id of 0: there is no offer
};
