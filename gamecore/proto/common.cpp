/*
 * Compiles the codecs of the error and broadcast messages.
 */
#include "gamecore/proto/common.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_common_error_toc>;
template struct Wire<m_common_broadcast_tos>;
template struct Wire<m_common_broadcast_toc>;
