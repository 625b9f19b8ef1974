/*
 * Draws the two month card pages on a shared base, MonthCardPage, which holds the time left and
 * the claim and buy buttons. The subclasses supply texts, price and privileges, and send their own
 * claim message. Replies do not come here: they change the MonthCard, whose changed signal makes
 * the page refresh. The same signal is used to notice that a purchase made from this page has gone
 * through.
 */
#include "gamecore/modules/commerce/yueka/yue_ka_views.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/tequan_vip.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/config/tables/yuanbaoyueka.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/yuanbao_yueka.h"
#include "gamecore/ui/long_text.h"

namespace {

// Returns a copy, and a default row for an empty table, so callers can read its fields without a
// check.
template <class Row>
Row firstRowOf(const gameconfig::Rows<Row>& table) {
  return table.size() > 0 ? *table.begin() : Row{};
}

// A price of 0 or less counts as not configured: priceOr(0, 98) gives 98, priceOr(30, 98) gives
// 30.
int priceOr(int price, int otherwise) { return price > 0 ? price : otherwise; }

}  // namespace

// Keeps a reference to the card, not a copy, so the card must outlive the page and its later
// changes are seen here.
MonthCardPage::MonthCardPage(const MonthCard& card, int price, const Texts& texts)
    : BaseLayer(ui::Touches::ignored, {1120, 560}),
      form_(*this, texts.layout),
      card_(card),
      timeLeftText_(texts.timeLeft) {
  ui::addChild(*this, ui::new9Spr("#yueka/left_bg.png", {540, 560}), at(0, 0).anchor(0, 0));
  // The right panel starts at 548 and is 572 wide, so it ends at the page's width of 1120, with a
  // gap of 8 after the left one.
  ui::addChild(*this, ui::new9Spr("#common/panel0_2.png", {572, 560}), at(548, 0).anchor(0, 0));
  form_.add("note", ui::newLabel(texts.note, {.size = 18, .color = ui::color::orange2, .stroke = true}));
  timeLeft_ = form_.add("timeLeft", ui::newLabel("", {.color = texts.timeColor, .stroke = true}));
  claimBtn_ = form_.add("claimBtn", ui::newBlueButton(texts.claim, {.box = {150, 50}}));
  claimBtn_->onClick([this] { claim(); });
  form_.add("buyBtn", ui::newRed3Button(fillText(texts.buy, price), {.size = 22, .box = {190, 54}}))
      ->onClick([this, price] {
        // The end time is noted before the request, as the measure by which the listener below
        // recognises the purchase.
        endTimeAtPurchase_ = card_.getEndTime();
        // The price is passed on multiplied by 100, so 98 becomes 9800, while the button shows the
        // plain figure.
        Dispatcher::dispatchEvent(EventType::REQUEST_PAY_BUY_VIPCARD, {card_.type, price * 100});
      });

  refresh();
  // The text counts down and the claim button disappears at the end of the card without a message,
  // so the page has to refresh by itself.
  every(1, [this] { refresh(); });
  keep(card.changed.listen([this] {
    refresh();
    // changed is also emitted after a claim or a repeated record, where the end time has not
    // grown. Only a later end time on an active card, after a click on buy, counts as bought. The
    // note is cleared before onBought, so one click announces at most one purchase.
    if (!endTimeAtPurchase_ || card_.getEndTime() <= *endTimeAtPurchase_ || !card_.isActive()) return;
    endTimeAtPurchase_.reset();
    onBought();
  }));
}

// The key is also the strip's name in the layout, so it must match an entry there.
void MonthCardPage::addPrivilege(std::string_view key, const Markup& text) {
  const auto strip = form_.add(key, ui::new9Spr("#common/itemBG.png", {530, 58}));
  ui::addChildEx(strip, ui::newHtmlLabel(text, {.size = 18}), {0, 0.5f}, {22, 0}, anchored(0, 0.5f));
}

// The claim button has three states: hidden without an active card, grey when the reward is not
// ready, and lit with an effect when it is.
void MonthCardPage::refresh() {
  timeLeft_->setVisible(card_.isActive());
  timeLeft_->setString(fillText(timeLeftText_, card_.getEndTimeString()));
  claimBtn_->setVisibleEnable(card_.isActive());
  claimBtn_->setGrey(!card_.isNotify());
  card_.isNotify() ? GameUtil::addLingQuEffToBtn(*claimBtn_) : GameUtil::removeLingQuEffToBtn(*claimBtn_);
}

