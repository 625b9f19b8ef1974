// Records of the protocol that no message carries today.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/open_server.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/role.h"

struct p_baoshi {
  std::int32_t typeid_ = 0;
  bool bind = false;
  std::int16_t num = 0, pos = 0;
};

struct p_channel_info {
  std::uint8_t channel_type = 0;
  std::string channel_sign;
};

struct p_chat_record {
  double index = 0;
  bool system_flag = false;
  std::int32_t tstamp = 0;
  std::string channel_sign, msg;
  p_chat_role role_info;
};

struct p_collect {
  std::int32_t rate = 0, typeid_ = 0;
};

struct p_collect_base_info {
  std::int32_t id = 0, name = 0, degree = 0, times = 0, tool_typeid = 0;
  p_collect_demand demand;
  std::vector<p_collect_goods> goodslist;
};

struct p_collect_refresh {
  std::int32_t type = 0, interval = 0, start_time = 0, end_time = 0;
};

struct p_collect_point {
  std::int32_t id = 0, typeid_ = 0, state = 0, start_time = 0, ripening_time = 0, end_time = 0, drop_type = 0,
               max_num = 0;
  std::vector<std::int32_t> id_list;
  p_pos pos;
  p_collect_refresh refresh;
  std::vector<p_collect> grafts;
};

struct p_collect_point_base_info {
  std::int32_t id = 0, mapid = 0, drop_type = 0, max_num = 0, ripening_time = 0;
  p_pos pos;
  p_collect_refresh refresh;
  std::vector<p_collect> grafts;
};

struct p_cross_1v1_rank {
  double role_id = 0;
  std::int32_t index = 0, score = 0;
  std::uint8_t category = 0, grade = 0;
  std::string role_name, server_name;
};

struct p_cross_4v4_map_role {
  double role_id = 0, team_id = 0;
  std::int16_t role_level = 0, kill_num = 0;
  std::string role_name;
};

struct p_cross_4v4_member {
  double role_id = 0;
  std::uint8_t sex = 0;
  bool is_leader = false;
  std::int16_t role_level = 0;
  std::int32_t lianshen = 0;
  double power = 0;
  std::uint8_t category = 0;
  std::string role_name;
  p_skin skin;
};

struct p_cross_4v4_team {
  double team_id = 0;
  std::uint8_t team_type = 0;
  double owner_id = 0, join_limit = 0;
  std::uint8_t team_status = 0;
  std::string team_name, password;
  std::vector<double> request_list, invite_list;
  std::vector<p_cross_4v4_member> member_list;
};

struct p_cross_fighting_rank {
  std::uint8_t rank = 0;
  double role_id = 0;
  std::int16_t role_level = 0;
  std::int32_t power = 0, score = 0;
  std::string role_name, server_name;
};

struct p_cross_gvg_rank {
  std::uint8_t rank = 0;
  std::int32_t score = 0;
  double family_id = 0;
  std::string family_name, server_name, owner_name, owner_power;
};

struct p_cross_lottery_log {
  std::int32_t id = 0;
  double role_id = 0;
  std::uint8_t buy_amount = 0;
  std::int32_t award_no = 0;
  double time = 0;
  std::int32_t award_item = 0;
  std::int16_t total_sale_num = 0;
  double ssc_no = 0;
  std::string role_name, server_name;
  std::vector<std::int32_t> my_no_list;
};

struct p_cross_lottery_log_ext {
  double role_id = 0;
  std::uint8_t buy_amount = 0;
  double time = 0;
  std::string role_name, server_name;
};

struct p_cross_member {
  double role_id = 0;
  std::uint8_t category = 0, sex = 0;
  std::int16_t level = 0;
  std::string role_name;
};

struct p_cross_other_team {
  double team_id = 0, join_limit = 0;
  std::uint8_t team_status = 0, member_num = 0;
  bool is_need_pwd = false;
  std::string team_name;
};

struct p_cross_rank {
  std::int16_t rank_id = 0;
  double role_id = 0;
  std::int32_t score = 0;
  std::string server_name, role_name;
};

struct p_cross_role {
  double role_id = 0;
  std::string name, server_name;
};

struct p_equip_endurance_info {
  std::int32_t equip_id = 0, num = 0, max_num = 0;
};

struct p_equip_item {
  std::int32_t typeid_ = 0;
  std::uint8_t color = 0;
  std::int32_t quality = 0;
  std::uint8_t isbind = 0;
  std::int32_t timelimit = 0;
};

