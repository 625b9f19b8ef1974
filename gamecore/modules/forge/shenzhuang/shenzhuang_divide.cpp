/*
 * Lists the myth items of the bag, with a button on each row that sends that one item off to be
 * broken down. The click leaves the list as it is: the row goes when the bag changes, the store
 * updates its index and SHENZHUANG_BAG_EQUIP_CHANGE makes updateTableView copy that index again.
 */
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_events.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_model.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_view.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/ui/empty_hint.h"

using namespace ForgeWidgets;

ShenzhuangDivide::ShenzhuangDivide()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {510, 490}, .title = "获得神话碎片"}) {
  ui::addDimming(*this, 200);
  ui::closeOnTouchOutside(*this);
  form_.corner("divideBg", ui::new9Spr("#common/middleBj.png", {474, 418}));
  // The table counts cells from 1, so cell 1 shows `items_[0]`.
  const auto fillCell = [this](Node& cell, int index) {
    const auto& [id, type] = items_[static_cast<std::size_t>(index) - 1];
    fill(cell, id, *type);
  };
  list_ = form_.add("divideList",
                    ui::newSimpleTableview({.view = {460, 405}, .cell = {460, 90}, .fill = fillCell}));
  listen(EventType::SHENZHUANG_BAG_EQUIP_CHANGE, [this] { updateTableView(); });
  updateTableView();
}

void ShenzhuangDivide::updateTableView() {
  const BagFamily& inBag = ShenzhuangModel::getInstance().getShenzhuang();
  // The vector gives fillCell access by index, which the map lacks. It must be filled before
  // flushView draws from it.
  items_.assign(inBag.begin(), inBag.end());
  list_->flushView(items_.size());
  ui::hintIfEmpty(*list_, "暂无可分解的神话装备");
}

void ShenzhuangDivide::fill(Node& cell, int goodsId, const ItemVoRow& type) {
  ui::addBackground(cell, "#common/itemBG.png", 1);
  form_.in(cell).add("divideIcon", newGoodsItem(type.typeid_, 0, {.bgImgPath = "#common/goodsBj2.png"}),
                     byMiddle);
  form_.in(cell).add("divideName", newItemLabel(type.typeid_), byLeft);
  const EquipRecycleRow* row = gameconfig::equipRecycle[type.typeid_];
  // The last number of the reward is the amount: numbers 5 and 20 would show x20. Without a row or
  // a reward the line is left out.
  if (const auto reward = gameconfig::numbers(row ? row->reward : ""); !reward.empty())
    form_.in(cell).add("divideGain",
                       ui::newLabel(fmt::format("分解获得：神话碎片x{}", reward.back()), {.size = 18}),
                       byLeft);
  const auto button = form_.in(cell).add("divideBtn", ui::newBlueButtonSmall("分 解"));
  button->redPoint().show(true);
  // The item's id is captured, not its index, which shifts when the list is rebuilt.
  button->onClick([goodsId] { BagController::sendEquipsHandler({goodsId}); });
}
