/*
 * Runs the bag window and keeps its pages, capacity and red points in step with BagModel through
 * listeners. The tab in kind_ is the filter handed to the model; it is set again when goods change
 * and taken off on exit. Taps on cells come back through the model's bag_Item_Click and lead to a
 * tip, an offer of cells or, beside the depot, a wait for a second tap. One side panel at a time,
 * shop or depot, stands at the right edge while the window shifts left for it.
 */
#include "gamecore/modules/items/bag/views/bag_view.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/common/money.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/views/bag_extension_dialog.h"
#include "gamecore/modules/items/bag/views/carried_shop.h"
#include "gamecore/modules/items/depot/depot_events.h"
#include "gamecore/ui/hosted_page.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size bagWindowSize = {455, 631};

bool wantsToBeUsed(const GoodsModel& goods) { return goods.itemConfig->red_in_bag == 1; }

void putInDepot(const GoodsModel& held) {
  Dispatcher::dispatchEvent(EventType::REQUEST_PUT_DEPOT, BagItem::snapshot(held));
}

}  // namespace

BagView::BagView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::plain,
                 .size = bagWindowSize,
                 .bgImg = "#common/panel.png",
                 .title = "背 包"}) {
  openClassName = "bb";
  // The model gets its filter first, because the pages below ask it for their number.
  bag_.setBagShowGoods(kind_);
  tabs_ = form_.centred("tabs", ui::newTabBar({.labels = {"全部", "装备", "道具"},
                                               .button = {130, 42},
                                               .off = "#bag/7.png",
                                               .on = "#bag/6.png",
                                               .redPoint = [this](int tab) {
                                                 // Of the three tabs just the one for props can have
                                                 // a red point, while some item in the bag has
                                                 // red_in_bag set to 1.
                                                 return tab == BagModel::PROP_VIEW &&
                                                        !bag_.getAllBagGoods(wantsToBeUsed).empty();
                                               }}));
  form_.add("pagesBg", ui::new9Spr("#common/middleBj.png", {416, 350}));
  pages_ =
      form_.add("pages", make<CellPages>(BagPageItem::shape, bag_.getNowPageNum(), BagPageItem::createNode));
  form_.add("capacityTitle", ui::newLabel("容量"));
  capacity_ = form_.add("capacity", ui::newLabel("", {.color = ui::color::green}));
  const auto addBtn = form_.add("addBtn", ui::newCustomButton({"#common/add_pressed.png"}));
  form_.add("money", ui::newMoneyBar({Money::gold, Money::bgold, Money::silver, Money::bsilver},
                                     {.gap = 125, .label = {.size = 18}}));
  const auto tidyBtn = form_.add("tidyBtn", ui::newBlueButton("整 理"));
  shopBtn_ = form_.add("shopBtn", ui::newBlueButton("商 店"));
  recycleBtn_ = form_.add("recycleBtn", ui::newBlueButton("回 收"));
  showCapacity();
  showRedPoints();

  tabs_->onButtonSelectChanged([this](int tab) { selectKind(static_cast<BagModel::View>(tab)); });
  addBtn->onClick([this] {
    if (mayBuyCells()) showBagExtensionDialog(*this);
  });
  tidyBtn->onClick([] { BagController::sendTidyBag(); });
  shopBtn_->onClick([this] { toggleShop(); });
  recycleBtn_->onClick([] { Dispatcher::dispatchEvent(EventType::BAG_RONGLIAN); });

  keep(bag_.goodsByBagPosition.listen([this] { goodsChanged(); }));
  keep(bag_.bag_Item_Click.listen([this](const GoodsPtr& cell) { cellClicked(*cell); }));
  listen(EventType::BAG_SIZE_CHANGE, [this] { sizeChanged(); });
  listen(EventType::BAG_IS_FULL_WARN, [this] { showRedPoints(); });
  listen(EventType::QIPAO_TIPS_BAG, [this] { showRedPoints(); });
  keep(MainUIModel::getInstance().p_actor_buffs.listen([this] { showRedPoints(); }));
  listen(EventType::BAG_USED_GOODS_SUCC, [](const m_item_use_toc& reply, std::optional<int> position) {
    if (position) BagController::playUseGoodsViewEffect(reply.type_id);
  });

  if (how.type == openDepot)
    showSide(Side::depot, ui::newHostedPage(EventType::OPEN_CLOSE_DEPOT_BAG_VIEW, {}, depotPageSize));
}

void BagView::onEnter() {
  BasePanel::onEnter();
  bag_.bagViewOpened = true;
}

void BagView::onExit() {
  BasePanel::onExit();
  // The model is shared and outlives the window, so the filter of the last tab must not stay in
  // it.
  bag_.setBagShowGoods(BagModel::ALL_CELLS);
  bag_.bagViewOpened = false;
}

bool BagView::onTouchBegan(const Touch& touch) {
  const float beside = sidePanel_ ? sidePanel_->getContentSize().width : 0;
  // The side panel widens the area to the right: with the shop, 354 wide, it reaches from 0 to
  // 809. Node space moves with the window, so the shift needs no correction.
  const Rect area = {0, 0, bagWindowSize.width + beside, bagWindowSize.height};
  if (!area.contains(convertToNodeSpace(touch.location))) onCloseClickedHandler();
  return true;
}

// --- Following the bag ---

