// The one message by which the server refuses any feature's request: what the player is told, and what the
// failed request has left to be undone.
#pragma once
#include "gamecore/proto/common.h"

void showCommonError(const m_common_error_toc& error);
