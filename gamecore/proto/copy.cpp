/*
 * Compiles the codecs of the instance messages, among them requests without a reply and notices
 * without a request.
 */
#include "gamecore/proto/copy.h"

#include "gamecore/proto/wire.h"

// The progress reply lists this record and the update holds a single one, so both rely on this
// codec.
template struct Wire<p_copy_progress>;
template struct Wire<m_copy_enter_tos>;
template struct Wire<m_copy_enter_toc>;
template struct Wire<m_copy_quit_tos>;
template struct Wire<m_copy_quit_toc>;
template struct Wire<m_copy_progress_tos>;
template struct Wire<m_copy_progress_toc>;
template struct Wire<m_copy_update_toc>;
template struct Wire<m_copy_reward_tos>;
template struct Wire<m_copy_reward_toc>;
template struct Wire<m_copy_buy_tos>;
template struct Wire<m_copy_buy_toc>;
template struct Wire<m_copy_sweep_tos>;
template struct Wire<m_copy_sweep_toc>;
template struct Wire<m_copy_finish_tos>;
template struct Wire<m_copy_finish_toc>;
template struct Wire<m_copy_next_wave_toc>;
template struct Wire<m_copy_monster_toc>;
template struct Wire<m_copy_cdfb_tos>;
template struct Wire<m_copy_cdfb_toc>;
// Stands alone, as no reply struct shares its key.
template struct Wire<m_copy_open_activity_enter_tos>;
