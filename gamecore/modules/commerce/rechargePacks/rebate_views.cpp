/*
 * Fills the shared pack frame for two kinds of rebate. The one-time windows show the rewards of a
 * single fixed row, with gold packages beside them while the rebate is unfinished; the daily ones
 * choose their row anew from each record. In both kinds the frame lays out the parts,
 * RechargePacksModel holds the records, and its rebateChanged signal carries the pay type, so that
 * each window redraws for its own type alone. Claims go to the server, and the windows don't
 * change the model themselves.
 */
#include "gamecore/modules/commerce/rechargePacks/rebate_views.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animation_table.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/channel.h"
#include "gamecore/modules/commerce/recharge/recharge.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_controller.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

constexpr const char *toRecharge = "12", *toClaim = "13";

// Class goods go before the common ones, an order that the badges, the effects and
// SecondRechargeView's choice of showcase depend on.
std::vector<GoodsPtr> rebateGoods(std::string_view ofClass, std::string_view common) {
  std::vector<GoodsPtr> goods = goodsOf(GameUtil::parseReward(ofClass));
  std::ranges::copy(goodsOf(GameUtil::parseReward(common)), std::back_inserter(goods));
  return goods;
}

/// The large picture of an item as it is worn; "" for an unknown one.
std::string showcaseOf(int typeId) {
  // A sex of 0 in the table means that the item has no picture of its own per sex, so the player's
  // is used: for a player of sex 1 and the name abc the result is 1abc_1.
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  return item ? fmt::format("{}{}_1", item->sex != 0 ? item->sex : myRole.sex, item->s5picName) : "";
}

Own<Node> newGoldOffer(const PayShopGoodsRow& package) {
  const std::string money = plainNumber(RechargeController::moneyOf(package.money_fen));
  const Markup gold = HtmlUtil::image("#firstRecharge/17.png") + package.pay_gold;
  const Markup lines[] = {(Channel::isSouthAsiaGooglePlatform() ? "$" + money + "得" : money + "元得") + gold,
                          "(赠送" + gold + ")"};

  auto offer = ui::newCustomButton({"#firstRecharge/18.png"});
  // Keeps a reference to the row and not a copy, so the row must outlive the button.
  offer->onClick([&package] { RechargeController::buyGold(package.money_fen, package.pay_gold); });
  AnimationManager::showEffect("anniu_firstRecharge", "anniu_firstRecharge", *offer,
                               ui::pointIn(*offer, {0.5f, 0.5f}));
  // The exchange yields the present height and leaves 0.32 for the next round, which puts the
  // first line at 0.68 and the second at 0.32.
  for (float y = 0.68f; const Markup& line : lines)
    ui::addChildEx(*offer, ui::newHtmlLabel(line, {.size = 16, .color = ui::color::white}),
                   {0.5f, std::exchange(y, 0.32f)}, {}, anchored(0.5f, 0.5f).z(5));
  return offer;
}

}  // namespace

// Draws at once from whatever record the model holds, so a derived window is complete without
// waiting for a reply. Without a row the window still opens, but it has no rewards and its button
// has no handler.
OneTimeRebateView::OneTimeRebateView(int payType, std::string_view title, std::string_view slogan,
                                     std::string_view hint)
    : RechargePackFrame("FirstRechargeView", title, "#firstRecharge/btnimg.png"), payType_(payType) {
  addPicture(slogan, "slogan");
  addPicture("6", "rewardsTitle");
  hint_ = addPicture(hint, "hint");
  offers_ = form_.add("offers", make<ui::AutoCenterPanel>(24.0f));
  if (const PayRebateRow* row = gameconfig::payRebate2[payType][1]) {
    goods_ = rebateGoods(classCellOf(*row, myRole.category), row->reward);
    showRewards(goods_, row->itemDescPic, row->itemDescPic2);
    // Asks the model again at the click, since the reward may have been claimed after the button
    // was drawn.
    funBtn_->onClick([row] {
      if (RechargePacksModel::getInstance().canFetch(row->payType))
        RechargePacksController::m_pay_rebate_fetch_tos(row->payType, row->payId);
    });
  }

  refreshView();
  keep(RechargePacksModel::getInstance().rebateChanged.listen([this](int changed) {
    if (changed == payType_) refreshView();
  }));
}

// Called by derived constructors, when the form is ready. Without a known animation the item's
// plain picture is shown, enlarged.
void OneTimeRebateView::addShowcase(std::string_view animation, int typeId) {
  AnimationManager::showEffect("shouchong_dizuo", "shouchong_dizuo", *this, form_["pedestal"]);
  const auto stage = form_.add("showcase", ui::newNode());
  if (animation.empty() || !animationTable(animation))
    return stage->addChild(ui::newSpr(GoodsModel::getImgPathByTypeid(typeId)))->setScale(1.8f);

  // These pictures lie where a figure would wear them, so each is moved to the middle and made to fit.
  const auto picture = AnimationManager::showEffect(animation, animation, *stage);
  // A frame that starts at x -50 and is 200 wide moves to -50, and so spans -100 to 100 around the
  // stage's origin.
  const Rect frame = picture->frameRect();
  picture->setPosition(-frame.x - frame.width / 2, -frame.y - frame.height / 2);
  // Shrinks but never enlarges: a height of 480 gives 0.5, one of 200 gives 1. Scaling the stage
  // and not the picture keeps the offset above in proportion, so the picture stays centred.
  stage->setScale(240 / std::max(240.0f, frame.height));
}

