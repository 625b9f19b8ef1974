/*
 * Instantiates Wire for p_hero_neigong and the five inner power messages, m_neigong_list_toc among
 * them, which nests that record.
 */
#include "gamecore/proto/neigong.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_hero_neigong>;
template struct Wire<m_neigong_info_tos>;
template struct Wire<m_neigong_info_toc>;
template struct Wire<m_neigong_exp_toc>;
template struct Wire<m_neigong_levelup_tos>;
template struct Wire<m_neigong_list_toc>;
