// The events of the guard instance.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_td_info_toc;
struct m_td_plant_toc;
struct m_td_plant_upgrade_toc;

namespace EventType {
/// Opens the daily panel on the entry page, whatever it is told.
inline WindowEvent OPEN_CLOSE_TD_BOSS_ENTRY_VIEW{"OPEN_CLOSE_TD_BOSS_ENTRY_VIEW"};
/// The entry page, 642 x 515, which the daily panel shows on its second tab.
inline WindowEvent OPEN_CLOSE_TD_BOSS_ENTER_PAGE{"OPEN_CLOSE_TD_BOSS_ENTER_PAGE"};

/// TDBossFBModel has changed: by this record of the server, or without one by a claim or a sweep.
inline Event<const m_td_info_toc*> UPDATE_TD_INFO{"UPDATE_TD_INFO"};
inline Event<> START_SHUA_GUAI_SUCCESS{"START_SHUA_GUAI_SUCCESS"};  // the waves have begun
inline Event<> RECV_M_COPY_FINISH_TOC{"RECV_M_COPY_FINISH_TOC"};    // the last wave is over
inline Event<const m_td_plant_toc&> TD_PLANT_SUCCESS{"TD_PLANT_SUCCESS"};
inline Event<const m_td_plant_upgrade_toc&> TD_PLANT_INSPIRED{"TD_PLANT_INSPIRED"};
}  // namespace EventType
