#include "gamecore/modules/commerce/vip/vip_new_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/commerce/vip/vip_model.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/util/strings.h"

namespace {

int lastVipLevel() { return static_cast<int>(gameconfig::superVipVO.size()) - 1; }

/// What the items would cost in the quick-buy shop, as far as it sells them.
std::int64_t regularPriceOf(const std::vector<gameconfig::Reward>& items) {
  std::int64_t price = 0;
  for (const gameconfig::Reward& item : items)
    if (const Shop2Row* offer = gameconfig::quickbuyshop2[item.item]) price += offer->price * item.num;
  return price;
}

}  // namespace

VipNewView::VipNewView(const OpenClose& how)
    : BasePanel({.title = "VIP"}),
      level_(std::clamp(how.index, 1, std::max(1, lastVipLevel()))),
      keepsFirstPage_(how.index > 0) {
  addHead();
  ui::addChildAuto(layout_, *this, ui::new9Spr("#common/panel0_2.png", {1120, 450}), "pageBg",
                   anchored(0, 0));
  for (const int step : {-1, 1})
    ui::addChildAuto(layout_, *this,
                     ui::newCustomButton({step < 0 ? "#common/arrow_left.png" : "#common/arrow_right.png"}),
                     step < 0 ? "leftBtn" : "rightBtn")
        ->onClick([this, step] {
          if (level_ + step >= 1 && level_ + step <= lastVipLevel()) updateContent(level_ + step);
        });
  ui::addChildAuto(layout_, *this, ui::newBlueButton("获  取"), "getBtn")->onClick([] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHOP_VIEW, {.index = 1});
  });

  listen(EventType::M_SUPER_VIP_INFO_TOC, [this](const m_super_vip_info_toc& record) { updateData(record); });
  Dispatcher::dispatchEvent(EventType::REQUEST_SUPER_VIP_INFO);
}

void VipNewView::addHead() {
  ui::addChildAuto(layout_, *this, ui::newSpr("#vip/vip.png"), "badge");
  current_ = ui::addChildAuto(layout_, *this, ui::newLabelAtlas(0, "number/recharge_vip_num.png", {29, 38}),
                              "level", anchored(0, 0.5f));
  bar_ = ui::addChildAuto(layout_, *this, ui::newValueBar(0, 100, {.size = {480, 24}}), "bar");
  ui::addChildAuto(layout_, *this, ui::newLabel("（1元宝 = 1成长值）", {.size = 18}), "note");
  ui::addChildAuto(layout_, *this, ui::newYellowButton("充  值"), "rechargeBtn")->onClick([] {
    OfferWidgets::openRecharge();
  });

  needLine_ = addChild(ui::newNode());
  ui::addChildAuto(layout_, needLine_, ui::newSpr("#vip/recharge_again.png"), "again");
  ui::addChildAuto(layout_, needLine_, ui::newSpr("#common/gold.png"), "gold");
  missing_ = ui::addChildAuto(layout_, needLine_, ui::newLabel("00", {.color = ui::color::green}), "missing");
  ui::addChildAuto(layout_, needLine_, ui::newSpr("#vip/raises_to.png"), "raisesTo");
  nextBadge_ = ui::addChildAuto(layout_, needLine_, ui::newSpr("#vip/mainui_vip1.png"), "nextBadge");
  atTop_ =
      ui::addChildAuto(layout_, *this, ui::newLabel("已达最高等级", {.color = ui::color::yellow}), "atTop");
  atTop_->setVisible(false);
}

void VipNewView::updateData(const m_super_vip_info_toc& record) {
  const int level = std::min(VIPModel::shownLevel(record.super_vip_level), lastVipLevel());
  const int next = std::min(level + 1, lastVipLevel());
  const std::int64_t needed = VIPModel::getSuperVipByLevel(next).needCharge;

  current_->setString(std::to_string(level));
  nextBadge_->setImage(fmt::format("#vip/mainui_vip{}.png", next));
  missing_->setString(std::max<std::int64_t>(needed - record.total_charge, 0));
  needLine_->setVisible(level < lastVipLevel());
  atTop_->setVisible(level == lastVipLevel());
  bar_->setValue(record.total_charge, static_cast<double>(needed));
  updateContent(std::exchange(keepsFirstPage_, false) ? level_ : std::max(level, 1));
}

