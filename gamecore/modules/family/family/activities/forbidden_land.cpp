// The forbidden land: the list of teams, and the panel inside.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/portraits.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_activity.h"
#include "gamecore/config/tables/family_jindi.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/activities/activity_views.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/stores/role_model.h"

namespace {

namespace JinDiStage {
// The order matters, as the code compares stages with < and >=. The values run 1, 2, 3, 4, then 6
// and 7; 5 has no name but is a valid place of the second boss. A status of 0 means that there is
// no progress to show.
enum { waiting = 1, countingDown, firstBoss, secondBoss, lastPlace = 6, cleared };
}

// Lists the teams that can be joined. The window holds no teams itself: each change in the model
// refills the list from there.
class JinDiTeamView : public FamilyUi::Dialog {
 public:
  JinDiTeamView() : Dialog("JinDiTeamView", "帮会禁地小队", {670, 614}) {
    form_.box("box", {638, 484}, "#common/middleBj.png");
    empty_ = form_.picture("empty", "#familyActivily/empty.png");
    ui::addChildEx(empty_, ui::newLabel("亲，暂时没有成员创建副本哦，自己创建一个吧"), {0.5f, 0}, {0, -36});
    list_ =
        form_.add("list", ui::newSimpleTableview(
                              {.view = {630, 476}, .cell = {630, 110}, .fill = [this](Node& cell, int index) {
                                 // The table view counts its cells from 1, the vector from 0.
                                 fill(cell, model_.getjinDiTeamList()[index - 1]);
                               }}));
    form_.button("matchBtn", ui::newBlueButton("快速匹配"),
                 FamilyController::m_family_forbidden_fb_fast_join_tos);
    form_.button("createBtn", ui::newYellowButton("创建小队"),
                 FamilyController::m_family_forbidden_fb_add_team_tos);
    // Listens before the request at the end of the constructor goes out, so the answer cannot
    // arrive unheard.
    keep(model_.jinDiTeamsChanged.listen([this] {
      empty_->setVisible(model_.getjinDiTeamList().empty());
      list_->flushView(model_.getjinDiTeamList().size());
    }));
    FamilyController::m_family_forbidden_fb_team_list_tos();
  }

 private:
  // Static, because a row needs nothing but its team. Stages 1 and 2 show as waiting, 3 as just
  // begun, and all later ones as under way.
  static void fill(Node& cell, const p_fml_forbidden& team) {
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::Form row(cell, "JinDiTeamRow");
    row.add("head", ui::newPortrait(team.category, team.sex, 2));
    row.line("name", fmt::format("{}({})", team.role_name, team.level), {.size = 20});
    if (team.status < JinDiStage::firstBoss)
      row.line("stage", "等待阶段", {.color = ui::color::green});
    else if (team.status == JinDiStage::firstBoss)
      row.line("stage", "刚刚开始", {.color = ui::color::blue});
    else
      row.line("stage", "正在进行", {.color = ui::color::red});
    row.add("size", ui::newValueBar(team.role_num, team.max_num, {.size = {330, 22}}));
    // The button keeps a copy of the team, as the model's list may be replaced while the row
    // stands. The check for a full team therefore uses the numbers from when the row was filled.
    row.button("joinBtn", ui::newBlueButton("加入"), [team] {
      if (team.role_num >= team.max_num) return ui::showTip(FamilyUi::red("该小队已满员"));
      FamilyController::m_family_forbidden_fb_join_team_tos(team.team_id);
    });
  }

  Ref<> empty_;
  Ref<ui::TableView> list_;
};

struct FamilyForbiddenLand : Feature {
  void init() override {
    window<JinDiTeamView>(EventType::OPEN_JINDI_TEAM_VIEW,
                          {.sheets = {"allPlist/stall.plist", "allPlist/skill.plist"}});
  }
};
const FeatureOf<FamilyForbiddenLand> familyForbiddenLand{"family"};

constexpr const char* forgoesReward = "退出副本将无法领取奖励，是否放弃?";

}  // namespace

JinDiFBInforView::JinDiFBInforView() : MapPanel("JinDiFBInforView", "帮会禁地", {270, 262}, 164) {
  keep(ui::addPlist("allPlist/familyActivily.plist"));
  followMapTime("time", "剩余时间：");
  // Drawn once by hand, since the model may already hold the progress before the first change is
  // heard.
  updateView();
  keep(model_.jinDiInforChanged.listen([this] { updateView(); }));
  listen(EventType::LEAVING_MAP, [this](Instances::Loss& loss) {
    const int status = model_.getJinDiInfor().status;
    // Only stages 3 to 6 put a reward at stake: before them no fight has begun, and at 7 the boss
    // is dead. Setting the question makes the leaving ask the player first.
    if (status >= JinDiStage::firstBoss && status < JinDiStage::cleared) loss.question = forgoesReward;
  });
}

void JinDiFBInforView::showOpenTimeEff(int seconds) {
  FBCountDownModel::showCountDown(
      *this, {.totalNum = seconds, .wordUrl = FBCountDownModel::startWord, .offsetY = 200});
}

void JinDiFBInforView::removeOpenTimeEff() { FBCountDownModel::removeCountDown(); }

// Builds the content anew at each change instead of adjusting it. All of it hangs on stage_, so
// removing that one node clears the old buttons too, and a status of 0 leaves the panel without
// content.
void JinDiFBInforView::updateView() {
  ui::removeSelf(stage_);
  const int status = model_.getJinDiInfor().status;
  if (status == 0) return;
  stage_ = ui::addChild(layer(), ui::newNode());
  ui::Form form(*stage_, "JinDiFBInforView");
  status < JinDiStage::firstBoss ? showWaiting(form) : showFight(form);
  FamilyController::m_family_activity_info_tos();
}

