/*
 * Draws the state of ActivityPlayModel as a grid of tasks above a progress bar with boxes. The
 * constructor builds the nodes, subscribes to the model, draws what it already holds and then asks
 * the server for a fresh state. The answer returns through the model's two signals to
 * updateTableView and updateBoxStatus. Clicks change nothing locally: a task button leads away
 * through go, and a box only sends its request and waits for the next state.
 */
#include "gamecore/modules/activities/activityPlay/activity_play_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/activities/activityPlay/box_tip_view.h"
#include "gamecore/modules/activities/activity_travel.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"

namespace {

using Model = ActivityPlayModel;

// The strip at the bottom that the grid leaves free, and the room left of the bar for the medal
// with the score.
constexpr float kBarAreaHeight = 136, kBarLeft = 130;

Own<Node> newRedNote(const Text& text) {
  return ui::newLabel(text, {.size = 18, .color = ui::color::red, .align = Align::center});
}

}  // namespace

ActivityPlayView::ActivityPlayView(const OpenClose& how) : hosted_(how.parent != nullptr) {
  // Hosted, the page has the size the hall prescribes; otherwise it sits in a framed window that
  // closes by its own event.
  if (hosted_) {
    page_ = ui::addChild(*this, ui::newNode(HallPage::kSize));
    setContentSize(HallPage::kSize);
  } else {
    const auto frame = ui::addChild(
        *this, make<ui::BasePanel>(ui::PanelOptions{
                   .title = "每日目标", .closeEvent = &EventType::OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW}));
    page_ = ui::addChild(frame, ui::newNode({1120, 560}), at(20, 20));
    setContentSize(frame->getContentSize());
  }
  const auto [width, height] = page_->getContentSize();
  const int perLine = hosted_ ? 1 : 2;
  ui::addChild(page_, ui::new9Spr("#common/panel0_2.png", {width, height - kBarAreaHeight - 2}),
               at(0, height).anchor(0, 1));
  // The fill index starts at 1. Two tasks a row on a page 1120 wide get (1120 - 16) / 2 = 552
  // each.
  list_ = ui::addChild(
      page_,
      ui::newGridview(
          {.perLine = perLine,
           .view = {width - 16, height - kBarAreaHeight - 16},
           .item = {(width - 16) / static_cast<float>(perLine), 100},
           .fill = [this](Node& cell, int index) { createItem(cell, model_.getAllTaskList()[index - 1]); }}),
      at(8, kBarAreaHeight + 9));
  initBottomView(width);
  if (hosted_)
    AnimationManager::showEffect("renwujiantou", "renwujiantou", *page_, {width / 2, kBarAreaHeight + 16})
        ->setScale(0.6f);

  // Subscribed only now because the handlers write to list_, score_, bar_ and boxes_, which must
  // exist by then.
  keep(model_.update_activeness_data.listen([this] { updateTableView(); }));
  keep(model_.update_box_status.listen([this] { updateBoxStatus(); }));
  // Shows the state the model already has, so the page is not blank until the answer to the
  // request below.
  updateTableView();
  updateBoxStatus();
  const auto ask = [] { ProtoManager::send(m_completion_info_tos{}); };
  // The tasks are grouped by the hour when their state arrives. A second later the client's clock has it too.
  keep(ActivityModel::getInstance().changed.listen([this, ask] { after(1, ask); }));
  ask();
}

// --- Tasks ---

