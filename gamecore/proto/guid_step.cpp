/*
 * Instantiates Wire for both guide-step messages.
 */
#include "gamecore/proto/guid_step.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_guid_step_tos>;
template struct Wire<m_guid_step_toc>;
