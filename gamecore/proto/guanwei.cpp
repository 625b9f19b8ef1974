/*
 * Instantiates Wire for the five pairs on ranks and seals; the types without a field have their
 * line too.
 */
#include "gamecore/proto/guanwei.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_guanwei_info_tos>;
template struct Wire<m_guanwei_info_toc>;
template struct Wire<m_guanwei_level_up_tos>;
template struct Wire<m_guanwei_level_up_toc>;
template struct Wire<m_guanwei_exchange_tos>;
template struct Wire<m_guanwei_exchange_toc>;
template struct Wire<m_guanwei_load_tos>;
template struct Wire<m_guanwei_load_toc>;
template struct Wire<m_guanwei_unload_tos>;
template struct Wire<m_guanwei_unload_toc>;
