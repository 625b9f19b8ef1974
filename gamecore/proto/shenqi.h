// Artifacts and their fragments.
#pragma once
#include "gamecore/proto/codec.h"

struct p_debris_info {
  std::int32_t debris_id = 0;
  std::uint8_t debris_status = 0;
};

// Owns its fragments by value and has a status separate from theirs, so both levels have to be
// updated when a fragment changes.
struct p_shenqi_info {
  std::int32_t shenqi_id = 0;
  std::uint8_t shenqi_status = 0;
  std::vector<p_debris_info> debris_info;
};

struct m_shenqi_info_tos {
  static constexpr MessageKey messageKey{183, 23424};
};

struct m_shenqi_info_toc {
  static constexpr MessageKey messageKey{183, 23424};
  std::vector<p_shenqi_info> info_list;
};

// Names only the fragment; its artifact has to be found by searching the debris_info lists for the
// debris_id.
struct m_shenqi_debris_activate_tos {
  static constexpr MessageKey messageKey{183, 23425};
  std::int32_t debris_id = 0;
};

struct m_shenqi_activate_tos {
  static constexpr MessageKey messageKey{183, 23426};
  std::int32_t shenqi_id = 0;
};

// Carries an id but no status, so the receiver marks the matching entry itself.
struct m_shenqi_activate_toc {
  static constexpr MessageKey messageKey{183, 23426};
  std::int32_t shenqi_id = 0;
};
