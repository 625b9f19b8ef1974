// Skills of the purgatory equipment.
#pragma once
#include "gamecore/proto/codec.h"

struct m_equip_thunder_activate_skill_tos {
  static constexpr MessageKey messageKey{203, 25984};
  std::int32_t skill_id = 0;
  std::uint8_t hero_seq = 0;
};

struct m_equip_thunder_activate_skill_toc {
  static constexpr MessageKey messageKey{203, 25984};
  std::int32_t skill_id = 0;
  std::uint8_t hero_seq = 0;
};

struct m_equip_thunder_skill_info_tos {
  static constexpr MessageKey messageKey{203, 25985};
  std::uint8_t hero_seq = 0;
};

struct m_equip_thunder_skill_info_toc {
  static constexpr MessageKey messageKey{203, 25985};
  std::uint8_t hero_seq = 0;
  std::vector<std::int32_t> active_skill_ids;
};
