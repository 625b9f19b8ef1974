/*
 * Emits the Wire code for the tipin messages, whose bodies are a single int32 each.
 */
#include "gamecore/proto/tipin.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_tipin_upgrade_tos>;
template struct Wire<m_tipin_upgrade_toc>;
template struct Wire<m_tipin_restore_tos>;
template struct Wire<m_tipin_restore_toc>;
