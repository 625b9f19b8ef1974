// Events between the shared widgets and the features above them, which raise or answer them.
#pragma once
#include <string_view>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/stores/role_events.h"

struct LoadEquip {
  GoodsPtr goods;
  int loadposition = 0;  // 0: the weaker of the item's slots, on whoever gains by it
  int hero_index = 0;    // with a position: 0 the main role, 1 and 2 the heroes
};
struct UnloadEquip {
  GoodsPtr model;
  int roleIndex = 1;  // 1 the main role, 2 and 3 the heroes
};

inline constexpr int openDepot = 1;

namespace EventType {

// What a player asks for an item. The record stays the store's.
inline Event<const LoadEquip&> REQUEST_LOAD_EQUIP{"REQUEST_LOAD_EQUIP"};
inline Event<const GoodsPtr&> REQUEST_UNLOAD_EQUIP{"REQUEST_UNLOAD_EQUIP"};  // of the main role
inline Event<const UnloadEquip&> REQUEST_UNLOAD_EQUIP2{"REQUEST_UNLOAD_EQUIP2"};
inline Event<const GoodsPtr&> REQUEST_ZHANSHEN_EQUIP_LOAD{"REQUEST_ZHANSHEN_EQUIP_LOAD"};
inline Event<const GoodsPtr&> REQUEST_USE_GOODS{"REQUEST_USE_GOODS"};
inline Event<const GoodsPtr&> REQUEST_DELETE{"REQUEST_DELETE"};

inline WindowEvent BAG_RONGLIAN{"BAG_RONGLIAN"};                        // recycling
inline WindowEvent OPEN_CLOSE_BAG_VIEW{"OPEN_CLOSE_BAG_VIEW"};          // type openDepot: beside the depot
inline WindowEvent OPEN_CLOSE_DUANZAO_VIEW{"OPEN_CLOSE_DUANZAO_VIEW"};  // forging
inline WindowEvent OPEN_CLOSE_SHENZHUANG_VIEW{"OPEN_CLOSE_SHENZHUANG_VIEW"};  // myth equipment
inline WindowEvent OPEN_CLOSE_FUWEN_DIVIDE_VIEW{"OPEN_CLOSE_FUWEN_DIVIDE_VIEW"};
inline WindowEvent OPEN_CLOSE_SHENQISYSTEM_VIEW{"OPEN_CLOSE_SHENQISYSTEM_VIEW"};  // type: the generation
inline WindowEvent OPEN_CLOSE_RECHARGE_VIEW{"OPEN_CLOSE_RECHARGE_VIEW"};

// Money.
inline Event<const AttributeChange&> ROLE_SILVER_CHANGED{"ROLE_SILVER_CHANGED"};
inline Event<const AttributeChange&> ROLE_GOLD_CHANGED{"ROLE_GOLD_CHANGED"};
inline Event<const AttributeChange&> ROLE_BSILVER_CHANGED{"ROLE_BSILVER_CHANGED"};
inline Event<const AttributeChange&> ROLE_BGOLD_CHANGED{"ROLE_BGOLD_CHANGED"};

// Heroes.
inline Event<int> REQUEST_ADD_HERO{"REQUEST_ADD_HERO"};  // of this sex
inline Event<> ON_ADD_HERO{"ON_ADD_HERO"};

// A hint bubble was closed: the next one may come.
inline Event<> QIPAO_TIPS_MAIN_FUNC{"QIPAO_TIPS_MAIN_FUNC"};
inline Event<> QIPAO_TIPS_BAG{"QIPAO_TIPS_BAG"};

}  // namespace EventType
