/*
 * Instantiates Wire for p_icon_switch and the icon messages, the m_role2_popups pair among them.
 */
#include "gamecore/proto/icon.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_icon_switch>;
template struct Wire<m_icon_list_tos>;
template struct Wire<m_icon_list_toc>;
template struct Wire<m_icon_switch_toc>;
template struct Wire<m_role2_popups_tos>;
template struct Wire<m_role2_popups_toc>;
template struct Wire<m_icon_switch_list_toc>;
