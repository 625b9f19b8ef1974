// One guardian god: its health, who has hurt it most, its rewards, and the way in.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/familyShouHuShen/guardian_views.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/rank_mark.h"

namespace {

// The constructor builds the parts that stay the same, while flushFightView rebuilds the rest
// under state_ at each updated signal. Pressing claim or sweep only sends a request; the dialog
// changes once the model has taken in the server's answer.
class FlmShouHuShenFightView : public FamilyUi::Dialog {
 public:
  explicit FlmShouHuShenFightView(const SharefmlBossRow& row)
      : Dialog("FlmShouHuShenFightView", GameUtil::getMonsterName(row.boss_id), {760, 560}), row_(row) {
    ui::closeOnTouchOutside(*this);
    form_.box("rankBox", {480, 250}, "#common/middleBj.png");
    form_.label("rankHeading", "伤害排行榜", {.color = ui::color::orange4});
    form_.line("rewardHeading", "通关奖励", {.color = ui::color::orange4});
    form_.add("rewards",
              newRewardRow(goodsOf(GameUtil::parseReward(row.pass_reward)),
                           {.width = 376, .cell = {.isShowNum = true}}),
              anchored(0, 0));
    // A touch area over the reward strip that opens the full preview. Since it does not swallow
    // touches, what lies beneath it can still receive them.
    form_.button("rewardArea", ui::newCustomButton({}, {}, {.box = {376, 80}}), [this] { showRewardView(); })
        ->setSwallowTouches(false);
    form_.paragraph("description", ui::helpText(204), {.width = 470, .size = 18});
    flushFightView();
    keep(guardians_.updated.listen([this] { flushFightView(); }));
  }

 private:
  // Looked up at every use because a merge moves the records; a stored pointer would dangle after
  // the next update.
  const p_share_boss_info* boss() const { return guardians_.getListInforByFbId(row_.fb_id); }
  // A boss the server has sent no record for counts as locked.
  int status() const { return boss() ? boss()->status : int{FlmShouHuShenModel::locked}; }

  void flushFightView() {
    // The old node takes its portrait, ranking and buttons with it; otherwise each update would
    // stack another set on top.
    ui::removeSelf(state_);
    state_ = ui::addChild(*this, ui::newNode());
    ui::Form form(*state_, "FlmShouHuShenFightView");
    form.add("portrait", FlmShouHuShenViews::newPortrait(row_, boss()));
    showRanking(form);
    // Cleared can only come from a record, as a missing one reads as locked. addClaimButton relies
    // on this when it dereferences boss().
    status() == FlmShouHuShenModel::cleared ? addClaimButton(form) : addFightButtons(form);
  }

  void showRanking(ui::Form& form) {
    constexpr int rows = 4, lastRanked = 100;
    // A locked boss shows no ranking, even if its record carries one, and the player then reads as
    // unranked.
    const p_share_boss_info* fought = status() == FlmShouHuShenModel::locked ? nullptr : boss();
    // Ranks count from 1 and the list from 0. With two entries, two lines are drawn and the loop
    // ends at rank 3.
    for (int rank = 1; fought && rank <= rows && rank <= std::ssize(fought->top_ranks); ++rank) {
      const p_share_boss_rank& entry = fought->top_ranks[rank - 1];
      const auto line = form.add(fmt::format("rank{}", rank), ui::newNode());
      ui::addChild(line, ui::newRankMark(rank));
      ui::addChild(line, ui::newLabel(entry.role_name), at(50, 0).anchor(0, 0.5f));
      ui::addChild(line, ui::newLabel(entry.damage, {.color = ui::color::yellow}),
                   at(410, 0).anchor(1, 0.5f));
    }
    // Ranks 1 to 100 are shown in green; 0 and 101 both read as not ranked.
    const int mine = fought ? fought->my_rank : 0;
    form.richLine("myRank", "我的排名:" + (mine >= 1 && mine <= lastRanked ? FamilyUi::green(mine)
                                                                           : FamilyUi::red("未上榜")));
  }

