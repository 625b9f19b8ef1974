/*
 * Shows one pack from RechargePacksModel with its rewards, its remaining time and a button whose
 * effect depends on the reward status. The constructor draws once and then redraws on each change
 * the model signals. The button's handler reads the model anew at the click, so it acts on the
 * latest pack and not on the one last drawn.
 */
#include "gamecore/modules/commerce/rechargePacks/ba_fu_bi_bei_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/pay_recommend.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_controller.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/stores/my_role.h"

BaFuBiBeiView::BaFuBiBeiView() : RechargePackFrame("BaFuBiBeiView", "2_1", "#welcome/2.png") {
  addPicture("5_1", "slogan");
  addPicture("5_4", "condition");
  form_.add("note", ui::newLabel("注：穿戴神话无转生条件限制", {.size = 18, .color = ui::color::yellow}));
  time_ = form_.add("time", ui::newLabel("", {.color = ui::color::green}));
  setCaption("14");
  funBtn_->onClick([this] { act(); });

  refreshView();
  keep(RechargePacksModel::getInstance().baFuBiBeiChanged.listen([this] { refreshView(); }));
}

void BaFuBiBeiView::refreshView() {
  const auto& pack = RechargePacksModel::getInstance().getBaFuBiBeiInfor();
  // This early return leaves the caption and the empty time as the constructor set them.
  if (!pack) return updateRewardLayer(1);  // the first pack stands in until one is offered
  const bool earned = pack->reward_status != 0;
  setCaption(earned ? "13" : "14");
  // Both ways are needed, because a later pack may turn an earned reward back into an unearned
  // one.
  earned ? GameUtil::addBigRedEffToBtn(*funBtn_) : GameUtil::removeBigRedEffFromBtn(*funBtn_);
  ui::countDownTo(*time_, pack->over_time, {.show = [](int left) {
    return left > 0 ? "剩余时间:" + GameUtil::getFormatTimes2(left) : "已结束";
  }});
  updateRewardLayer(pack->pay_id);
}

void BaFuBiBeiView::updateRewardLayer(int payId) {
  const PayRecommendRow* row = gameconfig::payRecommend[payId];
  // Empties the strip, so no goods of an earlier pack stay behind.
  if (!row) return showRewards({}, "", "");
  std::vector<GoodsPtr> goods;
  // Goods of the player's class come first, then the common ones. The order counts, since
  // showRewards matches badges and effects by position.
  for (const std::string_view cell : {classCellOf(*row, myRole.category), row->reward})
    for (const gameconfig::Braces& entry : gameconfig::braces(cell))
      if (const auto& fields = entry.items; fields.size() == 3)
        goods.push_back(goodsFrom(static_cast<int>(fields[0].number), static_cast<double>(fields[1].number),
                                  fields[2].number == 1));
  showRewards(goods, row->itemDescPic, row->itemDescPic2);
}

void BaFuBiBeiView::act() {
  const auto& pack = RechargePacksModel::getInstance().getBaFuBiBeiInfor();
  if (!pack) return;
  // A claim leaves the window open, and the model's signal redraws it; the way to the recharge
  // page closes it.
  if (pack->reward_status != 0) return RechargePacksController::m_pay_recommend_fetch_tos(pack->pay_id);
  OfferWidgets::openRecharge();
  onCloseClickedHandler();
}
