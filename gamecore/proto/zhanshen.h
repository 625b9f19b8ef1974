// The war-god companion.
#pragma once
#include "gamecore/proto/codec.h"

// One record describes a companion, and the list answer brings several of them. Activating,
// summoning and raising the level answer with the complete record, so a receiver can replace its
// copy instead of working out the change. Resting answers with the id alone, and the two merge
// messages with an error code alone. Keys run from 111 * 128 = 14208 to 14214.
struct p_zhanshen {
  std::int32_t zhanshen_id = 0;
  std::int16_t level = 0, remain_summon_num = 0;
};

struct m_zhanshen_list_tos {
  static constexpr MessageKey messageKey{111, 14208};
};

// summon_id and onduty_overtime stand beside the list and not inside its records.
struct m_zhanshen_list_toc {
  static constexpr MessageKey messageKey{111, 14208};
  std::int32_t summon_id = 0, onduty_overtime = 0;
  std::vector<p_zhanshen> list;
};

struct m_zhanshen_active_tos {
  static constexpr MessageKey messageKey{111, 14209};
  std::uint8_t op_type = 0;
  std::int32_t zhanshen_id = 0;
};

struct m_zhanshen_active_toc {
  static constexpr MessageKey messageKey{111, 14209};
  std::uint8_t op_type = 0;
  p_zhanshen info;
};

struct m_zhanshen_summon_tos {
  static constexpr MessageKey messageKey{111, 14210};
  std::uint8_t op_type = 0;
  std::int32_t zhanshen_id = 0;
};

// Brings a new onduty_overtime with the record, since p_zhanshen has no field for it.
struct m_zhanshen_summon_toc {
  static constexpr MessageKey messageKey{111, 14210};
  std::uint8_t op_type = 0;
  std::int32_t onduty_overtime = 0;
  p_zhanshen info;
};

struct m_zhanshen_rest_tos {
  static constexpr MessageKey messageKey{111, 14211};
  std::int32_t zhanshen_id = 0;
};

struct m_zhanshen_rest_toc {
  static constexpr MessageKey messageKey{111, 14211};
  std::int32_t zhanshen_id = 0;
};

struct m_zhanshen_uplevel_tos {
  static constexpr MessageKey messageKey{111, 14212};
  std::int32_t zhanshen_id = 0;
};

struct m_zhanshen_uplevel_toc {
  static constexpr MessageKey messageKey{111, 14212};
  p_zhanshen info;
};

// Neither merge request names a companion.
struct m_zhanshen_merge_start_tos {
  static constexpr MessageKey messageKey{111, 14213};
};

struct m_zhanshen_merge_start_toc {
  static constexpr MessageKey messageKey{111, 14213};
  std::int32_t err_code = 0;
};

struct m_zhanshen_merge_end_tos {
  static constexpr MessageKey messageKey{111, 14214};
};

struct m_zhanshen_merge_end_toc {
  static constexpr MessageKey messageKey{111, 14214};
  std::int32_t err_code = 0;
};
