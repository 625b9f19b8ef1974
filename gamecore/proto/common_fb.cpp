/*
 * Compiles the codecs of the common instance messages.
 */
#include "gamecore/proto/common_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_common_fb_quit_tos>;
template struct Wire<m_common_fb_enter_tos>;
template struct Wire<m_common_fb_boss_list_toc>;
