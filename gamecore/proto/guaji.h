// Hang-up rewards, online and offline.
#pragma once
#include "gamecore/proto/codec.h"

// Gives the two kinds of reward the same shape, an info pair and a fetch pair each, under one
// group number, 70. Their keys follow on from each other: 8960 and 8961 for guaji, 8962 and 8963
// for lixianguaji.
struct m_guaji_info_tos {
  static constexpr MessageKey messageKey{70, 8960};
};

struct m_guaji_info_toc {
  static constexpr MessageKey messageKey{70, 8960};
  std::int32_t time = 0;
  // A double, so the amount may pass the int32 limit of 2147483647 that binds time.
  double exp = 0;
};

struct m_guaji_fetch_tos {
  static constexpr MessageKey messageKey{70, 8961};
  std::uint8_t type = 0;
};

struct m_guaji_fetch_toc {
  static constexpr MessageKey messageKey{70, 8961};
  std::int32_t reason_code = 0;
};

struct m_lixianguaji_info_tos {
  static constexpr MessageKey messageKey{70, 8962};
};

struct m_lixianguaji_info_toc {
  static constexpr MessageKey messageKey{70, 8962};
  std::int32_t time = 0, giftnum = 0, gift_item_id = 0;
};

struct m_lixianguaji_fetch_tos {
  static constexpr MessageKey messageKey{70, 8963};
  std::uint8_t type = 0;
};

struct m_lixianguaji_fetch_toc {
  static constexpr MessageKey messageKey{70, 8963};
  std::int32_t reason_code = 0;
};
