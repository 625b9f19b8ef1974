// The family's daily missions with the rewards of its titles, and the way onto its trial map.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_mission.h"
#include "gamecore/config/tables/family_mission_job.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/dormant/family_extras_model.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

// Shows the family's daily missions, the rewards that go with its titles, and the entrance to the
// family map. Names and amounts come from the configuration tables, progress and status from the
// server. The dialogs for missions and rewards watch the model and then send their requests, so
// each reply redraws them. A status of notYet, ready or taken decides what a button offers. A
// mission that isn't finished can close the dialog and lead the player to the place where it is
// done.
class FamilyJobRewardView : public FamilyUi::Dialog {
 public:
  FamilyJobRewardView() : Dialog("FamilyJobRewardView", "职位奖励", {560, 250}) {
    // The number of rows comes from the table and not from the reply, so the titles are listed
    // even before the server has answered.
    const auto list =
        form_.add("list", ui::newSimpleTableview({.count = gameconfig::family_mission_job.size(),
                                                  .view = {520, 168},
                                                  .cell = {520, 56},
                                                  .fill = fill}));
    // A reply changes what the rows say but not how many there are, so a plain redraw is enough.
    keep(FamilyExtrasModel::getInstance().jobRewards.watch([list] { list->flushView(); }));
    ProtoManager::send(m_family_job_reward_info_tos{});
  }

 private:
  static void fill(Node& cell, int index) {
    const FamilyMissionJobRow* row = gameconfig::family_mission_job[index];
    if (!row) return;
    const auto& rewards = FamilyExtrasModel::getInstance().jobRewards->list;
    // Rewards are matched to titles by position. If the reply holds three and row 4 is drawn, a
    // default reward stands in and the vector isn't read past its end. The copy also lets the
    // button keep the values after the list is replaced.
    const p_family_job_reward reward =
        index <= std::ssize(rewards) ? rewards[index - 1] : p_family_job_reward{};
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::Form form(cell, "FamilyJobRewardRow");
    form.picture("title", fmt::format("#family/title_{}.png", index));
    form.line("reward", fmt::format("奖励: {}贡献度", row->reward), {.size = 18, .color = ui::color::green});
    form.line("left", fmt::format("剩余: {}/{}", reward.remain_num, row->num));
    form.button("claimBtn", ui::newBlueButtonSmall("领 取"), [reward] {
      // The tests run in this order so that each state gets its own answer: nothing to claim,
      // already claimed, and only then the request.
      if (reward.status == FamilyExtrasModel::notYet) return ui::showTip("职位不符或无奖励可领取");
      if (reward.status != FamilyExtrasModel::ready)
        return ui::showTip("当前已经领取过职位奖励了，请明天再来");
      // The id is the one the server gave, not the row's index.
      ProtoManager::send(m_family_job_reward_fetch_tos{reward.id});
    });
  }
};

class FamilyMissionView : public FamilyUi::Dialog {
 public:
  FamilyMissionView() : Dialog("FamilyMissionView", "帮会任务", {920, 560}) {
    form_.button("helpBtn", ui::newWenHaoButton(), [] { ui::showRuleDesc(109); });
    form_.box("box", {880, 420}, "#common/middleBj.png");
    const auto grid = form_.add(
        "missions",
        ui::newGridview(
            {.perLine = 2, .view = {868, 408}, .item = {434, 136}, .fill = [this](Node& cell, int index) {
               // Cells count from 1 and read the list in the model; the watch below sets their
               // number from that same list.
               fill(cell, extras_.missions->list[index - 1]);
             }}));
    form_.line("note", "每天凌晨0点重置帮会任务，别忘了及时领取奖励哦！",
               {.size = 18, .color = ui::color::red});
    const auto jobs = form_.button("jobsBtn", ui::newYellowButton("职位奖励"), [this] {
      ui::closeWith(*this, PanelManager::pushView(make<FamilyJobRewardView>()));
    });
    keep(extras_.missions.watch(
        [grid](const m_family_mission_info_toc& missions) { grid->flushView(missions.list.size()); }));
    // The red point shows as soon as one reward is ready and goes away when the count is 0, so a
    // claim made in the other dialog clears it too.
    keep(extras_.jobRewards.watch([jobs](const m_family_job_reward_info_toc& rewards) {
      jobs->redPoint().show(
          std::ranges::count(rewards.list, int{FamilyExtrasModel::ready}, &p_family_job_reward::status) > 0,
          "N");
    }));
    ProtoManager::send(m_family_mission_info_tos{});
    // Requested here as well, because the red point is needed before the reward dialog has been
    // opened.
    ProtoManager::send(m_family_job_reward_info_tos{});
  }

