/*
 * Instantiates Wire for the operation record and six message pairs. Items are put in, taken out
 * and destroyed by item_id, while composing goes by a type and setting by a grade.
 */
#include "gamecore/proto/fmldepot.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_fmldepot_rec>;
template struct Wire<m_fmldepot_info_tos>;
template struct Wire<m_fmldepot_info_toc>;
template struct Wire<m_fmldepot_putin_tos>;
template struct Wire<m_fmldepot_putin_toc>;
template struct Wire<m_fmldepot_takeout_tos>;
template struct Wire<m_fmldepot_takeout_toc>;
template struct Wire<m_fmldepot_destroy_tos>;
template struct Wire<m_fmldepot_destroy_toc>;
template struct Wire<m_fmldepot_compose_tos>;
template struct Wire<m_fmldepot_compose_toc>;
template struct Wire<m_fmldepot_setting_tos>;
template struct Wire<m_fmldepot_setting_toc>;