// Button and hint exclude each other. A claimable reward shows the button; an unfinished rebate,
// or one without a record yet, shows the hint; in any other case neither is seen.
void OneTimeRebateView::refreshView() {
  const RechargePacksModel& model = RechargePacksModel::getInstance();
  const bool claimable = model.canFetch(payType_);
  funBtn_->setVisibleEnable(claimable);
  // It announces the offers, which come with the record.
  hint_->setVisible(!claimable && (!model.getRechargeData(payType_) || model.isUnfinished(payType_)));
  if (claimable) {
    setCaption(toClaim);
    GameUtil::addBigRedEffToBtn(*funBtn_);
  }
  flushDoubleList();
}

// Builds the offers anew each time, so the old ones are cleared before the check: once the rebate
// is no longer unfinished, the panel must end up empty.
void OneTimeRebateView::flushDoubleList() {
  offers_->clear();
  if (!RechargePacksModel::getInstance().isUnfinished(payType_)) return;
  const bool first = payType_ == ReChargePacksConstant::TYPE_SHOUCHONG;
  Ref<> last;
  for (const PayShopGoodsRow* package :
       first ? RechargePacksModel::getFirstDoubleList() : RechargePacksModel::getSecondRechargeTripleList())
    last = offers_->addNode(newGoldOffer(*package));
  // Marks the last offer of the list; with an empty list there is none to mark.
  if (last) ui::addChildEx(last, ui::newSpr("#firstRecharge/19.png"), {1, 1}, {-4, 4}, At().z(10));
}

FirstRechargeView::FirstRechargeView()
    : OneTimeRebateView(ReChargePacksConstant::TYPE_SHOUCHONG, "1", "4", "20") {
  // The thousands digit carries the class: category 2 gives 1012008.
  const int weapon = 1010008 + 1000 * myRole.category;
  addShowcase(showcaseOf(weapon), weapon);
  Dispatcher::dispatchEvent(EventType::REMOVE_FIRST_CHARGE_GUIDE);
}

SecondRechargeView::SecondRechargeView()
    : OneTimeRebateView(ReChargePacksConstant::TYPE_LIANCHONG, "2_3", "5_6_2", "20_1") {
  // The base constructor has already filled goods_, which stays empty without a rebate row. The
  // first of the goods is put on show if the item table knows it.
  if (!goods_.empty() && gameconfig::itemVO[goods_[0]->typeid_])
    addShowcase(showcaseOf(goods_[0]->typeid_), goods_[0]->typeid_);
  // The base class is listening by now, so the reply redraws the window. FirstRechargeView sends
  // no such request and relies on the record held and on later changes.
  RechargePacksController::m_pay_rebate_info_tos(ReChargePacksConstant::TYPE_LIANCHONG);
}

// Doesn't draw by itself: refreshView needs a record, so the first drawing waits for the signal
// that follows the request at the end.
DayRebateView::DayRebateView(int payType, std::string_view title, std::string_view slogan)
    : RechargePackFrame("DailyRechargeView", title, "#firstRecharge/btnimg.png"), payType_(payType) {
  addPicture(slogan, "slogan");
  if (payType == ReChargePacksConstant::TYPE_DAY_PAY)
    missing_ = form_.add("missing", ui::newLabelAtlas("", "number/daily_recharge_num.png", {26, 40}));
  GameUtil::addBigRedEffToBtn(*funBtn_);
  funBtn_->onClick([this] {
    // Null before the first record, and whenever that record leads to no row.
    if (!nowConfig_) return;
    // Unlike in the one-time windows the button stays visible, so the click must choose between
    // claiming and recharging.
    if (!RechargePacksModel::getInstance().canFetch(payType_)) return OfferWidgets::openRecharge();
    RechargePacksController::m_pay_rebate_fetch_tos(payType_, nowConfig_->payId);
  });

  keep(RechargePacksModel::getInstance().rebateChanged.listen([this](int changed) {
    if (changed == payType_) refreshView();
  }));
  RechargePacksController::m_pay_rebate_info_tos(payType);
}

// Must run only when the model has a record of this type, as the pointer is dereferenced at once;
// here the signal for that type is its one caller.
void DayRebateView::refreshView() {
  const m_pay_rebate_info_toc& record = *RechargePacksModel::getInstance().getRechargeData(payType_);
  const bool claimable = !record.can_fetch_list.empty();
  // With 2 and 3 claimable and 4 unfinished, tier 2 is shown. An unfinished tier gets its turn
  // when nothing is left to claim.
  const auto& ids = claimable ? record.can_fetch_list : record.not_finish_list;
  nowConfig_ = ids.empty() ? nullptr : gameconfig::payRebate2[payType_][ids.front()];

  setCaption(claimable ? toClaim : toRecharge);
  // The label exists for one of the two daily types. A negative rest counts as 0.
  if (missing_) missing_->setString(std::to_string(claimable ? 0 : std::max(record.need_rest_gold, 0)));
  // Without a row the goods drawn last stay in the strip.
  if (nowConfig_)
    showRewards(rebateGoods(classCellOf(*nowConfig_, myRole.category), nowConfig_->reward),
                payType_ == ReChargePacksConstant::TYPE_DAY_PAY ? "" : nowConfig_->itemDescPic,
                nowConfig_->itemDescPic2);
  else if (payType_ == ReChargePacksConstant::TYPE_DAY_PAY)
    ui::showTip("网络延迟,数据错误");
}
