// Super VIP.
#pragma once
#include "gamecore/proto/codec.h"

struct m_super_vip_info_tos {
  static constexpr MessageKey messageKey{83, 10624};
};

// level_gift is a list here and in m_super_vip_request_toc, but a single int32 in
// m_super_vip_request_tos. Two entries take 2 + 2 * 4 = 10 bytes.
struct m_super_vip_info_toc {
  static constexpr MessageKey messageKey{83, 10624};
  std::int32_t super_vip_level = 0, total_charge = 0, total_vip_member = 0;
  std::vector<std::int32_t> level_gift;
};

struct m_super_vip_request_tos {
  static constexpr MessageKey messageKey{83, 10625};
  std::int32_t level_gift = 0;
};

struct m_super_vip_request_toc {
  static constexpr MessageKey messageKey{83, 10625};
  std::vector<std::int32_t> level_gift;
};

struct m_super_vip_gift_buy_tos {
  static constexpr MessageKey messageKey{83, 10626};
  std::int32_t vip_level = 0;
};

struct m_super_vip_gift_buy_toc {
  static constexpr MessageKey messageKey{83, 10626};
  std::int32_t err_code = 0;
  std::string reason;
};

// Has neither fields nor a request with its key, so the handler learns only that it came.
struct m_super_vip_tiyan_end_toc {
  static constexpr MessageKey messageKey{83, 10627};
};
