/*
 * Shows the unbound goods of the bag in a grid from which the player offers them for trade. The
 * entries are copies made once, so a place in the grid keeps its goods, while taps look them up in
 * the live bag by id. offer() just sends a request; the cell is covered when putinGoods() is
 * called and uncovered by takeoutGoods().
 */
#include "gamecore/modules/items/deal/deal_bag.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"

DealBag::DealBag() : Node({450, 470}) {
  constexpr int perLine = 5, leastLines = 6;
  for (const GoodsPtr& goods : BagModel::getInstance().goodsInCells([](auto& one) { return !one.bind; }))
    entries_.push_back(std::make_shared<GoodsModel>(*goods));
  // Always leaves at least one empty cell: 30 entries give 7 lines, not 6. Twelve entries would
  // need 3 and are raised to the least, 6.
  const int lines = std::max(leastLines, static_cast<int>(entries_.size()) / perLine + 1);
  ui::addBackground(*this, "#common/panel0_2.png");
  grid_ = ui::addChild(*this,
                       ui::newGridview({.count = lines * perLine,
                                        .perLine = perLine,
                                        .view = {430, 450},
                                        .item = {86, 86},
                                        .fill = [this](Node& place, int index) { fill(place, index); }}),
                       at(10, 10));
}

void DealBag::putinGoods(int goodsId) {
  offered_.insert(goodsId);
  redraw(goodsId);
}

void DealBag::takeoutGoods(int goodsId) {
  offered_.erase(goodsId);
  redraw(goodsId);
}

void DealBag::fill(Node& place, int index) {
  // The grid counts from 1, so an index equal to the number of entries is still the last one.
  if (index > std::ssize(entries_)) return void(ui::addChildEx(place, newGoodsItem(0), {0.5f, 0.5f}));
  const GoodsPtr& goods = entries_[index - 1];
  const bool offered = offered_.contains(goods->id);
  const auto tip = [this](const GoodsPtr& touched) { showTip(touched->id); };
  const auto cell = ui::addChildEx(
      place, newGoodsItem(goods, {.clickEnable = !offered, .isShowNum = true, .clickCallback = tip}),
      {0.5f, 0.5f});
  cell->setItemNum(goods->num);
  // The high order keeps the shade above the cell's own parts.
  if (offered) cell->addChild(ui::newLayer(cell->getContentSize(), {0, 0, 0, 120}), 1000);
}

void DealBag::redraw(int goodsId) {
  const auto entry = std::ranges::find(entries_, goodsId, &GoodsModel::id);
  // The id may belong to goods that were not in the bag when the copies were made; there is no
  // cell to update then.
  if (entry == entries_.end()) return ui::showTip("哇哇，数据好像异常了");
  grid_->updateCell(static_cast<int>(entry - entries_.begin()) + 1);
}

void DealBag::showTip(int goodsId) {
  const GoodsPtr held = BagModel::getInstance().getBagGoodsById(goodsId);
  if (!held) return ui::showTip("该物品已不存在");
  ui::showGoodsTip(*this, held, {.btns = {{"放 入", [this, goodsId] { offer(goodsId); }}}});
}

void DealBag::offer(int goodsId) {
  // Checked again, because the goods can leave the bag while the tip is open.
  if (!BagModel::getInstance().getBagGoodsById(goodsId)) return ui::showTip("该物品已不存在");
  // Counts what putinGoods() has recorded; requests still on their way are not in it.
  if (std::ssize(offered_) >= DealModel::mostItems) return ui::showTip("一次最多只能交易4个物品");
  ProtoManager::send(m_exchange_put_tos{.goods_id = goodsId});
}
