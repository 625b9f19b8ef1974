/*
 * Instantiates Wire for one message, which has no _tos struct here.
 */
#include "gamecore/proto/fb_npc_talk.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_fb_npc_talk_toc>;
