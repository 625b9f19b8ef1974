/*
 * Lists the missions as rows of two lines and passes a touched one on. current gathers what
 * belongs in the list, show compares it with the previous one and redraws or rebuilds, and select
 * decides what a touch does. With no missions, a list of three suggestions takes the place of the
 * rows. The fill functions read missions_ by index, so that vector has to match the cells of the
 * list at all times.
 */
#include "gamecore/modules/missions/mission/tracker/mission_rows.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/missions/mission/daily_entries.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_descriptions.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/selection.h"
#include "gamecore/ui/ui.h"

using namespace MissionConstant;

namespace {

struct RowLines {
  Markup first, second;
};

Markup orange(const char* text) { return HtmlUtil::font(text, "#ea5f08", 18); }

std::string myLevelOf(int needed) { return fmt::format("{}/{}", myRole.level, needed); }

/// Below the goal: what the mission is good for, and for an idle one the level that it is to bring.
Markup hintOf(const MissionVO& mission) {
  const MissionRow& row = *mission.row;
  // Daily entries have an empty mission row, so their hint comes from daily_mission. If that
  // lookup finds nothing, the mission's own row is used.
  const DailyMissionRow* daily = mission.id2 ? gameconfig::daily_mission[mission.id2] : nullptr;
  const Markup hint = ui::cellMarkup(daily ? daily->SecondDesc : row.SecondDesc);
  if (!mission.isHangTask() || row.fake_level <= 0) return hint;
  // Reaching the level counts: with 80 wanted, a player of level 75 sees a red "75/80", one of
  // level 80 a green "80/80".
  const auto colored = row.fake_level <= myRole.level ? missionText::green : missionText::red;
  return hint + colored(myLevelOf(row.fake_level));
}

RowLines linesOf(const MissionVO& mission) {
  const MissionRow& row = *mission.row;
  const bool isMain = mission.isMain(), isBranch = mission.type == MISSION_TYPE_BRANCH;
  const bool isTraced = mission.isHangTask() && !row.traceDesc.empty();
  const Markup goal = isTraced ? ui::cellMarkup(row.traceDesc) : mission.missDes;
  // A main mission shows its name if its SecondDesc is "0", a branch mission if it has a
  // fake_level. The goal then moves to the second line and the hint is dropped; otherwise the goal
  // stands first, behind its kind.
  const bool showsName = isMain ? row.SecondDesc == "0" : isBranch && row.fake_level > 0;
  const char* line = isMain ? "主线·" : isBranch ? "支线·" : "日常·";

  const Markup first = showsName ? ui::cellMarkup(row.displayName) : orange(line) + goal;
  // Too low a level replaces the second line, whatever it would have been. For a mission of level
  // 30, a player of level 25 reads that it opens at 30 and, below, "25/30".
  if (mission.current_status == STATUS_CANNOT_ACCEPT)
    return {first + missionText::red(fmt::format("({}级可接)", row.level)),
            "当前等级:" + missionText::red(myLevelOf(row.level))};
  return {first, showsName ? goal : hintOf(mission)};
}

/// A line that is too long is drawn smaller.
void addLines(Node& cell, const RowLines& lines) {
  constexpr float margin = 8;
  const auto [width, height] = cell.getContentSize();
  ui::addBackground(cell, "#mainui/missionRow.png", 1);
  for (const auto& [text, y] : {std::pair(&lines.first, 0.7f), {&lines.second, 0.3f}}) {
    const auto label = ui::addChild(cell, ui::newHtmlLabel(*text, {.size = 18, .color = {0xdc, 0xd1, 0xb3}}),
                                    at(margin, height * y).anchor(0, 0.5f).z(1));
    const float needed = label->getContentSize().width;
    // Shrinks to the room between the margins: with 220 free and 275 needed the scale is 0.8.
    // Shorter lines are never enlarged.
    if (needed > width - 2 * margin) label->setScale((width - 2 * margin) / needed);
  }
}

void fillMissionRow(Node& cell, const MissionVO& mission) {
  addLines(cell, linesOf(mission));
  if (mission.isMain())
    AnimationManager::showEffect("mission_gilding_light", "mission_gilding_light", cell,
                                 ui::pointIn(cell, {0.5f, 0.5f}));
  // Idle missions carry no mark for finished or buyable.
  if (mission.isHangTask()) return;
  if (mission.current_status == STATUS_FINISH)
    ui::addChildEx(cell, ui::newSpr("#common/missfinsh.png"), {1, 0}, {-36, 22})->setScale(0.72f);
  else if (mission.current_status == STATUS_CANBUY)
    ui::addChildEx(cell, ui::newHtmlLabel(missionText::red("(可买)")), {1, 0.3f}, {-6, 0}, anchored(1, 0.5f));
}

}  // namespace

