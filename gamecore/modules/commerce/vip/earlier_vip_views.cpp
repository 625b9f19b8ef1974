/*
 * Builds three VIP windows: tabs for ten levels that are reached, cells for three tiers that are
 * bought, and a list of one bought tier's privileges. The level pages read the player's super VIP
 * level, while the cells read the bought level and its remaining time from VipModel. A cell opens
 * the privilege list by sending its tier number as the window's index.
 */
#include "gamecore/modules/commerce/vip/earlier_vip_views.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/vip2.h"
#include "gamecore/modules/commerce/recharge/recharge.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/commerce/vip/vip_model.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/proto/payment.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"

namespace {

// The tier's number is its place in the table below plus one, and the same number is compared with
// vip_level and used as the window index.
struct BoughtTier {
  const char* name;
  int yuan, dailyGold, product;
};
constexpr BoughtTier boughtTiers[] = {
    {"【白银VIP】", 12, 100, 9910}, {"【黄金VIP】", 60, 200, 9911}, {"【至尊VIP】", 198, 300, 9912}};

// Keeps the number usable as an index: 0 becomes 1 and 9 becomes 3.
int boughtTierOf(const OpenClose& how) { return std::clamp(how.index, 1, 3); }

/// The request names no gift: the server knows what is due.
void onRequestSuperVipFetch() { VIPController::m_super_vip_request_tos(0); }

Own<Node> newVipLevelPage(int level) {
  const SuperVipVoRow& row = VIPModel::getSuperVipByLevel(level);
  auto page = ui::newNode({1120, 510});
  ui::addBackground(*page, "#common/panel0_2.png");
  const ui::Form form(*page, "VipView");
  form.add("privileges",
           ui::newScrollingText(Markup::of(std::string(row.tequan_s5)), {800, 320}, {.lineGap = 10}));
  form.left("gift", newRewardRow(goodsOf(GameUtil::getGiftItem(row.levelGift))));
  // Both buttons share one handler and one grey rule, so they differ only in place and caption.
  for (const auto& [key, caption] : {std::pair{"levelGiftBtn", "等级礼包"}, {"dailyGiftBtn", "每日礼包"}}) {
    const auto claim = form.add(key, ui::newYellowButton(caption));
    // At a shown level of 4 the buttons are grey on page 5 and above, and normal on pages 1 to 4.
    claim->setGrey(VIPModel::shownLevel(myRole.super_vip_level) < level);
    claim->onClick(onRequestSuperVipFetch);
  }
  form.add("tableBtn", ui::newBlueButton("特权一览"))->onClick([] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_VIP_TEQUAN_VIEW);
  });
  return page;
}

/// The game server knows a tier by its product number; the player pays the price that is shown.
void buyTier(const BoughtTier& tier) {
  // An SDK that needs no order number is paid directly. Without an SDK, or with one that needs an
  // order, the request goes through the game server.
  if (ChannelSdk* sdk = Sdk::getCurSdk(); sdk && !sdk->isNeedOrderId())
    return sdk->pay({.product_id = std::to_string(tier.product)}, {.money = static_cast<double>(tier.yuan)});
  // The server expects the product number times 100: the first tier sends 12 and 991000.
  RechargeController::m_payment_request_tos(tier.yuan, tier.product * 100);
}

Own<Node> newVipCellView(int number) {
  const BoughtTier& tier = boughtTiers[number - 1];
  const VipModel& model = VipModel::getInstance();
  auto cell = ui::newNode({280, 400});
  ui::addBackground(*cell, "#common/panel0_2.png");
  ui::addChild(*cell, ui::newLabel(tier.name, {.size = 26, .color = ui::color::yellow}), at(140, 360));
  ui::addChild(*cell, ui::newSpr("#common/bigGold.png"), at(140, 270));
  ui::addChild(*cell, ui::newLabel(fmt::format("每日领取{}绑元", tier.dailyGold)), at(140, 190));
  // The remaining time appears only in the cell of the tier the player holds, and only while some
  // is left.
  if (model.vip_level == number && model.getVipRemainTime() > 0)
    ui::addChild(*cell,
                 ui::newLabel("剩余" + GameUtil::getFormatTimes3(model.getVipRemainTime()),
                              {.color = ui::color::green}),
                 at(140, 158));
  ui::addChild(*cell, ui::newBlueButton("查看特权"), at(140, 108))->onClick([number] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_VIP_IOS_SHOWDESC_VIEW, {.index = number});
  });
  // The reference outlives this function because boughtTiers has static storage.
  ui::addChild(*cell, ui::newYellowButton(fmt::format("{}元", tier.yuan)), at(140, 48))->onClick([&tier] {
    buyTier(tier);
  });
  return cell;
}

}  // namespace

VipView::VipView(const OpenClose& how) : BasePanel({.title = "VIP"}) {
  const ui::Form form(*this, "VipView");
  std::vector<ui::TabPages::Page> pages;
  // The level is captured by value, since the page is made by a callback that may run after the
  // loop has moved on.
  for (int level = 1; level <= 10; ++level)
    pages.push_back({fmt::format("VIP{}", level), [level] { return newVipLevelPage(level); }});
  // A positive index from the caller wins over the player's own level. The clamp below turns level
  // 0 into the first tab and anything above 10 into the last.
  const int first = how.index > 0 ? how.index : VIPModel::shownLevel(myRole.super_vip_level);
  form.add("pages", ui::newTabPages({.pages = std::move(pages),
                                     .selected = std::clamp(first, 1, 10),
                                     .size = {1120, 510},
                                     .tabs = {.button = {108, 41}}}));
}

VipIosView::VipIosView() : BasePanel({.style = ui::PanelStyle::medium, .size = {910, 480}, .title = "VIP"}) {
  const ui::Form form(*this, "VipIosView");
  for (int tier = 1; tier <= 3; ++tier) form.add(fmt::format("tier{}", tier), newVipCellView(tier));
}

VipIosShowDescView::VipIosShowDescView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small, .title = boughtTiers[boughtTierOf(how) - 1].name}) {
  Markup text;
  // Each row holds one privilege with a text per tier, and "0" marks a tier without it. The column
  // is the tier number itself, whereas the name table needs the number less one.
  for (const Vip2Row& row : gameconfig::vip2)
    if (const std::string_view line = row.tq_vip_[boughtTierOf(how)]; line != "0")
      text += Markup::of(std::string(line)) + "<br/>"_markup;
  ui::closeOnTouchOutside(*this);
  ui::addChild(*this, ui::newScrollingText(text, {360, 210}, {.lineGap = 10}), at(30, 24));
}