void BagView::showCapacity() {
  const int open = bag_.getOpenedBagItemCount();
  // Used cells over open ones: with 40 open and 12 of them free it reads 28/40.
  capacity_->setString(fmt::format("{}/{}", open - bag_.getRemainingSpace(), open));
}

void BagView::showRedPoints() {
  constexpr int nearlyFull = 5;
  shopBtn_->redPoint().show(CarriedShop::lacksPotions() || CarriedShop::lacksHealthStone());
  recycleBtn_->redPoint().show(bag_.getRemainingSpace() < nearlyFull);
  tabs_->updateRedPoints();
}

// The filter changes before the pages are flushed, so they are drawn from the new list, beginning
// with page 1.
void BagView::selectKind(BagModel::View kind) {
  bag_.setBagShowGoods(kind_ = kind);
  pages_->jumpToPage(1);
  pages_->flushView();
}

void BagView::goodsChanged() {
  showCapacity();
  bag_.setBagShowGoods(kind_);
}

void BagView::sizeChanged() {
  goodsChanged();
  // The number of pages may have changed too, so it is passed on, after goodsChanged() has set the
  // filter again.
  pages_->flushView(bag_.getNowPageNum());
}

// --- Taps on cells ---

void BagView::cellClicked(const GoodsModel& cell) {
  // Id 0 marks a cell without goods, whether open or locked; offerCellsUpTo() makes no offer for
  // an open one.
  if (cell.id == 0)
    offerCellsUpTo(cell.position);
  else if (side_ == Side::depot)
    depotCellClicked(cell);
  else
    ui::showGoodsTip(*this, BagItem::snapshot(cell), {.place = GoodsPlace::inbag});
}

// Acts 0.3 seconds after the last tap, which leaves time for a second one. A tap on B soon after
// one tap on A drops A, but after two taps on A it first carries out the storing of A. A third tap
// on the same item just starts the wait again.
void BagView::depotCellClicked(const GoodsModel& cell) {
  const bool again = depotClick_.item && depotClick_.item->id == cell.id;
  // The old timer has to go before depotClick_ is replaced, or it would finish the new click too
  // early.
  stopTimer(depotClick_.wait);
  if (!again && depotClick_.twice) finishDepotClick();
  depotClick_ = {
      .item = BagItem::snapshot(cell), .twice = again, .wait = after(0.3f, [this] { finishDepotClick(); })};
}

void BagView::finishDepotClick() {
  const DepotClick click = std::exchange(depotClick_, {});
  // The goods may have left the bag during the wait, so they are looked up again by id.
  const GoodsPtr held = bag_.getBagGoodsById(click.item->id);
  if (!held) return;
  if (click.twice) return putInDepot(*held);
  ui::showGoodsTip(*this, click.item,
                   {.btns = {{"存入", BagController::ifStillHeld(*held, putInDepot)}, {"取消", [] {}}}});
}

bool BagView::mayBuyCells() const {
  const bool may = bag_.getOpenedBagItemCount() < bag_.getMaxOpenNum();
  if (!may) ui::showTip("已达到最大格子数");
  return may;
}

// A tap on a locked cell offers it together with the locked ones before it. With 40 cells open, a
// tap on cell 45 offers 5; if the limit is 43, it offers 3.
void BagView::offerCellsUpTo(int position) {
  if (!mayBuyCells() || bag_.isBagItemOpen(position)) return;
  // Extra cells can leave locks on the last page that nobody sells.
  const int count = std::min(position, bag_.getMaxOpenNum()) - bag_.getOpenedBagItemCount();
  const Markup price = HtmlUtil::font(fmt::format("{}元宝", bag_.getPriceByAddNum(count)), "#ff0000", 18);
  ui::confirm(*this, markup("是否花费{}开启{}个格子?", price, count),
              [count] { BagController::sendOpenBagGridHandler(count); });
}

// --- Side panels ---

void BagView::toggleShop() {
  if (sidePanel_ && !sidePanel_->isVisible()) return;  // it is still sliding in
  // From the depot the button also leads to the shop, which then takes the depot's place.
  if (side_ == Side::shop)
    showSide(Side::none, nullptr);
  else
    showSide(Side::shop, make<CarriedShop>());
}

void BagView::showSide(Side side, Own<Node> panel) {
  // Half of the shop's width of 354, so window and shop together keep the middle that the window
  // had alone.
  constexpr float aside = 177;
  side_ = side;
  ui::removeSelf(sidePanel_);
  if (panel) {
    // Hidden until the slide has ended; toggleShop() also reads this as the sign that a slide is
    // under way.
    panel->setVisible(false);
    const float margin = (bagWindowSize.height - panel->getContentSize().height) / 2;
    sidePanel_ = ui::addChild(*this, std::move(panel), at(bagWindowSize.width, margin));
  }
  // Moves by the difference to the shift already made. From x = 300 a shift of 177 leads to 123,
  // and a shift of 0 leads back to 300.
  const auto slide = [this](float shift) {
    setPositionX(getPositionX() + std::exchange(shift_, shift) - shift);
  };
  // Cuts off an unfinished slide. shift_ holds how far it got, so the next one goes on from there
  // without a jump.
  stopAllActions();
  runAction(
      action::sequence(action::progress(0.1f, shift_, sidePanel_ ? aside : 0, slide), action::call([this] {
                         if (sidePanel_) sidePanel_->setVisible(true);
                       })));
}
