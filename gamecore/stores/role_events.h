// What has changed about the player's characters. The new values stand in myRole and HeroList.
#pragma once
#include <string_view>

#include "gamecore/manager/dispatcher.h"

/// An attribute of the main role has another value now.
struct AttributeChange {
  std::string_view fieldName;  // as myRole names it
  double newValue = 0, oldValue = 0;
  int changeWay = 0;
};

/// The same of a hero.
struct HeroChange {
  std::string_view fieldName;  // "hp", "mp" or "neigong"
  int hero_seq;                // 1 or 2
};

/// The main role has another level, maybe a lower one.
struct LevelChange {
  int newValue = 0, oldValue = 0;
  double oldExp = 0;
};

namespace EventType {

inline Event<const LevelChange&> ROLE_LEVEL_CHANGED{"ROLE_LEVEL_CHANGED"};
inline Event<const AttributeChange&> ROLE_MP_HP_CHANGED{"ROLE_MP_HP_CHANGED"};
inline Event<> ROLE_NEIGONG_CHANGED{"ROLE_NEIGONG_CHANGED"};
inline Event<> ROLE_FAMILY_ID_CHANGED{"ROLE_FAMILY_ID_CHANGED"};
inline Event<const AttributeChange&> ROLE_TEAM_ID_CHANGED{"ROLE_TEAM_ID_CHANGED"};
inline Event<int> NUQI_CHANGED{"NUQI_CHANGED"};  // rage

// 1 is the main role, 2 and 3 are the heroes.
inline Event<int> ROLE_SKIN_CHANGED{"ROLE_SKIN_CHANGED"};
inline Event<int> FLUSH_ROLE_ATTR_VIEW{"FLUSH_ROLE_ATTR_VIEW"};

inline Event<const HeroChange&> HERO_MP_HP_CHANGED{"HERO_MP_HP_CHANGED"};
inline Event<const HeroChange&> HERO_NEIGONG_CHANGED{"HERO_NEIGONG_CHANGED"};

}  // namespace EventType
