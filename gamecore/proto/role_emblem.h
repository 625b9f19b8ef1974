// Role emblems and their training.
#pragma once
#include "gamecore/proto/codec.h"

// attack, defence and mofang each have a _train partner, so current and trained values travel side
// by side; power has none.
struct p_role_emblem {
  std::int32_t emblem_id = 0, attack = 0, defence = 0, mofang = 0, power = 0, attack_train = 0,
               defence_train = 0, mofang_train = 0;
};

struct m_role_emblem_info_tos {
  static constexpr MessageKey messageKey{77, 9856};
};

struct m_role_emblem_info_toc {
  static constexpr MessageKey messageKey{77, 9856};
  std::int32_t perfect = 0;
  std::vector<p_role_emblem> role_emblems;
};

struct m_role_emblem_train_tos {
  static constexpr MessageKey messageKey{77, 9857};
  std::int32_t emblem_id = 0;
  double train_item = 0;
};

// Returns the whole emblem, whose emblem_id tells which entry of the earlier list it belongs to.
struct m_role_emblem_train_toc {
  static constexpr MessageKey messageKey{77, 9857};
  std::int32_t error_code = 0;
  std::vector<std::string> params;
  p_role_emblem role_emblem;
};

// save starts as false, so a sender that wants the result kept must set it; sending the message
// alone is not enough.
struct m_role_emblem_save_tos {
  static constexpr MessageKey messageKey{77, 9858};
  std::int32_t emblem_id = 0;
  bool save = false;
};

struct m_role_emblem_save_toc {
  static constexpr MessageKey messageKey{77, 9858};
  std::int32_t error_code = 0, perfect = 0;
  std::vector<std::string> params;
  p_role_emblem role_emblem;
};
