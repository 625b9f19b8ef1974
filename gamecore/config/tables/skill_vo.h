// Skills of characters, heroes and monsters.
#pragma once
#include "gamecore/config/lookup.h"

struct SkillVoRow {
  int sid;  // the key
  std::string_view name;
  int teji;                      // 1: a secret skill
  int skill_model;               // 1 active, 2 passive
  int common_skill;              // the skill whose cooldown a use starts, 0 its own
  std::string_view path;         // icon/skill/<name>.png
  std::string_view skill_desc;   // rich text
  int distance;                  // cells, 0 for skills cast on oneself
  int target_effect_area;        // 5, 6, 7, 9 and 60001 hit along a straight line
  int nuqi;                      // rage that it needs
  int effectDelayTime;           // milliseconds until a placed trap is shown
  int learn_item;                // the book that teaches it
  std::string_view s5_sound_id;  // "0" silent
  int xuanmubiao;                // 1: needs a target
  double delay_time;             // seconds until the damage is shown
  double blood_delay_time;       // seconds until a monster's health is shown
  int action;                    // 1: the caster swings, else casts
};

namespace gameconfig {

extern const Table<&SkillVoRow::sid> skillVO;

/// The skill that a book teaches.
inline const RowBy<&SkillVoRow::learn_item> skillOfBook{
    skillVO, {.where = [](const SkillVoRow& row) { return row.learn_item > 0; }}};

}  // namespace gameconfig
