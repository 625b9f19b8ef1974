// Icons that the server switches on and off.
#pragma once
#include "gamecore/proto/codec.h"

// Pairs an op_type with an icon; m_icon_switch_toc has the same two fields for one change,
// m_icon_switch_list_toc a vector of records for several. The icon list carries bare int32
// numbers, whereas m_role2_popups_toc uses int16, limiting its ids to 32767.
struct p_icon_switch {
  std::uint8_t op_type = 0;
  std::int32_t icon_id = 0;
};

struct m_icon_list_tos {
  static constexpr MessageKey messageKey{62, 7936};
};

struct m_icon_list_toc {
  static constexpr MessageKey messageKey{62, 7936};
  std::vector<std::int32_t> icon_list;
};

struct m_icon_switch_toc {
  static constexpr MessageKey messageKey{62, 7937};
  std::uint8_t op_type = 0;
  std::int32_t icon_id = 0;
};

struct m_role2_popups_tos {
  static constexpr MessageKey messageKey{62, 7938};
};

struct m_role2_popups_toc {
  static constexpr MessageKey messageKey{62, 7938};
  std::vector<std::int16_t> icon_ids;
};

struct m_icon_switch_list_toc {
  static constexpr MessageKey messageKey{62, 7939};
  std::vector<p_icon_switch> list;
};
