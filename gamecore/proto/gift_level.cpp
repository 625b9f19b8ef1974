/*
 * Instantiates Wire for both level-gift messages.
 */
#include "gamecore/proto/gift_level.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_gift_level_tos>;
template struct Wire<m_gift_level_toc>;
