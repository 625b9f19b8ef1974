/*
 * Instantiates Wire for the messages of automatic battle, in the order of their keys from 23296 to
 * 23307. Entering, starting, quitting and fetching are pairs of request and reply, while guide,
 * process, result and the reward info are replies with no request on the same key. p_reward, which
 * two replies hold in lists, has no line here.
 */
#include "gamecore/proto/auto_hang.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_auto_hang_fb_enter_tos>;
template struct Wire<m_auto_hang_fb_enter_toc>;
template struct Wire<m_auto_hang_fb_guide_toc>;
template struct Wire<m_auto_hang_fb_process_toc>;
template struct Wire<m_auto_hang_fb_info_toc>;
template struct Wire<m_auto_hang_fb_quit_tos>;
template struct Wire<m_auto_hang_fb_quit_toc>;
template struct Wire<m_auto_hang_checkpoint_start_tos>;
template struct Wire<m_auto_hang_checkpoint_start_toc>;
template struct Wire<m_auto_hang_checkpoint_result_toc>;
template struct Wire<m_auto_hang_checkpoint_quit_tos>;
template struct Wire<m_auto_hang_checkpoint_quit_toc>;
template struct Wire<m_auto_hang_reward_info_toc>;
template struct Wire<m_auto_hang_checkpoint_info_tos>;
template struct Wire<m_auto_hang_checkpoint_info_toc>;
template struct Wire<m_auto_hang_checkpoint_fetch_tos>;
template struct Wire<m_auto_hang_checkpoint_fetch_toc>;
template struct Wire<m_auto_hang_reward_fetch_tos>;
template struct Wire<m_auto_hang_reward_fetch_toc>;
