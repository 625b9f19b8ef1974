// The events of fashions, the costumes that the server keeps in a depot of their own.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_depot_info_toc;
struct m_depot_goods_update_toc;

inline constexpr std::uint8_t fashionDepotId = 9;

namespace EventType {

/// The fashion page of the role window, which passes itself as `parent`: 1160 x 640, without a frame.
inline WindowEvent OPEN_CLOSE_ROLE_FASHION_VIEW{"OPEN_CLOSE_ROLE_FASHION_VIEW"};

// The depot hands on what the server says about the fashions.
inline Event<const m_depot_info_toc&> FASHION_DEPOT_INFO{"FASHION_DEPOT_INFO"};
inline Event<const m_depot_goods_update_toc&> FASHION_DEPOT_UPDATE{"FASHION_DEPOT_UPDATE"};
inline Event<> FASHION_DATA_UPDATE{"FASHION_DATA_UPDATE"};  // RoleFashionModel has changed

}  // namespace EventType
