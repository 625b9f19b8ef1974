/*
 * Decides what a bag cell shows and what a tap on it does, from two facts: whether its record has
 * an id, and whether its position is open. The position is judged by the caller's function if
 * there is one, otherwise by GoodsItem. A tap goes to the cell's own handler first, then to the
 * purchase of cells if the place is locked, then to the callback in the options, and last to the
 * tip. BagClassifyItem replaces the last steps and the comparison behind the arrow.
 */
#include "gamecore/modules/items/bag/bag_item.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/items/bag/bag_controller.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/owner.h"

BagItem::BagItem(GoodsPtr model, IsOpen isOpen)
    : BagItem(std::move(model), {.limUpSpr = true, .notLimLevel = true, .needRedPoint = true},
              std::move(isOpen)) {}

BagItem::BagItem(GoodsPtr model, Options options, IsOpen isOpen)
    : GoodsItem(std::move(model), std::move(options)), isOpen_(std::move(isOpen)) {
  // The arrow depends on what is worn.
  const auto compareAgain = [this] {
    // Only equipment is rebuilt, since other items are not compared with what is worn.
    if (getModel()->isEquipGoods()) createAndRemove();
  };
  keep(EventType::ROLE_EQUIP_LOADED.listen(compareAgain));
  keep(EventType::ROLE_EQUIP_UNLOADED.listen(compareAgain));
}

bool BagItem::isOpen() const {
  // A cell with an item does not ask isOpen_, so an item stays reachable whatever the caller's
  // function says of its position.
  return getModel()->id != 0 || !isOpen_ ? GoodsItem::isOpen() : isOpen_(getModel()->position);
}

void BagItem::isTouchEnable() {
  const bool filled = getModel()->id != 0;
  // A locked cell has to take taps although it is empty, or it could not offer to open itself.
  setClickEnable(filled || !isOpen());
  options().isShowNum = filled;
}

std::string BagItem::getImgPath() const {
  if (getModel()->id != 0 || getModel()->isRecord) return getModel()->getImgPath();
  return isOpen() ? "" : lockImage();
}

void BagItem::clickedHandler() {
  if (handler_) return notify(handler_, getModel());
  if (!isOpen()) return offerToOpen();
  if (options().clickCallback) return notify(options().clickCallback, getModel());
  showTip();
}

void BagItem::showTip() {
  ui::showGoodsTip(ui::windowOf(*this), snapshot(*getModel()), {.place = GoodsPlace::inbag});
}

void BagItem::offerToOpen() {
  const BagModel& bag = BagModel::getInstance();
  // Buys everything up to the tapped lock: with 50 cells open, a tap on cell 53 asks for 3.
  const int cells = getModel()->position - bag.getOpenedBagItemCount();
  const BagModel::GridCost cost = bag.getOpenGridCost(cells);
  ui::createAlertView(
      ui::windowOf(*this),
      {.desc = cellExtensionQuestion(cells, cost.items, cost.gold, "背包扩展格", "背包扩展格"),
       .btns = {{}, {.work = [cells] { BagController::sendOpenBagGridHandler(cells); }}},
       .size = {460, 246}});
}

void BagClassifyItem::showTip() { ui::showGoodsTip(ui::windowOf(*this), snapshot(*getModel())); }

bool BagClassifyItem::isBetter() const {
  const GoodsModel& goods = *getModel();
  const int wearer = goods.itemConfig->category_limit;
  // A limit of 0 fits every category; a piece meant for another category is not marked, however
  // strong it is.
  if (!goods.isEquipGoods() || (wearer != 0 && wearer != DataGlobal.myCategory)) return false;
  const auto worn = RoleModel::getInstance().getEquipModelsOnSameLoadposition(goods);
  // An empty place on the body makes any fitting piece better. Otherwise the first worn piece is
  // the measure, and equal combat power is not enough.
  return worn.empty() || goods.itemConfig->combatPower > worn.front()->itemConfig->combatPower;
}

Markup cellExtensionQuestion(int cells, int items, int gold, std::string_view item,
                             std::string_view freeItem) {
  return markup(
      "立即扩展{}格子,<br/>将消耗{}{}或者花费{}元宝<br/>{}", cells, items, item, gold,
      HtmlUtil::font(fmt::format("(完成每日充值即可免费领取{}哦！)", freeItem), ui::color::red, 18));
}
