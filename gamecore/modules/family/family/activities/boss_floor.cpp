/*
 * Runs the panel of one family boss floor. initMonsterInfor turns the floor's entry message into
 * groups of total and dead, each kill event raises one group's count, and showCounts derives from
 * them the texts, the button effect and the flag isFamilyBossDead in the shared model. goDown
 * relies on that flag, so the counts must have been shown before the way down opens. A timer and
 * the spare-time event both feed the warning shortly before the end.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_boss_fb.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/family/family/activities/activity_views.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/others_ele.h"

FamilyBossFBInforView::FamilyBossFBInforView() : MapPanel("FamilyBossFBInforView", "", {270, 262}, 161) {
  form_.line("bossCaption", "Boos状态:", {.size = 16, .color = ui::color::grey});
  bosses_ = form_.paragraph("bosses", "", {.width = 160, .size = 16});
  form_.line("monstersCaption", "剩余小怪:", {.size = 16, .color = ui::color::grey});
  monstersLeft_ = form_.line("monsters", "", {.size = 16, .color = ui::color::red});
  followMapTime("time", "剩余时间：");
  form_.button("quitBtn", ui::newBlueButtonSmall("退 出"), ActivityController::m_activity_quit_tos);
  downBtn_ = form_.button("downBtn", ui::newRedSmallButton("前往下层"), [this] { goDown(); });

  listen(EventType::COPY_MONSTER_KILLED, [this](int type) { updateMonsterInfor(type); });
  listen(EventType::UPDATE_SPARE_TIME, [this] { warnOfEnd(); });
  every(1, [this] { warnOfEnd(); });
  initMonsterInfor();
}

void FamilyBossFBInforView::initMonsterInfor() {
  const m_copy_enter_toc& floor = model_.familyBossMonsterData;
  // A map_id of 0 is the emptied state that onExit leaves behind. Returning here keeps showCounts
  // from running on no groups, which would report the floor as cleared.
  if (floor.map_id == 0) return;
  groups_.clear();
  const auto& numbers = floor.monster_list;  // type, total and dead of each group
  // The list is flat, three numbers to a group. A tail that is too short is dropped: with 7
  // numbers the groups at 0 and 3 are read, and 6 + 3 > 7 ends the loop.
  for (std::size_t first = 0; first + 3 <= numbers.size(); first += 3) {
    const MonsterVoRow* monster = gameconfig::monsterVO[numbers[first]];
    // Negative counts become 0. A type without a row in the monster table counts as an ordinary
    // monster, not as a boss.
    groups_.push_back({numbers[first], std::max(numbers[first + 1], 0), std::max(numbers[first + 2], 0),
                       monster && monster->displayColor >= Monster::bossColor});
  }
  const MapServerVoRow* map = gameconfig::mapServerVO[floor.map_id];
  setTitle(map ? map->map_name : "");
  downBtn_->setGreyEffect(isLastFloor());
  // The method can run again on the same panel, so the old reward row goes first; a floor without
  // a table row then shows none.
  ui::removeSelf(rewards_);
  if (const FamilyBossFbRow* row = gameconfig::family_boss_fb[floor.map_id])
    rewards_ = form_.add("rewards", newSmallRewardRow(rewardsOf(*row)));
  showCounts();
}

void FamilyBossFBInforView::onExit() {
  MapPanel::onExit();
  // The model outlives the panel. Without this reset the next panel would start from the old
  // floor's monsters and its cleared flag.
  model_.familyBossMonsterData = {};
  model_.isFamilyBossDead = false;
  model_.otherEleId = 0;
}

// Reads each entry as item type, amount and a flag that holds only for 1. Entries with fewer than
// three values and types missing from the item table are skipped, so the result can be shorter
// than the table's list.
std::vector<GoodsPtr> FamilyBossFBInforView::rewardsOf(const FamilyBossFbRow& floor) {
  std::vector<GoodsPtr> goods;
  for (const gameconfig::Braces& entry : gameconfig::braces(floor.rewards)) {
    if (entry.items.size() < 3) continue;
    const int type = static_cast<int>(entry.items[0].number);
    if (gameconfig::itemVO[type])
      goods.push_back(
          goodsFrom(type, static_cast<double>(entry.items[1].number), entry.items[2].number == 1));
  }
  return goods;
}

// Groups may share a type, so a kill goes to the first one that still has monsters alive. With two
// groups of 2 and 3, the third kill counts for the second group. Kills beyond all totals are
// ignored.
void FamilyBossFBInforView::updateMonsterInfor(int type) {
  const auto group = std::ranges::find_if(
      groups_, [&](const Group& one) { return one.type == type && one.dead < one.total; });
  if (group == groups_.end()) return;
  ++group->dead;
  showCounts();
}

// The remainder of a group is held at 0 or more, so a group reported with 5 in total and 6 dead
// cannot cancel out a living monster of another group.
void FamilyBossFBInforView::showCounts() {
  std::string bossNames;
  std::int64_t bossesLeft = 0, monstersLeft = 0;
  for (const Group& group : groups_) {
    (group.isBoss ? bossesLeft : monstersLeft) += std::max(group.total - group.dead, 0);
    if (group.isBoss) bossNames += fmt::format("{} ", GameUtil::getMonsterName(group.type));
  }
  bosses_->setString(bossesLeft == 0 ? FamilyUi::green("已击杀", 16) : FamilyUi::red(bossNames, 16));
  monstersLeft_->setString(monstersLeft);
  monstersLeft_->setColor(monstersLeft == 0 ? ui::color::green : ui::color::red);
  // Despite its name the flag needs the ordinary monsters dead too. Neither sum can be negative,
  // so their total is 0 only when both are.
  model_.isFamilyBossDead = bossesLeft + monstersLeft == 0;
  model_.isFamilyBossDead && !isLastFloor() ? GameUtil::addLingQuEffToBtn(*downBtn_)
                                            : GameUtil::removeLingQuEffToBtn(*downBtn_);
  if (auto* decoration = ElementsManager::alreadyHave<OthersEle>(model_.otherEleId)) decoration->setEnable();
}

void FamilyBossFBInforView::warnOfEnd() {
  const std::int64_t left = endTime_ - GameGlobal.serverTime;
  // The flag is exchanged last, and only inside the last 30 seconds: at 31 the method returns with
  // warned_ untouched, at 30 it sets it and counts down from 30. Later calls find it set, so the
  // two callers start one countdown between them.
  if (left <= 0 || left > 30 || std::exchange(warned_, true)) return;
  FBCountDownModel::showCountDown(*this, {.totalNum = static_cast<int>(left), .offsetY = 200});
}

// Walks to the first cell of the floor's path on the present map. The last floor is tested first,
// so it gives its own tip even when monsters remain; without a row or a path nothing happens.
void FamilyBossFBInforView::goDown() {
  if (isLastFloor()) return ui::showTip("已是最后一层");
  if (!model_.isFamilyBossDead) return ui::showTip("怪物没有击杀完");
  const FamilyBossFbRow* row = gameconfig::family_boss_fb[GameGlobal.map.mapId];
  const auto cells = gameconfig::tiles(row ? row->path : "");
  if (!cells.empty()) SkillModule::mapMove({.mapId = GameGlobal.map.mapId, .to = {cells[0].x, cells[0].y}});
}

bool FamilyBossFBInforView::isLastFloor() const { return model_.familyBossMonsterData.map_id == 890010; }
