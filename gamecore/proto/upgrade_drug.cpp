/*
 * Emits the Wire code for the upgrade_drug messages; their record p_k_v is not instantiated here.
 */
#include "gamecore/proto/upgrade_drug.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_upgrade_drug_info_tos>;
template struct Wire<m_upgrade_drug_info_toc>;
template struct Wire<m_upgrade_drug_use_tos>;
template struct Wire<m_upgrade_drug_use_toc>;
