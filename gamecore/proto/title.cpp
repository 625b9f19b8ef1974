/*
 * Emits the Wire code for the title messages and for p_title, the record that
 * m_title_get_titles_toc carries in a list.
 */
#include "gamecore/proto/title.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_title>;
template struct Wire<m_title_get_titles_tos>;
template struct Wire<m_title_get_titles_toc>;
template struct Wire<m_title_load_title_tos>;
template struct Wire<m_title_load_title_toc>;
template struct Wire<m_title_unload_title_tos>;
template struct Wire<m_title_unload_title_toc>;
