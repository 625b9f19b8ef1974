// Rewards for players who come back: a gift, and tiers for days of login and for recharge. Dormant.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/modules/welfare/event_window.h"
#include "gamecore/modules/welfare/regression/regression_events.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/proto/role_return.h"

namespace {

// These numbers are shared with the server: they are matched against tag_id in return_tag and sent
// back in a claim. The window's selected page is also cast to a Kind, so the tabs have to stay in
// this order, from 1 to 3.
enum Kind : std::uint8_t { returnGift = 1, loginDays, recharge };

// Each reply replaces the whole state. Claims change nothing here, so a claimed reward shows as
// claimed only after the server has sent new info.
struct RegressionModel : BaseModel<RegressionModel> {
  void setActInfo(const m_role_return_info_toc& reply) {
    info = reply;
    // left_time counts from the moment of the reply. Adding the server's time makes it a fixed
    // end: 1000 with 60 left gives 1060, which the countdown can use whenever the window opens.
    endTime = GameGlobal.serverTime + reply.left_time;
    // rules() searches the info stored above, so these checks must follow that assignment. A kind
    // without a tag loses its rewards, and its list then shows no tiers and no red point.
    if (!rules(returnGift)) info.return_reward = {};
    if (!rules(loginDays)) info.return_sevenday.clear();
    if (!rules(recharge)) info.return_recharge.clear();
    // The pages show tiers in the order kept here. Recharge tiers of 500, 100 and 300 become 100,
    // 300 and 500, and equal ones keep the server's order.
    std::ranges::stable_sort(info.return_sevenday, {}, &p_return_sevenday::day);
    std::ranges::stable_sort(info.return_recharge, {}, &p_return_recharge::need_gold);
    // Listeners read info and endTime at once, so this comes after all changes to them.
    changed.emit();
  }

  /// Null for a kind that the server did not list.
  const std::string* rules(Kind kind) const {
    // The pointer that is returned leads into info and must not be kept beyond the next reply,
    // which replaces the list.
    const auto tag = std::ranges::find(info.return_tag, kind, &p_return_tag::tag_id);
    return tag == info.return_tag.end() ? nullptr : &tag->desc;
  }

  // A status of 1 means that the reward can be claimed now. One such tier is enough for a red
  // point, and an empty list gives none.
  bool getRedInfoById(Kind kind) const {
    if (kind == returnGift) return info.return_reward.status == 1;
    if (kind == loginDays) return std::ranges::count(info.return_sevenday, 1, &p_return_sevenday::status) > 0;
    return std::ranges::count(info.return_recharge, 1, &p_return_recharge::status) > 0;
  }

  m_role_return_info_toc info;
  std::int64_t endTime = 0;
  Signal<> changed;
};
RegressionModel& model() { return RegressionModel::getInstance(); }

// The key is the day for login tiers, the row's id for recharge tiers and 0 for the gift. It
// travels in eight bits, so it has to lie between 0 and 255.
void claim(Kind kind, int key) {
  ProtoManager::send(m_role_return_reward_tos{kind, static_cast<std::uint8_t>(key)});
}

Markup rulesOf(Kind kind) { return model().rules(kind) ? Markup::of(*model().rules(kind)) : Markup(); }

// The fixed parts are built once, while texts, items and button state follow the model through
// refresh().
class RegressionGift : public Node {
 public:
  explicit RegressionGift(Size size) : Node(size) {
    add(ui::newSpr("#regression/bg1.png"), "giftBg");
    add(ui::newLabel("限时称号", {.size = 24, .color = ui::color::white2, .stroke = true}), "titleCaption");
    add(ui::newSpr("#regression/regression_title.png"), "title");
    add(ui::new9Spr("#common/middleBj.png", {size.width, 250}), "rewardsBg");
    rules_ = add(ui::newHtmlLabel("", {.width = 820, .color = ui::color::red, .align = Align::center}),
                 "giftRules");
    button_ = add(ui::newRed2Button("领取奖励"), "claimBtn");
    button_->onClick([] { claim(returnGift, 0); });
    keep(model().changed.listen([this] { refresh(); }));
    // The model may hold an earlier reply already, so the page is filled now and doesn't wait for
    // the next change.
    refresh();
  }

 private:
  template <class Widget>
  Ref<Widget> add(Own<Widget> widget, std::string_view key) {
    // The comparison gives the button z 1 and everything else 0, so the row of rewards, which
    // refresh() adds later, can't cover it.
    return form_.add(key, std::move(widget), At().z(key == "claimBtn").anchor(0.5f, 0.5f));
  }

