#include "gamecore/modules/items/bag/recycle/loot_memory.h"

#include "gamecore/common/device_memory.h"
#include "gamecore/config/cells.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace LootMemory {
namespace {

constexpr std::string_view key = "loot";
// Seconds between the last that this device wrote and the moment in which the server noticed that it had
// gone.
constexpr int mostUnseen = 120;

RecycleModel& recycling() { return RecycleModel::getInstance(); }

void write() {
  const RecycleModel& recycle = recycling();
  if (recycle.lootSeenAt == 0) return;
  std::string text;
  for (const auto& [id, type] : recycle.loot) text += fmt::format(" {} {}", id, type);
  GameUtil::setRoleText(key, text.empty() ? text : std::to_string(recycle.lootSeenAt) + text);
}

}  // namespace

void recall() {
  if (std::exchange(recycling().lootSeenAt, GameGlobal.serverTime) != 0) return;
  // The time, then the id and the type of each piece.
  const std::vector<std::int64_t> saved = gameconfig::numbers(GameUtil::getRoleText(key));
  auto& loot = recycling().loot;
  loot.clear();
  if (saved.empty() || myRole.last_offline_time > saved[0] + mostUnseen) return write();
  for (std::size_t i = 1; i + 1 < saved.size(); i += 2) {
    const GoodsPtr goods = BagModel::getInstance().getBagGoodsById(static_cast<int>(saved[i]));
    if (goods && goods->typeid_ == saved[i + 1]) loot.emplace(goods->id, goods->typeid_);
  }
  write();
}

void save() {
  // Behind the dialog after a login elsewhere time passes, too.
  const bool connected = GameGlobal.netState == 0;
  if (connected && recycling().lootSeenAt != 0) recycling().lootSeenAt = GameGlobal.serverTime;
  write();
}

void pause() {
  write();
  recycling().lootSeenAt = 0;
}

void forget(int goodsId) {
  // At once: if the client ended before, the piece could have become the player's own at the next login.
  if (recycling().loot.erase(goodsId) > 0) TimerManager::addTimeOut(write, 0);
}

}  // namespace LootMemory
