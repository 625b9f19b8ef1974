// What tells light wings, mounts and strange fire apart, for the controller and the window that they share.
#pragma once
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/growth/ladder/ladder_events.h"
#include "gamecore/modules/growth/ladder/ladder_model.h"

struct LadderRules {
  static const LadderRules& of(LadderLevelUp::Type type);

  LadderLevelUp::Type type;
  LadderModel& model;
  LadderWindowEvent& window;
  void (*requestInfo)();
  void (*requestUpgrade)(bool isAutoBuy, int hero);

  std::string_view name, title, material;
  std::string_view namePlate;  // followed by the level and ".png"
  int help;                    // the row of gameDesc
  float figureScale = 1;

  RolePanel::Key menuKey;
  OtherRoleInfoConstant otherMenuKey;
  std::int32_t p_other_role_info::*otherLevel;

  std::string namePlateOf(int level) const { return fmt::format("{}{}.png", namePlate, level); }
};
