/*
 * Emits the Wire code for a trap entering and quitting.
 */
#include "gamecore/proto/trap.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_trap_enter_toc>;
template struct Wire<m_trap_quit_toc>;