struct p_family_invite {
  double role_id = 0;
  std::int16_t level = 0;
  std::string role_name;
};

struct p_family_invite_info {
  double target_role_id = 0, family_id = 0, src_role_id = 0;
  std::string family_name, src_role_name;
};

struct p_family_killevil {
  bool is_distance = false, is_grade = false, is_num = false;
  std::string name;
};

struct p_family_killevil_team {
  std::int32_t team_id = 0;
  double leader_id = 0;
  std::int16_t grade_min = 0, grade_max = 0;
  std::int32_t cur_team_number = 0, sum_team_number = 0;
  std::int16_t status = 0;
  std::string leader_name;
};

struct p_family_req {
  double role_id = 0, role_id2 = 0;
  std::string role_name, role_name2;
};

struct p_family_request_info {
  double role_id = 0, family_id = 0;
};

struct p_familylol_rank {
  std::int32_t rank = 0, power = 0, exp = 0;
  std::string server_name, family_name, owner_name;
};

struct p_fmldepot_ask {
  double role_id = 0;
  std::int32_t item_id = 0, timestamp = 0;
  std::string role_name;
};

struct p_growth_fund {
  std::int16_t cfg_id = 0, state = 0;
};

struct p_hole_site {
  std::uint8_t position = 0;
  bool is_open = false;
};

struct p_hq_skl {
  std::int32_t skill_id = 0, value = 0;
};

struct p_julingzhu {
  std::int32_t item_type_id = 0;
  std::int16_t item_num = 0;
};

struct p_lander_status {
  std::int32_t option = 0;
  std::uint8_t status = 0;
};

struct p_load_equip {
  std::int32_t equip_slot_num = 0, equipid = 0;
};

struct p_map_role_num {
  std::int32_t mapid = 0;
  std::int16_t num = 0;
};

struct p_merge_shop_log {
  std::int32_t gift_id = 0, num = 0;
};

struct p_mission_condition {
  double roleid = 0;
  std::int32_t sex = 0, level = 0, job = 0;
  bool has_team = false, has_family = false;
};

struct p_open_act {
  std::int32_t id = 0, progress = 0, max_progress = 0;
  std::uint8_t status = 0;
  std::vector<p_act_open_boss> boss_list;
};

struct p_payment_conf {
  std::int32_t sub_type = 0;
  std::string callback_url;
  std::vector<std::string> args;
};

struct p_pve_fb_buff_info {
  std::int32_t type = 0;
  std::uint8_t money_type = 0;
  std::int32_t cost_money = 0;
};

struct p_rings {
  std::int32_t type = 0, end_time = 0;
};

struct p_role_device {
  double role_id = 0;
  std::uint8_t create_device_type = 0, create_os_type = 0, netstatus = 0;
  std::string platform_uid, channel_tag, fac_no, imei, misc_param, brand, brand_type, create_client_ip,
      create_client_ver;
};

struct p_role_family_donate_info {
  double role_id = 0;
  std::int32_t donate_amount = 0;
  std::string role_name;
};

struct p_shendian_rank {
  std::uint8_t rank = 0;
  std::int32_t used_time = 0;
  std::string rolename;
};

struct p_shenqi {
  std::int32_t type = 0;
  std::int16_t lv = 0, reinforce_lv = 0;
};

struct p_shortcut {
  std::int32_t type = 0, id = 0;
  std::string name;
};

struct p_silver_fb {
  std::int32_t monster_id = 0, intergal = 0;
};

struct p_simple_friend_info {
  bool is_online = false;
  std::int32_t head = 0, level = 0;
  std::uint8_t category = 0;
  std::string rolename, family_name;
};

struct p_stall_brief {
  double role_id = 0;
  std::int16_t level = 0;
  std::uint8_t goods_num = 0;
  std::string role_name, stall_name;
};

struct p_sv {
  double val = 0;
  std::string key;
};

struct p_talent_train_info {
  std::int16_t id = 0, hour = 0;
  std::int32_t end_time = 0;
};

struct p_testtest {
  std::int32_t prop_id = 0, prop_type = 0;
  std::int16_t prop_num = 0;
};

struct p_upgrade_info {
  std::int32_t item_type = 0, order = 0, exp = 0;
};

struct p_vip_gift {
  std::int32_t gift_id = 0, vip_level = 0, status = 0;
};

struct p_worship_info {
  std::int16_t type = 0, fetch_num = 0;
};
