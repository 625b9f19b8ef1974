/*
 * Answers questions about personal bosses from the config tables, the player's role and the
 * cooldowns in DungeonModel. Nothing is stored here, so each call reflects the current state.
 * Being open, being ready and having the card are separate tests, and a caller combines those it
 * needs.
 */
#include "gamecore/modules/bosses/bossFB/personal_boss_model.h"

#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"

namespace PersonalBossModel {

std::vector<const EveryDayFbVoRow*> getPersonalFBVO() {
  std::vector<const EveryDayFbVoRow*> rows;
  for (const auto* row : gameconfig::personalFBVO) rows.push_back(row);
  for (const auto* row : gameconfig::instancesOfType<CopyType::monthCardBoss>) rows.push_back(row);
  for (const auto* row : gameconfig::instancesOfType<CopyType::privilegeBoss>) rows.push_back(row);
  return rows;
}

// A map without a row counts as closed.
bool isOpen(int mapId) {
  const auto* map = gameconfig::mapServerVO[mapId];
  return map && myRole.level >= map->enter_min_level && myRole.grade >= map->enter_min_grade;
}

// The cooldown is stored as the time it ends, so an end of 1000 is over at server time 1000.
bool isReady(int mapId) {
  return DungeonModel::getInstance().getCDByMapId(mapId) <= GameGlobal.serverTime &&
         EnterMapController::isOpenDaysEnoughEnterMap(mapId, true);
}

// Each card type asks for its own card; every other boss passes.
bool hasCardFor(const EveryDayFbVoRow& boss) {
  if (boss.copyType == CopyType::monthCardBoss) return myRole.yueka_vip > 0;
  return boss.copyType != CopyType::privilegeBoss || myRole.tequan_vip > 0;
}

// Takes the highest monster level among the open maps, whatever their cooldowns. The comparison is
// strict, so of two equal levels the first row wins. Rows whose monster is unknown are passed
// over.
const EveryDayFbVoRow* getMaxLevelBossByRoleLevel() {
  const EveryDayFbVoRow* highest = nullptr;
  int level = 0;
  for (const auto* row : gameconfig::personalFBVO) {
    const auto* monster = gameconfig::monsterVO[row->monster1];
    if (!monster || monster->level <= level || !isOpen(row->mapId)) continue;
    highest = row;
    level = monster->level;
  }
  return highest;
}

// Looks at the highest open boss alone: a lower one that is ready does not count.
bool isMaxLevelCanFight() {
  const EveryDayFbVoRow* highest = getMaxLevelBossByRoleLevel();
  return highest && isReady(highest->mapId);
}

// The card's level must match exactly; a higher card does not fall back to a lower boss.
const EveryDayFbVoRow* getMonthCardBoss() {
  for (const auto* row : gameconfig::instancesOfType<CopyType::monthCardBoss>)
    if (row->yueka_lv == myRole.yueka_vip) return row;
  return nullptr;
}

}  // namespace PersonalBossModel
