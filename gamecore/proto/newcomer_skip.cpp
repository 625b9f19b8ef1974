/*
 * Instantiates Wire for the two messages that skip the newcomer stage.
 */
#include "gamecore/proto/newcomer_skip.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_newcomer_skip_tos>;
template struct Wire<m_newcomer_skip_toc>;
