// Starts and ends of activities, and switches of the client.
#pragma once
#include "gamecore/proto/codec.h"

struct m_activity_notice_start_toc {
  static constexpr MessageKey messageKey{59, 7552};
  std::int32_t activity_id = 0, start_time = 0, end_time = 0;
};

struct m_activity_notice_end_toc {
  static constexpr MessageKey messageKey{59, 7553};
  std::int32_t activity_id = 0;
};

struct m_activity_notice_something_toc {
  static constexpr MessageKey messageKey{59, 7554};
  bool checkupdate = false, enablelog = false;
  std::string logip, logport;
};
