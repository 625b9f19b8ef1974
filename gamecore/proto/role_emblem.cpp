/*
 * Explicitly instantiates Wire for the emblem record and its six messages, so their code is
 * generated in this one unit.
 */
#include "gamecore/proto/role_emblem.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_role_emblem>;
template struct Wire<m_role_emblem_info_tos>;
template struct Wire<m_role_emblem_info_toc>;
template struct Wire<m_role_emblem_train_tos>;
template struct Wire<m_role_emblem_train_toc>;
template struct Wire<m_role_emblem_save_tos>;
template struct Wire<m_role_emblem_save_toc>;
