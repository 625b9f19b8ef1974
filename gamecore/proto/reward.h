// The account reward and the growth rewards of VIP levels.
#pragma once
#include "gamecore/proto/codec.h"

struct m_reward_douyuaccount_tos {
  static constexpr MessageKey messageKey{53, 6784};
  std::string douyu_account;
};

struct m_reward_douyuaccount_toc {
  static constexpr MessageKey messageKey{53, 6784};
  bool succ = false;
  std::string reason;
};

struct m_reward_vipchengzhang_tos {
  static constexpr MessageKey messageKey{53, 6785};
  bool isquery = false;
};

struct m_reward_vipchengzhang_toc {
  static constexpr MessageKey messageKey{53, 6785};
  std::vector<std::int16_t> already_rewarded;
};
