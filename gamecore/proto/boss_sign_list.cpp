/*
 * Instantiates Wire for one message that holds a list of p_boss_sign_info.
 */
#include "gamecore/proto/boss_sign_list.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_boss_sign_list_toc>;