void ActivityPlayView::createItem(Node& cell, const Model::Task& task) {
  const ActiveTaskInfoRow& row = *task.row;
  const float width = cell.getContentSize().width;
  const auto addLine = [&cell](const Markup& text, float x, float y) {
    ui::addChild(cell, ui::newHtmlLabel(text, {.size = 18}), at(x, y).anchor(0, 0.5f));
  };
  ui::addBackground(cell, "#common/itemBG.png", 2);
  // A task without a picture has no button here and so no tip. The click handler keeps a copy of
  // the task, because the model clears its list with every new state.
  if (const std::string picture = DailyGoalUi::pictureOf(row); !picture.empty())
    ui::addChild(cell, ui::newCustomButton({picture}), at(56, 50))->onClick([this, task] {
      showTaskTip(task);
    });
  addLine(HtmlUtil::font(row.event, ui::color::orange4, 20), 108, 76);
  addLine(Markup(row.neirong.empty() ? "次数:" : row.neirong) + " " + DailyGoalUi::countOf(task), 108, 49);
  addLine("活跃:" + HtmlUtil::font(row.proceeds, ui::color::green, 18), 250, 49);
  addLine("奖励:" + HtmlUtil::font(row.jiangli, ui::color::purple, 18), 108, 24);

  const bool finished = task.group == Model::Group::finished;
  // Made before the stamp because the stamp's height depends on it. A finished task can still have
  // a note, as newTaskAction tests grade and level first: then the stamp moves up to 72 and the
  // note down to 28, while either one alone sits at 50.
  auto action = newTaskAction(task);
  if (finished)
    ui::addChild(cell, ui::newSpr("#common/yiwancheng.png"), at(width - 86, action ? 72 : 50))
        ->setScale(0.8f);
  if (action) ui::addChild(cell, std::move(action), at(width - 86, finished ? 28 : 50).anchor(0.5f, 0.5f));
}

/// The way to the task, or why there is none now.
Own<Node> ActivityPlayView::newTaskAction(const Model::Task& task) {
  const ActiveTaskInfoRow& row = *task.row;
  // Grade comes before level, so a player who lacks both sees the note that names both.
  if (Model::lacksGrade(row))
    return newRedNote(fmt::format("开启等级:\n    {}转{}级      ", row.state, row.min_lv));
  if (Model::lacksLevel(row)) return newRedNote(fmt::format("开启等级:{}", row.min_lv));
  if (task.group == Model::Group::finished) return {};
  // Null for a task that is not timed, or whose activity the tables lack; such a task skips the
  // check of the hours.
  const ActivityRow* activity = Model::isTimed(row) ? Model::activityOf(row) : nullptr;
  if (activity && Model::groupByHours(*activity) != Model::Group::toDo)
    return newRedNote("开启时间:\n" + ActivityUi::hoursText(activity->startTime, activity->endTime));
  // An operate of "0" means there is nowhere to go, so the cell stays without a button.
  if (row.operate == "0") return {};
  auto button = ui::newBlueButton(activity ? "参 加" : "前 往");
  // row belongs to the config table, not to the model's task list, so the reference survives a new
  // state.
  button->onClick([this, &row] { go(row); });
  return button;
}

void ActivityPlayView::showTaskTip(const Model::Task& task) {
  // Only one tip is up at a time; a second click replaces the first.
  ui::removeSelf(taskTip_);
  auto tip = make<TaskTipView>(task);
  tip->setAnchorUsed(true);
  taskTip_ = ui::addChildEx(page_, std::move(tip), {0.5f, 0.55f}, {}, anchored(0.5f, 0.5f).z(10));
}

void ActivityPlayView::go(const ActiveTaskInfoRow& task) const {
  constexpr int staysOpen = 22;  // a link code
  // Closes whichever window the page is in: the reward hall around it or its own. hosted_ is
  // copied so that the callback does not need the view.
  const auto close = [hosted = hosted_] {
    ActivityUi::closeWindow(hosted ? EventType::OPEN_CLOSE_ONLINEREWARD_VIEW
                                   : EventType::OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW);
  };
  const auto link = ActivityTravel::linkOf(task.operate);
  // Without a link nothing happens and the page stays open.
  if (!CrossExpeditionModel::canOpenFunction(close) || !link) return;
  // Reading the argument below relies on leadsToNpc being true only for links that have one.
  if (!ActivityTravel::leadsToNpc(*link))
    Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT, *link);
  else if (hosted_)
    GameUtil::visitNpc(*link->argument);
  else
    GameUtil::carryToNpcAndOpen(*link->argument);
  if (link->code != staysOpen) close();
}