// The price falls back to 98 when the table gives none.
ZhiZunYueKaView::ZhiZunYueKaView()
    : MonthCardPage(YueKaModel::getInstance().zhiZun, priceOr(firstRowOf(gameconfig::tequan_vip).rmb, 98),
                    {.layout = "ZhiZunYueKaView",
                     .note = "购买至尊月卡不计入VIP和首充",
                     .claim = "声望领取",
                     .buy = "%s元马上购买",
                     .timeLeft = "月卡到期时间:%s后",
                     .timeColor = ui::color::yellow}) {
  // The title's effect and power are left out when the table has no row for the id.
  if (const int id = firstRowOf(gameconfig::tequan_vip).title; const auto* title = gameconfig::titleVO[id]) {
    AnimationManager::showEffect(std::to_string(id), std::to_string(id), *this, form_["title"]);
    form_.add("powerTitle", ui::newSpr("#common/zhandouli.png"));
    form_.left("power", ui::newLabelAtlas(title->combatPower, "number/recharge_num.png", {24, 34}));
  }
  const auto stars = form_.add("stars", make<ui::AutoCenterPanel>(6.0f));
  for (int star = 0; star < 10; ++star) stars->addNode(ui::newSpr("#common/star.png"));

  addPrivilege(
      "line1",
      "马上获得至尊特权<font color='#0edb34'>专有称号</font>！战力直升<font color='#0edb34'>30000</font>！"_markup);
  addPrivilege("line2", "再送一只特权<font color='#0edb34'>专属个人BOSS</font>，击杀刷装备！"_markup);
  addPrivilege("line3", "背包不够用？送您<font color='#0edb34'>25格</font>！再也不怕装备放不下啦！"_markup);
  if (const GameDescRow* help = gameconfig::gameDesc[206])
    form_.add("help", ui::newScrollingText(Markup::of(std::string(help->desc)), {500, 160},
                                           {.size = 18, .lineGap = 10}));
  // Sent after the base has begun to listen to the card, so the reply refreshes this page.
  ProtoManager::send(m_tequan_vip_info_tos{});
}

// Nothing changes on the page yet; the button turns grey when the server's reply has set the card
// to taken.
void ZhiZunYueKaView::claim() { ProtoManager::send(m_tequan_vip_reward_tos{}); }

YuanBaoYueKaView::YuanBaoYueKaView()
    : MonthCardPage(YueKaModel::getInstance().yuanBao,
                    priceOr(firstRowOf(gameconfig::yuanbaoyueka).yueka_price, 22),
                    {.layout = "YuanBaoYueKaView",
                     .note = "购买特权月卡不计入VIP和首充",
                     .claim = "领取奖励",
                     .buy = "%s元抢购!",
                     .timeLeft = "月卡剩余时间:%s",
                     .timeColor = ui::color::green}) {
  AnimationManager::showEffect("yuanbaoyueka", "yuanbaoyueka", *this, form_["card"]);
  form_.add("card", ui::newSpr("#yueka/yuanbao_card.png"));
  form_.add("title", ui::newSpr("#yueka/yuanbao_title.png"));

  const YuanbaoyuekaRow row = firstRowOf(gameconfig::yuanbaoyueka);
  // The keys name the strips in the layout. In the texts %s takes the table's number and %% leaves
  // one percent sign, so 50 reads as +50%.
  const std::pair<const char*, Markup> benefits[] = {
      {"guaji_exp_add", fillMarkup("挂机<font color='#0edb34'>经验+%s%%</font>", row.guaji_exp_add)},
      {"guaji_silver_add", fillMarkup("挂机<font color='#0edb34'>金币+%s%%</font>", row.guaji_silver_add)},
      {"yueka_boss", "个人BOSS中增加<font color='#0edb34'>元宝月卡BOSS</font>"_markup},
      {"add_bag_num", fillMarkup("背包容量<font color='#0edb34'>增加%s格</font>", row.add_bag_num)},
  };
  // The daily reward gets a strip but stays out of benefits_, so onBought does not announce it.
  addPrivilege("daily_gold", fillMarkup("每天领取<font color='#0edb34'>%s绑元</font>", row.daily_gold));
  for (const auto& [key, text] : benefits) {
    addPrivilege(key, text);
    benefits_.push_back(text);
  }
  ProtoManager::send(m_yuanbao_yueka_info_tos{});
}

void YuanBaoYueKaView::claim() { ProtoManager::send(m_yuanbao_yueka_reward_tos{}); }

// Shows one tip for each kept benefit; the base calls it once the end time has moved on after a
// purchase.
void YuanBaoYueKaView::onBought() {
  for (const Markup& benefit : benefits_) ui::showTip(benefit, {.color = ui::color::orange2});
}
