/*
 * Draws the VIP window in two parts that change separately: a head with the player's own progress,
 * and a page for one level that can be turned. A record, stored or newly arrived, goes through
 * updateData, which refreshes the head and calls updateContent only when the player's own level
 * has changed. The arrows call updateContent directly. It throws the old page node away and builds
 * a new one with the privileges, the gift and the show piece.
 */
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

// Levels are counted from a row for level 0, so 11 rows mean that 10 is the highest; an empty
// table gives -1.
int lastVipLevel() { return static_cast<int>(gameconfig::superVipVO.size()) - 1; }

/// What the items would cost in the quick-buy shop, as far as it sells them.
std::int64_t regularPriceOf(const std::vector<gameconfig::Reward>& items) {
  // Two items at 50 and one at 30 make 130. An item without a quick-buy offer adds nothing, so the
  // sum can fall below the worth of the whole gift.
  std::int64_t price = 0;
  for (const gameconfig::Reward& item : items)
    if (const Shop2Row* offer = gameconfig::quickbuyshop2[item.item]) price += offer->price * item.num;
  return price;
}

}  // namespace

// Index 0 means that the opener chose no page: level_ becomes 1 and keepsFirstPage_ false. The
// inner max keeps the upper bound from falling below the lower one, which std::clamp requires,
// even when the table has no rows.
VipNewView::VipNewView(const OpenClose& how)
    : BasePanel({.title = "VIP"}),
      level_(std::clamp(how.index, 1, std::max(1, lastVipLevel()))),
      keepsFirstPage_(how.index > 0) {
  addHead();
  form_.corner("pageBg", ui::new9Spr("#common/panel0_2.png", {1120, 450}));
  for (const int step : {-1, 1})
    form_
        .add(step < 0 ? "leftBtn" : "rightBtn",
             ui::newCustomButton({step < 0 ? "#common/arrow_left.png" : "#common/arrow_right.png"}))
        ->onClick([this, step] {
          // A step that would leave the range from 1 to the last level is ignored. Level 0 has no
          // page.
          if (level_ + step >= 1 && level_ + step <= lastVipLevel()) updateContent(level_ + step);
        });
  form_.add("getBtn", ui::newBlueButton("获  取"))->onClick([] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHOP_VIEW, {.index = 1});
  });

  // The flag is cleared after updateData, so a page chosen by the opener also survives the first
  // reply. From then on a change of the player's level turns the page to that level.
  listen(EventType::M_SUPER_VIP_INFO_TOC, [this](const m_super_vip_info_toc& record) {
    updateData(record);
    keepsFirstPage_ = false;
  });
  // The stored record fills the window at once and the request then brings a fresh one. As
  // ownLevel_ starts at -1, a first level of 0 or more always builds a page.
  updateData(VIPModel::getInstance().getVipInfo());
  Dispatcher::dispatchEvent(EventType::REQUEST_SUPER_VIP_INFO);
}

void VipNewView::addHead() {
  form_.add("badge", ui::newSpr("#vip/vip.png"));
  current_ = form_.left("level", ui::newLabelAtlas(0, "number/recharge_vip_num.png", {29, 38}));
  bar_ = form_.add("bar", ui::newValueBar(0, 100, {.size = {480, 24}}));
  form_.add("note", ui::newLabel("（1元宝 = 1成长值）", {.size = 18}));
  form_.add("rechargeBtn", ui::newYellowButton("充  值"))->onClick([] { OfferWidgets::openRecharge(); });

  // The parts of this line share one node, so that updateData can hide them together at the top
  // level.
  needLine_ = addChild(ui::newNode());
  form_.in(needLine_).add("again", ui::newSpr("#vip/recharge_again.png"));
  form_.in(needLine_).add("gold", ui::newSpr("#common/gold.png"));
  missing_ = form_.in(needLine_).add("missing", ui::newLabel("00", {.color = ui::color::green}));
  form_.in(needLine_).add("raisesTo", ui::newSpr("#vip/raises_to.png"));
  nextBadge_ = form_.in(needLine_).add("nextBadge", ui::newSpr("#vip/mainui_vip1.png"));
  atTop_ = form_.add("atTop", ui::newLabel("已达最高等级", {.color = ui::color::yellow}));
  atTop_->setVisible(false);
}