 private:
  void fill(Node& cell, const p_family_mission& mission) {
    // The row is looked up by the mission's id, not its position. A mission unknown to the table
    // leaves its cell empty.
    const FamilyMissionRow* row = gameconfig::family_mission[mission.id];
    if (!row) return;
    ui::addBackground(cell, "#common/itemBG.png", 3);
    ui::Form form(cell, "FamilyMissionSlot");
    form.picture("icon", fmt::format("#family/{}.png", row->icon));
    form.line("name", row->name, {.color = {241, 190, 36}});
    form.line("reward", fmt::format("奖励: {}贡献度", row->reward), {.size = 18, .color = ui::color::green});
    // The first number is the item's id and the second its amount. With fewer than two numbers
    // there is no item reward and the line is left out.
    if (const auto item = gameconfig::numbers(row->item_reward); item.size() >= 2)
      form.line("item", fmt::format("{}x{}", GameUtil::getItemName(static_cast<int>(item[0])), item[1]),
                {.size = 18, .color = ui::color::green});
    // Only the first progress entry is shown; a mission without one falls back to a default entry,
    // so element 0 isn't read from an empty list.
    const p_family_progress progress = mission.progress.empty() ? p_family_progress{} : mission.progress[0];
    form.line("progress", fmt::format("进度: {}/{}", progress.curr_num, progress.target_num),
              {.size = 18, .color = ui::color::green});
    // The three variants share the form name "button", so whichever is made takes the same place.
    // The claim button copies the id and doesn't rely on the mission staying in the list.
    if (mission.status == FamilyExtrasModel::notYet)
      form.button("button", ui::newBlueButtonSmall("前 往"), [this, row] { leadTo(row->command_mobile); });
    else if (mission.status == FamilyExtrasModel::ready)
      form.button("button", ui::newRedSmallButton("领 奖"),
                  [id = mission.id] { ProtoManager::send(m_family_mission_fetch_tos{id}); });
    else
      form.add("button", ui::newBlueButtonSmall("已领奖"))->setGrey(true);
  }

  /// "npc|id", or "open|code" with perhaps an argument.
  void leadTo(std::string_view target) {
    const auto numbers = gameconfig::numbers(target);
    // A target without numbers leads nowhere, so this returns before anything is closed.
    if (numbers.empty()) return;
    // Both windows close before the player is led away. The steps after this use only the target
    // and local values, none of the dialog's members.
    onCloseClickedHandler();
    FamilyController::closeFamilyPanel();
    ConfigLink link = {.code = static_cast<int>(numbers[0])};
    // The argument is set only when a second number is present: "open|" with 12 and 3 gives code
    // 12 and argument 3, with 12 alone just the code.
    if (numbers.size() > 1) link.argument = static_cast<int>(numbers[1]);
    // The prefix decides what the code means: for "npc|" it is the id of the NPC to walk to, for
    // "open|" it travels on inside the link. At most one of the two tests can match.
    if (target.starts_with("npc|")) GameUtil::findNpcAndOpen(link.code);
    if (target.starts_with("open|")) Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT, link);
  }

  FamilyExtrasModel& extras_ = FamilyExtrasModel::getInstance();
};

class FamilyMapEnterView : public FamilyUi::Dialog {
 public:
  FamilyMapEnterView() : Dialog("FamilyMapEnterView", "帮会地图", {520, 420}) {
    form_.line("condition", "进入条件：40级", {.color = ui::color::green});
    form_.line("heading", "帮会说明：", {.color = ui::color::orange4});
    form_.line("rule1", "1、已加入帮会的玩家才能进入帮会地图。", {.size = 20});
    form_.line("rule2", "2、各帮会成员只能进入自己帮会的地图。", {.size = 20});
    form_.picture("rewardCaption", "#common/hdjl.png");
    form_.add("reward", newGoodsItem(604005, 0, {.clickEnable = true}), anchored(0.5f, 0.5f));
    form_.button("backBtn", ui::newBlueButton("返 回"), [this] { onCloseClickedHandler(); });
    form_.button("enterBtn", ui::newYellowButton("进 入"), [this] { enter(); });
  }

 private:
  void enter() {
    const MapClientVoRow& map = gameconfig::mapClientVO.at(52101);
    // A player without a family is sent to the family window instead, and this dialog stays open
    // behind it.
    if (myRole.family_id == 0) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAMILY_VIEW);
    // Being on the map already ends in a tip, so no change to the same map is started.
    if (GameGlobal.map.mapId == map.mapId) return ui::showTip("您已在此地图");
    // The arrival point comes from the map's own row. The dialog closes only on this path, once
    // the change has been started.
    SceneModule::startChangeMap(map.mapId, map.liveMapX, map.liveMapY);
    onCloseClickedHandler();
  }
};

struct FamilyMissionWindows : Feature {
  void init() override {
    window<FamilyMissionView>(EventType::OPEN_CLOSE_FAMILY_MISSION_VIEW,
                              {.sheets = {"allPlist/family.plist"}, .dormant = true});
    window<FamilyMapEnterView>(EventType::OPEN_CLOSE_FAMILY_MAP_ENTER_VIEW, {.dormant = true});
  }
};
const FeatureOf<FamilyMissionWindows> familyMissionWindows{"family"};

}  // namespace
