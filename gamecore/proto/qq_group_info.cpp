/*
 * Instantiates Wire for the group record and the message listing it.
 */
#include "gamecore/proto/qq_group_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_qq_group>;
template struct Wire<m_qq_group_info_toc>;
