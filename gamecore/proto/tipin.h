// Upgrading and restoring one item.
#pragma once
#include "gamecore/proto/codec.h"

// All four structs here hold one int32 and share one Body. Only the key and the struct chosen for
// it keep a good_id apart from an error_code.
struct m_tipin_upgrade_tos {
  static constexpr MessageKey messageKey{123, 15744};
  std::int32_t good_id = 0;
};

struct m_tipin_upgrade_toc {
  static constexpr MessageKey messageKey{123, 15744};
  std::int32_t error_code = 0;
};

struct m_tipin_restore_tos {
  static constexpr MessageKey messageKey{123, 15745};
  std::int32_t good_id = 0;
};

struct m_tipin_restore_toc {
  static constexpr MessageKey messageKey{123, 15745};
  std::int32_t error_code = 0;
};