  void refresh() {
    const p_return_reward& gift = model().info.return_reward;
    rules_->setString(rulesOf(returnGift));
    // The old row goes before a new one is added under the same key. Otherwise rows would pile up
    // with every reply.
    ui::removeSelf(items_);
    items_ = add(newRewardRow(Welfare::goodsOfRecords(gift.items), {.width = 800}), "rewards");
    button_->setGrey(gift.status != 1);
    // Removing the arrow first keeps repeated refreshes from adding several, and clears it once
    // the gift is no longer claimable.
    SystemGuideModule::removeGuideOnViewChild(*button_);
    if (gift.status == 1)
      SystemGuideModule::addGuideOnViewChild(
          *button_, {.text = "点击领取", .dir = 5, .offset = {0, -14}, .levelCheck = false});
  }

  ui::Form form_{*this, "RegressionView"};
  Ref<ui::HtmlLabel> rules_;
  Ref<> items_;
  Ref<ui::Button> button_;
};

// The first value of each tier comes back through onClaim as the key of the claim. For day 3 it is
// 3, and the text reads 累计登录3天可领取 with "3天" in blue. Any kind but loginDays is read as recharge,
// so the gift must not be passed.
std::vector<RewardTier> tiersOf(Kind kind) {
  const auto blue = [](const Markup& text) { return HtmlUtil::font(text, ui::color::blue, 20); };
  std::vector<RewardTier> tiers;
  if (kind == loginDays)
    for (const auto& row : model().info.return_sevenday)
      tiers.push_back({row.day, "累计登录" + blue(Markup(int{row.day}) + "天") + "可领取",
                       Welfare::goodsOfRecords(row.items), claimStateOf(row.status)});
  else
    for (const auto& row : model().info.return_recharge)
      tiers.push_back({row.id,
                       "累计充值" + blue(row.need_gold) + HtmlUtil::image("#common/gold.png", 0.8) + "可领取",
                       Welfare::goodsOfRecords(row.items), claimStateOf(row.status)});
  return tiers;
}

Own<Node> newTierPage(Kind kind, Size size) {
  auto list = Welfare::newGuidedTierList({.view = size,
                                          .onClaim = [kind](int key) { claim(kind, key); },
                                          .button = {.notYet = "领取奖励"},
                                          .rowBg = "#regression/itembg.png"},
                                         "#regression/ylq.png");
  // The reference is to the list itself and not to the local pointer, so it still holds after the
  // list has moved to the caller. The list keeps the subscription because the function works on
  // it.
  const auto refresh = [&list = *list, kind] { list.setTiers(tiersOf(kind)); };
  list->keep(model().changed.listen(refresh));
  refresh();
  return list;
}

class RegressionView : public WelfareEventWindow {
 public:
  RegressionView() : WelfareEventWindow("RegressionView", "#regression/title.png", "#regression/bar1.png") {
    addTabs({tab(returnGift, "#regression/tab_hgsl.png"), tab(loginDays, "#regression/tab_qrdl.png"),
             tab(recharge, "#regression/tab_czhk.png")});
    // This renews only the tabs and the bar. The pages listen to the model themselves.
    keep(model().changed.listen([this] {
      updateTabs();
      updateBar(static_cast<Kind>(selectedPage()));
    }));
    const auto ask = [] { ProtoManager::send(m_role_return_info_tos{}); };
    listen(EventType::ROLE_GOLD_CHANGED, ask);  // the server doesn't tell a new total by itself
    // Until the answer arrives, the window shows what the model held before.
    ask();
  }

 private:
  Tab tab(Kind kind, std::string image) {
    // The bar is set as the page is made. The gift hides it and so gets the whole area, while the
    // tier pages get the space below.
    const auto page = [this, kind]() -> Own<Node> {
      updateBar(kind);
      return kind == returnGift ? make<RegressionGift>(kWhole) : newTierPage(kind, kBelowBar);
    };
    return {std::move(image), {.make = page, .redPoint = [kind] { return model().getRedInfoById(kind); }}};
  }

  void updateBar(Kind kind) {
    const auto& tiers = model().info.return_recharge;
    showBar(kind != returnGift);
    countDownTo(model().endTime);
    showRules(rulesOf(kind));
    // The recharged total comes with every tier, so the first one is enough to read it, and no
    // tiers give 0. Other pages pass an empty caption.
    showRecharge(kind == recharge ? "今日已充值：" : "", tiers.empty() ? 0 : tiers.front().my_gold);
  }
};

struct RegressionController : Feature {
  void init() override {
    // While the feature sleeps, neither the window nor the handlers of replies are registered.
    if (!Dormant::awake) return;
    window<RegressionView>(EventType::OPEN_CLOSE_REGRESSION_VIEW, {.sheets = {"allPlist/regression.plist"}});
    on<m_role_return_info_toc>([](const auto& reply) { model().setActInfo(reply); });
    on<m_role_return_reward_toc>([](const auto& reply) {
      // The reply to a claim isn't used to change the model. Asking for the info again brings the
      // new states, and setActInfo() then refreshes the open pages.
      if (Helper::errorHandler(reply.error_code)) ProtoManager::send(m_role_return_info_tos{});
    });
  }
};
const FeatureOf<RegressionController> registered{"regression"};

}  // namespace
