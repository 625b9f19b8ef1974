/*
 * Builds the page of gold packages. The constructor sets up the grid, listens for the shop list
 * and then asks for it; the reply is sorted by ingots and fill() draws a cell for each package.
 * Tags are worked out anew on each fill, so flushing the grid is enough when the rebates change or
 * the spring offer ends. A click hands the package to RechargeController::buyGold.
 */
#include "gamecore/modules/commerce/recharge/views/gold_buy_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/recharge/recharge_controller.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/recharge/views/recharge_view.h"
#include "gamecore/modules/commerce/recharge/views/vip_progress.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/util/strings.h"

namespace {

void addPackageTags(Node& cell, int gold) {
  const RechargePacksModel& packs = RechargePacksModel::getInstance();
  const auto tag = [&](std::string_view image, float x) {
    ui::addChild(cell, ui::newSpr(image), at(x, 176));
  };
  // The spring tag excludes all the others. Otherwise the recommended tag at x 213 may stand
  // beside a double or triple tag, which share x 44 and so exclude each other.
  if (packs.isHaveDoubleOfChunJie(gold)) return tag("#goldBuy/newyear_tag.png", 44);
  if (packs.earnsRecommendedPack(gold)) tag("#goldBuy/18.png", 213);
  if (packs.goldItemIsDouble(gold))
    tag("#goldBuy/mutiple_tag.png", 44);
  else if (packs.goldItemIsTriple(gold))
    tag("#goldBuy/mutiple_tag2.png", 44);
}

/// A package that the pictures do not know yet is written out.
Own<Node> newGoldAmount(int gold) {
  const std::string image = fmt::format("#goldBuy/gold{}.png", gold);
  if (engine::pictureExists(image)) return ui::newSpr(image);
  return ui::newLabel(fmt::format("{}元宝", gold), {.size = 24, .color = ui::color::yellow, .stroke = true});
}

}  // namespace

GoldBuyView::GoldBuyView(RechargeView& parent) : BaseLayer(ui::Touches::ignored, {1120, 560}) {
  RechargePacksModel& packs = RechargePacksModel::getInstance();
  packs.setChunjieDoubleList();
  ui::addBackground(*this, "#goldBuy/bg.png");
  // The click keeps a reference to the parent, so this page must not outlive its window.
  form_.add("progress", make<VipProgress>())->badge()->onClick([&parent] { parent.goVipView(); });
  grid_ =
      form_.add("packages", ui::newGridview({.perLine = 4,
                                             .view = {1064, 440},
                                             .item = {266, 211},
                                             .fill = [this](Node& place, int index) { fill(place, index); },
                                             .scrollBar = true}));
  addSpringOffer();

  listen(EventType::M_QQGOLD_SHOP_LIST_TOC, [this](const std::vector<p_payshop_goods>& packages) {
    packages_ = packages;
    // The sort is stable, so packages with equal ingots keep the server's order.
    std::ranges::stable_sort(packages_, {}, &p_payshop_goods::gold);
    grid_->flushView(packages_.size());
  });
  keep(packs.rebateChanged.listen([this] { grid_->flushView(); }));
  Dispatcher::dispatchEvent(EventType::REQUEST_SUPER_VIP_INFO);
  // The request follows the listener above, so the reply finds the grid ready and the handler in
  // place.
  RechargeController::requestGoldShopList();
  // Called for its effect: while the first-recharge offer runs, this raises the event for its
  // window. The result is not needed, as this page is built either way.
  RechargeView::divertsToFirstRecharge(RechargeTab::gold);
}

void GoldBuyView::addSpringOffer() {
  const std::int64_t end = RechargePacksModel::getInstance().getChunJieDoubleTime();
  // An end time that is zero or already past adds no banner and starts no countdown.
  if (end <= GameGlobal.serverTime) return;
  const auto offer = addChild(ui::newNode());
  form_.in(offer).add("spring", ui::newSpr("#goldBuy/newyeardesc.png"));
  const auto time = form_.in(offer).add("springTime", ui::newLabel("", {.color = ui::color::green}));
  // At the end the banner is hidden and the cells are refilled, so that their tags are asked of
  // the model again.
  ui::countDownTo(*time, end, {.show = GameUtil::getFormatTimes, .done = [this, offer] {
                                 offer->setVisible(false);
                                 grid_->flushView();
                               }});
}

void GoldBuyView::fill(Node& place, int index) {
  // The grid counts from 1, the vector from 0. The package is copied because the click handler may
  // run after a new list has replaced packages_.
  const p_payshop_goods package = packages_[index - 1];
  const auto cell = ui::addChildEx(
      place, ui::newCustomButton({"#goldBuy/itemBg.png"}, {}, {.box = {257, 207}}), {0.5f, 0.5f});
  cell->onClick([package] { RechargeController::buyGold(package.money_fen, package.gold); });
  // The picture follows the place in the sorted list, not the package: the one with the fewest
  // ingots gets good_1.png.
  ui::addChild(cell, ui::newSpr(fmt::format("#goldBuy/good_{}.png", index)), at(128, 138));
  ui::addChild(cell, newGoldAmount(package.gold), at(128, 76));

  const bool dollars = Channel::isSouthAsiaGooglePlatform();
  ui::addChild(cell, ui::new9Spr("#common/btn_red_2.png", {150, 40}), at(128, 34));
  // The label uses the same conversion as buyGold(), so both name one price: 3000 is 30 yuan or 3
  // dollars.
  const auto price = ui::addChild(
      cell,
      ui::newLabel((dollars ? "$" : "￥") + plainNumber(RechargeController::moneyOf(package.money_fen)),
                   {.size = 22, .color = dollars ? ui::color::orange : ui::color::white}),
      at(128, 34));
  ui::setStroke(*price, {92, 37, 0});
  addPackageTags(*cell, package.gold);
}
