// The pages with a gift to claim: for light wings, for a day's recharge, and for winning the siege.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/jieri_daily_pay.h"
#include "gamecore/config/tables/jieri_mulit_daily_pay.h"
#include "gamecore/config/tables/jieri_siege.h"
#include "gamecore/config/tables/jieri_wing.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/util/clean_text.h"
#include "gamecore/util/strings.h"

namespace {

// Serves the rows of several tables, as long as they have these four reward columns. A null row
// gives an empty gift, so callers may pass a lookup's result unchecked.
template <class Row>
std::vector<gameconfig::Reward> giftOf(const Row* row) {
  if (!row) return {};
  return ActivityUi::classRewards(row->reward1, row->reward2, row->reward3, row->common_reward);
}

// Shows one tier of the wing rewards at a time: the lowest that is not yet claimed. The button's
// action follows that tier's status: go and upgrade, claim, or just a tip.
class GuangYiShengDianView : public BaseJieRiView {
 public:
  explicit GuangYiShengDianView(FestivalEvent event) : BaseJieRiView(event, "GuangYiShengDianView") {
    form.add("level", ui::newSpr("#jieRiAll/4_3.png"), anchored(1, 0.5f));
    level_ = form.left("level", ui::newLabelAtlas(10, "number/guang_yi_level.png", {30, 39}));
    button_ = form.centred("btn", ui::newYellowButton("前往升阶"));
    button_->onClick([this] {
      if (status_ == notYet) leaveFor(EventType::OPEN_CLOSE_GUANGYI_VIEW);
      if (status_ == claimable) claim(rewardId_);
      if (status_ == claimed) ui::showTip("已领取");
    });
    requestInfo();
  }

 private:
  void updateView(const JieRiActModel::Info& info) override {
    // Without a first id there is no tier to choose, so the page keeps what it last showed.
    if (info.ids.empty() || info.ids[0] == 0) return;
    // The map puts the tiers in order of id, whatever order they came in; a repeated id keeps its
    // last status. Ids {3, 1, 2} with status {0, 2, 1} become 1:2, 2:1, 3:0, so tier 2 is shown as
    // claimable. When all are claimed the highest id stays on view, and the check above ensures
    // that there is one.
    std::map<int, int> tiers;
    for (std::size_t i = 0; i < info.ids.size(); ++i) tiers[info.ids[i]] = info.statusAt(i);
    const auto open = std::ranges::find_if(tiers, [](const auto& tier) { return tier.second != claimed; });
    std::tie(rewardId_, status_) = open != tiers.end() ? *open : *tiers.rbegin();

    showStatus(*button_, status_, {"前往升阶", "领取奖励", "已领取"}, status_ == claimed);
    if (status_ != claimable) removeSelfRedPoint();
    // A reward that the table lacks falls back to a wing of level 1 and an empty row of goods.
    const JieriWingRow* row = gameconfig::jieri_wing[rewardId_];
    showWing(row ? row->wing_level : 1);
    showRewards(row ? row->item_reward : "");
  }

  // Goes through two tables: entry 1 of the level gives the wing's item, and the item's picture
  // name gives the effect. The old wing is removed before the lookups, so a failed one leaves the
  // number without a wing.
  void showWing(int level) {
    level_->setString(std::to_string(level));
    ui::removeSelf(wing_);
    const WingVoRow* step = gameconfig::wingVO[level][1];
    const ItemVoRow* item = step ? gameconfig::itemVO[step->wing_equip_id] : nullptr;
    if (!item) return;
    const std::string effect = fmt::format("{}_1", item->s5picName);
    wing_ = AnimationManager::showEffect(effect, effect, *this, form["wing"], {.dir = 0});
  }

