// Bosses of the maps entered through NPCs.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/boss.h"

struct p_map_boss_info {
  std::int32_t typeid_ = 0;
  std::uint8_t state = 0;
  std::int32_t time = 0;
};

struct m_dabao_fb_boss_tos {
  static constexpr MessageKey messageKey{138, 17664};
};

struct m_dabao_fb_boss_toc {
  static constexpr MessageKey messageKey{138, 17664};
  std::vector<p_map_boss_info> boss_list;
};

struct m_dabao_fb_boss_update_toc {
  static constexpr MessageKey messageKey{138, 17665};
  p_map_boss_info boss_info;
};

struct m_boss_sign_update_toc {
  static constexpr MessageKey messageKey{138, 17666};
  p_boss_sign_info boss_info;
};
