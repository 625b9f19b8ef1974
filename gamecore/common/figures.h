// Characters and monsters in windows, standing with their feet on the point where they are put.
#pragma once
#include "gamecore/animation/animations.h"
#include "gamecore/ui/names.h"

namespace ui {

/// Windows scale it as the monster's row in their own table says.
Ref<Animations> createMonsterAnimation(int monsterId, Node& parent, Vec2 position);

/// Clothes, weapon and wing are item types; 0 is none.
Own<Animations> createPlayerManager(int category, int sex, int weapon, int clothes, int wing = 0,
                                    int stamp = 0);

}  // namespace ui

namespace FunctionUtil {
/// The record from which a head plate shows a role that only stands there.
p_map_role changeRoleData(const p_skin& skin, double roleId = 0, std::string roleName = {}, int titleId = 0,
                          double familyId = 0, std::string familyName = {}, int sex = 1);
}  // namespace FunctionUtil
