// Roles at login: the account's roles, creating, naming and deleting them, and the choice of one with all
// that it owns.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/family.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/role.h"

struct p_birth_info {
  std::uint8_t is_create_shenhe = 0;
  std::string bg, role;
};

struct m_role_add_tos {
  static constexpr MessageKey messageKey{10, 1280};
  std::uint8_t sex = 0, head = 0, hair_type = 0, hair_color = 0, category = 0;
  std::int32_t task_id = 0, server_id = 0, map_id = 0;
  std::string role_name, iostoken, fac_no, imei, misc_param;
  std::vector<std::string> sdk_params;
};

struct m_role_add_toc {
  static constexpr MessageKey messageKey{10, 1280};
  bool succ = false;
  double role_id = 0;
  std::string reason;
  std::vector<p_role> result;
};

struct m_role_chose_tos {
  static constexpr MessageKey messageKey{10, 1281};
  double roleid = 0;
};

struct m_role_chose_toc {
  static constexpr MessageKey messageKey{10, 1281};
  bool succ = false;
  std::uint8_t wait_second = 0;
  std::int32_t server_id = 0, server_time = 0, opened_time = 0, earliest_opened_time = 0;
  std::string msg, key, relogin_token;
  std::vector<std::int32_t> lines;
  p_role role_details;
  std::vector<p_bag_content> bags;
  std::vector<p_hero> hero_list;
  p_family_info family;
};

struct m_role_relogin_tos {
  static constexpr MessageKey messageKey{10, 1282};
  double role_id = 0;
  std::string relogin_token;
};

struct m_role_relogin_toc {
  static constexpr MessageKey messageKey{10, 1282};
  std::int32_t err_code = 0;
  std::string reason;
};

struct m_role_gen_name_tos {
  static constexpr MessageKey messageKey{10, 1283};
  std::uint8_t sex = 0;
};

struct m_role_gen_name_toc {
  static constexpr MessageKey messageKey{10, 1283};
  std::string name;
};

struct m_role_auth_tos {
  static constexpr MessageKey messageKey{10, 1284};
  std::int32_t server_id = 0, platform_time = 0;
  std::uint8_t device_type = 0, os_type = 0, netstatus = 0;
  bool is_relogin = false;
  std::string account_name, login_platform, platform_uid, token_key, client_version, channel_tag, iostoken,
      fac_no, brand, brand_type;
  std::vector<std::string> extra_params, sdk_params;
};

struct m_role_auth_toc {
  static constexpr MessageKey messageKey{10, 1284};
  std::int32_t err_code = 0;
  bool is_ios_shenhe = false;
  std::string reason, agent_name;
  std::vector<p_role_info> role_infos;
  std::vector<p_birth_info> birth_infos;
};

struct m_role_del_tos {
  static constexpr MessageKey messageKey{10, 1285};
  double role_id = 0;
};

struct m_role_del_toc {
  static constexpr MessageKey messageKey{10, 1285};
  bool succ = false;
  double role_id = 0;
  std::string reason;
};

struct m_role_push_tos {
  static constexpr MessageKey messageKey{10, 1286};
};
