// The events of the rush purchase.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// `type` is the edition, as the column `icon` of the table xianshiqianggou names it.
inline WindowEvent OPEN_CLOSE_XIANSHIQIANGGOU_VIEW{"OPEN_CLOSE_XIANSHIQIANGGOU_VIEW"};
inline Event<int> GET_XIANSHIQIANGGOU_ITEM_INFO{"GET_XIANSHIQIANGGOU_ITEM_INFO"};  // this shop has answered
}  // namespace EventType
