// Strategy articles.
#pragma once
#include "gamecore/proto/codec.h"

// The info toc holds a vector of numbers that starts empty, while the fetch pair handles one id at
// a time and has it in both types.
struct m_gonglue_info_tos {
  static constexpr MessageKey messageKey{212, 27136};
};

struct m_gonglue_info_toc {
  static constexpr MessageKey messageKey{212, 27136};
  std::vector<std::int32_t> fetch_list;
};

struct m_gonglue_fetch_tos {
  static constexpr MessageKey messageKey{212, 27137};
  std::int32_t id = 0;
};

struct m_gonglue_fetch_toc {
  static constexpr MessageKey messageKey{212, 27137};
  std::int32_t id = 0;
};
