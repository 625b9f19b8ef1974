// Official ranks and their seals.
#pragma once
#include "gamecore/proto/codec.h"

// Runs five pairs from 20096 = 157 * 128 to 20100. The info and exchange toc types both bring
// remain_exchange_times, so either can refresh the same counter. Loading has a guanyin_id in both
// types; unloading has no field in either, so neither message says which id is meant.
struct m_guanwei_info_tos {
  static constexpr MessageKey messageKey{157, 20096};
};

struct m_guanwei_info_toc {
  static constexpr MessageKey messageKey{157, 20096};
  std::uint8_t remain_exchange_times = 0;
};

struct m_guanwei_level_up_tos {
  static constexpr MessageKey messageKey{157, 20097};
};

struct m_guanwei_level_up_toc {
  static constexpr MessageKey messageKey{157, 20097};
  std::uint8_t guanwei_level = 0, guanwei_star = 0;
};

struct m_guanwei_exchange_tos {
  static constexpr MessageKey messageKey{157, 20098};
};

struct m_guanwei_exchange_toc {
  static constexpr MessageKey messageKey{157, 20098};
  std::uint8_t remain_exchange_times = 0;
};

struct m_guanwei_load_tos {
  static constexpr MessageKey messageKey{157, 20099};
  std::int32_t guanyin_id = 0;
};

struct m_guanwei_load_toc {
  static constexpr MessageKey messageKey{157, 20099};
  std::int32_t guanyin_id = 0;
};

struct m_guanwei_unload_tos {
  static constexpr MessageKey messageKey{157, 20100};
};

struct m_guanwei_unload_toc {
  static constexpr MessageKey messageKey{157, 20100};
};
