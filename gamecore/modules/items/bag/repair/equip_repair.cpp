/*
 * Prices repairs, asks the server for them and carries the new endurance into the player's pieces.
 * Asking changes nothing locally; the values come with the answer, which answered passes on to
 * updateEndurance.
 */
#include "gamecore/modules/items/bag/repair/equip_repair.h"

#include "gamecore/config/tables/vip_card.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/bag/bag_controller.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/notices.h"

// Without an item the id sent is 0, which is how the repair window asks for everything worn or
// everything in the bag.
void BagController::requestMaintainEquip(const GoodsModel* item, bool worn) {
  ProtoManager::send(m_equip_fix_tos{.fix_type = worn, .equip_id = item ? item->id : 0});
}

namespace EquipRepair {
namespace {

// Rounds up for amounts of 0 or more: 7 by 3 gives 9 / 3 = 3.
std::int64_t dividedUp(std::int64_t amount, std::int64_t by) { return (amount + by - 1) / by; }

std::int16_t asEndurance(int points) {
  return static_cast<std::int16_t>(std::clamp<int>(points, 0, std::numeric_limits<std::int16_t>::max()));
}

}  // namespace

int costOf(const GoodsModel& piece) {
  constexpr int monthCard = 2850001, whole = 10000;
  if (piece.endurance <= 0 || piece.current_endurance >= piece.endurance) return 0;
  // With endurance 40 of 100 and a sell price of 333, 60 * 333 / 100 = 199.8 becomes 200; a
  // discount of 2000 then leaves 200 * 8000 / 10000 = 160. The 64-bit type gives the products room
  // beyond an int.
  const std::int64_t lost = piece.endurance - piece.current_endurance;
  std::int64_t cost = dividedUp(lost * piece.itemConfig->sellPrice, piece.endurance);
  const VipCardRow* card = gameconfig::vip[monthCard];
  if (card && (DataGlobal.month_vip || myRole.yueka_vip > 0))
    cost = dividedUp(cost * (whole - card->fix_equip_discount), whole);
  return static_cast<int>(cost);
}

void answered(const m_equip_fix_toc& reply) {
  if (!reply.succ) return ui::showTip(reply.reason);
  ui::showTip("维修完成", {.color = ui::color::green});
  updateEndurance(reply.equip_list);
}

void updateEndurance(const std::vector<p_equip_endurance_info>& pieces) {
  BagModel& bag = BagModel::getInstance();
  for (const p_equip_endurance_info& info : pieces) {
    const GoodsPtr piece = bag.getGoodsFromBagAndRoleById(info.equip_id);
    if (!piece) continue;
    p_goods record = *piece;
    record.current_endurance = asEndurance(info.num);
    record.endurance = asEndurance(info.max_num);
    // If the bag does not take the record, it is written to the piece itself, which may be one
    // that is worn.
    if (!bag.updateGoods(record)) piece->setModel(record);
  }
}

}  // namespace EquipRepair
