// The heartbeat, server errors and notices, settings kept by the server, and the change of day.
#pragma once
#include "gamecore/proto/codec.h"

// One int32 serves for every setting, whatever its meaning. The id is a byte, the same width as
// the ids of m_system_config_tos, so both must stay alike.
struct p_sys_config {
  std::uint8_t id = 0;
  std::int32_t value = 0;
};

struct m_system_heartbeat_tos {
  static constexpr MessageKey messageKey{34, 4352};
  std::int32_t time = 0;
};

// Holds a time as the request does, and adds server_time as a double.
struct m_system_heartbeat_toc {
  static constexpr MessageKey messageKey{34, 4352};
  std::int32_t time = 0;
  double server_time = 0;
};

// if_close_connect and need_reconnect are separate flags, so a handler must allow for all four
// combinations.
struct m_system_error_toc {
  static constexpr MessageKey messageKey{34, 4353};
  bool if_close_connect = false;
  std::int32_t error_no = 0;
  bool need_reconnect = false;
  std::string type, error_info, key;
};

struct m_system_message_toc {
  static constexpr MessageKey messageKey{34, 4354};
  std::string message;
};

struct m_system_config_change_tos {
  static constexpr MessageKey messageKey{34, 4355};
  std::vector<p_sys_config> change_list;
};

// One succ and one reason stand for the whole change_list, so this cannot say which entry failed.
struct m_system_config_change_toc {
  static constexpr MessageKey messageKey{34, 4355};
  bool succ = false;
  std::string reason;
};

// Asks by id alone: three ids take 2 + 3 = 5 bytes. The answer repeats each id beside its value,
// so match by id rather than by position.
struct m_system_config_tos {
  static constexpr MessageKey messageKey{34, 4356};
  std::vector<std::uint8_t> ids;
};

struct m_system_config_toc {
  static constexpr MessageKey messageKey{34, 4356};
  std::vector<p_sys_config> sys_config;
};

struct m_system_pk_not_agree_tos {
  static constexpr MessageKey messageKey{34, 4357};
};

struct m_system_agent_config_toc {
  static constexpr MessageKey messageKey{34, 4358};
  bool box_pay_limit = false;
};

// With every text empty the body still takes 5 + 1 + 6 * 2 = 18 bytes, as each text keeps its
// 16-bit length.
struct m_system_setting_toc {
  static constexpr MessageKey messageKey{34, 4359};
  bool is_debug = false, is_open_pay = false, is_show_frame = false, is_report_err = false, is_merged = false;
  std::uint8_t log_level = 0;
  std::string payment_link, website_url, forum_url, voice_api_url, service_qq1, service_qq2;
};

struct m_change_day_toc {
  static constexpr MessageKey messageKey{34, 4360};
};
