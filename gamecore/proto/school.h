// The advancement systems of a character.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

struct m_school_list_tos {
  static constexpr MessageKey messageKey{108, 13824};
};

struct m_school_list_toc {
  static constexpr MessageKey messageKey{108, 13824};
  std::vector<p_school_info> info_list;
};

struct m_school_info_tos {
  static constexpr MessageKey messageKey{108, 13825};
  std::int32_t item_type = 0;
};

// Answers with one p_school_info, the same record type that m_school_list_toc sends as a list.
struct m_school_info_toc {
  static constexpr MessageKey messageKey{108, 13825};
  p_school_info info;
};

struct m_school_upgrade_tos {
  static constexpr MessageKey messageKey{108, 13826};
  std::int32_t item_type = 0;
  std::uint8_t op_type = 0;
};

// item_type stands outside info as well, so the request can be identified without looking into the
// record. Check err_code before using info, which exists in either case.
struct m_school_upgrade_toc {
  static constexpr MessageKey messageKey{108, 13826};
  std::int32_t err_code = 0, item_type = 0;
  p_school_info info;
};

// Despite its different name it belongs to the same key group: 108, with 13827 following the
// upgrade's 13826.
struct m_zhanshen_notice_toc {
  static constexpr MessageKey messageKey{108, 13827};
  std::int16_t event_id = 0;
};
