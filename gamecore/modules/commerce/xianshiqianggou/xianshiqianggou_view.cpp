/*
 * Shows one edition's boxes as tabs and lets the player buy the one selected. The constructor
 * draws the first box from the tables and asks its shop for the live state; until the answer
 * comes, answered_ keeps the stored stock and end time unused. The answer runs refresh, which
 * shows the stock and starts the countdown. Changing the tab moves index_, on which row(), box()
 * and the purchase depend, and redraws the contents.
 */
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_events.h"
#include "gamecore/stores/my_role.h"

namespace {

std::string rushPicture(std::string_view name) { return fmt::format("#xianshiqianggou/{}.png", name); }

}  // namespace

// config_ must hold at least one box, since row() is used before the constructor ends.
XianShiQiangGouView::XianShiQiangGouView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::plain, .bgImg = rushPicture("bg"), .title = "限时抢购"}),
      config_(boxesOf(how)) {
  // The labels are blank and only set the number of tabs; the pictures from the table go on top.
  // Buttons are counted from 1, as index_ is.
  const auto tabs = form_.add("tabs",
                              ui::newTabBar({.labels = std::vector<Text>(config_.size()),
                                             .dir = ui::Dir::VER,
                                             .button = {170, 110},
                                             .off = "#common/longBtn2.png",
                                             .on = "#common/longBtn1.png",
                                             .gap = 14}),
                              anchored(0, 1));
  for (int tab = 1; const XianshiqianggouRow* box : config_)
    tabs->getButtonAtIndex(tab++)->setBtnNameImg(rushPicture(box->yeqian));
  tabs->onButtonSelectChanged([this](int index) {
    // index_ has to change before showBox, which reads the selected box through row().
    index_ = index;
    showBox();
  });

  stock_ = form_.left("stock", ui::newLabel("剩余购买数量:1"));
  form_.left("timeTitle", ui::newLabel("剩余时间:"));
  time_ = form_.left("time", ui::newLabel("", {.color = ui::color::green}));
  buyBtn_ = form_.add("buyBtn", ui::newRed3Button({}, {.nameImage = rushPicture("ljgm")}));
  buyBtn_->onClick([this] { buy(); });
  showBox();

  // Answers are also announced for the shops of other editions; those leave this window as it is.
  listen(EventType::GET_XIANSHIQIANGGOU_ITEM_INFO, [this](int shopId) {
    if (shopId == row().shopid) refresh();
  });
  ShopController::requestShopItems(row().shopid);
}

// A type of 0 is replaced by 2080. The controller's mayOpen uses the same function, so the check
// and the window look at the same list.
gameconfig::RowList<XianshiqianggouRow> XianShiQiangGouView::boxesOf(const OpenClose& how) {
  constexpr int firstEdition = 2080;
  return XianShiQiangGouModel::getXianShiQiangGouConfig(how.type != 0 ? how.type : firstEdition);
}

// Null has two meanings here: the shop has not answered since the window opened, or its answer
// does not list this box.
const XianShiQiangGouModel::Box* XianShiQiangGouView::box() const {
  return answered_ ? XianShiQiangGouModel::getInstance().getBox(row()) : nullptr;
}

void XianShiQiangGouView::showBox() {
  ui::removeSelf(contents_);
  contents_ = addChild(ui::newNode());
  form_.in(contents_).add("picture", ui::newSpr(rushPicture(row().ziyuan)));
  form_.in(contents_).add("name", ui::newLabel(row().zhanshi, {.size = 24, .color = ui::color::yellow}));
  // Without a shop row for the goods, the picture and the name still appear, but no contents and
  // no price.
  if (const Shop2Row* offer = gameconfig::shop2[row().ID]) {
    auto goods = goodsOf(GameUtil::getGiftItem(offer->typeId));
    // Sorting by typeid_ gives a fixed order, and the stable sort leaves equal items as the gift
    // lists them.
    std::ranges::stable_sort(goods, {}, [](const GoodsPtr& one) { return one->typeid_; });
    for (const GoodsPtr& one : goods) one->bind = one->itemConfig->bind;
    form_.in(contents_).centred("contents", newRewardRow(goods, {.width = 560}));
    form_.in(contents_).add("price", ui::newMoneyLabel(Money::gold, gameconfig::priceOf(*offer)));
  }
  showStock();
}

void XianShiQiangGouView::showStock() {
  if (!answered_) return;
  // A box that the shop did not list counts as sold out, so the button turns grey just as it does
  // for a stock of 0.
  const int left = box() ? box()->num : 0;
  stock_->setString(fmt::format("剩余购买数量:{}", left));
  buyBtn_->setBtnNameImg(rushPicture(left > 0 ? "ljgm" : "kgm"));
  buyBtn_->setGrey(left <= 0);
}

// answered_ comes first, because showStock and box() give nothing while it is false. The countdown
// starts only for a listed box, and the window closes when it runs out.
void XianShiQiangGouView::refresh() {
  answered_ = true;
  showStock();
  if (box())
    ui::countDownTo(*time_, box()->endTime,
                    {.show = GameUtil::getFormatTimes4, .done = [this] { onCloseClickedHandler(); }});
}

// Before the shop has answered, box() is null and a click gives only the tip. With a price of 300,
// a player with 299 gold is sent to recharge, while one with exactly 300 buys a single piece.
void XianShiQiangGouView::buy() {
  const Shop2Row* offer = gameconfig::shop2[row().ID];
  if (!box() || !offer) return ui::showTip("网络有问题");
  if (gameconfig::priceOf(*offer) > myRole.gold) return OfferWidgets::openRecharge();
  ShopController::buyGoodsHandler(row().shopid, row().ID, 1);
}
