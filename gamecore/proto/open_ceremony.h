// The ceremony of a new server.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_open_ceremony_info_tos {
  static constexpr MessageKey messageKey{211, 27008};
};

struct m_open_ceremony_info_toc {
  static constexpr MessageKey messageKey{211, 27008};
  std::uint8_t type = 0;
  std::int32_t end_time = 0, today_id = 0;
  std::vector<p_reward> reward_list;
};

// Names one reward by id; the key is 211 * 128 + 1 = 27009.
struct m_open_ceremony_fetch_tos {
  static constexpr MessageKey messageKey{211, 27009};
  std::int32_t id = 0;
};

struct m_open_ceremony_fetch_toc {
  static constexpr MessageKey messageKey{211, 27009};
  // A list of the same type as in m_open_ceremony_info_toc, with no id beside it to show which
  // fetch it belongs to.
  std::vector<p_reward> reward_list;
};
