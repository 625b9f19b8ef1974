/*
 * Builds the two panels that lie on the map during the hunt. The first throws away and rebuilds
 * its current tab from the models whenever the mission, the team id or the member list changes, so
 * neither tab keeps data of its own. The second is fed by packets: the entry names the monster and
 * the end time, the later result sets the exit time, and a timer of one second then counts down
 * and leaves the instance.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_events.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_model.h"
#include "gamecore/modules/family/familyTeamFight/hunt_views.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/services/systemOpen/system_open_events.h"
#include "gamecore/modules/services/systemOpen/system_open_model.h"
#include "gamecore/modules/services/systemOpen/system_open_tip_view.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace {

// The walk holds its own copy of the mission, so the map, the spot and the monster stay those that
// were pressed even if a newer reply replaces the model's mission on the way.
void goToHuntTarget(const m_family_zhumo_mission_toc& mission) {
  const auto walk = [mission] {
    const auto touch = [id = mission.monster_id] {
      Dispatcher::dispatchEvent(EventType::SEND_TOUCH_FAMILY_RANDOM_MONSTER, id);
    };
    SkillModule::mapMove(
        {.mapId = mission.map_id, .to = {mission.tx, mission.ty}, .onArrive = touch, .distance = 1});
  };
  // On the right map the walk starts at once. Otherwise it is handed to the map change as the step
  // to follow.
  GameGlobal.map.mapId == mission.map_id ? walk() : GameUtil::carryToMap(mission.map_id, walk);
}

void fillHuntMember(Node& cell, const p_team_role& member) {
  const Color color = member.is_leader ? ui::color::yellow : ui::color::white;
  ui::Form form(cell, "FamilyTeamMemberCell");
  form.line("role", member.is_leader ? "队长" : "队员", {.size = 16, .color = color});
  form.line("name", "名称：" + member.role_name, {.size = 16, .color = color});
  form.line("level", fmt::format("LV：{}级", member.level), {.size = 16, .color = color});
  // A category other than 2 or 3 is named as class 1, so 0 and 7 both show the name of class 1.
  form.line("class",
            fmt::format("职业：{}", GameConstants::categoryName(
                                        member.category == 2 || member.category == 3 ? member.category : 1)),
            {.size = 16, .color = color});
}

}  // namespace

FamilyTeamInfoView::FamilyTeamInfoView() : MapPanel("FamilyTeamInfoView", "", {270, 220}) {
  using namespace EventType;
  replaceTracker(*this);
  tabs_ = form_.add("tabs",
                    ui::newTabBar({.labels = {"诛魔", "组队"},
                                   .button = {124, 36},
                                   .size = 18,
                                   .off = "#common/missionBtn1.png",
                                   .on = "#common/missionBtn2.png"}),
                    anchored(0.5f, 0.5f));
  tabs_->onButtonSelectChanged([this](int) { showTab(); });
  showTab();
  listen(UPDATE_FAMILY_TEAM_INFO_VIEW, [this] { showTab(); });
  listen(ROLE_TEAM_ID_CHANGED, [this] { showTab(); });
  // The callback uses this panel, so the subscription is kept with it and must not outlive it.
  keep(SocialModel::getInstance().team_member_list.listen([this] { showTab(); }));
  // The panel is only hidden in the instance. Its listeners go on rebuilding the tab, which is
  // therefore current when it shows again.
  listen(UPDATE_FUBEN_STATE, [this](bool inInstance) { setVisible(!inInstance); });

  // The tip is refreshed first and then shown only while there is a system to announce. Level,
  // grade and opening day can each change that, hence the three listeners below and one call by
  // hand for the start.
  const auto showNextSystem = [tip = form_.add("systemTip", make<SystemOpenTipView>(), anchored(0, 0))] {
    tip->updateView();
    tip->setVisible(SystemOpenModel::getInstance().getDataByAll().has_value());
  };
  showNextSystem();
  listen(ROLE_LEVEL_CHANGED, showNextSystem);
  listen(ROLE_GRADE_CHANGED, showNextSystem);
  listen(SYSTEM_OPEN_DAY_CHANGED_CHECK, showNextSystem);
}

// Index 1 is the mission, and whatever else is selected shows the team. The old node goes with all
// its children, so nothing may hold on to a widget of a tab across a refresh.
void FamilyTeamInfoView::showTab() {
  ui::removeSelf(tab_);
  tab_ = ui::addChild(layer(), ui::newNode());
  ui::Form form(*tab_, "FamilyTeamInfoView");
  tabs_->getSelectedIndex() == 1 ? showMission(form) : showTeam(form);
}

void FamilyTeamInfoView::showMission(ui::Form& form) {
  const m_family_zhumo_mission_toc& mission = FamilyTeamFightModel::getInstance().family_zhumo_mission;
  form.line("map", fmt::format("任务地图：{}", GameUtil::getMapName(mission.map_id)));
  form.add("link",
           make<ui::LblBtnLineView>(
               fmt::format("点击前往：（{},{}）", mission.tx, mission.ty),
               [mission] { goToHuntTarget(mission); }, ui::LineButtonOptions{18, ui::color::green}),
           anchored(0, 0.5f));
  form.line("progress", fmt::format("当前进度：{}/{}", mission.times, mission.max_times));
  // Recruiting and gathering belong to the leader; other members see no buttons here.
  if (!mission.is_leader) return;
  form.button("recruitBtn", ui::newBlueButtonSmall("招募队员"),
              [this] { sendRarely<m_family_zhumo_zhaomu_tos>(zhaomuTime_); });
  form.button("gatherBtn", ui::newBlueButtonSmall("集合队友"),
              [this] { sendRarely<m_family_zhumo_gather_tos>(jiheTime_); });
}

void FamilyTeamInfoView::showTeam(ui::Form& form) {
  const auto openTeam = [] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_VIEW, {.index = TeamTab::mine});
  };
  // Without a team the tab is a single button. Taking or losing a team changes the id, which
  // rebuilds the tab through the constructor's listener.
  if (myRole.team_id <= 0) {
    form.button("findBtn", ui::newBlueButton("快捷组队"), openTeam);
    return;
  }
  // The table fills its cells from its own copy of the list. A change of members makes a new table
  // instead of altering this one.
  const std::vector<p_team_role> members = SocialModel::getInstance().getTeamMemberList();
  form.add("members", ui::newSimpleTableview({.count = members.size(),
                                              .view = {250, 120},
                                              .cell = {250, 60},
                                              .fill = [members](Node& cell, int index) {
                                                // Cells are numbered from 1, the vector from 0.
                                                fillHuntMember(cell, members[index - 1]);
                                              }}));
  form.button("teamBtn", ui::newBlueButtonSmall("查看队伍"), openTeam);
  if (members.size() > 3) form.add("moreArrow", AnimationManager::newEffect("renwujiantou", "renwujiantou"));
}

// Compares server seconds: after a request at 1000, a press at 1009 is refused and one at 1010
// goes out. A refused press leaves the time alone, so pressing on does not prolong the wait. The
// caller passes the field to use, which lets recruiting and gathering wait separately.
template <class Request>
void FamilyTeamInfoView::sendRarely(std::int64_t& lastTime) {
  if (GameGlobal.serverTime - lastTime < 10) return ui::showTip("操作太频繁了，请稍候！");
  lastTime = GameGlobal.serverTime;
  ProtoManager::send(Request{});
}

FamilyTeamFBInfoView::FamilyTeamFBInfoView() : MapPanel("FamilyTeamFBInfoView", "副本信息", {270, 130}) {
  goal_ = form_.richLine("goal", "");
  every(1, [this] { countToExit(); });
}

// Must come before the result, since showGoal() takes the monster's name from the type stored
// here.
void FamilyTeamFBInfoView::updateData(const m_family_zhumo_enter_toc& entry) {
  monsterType_ = entry.monster_type_id;
  showGoal(false);
  setEndTime(entry.end_time);
}

// A lost fight keeps the goal at 0/1 but sets the exit time all the same, so the countdown runs
// after either outcome.
void FamilyTeamFBInfoView::updateResult(const m_family_zhumo_challenge_result_toc& result) {
  showGoal(result.is_win);
  exitTime_ = result.exit_time;
}

void FamilyTeamFBInfoView::showGoal(bool killed) {
  goal_->setString("击杀：" + Markup(GameUtil::getMonsterName(monsterType_)) +
                   FamilyUi::green(killed ? "（1/1）" : "（0/1）"));
}

// Does nothing until a result has set the exit time. With an exit at 1005 and the server at 1002
// it announces 3 seconds. Each notice lasts 1.5 seconds, longer than the tick, so there is no gap
// between two of them.
void FamilyTeamFBInfoView::countToExit() {
  if (!exitTime_) return;
  const std::int64_t left = *exitTime_ - GameGlobal.serverTime;
  if (left > 0) return NotifyOnScreen::add(fmt::format("{}秒后退出副本", left), {.seconds = 1.5f});
  // Cleared before leaving, or the next tick would ask to leave again.
  exitTime_.reset();
  Instances::leaveUnasked();
}
