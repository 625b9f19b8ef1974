// Problem reports to the game masters.
#pragma once
#include "gamecore/proto/codec.h"

// Each text is limited to 65535 bytes, not characters, and encoding a longer one throws.
struct m_collect_bug_content_tos {
  static constexpr MessageKey messageKey{112, 14336};
  std::uint8_t type = 0;
  std::string title, content, contact;
};

struct m_collect_bug_content_toc {
  static constexpr MessageKey messageKey{112, 14336};
  bool succ = false;
};

// Travels under its own key, apart from the report's answer.
struct m_collect_bug_cd_toc {
  static constexpr MessageKey messageKey{112, 14337};
  std::int32_t cd = 0;
};