void VipNewView::updateContent(int level) {
  level_ = level;
  const SuperVipVoRow& row = VIPModel::getSuperVipByLevel(level);
  ui::removeSelf(page_);
  page_ = addChild(ui::newNode());
  ui::addChildAuto(layout_, page_, ui::newSpr(fmt::format("#vip/vip{}.png", level)), "pageLevel");
  ui::addChildAuto(layout_, page_, ui::newSpr("#vip/privileges.png"), "pageTitle");

  Markup privileges;
  for (const std::string_view line : split(row.tequan_s5, "\n"))
    privileges += Markup::of(std::string(line)) + "<br/>"_markup;
  ui::addChildAuto(layout_, page_, ui::newScrollingText(privileges, {520, 235}, {.lineGap = 8}),
                   "privileges");
  addGift(row);
  addShowPiece(level);
}

void VipNewView::addGift(const SuperVipVoRow& row) {
  const auto items = GameUtil::getGiftItem(row.levelGift);
  const auto goods = goodsOf(items);
  for (const GoodsPtr& one : goods) one->bind = true;
  ui::addChildAuto(layout_, page_, ui::newSpr("#vip/gift.png"), "giftTitle");
  ui::addChildAuto(layout_, page_, ui::newLabelAtlas(row.vipLevel, "number/vip_number.png", {22, 30}),
                   "giftLevel");
  ui::addChildAuto(layout_, page_, newRewardRow(goods, {.width = 540}), "giftItems", anchored(0, 0.5f));

  ui::addChildAuto(layout_, page_, ui::newSpr("#vip/special_price.png"), "specialTitle");
  ui::addChildAuto(layout_, page_, ui::newMoneyLabel(Money::gold, row.giftPrice), "specialPrice");
  if (regularPriceOf(items) <= row.giftPrice) return;
  ui::addChildAuto(layout_, page_, ui::newSpr("#vip/regular_price.png"), "regularTitle");
  ui::addChildAuto(layout_, page_, ui::newMoneyLabel(Money::gold, regularPriceOf(items)), "regularPrice");
  ui::addChildAuto(layout_, page_, ui::drawLine({170, 2}, ui::color::red), "strike");
}

void VipNewView::addShowPiece(int level) {
  const VipModel::ShowPiece piece = VipModel::getVipShowInfoByLevel(level, myRole.category);
  const auto stage = ui::addChildAuto(layout_, page_, ui::newNode(), "showPiece");
  if (piece.kind == piece.ring) {
    stage->addChild(ui::newSpr(fmt::format("#vip/jiezhi_{}.png", piece.name)));
    stage->addChild(
        ui::newAnimation(ui::frames(fmt::format("#vipjiezhi/{}/{{:05}}.png", piece.name), 5), 0.1f));
  } else if (piece.kind == piece.figure) {
    const auto figure = ui::addChild(
        stage, AnimationManager::getAnimation(AnimationManager::TYPE_PLAYER, piece.name), at(0, -80));
    figure->startPlay(AnimationManager::ACTION_STAND, 5);
    figure->setScale(1.5f);
  } else if (piece.kind == piece.effect) {
    AnimationManager::showEffect(piece.name, piece.name, *stage,
                                 {static_cast<float>(piece.x), static_cast<float>(piece.y)}, {.blend = true});
  } else {
    stage->addChild(ui::newSpr("#vip/gift_chest.png"));
  }
  ui::addChildAuto(layout_, page_, ui::newSpr(fmt::format("#vip/vip_show{}.png", level)), "showName");
}
