// Monsters in view: entering and leaving, deaths, walking and talk.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

// A bare record with no messageKey, used inside the two walk messages. Each coordinate is one
// byte, so it must fit 0 to 255.
struct p_pt {
  std::uint8_t x = 0, z = 0;
};

// Holds a list, so one message can bring several monsters or none, whereas m_monster_quit_toc
// names a single monster.
struct m_monster_enter_toc {
  static constexpr MessageKey messageKey{26, 3328};
  std::vector<p_map_monster> monsters;
};

struct m_monster_quit_toc {
  static constexpr MessageKey messageKey{26, 3329};
  std::int32_t monsterid = 0;
};

struct m_monster_dead_toc {
  static constexpr MessageKey messageKey{26, 3330};
  std::uint8_t killer_type = 0;
  // A double holds whole ids exactly up to 2^53 (9007199254740992); larger ones may be rounded.
  double killer_id = 0;
  std::int32_t skillid = 0, monsterid = 0;
};

struct m_monster_walk_path_toc {
  static constexpr MessageKey messageKey{26, 3331};
  std::int32_t monsterid = 0;
  std::vector<p_pt> walk_path;
};

struct m_monster_walk_toc {
  static constexpr MessageKey messageKey{26, 3332};
  std::int32_t monsterid = 0;
  p_pt point;
};

struct m_monster_pet_dead_toc {
  static constexpr MessageKey messageKey{26, 3333};
  std::int32_t monster_typeid = 0;
};

struct m_monster_talk_toc {
  static constexpr MessageKey messageKey{26, 3334};
  std::int32_t monster_id = 0;
  std::uint8_t show_type = 0;
  std::string content;
};

struct m_monster_touch_tos {
  static constexpr MessageKey messageKey{26, 3335};
  std::int32_t monster_id = 0;
  std::uint8_t status = 0;
};

// Has the same key as m_monster_touch_tos but other fields: monster_type stands here in place of
// monster_id, and countdown is added.
struct m_monster_touch_toc {
  static constexpr MessageKey messageKey{26, 3335};
  std::int32_t monster_type = 0;
  std::uint8_t status = 0;
  std::int32_t countdown = 0;
};

struct m_monster_hp_change_toc {
  static constexpr MessageKey messageKey{26, 3336};
  std::int32_t monster_id = 0;
  double hp = 0;
};
