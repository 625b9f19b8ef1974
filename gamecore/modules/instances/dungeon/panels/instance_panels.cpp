// Opens and feeds the panels of the daily instances by their kind.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/instances/dungeon/panels/one_self_fb_msg_view.h"
#include "gamecore/proto/map.h"
#include "gamecore/ui/ui.h"

namespace {

/// The panel of the god-stone instances: a row for each kind of monster.
class EveryDayFBMsgView : public BossBaseView {
 public:
  explicit EveryDayFBMsgView(int mapId) : BossBaseView({.size = {280, 296}}) {
    // Lets opened() recognise the panel by its map and use it again instead of building another.
    setMapId(mapId);
    const auto left = anchored(0, 0.5f), middle = anchored(0.5f, 0.5f);
    const ui::Form form(layer(), "EveryDayFBMsgView");
    time_ = form.add("time", ui::newLabel("剩余时间：00:00:00", {.size = 18}), left);
    form.add("goalHeading", ui::newBiaoTiFrame("完成条件", 260), middle);
    for (std::size_t i = 0; i < rows_.size(); ++i)
      rows_[i] = form.add(fmt::format("goal{}", i + 1), ui::newHtmlLabel("", {.size = 16}), left);
    form.add("rewardHeading", ui::newBiaoTiFrame("副本奖励", 260), middle);
    if (const auto* row = gameconfig::everyDayFBVO[mapId])
      form.add("rewards", Instances::newRewardCells(*row), left)->setScale(0.75f);
    form.add("quitBtn", ui::newRedSmallButton("退 出"))->onClick([this] { Instances::askToLeave(*this); });
    listen(EventType::COPY_MONSTER_KILLED, [this](int typeId) { onMonsterDie(typeId); });
  }

  void updateTime(std::int64_t endTime) { ui::countDownTo(*time_, endTime, {.before = "剩余时间："}); }

  void updateMonsterNum(std::vector<MonsterGoal> goals) {
    goals_ = std::move(goals);
    showRows();
  }

 private:
  void onMonsterDie(int typeId) {
    for (MonsterGoal& goal : goals_) {
      // Type 0 stands for any monster. The first goal that fits takes the kill, so one kill never
      // counts for two goals, and the order of the goals matters.
      if (goal.monsterType != typeId && goal.monsterType != 0) continue;
      ++goal.dieNum;
      return showRows();
    }
  }

  void showRows() {
    // There are three rows: with two goals the third is emptied, and a fourth goal would be kept
    // but not shown.
    for (std::size_t i = 0; i < rows_.size(); ++i)
      rows_[i]->setString(i < goals_.size() ? rowText(goals_[i]) : "");
  }

  static Markup rowText(const MonsterGoal& goal) {
    const std::string_view name = GameUtil::getMonsterName(goal.monsterType);
    return HtmlUtil::font(fmt::format("{}：", name.empty() ? "BOSS名称" : name), "#e5be6b", 16) +
           HtmlUtil::font(fmt::format("{}/{}", goal.dieNum, goal.totalNum),
                          goal.dieNum < goal.totalNum ? "#ff0000" : "#12CC12", 16);
  }

