/*
 * Builds the carnival window and the page of each activity. A page asks the server for its data
 * when it is made and draws it when the model signals a change of its type; clicks on it send
 * claims or open the buy window. The window shows a tab only for an open activity, and its bar
 * carries the dates, rules and today's total of the selected one.
 */
#include "gamecore/modules/welfare/carnival/carnival_view.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/welfare/welfare_rewards.h"

namespace {

using Carnival = CarnivalModel;

class CarnivalPage : public Node {
 protected:
  // The constructor only subscribes. A virtual call from here would not reach the subclass, so the
  // first refresh() comes with a changed signal, normally the one caused by the request the page
  // sends while being made.
  CarnivalPage(Carnival::Type type, Size size) : Node(size) {
    ui::addBackground(*this, "#common/middleBj.png");
    keep(Carnival::getInstance().changed.listen([this, type](Carnival::Type changed) {
      if (changed == type) refresh();
    }));
  }
  virtual void refresh() {}
  // Leaves 6 on each side, which is why the lists are placed at (6, 6).
  Size inner() const { return {getContentSize().width - 12, getContentSize().height - 12}; }
};

class GoldActivity : public CarnivalPage {
 public:
  explicit GoldActivity(Size size) : CarnivalPage(Carnival::doubleRecharge, size) {
    ui::addChildEx(
        *this,
        ui::newSpr(Channel::isSouthAsiaGooglePlatform() ? "#carnival/zsbg_1.png" : "#carnival/zsbg.png"),
        {0.5f, 0.5f});
    ui::addChildEx(*this, ui::newBlueButton("前往充值"), {0.5f, 0}, {0, 56})->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW);
    });
    // The reply draws nothing on this page, which has no refresh() of its own; it renews
    // double_recharge_info in the model.
    ProtoManager::send(m_wonderful_double_info_tos{});
  }
};

/// The tiers of what was recharged, or spent, today.
template <class Ask, class Claim>
class LadderActivity : public CarnivalPage {
 public:
  LadderActivity(Carnival::Type type, const char* caption, Size size)
      : CarnivalPage(type, size), type_(type), caption_(caption) {
    list_ = ui::addChild(*this,
                         Welfare::newGuidedTierList({.view = inner(),
                                                     .onClaim = [](int id) { ProtoManager::send(Claim{id}); },
                                                     .button = {.notYet = "领取奖励"},
                                                     .rowBg = "#carnival/itembg2.png"},
                                                    "#carnival/ylq.png"),
                         at(6, 6));
    ProtoManager::send(Ask{});
    // The server doesn't tell a new total by itself.
    keep(Dispatcher::addEventListener(EventType::ROLE_GOLD_CHANGED, [this] {
      // Gathers bursts of gold changes into one request. The first change sets the flag and starts
      // the delay, further ones find it set and do nothing, so three quick changes cost one Ask.
      // The flag falls just before sending, so that a later change starts a new round.
      if (!std::exchange(asksAgain_, true))
        after(1, [this] { asksAgain_ = false, ProtoManager::send(Ask{}); });
    }));
  }

 private:
  void refresh() override {
    std::vector<RewardTier> tiers;
    // If the ladder hasn't been told yet, the lookup creates an empty one and the list is simply
    // empty.
    for (const Carnival::Tier& tier : Carnival::getInstance().ladders[type_].tiers)
      tiers.push_back({tier.id,
                       Markup(caption_) + tier.needed + HtmlUtil::image("#common/gold.png", 0.8) + "可领取",
                       Welfare::goodsOfRecords(tier.items), claimStateOf(tier.state)});
    list_->setTiers(std::move(tiers));
  }

  Carnival::Type type_;
  const char* caption_;
  bool asksAgain_ = false;
  Ref<RewardTierList> list_;
};
using TotalRechargeActivity = LadderActivity<m_wonderful_recharge_info_tos, m_wonderful_recharge_fetch_tos>;
using DailyRechargeActivity = LadderActivity<m_wonderful_consume_info_tos, m_wonderful_consume_fetch_tos>;

class LimitBuyActivity : public CarnivalPage {
 public:
  explicit LimitBuyActivity(Size size) : CarnivalPage(Carnival::limitBuy, size) {
    grid_ = ui::addChild(
        *this,
        ui::newGridview({.perLine = 3, .view = inner(), .item = {inner().width / 3, 196}, .fill = fill}),
        at(6, 6));
    ProtoManager::send(m_wonderful_sell_info_tos{});
  }

 private:
  // The grid only gets the number of offers; fill() fetches each one from the model when its cell
  // is drawn.
  void refresh() override { grid_->flushView(Carnival::getInstance().limit_buy_info.size()); }