std::vector<MissionPtr> MissionRows::current() {
  std::vector<MissionPtr> missions = MissionModel::getInstance().getListMission();
  // Works on a copy, so the store keeps its list. Idle branch missions are left out, idle main
  // missions stay.
  std::erase_if(missions, [](const MissionPtr& mission) {
    return mission->type == MISSION_TYPE_BRANCH && mission->isHangTask();
  });
  using namespace DailyMissionEntries;
  // Daily entries go to the end in this order; a null one is not on offer now.
  for (const MissionPtr& entry : {getZhanYaoFuMoMission(), getXuanShangBianYiMission(), getWaKuangMission()})
    if (entry) missions.push_back(entry);
  return missions;
}

// An idle mission leads to the idle map and does nothing for a player already there. One that can
// be accepted or is further along goes to the controller. One above the player's level gives a
// tip, and opens the route menu only if its row is marked with islevel 1.
void MissionRows::select(const MissionVO& mission) {
  Dispatcher::dispatchEvent(EventType::MAINUI_MISSION_ROCKET_GUIDE, IdleArrow::hide);
  if (mission.isHangTask()) {
    if (!MissionModel::isInGuaJiMap())
      Dispatcher::dispatchEvent(EventType::GUIDE_ONCLICK_MAINACTIVITY_BTN, {.key = "lixianguaji"});
    return;
  }
  if (mission.current_status != STATUS_CANNOT_ACCEPT) return MissionController::chooseMission(mission);
  ui::showTip("等级不足，请先升级");
  const MissionGetEquipRow* routes = gameconfig::missionGetEquip[mission.id];
  if (routes && routes->islevel == 1) Dispatcher::dispatchEvent(EventType::SHOW_GET_EQUIP_WAYS, mission.id);
}

MissionRows::MissionRows(std::function<void()> showRoutes) : Node(area), showRoutes_(std::move(showRoutes)) {}

void MissionRows::show(std::vector<MissionPtr> missions, bool all) {
  // The new list has to be in place before any cell is redrawn, because filling reads missions_;
  // the old one is kept for the comparison.
  const std::vector<MissionPtr> before = std::exchange(missions_, std::move(missions));
  const int count = static_cast<int>(missions_.size());
  if (count <= 3)
    ui::removeSelf(moreArrow_);
  else if (!moreArrow_)
    moreArrow_ = AnimationManager::showEffect("renwujiantou", "renwujiantou", *this, {area.width / 2, -14});

  // With an equal count the list and its scroll position stay, and only rows with another record
  // are redrawn. Comparing pointers is enough, as a changed mission is a new record. A new level
  // changes texts without changing records, hence `all`. Cells count from 1, the vector from 0.
  if (missions_.size() == before.size() && list_) {
    for (std::size_t i = 0; i < before.size(); ++i)
      if (all || missions_[i] != before[i]) list_->updateCell(static_cast<int>(i) + 1);
    return;
  }
  // A different count needs a new list, because height and number of cells are fixed when it is
  // made.
  ui::removeSelf(list_);
  if (count == 0) return showSuggestions();
  ui::removeSelf(suggestions_);
  // No higher than its rows, so that the ground below them can be touched.
  list_ = addList({.count = count,
                   .view = {area.width, std::min(area.height, rowHeight * static_cast<float>(count))},
                   .cell = {area.width, rowHeight},
                   .fill = [this](Node& cell, int index) { fillMissionRow(cell, *missions_[index - 1]); }},
                  [this](int index) { select(*MissionPtr(missions_[index - 1])); });
  list_->scrollToTop();  // where the mission is that has just come
}

void MissionRows::scrollToTop() {
  if (list_) list_->scrollToTop();
}

void MissionRows::showSuggestions() {
  // Repeated updates without missions keep the suggestions that are already up.
  if (suggestions_) return;
  struct Suggestion {
    const char *title, *text;
    std::function<void()> work;
  };
  const std::vector<Suggestion> all = {
      {"[装备]", "获得装备途径", showRoutes_},
      {"[金币]", "前往矿区挖矿", [] { GameUtil::findNpcAndOpen(DailyFBModel::miningNpc); }},
      {"[升级]", "回收初级装备", [] { Dispatcher::dispatchEvent(EventType::BAG_RONGLIAN); }},
  };
  // Both lambdas hold copies of the vector, since the list calls them long after this method has
  // returned.
  suggestions_ = addList({.count = all.size(),
                          .view = area,
                          .cell = {area.width, area.height / 3},
                          .fill =
                              [all](Node& cell, int index) {
                                addLines(cell, {orange(all[index - 1].title), all[index - 1].text});
                              }},
                         [all](int index) { all[index - 1].work(); });
}

Ref<ui::TableView> MissionRows::addList(ui::ListOptions options, std::function<void(int index)> onTouch) {
  // Sets the list against the upper edge: a view 80 lower than the area starts at y = 80, a full
  // one at 0.
  const float bottom = area.height - options.view.height;
  options.highlight = ui::selectionFrame("ui/mission_choose.png");
  const auto list = ui::addChild(*this, ui::newSimpleTableview(std::move(options)), at(0, bottom));
  list->setSelectItemHandler([list, onTouch = std::move(onTouch)](int index) {
    // Scheduled before the touch is passed on, as its handling may remove this very list.
    list->after(0.15f, [list] { list->removeCurHighlight(); });
    onTouch(index);
  });
  return list;
}