// --- Boxes ---

void ActivityPlayView::initBottomView(float width) {
  const char* fill = hosted_ ? "#common/proBar5.png" : "#meirimubiao/everyDay_progress.png";
  const char* track = hosted_ ? "#common/proBar5_bg.png" : "#meirimubiao/everyDay_bg_progress.png";
  // On a page 1120 wide the bar is 1120 - 130 - 70 = 920 long.
  const float length = width - kBarLeft - 70;
  ui::addChild(page_, ui::new9Spr("#common/panel0_2.png", {width, kBarAreaHeight}), at(0, 0).anchor(0, 0));
  const auto medal = ui::addChild(page_, ui::newSpr("#meirimubiao/ic_huoyuedu.png"), at(66, 78));
  score_ = ui::addChildEx(medal, ui::newLabel("", {.size = 24, .color = ui::color::yellow, .stroke = true}),
                          {0.5f, 0}, {0, -14});
  bar_ = ui::addChild(page_, ui::newProgress(fill, {.background = track}), at(kBarLeft, 72).anchor(0, 0.5f));
  // Stretches the bar's picture to that length. boxes_ gets the same left edge and length, so a
  // fraction of it marks the same point on the bar.
  bar_->setScaleX(length / bar_->getContentSize().width);
  boxes_ = ui::addChild(page_, ui::newNode({length, kBarAreaHeight}), at(kBarLeft, 0));
}

void ActivityPlayView::createBox(const Model::Box& box, int number) {
  constexpr const char* names[] = {"one", "two", "three", "four", "five"};
  const bool fetched = box.status == Model::HAVE_FETCH;
  // number starts at 1: of five boxes the second stands at 0.4, the end of its stretch, which is
  // where getPercent puts the bar when that box opens.
  const float along = static_cast<float>(number) / static_cast<float>(model_.getBoxInfoList().size());
  // There are five pictures; a sixth box or later would reuse the last. The suffix 2 is the
  // fetched look.
  const std::string picture =
      fmt::format("#meirimubiao/box_{}_{}.png", names[std::min(number, 5) - 1], fetched ? 2 : 1);
  const auto button = ui::addChildEx(boxes_, ui::newCustomButton({picture}), {along, 0}, {0, 78});
  ui::addChildEx(boxes_, ui::newLabel(fmt::format("{}活跃度", box.row->proceeds), {.size = 18}), {along, 0},
                 {0, 26});

  if (fetched) ui::addChildEx(button, ui::newSpr("#common/statu_get.png"), {0.5f, 0.5f});
  // A box that can be fetched is marked by a red dot in the hall and by an animation in the page's
  // own window.
  if (box.status == Model::CAN_FETCH && hosted_) button->redPoint().show(true);
  if (box.status == Model::CAN_FETCH && !hosted_)
    AnimationManager::showEffect("activityPlay_box", "activityPlay_box", *button,
                                 ui::pointIn(*button, {0.5f, 0.5f}));
  // Works on the box as it was drawn. That stays right because every change of status is followed
  // by a signal that rebuilds the buttons. A box that cannot be fetched shows its contents
  // instead.
  button->onClick([this, box](ui::Button& pressed) {
    if (box.status == Model::CAN_FETCH)
      ProtoManager::send(m_completion_reward_tos{box.row->reward_id});
    else
      showBoxTip(*this, pressed, box.rewards());
  });
}

void ActivityPlayView::updateTableView() {
  // The new count comes first from the model; the cells then read their tasks through the fill
  // callback.
  list_->flushView(model_.getAllTaskList().size());
  score_->setString(model_.getActivenessScore());
  bar_->setPercentage(model_.getPercent());
}

void ActivityPlayView::updateBoxStatus() {
  // All buttons are made anew, since picture, marks and click handler depend on the status.
  boxes_->removeAllChildren();
  int number = 0;
  for (const Model::Box& box : model_.getBoxInfoList()) createBox(box, ++number);
}
