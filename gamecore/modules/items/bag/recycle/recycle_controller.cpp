/*
 * Sends recycle requests and settles the server's answers to them. A request waits in
 * RecycleModel, in one place for the player's own and another for the automatic, until answered
 * takes it out and either asks about going on without experience or shows the gain. recycleLoot
 * picks loot from the useless equipment and uses the same sending path, so its answer comes back
 * through answered as well.
 */
#include "gamecore/modules/items/bag/recycle/recycle_controller.h"

#include "gamecore/common/popups.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/recycle/loot_memory.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

void BagController::sendEquipsHandler(std::vector<std::int32_t> ids, RecycleOptions how) {
  double exp = 0;
  for (const int id : ids)
    if (const GoodsPtr goods = BagModel::getInstance().getBagGoodsById(id))
      if (const EquipRecycleRow* row = gameconfig::equipRecycle[goods->typeid_])
        exp += static_cast<double>(row->exp) * goods->num;
  // The message takes a copy of the ids, so it has to be built before they are moved into the
  // waiting request.
  ProtoManager::send(
      m_equip_recycle_do_tos{.is_force = how.force, .is_auto = how.automatic, .equipids = ids});

  RecycleModel& recycle = RecycleModel::getInstance();
  (how.automatic ? recycle.automatic : recycle.byHand) = {std::move(ids), how.force ? 0 : exp};
  recycle.lastWasAutomatic = how.automatic;
}

void RecycleController::answered(const m_equip_recycle_do_toc& reply) {
  RecycleModel& recycle = RecycleModel::getInstance();
  // Without a waiting automatic request the answer goes to the hand one; an unmarked answer goes
  // to the automatic one only if no hand request waits.
  const bool automatic = recycle.automatic && (reply.is_auto || !recycle.byHand);
  const auto request = std::exchange(automatic ? recycle.automatic : recycle.byHand, std::nullopt);
  if (reply.is_full) {
    if (!request) return;
    if (automatic)
      for (const int id : request->ids) LootMemory::forget(id);  // the player decides
    const auto ask = [ids = request->ids] {
      const auto force = [ids] { BagController::sendEquipsHandler(ids, {.force = true}); };
      return ui::createAlertView(
          {.desc = "经验值储存已满，回收装备将不会获得经验，是否继续回收？", .btns = {{}, {.work = force}}});
    };
    automatic ? ui::showWhenFree("recycling", ask) : void(ask());
    return;
  }
  Dispatcher::dispatchEvent(EventType::RECYCLE_EQUIP_SUCCESS);
  recycle.vipAddRecycleExpPercent = reply.vip_rate;
  // A forced request carries 0 and shows nothing. Otherwise 1000 expected with a vip_rate of 20
  // gives 1000 * 120 / 100 = 1200.
  if (request && request->exp > 0)
    BagController::showExpGain(std::floor(request->exp * (reply.vip_rate + 100.0) / 100), true);
}

void RecycleController::recycleLoot() {
  if (myRole.super_vip_level < automaticFromVip ||
      SettingModel::getInstance().getSetting(automaticSetting) == 0 ||
      DealModel::getInstance().partner)  // he may have offered some of it
    return;
  RecycleModel& recycle = RecycleModel::getInstance();
  // The insertion into asked comes last in the condition, so a piece that fails an earlier test is
  // not marked and may still be chosen later.
  std::vector<std::int32_t> ids;
  for (const GoodsPtr& goods : RecycleModel::uselessEquipment())
    if (goods->itemConfig->gradeNeed <= 0 && recycle.loot.contains(goods->id) &&
        recycle.asked.insert(goods->id).second)
      ids.push_back(goods->id);
  if (ids.empty()) return;
  BagController::sendEquipsHandler(std::move(ids), {.automatic = true});
  ui::showTip(
      fmt::format("背包{}，自动回收无用装备", BagModel::getInstance().isBagFull() ? "已满" : "空间不足"),
      {.color = ui::color::green});
}
