// The events of the bag. Those that lower rooms raise stand in common_events.h and store_events.h.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/common/common_events.h"
#include "gamecore/stores/store_events.h"

struct m_item_use_toc;

struct SplitGoods {
  GoodsModel goodsModel;
  int num = 1;  // go to the new stack
};

/// What the dialog that asks for a count is opened with.
struct BatchUseOrSplit {
  enum Mode { batchUse = 1, split };
  Mode mode = batchUse;
  GoodsModel goodsModel;
};

/// The bonfire's icon opens OPEN_CLOSE_NEIGONGYUVIEW with a `type` of this plus the jade's kind, 1 or 2.
inline constexpr int jadePushBase = 100;

namespace EventType {

inline WindowEvent OPEN_CLOSE_EQUIP_MAINTAIN_VIEW{"OPEN_CLOSE_EQUIP_MAINTAIN_VIEW"};    // repair
inline WindowEventOf<GoodsModel> OPEN_CLOSE_NEIGONGYUVIEW{"OPEN_CLOSE_NEIGONGYUVIEW"};  // a jade, or a `type`
inline WindowEvent OPEN_CLOSE_CHANGE_NAME_VIEW{"OPEN_CLOSE_CHANGE_NAME_VIEW"};
inline Event<> CLOSECHANGENAMEVIEW{"CLOSECHANGENAMEVIEW"};
inline WindowEvent OPEN_CLOSE_FIND_PLAYER_VIEW{"OPEN_CLOSE_FIND_PLAYER_VIEW"};  // type: the trace item's id

// Three names for one dialog.
inline WindowEventOf<BatchUseOrSplit> BATCHUSE_OR_SPLIT_ITEMS_VIEW{"BATCHUSE_OR_SPLIT_ITEMS_VIEW"};
inline WindowEventOf<BatchUseOrSplit> OPEN_CLOSE_SPLIT_ITEMS_VIEW{"OPEN_CLOSE_SPLIT_ITEMS_VIEW"};
inline WindowEventOf<BatchUseOrSplit> OPEN_CLOSE_GOODS_BATCH_USE_VIEW{"OPEN_CLOSE_GOODS_BATCH_USE_VIEW"};

inline Event<const GoodsPtr&> REQUEST_SELL_GOODS{"REQUEST_SELL_GOODS"};
inline Event<const SplitGoods&> REQUEST_SPLIT_GOODS{"REQUEST_SPLIT_GOODS"};

inline Event<const m_item_use_toc&> BAG_ITEM_USE_SUCC{"BAG_ITEM_USE_SUCC"};  // every successful use
/// A use that plays no effect by itself, with the cell of the item that was used last.
inline Event<const m_item_use_toc&, std::optional<int>> BAG_USED_GOODS_SUCC{"BAG_USED_GOODS_SUCC"};
inline Event<const std::vector<p_goods>&> SELL_GOODS_SUCC{"SELL_GOODS_SUCC"};
inline Event<> ROLE_NAME_CHANGED{"ROLE_NAME_CHANGED"};  // by the rename card
inline Event<> BAG_TIDY_SUCC{"BAG_TIDY_SUCC"};
/// Recycles the loot, as a full bag does by itself, if the player has switched that on.
inline Event<> MAKE_ROOM_IN_BAG{"MAKE_ROOM_IN_BAG"};
inline Event<> RECYCLE_EQUIP_SUCCESS{"RECYCLE_EQUIP_SUCCESS"};
inline Event<> UPDATE_EXP_ANIMATION{"UPDATE_EXP_ANIMATION"};  // orbs were claimed

// After the server has reported items.
inline Event<const std::vector<p_goods>&> DROPS_PICK_EFF{"DROPS_PICK_EFF"};  // picked up from the ground
inline Event<int> MAP_UPDATE_KUANG_ITEM{"MAP_UPDATE_KUANG_ITEM"};            // ore of this type
inline Event<> UPDATE_SPECIALSTONE_RED{"UPDATE_SPECIALSTONE_RED"};           // special stones
inline Event<> UPDATE_COMPOSE_EFF{"UPDATE_COMPOSE_EFF"};                     // anything

}  // namespace EventType
