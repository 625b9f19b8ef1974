/*
 * Instantiates Wire for three arena records and seven request and reply pairs: enter, quit, info,
 * logs, refresh, award and rank. p_skin and p_rank_role, which these structs also hold, have no
 * line here.
 */
#include "gamecore/proto/arena_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_arena_log>;
template struct Wire<p_arena_role>;
template struct Wire<p_reward_rec>;
template struct Wire<m_arena_fb_enter_tos>;
template struct Wire<m_arena_fb_enter_toc>;
template struct Wire<m_arena_fb_quit_tos>;
template struct Wire<m_arena_fb_quit_toc>;
template struct Wire<m_arena_fb_info_tos>;
template struct Wire<m_arena_fb_info_toc>;
template struct Wire<m_arena_fb_logs_tos>;
template struct Wire<m_arena_fb_logs_toc>;
template struct Wire<m_arena_fb_refresh_tos>;
template struct Wire<m_arena_fb_refresh_toc>;
template struct Wire<m_arena_fb_award_tos>;
template struct Wire<m_arena_fb_award_toc>;
template struct Wire<m_arena_fb_rank_tos>;
template struct Wire<m_arena_fb_rank_toc>;
