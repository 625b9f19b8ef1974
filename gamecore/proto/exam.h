// The examination instance.
#pragma once
#include "gamecore/proto/codec.h"

struct m_exam_enter_tos {
  static constexpr MessageKey messageKey{71, 9088};
};

struct m_exam_enter_toc {
  static constexpr MessageKey messageKey{71, 9088};
};

struct m_exam_finish_tos {
  static constexpr MessageKey messageKey{71, 9089};
};

struct m_exam_finish_toc {
  static constexpr MessageKey messageKey{71, 9089};
  std::int32_t reason_code = 0;
  bool passed = false;
};

struct m_exam_quit_tos {
  static constexpr MessageKey messageKey{71, 9090};
};

struct m_exam_quit_toc {
  static constexpr MessageKey messageKey{71, 9090};
  std::int32_t reason_code = 0;
};
