// Mounts of each hero.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

struct m_mount_up_tos {
  static constexpr MessageKey messageKey{177, 22656};
};

struct m_mount_down_tos {
  static constexpr MessageKey messageKey{177, 22657};
};

struct m_mount_info_tos {
  // Index 2 in the group: 177 * 128 + 2 = 22658. The tos and toc types share it.
  static constexpr MessageKey messageKey{177, 22658};
};

struct m_mount_info_toc {
  static constexpr MessageKey messageKey{177, 22658};
  // The element type comes from records/role.h and must be complete where Wire is instantiated for
  // this message.
  std::vector<p_wing_property> mounts;
};

struct m_mount_upgrade_tos {
  static constexpr MessageKey messageKey{177, 22659};
  bool is_auto_buy = false, is_auto_upgrade = false;
  std::uint8_t hero_seq = 0;
};

// Repeats hero_seq and is_auto_upgrade from m_mount_upgrade_tos, but not is_auto_buy.
struct m_mount_upgrade_toc {
  static constexpr MessageKey messageKey{177, 22659};
  bool is_auto_upgrade = false;
  std::uint8_t upgrade_result = 0;
  std::int32_t level = 0, star = 0, new_bless = 0, add_bless = 0;
  std::uint8_t hero_seq = 0;
};
