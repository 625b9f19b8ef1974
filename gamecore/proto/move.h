// Walking, and the server's corrections of a position.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

struct m_move_walk_path_tos {
  static constexpr MessageKey messageKey{14, 1792};
  bool is_walk = false;
  std::uint8_t tx = 0, ty = 0;
  // A flat run of bytes, not a list of point records as in m_monster_walk_path_toc.
  std::vector<std::uint8_t> walk_path;
};

// The same fields as m_move_walk_path_tos with roleid in front, under the same key; a change to
// the path fields concerns both structs.
struct m_move_walk_path_toc {
  static constexpr MessageKey messageKey{14, 1792};
  double roleid = 0;
  bool is_walk = false;
  std::uint8_t tx = 0, ty = 0;
  std::vector<std::uint8_t> walk_path;
};

struct m_move_walk_tos {
  static constexpr MessageKey messageKey{14, 1793};
  p_pos pos;
};

struct m_move_sync_toc {
  static constexpr MessageKey messageKey{14, 1794};
  double roleid = 0;
  p_pos pos;
};
