/*
 * Turns the cost and reward cells of the config tables into what the instance windows show. An
 * EntryCost is parsed from a cell, compared with the bag through held, and can open the buy dialog
 * for the shortfall. The reward functions drop ids that the item table does not know, so what they
 * return can be empty.
 */
#include "gamecore/modules/instances/dungeon/instance_costs.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace Instances {

// "3|5" means five of item 3. A cell with fewer than two numbers gives the default cost, which is
// free and therefore met, since 0 >= 0.
EntryCost EntryCost::of(std::string_view cell) {
  const auto numbers = gameconfig::numbers(cell);
  if (numbers.size() < 2) return {};
  return {static_cast<int>(numbers[0]), static_cast<int>(numbers[1])};
}

EntryCost EntryCost::ofMap(int mapId) {
  const auto* map = gameconfig::mapServerVO[mapId];
  return map ? of(map->enter_cost_item) : EntryCost{};
}

int EntryCost::held() const {
  return item ? static_cast<int>(BagModel::getInstance().getBagGoodsNumByTypeid(item)) : 0;
}

std::string EntryCost::text() const {
  return item ? fmt::format("{}（{}/{}）", GameUtil::getItemName(item), held(), num) : "无";
}

// A free cost has no item to follow, so its subscription is empty and `work` is never called.
Subscription EntryCost::watch(std::function<void()> work) const {
  if (!item) return {};
  return BagModel::getInstance().getKindOfGoodsModelByTypeid(item)->changed.listen(std::move(work));
}

// Meant for a cost that is not met: needing 5 and holding 2 offers 3, but with enough in the bag
// the number would be 0 or less. An item missing from the item table or the quick-buy shop opens
// nothing.
void EntryCost::offer(bool bound) const {
  const Shop2Row* row = gameconfig::itemVO[item] ? gameconfig::quickbuyshop2[item] : nullptr;
  if (row)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW,
                              {.data = GoodsOffer{.data = *row, .num = num - held(), .isBind = bound}});
}

bool isCelebration() { return MainUIModel::getInstance().isIconOn(ActIconConstant::QING_DIAN); }

Own<Node> newRewardCells(const EveryDayFbVoRow& row) {
  auto cells = make<ui::AutoCenterPanel>(12);
  if (row.award_exp > 0) cells->addNode(newAmountCell("#common/icon_exp.png", row.award_exp));
  if (row.award_itemNum > 0 && awardItemOf(row))
    cells->addNode(newGoodsItem(goodsFrom(awardItemOf(row), row.award_itemNum, true),
                                {.clickEnable = true, .isShowNum = true}));
  return cells;
}

// An entry can name different items by sex; the one for the player's sex is taken, and ids without
// an item row are left out.
std::vector<GoodsPtr> goodsOfIds(std::string_view cell, bool bound) {
  std::vector<GoodsPtr> goods;
  for (const gameconfig::ItemBySex& entry : gameconfig::itemsBySex(cell))
    if (const int id = entry.of(myRole.sex); gameconfig::itemVO[id]) goods.push_back(goodsFrom(id, 1, bound));
  return goods;
}

// Only the first id of the cell counts, even when more are listed.
int awardItemOf(const EveryDayFbVoRow& row) {
  const auto ids = gameconfig::numbers(row.award_item);
  return !ids.empty() && gameconfig::itemVO[static_cast<int>(ids[0])] ? static_cast<int>(ids[0]) : 0;
}

}  // namespace Instances
