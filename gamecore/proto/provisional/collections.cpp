/*
 * Instantiates Wire for the request that claims an achievement.
 */
#include "gamecore/proto/provisional/collections.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_achievement_fetch_tos>;
