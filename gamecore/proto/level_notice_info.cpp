/*
 * Generates the Wire code for the single message that carries a notice id.
 */
#include "gamecore/proto/level_notice_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_level_notice_info_toc>;
