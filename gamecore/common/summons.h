// A team mate or a family member calls for support, and the player is asked whether to go there.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/role2.h"

namespace EventType {
inline WindowEventOf<m_role2_call_toc> OPEN_CLOSE_ZHAOHUAN_COLL_VIEW{"OPEN_CLOSE_ZHAOHUAN_COLL_VIEW"};
/// The player has gone there or has refused.
inline Event<const m_role2_call_toc&> SUMMONS_ANSWERED{"SUMMONS_ANSWERED"};
}  // namespace EventType

namespace ui {

/// The prompt itself belongs to the social features.
inline void createZhaoHuanCollView(const m_role2_call_toc& call) {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ZHAOHUAN_COLL_VIEW, {.data = call});
}

}  // namespace ui
