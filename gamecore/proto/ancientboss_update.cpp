/*
 * Instantiates Wire for one message, which wraps a single p_ancient_boss.
 */
#include "gamecore/proto/ancientboss_update.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_ancientboss_update_toc>;
