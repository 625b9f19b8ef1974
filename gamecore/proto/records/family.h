// Records of families, which several modules carry.
#pragma once
#include "gamecore/proto/codec.h"

struct p_family_member_info {
  double role_id = 0;
  std::int32_t title = 0, family_contribution = 0;
  std::uint8_t sex = 0;
  std::int32_t head = 0;
  bool online = false;
  std::int16_t role_level = 0;
  std::int32_t last_login_time = 0;
  std::uint8_t category = 0;
  std::int16_t hongbao = 0, send_hongbao = 0, rec_hongbao = 0;
  std::int32_t qq_vip = 0, join_time = 0;
  bool is_realtime_talk = false;
  std::string role_name;
};

struct p_family_info {
  double family_id = 0;
  std::uint8_t level = 0;
  double create_role_id = 0, owner_role_id = 0;
  std::int32_t money = 0, exp = 0;
  std::int16_t cur_members = 0;
  std::int32_t create_time = 0;
  std::int16_t auto_agree_min_level = 0;
  std::string family_name, create_role_name, owner_role_name, public_notice, private_notice;
  std::vector<p_family_member_info> members;
};

extern template struct Wire<p_family_member_info>;
extern template struct Wire<p_family_info>;
