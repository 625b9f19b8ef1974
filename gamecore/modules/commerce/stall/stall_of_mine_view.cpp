/*
 * Shows the player's stall beside the goods of his bag that may be listed, and opens PutStallView
 * for whichever is chosen. The stall is read from StallModel each time, while the bag side works
 * on sellable_, a list taken at the last refresh(). Changes in either model lead to refresh(),
 * which redraws both grids. Nothing is changed here directly: a new listing shows up once the
 * server's list has reached the model.
 */
#include "gamecore/modules/commerce/stall/stall_of_mine_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/modules/commerce/stall/put_stall_view.h"
#include "gamecore/modules/commerce/stall/stall_controller.h"
#include "gamecore/modules/commerce/stall/stall_model.h"
#include "gamecore/modules/commerce/stall/stall_view.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace {

constexpr int stallSlots = 8, slotsOfEverybody = 6, bagColumns = 5, leastBagCells = 30;

// Slots count from 1; a free slot gives null. The pointer leads into the model's list, which the
// next reply replaces, so use it at once and don't keep it.
const p_stall_goods* ownListing(int slot) {
  const auto& listings = StallModel::getInstance().getMyStallGoodsList();
  return slot <= std::ssize(listings) ? &listings[slot - 1] : nullptr;
}

}  // namespace

StallOfMineView::StallOfMineView() : BaseLayer(ui::Touches::ignored, StallView::pageSize) {
  form_.corner("stallBg", ui::new9Spr("#common/panel0_2.png", {684, 516}));
  form_.corner("bagBg", ui::new9Spr("#common/panel0_2.png", {428, 516}));
  form_.add("sign", ui::newSpr("#stall/sale.png"));
  form_.add("title", ui::newSpr("#stall/saleTile.png"));
  form_.add("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(140); });

  slots_ =
      form_.add("slots", ui::newGridview({.count = stallSlots,
                                          .perLine = 2,
                                          .view = {664, 440},
                                          .item = {332, 110},
                                          .fill = [this](Node& slot, int index) { fillSlot(slot, index); }}));
  // The listing is looked up at the time of the click, so it matches the latest reply. Choosing a
  // free or locked slot does nothing.
  slots_->setSelectItemHandler([this](int index) {
    if (const p_stall_goods* listing = ownListing(index))
      PutStallView::show(
          *this, StallModel::isExpired(*listing) ? PutStallView::expired : PutStallView::onSale, *listing);
  });
  bag_ = form_.add("bag",
                   ui::newGridview({.perLine = bagColumns,
                                    .view = {405, 492},
                                    .item = {81, 82},
                                    .fill = [this](Node& place, int index) { fillBagCell(place, index); }}));
  bag_->setSelectItemHandler([this](int index) {
    // The grid is padded with empty cells, which have no goods behind them.
    if (index > std::ssize(sellable_)) return;
    const p_goods& goods = *sellable_[index - 1];
    // The bag item is dressed up as a listing with its own id and count. It has no price, so the
    // popup starts from the recommended one, if there is any.
    PutStallView::show(*this, PutStallView::unlisted, {.id = goods.id, .num = goods.num, .detail = goods});
  });

  // Draws what the models already hold, then listens, and only then asks the server, so that the
  // reply finds its listener in place.
  refresh();
  keep(StallModel::getInstance().update_m_stall_goods_list.listen([this] { refresh(); }));
  keep(BagModel::getInstance().goodsByBagPosition.listen([this] { refresh(); }));
  StallController::requestMyStall();
}

void StallOfMineView::refresh() {
  // The list must be renewed before the flush, because the bag cells are filled from it and its
  // size decides their number.
  sellable_ = StallModel::getBagGoods();
  slots_->flushView();
  // Whole rows only, and never fewer than 30 cells: 12 goods still give 6 rows of 5.
  bag_->flushView(bagColumns * GameUtil::getCountRow(
                                   std::max<int>(leastBagCells, ui::Count(sellable_.size())), bagColumns));
}

void StallOfMineView::fillSlot(Node& slot, int index) {
  ui::addBackground(slot, "#common/long_item_bg.png", 3);
  // An existing listing is shown before the lock is considered, so it stays visible in slots 7 and
  // 8 whatever the player's VIP level.
  if (const p_stall_goods* listing = ownListing(index)) {
    addStallListing(slot, *listing, false);
    if (StallModel::isExpired(*listing)) ui::addChild(slot, ui::newSpr("#stall/past.png"), at(282, 36));
    return;
  }
  ui::addChild(slot, ui::newSpr("#common/goodsBj3.png"), at(54, 55));
  // Slots 1 to 6 are open to everybody; 7 and 8 need the super VIP level from the settings and
  // otherwise show a lock.
  if (index <= slotsOfEverybody || myRole.super_vip_level >= GameUtil::miscNumber("stall_max_size_vip"))
    ui::addChild(slot, ui::newLabel("可上架", {.color = ui::color::yellow}), at(200, 55));
  else
    ui::addChild(slot, ui::newSpr("#common/lock4.png"), at(54, 55));
}

void StallOfMineView::fillBagCell(Node& place, int index) {
  // Both branches are converted to Own<Node>, as the conditional operator needs one common type.
  auto cell = index <= std::ssize(sellable_)
                  ? Own<Node>(newGoodsItem(sellable_[index - 1],
                                           {.isShowNum = true, .bgImgPath = "#common/goodsBj3.png"}))
                  : Own<Node>(ui::newSpr("#common/goodsBj3.png"));
  ui::addChildEx(place, std::move(cell), {0.5f, 0.5f})->setScale(74.0f / 80);
}