  // The former row is removed first, since each update from the server comes through here again.
  void showRewards(std::string_view cell) {
    ui::removeSelf(rewards_);
    auto row = make<ui::AutoCenterPanel>();
    for (const GoodsPtr& goods : goodsOf(GameUtil::parseReward(cell))) {
      const auto item = row->addNode(
          newGoodsItem(goods, {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj3.png"}));
      ui::addChildEx(item, ui::newSpr("#jieRiAll/4_6.png"), {0, 1}, {14, -6}, At().z(20));
    }
    rewards_ = form.centred("rewards", std::move(row));
  }

  int rewardId_ = 1, status_ = notYet;
  Ref<engine::AtlasLabel> level_;
  Ref<> wing_, rewards_;
  Ref<ui::Button> button_;
};

// The recharge gift, with tabs only for the type that has two tiers. The statuses are not kept
// here but read from the model whenever they are needed, so buttons, tabs and clicks agree.
class HaoLiView : public BaseJieRiView {
 public:
  explicit HaoLiView(FestivalEvent event) : BaseJieRiView(event, "HaoLiView") {
    desc_ = form.centred("desc", ui::newSpr());
    form.centred("rewards", ui::newSpr("#jieRiAll/5_1.png"));
    if (hasTwoTiers()) {
      tiers_ = form.centred(
          "tiers", ui::newTabBar({.labels = {"充20元", "充200元"},
                                  .button = {150, 44},
                                  .on = "#jieRiAll/btn.png",
                                  .redPoint = [this](int tier) { return statusOf(tier) == claimable; }}));
      tiers_->onButtonSelectChanged([this](int tier) { changeBar(tier); });
    }
    button_ = form.centred("btn", ui::newYellowButton("立即充值"));
    button_->onClick([this] {
      if (statusOf(tier_) == notYet) leaveFor(EventType::OPEN_CLOSE_RECHARGE_VIEW);
      if (statusOf(tier_) == claimable) claim(tier_);
    });
    // Draws the first tier from what the model already holds, so the page is filled before the
    // answer to the request comes.
    changeBar(1);
    requestInfo();
  }

 private:
  bool hasTwoTiers() const { return param.actType == JieRiActConstants::HAO_LI_2; }

  // Tiers count from 1 and statuses from 0, so tier 2 reads place 1. A value above claimed, such
  // as 3, counts as not yet earned; showStatus alone would give it the claimed caption.
  int statusOf(int tier) const {
    const int status = info().statusAt(tier - 1);
    return status <= claimed ? status : notYet;
  }

  void updateView(const JieRiActModel::Info&) override {
    // Redraws the tier that the player has chosen instead of jumping back to the first.
    changeBar(tier_);
    if (tiers_) tiers_->updateRedPoints();
    // The red point stays while either tier can be claimed. Statuses {2, 1} keep it on the page
    // with two tiers, but remove it on the page with one, where the second status is not
    // consulted.
    if (statusOf(1) != claimable && !(hasTwoTiers() && statusOf(2) == claimable)) removeSelfRedPoint();
  }

  void changeBar(int tier) {
    tier_ = tier;
    desc_->setImage(fmt::format("#jieRiAll/haoli_desc_{}.png", tier));
    showStatus(*button_, statusOf(tier), {"立即充值", "领取奖励", "已领取"}, statusOf(tier) == claimed);
    // The table for two tiers is keyed by class and then tier, the other by class alone.
    const auto gift = hasTwoTiers() ? giftOf(gameconfig::jieri_mulit_daily_pay2[param.act_class][tier])
                                    : giftOf(gameconfig::jieri_daily_pay[param.act_class]);
    ui::removeSelf(rewards_);
    rewards_ = form.centred("rewards", ActivityUi::newRewardStrip(gift, 7));
  }

  int tier_ = 1;
  Ref<Sprite> desc_;
  Ref<ui::TabBar> tiers_;
  Ref<> rewards_;
  Ref<ui::Button> button_;
};

// Three cards for the siege's places. It has request and claim messages of its own instead of
// requestInfo and claim, but its state still arrives through updateView.
class FestivalSiegeView : public BaseJieRiView {
 public:
  explicit FestivalSiegeView(FestivalEvent event) : BaseJieRiView(event, "FestivalSiegeView") {
    form.centred("header", ui::newSpr("#jieRiAll/6_header.png"));
    cards_ = form.corner(
        "cards", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                         .count = 3,
                                         .view = {660, 360},
                                         .cell = {220, 360},
                                         .fill = [this](Node& card, int sort) { createItem(card, sort); }}));
    ProtoManager::send(m_festival_activity_kingcity_tos{});
  }

 private:
  void createItem(Node& card, int sort) const {
    const auto& places = info().kingcity_info;
    // Places are matched by their sort number and not by position, so the server may leave some
    // out or reorder them. A missing one becomes an empty entry: no family, and nothing to claim.
    const auto found = std::ranges::find(places, sort, &p_festival_kingcity::sort);
    const p_festival_kingcity held = found == places.end() ? p_festival_kingcity{} : *found;
    // An unheld place may carry this name instead of an empty one. Both end as an empty family and
    // show the caption for a vacant place.
    static const std::string nobody = visibleName(" ");  // as the server says it
    const std::string_view family = held.famliy_name == nobody ? "" : trim(held.famliy_name);

    ui::addBackground(card, "#common/bg_good_used.png", 3);
    ui::addChild(card, ui::newSpr(fmt::format("#jieRiAll/6_{}.png", sort)), at(110, 312));
    ui::addChild(card, ui::newLabel(family.empty() ? "虚位以待" : family, {.color = ui::color::green}),
                 at(110, 252));
    ui::addChild(card, ActivityUi::newRewardStrip(giftOf(gameconfig::jieri_siege[sort]), 2), at(110, 166));
    // The stamp and the button share one spot and exclude each other; a place that is not yet
    // claimable shows neither.
    if (held.btn_status == claimed) ui::addChild(card, ui::newSpr("#common/yilingqu2.png"), at(110, 60));
    if (held.btn_status != claimable) return;
    const auto button = ui::addChild(card, ui::newYellowButton("领取"), at(110, 60));
    GameUtil::addLightEffToBtn(*button);
    // Copies the number, because held is a local that is gone by the time of a click.
    button->onClick([sort = held.sort] { ProtoManager::send(m_festival_activity_kingcity_fetch_tos{sort}); });
  }

  void updateView(const JieRiActModel::Info& info) override {
    cards_->flushView();
    // Sets the red point both ways, unlike the wing and recharge pages, which only remove it: one
    // claimable place is enough to light it.
    std::ranges::count(info.kingcity_info, claimable, &p_festival_kingcity::btn_status) > 0
        ? addSelfRedPoint()
        : removeSelfRedPoint();
  }

  Ref<ui::TableView> cards_;
};

}  // namespace

Own<TimedEventPage> ActNodeFactory::newGuangYiShengDianView(FestivalEvent event) {
  return make<GuangYiShengDianView>(event);
}
Own<TimedEventPage> ActNodeFactory::newHaoLiView(FestivalEvent event) { return make<HaoLiView>(event); }
Own<TimedEventPage> ActNodeFactory::newKingcityView(FestivalEvent event) {
  return make<FestivalSiegeView>(event);
}
