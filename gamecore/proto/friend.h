// Friends, enemies and the black list.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"

struct p_friend_info {
  double role_id = 0;
  std::uint8_t type = 0, sex = 0;
  std::int32_t level = 0;
  bool is_online = false;
  std::int32_t category = 0;
  std::string role_name;
};

struct m_friend_list_tos {
  static constexpr MessageKey messageKey{17, 2176};
};

struct m_friend_list_toc {
  static constexpr MessageKey messageKey{17, 2176};
  // Kept apart from the lists, as three empty lists do not by themselves show an error.
  std::int32_t err_code = 0;
  std::vector<p_friend_info> friend_list, enemy_list, black_list;
};

struct m_friend_add_tos {
  static constexpr MessageKey messageKey{17, 2177};
  std::uint8_t type = 0;
  // Several ids under one type, so many roles fit in one message; deleting takes a single role_id.
  std::vector<double> add_roles;
};

struct m_friend_add_toc {
  static constexpr MessageKey messageKey{17, 2177};
  std::int32_t err_code = 0;
  std::uint8_t type = 0;
  std::vector<p_friend_info> update_list;
};

struct m_friend_del_tos {
  static constexpr MessageKey messageKey{17, 2178};
  double role_id = 0;
  std::uint8_t type = 0;
};

struct m_friend_del_toc {
  static constexpr MessageKey messageKey{17, 2178};
  std::int32_t err_code = 0;
  // Also in the _tos struct, along with type, so the entry concerned can be found from this
  // message alone.
  double role_id = 0;
  std::uint8_t type = 0;
};

struct m_friend_notify_req_toc {
  // 17 * 128 + 3 = 2179 is used by no _tos struct here, and the message has no err_code, unlike
  // the other _toc structs of this group.
  static constexpr MessageKey messageKey{17, 2179};
  std::uint8_t type = 0;
  std::vector<p_friend_info> friend_list;
};

struct m_friend_find_tos {
  static constexpr MessageKey messageKey{17, 2180};
  std::string name;
};

struct m_friend_find_toc {
  static constexpr MessageKey messageKey{17, 2180};
  std::int32_t err_code = 0;
  // Held by value, so there is no null to test: an unfilled record has role_id 0 and an empty
  // role_name.
  p_friend_info friend_info;
};

struct m_friend_info_tos {
  static constexpr MessageKey messageKey{17, 2181};
  double role_id = 0;
};

struct m_friend_info_toc {
  static constexpr MessageKey messageKey{17, 2181};
  std::int32_t err_code = 0;
  p_friend_info friend_info;
  // The equipment stands beside the friend record, not inside it, so the lists of friends do not
  // carry it.
  std::vector<p_goods> equips;
};
