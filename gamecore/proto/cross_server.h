// The cross-server map.
#pragma once
#include "gamecore/proto/codec.h"

struct m_cross_server_state_tos {
  static constexpr MessageKey messageKey{75, 9600};
  std::uint8_t type = 0;
};

struct m_cross_server_state_toc {
  static constexpr MessageKey messageKey{75, 9600};
  std::uint8_t state = 0, type = 0;
  std::int32_t map_id = 0;
};

struct m_cross_server_enter_tos {
  static constexpr MessageKey messageKey{75, 9601};
  std::int32_t map_id = 0;
};

struct m_cross_server_enter_toc {
  static constexpr MessageKey messageKey{75, 9601};
  std::int32_t map_id = 0;
  bool succ = false;
  std::int32_t error_code = 0, cd_time = 0;
  std::string reason;
};

struct m_cross_server_quit_tos {
  static constexpr MessageKey messageKey{75, 9602};
  std::int32_t map_id = 0;
};

struct m_cross_server_quit_toc {
  static constexpr MessageKey messageKey{75, 9602};
  std::int32_t map_id = 0;
  bool succ = false;
  std::int32_t error_code = 0;
  std::string reason;
};

struct m_cross_server_info_toc {
  static constexpr MessageKey messageKey{75, 9603};
  std::int32_t start_time = 0;
};
