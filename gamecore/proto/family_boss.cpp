/*
 * Instantiates Wire for the raise and summon pairs, which carry no records.
 */
#include "gamecore/proto/family_boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_family_boss_raise_tos>;
template struct Wire<m_family_boss_raise_toc>;
template struct Wire<m_family_boss_summon_tos>;
template struct Wire<m_family_boss_summon_toc>;
