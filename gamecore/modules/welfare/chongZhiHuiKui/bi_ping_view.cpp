/*
 * Shows the two competition tabs, one for the hammer and one for suits, as a list of tiers under a
 * header with the time left. The shared base asks the server for the state while it is
 * constructed; the answer passes through the controller into the model, whose signal makes
 * ContestTab call refresh(). There each tab turns the model's tiers into rows for the list, and
 * the list hands a row back to mark(), where the tab can put a label or picture in place of the
 * claim button. The hammer tab goes by the server's state alone, while the suit tab also counts
 * the pieces worn.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/forge/suit/suit_events.h"
#include "gamecore/modules/forge/suit/suit_model.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_tabs.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/stores/role_model.h"

namespace {

/// What both competitions have: a heading, the time left, help, and a row for each tier.
class CompetitionTab : public ContestTab {
 protected:
  // The list's callback ends in mark(), which is pure virtual here, so no rows may be set until
  // the derived tab exists. They first come with refresh().
  CompetitionTab(Model::Type type, std::string_view heading, int help) : ContestTab(type, "BiPingView") {
    using Part = ui::MultiLabel::Part;
    add(ui::new9Spr("#baojilaixi/di.png", {1120, 128}), "header");
    add(ui::newSpr(heading), "heading");
    time_ = add(ui::newMultiLabel({.color = ui::color::green}, Part{"活动倒计时："}, Part{""}), "time");
    add(ui::newWenHaoButton(), "helpBtn")->onClick([help] { ui::showRuleDesc(help); });
    list_ = add(Welfare::newGuidedTierList(
                    {.view = {1120, 384},
                     .onClaim =
                         [type](int id) {
                           ProtoManager::send(m_competition_level_get_reward_tos{type, id});
                         },
                     .rowBg = "#baojilaixi/kuang.png",
                     .claimableFirst = false,
                     .decorate = [this](Node& row, const RewardTier& tier) { mark(row, tier); }}),
                "list", anchored(0, 0));
    ProtoManager::send(m_competition_level_info_tos{type});
  }

  // Leaves the state at its default; a tab that lets tiers be claimed sets it on the returned row.
  static RewardTier rowOf(const Model::Tier& tier, const Text& condition) {
    return {.id = tier.row->id,
            .title = HtmlUtil::font(Markup::of(std::string(tier.row->name)), "#ffffff", 20) + " " +
                     HtmlUtil::font(condition, ui::color::green, 20),
            .rewards = Model::rewardsOf(*tier.row)};
  }

  /// Puts something else where the row's button is; null leaves the place empty.
  static void replaceButton(Node& row, Own<Node> marker) {
    // The button is hidden and not removed, because its position still places the marker.
    ui::ClaimButton& button = Welfare::claimButtonOf(row);
    button.setVisible(false);
    if (marker) ui::addChild(row, std::move(marker), at(button.getPosition()).anchor(0.5f, 0.5f));
  }
  static Own<Node> notReached() { return ui::newLabel("未达成", {.size = 22, .color = ui::color::red}); }

  virtual void mark(Node& row, const RewardTier&) = 0;

  Ref<RewardTierList> list_;

 private:
  void showTimeLeft(std::int64_t seconds) override { time_->setString(GameUtil::getBuffTimeFormat(seconds)); }

  Ref<ui::MultiLabel> time_;
};

class BiPingView : public CompetitionTab {
 public:
  BiPingView() : CompetitionTab(Model::hammerContest, "#baojilaixi/zi1.png", 131) {
    add(ui::newRed2Button("前往升阶"), "goBtn")->onClick([] {
      // Below grade 4 the player gets only the tip and this window stays open, since leaveFor() is
      // not reached.
      if (myRole.grade < 4) return ui::showTip("雷神之锤4转开启");
      leaveFor(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW);
    });
  }

 private:
  void refresh() override {
    // A copy, so that sorting here leaves the model's own order alone.
    auto tiers = contest().tiers;
    // Claimable tiers come first, then those not reached, then the claimed ones, with the highest
    // key leading in each group. Keys 1, 2 and 3 with the states 3, 1 and 1 come out as 3, 2, 1.
    std::ranges::sort(tiers, {}, [](const Model::Tier& tier) { return std::pair(tier.state, -tier.key); });
    std::vector<RewardTier> rows;
    for (const Model::Tier& tier : tiers) {
      rows.push_back(rowOf(tier, fmt::format("(当前阶位:{}/{})", contest().reached, tier.row->condition)));
      if (tier.state == Model::claimable) rows.back().state = ui::ClaimButton::ready;
      if (tier.state == Model::claimed) rows.back().state = ui::ClaimButton::taken;
    }
    list_->setTiers(std::move(rows));
  }

  // A row that is ready matches neither test and keeps its button, through which onClaim sends the
  // tier's id.
  void mark(Node& row, const RewardTier& tier) override {
    if (tier.state == ui::ClaimButton::notYet) replaceButton(row, notReached());
    if (tier.state == ui::ClaimButton::taken) replaceButton(row, ui::newSpr("#baojilaixi/ylq.png"));
  }
};

class TaoZhuangBiPingView : public CompetitionTab {
 public:
  TaoZhuangBiPingView() : CompetitionTab(Model::suitContest, "#baojilaixi/zi.png", 132) {
    add(ui::newHtmlLabel(rules(), {.size = 18}), "rules");
    add(ui::newRed2Button("前往神化"), "goBtn")->onClick([] { leaveFor(EventType::OPEN_CLOSE_SUIT_VIEW); });
  }

 private:
  static constexpr int kPieces = 10;

  static int getEquipNumByGrade(int grade) {
    int count = 0;
    for (const auto& [position, piece] : RoleModel::getInstance().getAllLoadEquips()) {
      // Positions 101 to 110 are the ten that can make up kPieces. A piece elsewhere, or one
      // without an item row, leaves this null and adds 0 to the count.
      const auto* type = position >= 101 && position <= 110 ? gameconfig::itemVO[piece->typeid_] : nullptr;
      count += type && type->gradeNeed >= grade && SuitModel::getInstance().is_suit(*piece);
    }
    return count;
  }

  void refresh() override {
    auto tiers = contest().tiers;
    // The model sorts by state and then by key, so after the reversal the claimed tiers lead and
    // the highest key comes first within a state.
    std::ranges::reverse(tiers);
    // Keys start at 1, so with no claimable tier every complete one counts as finished. With
    // claimable keys 2 and 3, a complete tier 3 is finished and a complete tier 2 is outdone.
    int highestClaimable = 1;
    for (const Model::Tier& tier : tiers)
      if (tier.state == Model::claimable) highestClaimable = std::max(highestClaimable, tier.key);

    std::vector<RewardTier> rows;
    for (const Model::Tier& tier : tiers) {
      const int worn = getEquipNumByGrade(tier.row->zhuansheng);
      rows.push_back(rowOf(tier, fmt::format("({}{}/{})", tier.row->tuijia, worn, kPieces)));
      // Filled before setTiers(), because mark() looks the id up with at(), which throws for one
      // that is absent.
      marks_[tier.row->id] = worn < kPieces                 ? Mark::missing
                             : tier.key >= highestClaimable ? Mark::finished
                                                            : Mark::outdone;
    }
    list_->setTiers(std::move(rows));
  }

  void mark(Node& row, const RewardTier& tier) override {
    switch (marks_.at(tier.id)) {
      case Mark::missing:
        return replaceButton(row, notReached());
      case Mark::finished:
        return replaceButton(row, ui::newSpr("#baojilaixi/finish.png"));
      case Mark::outdone:
        return replaceButton(row, nullptr);
    }
  }

  enum class Mark { missing, finished, outdone };
  // Keyed by the row's id, the same that rowOf() puts into the tier. Refreshing overwrites the
  // entries in place.
  std::map<int, Mark> marks_;
};

}  // namespace

Own<Node> newBiPingView() { return make<BiPingView>(); }
Own<Node> newTaoZhuangBiPingView() { return make<TaoZhuangBiPingView>(); }
