#include "gamecore/proto/dabao_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_map_boss_info>;
template struct Wire<m_dabao_fb_boss_tos>;
template struct Wire<m_dabao_fb_boss_toc>;
template struct Wire<m_dabao_fb_boss_update_toc>;
template struct Wire<m_boss_sign_update_toc>;
