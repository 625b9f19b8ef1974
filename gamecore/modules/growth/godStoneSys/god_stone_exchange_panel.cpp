#include "gamecore/modules/growth/godStoneSys/god_stone_exchange_panel.h"

#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/selection.h"

GodStoneExchangePanel::GodStoneExchangePanel()
    : BasePanel(
          {.style = ui::PanelStyle::medium, .size = {810, 485}, .titleImg = "#common/godStoneTitle.png"}) {
  ui::addDimming(*this);
  list_ = ui::addChildAuto(
      layout_, *this,
      ui::newSimpleTableview({.count = rows_.size(),
                              .view = {770, 395},
                              .cell = {750, 113},
                              .fill = [this](Node& cell, int index) { fill(cell, rows_[index - 1]); },
                              .highlight = ui::selectionFrame()}),
      "list");
  listen(EventType::EXCHANGE_NPC_DEAL_SUCCESS, [this] { refresh(); });
  listen(EventType::ROLE_ESSENCE_CHANGED, [this] { refresh(); });
}

void GodStoneExchangePanel::refresh() {
  rows_ = GodStoneModel::getStoneMax();
  list_->flushView(rows_.size());
}

void GodStoneExchangePanel::fill(Node& cell, const GodStoneModel::Exchange& row) {
  using Part = ui::MultiLabel::Part;
  using ui::color::white, ui::color::yellow;
  const GodStoneModel::Cost cost = GodStoneModel::getCost(row);
  const bool handsIn = row.stage() > 1 && !row.isMax;
  ui::addBackground(cell, "#common/itemBG.png", 2);
  ui::addChildAuto(layout_, cell, newGoodsItem(row.typeId, 0, {.clickEnable = true}), "icon",
                   anchored(0.5f, 0.5f));
  ui::addChildAuto(layout_, cell, GrowthWidgets::newItemName(row.typeId), "name", anchored(0, 0.5f));
  ui::addChildAuto(layout_, cell,
                   ui::newMultiLabel({.size = 18, .color = yellow}, Part{"需要: "},
                                     Part{cost.needed, GameUtil::enoughColor(cost.owned, cost.needed)},
                                     Part{cost.essence}, Part{handsIn ? "+" : "", white},
                                     Part{handsIn ? GameUtil::getItemName(row.typeId - 1) : ""}),
                   "needed", anchored(0, 0.5f));
  ui::addChildAuto(layout_, cell,
                   ui::newMultiLabel({.size = 18, .color = yellow}, Part{"储量: "}, Part{cost.owned, white},
                                     Part{cost.essence}),
                   "owned", anchored(0, 0.5f));

  if (row.isMax) {
    ui::addChildAuto(layout_, cell,
                     ui::newLabel("宝石已达到最高等级", {.size = 18, .color = ui::color::green}), "button",
                     anchored(0.5f, 0.5f));
  } else if (cost.needed > 0) {
    const auto button = ui::addChildAuto(
        layout_, cell, ui::newBlueButton({}, {.nameImage = "#common/exchange.png"}), "button");
    button->setGrey(cost.owned < cost.needed);
    button->onClick([this, row] { exchange(row); });
  }
}

void GodStoneExchangePanel::exchange(const GodStoneModel::Exchange& row) {
  if (!guard_.admits(row.typeId)) return;
  if (row.isEquipped) return ui::showTip("神石只有在背包，才能兑换");
  const auto deal = [typeId = row.typeId] { ExchangeShopController::m_exchange_npc_deal_tos(typeId); };
  if (row.stage() == 1) return deal();
  ui::confirm(*this, "进行兑换将把当前的神石替换为下一阶段的神石？", deal, "stoneExchange");
}
