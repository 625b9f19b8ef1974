// What the stores of items and characters tell and ask.
#pragma once
#include <vector>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/goods_model.h"

struct p_actor_buf;

/// What OPEN_CLOSE_JULINGZHUVIEW brings.
struct OrbWindow {
  bool isFull;
  GoodsModel model;
};

namespace EventType {

inline Event<const GoodsModel&> BAG_GOODS_ADD{"BAG_GOODS_ADD"};
inline Event<int> BAG_GOODS_UPDATE{"BAG_GOODS_UPDATE"};  // the item type
inline Event<int> BAG_GOODS_REMOVE{"BAG_GOODS_REMOVE"};  // the item type
inline Event<> BAG_SIZE_CHANGE{"BAG_SIZE_CHANGE"};
inline Event<int> BAG_IS_FULL_WARN{"BAG_IS_FULL_WARN"};                           // free cells
inline Event<const p_goods&> GOODS_FOR_FAMILY_REMOVE{"GOODS_FOR_FAMILY_REMOVE"};  // could have been donated
inline Event<int> SKILL_ITEM_CHANGE{"SKILL_ITEM_CHANGE"};                         // the item type
inline Event<const GoodsModel&> NOTIFY_GET_SKILL_BOOK{"NOTIFY_GET_SKILL_BOOK"};   // a book has arrived
inline WindowEventOf<GoodsModel> OPEN_CLOSE_QUICK_USE_PANEL{"OPEN_CLOSE_QUICK_USE_PANEL"};
inline WindowEventOf<OrbWindow> OPEN_CLOSE_JULINGZHUVIEW{"OPEN_CLOSE_JULINGZHUVIEW"};

inline Event<const std::vector<p_actor_buf>&> ROLE_ACTOR_BUFFS_CHANGE{"ROLE_ACTOR_BUFFS_CHANGE"};
inline Event<const p_goods&> ROLE_EQUIP_LOADED{"ROLE_EQUIP_LOADED"};
inline Event<int> ROLE_EQUIP_UNLOADED{"ROLE_EQUIP_UNLOADED"};  // the position
inline Event<> ITEM_COMPOSE_SUCC{"ITEM_COMPOSE_SUCC"};
inline Event<> REFRESH_PEIYANG_SHUXING_VIEW{
    "REFRESH_PEIYANG_SHUXING_VIEW"};  // new data of the cultivation page

}  // namespace EventType
