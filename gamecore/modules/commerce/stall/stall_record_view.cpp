/*
 * Shows the sales log and the income to be collected, both taken from the sales message in
 * StallModel. The constructor builds empty widgets, watches that message and then requests it, and
 * each arrival refills the list, the sum and the button's state.
 */
#include "gamecore/modules/commerce/stall/stall_record_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/money.h"
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/modules/commerce/stall/stall_model.h"

namespace {

// Rows count from 1, so row 1 is log_list[0]. The message is dereferenced unchecked: rows exist
// only after the watcher has sized the list from a message that arrived.
void fillSale(Node& row, int index) {
  const p_stall_log& sale = StallModel::getInstance().sales->log_list[index - 1];
  ui::addBackground(row, "#common/itemBG.png", 2);
  ui::addChild(row,
               ui::newLabel(GameUtil::getFormatDate3(sale.buy_time), {.size = 16, .color = ui::color::grey}),
               at(16, 26).anchor(0, 0.5f));
  ui::addChild(row,
               ui::newLabel(fmt::format("{} 买走了 {}*{}", sale.buyer_name, sale.buy_what, sale.buy_num),
                            {.size = 18}),
               at(210, 26).anchor(0, 0.5f));
  ui::addChild(row, ui::newMoneyLabel(Money::gold, sale.price), at(620, 26));
}

}  // namespace

StallRecordOfMyView::StallRecordOfMyView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {780, 480}, .title = "出售记录"}) {
  const ui::Form form(*this, "StallRecordOfMyView");
  const auto list =
      form.add("list", ui::newSimpleTableview({.view = {740, 338}, .cell = {740, 52}, .fill = fillSale}));
  form.left("profitTitle", ui::newLabel("待领取收益："));
  const auto profit = form.add("profit", ui::newMoneyLabel(Money::gold, 0));
  const auto fetch = form.add("fetchBtn", ui::newYellowButton("领取收益"));
  // The income is unknown until the first message, so the button starts grey.
  fetch->setGrey(true);
  fetch->onClick([] { Dispatcher::dispatchEvent(EventType::REQUEST_GET_PROFIT); });

  // The form is local to the constructor, so the handler captures the three widgets it updates.
  keep(StallModel::getInstance().sales.watch([list, profit, fetch](const m_stall_sale_info_toc& sales) {
    list->flushView(sales.log_list.size());
    profit->setMoney(sales.gold_income);
    fetch->setGrey(sales.gold_income <= 0);
  }));
  Dispatcher::dispatchEvent(EventType::REQUEST_STALL_INFO);
}
