// Family red packets.
#pragma once
#include "gamecore/proto/codec.h"

struct p_family_red_packets {
  // A whole number in a double is exact up to 2^53, far past the 32-bit fields here; the grab
  // messages use the same type for their id.
  double id = 0;
  // Each counter is set on its own: nothing here keeps remain_gold within gold or remain_num
  // within num.
  std::int32_t gold = 0, num = 0, remain_gold = 0, remain_num = 0;
  double role_id = 0;
  std::uint8_t status = 0;
  std::int32_t mtime = 0;
  std::string role_name;
};

struct p_family_red_packets_log {
  double id = 0;
  std::uint8_t type = 0;
  double role_id = 0;
  std::int32_t gold = 0, num = 0, mtime = 0;
  std::string role_name;
};

struct m_family_red_packets_info_tos {
  static constexpr MessageKey messageKey{128, 16384};
};

struct m_family_red_packets_info_toc {
  static constexpr MessageKey messageKey{128, 16384};
  std::vector<p_family_red_packets> red_packets;
  std::vector<p_family_red_packets_log> logs;
};

struct m_family_red_packets_send_tos {
  static constexpr MessageKey messageKey{128, 16385};
  std::int32_t gold = 0, num = 0;
};

struct m_family_red_packets_send_toc {
  static constexpr MessageKey messageKey{128, 16385};
  // fields::names takes this spelling from the compiler, so renaming the field also changes the
  // name it returns.
  p_family_red_packets rea_packets;
};

struct m_family_red_packets_grab_tos {
  static constexpr MessageKey messageKey{128, 16386};
  double id = 0;
};

struct m_family_red_packets_grab_toc {
  static constexpr MessageKey messageKey{128, 16386};
  double id = 0;
  std::int32_t gold = 0;
};

struct m_family_red_packets_log_toc {
  // No _tos struct shares this key, which is 128 * 128 + 3.
  static constexpr MessageKey messageKey{128, 16387};
  p_family_red_packets_log log;
};
