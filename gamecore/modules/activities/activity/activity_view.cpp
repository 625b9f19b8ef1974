/*
 * Shows the timed activities as a table on the left and the chosen one's description and rewards
 * on the right. The constructor lays out the window from rows_, a copy of the schedule taken when
 * the view is made; the view listens for no later change. The list calls fillRow for a cell and
 * showDetails for a selection, both with an index that starts at 1. The button of a running row
 * leads through goToActivity, which checks and asks first, to travelToActivity, which closes the
 * hall.
 */
#include "gamecore/modules/activities/activity/activity_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/activity_shenwei.h"
#include "gamecore/config/tables/activity_stone_maze.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/activity_travel.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/kingcity/kingcity_model.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/util/replace.h"

namespace {

// Compared with enterType of the config rows, so the numbers are table data and must not be
// reordered.
enum EnterType { intoMap = 1, toNpc, byLink };

// Heading and x position of each column. fillRow takes its x from here too, so cells stay under
// their headings.
constexpr std::pair<const char*, float> kHallColumns[] = {
    {"活动时间", 100}, {"活动名称", 280}, {"参加条件", 440}, {"状态", 600}};

void closeHall() { ActivityUi::closeWindow(EventType::OPEN_CLOSE_ACTIVITY_VIEW); }

/// Whether the map belongs to the activity alone. Some have several floors.
bool isMapOf(const ActivityRow& row, int mapId) {
  // Both maps must have a row in the same table, so a player on one floor counts as inside when
  // actMapId is another floor.
  const auto inBoth = [&](const auto& floors) { return floors[row.actMapId] && floors[mapId]; };
  // The city is ruled out first: standing there never counts as being in an activity, even in one
  // whose actMapId is the city.
  return mapId != MapId::fortressCity &&
         (mapId == row.actMapId || inBoth(gameconfig::activity_stone_maze) ||
          inBoth(gameconfig::shenweiByMap) ||
          (row.id == KingcityModel::activityId && mapId == MapId::royalPalace));
}

void travelToActivity(const ActivityRow& row) {
  if (row.enterType == intoMap) EnterMapController::enterMap(row.actMapId);
  if (row.enterType == toNpc) GameUtil::visitNpc(row.npcId);
  // A row of type byLink whose opera gives no link dispatches nothing, yet the hall still closes.
  if (const auto link = ActivityTravel::linkOf(row.opera); link && row.enterType == byLink)
    Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT, *link);
  closeHall();
}

/// The way there may lead out of another activity, whose door stays shut for a while.
void goToActivity(Node& hall, const ActivityRow& row) {
  const int here = GameGlobal.map.mapId;
  if (isMapOf(row, here)) return ui::showTip("你已在活动中");
  if (!CrossExpeditionModel::canOpenFunction(closeHall)) return;
  // The handle lives until this function returns, so the listener serves only the departure asked
  // about below. It fills in a question only while there is none, so an earlier one is kept.
  const auto asked = EventType::LEAVING_MAP.listen([here](Instances::Loss& loss) {
    for (const ActivityModel::Entry& other : ActivityModel::getInstance().getActivityListByStatus())
      if (other.status == ActivityModel::state_start && isMapOf(*other.row, here) && loss.question.empty())
        loss.question = fmt::format("前往后将离开{}，是否前往？", other.row->actName);
  });
  // row is the config row that Entry::row points to, not an element of rows_, so the callback does
  // not depend on the hall's own list.
  Instances::askToLeave(hall, [&row] { travelToActivity(row); });
}

}  // namespace

ActivityHallView::ActivityHallView() : BasePanel({.title = "活 动"}) {
  form_.corner("listBg", ui::new9Spr("#common/panel0_2.png", {716, 560}));
  form_.corner("detailsBg", ui::new9Spr("#common/panel0_2.png", {396, 560}));
  const auto head = form_.corner("head", ui::new9Spr("#common/common_bg1.png", {700, 42}));
  for (const auto& [title, x] : kHallColumns) ui::addChild(head, ActivityUi::newHeading(title), at(x, 21));
  form_.centred("rewardsTitle", ui::newBiaoTiFrame("活动奖励", 376));
  form_.centred("descTitle", ui::newBiaoTiFrame("活动说明", 376));

  // Finds the frame by the tag that fillRow gives it; a cell without one is left alone.
  const auto highlight = [](Node& cell, bool on) {
    if (Node* frame = cell.getChildByTag(1)) frame->setVisible(on);
  };
  const auto list = form_.corner(
      "list", ui::newSimpleTableview({.count = rows_.size(),
                                      .view = {700, 500},
                                      .cell = {700, 59},
                                      .fill = [this](Node& cell, int index) { fillRow(cell, index); },
                                      .highlight = highlight,
                                      .selected = rows_.empty() ? 0 : 1}));
  // The handler is attached after the list already has its first row selected, so the details of
  // that row are filled by hand below.
  list->setSelectItemHandler([this](int index) { showDetails(index); });
  if (!rows_.empty()) showDetails(1);
}

void ActivityHallView::fillRow(Node& cell, int index) {
  using namespace ui::color;
  const ActivityRow& row = *rows_[index - 1].row;
  const ActivityModel::Status status = rows_[index - 1].status;
  if (index % 2 == 0) ui::addBackground(cell, "#common/listBg2.png");
  const auto frame = ui::addBackground(cell, "ui/selectHighlight.png");
  frame->setTag(1);
  frame->setVisible(false);

  const auto column = [](int number) { return at(kHallColumns[number].second, 30); };
  const bool runs = status == ActivityModel::state_start;
  // Green while it runs, red before its start, grey when it is over or not open today.
  const Color timeColor = runs ? green : status == ActivityModel::state_unstart ? red : grey;
  // The level matters only for a running activity: with a required level of 40, a player of 40
  // sees green and one of 39 red.
  const Color levelColor = !runs ? grey : myRole.level >= row.level ? green : red;
  ui::addChild(cell, ui::newLabel(ActivityUi::hoursText(row.startTime, row.endTime), {.color = timeColor}),
               column(0));
  ui::addChild(cell, ui::newLabel(row.actName, {.color = runs ? yellow : grey}), column(1));
  ui::addChild(cell, ui::newLabel(row.level, {.color = levelColor}), column(2));
  if (runs) {
    const auto go = ui::addChild(cell, ui::newRedSmallButton("前 往", {.size = 18}), column(3));
    GameUtil::addLightEffToBtn(*go);
    // Returns here because the button takes the place of the state text in the last column.
    return go->onClick([this, &row] { goToActivity(*this, row); });
  }
  const char* state = status == ActivityModel::state_over      ? "已结束"
                      : status == ActivityModel::state_unstart ? "未开启"
                                                               : "非今日开启";
  ui::addChild(cell, ui::newLabel(state, {.color = timeColor}), column(3));
}

void ActivityHallView::showDetails(int index) {
  const ActivityRow& row = *rows_[index - 1].row;
  // These two pieces of the table's text are cut out before the rest is parsed as markup.
  const Markup desc = Markup::of(replaceAll(replaceAll(row.desc, "&nbsp;", ""), "<img>", ""));
  // The nodes of the previous choice go first, otherwise each selection would be drawn over the
  // last.
  ui::removeSelf(desc_);
  ui::removeSelf(rewards_);
  desc_ = form_.corner(
      "desc", ui::newScrollingText(desc, {360, 270}, {.size = 16, .color = ui::color::white, .lineGap = 8}));
  rewards_ = form_.left("rewards", ActivityUi::newItemRow(goodsOfTypes(row.fb_rewards), 360));
}