  static void fill(Node& cell, int index) {
    // Cells are numbered from 1, the offers from 0: cell 1 shows offer 0. The offer is copied
    // because the button's handler keeps it, while the model's list may be replaced by the next
    // reply.
    const p_wonderful_sell offer = Carnival::getInstance().limit_buy_info[index - 1];
    const int left = Carnival::remaining(offer);
    ui::addBackground(cell, "#carnival/itembg.png", 3);
    ui::addChildEx(cell,
                   ui::newLabel(gameconfig::itemVO.at(offer.type_id).name, {.color = ui::color::orange4}),
                   {0.5f, 1}, {0, -26}, anchored(0.5f, 0.5f));
    ui::addChild(cell, newGoodsItem(goodsFrom(offer.type_id, 1, offer.is_bind), {.clickEnable = true}),
                 at(62, 110).anchor(0.5f, 0.5f));
    ui::addChild(cell, ui::newHtmlLabel("售价：" + HtmlUtil::image("#common/gold.png", 0.8) + offer.price),
                 at(116, 128).anchor(0, 0.5f));
    ui::addChild(cell, ui::newLabel(fmt::format("限购：{} / {}", left, offer.total_num)),
                 at(116, 92).anchor(0, 0.5f));
    const auto button = ui::addChildEx(cell, ui::newBlueButton("购买"), {0.5f, 0}, {0, 38});
    button->setGrey(left == 0);
    button->onClick([offer] { buy(offer); });
  }

  static void buy(const p_wonderful_sell& offer) {
    // The amount travels as a 16-bit number, so the limit is capped to fit: of 40000 left, 32767
    // can be bought at once. Without the cap a larger amount would change its value in the cast
    // below.
    GoodsOffer sold{.limitNum = std::min<int>(Carnival::remaining(offer), INT16_MAX),
                    .isBind = offer.is_bind,
                    .buyHandler = [typeId = offer.type_id](int num) {
                      ProtoManager::send(m_wonderful_sell_buy_tos{typeId, static_cast<std::int16_t>(num)});
                    }};
    sold.data.typeId = offer.type_id;
    sold.data.goodName = gameconfig::itemVO.at(offer.type_id).name;
    sold.data.price = offer.price;
    sold.data.currency = 2;
    sold.data.discount = 100;
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW, {.data = sold});
  }

  Ref<ui::GridView> grid_;
};

}  // namespace

CarnivalView::CarnivalView()
    : WelfareEventWindow("CarnivalView", "#carnival/title.png", "#carnival/bar.png") {
  form_.in(bar_).add("datesCaption", ui::newLabel("活动时间：", {.color = ui::color::orange4}),
                     anchored(0, 1));
  // Must exist before addTabs(): making a page calls updateBarInfo(), which writes to this label.
  dates_ = form_.in(bar_).add("dates", ui::newLabel("", {.color = {0, 255, 0}}), anchored(0, 1));
  addTabs(
      {tab(Carnival::doubleRecharge, "#carnival/tab_sbzs.png", [] { return make<GoldActivity>(kBelowBar); }),
       tab(Carnival::totalRecharge, "#carnival/tab_mrlc.png",
           [] { return make<TotalRechargeActivity>(Carnival::totalRecharge, "累计充值", kBelowBar); }),
       tab(Carnival::dailyConsume, "#carnival/tab_mrxf.png",
           [] { return make<DailyRechargeActivity>(Carnival::dailyConsume, "累计消费", kBelowBar); }),
       tab(Carnival::limitBuy, "#carnival/tab_xsqg.png", [] { return make<LimitBuyActivity>(kBelowBar); })});

  keep(Carnival::getInstance().tabsChanged.listen([this] {
    // The tabs are renewed first, so that selectedPage() is asked only after closed activities
    // have lost theirs.
    updateTabs();
    updateBarInfo(selectedPage());
  }));
  // Fires for a change of any activity, since today's totals in the bar come from the ladders and
  // arrive after the page has been made.
  keep(Carnival::getInstance().changed.listen([this] { updateBarInfo(selectedPage()); }));
  ProtoManager::send(m_wonderful_activity_info_tos{});
}

WelfareEventWindow::Tab CarnivalView::tab(Carnival::Type type, std::string image,
                                          std::function<Own<Node>()> page) {
  return {std::move(image),
          {.make =
               [=, this] {
                 // Uses the tab's own type, so the bar is right without relying on what
                 // selectedPage() says while the page is still being made.
                 updateBarInfo(type);
                 return page();
               },
           .redPoint = [type] { return Carnival::getInstance().getNInfoByType(type); },
           .isShown = [type] { return Carnival::getInstance().getOpenActInfoByType(type) != nullptr; }}};
}

// An activity that isn't open gets an end time of 0, no dates and empty rules, so nothing of the
// previous tab is left in the bar.
void CarnivalView::updateBarInfo(int type) {
  Carnival& model = Carnival::getInstance();
  const auto* activity = model.getOpenActInfoByType(type);
  countDownTo(activity ? activity->end_time : 0);
  dates_->setString(activity ? DateUtil::getTimeRange(activity->start_time, activity->end_time) : "");
  showRules(activity ? Markup::of(activity->desc) : Markup());
  // Doubled recharges and limited offers have no daily total, so the caption is left empty. A
  // ladder that hasn't been told yet counts as 0.
  if (type == Carnival::doubleRecharge || type == Carnival::limitBuy)
    showRecharge({});
  else if (type == Carnival::dailyConsume)
    showRecharge("今日已消费：", model.ladders[Carnival::dailyConsume].today);
  else
    showRecharge("今日已充值：", model.ladders[Carnival::totalRecharge].today);
}
