/*
 * Compiles the codec of the boss fight's end.
 */
#include "gamecore/proto/cross_boss_end.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_cross_boss_end_toc>;