// The buttons depend on who looks and when. At stage 1 everyone can quit or start; during the
// countdown the team's creator can call it off, while the others can only quit.
void JinDiFBInforView::showWaiting(ui::Form& form) {
  using namespace FamilyController;
  const auto& progress = model_.getJinDiInfor();
  // The waiting stages borrow the description of the first boss, which is the fight that comes
  // next.
  if (const FamilyJindiRow* row = gameconfig::family_jindi[JinDiStage::firstBoss])
    form.paragraph("description", Markup::of(std::string(row->desc)), {.width = 240, .size = 16});
  form.richLine(
      "players",
      "副本人数：" + FamilyUi::green(fmt::format("{}/{}", progress.current_num, progress.max_num), 16), 16);
  // `scaling` is a percentage with 100 as its base, so 120 shows as a bonus of 20%.
  form.richLine("bonus", "奖励加成：" + FamilyUi::green(fmt::format("{}%", progress.scaling - 100), 16), 16);
  form.button("callBtn", ui::newCustomButton({"#familyActivily/call.png"}),
              FamilyController::m_family_forbidden_fb_showoff_tos);
  if (progress.status == JinDiStage::waiting) {
    form.button("leftBtn", ui::newBlueButtonSmall("退 出"), FamilyController::m_family_forbidden_fb_quit_tos);
    form.button("rightBtn", ui::newRedSmallButton("开 启"), [this] { start(); });
  } else if (model_.isMeCrateTeam()) {
    form.button("middleBtn", ui::newBlueButtonSmall("取消开启"),
                FamilyController::m_family_forbidden_fb_stop_tos);
  } else {
    form.button("middleBtn", ui::newBlueButtonSmall("退出副本"),
                FamilyController::m_family_forbidden_fb_quit_tos);
  }
}

// Shows the goal and the experience for the stage reached, then either the claim button or the
// pair for quitting and walking on.
void JinDiFBInforView::showFight(ui::Form& form) {
  const auto& progress = model_.getJinDiInfor();
  const bool cleared = progress.status == JinDiStage::cleared;
  // The table is asked for no stage beyond 6. A cleared run, 7, thus reads row 6 and still names
  // the boss that was killed last.
  const FamilyJindiRow* stage =
      gameconfig::family_jindi[std::min<int>(progress.status, JinDiStage::lastPlace)];
  const Markup boss = stage ? stage->boss_name : "";
  form.richLine(
      "goal",
      "完成条件:击杀" + (cleared ? FamilyUi::green(boss + "(1/1)", 16) : FamilyUi::red(boss + "(0/1)", 16)),
      16);
  form.line("rewardCaption", "奖励预览:", {.size = 16});
  const FamilyActivityRow* activity = gameconfig::family_activity[FamilyActivity::forbiddenLand];
  form.picture("expIcon", "#common/icon_exp.png");
  // Multiplied in 64 bits and before the division: 50,000,000 at 120 passes through 6,000,000,000,
  // too much for 32 bits, and ends as 60,000,000. Dividing first would lose the remainder. Without
  // a table row the amount is 0.
  form.line("exp", GameUtil::expToOther(std::int64_t{activity ? activity->exp : 0} * progress.scaling / 100),
            {.size = 16, .color = ui::color::green});
  // A cleared run returns here, so claiming is the only button and the two below are never added.
  if (cleared)
    return GameUtil::addLingQuEffToBtn(*form.button("middleBtn", ui::newRedSmallButton("领取奖励"),
                                                    FamilyController::m_family_forbidden_fb_reward_tos));
  // The question is put here, so the leaving goes through leaveUnasked; the LEAVING_MAP listener
  // would otherwise raise the same question a second time.
  form.button("leftBtn", ui::newBlueButtonSmall("退 出"), [this] {
    ui::confirm(
        *this, forgoesReward,
        [] { Instances::leaveUnasked(FamilyController::m_family_forbidden_fb_quit_tos); }, "quiteJinDiMap");
  });
  form.button("rightBtn", ui::newRedSmallButton("前 往"), [this] { walkToBoss(); });
}

// A team of two or more starts at once. A lone player is asked first, and the button for waiting
// on has no action, so it leaves everything as it is.
void JinDiFBInforView::start() {
  if (model_.getJinDiInfor().current_num > 1) return FamilyController::m_family_forbidden_fb_start_tos();
  ui::createAlertView(
      *this, {.desc = "建议和朋友一起挑战，通关更轻松，奖励更丰厚",
              .btns = {{"继续等待"}, {"单人挑战", FamilyController::m_family_forbidden_fb_start_tos}}});
}

void JinDiFBInforView::walkToBoss() {
  const auto& progress = model_.getJinDiInfor();
  // The second boss has three places; in its first stage `guard_status` names a later one.
  const bool hasMoved = progress.status == JinDiStage::secondBoss &&
                        progress.guard_status > JinDiStage::secondBoss &&
                        progress.guard_status <= JinDiStage::lastPlace;
  const FamilyJindiRow* row = gameconfig::family_jindi[hasMoved ? progress.guard_status : progress.status];
  // Only the first cell of the path is used. A missing row gives an empty path, and the button
  // then does nothing.
  const auto cells = gameconfig::tiles(row ? row->walk_path : "");
  if (cells.empty()) return;
  const auto fight = [] {
    // Tested on arrival and not at the press, because the player may have switched the automatic
    // fight on along the way.
    if (!BattleModule::isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  };
  SkillModule::mapMove({.mapId = GameGlobal.map.mapId,
                        .to = {cells[0].x, cells[0].y},
                        .onArrive = fight,
                        .distance = 2,
                        .showFly = true});
}
