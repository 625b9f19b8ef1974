#include "gamecore/proto/role.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_birth_info>;
template struct Wire<m_role_add_tos>;
template struct Wire<m_role_add_toc>;
template struct Wire<m_role_chose_tos>;
template struct Wire<m_role_chose_toc>;
template struct Wire<m_role_relogin_tos>;
template struct Wire<m_role_relogin_toc>;
template struct Wire<m_role_gen_name_tos>;
template struct Wire<m_role_gen_name_toc>;
template struct Wire<m_role_auth_tos>;
template struct Wire<m_role_auth_toc>;
template struct Wire<m_role_del_tos>;
template struct Wire<m_role_del_toc>;
template struct Wire<m_role_push_tos>;
