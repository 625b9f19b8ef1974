// Rewards for advancing the systems of a character.
#pragma once
#include "gamecore/proto/codec.h"

// Varies in length: with two entries in fetched_list it takes 4 + 2 + 8 = 14 bytes, with none 6.
struct p_upday_system {
  std::int32_t system_id = 0;
  std::vector<std::int32_t> fetched_list;
};

struct m_upday_info_tos {
  static constexpr MessageKey messageKey{85, 10880};
};

struct m_upday_info_toc {
  static constexpr MessageKey messageKey{85, 10880};
  std::int32_t act_id = 0;
};

struct m_upday_system_tos {
  static constexpr MessageKey messageKey{85, 10881};
  std::int32_t system_id = 0;
};

// Same field types as p_upday_system, so the two share one Body although they are separate
// structs.
struct m_upday_system_toc {
  static constexpr MessageKey messageKey{85, 10881};
  std::int32_t system_id = 0;
  std::vector<std::int32_t> fetched_list;
};

struct m_upday_fetch_tos {
  static constexpr MessageKey messageKey{85, 10882};
  std::int32_t system_id = 0, order = 0;
};

struct m_upday_fetch_toc {
  static constexpr MessageKey messageKey{85, 10882};
  std::int32_t err_code = 0, system_id = 0, order = 0;
  // Travels behind the three numbers; empty, it still costs two bytes, which makes the least body
  // 14.
  std::string reason;
};

struct m_upday_system_info_toc {
  static constexpr MessageKey messageKey{85, 10883};
  // The elements vary in length, so sizeOf adds them up one by one. Before reserving, readRecords
  // asks for 6 bytes per announced element.
  std::vector<p_upday_system> system_list;
};
