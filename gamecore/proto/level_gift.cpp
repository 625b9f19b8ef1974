/*
 * Generates the Wire code for the gift info pair and the fetch pair.
 */
#include "gamecore/proto/level_gift.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_level_gift_info_tos>;
template struct Wire<m_level_gift_info_toc>;
template struct Wire<m_level_gift_fetch_tos>;
template struct Wire<m_level_gift_fetch_toc>;
