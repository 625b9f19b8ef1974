/*
 * Shows role goals in a window with one tab for each listed pair of hero and system, where a ready
 * goal is claimed and an unmet one leads to the window of its system. Server messages go into
 * JueSeMuBiaoModel, whose update_act_list signal makes the window rebuild its tabs and the page
 * read its activity again. A claim only sends a message: its reply shows the reward, while the
 * goal's new state arrives by the info or update message.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/activities/event_window.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_events.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_model.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/modules/opening/reward_tip.h"
#include "gamecore/ui/value_line.h"

namespace {

using Goals = JueSeMuBiaoModel;

Goals& roleGoals() { return Goals::getInstance(); }

/// A system that the hero has not begun stands at 0.
std::string stageOf(const HeroMissionRow& row) {
  // Heroes count from 0 in the table but from 1 in the models of the systems, as in the index
  // passed to their windows.
  const int roleIndex = row.hero + 1;
  const p_wing_property* stage =
      row.type == Goals::wings   ? GuangYiModel::getInstance().getGuangYiInfor(roleIndex)
      : row.type == Goals::mount ? MountModel::getInstance().getMountInfor(roleIndex)
                                 : XFireModel::getInstance().getXFireInfor(roleIndex);
  return fmt::format("{}阶{}星", stage ? stage->level : 0, stage ? stage->star : 0);
}

// Taken and ready goals return early, so the code after them deals with unmet ones alone: it opens
// the window of the goal's system for that hero, then closes this one. A type that is neither
// wings nor mount counts as fire.
void actOnGoal(Goals::Goal goal) {
  using namespace EventType;
  const HeroMissionRow& row = *goal.row;
  if (goal.state == Goals::State::taken) return ui::showTip("已领取", {.color = ui::color::red});
  if (goal.state == Goals::State::ready)
    return void(ProtoManager::send(m_hero_upgrade_activity_fetch_tos{
        row.type, static_cast<std::uint8_t>(row.hero), static_cast<std::int16_t>(row.sub_id)}));
  WindowEvent& growth = row.type == Goals::wings   ? OPEN_CLOSE_GUANGYI_VIEW
                        : row.type == Goals::mount ? OPEN_CLOSE_MOUNT_VIEW
                                                   : OPEN_CLOSE_XFIRE_VIEW;
  Dispatcher::dispatchEvent(growth, {.index = row.hero + 1});
  ActivityUi::closeWindow(OPEN_CLOSE_JUESE_MUBIAO_VIEW);
}

class JueSeMuBiaoCellView : public TimedEventPage {
 public:
  explicit JueSeMuBiaoCellView(const Goals::Activity& activity)
      : TimedEventPage("JueSeMuBiaoCellView"), activity_(activity) {
    using namespace ActivityUi;
    form.centred("banner", ui::newSpr("#consumegift/role_goals.png"));
    form.left("endTime", newEndTimeLabel("剩余时间: ", GameUtil::getFormatTimes));
    form.left("period", ui::newValueLine("活动时间: ", "当天"));
    form.add("desc",
             ui::newHtmlLabel("活动说明: " + Markup::of(std::string(activity.first->desc)),
                              {.width = 640, .size = 18}),
             anchored(0, 1));
    stage_ = form.left("stage", ui::newValueLine("您当前的阶位 : ", ""));
    const auto head = form.centred("head", ui::new9Spr("#common/common_bg1.png", {664, 40}));
    // fill places its cells at the same three x values, which keeps the columns under their
    // headings.
    for (const auto& [title, x] : {std::pair{"目 标", kGoalX}, {"奖励物品", kRewardsX}, {"领 取", kButtonX}})
      ui::addChild(head, newHeading(title), at(x, 20));
    list_ = form.corner("list",
                        ui::newSimpleTableview(
                            {.view = {664, 364}, .cell = {664, 102}, .fill = [this](Node& cell, int index) {
                               // The table numbers its cells from 1, the vector from 0.
                               fill(cell, activity_.goals[index - 1]);
                             }}));
    // The listener uses this, so it must not outlive the page; the call below it gives the first
    // drawing, as the signal reports later changes only.
    keep(roleGoals().update_act_list.listen([this] { updateView(); }));
    updateView();
  }

 private:
  static constexpr float kGoalX = 84, kRewardsX = 328, kButtonX = 580;

  std::int64_t endTime() const override { return activity_.end_time; }

  void updateView() {
    // An activity that is no longer listed leaves the page with its last known goals instead of an
    // empty list.
    if (const Goals::Activity* now = roleGoals().find(activity_.key())) activity_ = *now;
    stage_->setString(stageOf(*activity_.first));
    // The table is made without a count, so it learns the number of goals here.
    list_->flushView(activity_.goals.size());
  }

  static void fill(Node& cell, Goals::Goal goal) {
    const bool ready = goal.state == Goals::State::ready, taken = goal.state == Goals::State::taken;
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newLabel(goal.row->activityName, {.color = ui::color::yellow}), at(kGoalX, 51));
    ui::addChild(cell,
                 make<ShowGoodsTableView>(ShowGoodsTableView::Options{
                     .rewardStr = goal.row->reward, .isOnlyEquipmentEff = true, .showNum = 4, .space = 3}),
                 at(kRewardsX, 51));
    const auto button = ui::addChild(cell,
                                     ui::newBlueButton(ready   ? "领取奖励"
                                                       : taken ? "已领取"
                                                               : "前往升级"),
                                     at(kButtonX, 51));
    button->setGreyEffect(taken);
    button->redPoint().show(ready);
    if (ready) GameUtil::addLightEffToBtn(*button);
    // The goal is captured by value because updateView replaces the vector that it came from. Its
    // row points into the configuration, not into that vector.
    button->onClick([goal] { actOnGoal(goal); });
  }

  // A copy, not a pointer into the model: updateTabList clears the model's list, and a pointer
  // would be left hanging.
  Goals::Activity activity_;
  Ref<ui::MultiLabel> stage_;
  Ref<ui::TableView> list_;
};

class JueSeMuBiaoView : public TimedEventWindow {
 public:
  JueSeMuBiaoView() : TimedEventWindow("角色目标") {
    keep(roleGoals().update_act_list.listen([this] { showTabs(); }));
    showTabs();
  }

 private:
  void showTabs() {
    std::vector<Tab> tabs;
    // The last value of a tab tells whether the activity has a goal ready to claim, so tabs are
    // rebuilt on each update, not just when the list changes.
    for (const Goals::Activity& activity : roleGoals().getTabList())
      tabs.push_back({activity.key(), activity.first->Name, activity.isRewards()});
    setTabs(std::move(tabs));
  }

  // The key must belong to a listed activity, as those handed out by showTabs do, because find
  // gives null for others.
  Own<TimedEventPage> newPage(int key) override { return make<JueSeMuBiaoCellView>(*roleGoals().find(key)); }
};

struct JueSeMuBiaoController : Feature {
  void init() override {
    window<JueSeMuBiaoView>(EventType::OPEN_CLOSE_JUESE_MUBIAO_VIEW,
                            {.sheets = {"allPlist/consumegift.plist", "allPlist/openServerAct.plist"}});
    on<m_hero_upgrade_activity_info_toc>(
        [](const auto& reply) { roleGoals().updateTabList(reply.activity_list); });
    on<m_hero_upgrade_activity_update_toc>(
        [](const auto& reply) { roleGoals().updateData(reply.hero_data); });
    // The row is looked up by hero, system and step only to show its reward; without such a row no
    // tip appears. The model is left alone here.
    on<m_hero_upgrade_activity_fetch_toc>([](const auto& reply) {
      if (const HeroMissionRow* row = gameconfig::heroGoals[reply.hero_seq][reply.type][reply.id])
        showAthleticsRewardTip(row->reward);
    });
    // Both functions read the model when they are called, so the icon needs no copy of the state.
    hold(MainIcons::add("heromission", {.isNotice = [] { return roleGoals().hasNotice(); },
                                        .getEndTime = [] { return roleGoals().getOverTime(); }}));
  }
};
const FeatureOf<JueSeMuBiaoController> registered{"jueSeMuBiao"};

}  // namespace
