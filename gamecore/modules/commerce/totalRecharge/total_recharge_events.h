// The events of the cumulative recharge.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_total_recharge_info_toc;

namespace EventType {
inline WindowEvent OPEN_CLOSE_TOTAL_RECHARGE_VIEW{"OPEN_CLOSE_TOTAL_RECHARGE_VIEW"};
inline Event<> REQUEST_TOTAL_RECHARGE_INFO{"REQUEST_TOTAL_RECHARGE_INFO"};
inline Event<const m_total_recharge_info_toc&> TOTAL_RECHARGE_INFO_RETURN{"TOTAL_RECHARGE_INFO_RETURN"};
}  // namespace EventType
