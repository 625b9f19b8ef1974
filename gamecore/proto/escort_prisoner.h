// The escort of a prisoner.
#pragma once
#include "gamecore/proto/codec.h"

struct m_escort_prisoner_info_tos {
  static constexpr MessageKey messageKey{136, 17408};
};

struct m_escort_prisoner_info_toc {
  static constexpr MessageKey messageKey{136, 17408};
  std::int32_t monster_type = 0;
  std::uint8_t remain_times = 0, max_times = 0, remain_refresh_times = 0, max_refresh_times = 0;
  std::vector<std::int32_t> time;
};

struct m_escort_prisoner_info2_toc {
  static constexpr MessageKey messageKey{136, 17409};
  std::int32_t monster_type = 0;
  std::int16_t hp = 0;
  std::int32_t end_time = 0;
};

struct m_escort_prisoner_hp_toc {
  static constexpr MessageKey messageKey{136, 17410};
  std::int16_t hp = 0;
};

struct m_escort_prisoner_start_tos {
  static constexpr MessageKey messageKey{136, 17411};
};

struct m_escort_prisoner_start_toc {
  static constexpr MessageKey messageKey{136, 17411};
};

struct m_escort_prisoner_cancel_tos {
  static constexpr MessageKey messageKey{136, 17412};
};

struct m_escort_prisoner_cancel_toc {
  static constexpr MessageKey messageKey{136, 17412};
};

struct m_escort_prisoner_refresh_tos {
  static constexpr MessageKey messageKey{136, 17413};
};

struct m_escort_prisoner_refresh_toc {
  static constexpr MessageKey messageKey{136, 17413};
  std::int32_t monster_type = 0;
  std::uint8_t remain_refresh_times = 0;
};

struct m_escort_prisoner_transfer_tos {
  static constexpr MessageKey messageKey{136, 17414};
};

struct m_escort_prisoner_notify_toc {
  static constexpr MessageKey messageKey{136, 17415};
  std::uint8_t status = 0;
};

struct m_escort_prisoner_fetch_tos {
  static constexpr MessageKey messageKey{136, 17416};
  std::uint8_t type = 0;
};

struct m_escort_prisoner_fetch_toc {
  static constexpr MessageKey messageKey{136, 17416};
  std::uint8_t type = 0;
};

struct m_escort_prisoner_pos_tos {
  static constexpr MessageKey messageKey{136, 17417};
};

struct m_escort_prisoner_pos_toc {
  static constexpr MessageKey messageKey{136, 17417};
  std::int32_t map_id = 0;
  std::uint8_t tx = 0, ty = 0;
};
