/*
 * Drives the panel of a single-player instance from the first kill to the way out. Kill counts
 * arrive through updateMonsterNum and the kill event, and showGoal turns them into a met or unmet
 * state. A met goal sets pending_, which the automatic claims test before they send anything: the
 * countdown, the end of the instance time, and leaving. The event REWARD_GET_ONESELF_VIEW ends
 * this phase through claimed(), after which claimed_ stays true and the buttons no longer follow
 * the goal.
 */
#include "gamecore/modules/instances/dungeon/panels/one_self_fb_msg_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_line.h"

OneSelfFBMsgView::OneSelfFBMsgView(int mapId)
    : BossBaseView({.title = "副本标题", .size = {280, 280}}), row_(gameconfig::everyDayFBVO[mapId]) {
  setMapId(mapId);
  // Without a row the multiple 3 only serves the button's caption, because claimMultiple turns to
  // quitting before it would use the price.
  price_ = row_ ? Price::of(row_->muti_gold) : Price{.multiple = 3};
  const auto left = anchored(0, 0.5f);
  const ui::LabelOptions caption = {.size = 18, .color = ui::color::orange2};
  using Part = ui::MultiLabel::Part;

  form_.in(layer()).add("goalCaption", ui::newLabel("完成条件：", caption), left);
  // The empty second part is the one that showGoal rewrites and recolours; it addresses the parts
  // from 1.
  goal_ = form_.in(layer()).add("goal", ui::newMultiLabel({.size = 18}, Part{"击杀"}, Part{""}), left);
  form_.in(layer()).add("rewardCaption", ui::newLabel("奖励预览：", caption), left);
  form_.in(layer()).add("divider", ui::new9Spr("#common/line.png", {250, 2}));
  time_ = form_.in(layer()).add(
      "time", ui::newLabel("剩余时间：00:00:00", {.size = 18, .color = ui::color::red}), left);
  quitBtn_ = form_.in(layer()).add("quitBtn", ui::newBlueButton("退出"));
  claimBtn_ = form_.in(layer()).add("claimBtn", ui::newBlueButton("领取奖励"));
  multipleBtn_ =
      form_.in(layer()).add("multipleBtn", ui::newRed2Button(fmt::format("{}倍领取", price_.multiple)));
  // In place of the button while the claims stand there.
  quitLink_ = form_.in(layer()).add("quitLink",
                                    make<ui::LblBtnLineView>(
                                        "退出", [this] { leave(); }, ui::LineButtonOptions{.fontSize = 18}),
                                    left);
  quitLink_->setVisible(false);
  claimBtn_->setVisibleEnable(false);
  multipleBtn_->setVisibleEnable(false);
  GameUtil::addLingQuEffToBtn(*multipleBtn_);
  if (row_) {
    setTitle(row_->name);
    form_.in(layer()).add("rewards", Instances::newRewardCells(*row_), left)->setScale(0.8f);
  }

  quitBtn_->onClick([this] { askToQuit(); });
  claimBtn_->onClick([] { DungeonController::requestReward(1); });
  multipleBtn_->onClick([this] { claimMultiple(); });
  listen(EventType::COPY_MONSTER_KILLED, [this](int typeId) { onMonsterDie(typeId); });
  listen(EventType::REWARD_GET_ONESELF_VIEW, [this] { claimed(); });
  // Who travels on takes the plain reward along.
  listen(EventType::LEAVING_MAP,
         [this](Instances::Loss& loss) { loss.takeAlong = [this] { claimIfPending(); }; });
}

void OneSelfFBMsgView::updateMonsterNum(std::vector<MonsterGoal> goals, bool rewardPending) {
  goals_ = std::move(goals);
  // claimed_ outweighs the caller's flag, so a list that comes after the claim cannot make the
  // reward pending again.
  pending_ = rewardPending && !claimed_;
  showGoal();
}