  void addFightButtons(ui::Form& form) {
    const auto fight = form.button("fightBtn", ui::newYellowButton("挑 战"), [this] {
      if (mayChallenge()) ProtoManager::send(m_sharefml_boss_enter_tos{row_.fb_id});
    });
    // Grey depends on the status alone. With an open boss and no challenges left the button keeps
    // its colour but loses the red effect, and a press gets its reason from mayChallenge.
    fight->setGreyEffect(status() != FlmShouHuShenModel::open);
    if (status() == FlmShouHuShenModel::open && guardians_.remainTime > 0) GameUtil::addRedEffToBtn(*fight);
    form.button("functionBtn", ui::newBlueButton("一键扫荡"),
                [this] {
                  // Tested before mayChallenge, so a player without the privilege hears of that
                  // first, whatever the boss's status.
                  if (myRole.tequan_vip == 0) return ui::showTip("开通至尊特权即可一键扫荡");
                  if (mayChallenge()) ProtoManager::send(m_sharefml_boss_sweep_tos{row_.fb_id});
                })
        ->setGreyEffect(myRole.tequan_vip == 0);
  }

  /// Tells why not.
  bool mayChallenge() const {
    // The status comes before the count: for a locked boss with no challenges left, the tip names
    // the earlier bosses, not the count. Both the challenge and the sweep pass through here before
    // anything is sent.
    if (status() != FlmShouHuShenModel::open)
      ui::showTip("请先通关之前的BOSS");
    else if (guardians_.remainTime <= 0)
      ui::showTip("挑战次数不足");
    else
      return true;
    return false;
  }

  // Call it only for a cleared boss, for which a record exists.
  void addClaimButton(ui::Form& form) {
    const bool claimed = boss()->reward_status != 0;
    const auto button =
        form.button("functionBtn", ui::newBlueButton(claimed ? "已领取" : "领取奖励"), [this, claimed] {
          // claimed is the value from when the button was drawn. A successful claim emits updated,
          // which replaces this button with one that knows.
          if (claimed) return ui::showTip("已领取");
          // The same limits as in isOpenByFbId, tested one by one so that the tip can name the
          // unmet one: level 50 against a required 60 gives "等级不足60级". Level is reported before
          // grade.
          if (myRole.level < row_.pass_reward_level)
            return ui::showTip(fmt::format("等级不足{}级，无法领取", row_.pass_reward_level));
          if (myRole.grade < row_.pass_reward_grade)
            return ui::showTip(fmt::format("转生不足{}转，无法领取", row_.pass_reward_grade));
          ProtoManager::send(m_sharefml_boss_reward_tos{row_.fb_id});
        });
    button->setGreyEffect(claimed);
    // The effect appears only when a press would really send the claim.
    if (!claimed && FlmShouHuShenModel::isOpenByFbId(row_.fb_id)) GameUtil::addLingQuEffToBtn(*button);
  }

  void showRewardView() {
    const auto preview = ui::createBlockView(*this, {460, 350});
    ui::Form form(*preview, "FlmShouHuShenRewardView");
    const auto strip = [](std::string_view cell) {
      return newRewardRow(goodsOf(GameUtil::parseReward(cell)), {.width = 410});
    };
    form.picture("title", "#quanMingBoss/30.png");
    form.label("passHeading", "通关奖励", {.color = ui::color::orange4});
    form.add("passRewards", strip(row_.pass_reward), anchored(0, 0));
    form.label("enterHeading", "参与奖励", {.color = ui::color::orange4});
    form.add("enterRewards", strip(row_.enter_reward), anchored(0, 0));
  }

  FlmShouHuShenModel& guardians_ = FlmShouHuShenModel::getInstance();
  // A reference to the caller's row, which must outlive the dialog; the page passes rows of the
  // config table.
  const SharefmlBossRow& row_;
  Ref<> state_;
};

}  // namespace

// The class stays private to this file, so callers hold the dialog as a plain StackView.
Own<StackView> FlmShouHuShenViews::newFightView(const SharefmlBossRow& row) {
  return make<FlmShouHuShenFightView>(row);
}
