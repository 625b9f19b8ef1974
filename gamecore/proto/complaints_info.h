// Feedback sent from the settings.
#pragma once
#include "gamecore/proto/codec.h"

// Five empty texts still take 10 bytes, two for the length of each.
struct m_complaints_info_tos {
  static constexpr MessageKey messageKey{160, 20480};
  std::string phone_model, qq_num, content, os_version, pkg_version;
};

struct m_complaints_info_toc {
  static constexpr MessageKey messageKey{160, 20480};
};
