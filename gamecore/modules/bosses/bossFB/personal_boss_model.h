// Personal bosses: instances for one player, whose boss is back when the map's cooldown is over. The
// cooldowns themselves are in DungeonModel.
#pragma once
#include <vector>

#include "gamecore/config/tables/every_day_fb_vo.h"

namespace PersonalBossModel {

/// The personal bosses by their maps, then those of the month card and the privilege card.
std::vector<const EveryDayFbVoRow*> getPersonalFBVO();
/// The player has the level and the grade that the map asks for.
bool isOpen(int mapId);
/// The cooldown is over, and the server has been open long enough.
bool isReady(int mapId);
/// False for the boss of a card that the player lacks.
bool hasCardFor(const EveryDayFbVoRow& boss);

/// The highest one that is open to the player, or null.
const EveryDayFbVoRow* getMaxLevelBossByRoleLevel();
bool isMaxLevelCanFight();
/// That of the player's month card, or null.
const EveryDayFbVoRow* getMonthCardBoss();

}  // namespace PersonalBossModel
