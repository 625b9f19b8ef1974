// The page of the bounty mission, and that of the mining mission.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_view.h"
#include "gamecore/modules/instances/dailyFB/daily_page.h"

namespace {

// Serves both missions, with bounty_ choosing the record, the wording and the NPC. Nothing is
// built until the record is there; the first refresh that finds it creates the widgets, and later
// ones only update them.
class DailyMissionView : public DailyPage {
 public:
  explicit DailyMissionView(bool bounty)
      : DailyPage(bounty ? "xuanshangbianyi" : "wakuang", "任务目标:", "任务奖励:"), bounty_(bounty) {
    // Fills the page at once if the record has already come; otherwise the event below does it
    // later.
    refresh();
    listen(EventType::UPDATE_DAILY_MISSION, [this] { refresh(); });
  }

 private:
  // Reads the model on each call, so a newly stored record is seen without keeping a copy here.
  const p_daily_mission& mission() const {
    const DailyFBModel& model = DailyFBModel::getInstance();
    return bounty_ ? model.getDailyXuanShangMission() : model.getDailyWakuangMission();
  }

  void describe(const DailyMissionRow& row) {
    auto desc = ui::newHtmlLabel(Markup::of(std::string(row.desc)),
                                 {.width = 580, .color = {188, 179, 162}, .lineGap = 5});
    add(ui::newScrollview(ui::Dir::VER, std::move(desc), {580, 176}), "desc", At());
    std::vector<GoodsPtr> rewards;
    for (const auto& entry : FunctionUtil::changeAwardConfig(row.rewards))
      rewards.push_back(FunctionUtil::createGoodsModel(entry));
    showRewards(newRewardRow(rewards));
    button_ = add(ui::newBlueButton(), "middleBtn");
    button_->onClick([this] { act(); });
  }

  void refresh() {
    const DailyMissionRow* row = gameconfig::daily_mission[mission().id];
    if (!row) return;
    // button_ doubles as the sign that the fixed parts exist, so describe() runs once.
    if (!button_) describe(*row);
    showGoal(Markup(bounty_ ? "击杀任意变异BOSS" : "挖矿获得矿石") +
             progressText(mission().listener_args[0], mission().listener_args[1]));
    showRemaining(mission());
    const bool reached = mission().status == DailyStatus::reached;
    button_->setString(reached                                    ? "领取奖励"
                       : mission().status == DailyStatus::running ? "继续任务"
                                                                  : "接受任务");
    reached ? GameUtil::addLingQuEffToBtn(*button_) : GameUtil::removeLingQuEffToBtn(*button_);
  }

  // The button's meaning follows the status. A running mission leads on to its goal, and a waiting
  // one with no times left gives a tip. What remains, a waiting one with times left or a reached
  // one, goes to the server. A reached mission skips the test of remaining times, so its last
  // reward can still be claimed.
  void act() {
    if (!checkPlace(bounty_ ? DailyFBModel::bountyNpc : DailyFBModel::miningNpc, &mission())) return;
    if (mission().status == DailyStatus::running) return carryToGoal(mission());
    if (mission().status == DailyStatus::waiting && mission().remain_times <= 0)
      return ui::showTip("当前任务次数已用完", {.color = ui::color::red});
    doMission(mission().id, acceptOrClaim);
  }

  const bool bounty_;
  Ref<ui::Button> button_;  // there once the record is
};

}  // namespace

Own<Node> newDailyMissionView(DailyFBView::Tab bountyOrMining) {
  // Any tab other than bountyTab gives the mining page.
  return make<DailyMissionView>(bountyOrMining == DailyFBView::bountyTab);
}