  std::vector<MonsterGoal> goals_;
  std::array<Ref<ui::HtmlLabel>, 3> rows_;
  Ref<Label> time_;
};

/// Only the map's name, its time if it has one, and a button to leave.
struct WayOutPanel : BossBaseView {
  // A map with a row in the daily table gets a height of 134 instead of 104, and its time is
  // followed.
  explicit WayOutPanel(int mapId)
      : BossBaseView({.title = GameUtil::getMapName(mapId),
                      .size = {220, gameconfig::everyDayFBVO[mapId] ? 134.0f : 104.0f},
                      .exit = [this] { Instances::askToLeave(*this); }}) {
    if (gameconfig::everyDayFBVO[mapId]) followSpareTime();
  }
};

// Gives 0 for a map without a row in the daily table, so callers need no check for null.
int copyTypeOf(int mapId) {
  const auto* row = gameconfig::everyDayFBVO[mapId];
  return row ? row->copyType : 0;
}

// The kinds served by the oneSelf_ panel. godStone is absent because it has a panel of its own;
// with it here, both would open.
bool countsKills(int copyType) {
  using namespace CopyType;
  return copyType == advancement || copyType == personalBoss || copyType == single || copyType == material ||
         copyType == monthCardBoss || copyType == privilegeBoss;
}

// No handler relies on another having run first. Those that feed a panel go through opened(),
// which builds the panel for the map or gives the one that stands, so whichever event comes first
// opens it and the later ones find it.
struct InstancePanels : Feature {
  void init() override {
    listen(EventType::OPEN_CLOSE_ONESELF_FB_MSG_VIEW,
           [this](const OpenClose& how) { openClose(oneSelf_, how); });
    listen(EventType::OPEN_CLOSE_EVERYDAY_FB_MSG_VIEW,
           [this](const OpenClose& how) { openClose(everyDay_, how); });
    listen(EventType::COPY_ENTERED, [this](const m_copy_enter_toc& entry) { entered(entry); });
    listen(EventType::CHANGED_MAP, [this] { offerWayOut(GameGlobal.map.mapId); });
    listen(EventType::UPDATE_SPARE_TIME, [this](const m_map_option_toc& push) {
      const int mapId = GameGlobal.map.mapId;
      if (copyTypeOf(mapId) == CopyType::godStone) opened(everyDay_, mapId).updateTime(push.countdown);
      if (countsKills(copyTypeOf(mapId))) opened(oneSelf_, mapId).updateTime(push.countdown);
    });
  }

  /// The player can leave also where the server has told nothing, and where no other panel stands.
  void offerWayOut(int mapId) {
    constexpr int mountMap = 640010;
    if (copyTypeOf(mapId) == CopyType::godStone) opened(everyDay_, mapId);
    if (countsKills(copyTypeOf(mapId))) opened(oneSelf_, mapId);
    const bool farming = gameconfig::dabaoFbVO[mapId] != nullptr;
    // The second test is the one by which farming_boss_panels.cpp shows its list. That list has a
    // button to leave, so another panel would double it.
    const bool hasOwnPanel = Dormant::awake && (mapId == mountMap || BossModel::isInShowBossInfoFbMap(mapId));
    if ((farming || mapId == mountMap) && !hasOwnPanel) opened(wayOut_, mapId);
  }

  // Takes the map from the entry and not from GameGlobal, since the reply may come before the map
  // has changed. A CHANGED_MAP that follows then finds the panel by the same map and keeps its
  // goals.
  void entered(const m_copy_enter_toc& entry) {
    const int kind = copyTypeOf(entry.map_id);
    auto goals = monsterGoalsOf(entry);
    // For these kinds a reply without monsters means that the server does not tell the goal, not that it is
    // met.
    if (goals.empty() &&
        (kind == CopyType::advancement || kind == CopyType::single || kind == CopyType::godStone))
      return;
    // An empty list of the other kinds, such as personalBoss or material, does go on to the panel,
    // together with is_rewarded.
    if (kind == CopyType::godStone)
      opened(everyDay_, entry.map_id).updateMonsterNum(std::move(goals));
    else if (countsKills(kind))
      opened(oneSelf_, entry.map_id).updateMonsterNum(std::move(goals), entry.is_rewarded);
  }

  // Gives the panel for the map. One left from another map is removed first, so that its goals and
  // time are not taken for those of the new map.
  template <class Panel>
  static Panel& opened(Ref<Panel>& panel, int mapId) {
    if (panel && panel->mapId() == mapId) return *panel;
    ui::removeSelf(panel);
    auto made = make<Panel>(mapId);
    // Taken before the ownership moves to the side panel, after which `made` is empty.
    panel = refTo(*made);
    ui::showSidePanel(std::move(made));
    return *panel;
  }

  template <class Panel>
  static void openClose(Ref<Panel>& panel, const OpenClose& how) {
    if (how.tag == OpenClose::open)
      opened(panel, GameGlobal.map.mapId);
    else
      ui::removeSelf(panel);
  }

  // These do not own the panels and may be empty, which is why opened() tests them before each
  // use.
  Ref<OneSelfFBMsgView> oneSelf_;
  Ref<EveryDayFBMsgView> everyDay_;
  Ref<WayOutPanel> wayOut_;
};
const FeatureOf<InstancePanels> instancePanels{"dungeon"};

}  // namespace
