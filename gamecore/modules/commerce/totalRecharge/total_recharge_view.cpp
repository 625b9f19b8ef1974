/*
 * Shows a menu of recharge tiers and, beside it, the reward of the selected one. Selecting a tier
 * and receiving a new record both lead to updateContentInfo(), which redraws the menu and rebuilds
 * the content from the model. The claim button either sends the claim or opens the recharge,
 * depending on the total at the moment of the click.
 */
#include "gamecore/modules/commerce/totalRecharge/total_recharge_view.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_events.h"
#include "gamecore/modules/commerce/totalRecharge/total_recharge_model.h"

namespace {

TotalRechargeModel& ladder() { return TotalRechargeModel::getInstance(); }

Own<Node> newTierPicture(std::string_view prefix, const TotalRechargeRow& tier) {
  // The amount and the player's category are part of the picture's name: "fontbtn-" with 100 and
  // category 1 gives fontbtn-100-1.png. A new amount in the table therefore needs new pictures.
  return ui::newSpr(fmt::format("#totalRecharge/{}{}-{}.png", prefix, tier.needPay, DataGlobal.myCategory));
}

/// The next tier that is not reached, and the two behind it, tell how much is missing.
bool isWithinReach(const TotalRechargeRow& tier) {
  // Unclaimed tiers stand first in ascending payId, so the first match is the lowest one still to
  // be reached. If its payId is 4, tiers 4, 5 and 6 qualify. There is no lower bound, as
  // fillTier() has already sorted out claimed and reached tiers.
  for (const TotalRechargeRow* next : ladder().getTotalRechargeInfo())
    if (!ladder().isClaimed(*next) && ladder().recharged() < next->needPay)
      return tier.payId < next->payId + 3;
  return false;
}

}  // namespace

TotalRechargeView::TotalRechargeView()
    : BasePanel(
          {.style = ui::PanelStyle::medium, .size = {890, 520}, .titleImg = "#totalRecharge/title.png"}) {
  form_.add("frame", ui::new9Spr("#common/middleBj.png", {850, 440}));
  form_.add("contentFrame", ui::new9Spr("#totalRecharge/itembg.png", {685, 430}));
  form_.add("up", ui::newSpr("#common/scrollup.png"));
  form_.add("down", ui::newSpr("#common/19.png"));
  form_.add("line", ui::new9Spr("#common/filter.png", {620, 4}));
  // The row count is set once. Claims only reorder the tiers, so later flushes need no new count.
  menu_ = form_.add(
      "menu", ui::newSimpleTableview({.count = ladder().getTotalRechargeInfo().size(),
                                      .view = {150, 350},
                                      .cell = {150, 70},
                                      .fill = [this](Node& cell, int index) { fillTier(cell, index); }}));
  menu_->setSelectItemHandler([this](int index) {
    index_ = index;
    updateContentInfo();
  });

  // Draws a first state from what the model already holds; the answer to the request below redraws
  // it.
  updateContentInfo();
  keep(ladder().totalrecharge_info.listen([this] { updateContentInfo(); }));
  Dispatcher::dispatchEvent(EventType::REQUEST_TOTAL_RECHARGE_INFO);
}

void TotalRechargeView::fillTier(Node& cell, int index) {
  const TotalRechargeRow& tier = *ladder().getTotalRechargeInfo()[index - 1];
  // With 500 needed and 320 recharged, 180 is missing. Zero or less means the tier is reached.
  const int missing = tier.needPay - ladder().recharged();
  ui::addBackground(cell, index == index_ ? "#common/channelbtn2.png" : "#common/channelbtn1.png", 1);

  // The claimed state is tested first, because a claimed tier would normally pass as reached too.
  if (ladder().isClaimed(tier)) {
    ui::addChild(cell, ui::newSpr("#totalRecharge/font_yiliangjiang.png"), at(75, 35));
  } else if (missing <= 0) {
    // Before the first record the total reads as 0, so the plain amount is shown instead of a
    // distance that is not yet known.
    ui::addChild(cell, ui::newSpr("#totalRecharge/font_kelingjiang.png"), at(75, 35));
  } else if (ladder().getTotalRechargeData() && isWithinReach(tier)) {
    ui::addChild(cell, ui::newSpr("#totalRecharge/font_needyb.png"), at(75, 48));
    ui::addChild(cell, ui::newLabel(missing, {.size = 21, .color = ui::color::green}), at(75, 21));
  } else {
    ui::addChild(cell, newTierPicture("fontbtn-", tier), at(75, 35));
  }
}

void TotalRechargeView::updateContentInfo() {
  // The cells choose their background by index_, so the menu is redrawn after a selection as well
  // as after a record.
  menu_->flushView();
  ui::removeSelf(content_);
  // Guards the access below when the table has no tiers, as index_ starts at 1.
  if (index_ > menu_->count()) return;
  const TotalRechargeRow& tier = *ladder().getTotalRechargeInfo()[index_ - 1];
  const auto reward = gameconfig::rewards(tier.reward[DataGlobal.myCategory]);
  // Only the first item of the reward supplies the combat power; without a reward or a matching
  // item row it shows 0.
  const ItemVoRow* item = reward.empty() ? nullptr : gameconfig::itemVO[reward[0].item];
  const Markup recharged = HtmlUtil::font("当前已累计充值", "#00ff00", 21) +
                           HtmlUtil::font(ladder().recharged(), "#ff0000", 21) +
                           HtmlUtil::font("元宝", "#00ff00", 21);

  // Everything that depends on the tier hangs under this node, so the next update can remove it in
  // one step.
  content_ = addChild(ui::newNode());
  form_.in(content_).add("title", newTierPicture("fonttitle-", tier));
  form_.in(content_).add("reward", newTierPicture("", tier));
  form_.in(content_).add("powerBg", ui::newSpr("#totalRecharge/zhandoulibg.png"));
  form_.in(content_).add("powerTitle", ui::newSpr("#common/zhandouli.png"));
  form_.in(content_).left(
      "power", ui::newLabelAtlas(item ? item->combatPower : 0, "number/roleCombatPower.png", {16, 25}));
  form_.in(content_).add(
      "desc",
      ui::newLabel(tier.desc[DataGlobal.myCategory], {.size = 21, .color = {255, 255, 255}, .width = 300}),
      anchored(0, 1));
  form_.in(content_).left("recharged", ui::newHtmlLabel(recharged));

  const auto claim = form_.in(content_).add(
      "claimBtn", ui::newYellowButton({}, {.nameImage = "#totalRecharge/guoduanlingqu.png"}));
  claim->setGrey(ladder().isClaimed(tier));
  // The reference is to the config row and not to a place in the model's list, so a reordering
  // does not turn this button to another tier.
  claim->onClick([&tier] {
    if (ladder().recharged() < tier.needPay) return OfferWidgets::openRecharge();
    ProtoManager::send(m_total_recharge_fetch_tos{tier.payId});
  });
}
