// Upgrade drugs.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/reward.h"

struct m_upgrade_drug_info_tos {
  static constexpr MessageKey messageKey{86, 11008};
  // May be empty, which sends a count of zero and nothing else.
  std::vector<std::int32_t> types;
};

struct m_upgrade_drug_info_toc {
  static constexpr MessageKey messageKey{86, 11008};
  std::vector<p_k_v> info;
};

struct m_upgrade_drug_use_tos {
  static constexpr MessageKey messageKey{86, 11009};
  // A single number despite the plural name, so no count precedes it.
  std::int32_t types = 0;
};

struct m_upgrade_drug_use_toc {
  static constexpr MessageKey messageKey{86, 11009};
  // One record, where the info toc sends a list of them under the same field name.
  p_k_v info;
};
