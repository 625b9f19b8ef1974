/*
 * Shows a list of VIP levels and the details of the chosen one: its privileges, its gift and the
 * price. Each choice passes through select(), which stores the level, redraws the list and
 * rebuilds the details. selectDefault() makes that choice at the start and whenever the model
 * announces changed gifts, so a purchase only has to send its request.
 */
#include "gamecore/modules/commerce/recharge/views/vip_gift_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/rewards.h"
#include "gamecore/modules/commerce/recharge/recharge_controller.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/recharge/views/recharge_view.h"
#include "gamecore/modules/commerce/recharge/views/vip_progress.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/util/strings.h"

namespace {

/// Every line but the first, which names the level, gets a bullet.
Markup bulleted(std::string_view privileges) {
  Markup text;
  for (const std::string_view line : split(privileges, "<br/>")) {
    // Empty text marks the first line, so "A<br/>B" becomes A, a break, the bullet and B.
    if (!text.empty()) text += "<br/>"_markup + HtmlUtil::image("#privilegeCard/7.png") + " ";
    text += Markup::of(std::string(line));
  }
  return text;
}

Own<Node> newVipGiftItems(std::string_view reward) {
  const auto items = GameUtil::parseReward(reward);
  // The items are captured by value because the table may call this after the function has
  // returned.
  const auto fill = [items](Node& cell, int index) {
    const auto& [category, item, num, otherSex, hero] = items[index - 1];
    // A count below 1 is shown as 1.
    const auto goods = ui::addChildEx(
        cell, OfferWidgets::newCell(item, static_cast<double>(std::max<std::int64_t>(num, 1))), {0.5f, 0.5f});
    goods->showIconMask(true);
    // The first item gets the effect whatever it is, later ones only if their type is 1.
    if (index == 1 || goods->getModel()->itemConfig->type == 1) goods->showEff();
  };
  return ui::newSimpleTableview(
      {.dir = ui::Dir::HOR, .count = items.size(), .view = {540, 84}, .cell = {90, 84}, .fill = fill});
}

}  // namespace

VIPView::VIPView(RechargeView& parent) : BaseLayer(ui::Touches::ignored, {1120, 560}) {
  ui::addBackground(*this, "#goldBuy/vip_bg.png");
  addHead(parent);
  form_.corner("privilegesBg", ui::new9Spr("#common/middleBj.png", {860, 310}));
  form_.corner("giftBg", ui::new9Spr("#common/long_item_bg.png", {1080, 116}));
  // The list reaches two levels past the next one but not beyond the top: with a top of 12, a next
  // level of 4 gives 6 entries and 11 gives 12.
  levels_ = form_.add(
      "levels", ui::newSimpleTableview({.count = std::min(VIPModel::topLevel(), VIPModel::nextLevel() + 2),
                                        .view = {205, 280},
                                        .cell = {205, 56},
                                        .fill = [this](Node& cell, int level) { fillLevel(cell, level); }}));
  levels_->setSelectItemHandler([this](int level) { select(level); });
  AnimationManager::showEffect("renwujiantou", "renwujiantou", *this, form_["arrow"])->setScale(0.5f);

  selectDefault();
  keep(VIPModel::getInstance().update_vip_gifts.listen([this] { selectDefault(); }));
  // As it comes up, the list takes the place that it had before another tab was chosen.
  after(0, [this] { levels_->scrollToIndex(level_); });
}

void VIPView::addHead(RechargeView& parent) {
  using Part = ui::MultiLabel::Part;
  const m_super_vip_info_toc& record = VIPModel::getInstance().getVipInfo();
  form_.add("progress", make<VipProgress>())->show(record);
  const auto raise = form_.add("raiseBtn", ui::newYellowButton("提升VIP"));
  raise->onClick([&parent] { parent.goGoldBuyView(); });
  GameUtil::addLightEffToBtn(*raise);

  const auto members =
      form_.add("members", ui::newMultiLabel({.size = 18, .value = 2}, Part{"已有"},
                                             Part{record.total_vip_member, ui::color::yellow}, Part{"人成为"},
                                             Part{"VIP", ui::color::yellow}));
  // The handler changes only the member count and captures just the label, not the page.
  listen(EventType::M_SUPER_VIP_INFO_TOC,
         [members](const m_super_vip_info_toc& now) { members->setString(now.total_vip_member); });
}

void VIPView::fillLevel(Node& cell, int level) {
  // This reads level_, so select() must store the new level before it redraws the list.
  const bool selected = level == level_;
  ui::addBackground(cell, selected ? "#goldBuy/0_8.png" : "#goldBuy/0_9.png", 2);
  ui::addChildEx(cell,
                 ui::newLabel(fmt::format("VIP{}", level),
                              {.size = 25, .color = selected ? ui::color::white : ui::color::orange}),
                 {0.5f, 0.5f});
  if (VIPModel::getInstance().getVipGiftByLevel(level))
    ui::addChildEx(cell, ui::newRedPoint(), {1, 1}, {-16, -16});
}

void VIPView::selectDefault() {
  // The lowest level with a notice comes first; without one the page opens on the next level to
  // reach.
  select(VIPModel::getInstance().getMinNotifyVipLevel().value_or(VIPModel::nextLevel()));
  levels_->scrollToIndex(level_);
}

void VIPView::select(int level) {
  level_ = level;
  // The list grows if the level lies past its end and never shrinks here: with 6 entries, level 8
  // makes 8, while level 3 leaves 6.
  levels_->flushView(std::max(levels_->count(), level));
  // Everything that belongs to one level hangs on this node, so removing it clears the old
  // privileges, gift and button together.
  ui::removeSelf(details_);
  details_ = addChild(ui::newNode());
  form_.in(details_).add(
      "privileges", ui::newScrollingText(bulleted(VIPModel::getSuperVipByLevel(level).tequan_s5), {800, 280},
                                         {.lineGap = 10}));
  showGift();
}

void VIPView::showGift() {
  const VIPModel& model = VIPModel::getInstance();
  const SuperVipVoRow& row = model.getSuperVipByLevel(level_);
  form_.in(details_).add("giftTitle", ui::newSpr("#goldBuy/vip_gift.png"));
  form_.in(details_).add("giftLevel", ui::newLabelAtlas(row.vipLevel, "number/vip_number.png", {22, 30}));
  form_.in(details_).add("giftItems", newVipGiftItems(row.reward));

  // There are three cases. For a player at shown level 5, a gift of level 3 that the model no
  // longer lists appears without price or button; one of level 5 that it still lists has a marked
  // button; that of level 6 has its price and a grey button.
  const bool reached = VIPModel::shownLevel(model.getVipInfo().super_vip_level) >= row.vipLevel;
  if (reached && !model.getVipGiftByLevel(level_)) return;
  form_.in(details_).add("price", ui::newMoneyLabel(Money::gold, row.giftPrice));
  const auto buy = form_.in(details_).add("buyBtn", ui::newYellowButton("购买礼包"));
  // Reading level_ at the click is right because select() replaces this button whenever the level
  // changes.
  buy->onClick([this] { VIPController::m_super_vip_request_tos(level_); });
  buy->setGrey(!reached);
  if (reached) GameUtil::addRedEffToBtn(*buy);
}
