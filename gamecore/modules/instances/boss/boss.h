// The requests with which every feature enters, leaves, sweeps and claims an instance, and the one place at
// the left edge of the screen for an instance's panel. The replies go to the feature `dungeon`.
#pragma once
#include "engine/node.h"

namespace BossController {

// --- Instances ---

void m_copy_enter_tos(int mapId);
void m_copy_quit_tos();
void m_copy_progress_tos();
/// Action 1 sweeps, 2 claims; reward 1 is the plain one, 2 the multiplied one.
void m_copy_sweep_tos(int actionType, int mapId, int rewardType, int sweepType = 1);
void m_copy_reward_tos(int rewardType);
/// Buys one more entry.
void m_copy_buy_tos(int mapId);

void m_world_boss_fb_enter_tos(int mapId);
void m_world_boss_fb_quit_tos();
// The trial.
void m_exam_enter_tos();
void m_exam_finish_tos();
void m_exam_quit_tos();

/// Leaves the instance as its BossStyle says; without one, as DungeonController::requestQuitFB does.
void requestFb();

// --- The panel slot ---

/// Shows a panel at the left edge in place of the one before. It goes when the map is left.
void setBossViewElement(engine::Own<engine::Node> panel);
void removeBossViewElement();

// --- Timed activities ---

void m_activity_check_tos(int activityId);
/// Teleports to the activity.
void m_activity_deliver_tos(int activityId);
/// Offers to take the player there.
void createActivityAlertView(int activityId);

}  // namespace BossController
