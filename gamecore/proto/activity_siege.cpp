/*
 * Instantiates `Wire` for `p_role_style` and the six messages of activity_siege.h; the `p_skin`
 * inside the record isn't among them.
 */
#include "gamecore/proto/activity_siege.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_role_style>;
template struct Wire<m_activity_siege_info_tos>;
template struct Wire<m_activity_siege_info_toc>;
template struct Wire<m_activity_siege_family_tos>;
template struct Wire<m_activity_siege_family_toc>;
template struct Wire<m_activity_siege_enter_tos>;
template struct Wire<m_activity_siege_enter_toc>;
