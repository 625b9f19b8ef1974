// The divine weapon.
#pragma once
#include "gamecore/proto/codec.h"

struct m_shenbing_info_tos {
  static constexpr MessageKey messageKey{64, 8192};
};

struct m_shenbing_info_toc {
  static constexpr MessageKey messageKey{64, 8192};
};

struct m_shenbing_fetch_tos {
  static constexpr MessageKey messageKey{64, 8193};
  std::int32_t id = 0;
};

// Returns type and not the id of the request, so the requester must keep the id to know what was
// fetched.
struct m_shenbing_fetch_toc {
  static constexpr MessageKey messageKey{64, 8193};
  std::int32_t err_code = 0, type = 0;
};

// Has no fields; the key 8194 is the whole signal.
struct m_shenbing_open_panel_toc {
  static constexpr MessageKey messageKey{64, 8194};
};
