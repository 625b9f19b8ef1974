/*
 * Explicitly instantiates Wire for the single message of its header.
 */
#include "gamecore/proto/step_record_write.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_step_record_write_tos>;
