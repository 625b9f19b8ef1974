/*
 * Draws the maze's side panel and the reward window from ShiMuMiShiModel. The panel is redrawn
 * when the info or the map changes, and it points an arrow to the recorded exit. The window lists
 * the rewards by rank, and its one button first claims the reward and later leads into the secret
 * room. Neither view stores the state itself, so both can be opened at any time and show what the
 * model holds.
 */
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_views.h"

#include "gamecore/config/tables/activity_stone_maze.h"
#include "gamecore/config/tables/activity_stone_maze_reward.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/ui/value_line.h"
#include "gamecore/util/replace.h"

namespace {

ShiMuMiShiModel& maze() { return ShiMuMiShiModel::getInstance(); }

Markup greenRank(const Markup& rank) { return HtmlUtil::font(rank, ui::color::green, 18); }

// Turns a range into words: "4|10" becomes "4~10". The last row is open-ended, so "11|999" shows
// just the 11, followed by the words for "and later".
Markup rewardLine(const ActivityStoneMazeRewardRow& row, bool isLast) {
  const Markup ranks = isLast ? greenRank(row.rank.substr(0, row.rank.find('|'))) + "名以后:"
                              : greenRank(replaceAll(row.rank, "|", "~")) + "名:";
  return HtmlUtil::image("#common/wordsTitle1.png") + " 第" + ranks +
         Markup::of(std::string(row.reward_desc));
}

/// Whoever comes back starts on the first floor.
Markup lossByLeaving() {
  constexpr int firstFloor = 880001;
  return GameGlobal.map.mapId == firstFloor ? "" : "退出后需从第一层重新开始，是否退出？";
}

}  // namespace

ShiMuMiShiTaskView::ShiMuMiShiTaskView()
    : TimedActivityPanel({
          .title = "",
          .help = 160,
          .endTipFrom = 30,
          .endTime = [] { return maze().activityEndTime; },
          .onTimeOver = [] { maze().rank.setModel(0); },
      }) {
  text_ = form_.centred("upperText", ui::newLabel("", {.size = 18, .width = 236, .align = Align::center}));
  boss_ = form_.centred("boss", ui::newValueLine("雪原魔王:", ""));
  arrow_ = form_.centred("arrow", ui::newSpr("#common/10.png"));
  arrow_->setScale(0.8f);

  // The text depends on both the info and the current map, so a change of either redraws it. The
  // call at the end of the constructor covers info that came before the panel was made.
  keep(maze().taskDataChanged.listen([this] { updateView(); }));
  listen(EventType::CHANGED_MAP_A, [this] { updateView(); });
  // The question is written into the event's own argument, where the sender of the event finds it.
  listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) { loss.question = lossByLeaving(); });
  updateView();
}

void ShiMuMiShiTaskView::updateView() {
  // Indexed by direction. The 0 in front belongs to the hidden arrow.
  constexpr float rotationOfDirection[] = {0, 225, 315, 45, 135};
  const int mapId = GameGlobal.map.mapId;
  const auto& info = maze().taskData;
  const bool atGoal = mapId == ShiMuMiShiModel::rewardFloor || mapId == ShiMuMiShiModel::secretRoom;
  // Zero stands for no direction to show: at the goal, before the first info, or for a value above
  // 4, which would run past the rotation table.
  const int direction = !atGoal && info && info->direction <= 4 ? info->direction : 0;

  if (const ActivityStoneMazeRow* floor = gameconfig::activity_stone_maze[mapId]) setTitle(floor->map_name);
  text_->setString(atGoal      ? "进入密室,击杀雪原魔王可掉落大量奖励!"
                   : direction ? "已记录正确方向"
                               : "未找到正确方向");
  text_->setColor(direction ? ui::color::green : ui::color::def);
  // The text moves with the state. With a direction known it takes the upper place and leaves room
  // for the arrow.
  text_->setPosition(form_[atGoal ? "goalText" : direction ? "upperText" : "middleText"]);

  // Without info the boss's state is unknown, so the line stays hidden even in the secret room.
  boss_->setVisible(mapId == ShiMuMiShiModel::secretRoom && info);
  boss_->setString(info && info->boss_status == 1 ? "存活" : "已击杀");

  arrow_->setVisible(direction != 0);
  // Ends a turn still under way, so that two quick updates do not rotate the arrow against each
  // other.
  arrow_->stopAllActions();
  arrow_->runAction(action::rotateTo(0.1f, rotationOfDirection[direction]));
}

ShiMuNpcView::ShiMuNpcView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium, .size = {520, 500}}) {
  ui::closeOnTouchOutside(*this);
  // A type of 0 falls back to the maze's own activity. If the configuration lacks the activity,
  // the title is not set.
  if (const ActivityRow* row =
          ActivityModel::getActivityConfig(how.type ? how.type : ShiMuMiShiModel::activityId))
    setTitleLabel2(row->actName, 24);
  Markup rewards;
  for (const ActivityStoneMazeRewardRow& row : gameconfig::activity_stone_maze_reward) {
    // Recognised by address: the row after it would be the table's end. The last row gets the
    // open-ended wording and no line break after it.
    const bool isLast = &row + 1 == gameconfig::activity_stone_maze_reward.end();
    rewards += rewardLine(row, isLast) + (isLast ? Markup() : "<br/>"_markup);
  }

  form_.corner("inner", ui::new9Spr("#common/panel0_2.png", {480, 364}));
  form_.left("heading", ActivityUi::newHeading("活动奖励:"));
  form_.left("greeting", ui::newLabel("恭喜你到达7层,快领取属于你的奖励吧！", {.size = 18}));
  form_.centred("upperLine", ui::newSpr("#common/filter3.png"));
  form_.left("rewards", ui::newHtmlLabel(rewards, {.size = 18, .lineGap = 12}));
  form_.centred("lowerLine", ui::newSpr("#common/filter3.png"));
  rank_ = form_.left("rank", ui::newHtmlLabel("", {.width = 444, .size = 18}));
  button_ = form_.centred("btn", ui::newBlueButton("领取奖励"));

  // The rank decides at the click. While it is 0 the button asks for the reward; the reply sets
  // the rank, and the next click asks to enter the room.
  button_->onClick([] {
    maze().rank != 0 ? ProtoManager::send(m_activity_stone_maze_enter_room_tos{})
                     : ProtoManager::send(m_activity_stone_maze_fetch_tos{});
  });
  keep(maze().rank.watch([this](int rank) { showRank(rank); }));
  // The watch above reports changes, and this call shows a rank that was there before the window
  // opened.
  showRank(maze().rank);
}

void ShiMuNpcView::showRank(int rank) {
  button_->setString(rank != 0 ? "进入密室" : "领取奖励");
  // Without a rank there is no sentence to write, so just the button's text is set.
  if (rank == 0) return;
  rank_->setString("你是第" + greenRank(rank) + "名到达的玩家,已领取奖励:" +
                   Markup::of(std::string(ShiMuMiShiModel::getRewardDescByRank(rank))));
}
