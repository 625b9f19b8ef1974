// What features ask of missions: requests to the server, and running to a mission's target.
#pragma once
#include "gamecore/modules/missions/mission/mission_vo.h"

namespace MissionController {

// --- Requests ---

void requestMissionList();
/// Accepts, continues or hands in: the server decides by the mission's status.
void sendMissionDo(int missionId, int option = 0);
/// Asks to skip the newcomer's automatic play. Nothing in the game offers it.
void m_newcomer_skip_tos();

// --- Running ---

/// Runs the stored mission of this id, by default the main mission. Automatic fighting ends when a way leads
/// to its target.
void autoFindTarget(std::optional<int> missionId = {});
/// The player touches the mission. No window of a mission that was about to come up by itself does so then.
void chooseMission(const MissionVO& mission);
/// Does what a touch on the mission does: walks, enters a map, opens a window or points at an icon.
void onMissionLink(const MissionVO& mission);
/// To the goal of the daily mission that runs, out of the idle farm too; with none, to the NPC.
void followDaily(int npcId, int running);
/// Switches automatic fighting on. Until it ends, monsters of this type come before nearer ones.
void fightForMission(int monsterTypeId);
/// Points at the button that advances the idle stages automatically.
void guideAutoChuangGuan();

/// True while the player is being led out of the idle map: the tracker holds its arrows back.
inline bool guaJiGuideState = false;

}  // namespace MissionController
