// Reinforcing and infusing the equipment slots of each hero.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

// Both lists hold the same record type, so only the field says whether an entry belongs to
// slot_reinforce or slot_zhuling.
struct p_hero_slot_foster {
  std::uint8_t hero_seq = 0;
  std::vector<p_slot_foster> slot_reinforce, slot_zhuling;
};

struct m_slot_foster_info_tos {
  // 185 * 128 = 23680; the other keys here add 1, 2 and 3 to it.
  static constexpr MessageKey messageKey{185, 23680};
  std::uint8_t hero_seq = 0;
};

struct m_slot_foster_info_toc {
  static constexpr MessageKey messageKey{185, 23680};
  std::uint8_t hero_seq = 0;
  std::vector<p_slot_foster> slot_reinforce, slot_zhuling;
};

struct m_slot_foster_list_toc {
  static constexpr MessageKey messageKey{185, 23681};
  std::vector<p_hero_slot_foster> all_list;
};

// Has the same fields as m_slot_foster_zhuling_tos, so 23682 against 23683 is all that tells the
// two requests apart.
struct m_slot_foster_reinforce_tos {
  static constexpr MessageKey messageKey{185, 23682};
  std::uint8_t hero_seq = 0;
  std::int16_t slot = 0;
};

struct m_slot_foster_reinforce_toc {
  static constexpr MessageKey messageKey{185, 23682};
  std::uint8_t hero_seq = 0;
  p_slot_foster data;
};

struct m_slot_foster_zhuling_tos {
  static constexpr MessageKey messageKey{185, 23683};
  std::uint8_t hero_seq = 0;
  std::int16_t slot = 0;
};

struct m_slot_foster_zhuling_toc {
  static constexpr MessageKey messageKey{185, 23683};
  std::uint8_t hero_seq = 0;
  p_slot_foster data;
};
