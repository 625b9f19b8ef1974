// Daily missions.
#pragma once
#include "gamecore/proto/codec.h"

struct p_daily_mission {
  std::int32_t id = 0;
  std::uint8_t status = 0;
  std::int16_t remain_times = 0;
  std::int32_t next_recover_time = 0;
  std::int16_t star_num = 0;
  std::vector<std::int32_t> listener_args;
};

struct m_daily_mission_list_tos {
  static constexpr MessageKey messageKey{189, 24192};
};

struct m_daily_mission_list_toc {
  static constexpr MessageKey messageKey{189, 24192};
  std::vector<p_daily_mission> list;
};

struct m_daily_mission_update_toc {
  static constexpr MessageKey messageKey{189, 24193};
  p_daily_mission update_mission;
};

struct m_daily_mission_listener_toc {
  static constexpr MessageKey messageKey{189, 24194};
  std::int32_t mission_id = 0, current_num = 0, need_num = 0;
};

struct m_daily_mission_do_tos {
  static constexpr MessageKey messageKey{189, 24195};
  std::int32_t id = 0;
  std::uint8_t option = 0;
};

struct m_daily_mission_do_toc {
  static constexpr MessageKey messageKey{189, 24195};
  std::int32_t err_code = 0, id = 0;
  std::int16_t star_num = 0;
  std::uint8_t option = 0;
};

struct m_daily_mission_star_tos {
  static constexpr MessageKey messageKey{189, 24196};
  std::int32_t id = 0;
};

struct m_daily_mission_star_toc {
  static constexpr MessageKey messageKey{189, 24196};
  std::int32_t id = 0;
  std::int16_t star = 0;
};