void OneSelfFBMsgView::updateTime(std::int64_t endTime) {
  // With an end at 1000 the count reaches zero at 997, which leaves three seconds for the claim to
  // arrive. After the claim the true end is shown.
  const int wayToServer = claimed_ ? 0 : 3;  // seconds; a claim that comes after the end is late
  if (endTime > 0)
    ui::countDownTo(*time_, endTime - wayToServer,
                    {.before = "剩余时间：", .done = [this] { claimIfPending(); }});
}

void OneSelfFBMsgView::onMonsterDie(int typeId) {
  // A goal with monsterType 0 takes any kill. Only the first match is raised, so one kill is
  // counted once.
  const auto goal = std::ranges::find_if(
      goals_, [typeId](const MonsterGoal& one) { return one.monsterType == typeId || one.monsterType == 0; });
  if (goal == goals_.end()) return;
  ++goal->dieNum;
  showGoal();
}

void OneSelfFBMsgView::showGoal() {
  std::int64_t killed = 0, total = 0;
  for (const MonsterGoal& goal : goals_) {
    killed += goal.dieNum;
    total += goal.totalNum;
  }
  // The sums over the goals decide: 3 of 5 and 4 of 4 show as 7/9, still unmet. An empty list is 0
  // of 0 and therefore met.
  const bool met = killed >= total;
  goal_->setString(fmt::format("怪物{}/{}", killed, total), 2);
  goal_->setPartColor(ui::greenOrRed(met), 2);
  // From here on the buttons belong to claimed(); a later kill may only refresh the count.
  if (claimed_) return;
  quitBtn_->setVisibleEnable(!met);
  quitLink_->setVisible(met);
  claimBtn_->setVisibleEnable(met);
  multipleBtn_->setVisibleEnable(met);
  if (!met) return;
  pending_ = true;
  FBCountDownModel::showCountDown(*this, {.atZero = [this] { claimIfPending(); }});
}

void OneSelfFBMsgView::askToQuit() {
  if (claimed_) return leave();
  const Markup question = "退出副本将无法领取奖励<br/>是否放弃?"_markup;
  ui::confirm(
      *this, HtmlUtil::font(question, ui::color::grey, 20), [this] { leave(); }, "quitOneSelfFB");
}

/// The goal may have been met since the question came up.
void OneSelfFBMsgView::leave() const {
  // The claim has to go out before the exit, while the player is still in the instance.
  claimIfPending();
  Instances::leaveUnasked();
}

void OneSelfFBMsgView::claimMultiple() {
  // This is also the exit after the claim: claimed() clears pending_ and relabels this same
  // button, so its click ends here.
  if (!pending_ || !row_) return DungeonController::requestQuitFB();
  if (myRole.super_vip_level < row_->muti_vip) {
    ui::showTip(fmt::format("VIP{}才可双倍领取", row_->muti_vip));
    ui::createVipFuncAlertView(ui::VipFunction::doubleReward, 1);
    return;
  }
  if (BagModel::getInstance().getRemainingSpace() < 1) return ui::showTip("背包已满，请先清理背包");
  // The countdown may claim while the question is still up.
  ui::createPriceTip(*this, price_, [this] {
    // Tested again at the answer, since pending_ may have been cleared in the meantime.
    if (pending_) DungeonController::requestReward(price_.multiple);
  });
}

void OneSelfFBMsgView::claimIfPending() const {
  // Sending does not clear pending_; claimed() does that once the reward has been given.
  if (pending_) DungeonController::requestReward(1);
}

void OneSelfFBMsgView::claimed() {
  claimed_ = true;
  pending_ = false;
  FBCountDownModel::removeCountDown();
  quitBtn_->setVisibleEnable(false);
  quitLink_->setVisible(false);
  claimBtn_->setVisible(true);
  claimBtn_->setString("已领取");
  claimBtn_->setGrey(true);
  multipleBtn_->setVisibleEnable(true);
  multipleBtn_->setString("离开副本");
}
