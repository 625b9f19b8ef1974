/*
 * Lists the stones that can be exchanged, with the essence needed and owned, and sends the
 * exchange for a chosen row. The rows come from GodStoneModel::getStoneMax(), first as the member
 * is initialised and then in refresh(), which runs after a successful deal or a change of essence.
 * fill() draws a row and decides on its button, which leads to exchange(); that asks the player
 * first if a stone is to be replaced.
 */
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
  list_ = form_.add(
      "list", ui::newSimpleTableview({.count = rows_.size(),
                                      .view = {770, 395},
                                      .cell = {750, 113},
                                      .fill = [this](Node& cell, int index) { fill(cell, rows_[index - 1]); },
                                      .highlight = ui::selectionFrame()}));
  listen(EventType::EXCHANGE_NPC_DEAL_SUCCESS, [this] { refresh(); });
  listen(EventType::ROLE_ESSENCE_CHANGED, [this] { refresh(); });
}

void GodStoneExchangePanel::refresh() {
  // The rows are replaced before the list is flushed, since filling a cell reads rows_ by its
  // index and the count must match.
  rows_ = GodStoneModel::getStoneMax();
  list_->flushView(rows_.size());
}

void GodStoneExchangePanel::fill(Node& cell, const GodStoneModel::Exchange& row) {
  using Part = ui::MultiLabel::Part;
  using ui::color::white, ui::color::yellow;
  const GodStoneModel::Cost cost = GodStoneModel::getCost(row);
  // From stage 2 on, the stone of the stage before is part of the price, and its type is one below
  // that of the row. At stage 1 or at the maximum no stone is named, and the last two parts of the
  // text stay empty.
  const bool handsIn = row.stage() > 1 && !row.isMax;
  ui::addBackground(cell, "#common/itemBG.png", 2);
  form_.in(cell).centred("icon", newGoodsItem(row.typeId, 0, {.clickEnable = true}));
  form_.in(cell).left("name", GrowthWidgets::newItemName(row.typeId));
  form_.in(cell).left("needed",
                      ui::newMultiLabel({.size = 18, .color = yellow}, Part{"需要: "},
                                        Part{cost.needed, GameUtil::enoughColor(cost.owned, cost.needed)},
                                        Part{cost.essence}, Part{handsIn ? "+" : "", white},
                                        Part{handsIn ? GameUtil::getItemName(row.typeId - 1) : ""}));
  form_.in(cell).left("owned", ui::newMultiLabel({.size = 18, .color = yellow}, Part{"储量: "},
                                                 Part{cost.owned, white}, Part{cost.essence}));

  // A row at the maximum shows a text in place of the button. A row that is not at the maximum but
  // needs no essence gets neither.
  if (row.isMax) {
    form_.in(cell).centred("button",
                           ui::newLabel("宝石已达到最高等级", {.size = 18, .color = ui::color::green}));
  } else if (cost.needed > 0) {
    const auto button =
        form_.in(cell).add("button", ui::newBlueButton({}, {.nameImage = "#common/exchange.png"}));
    // With 80 owned and 100 needed the button is grey; exactly 100 is enough.
    button->setGrey(cost.owned < cost.needed);
    // The row is captured by value, because refresh() replaces rows_ and a reference into it would
    // dangle.
    button->onClick([this, row] { exchange(row); });
  }
}

void GodStoneExchangePanel::exchange(const GodStoneModel::Exchange& row) {
  // A worn stone ends here with a tip, before anything is asked or sent.
  if (row.isEquipped) return ui::showTip("神石只有在背包，才能兑换");
  const auto deal = [typeId = row.typeId] { ExchangeShopController::m_exchange_npc_deal_tos(typeId); };
  // The first stage takes no stone from the player, so the deal is sent without the question
  // below.
  if (row.stage() == 1) return deal();
  ui::confirm(*this, "进行兑换将把当前的神石替换为下一阶段的神石？", deal, "stoneExchange");
}
