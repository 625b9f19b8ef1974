// The events of the depot.
#pragma once
#include "engine/types.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/goods_model.h"

/// Of the page that OPEN_CLOSE_DEPOT_BAG_VIEW puts into its `parent`.
inline constexpr engine::Size depotPageSize = {440, 560};

namespace EventType {

/// With an item as data, that item is stored and no window opens.
inline WindowEventOf<GoodsModel> OPEN_CLOSE_DEPOT_VIEW{"OPEN_CLOSE_DEPOT_VIEW"};
inline WindowEvent OPEN_CLOSE_DEPOT_BAG_VIEW{"OPEN_CLOSE_DEPOT_BAG_VIEW"};  // the page beside the bag

inline Event<const GoodsPtr&> REQUEST_PUT_DEPOT{"REQUEST_PUT_DEPOT"};
inline Event<const GoodsPtr&> REQUEST_PUT_BAG{"REQUEST_PUT_BAG"};

}  // namespace EventType
