// What has changed about the player's characters. The new values stand in myRole and HeroList.
#pragma once
#include <cstdint>
#include <string_view>

#include "gamecore/manager/dispatcher.h"

struct p_goods;
struct p_role_fight;

/// An attribute of the main role has another value now.
struct AttributeChange {
  std::string_view fieldName;  // as myRole names it; empty: several at once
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

struct ExpChange {
  double newValue = 0, oldValue = 0;  // within the level
  double changeExpValue = 0;          // gained or lost in all
  int changeWay = 0;
  int lvGap = 0;  // levels gained or lost with it
};

/// Of the three characters together.
struct PowerChange {
  std::int64_t newValue = 0, oldValue = 0;
};

struct HeroFightChange {
  const p_role_fight& fight;
  int hero_seq;
};

/// The server has granted the player's request to wear a piece or take it off.
struct EquipChange {
  enum Type { load, unload } type;
  const p_goods& pGoods;
  int roleIndex;  // 1 to 3
};

namespace EventType {

inline Event<const LevelChange&> ROLE_LEVEL_CHANGED{"ROLE_LEVEL_CHANGED"};
inline Event<const AttributeChange&> ROLE_MP_HP_CHANGED{"ROLE_MP_HP_CHANGED"};
inline Event<> ROLE_NEIGONG_CHANGED{"ROLE_NEIGONG_CHANGED"};
inline Event<> ROLE_FAMILY_ID_CHANGED{"ROLE_FAMILY_ID_CHANGED"};
inline Event<const AttributeChange&> ROLE_TEAM_ID_CHANGED{"ROLE_TEAM_ID_CHANGED"};
inline Event<int> NUQI_CHANGED{"NUQI_CHANGED"};  // rage
inline Event<const ExpChange&> ROLE_EXP_CHANGED{"ROLE_EXP_CHANGED"};
inline Event<> REFRESH_SYSTEM_NOTICE{"REFRESH_SYSTEM_NOTICE"};  // what is open to the player may have changed
inline Event<> ROLE_PKPOINT_CHANGED{"ROLE_PKPOINT_CHANGED"};
inline Event<int> MAINUI_PKMODE_CHANGE{"MAINUI_PKMODE_CHANGE"};  // the mode that the server has granted

// Strength.
inline Event<const PowerChange&> ROLE_COMBAT_POWER_CHANGED{"ROLE_COMBAT_POWER_CHANGED"};
inline Event<const AttributeChange&> ROLE_MAX_ATTACK_CHANGED{"ROLE_MAX_ATTACK_CHANGED"};

// Rebirth grade, cultivation, prestige, the six kinds of soul, spirit for infusing, the nine essences.
inline Event<const AttributeChange&> ROLE_GRADE_CHANGED{"ROLE_GRADE_CHANGED"};
inline Event<const AttributeChange&> ROLE_NEXT_LEVEL_CULTIVATION_CHANGE{"ROLE_NEXT_LEVEL_CULTIVATION_CHANGE"};
inline Event<const AttributeChange&> ROLE_WEIWANG_CHANGED{"ROLE_WEIWANG_CHANGED"};
inline Event<const AttributeChange&> ROLE_SOUL_CHANGED{"ROLE_SOUL_CHANGED"};
inline Event<const AttributeChange&> ROLE_ZHU_LING_CHANGE{"ROLE_ZHU_LING_CHANGE"};
inline Event<const AttributeChange&> ROLE_ESSENCE_CHANGED{"ROLE_ESSENCE_CHANGED"};

// VIP level and month card.
inline Event<const AttributeChange&> ROLE_SUPER_VIP_LEVEL_CHANGE{"ROLE_SUPER_VIP_LEVEL_CHANGE"};
inline Event<const AttributeChange&> ROLE_YUEKA_VIP_LEVEL_CHANGE{"ROLE_YUEKA_VIP_LEVEL_CHANGE"};

// Official rank, its star and its seal.
inline Event<const AttributeChange&> UPDATE_ROLE_GUANWEI_LEVEL{"UPDATE_ROLE_GUANWEI_LEVEL"};
inline Event<const AttributeChange&> UPDATE_ROLE_GUANWEI_STAR{"UPDATE_ROLE_GUANWEI_STAR"};
inline Event<const AttributeChange&> UPDATE_ROLE_GUANYIN_ID{"UPDATE_ROLE_GUANYIN_ID"};

// Equipment.
inline Event<const EquipChange&> ROLE_EQUIP_CHANGED{"ROLE_EQUIP_CHANGED"};
inline Event<> BAG_INIT_SUCC{"BAG_INIT_SUCC"};  // the server has listed the bag, or what a character wears

// 1 is the main role, 2 and 3 are the heroes.
inline Event<int> ROLE_SKIN_CHANGED{"ROLE_SKIN_CHANGED"};
inline Event<int> FLUSH_ROLE_ATTR_VIEW{"FLUSH_ROLE_ATTR_VIEW"};

inline Event<const HeroFightChange&> HERO_FIGHT_CHANGED{"HERO_FIGHT_CHANGED"};
inline Event<const HeroChange&> HERO_MP_HP_CHANGED{"HERO_MP_HP_CHANGED"};
inline Event<const HeroChange&> HERO_NEIGONG_CHANGED{"HERO_NEIGONG_CHANGED"};

}  // namespace EventType
