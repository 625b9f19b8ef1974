/*
 * Instantiates Wire for both messages of the terminator battle.
 */
#include "gamecore/proto/activity_terminator.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_terminator_peace_toc>;
template struct Wire<m_activity_terminator_pk_toc>;
