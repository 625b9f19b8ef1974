// Entering and leaving instances. This feature hears the replies of all of them, keeps DungeonModel, and
// passes them on with the events of dungeon_events.h.
#pragma once

namespace DungeonController {

/// Asks for the remaining entries.
void requestInfoFBEnterNum();
void requestEnterFB(int mapId);
/// Leaves the current map in the way that its kind needs.
void requestQuitFB();
/// 1 is the plain reward, else the multiple.
void requestReward(int rewardType);

/// Asks for the cooldowns of the bosses.
void m_copy_cdfb_tos();
/// Asks for the bosses of the farming maps.
void m_dabao_fb_boss_tos();

}  // namespace DungeonController
