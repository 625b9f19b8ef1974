// Heroes: added, on the map, revived and dressed.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/role.h"

// Keeps both halves of a pair as doubles; m_hero_reborn_cd_toc carries a vector of them. Only
// adding a hero has a tos, with a sex and nothing else. The later types are toc with keys of their
// own, 24577 to 24580, and two of them name their hero by hero_id.
struct p_k_v3 {
  double key = 0, val = 0;
};

struct m_hero_add_tos {
  static constexpr MessageKey messageKey{192, 24576};
  std::uint8_t sex = 0;
};

struct m_hero_add_toc {
  static constexpr MessageKey messageKey{192, 24576};
  p_hero result;
};

struct m_hero_enter_toc {
  static constexpr MessageKey messageKey{192, 24577};
  p_map_role hero;
};

struct m_hero_quit_toc {
  static constexpr MessageKey messageKey{192, 24578};
  std::uint8_t type = 0;
  double hero_id = 0;
};

struct m_hero_reborn_cd_toc {
  static constexpr MessageKey messageKey{192, 24579};
  std::vector<p_k_v3> cd;
};

struct m_hero_update_skin_toc {
  static constexpr MessageKey messageKey{192, 24580};
  double hero_id = 0;
  p_skin new_skin;
};
