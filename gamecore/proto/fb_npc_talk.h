// An NPC inside an instance that speaks.
#pragma once
#include "gamecore/proto/codec.h"

struct m_fb_npc_talk_toc {
  static constexpr MessageKey messageKey{47, 6016};
  std::int32_t npc_id = 0, talk_id = 0;
};
