// The server's general error, and one actor's action told to those around.
#pragma once
#include "gamecore/proto/codec.h"

struct m_common_error_toc {
  static constexpr MessageKey messageKey{11, 1408};
  std::int32_t error_code = 0;
  std::string error_str;
  std::vector<std::string> params;
};

struct m_common_broadcast_tos {
  static constexpr MessageKey messageKey{11, 1409};
  std::int32_t action_type = 0, action_value = 0;
};

struct m_common_broadcast_toc {
  static constexpr MessageKey messageKey{11, 1409};
  double actor_id = 0;
  std::int32_t action_type = 0, action_value = 0;
};
