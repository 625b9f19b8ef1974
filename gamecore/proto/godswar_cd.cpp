/*
 * Instantiates Wire for both cooldown messages, the empty one included.
 */
#include "gamecore/proto/godswar_cd.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_godswar_cd_tos>;
template struct Wire<m_godswar_cd_toc>;
