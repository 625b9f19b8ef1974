/*
 * Instantiates Wire for p_k_v3 and the hero messages, of which only m_hero_add_tos is a tos.
 */
#include "gamecore/proto/hero.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_k_v3>;
template struct Wire<m_hero_add_tos>;
template struct Wire<m_hero_add_toc>;
template struct Wire<m_hero_enter_toc>;
template struct Wire<m_hero_quit_toc>;
template struct Wire<m_hero_reborn_cd_toc>;
template struct Wire<m_hero_update_skin_toc>;
