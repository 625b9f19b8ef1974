#include "gamecore/modules/items/bag/recycle/loot_memory.h"

#include "gamecore/common/device_memory.h"
#include "gamecore/common/login_memory.h"
#include "gamecore/config/cells.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace LootMemory {
namespace {

constexpr std::string_view key = "loot";

RecycleModel& recycling() { return RecycleModel::getInstance(); }

}  // namespace

void recall() {
  RecycleModel& recycle = recycling();
  if (std::exchange(recycle.lootLogin, GameUtil::loginTime) == GameUtil::loginTime) return;
  recycle.loot.clear();
  // The login in which it was written, then the id and the type of each piece.
  const std::vector<std::int64_t> saved = gameconfig::numbers(GameUtil::getRoleText(key));
  if (!saved.empty() && saved[0] == myRole.last_login_time)
    for (std::size_t i = 1; i + 1 < saved.size(); i += 2) {
      const GoodsPtr goods = BagModel::getInstance().getBagGoodsById(static_cast<int>(saved[i]));
      if (goods && goods->typeid_ == saved[i + 1]) recycle.loot.emplace(goods->id, goods->typeid_);
    }
  save();
}

void save() {
  const RecycleModel& recycle = recycling();
  if (recycle.lootLogin == 0) return;
  std::string text;
  for (const auto& [id, type] : recycle.loot) text += fmt::format(" {} {}", id, type);
  GameUtil::setRoleText(key, text.empty() ? text : std::to_string(recycle.lootLogin) + text);
}

void pause() {
  save();
  recycling().lootLogin = 0;
  recycling().loot.clear();
}

void forget(int goodsId) {
  // At once: if the client ends now, what the player has put aside must not be loot again at the next login.
  if (recycling().loot.erase(goodsId) > 0) TimerManager::addTimeOut(save, 0);
}

}  // namespace LootMemory
