// The gift for joining a chat group.
#pragma once
#include "gamecore/proto/codec.h"

struct p_qq_group {
  std::uint8_t status = 0;
  std::string qq_group;
};

struct m_qq_group_info_toc {
  static constexpr MessageKey messageKey{110, 14080};
  std::uint8_t id = 0;
  std::vector<p_qq_group> list;
};
