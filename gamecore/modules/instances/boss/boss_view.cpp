/*
 * Lists the bosses of an instance with the time that remains and a way out, and takes the player
 * out after a passed trial. The panel is hidden from its construction until UPDATE_GUAI_INFO
 * brings a record. showMonsters then sorts the record into configData_, which both the rows and
 * the tap handler read by index. A record with a single boss is shown by two labels instead of the
 * table.
 */
#include "gamecore/modules/instances/boss/boss_view.h"

#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr float rowHeight = 44;  // for a finger

// cur_num falls as bosses are killed, so a full count means that none has been.
bool isUntouched(const p_map_monster_statistic& boss) { return boss.cur_num == boss.max_num; }

// A monster without a config row counts as level 0 and so sorts behind those of its group with a
// higher level.
int levelOf(const p_map_monster_statistic& boss) {
  const auto* row = gameconfig::monsterVO[boss.typeid_];
  return row ? row->level : 0;
}

}  // namespace

BossView::BossView(BossStyle style) : BossBaseView({.size = {300, 290}}) {
  // The style is tied to the map that is current now. A panel built before the map change
  // therefore loses its style on arrival, and a new one has to set it again.
  BossModel::getInstance().setCurBossStyle(style);
  setVisible(false);  // until there are bosses to list

  const auto left = anchored(0, 0.5f);
  const ui::Form form(layer(), "BossView");
  form.add("timeCaption", ui::newLabel("副本剩余时间:", {.color = ui::color::orange2}), left);
  copySpareTime_ = form.add("time", ui::newLabel("", {.color = ui::color::red}), left);
  onlyMonster_ = form.add("onlyMonster", ui::newLabel("", {.color = ui::color::orange2}), left);
  onlyCount_ = ui::addChild(layer(), ui::newLabel("", {.color = ui::color::green}), left);
  tableView_ = form.add(
      "list", ui::newSimpleTableview(
                  {.view = {288, 150}, .cell = {288, rowHeight}, .fill = [this](Node& cell, int index) {
                     // The table numbers its rows from 1, the vector from 0; the tap handler below
                     // subtracts 1 for the same reason.
                     fillRow(cell, configData_[index - 1]);
                   }}));
  form.add("mapBtn", ui::newBlueButtonSmall("查看位置"))->onClick([] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MAP_PANEL);
  });
  form.add("quitBtn", ui::newRedSmallButton("退 出"))->onClick([this] {
    Instances::askToLeave(*this, BossController::requestFb);
  });

  tableView_->setSelectItemHandler([this](int index) {
    tableView_->removeCurHighlight();
    SkillModule::forceWay();
    SkillModule::findMonster(configData_[index - 1].typeid_, {});
  });
  listen(EventType::UPDATE_GUAI_INFO,
         [this](const m_world_boss_fb_info_toc& record) { showMonsters(record); });
  listen(EventType::UPDATE_SPARE_TIME, [this] { startCountDown(); });
  listen(EventType::M_EXAM_FINISH_TOC_BOSS_VIEW, [this] { startClosing(); });
  listen(EventType::OPEN_CLOSE_BOSS_VIEW, [this](const OpenClose& how) {
    if (how.tag == OpenClose::close) removeFromParent();
  });
}

void BossView::showMonsters(const m_world_boss_fb_info_toc& record) {
  if (!isVisible()) {
    setVisible(true);
    startCountDown();
  }
  configData_ = record.monster_statistic;
  // false sorts before true, so untouched bosses come first, and the negated level puts the higher
  // ones ahead. Untouched 80, untouched 60 and killed 90 come out in that order; equal ones keep
  // the server's order.
  std::ranges::stable_sort(configData_, {}, [](const p_map_monster_statistic& boss) {
    return std::pair(!isUntouched(boss), -levelOf(boss));
  });
  const bool single = configData_.size() == 1;
  // The vector is replaced and sorted before the table is refreshed, because fillRow reads it by
  // index. An empty record gives an empty table and hides both labels.
  tableView_->flushView(single ? 0 : configData_.size());
  onlyMonster_->setVisible(single);
  onlyCount_->setVisible(single);
  if (!single) return;
  const auto& boss = configData_.front();
  onlyMonster_->setString(boss.monster_name + ":");
  // Shows the number killed out of the total: with max_num 5 and cur_num 3 it reads 2/5. A cur_num
  // above the maximum gives 0 and not a negative number.
  onlyCount_->setString(fmt::format("{}/{}", std::max(0, boss.max_num - boss.cur_num), int(boss.max_num)));
  // The count sits 6 to the right of the name, so the name must have its text before its width is
  // read.
  onlyCount_->setPosition(onlyMonster_->getPosition() + Vec2{onlyMonster_->getContentSize().width + 6, 0});
}

void BossView::fillRow(Node& cell, const p_map_monster_statistic& boss) {
  const Color color = isUntouched(boss) ? ui::color::green : ui::color::red;
  const auto name = ui::addChild(cell, ui::newLabel(boss.monster_name, {.size = 18, .color = color}),
                                 at(10, rowHeight / 2).anchor(0, 0.5f));
  ui::addChild(cell, ui::drawLine({name->getContentSize().width, 1}, color), at(10, 10).anchor(0, 0));
  const std::string state = isUntouched(boss) ? fmt::format("({}级)", levelOf(boss)) : "已击杀";
  ui::addChild(cell, ui::newLabel(state, {.size = 18, .color = color}),
               at(170, rowHeight / 2).anchor(0, 0.5f));
}

void BossView::startCountDown() {
  // An end that has passed belongs to an earlier instance.
  const int end = BossModel::getInstance().getSpareTime().countdown;
  if (end > GameGlobal.serverTime) ui::countDownTo(*copySpareTime_, end);
}

// closing_ is both the timer's node and the sign that the countdown runs, so a repeated event does
// not start a second one. As a child of the panel, the node goes with it.
void BossView::startClosing() {
  if (closing_) return;
  closing_ = ui::addChild(*this, ui::newNode());
  NotifyOnScreen::add("通关成功!,副本将于5后关闭");
  // The lambda keeps its own counter. Four ticks announce 4, 3, 2 and 1; the fifth reaches 0,
  // removes the timer so that it cannot ask to leave again, and then leaves.
  closing_->every(1, [this, left = 5]() mutable {
    if (--left > 0) return NotifyOnScreen::add(fmt::format("副本将于{}后关闭", left));
    ui::removeSelf(closing_);
    Instances::leaveUnasked(BossController::requestFb);
  });
}
