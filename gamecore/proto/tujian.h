// The card handbook.
#pragma once
#include "gamecore/proto/codec.h"

// Eight bytes without gaps or variable parts.
struct p_tujian_info {
  std::int32_t type_id = 0;
  std::int16_t type = 0, level = 0;
};

struct m_tujian_list_tos {
  static constexpr MessageKey messageKey{201, 25728};
};

struct m_tujian_list_toc {
  static constexpr MessageKey messageKey{201, 25728};
  // The two-byte count is followed by 8 bytes for each entry; five entries make 42 bytes.
  std::vector<p_tujian_info> info_list;
};

struct m_tujian_activate_tos {
  static constexpr MessageKey messageKey{201, 25729};
  std::int32_t type_id = 0;
};

struct m_tujian_activate_toc {
  static constexpr MessageKey messageKey{201, 25729};
  // One bare record without a count, so this body is always 8 bytes, unlike a list holding one
  // entry, which takes 10.
  p_tujian_info info;
};

struct m_tujian_upgrade_tos {
  static constexpr MessageKey messageKey{201, 25730};
  std::int32_t type_id = 0;
};

struct m_tujian_upgrade_toc {
  static constexpr MessageKey messageKey{201, 25730};
  p_tujian_info info;
};

struct m_tujian_explode_tos {
  static constexpr MessageKey messageKey{201, 25731};
  // An item_id, where activating and upgrading send a type_id.
  std::int32_t item_id = 0;
};

// Has no fields, so neither the item nor a result can be read from it.
struct m_tujian_explode_toc {
  static constexpr MessageKey messageKey{201, 25731};
};
