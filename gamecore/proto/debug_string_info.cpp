#include "gamecore/proto/debug_string_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_debug_string_info_tos>;
