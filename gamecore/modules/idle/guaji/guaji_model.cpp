/*
 * Keeps the state of the offline hang, namely its status, the rewards and the experience buff, and
 * emits a signal after each update so that views can redraw. The remaining functions look up maps,
 * pills and durations in the config tables and the bag.
 */
#include "gamecore/modules/idle/guaji/guaji_model.h"

#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/offline_hang.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"

void GuaJiModel::setStatus(int now) {
  // exchange stores the new status before the comparison, so listeners already read the new value,
  // and an unchanged status stays silent.
  if (std::exchange(status, now) != now) update_status.emit();
}

int GuaJiModel::getMaxRewardMapID() {
  // The highest id among the fitting rows counts as the best, and 1 is returned even if no row
  // fits.
  int best = 1;
  for (const OfflineHangRow& row : gameconfig::offline_hang)
    if (row.min_attack <= myRole.max_attack && row.min_level <= myRole.level) best = std::max(best, row.id);
  return best;
}

void GuaJiModel::updateBuffInfo() {
  constexpr int experienceBuffs = 500, notOfAPill = 5004;
  // With several matching buffs the last one stays. With none, the old id and end time remain, so
  // readers must compare the time with the server's to know whether the buff still runs.
  for (const p_actor_buf& buff : MainUIModel::getInstance().getActorBuffsByType(experienceBuffs)) {
    if (buff.buff_id == notOfAPill) continue;
    buff_id = buff.buff_id;
    buff_time = buff.end_time;
  }
  update_buff.emit();
}

int GuaJiModel::getBuffItemID() const {
  // 5002 gives 20300001 + 1 = 20300002 and 5003 gives 20300003; any other id, also the initial 0,
  // gives the first pill.
  return buff_id == 5002 || buff_id == 5003 ? firstPill + buff_id - 5001 : firstPill;
}

std::vector<GoodsPtr> GuaJiModel::getExpAdditionGoods() {
  auto pills = BagModel::getInstance().getBagGoodsByKind(203);
  std::erase_if(pills, [](const GoodsPtr& goods) { return goods->itemConfig->sub_type != 3001; });
  std::ranges::stable_sort(pills, {}, [](const GoodsPtr& goods) { return goods->typeid_; });
  return pills;
}

double GuaJiModel::getExpAdditionGoodDurationByTypeID(int typeId) {
  const ItemVoRow* pill = gameconfig::itemVO[typeId];
  const BuffVoRow* buff =
      pill ? gameconfig::buffVO[pill->min_attack] : nullptr;  // a pill names its buff there
  // Seconds become hours: 5400 gives 1.5. An unknown pill or buff gives 0.
  return buff ? buff->duration / 3600.0 : 0;
}

void GuaJiModel::handleReward(const m_offline_hang_info_toc& reply) {
  // Each push replaces the list as a whole; amounts are not added up here.
  reward_list.clear();
  if (reply.exp != 0) reward_list.push_back({"icon/goods/22800100.png", reply.exp});
  if (reply.neigong != 0) reward_list.push_back({"icon/goods/neigong.png", reply.neigong});
  // The skill's icon is named in its config row, so skill experience without a row is left out.
  if (const auto* skill = gameconfig::skillVO[reply.skill_id]; skill && reply.skill_exp > 0)
    reward_list.push_back({fmt::format("icon/skill/{}.png", skill->path), reply.skill_exp});
  for (const offline_reward& item : reply.item_list)
    if (item.item_num > 0)
      reward_list.push_back({fmt::format("icon/goods/{}.png", item.item_id), item.item_num});
  updateReward.emit();
}
