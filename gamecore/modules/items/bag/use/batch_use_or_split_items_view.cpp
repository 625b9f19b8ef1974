/*
 * Lets the player choose how many of one stack to use at once or to split off. The constructor
 * takes the task from the opening arguments and derives the largest count from it; the use button
 * hands the chosen count to act, which makes the request and closes the window.
 */
#include "gamecore/modules/items/bag/use/batch_use_or_split_items_view.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/ui/ui.h"

BatchUseOrSplitItemsView::BatchUseOrSplitItemsView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small}) {
  if (const auto* task = how.get<BatchUseOrSplit>()) task_ = *task;
  const bool splits = task_.mode == BatchUseOrSplit::split;
  const ItemVoRow& row = *task_.goodsModel.itemConfig;
  const int stack = BagController::wholeStack(task_.goodsModel);
  // A split leaves at least one piece behind and stays within 16 bits: a stack of 40000 allows
  // 32767, and a stack of 1 allows 0, which greys the button.
  const int most = splits ? std::min<int>(stack - 1, std::numeric_limits<std::int16_t>::max()) : stack;

  ui::addDimming(*this);
  setTitleLabel(splits ? "#common/splititem.png" : "#common/batchuse.png");
  form_.add("goodsItem", newGoodsItem(std::make_shared<GoodsModel>(task_.goodsModel),
                                      {.clickEnable = true, .isShowNum = true}));
  form_.left("name", ui::newLabel(row.name, {.color = ui::goodsColor(row.color)}));
  if (!splits) form_.left("count", ui::newLabel(fmt::format("数量：{}", stack), {.size = 18}));
  const auto count = form_.add("numberSelect", ui::newNumberSelect(most, splits ? 1 : stack, {}));
  form_.add("cancelBtn", ui::newBlueButton("取 消"))->onClick([this] { onCloseClickedHandler(); });
  const auto use = form_.add("useBtn", ui::newBlueButton("使 用"));
  use->onClick([this, count] { act(count->value()); });
  use->setGrey(most < 1);
}

void BatchUseOrSplitItemsView::act(int count) {
  // The trailing () calls at once what ifStillHeld returns, and the request is made with the held
  // goods passed in, not with the copy in task_.
  BagController::ifStillHeld(task_.goodsModel, [&](const GoodsModel& held) {
    if (task_.mode == BatchUseOrSplit::split)
      Dispatcher::dispatchEvent(EventType::REQUEST_SPLIT_GOODS, {held, count});
    else
      BagController::sendUseGoodsHandler(held, count);
  })();
  onCloseClickedHandler();
}