// The head is refreshed for every record, the page only when ownLevel_ changes. If the opener
// asked for page 5 and the player is at level 3, the first call builds page 5; a later rise to 4,
// once the flag is cleared, builds page 4. Level 0 shows page 1.
void VipNewView::updateData(const m_super_vip_info_toc& record) {
  const int level = std::min(VIPModel::shownLevel(record.super_vip_level), lastVipLevel());
  // At level 3 of 10 the next level is 4. At level 10 it stays 10, so the lookup and the badge
  // stay within the table and the bar is measured against the last level's own charge.
  const int next = std::min(level + 1, lastVipLevel());
  const std::int64_t needed = VIPModel::getSuperVipByLevel(next).needCharge;

  current_->setString(std::to_string(level));
  nextBadge_->setImage(fmt::format("#vip/mainui_vip{}.png", next));
  // With 1000 needed and 1200 charged the difference would be negative, so it is held at 0.
  missing_->setString(std::max<std::int64_t>(needed - record.total_charge, 0));
  needLine_->setVisible(level < lastVipLevel());
  atTop_->setVisible(level == lastVipLevel());
  bar_->setValue(record.total_charge, static_cast<double>(needed));
  // The player may have turned the page while the same record came again.
  if (std::exchange(ownLevel_, level) != level) updateContent(keepsFirstPage_ ? level_ : std::max(level, 1));
}

void VipNewView::updateContent(int level) {
  level_ = level;
  const SuperVipVoRow& row = VIPModel::getSuperVipByLevel(level);
  // Everything that belongs to a page hangs on page_, so removing this one node clears it. Parts
  // added to the window itself would pile up with each turn.
  ui::removeSelf(page_);
  page_ = addChild(ui::newNode());
  form_.in(page_).add("pageLevel", ui::newSpr(fmt::format("#vip/vip{}.png", level)));
  form_.in(page_).add("pageTitle", ui::newSpr("#vip/privileges.png"));

  // Each line of the table text is parsed as markup by itself and then followed by a break,
  // because a line feed in the cell separates the privileges.
  Markup privileges;
  for (const std::string_view line : split(row.tequan_s5, "\n"))
    privileges += Markup::of(std::string(line)) + "<br/>"_markup;
  form_.in(page_).add("privileges", ui::newScrollingText(privileges, {520, 235}, {.lineGap = 8}));
  addGift(row);
  addShowPiece(level);
}

void VipNewView::addGift(const SuperVipVoRow& row) {
  const auto items = GameUtil::getGiftItem(row.levelGift);
  const auto goods = goodsOf(items);
  // The goods are marked as bound before the reward row is built from them.
  for (const GoodsPtr& one : goods) one->bind = true;
  form_.in(page_).add("giftTitle", ui::newSpr("#vip/gift.png"));
  form_.in(page_).add("giftLevel", ui::newLabelAtlas(row.vipLevel, "number/vip_number.png", {22, 30}));
  form_.in(page_).left("giftItems", newRewardRow(goods, {.width = 540}));

  form_.in(page_).add("specialTitle", ui::newSpr("#vip/special_price.png"));
  form_.in(page_).add("specialPrice", ui::newMoneyLabel(Money::gold, row.giftPrice));
  // The struck-out regular price appears only when it is higher than the gift's. A sum of 500
  // against 300 is shown; 300 against 300, or a sum lowered by items the shop does not sell, is
  // not.
  if (regularPriceOf(items) <= row.giftPrice) return;
  form_.in(page_).add("regularTitle", ui::newSpr("#vip/regular_price.png"));
  form_.in(page_).add("regularPrice", ui::newMoneyLabel(Money::gold, regularPriceOf(items)));
  form_.in(page_).add("strike", ui::drawLine({170, 2}, ui::color::red));
}

// The piece depends on the level and on the player's category. A kind that is not ring, figure or
// effect, such as the empty result for a missing row, falls through to the gift chest.
void VipNewView::addShowPiece(int level) {
  const VipModel::ShowPiece piece = VipModel::getVipShowInfoByLevel(level, myRole.category);
  const auto stage = form_.in(page_).add("showPiece", ui::newNode());
  if (piece.kind == piece.ring) {
    stage->addChild(ui::newSpr(fmt::format("#vip/jiezhi_{}.png", piece.name)));
    // The doubled braces survive the first formatting: for the name "2" the pattern becomes
    // "#vipjiezhi/2/{:05}.png", into which the frame number is put.
    stage->addChild(
        ui::newAnimation(ui::frames(fmt::format("#vipjiezhi/{}/{{:05}}.png", piece.name), 5), 0.1f));
  } else if (piece.kind == piece.figure) {
    const auto figure = ui::addChild(
        stage, AnimationManager::getAnimation(AnimationManager::TYPE_PLAYER, piece.name), at(0, -80));
    figure->startPlay(AnimationManager::ACTION_STAND, 5);
    figure->setScale(1.5f);
  } else if (piece.kind == piece.effect) {
    // Only this kind uses x and y from the cell; the figure has a fixed place instead.
    AnimationManager::showEffect(piece.name, piece.name, *stage,
                                 {static_cast<float>(piece.x), static_cast<float>(piece.y)}, {.blend = true});
  } else {
    stage->addChild(ui::newSpr("#vip/gift_chest.png"));
  }
  form_.in(page_).add("showName", ui::newSpr(fmt::format("#vip/vip_show{}.png", level)));
}
