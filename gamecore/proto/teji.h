// Secret skills of each hero.
#pragma once
#include "gamecore/proto/codec.h"

// Has no messageKey, so keyOf gives it a default one. It takes 6 bytes on the wire but 8 in
// memory, where padding follows the two small fields.
struct p_teji_skill {
  std::int32_t skill_id = 0;
  std::uint8_t category = 0, skill_status = 0;
};

struct m_teji_accept_skill_mission_tos {
  static constexpr MessageKey messageKey{188, 24064};
  // One byte on the wire with skill_id right behind it, though in memory skill_id stands at offset
  // 4. nextField works out that gap from the alignment.
  std::uint8_t hero_seq = 0;
  std::int32_t skill_id = 0;
};

struct m_teji_finish_mission_tos {
  static constexpr MessageKey messageKey{188, 24065};
  std::uint8_t hero_seq = 0;
  std::int32_t mission_id = 0;
};

struct m_teji_skill_mission_info_tos {
  static constexpr MessageKey messageKey{188, 24066};
  std::uint8_t hero_seq = 0;
  std::int32_t skill_id = 0;
};

// Numbers only, 18 bytes in all. Body::read checks for all 18 at once, so a shorter body fails
// before a field is set.
struct m_teji_skill_mission_info_toc {
  static constexpr MessageKey messageKey{188, 24066};
  std::uint8_t hero_seq = 0;
  std::int32_t skill_id = 0, mission_id = 0;
  std::uint8_t mission_status = 0;
  std::int32_t progress = 0, max_progress = 0;
};

struct m_teji_skill_list_tos {
  static constexpr MessageKey messageKey{188, 24067};
  std::uint8_t hero_seq = 0;
};

struct m_teji_skill_list_toc {
  static constexpr MessageKey messageKey{188, 24067};
  std::uint8_t hero_seq = 0;
  // An empty list still sends its two-byte count, so the least body is 3 bytes.
  std::vector<p_teji_skill> skill_status_list;
};

// Both activate structs hold a byte and then an int32, so they share one reader and writer.
struct m_teji_skill_activate_tos {
  static constexpr MessageKey messageKey{188, 24068};
  std::uint8_t hero_seq = 0;
  std::int32_t skill_id = 0;
};

struct m_teji_skill_activate_toc {
  static constexpr MessageKey messageKey{188, 24068};
  std::uint8_t hero_seq = 0;
  std::int32_t skill_id = 0;
};
