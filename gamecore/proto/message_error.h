// An error with a number and a text.
#pragma once
#include "gamecore/proto/codec.h"

struct m_message_error_toc {
  static constexpr MessageKey messageKey{31, 3968};
  std::int32_t error_no = 0;
  std::string error_msg;
};
