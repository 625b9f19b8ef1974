// The one message by which the server refuses any feature's request: what the player is told, and what the
// failed request has left to be undone.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/common.h"

namespace EventType {
/// The server has refused some request; it doesn't say which. Whatever repeats requests by itself stops.
inline Event<> SERVER_REFUSED{"SERVER_REFUSED"};
}  // namespace EventType

void showCommonError(const m_common_error_toc& error);
