// Missions of the second generation of artifacts.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_shenqi_mission_info_tos {
  static constexpr MessageKey messageKey{204, 26112};
};

// shenqi_list holds plain numbers and mission_list full records; they are separate lists, so their
// lengths need not agree.
struct m_shenqi_mission_info_toc {
  static constexpr MessageKey messageKey{204, 26112};
  std::vector<std::int32_t> shenqi_list;
  std::vector<p_achievement> mission_list;
};

// A mission is addressed by two numbers, classify_id and event_id, so neither should be used alone
// as a key.
struct m_shenqi_mission_fetch_tos {
  static constexpr MessageKey messageKey{204, 26113};
  std::int32_t classify_id = 0, event_id = 0;
};

struct m_shenqi_mission_fetch_toc {
  static constexpr MessageKey messageKey{204, 26113};
  p_achievement mission;
};

// Same payload as the fetch reply under its own key, so one routine can store the mission for
// both.
struct m_shenqi_mission_update_toc {
  static constexpr MessageKey messageKey{204, 26114};
  p_achievement mission;
};

struct m_shenqi_mission_activate_tos {
  static constexpr MessageKey messageKey{204, 26115};
  std::int32_t shenqi_id = 0;
};

struct m_shenqi_mission_activate_toc {
  static constexpr MessageKey messageKey{204, 26115};
  std::int32_t shenqi_id = 0;
};
