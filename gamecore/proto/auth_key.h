// Login by key.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/family.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/role.h"

// Login takes a single request: role, client version, account name and key travel together.
struct m_auth_key_tos {
  static constexpr MessageKey messageKey{12, 1536};
  double role_id = 0;
  std::int32_t client_version = 0;
  std::string account_name, key;
};

// succ starts as false, so an unfilled reply reads as a failed login, whatever the role, bags and
// family hold.
struct m_auth_key_toc {
  static constexpr MessageKey messageKey{12, 1536};
  bool succ = false;
  std::int32_t server_time = 0, opened_time = 0;
  std::string reason;
  p_role role_details;
  std::vector<p_bag_content> bags;
  p_family_info family;
};
