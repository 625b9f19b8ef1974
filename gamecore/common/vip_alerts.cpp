/*
 * Builds dialogs whose button opens the recharge window. Three of them go through offer, which
 * sends the page to open along with the event; createBecomeVipAlertView puts together its own spec
 * with a picture button and names no page. Texts are either written here or, for VIP functions,
 * read from the game data.
 */
#include "gamecore/common/vip_alerts.h"

#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/tipsview.h"
#include "gamecore/manager/constants.h"

namespace ui {
namespace {

/// Pages of the recharge window.
enum Page { recharge = 1, vip, monthCard, dailyDiscount = 5 };

// Link 1 gives page 2 and link 2 gives page 3; other values fall back to page 1. The daily
// discounts can't be reached by a link.
Page pageOf(int link) { return link == 1 ? vip : link == 2 ? monthCard : recharge; }

/// Blanks center these texts where labels can't.
Markup withoutIndent(std::string_view cell) {
  // Blanks go in pairs until no two stand together, so five leading blanks leave one, and single
  // blanks between words stay.
  std::string text(cell);
  for (std::size_t at; (at = text.find("  ")) != text.npos;) text.erase(at, 2);
  return Markup::of(std::move(text));
}

Ref<AlertView> offer(const Markup& title, const Markup& text, const Text& button, Page page) {
  return createAlertView({.desc = text,
                          .btns = {{button,
                                    [page] {
                                      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW,
                                                                {.index = page});
                                    }}},
                          .title = title,
                          .size = {380, 226}});
}

}  // namespace

Ref<AlertView> createVipAlertView() {
  return offer("提 示", fmt::format("您的{}不足，是否前往充值？", GameConstants::MONEY_GOLD_NAME), "前往充值",
               recharge);
}

Ref<AlertView> createBecomeVipAlertView(Node& owner, const Markup& text) {
  AlertSpec spec{
      .desc = text, .title = HtmlUtil::font("成为VIP尊享王者待遇", color::red), .size = {400, 226}};
  spec.customButtons.push_back(newCustomButton({"#common/bigBtn2.png"}, "充点小钱"));
  spec.customButtons.back()->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW); });
  return createAlertView(owner, std::move(spec));
}

Ref<AlertView> createShenLuoAlertView(const Text& material) {
  return offer("提 示",
               markup("{}不足，每日折扣正在出售，是否前往购买？", HtmlUtil::font(material, color::green, 18)),
               "前往购买", dailyDiscount);
}

Ref<AlertView> createVipFuncAlertView(VipFunction kind, int id) {
  // The enum's value is the first key into the table, so its order and its start at 1 must match
  // the game data.
  const TipsviewRow* row = gameconfig::vipTips[static_cast<int>(kind)][id];
  if (!row) return {};
  return offer(Markup::of(std::string(row->title)), withoutIndent(row->desc), row->btnStr, pageOf(row->link));
}

}  // namespace ui
