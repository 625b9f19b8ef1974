// Broadcast lines: countdowns, loudspeakers, show-off and marquee lines.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

// Describes its audience in several fields at once: is_world, the country, family and team ids,
// and role_list. The reply holds none of them.
struct m_broadcast_general_tos {
  static constexpr MessageKey messageKey{33, 4224};
  std::int32_t type = 0, sub_type = 0;
  bool is_world = false;
  std::int32_t country_id = 0, famliy_id = 0, team_id = 0;
  std::string content;
  std::vector<double> role_list;
};

struct m_broadcast_general_toc {
  static constexpr MessageKey messageKey{33, 4224};
  std::int32_t sub_type = 0;
  std::string content;
  // A list here, though the request has a single type, so one line can have several types.
  std::vector<std::int32_t> type;
  std::vector<std::string> ext_info_list;
};

struct m_broadcast_countdown_tos {
  static constexpr MessageKey messageKey{33, 4225};
  std::int32_t type = 0, sub_type = 0, id = 0, countdown_time = 0, current_countdown_time = 0;
  bool is_world = false;
  std::int32_t country_id = 0, famliy_id = 0, team_id = 0;
  std::string content;
  std::vector<double> role_list;
};

// Keeps the five numbers of the request under the same names, and the content, but drops the
// audience.
struct m_broadcast_countdown_toc {
  static constexpr MessageKey messageKey{33, 4225};
  std::int32_t type = 0, sub_type = 0, id = 0, countdown_time = 0, current_countdown_time = 0;
  std::string content;
};

struct m_broadcast_laba_tos {
  static constexpr MessageKey messageKey{33, 4226};
  std::int32_t laba_id = 0;
  std::string content;
};

// Adds a p_chat_role for the speaker and has a type in place of laba_id.
struct m_broadcast_laba_toc {
  static constexpr MessageKey messageKey{33, 4226};
  std::int32_t type = 0;
  std::string content;
  p_chat_role role_info;
};

struct m_broadcast_show_off_toc {
  static constexpr MessageKey messageKey{33, 4227};
  // The underscore keeps the name apart from the C++ keyword template.
  std::int32_t template_ = 0;
  std::vector<std::string> params;
};

// Like the show-off line, it sends a template number and params instead of finished text, and adds
// an end_time. Its key index is 4: 33 * 128 + 4 = 4228.
struct m_broadcast_marquee_toc {
  static constexpr MessageKey messageKey{33, 4228};
  std::uint8_t type = 0;
  std::int32_t template_ = 0, end_time = 0;
  std::vector<std::string> params;
};
