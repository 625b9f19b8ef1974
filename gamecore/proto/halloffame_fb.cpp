/*
 * Instantiates Wire for the hall-of-fame messages and for p_halloffame_check, the record that the
 * last of them holds in a vector.
 */
#include "gamecore/proto/halloffame_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_halloffame_check>;
template struct Wire<m_halloffame_fb_enter_tos>;
template struct Wire<m_halloffame_fb_enter_toc>;
template struct Wire<m_halloffame_fb_quit_tos>;
template struct Wire<m_halloffame_fb_quit_toc>;
template struct Wire<m_halloffame_fb_info_tos>;
template struct Wire<m_halloffame_fb_info_toc>;
// Has no tos in the header, unlike the other messages here.
template struct Wire<m_halloffame_fb_status_toc>;
template struct Wire<m_halloffame_fb_reward_tos>;
template struct Wire<m_halloffame_fb_reward_toc>;
template struct Wire<m_halloffame_fb_trust_tos>;
template struct Wire<m_halloffame_fb_trust_toc>;
template struct Wire<m_halloffame_fb_check_tos>;
template struct Wire<m_halloffame_fb_check_toc>;
