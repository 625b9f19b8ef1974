/*
 * Draws the hall page of the team bosses as a row of cards with one selected, and leads from there
 * into the team window or the popup for creating a team. The page requests its data when it is
 * built, and until entriesArrived() has run, the join and create buttons do nothing. The join
 * button and a linked team both go through listTeams(), which works on selected_.
 */
#include "gamecore/modules/bosses/bossFB/team/team_boss_view.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/figures.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_model.h"
#include "gamecore/ui/value_line.h"

TeamBossView::TeamBossView(const OpenClose& how) : BossHallPage("TeamBossView"), linkedTeam_(how.type) {
  // An index without a row leaves selected_ at its default of 1.
  if (gameconfig::teamBoss[how.index]) selected_ = how.index;
  form_.centred("bg", ui::new9Spr("#common/panel0_2.png", {1120, 446}));
  form_.centred("leftArrow", ui::newSpr("#common/arrow_left.png"));
  form_.centred("rightArrow", ui::newSpr("#common/arrow_right.png"));
  // The table's index serves as the key of the config row, which is why selected_ can be both a
  // place to scroll to and an instance's id.
  cards_ = form_.corner("cards", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                                         .count = gameconfig::teamBoss.size(),
                                                         .view = {990, 426},
                                                         .cell = {330, 426},
                                                         .fill = [this](Node& cell, int i) {
                                                           fillCard(cell, gameconfig::teamBoss.at(i));
                                                         }}));
  cards_->scrollToIndex(selected_);
  cards_->setSelectItemHandler([this](int index) {
    selected_ = index;
    cards_->flushView();
  });
  form_.centred("joinBtn", ui::newBlueButton("加入队伍"))->onClick([this] { listTeams(); });
  form_.centred("createBtn", ui::newBlueButton("创建队伍"))->onClick([this] {
    if (!hasData_ || !gameconfig::teamBoss[selected_]) return;
    ui::removeSelf(createPopup_);
    createPopup_ = showTeamBossCreateView(*this, gameconfig::teamBoss.at(selected_));
  });

  listen(EventType::CHANGED_MAP_A, BossWidgets::closeHall);  // the team has set out
  listen(EventType::TEAM_BOSS_FB_TIMES, [this] { entriesArrived(); });
  // selected_ must be set before the window is made, because openTeamWindow() reads it.
  listen(EventType::OPEN_TEAM_BOSS_SUB_VIEW, [this](int fbId) {
    ui::removeSelf(createPopup_);
    selected_ = fbId;
    cards_->flushView();
    openTeamWindow();
  });
  // Sent last, so that the listeners above are in place when the answer comes.
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_INFO, 0);
}

void TeamBossView::fillCard(Node& cell, const TeamBossRow& row) const {
  const ui::Form form = form_.in(cell);
  const auto& used = TeamBossModel::getInstance().usedEntries;
  // An instance missing from usedEntries counts as unused. With 3 daily entries and 1 used, 2 are
  // left; more used than allowed still shows 0.
  const int left = std::max(0, row.dailyTimes - (used.contains(row.fbID) ? used.at(row.fbID) : 0));
  ui::addBackground(cell, "#common/middleBj.png", 4);
  if (row.fbID == selected_) ui::addBackground(cell, "#common/selectedBg.png");
  ui::createMonsterAnimation(row.bossid, cell, form["monster"])->setScale(0.75f);
  form.centred("cardTitle", ui::newSpr(fmt::format("#teamBoss/title{}.png", row.fbID)));
  form.centred("cardLine", ui::new9Spr("#common/splitline.png", {290, 4}));
  // With an openDay of 5 the label shows up to day 4. It is only a label, and the card can still
  // be selected.
  if (GameUtil::getFewDaysAfterOpenServer() < row.openDay)
    form.centred("openDay", ui::newLabel(fmt::format("开服第{}天可挑战", row.openDay),
                                         {.color = ui::color::red, .stroke = true}));
  form.centred("remain", ui::newValueLine("剩余次数：", left, ui::greenOrRed(left > 0)));
  form.centred("dropsTitle", ui::newSpr("#teamBoss/jpdl.png"));
  if (const auto* boss = gameconfig::monsterVO[row.bossid])
    form.centred("drops", newRewardRow(BossWidgets::dropsOf(boss->DropShowId), {.step = 93, .width = 280}));
}

void TeamBossView::entriesArrived() {
  hasData_ = true;
  cards_->flushView();
  // The exchange clears the link, so a later update of the entries does not open the window again.
  if (linkedTeam_ != 0) listTeams(std::exchange(linkedTeam_, 0));
}

// Removes the previous window first, so the page has one team window at a time, and ties the new
// one to the page's closing.
void TeamBossView::openTeamWindow(int joinTeamId) {
  ui::removeSelf(teamWindow_);
  teamWindow_ = PanelManager::pushView(make<TeamBossSubView>(selected_, joinTeamId));
  ui::closeWith(*this, teamWindow_);
}

void TeamBossView::listTeams(int joinTeamId) {
  if (!hasData_ || !gameconfig::teamBoss[selected_]) return;
  // The window comes before the request, because it hears the answer through its own listener.
  openTeamWindow(joinTeamId);
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_INFO, selected_);
}
