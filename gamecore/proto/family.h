// Families: founding and joining, members and their titles, applications, notices, donations, battles and
// skills.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/family.h"

struct p_family_boss {
  std::int16_t level = 0;
  std::int32_t exp = 0;
  bool summoned = false;
};

struct p_family_info_change {
  std::uint8_t change_type = 0;
  std::int32_t new_value = 0;
};

struct p_family_job_reward {
  std::uint8_t id = 0, remain_num = 0, status = 0;
};

struct p_family_log {
  double role_id = 0, op_roleid = 0;
  std::int32_t type = 0, time = 0;
  std::int16_t ronglian = 0;
  bool is_suit = false;
  std::string role_name;
  std::vector<std::int32_t> args;
};

struct p_family_recommend {
  double family_id = 0;
  std::string family_name;
};

struct p_family_request {
  double role_id = 0;
  std::int16_t level = 0;
  std::uint8_t category = 0;
  std::int32_t power = 0, mtime = 0;
  std::string role_name;
};

struct p_family_skill {
  std::uint8_t id = 0, level = 0;
  bool active = false;
};

struct p_family_summary {
  double id = 0, create_role_id = 0, owner_role_id = 0;
  std::int32_t cur_members = 0;
  std::uint8_t level = 0;
  std::int32_t active_points = 0, create_time = 0, money = 0;
  bool owner_online = false;
  std::string name, create_role_name, owner_role_name;
};

struct p_recommend_member_info {
  double role_id = 0;
  std::int16_t level = 0;
  std::uint8_t sex = 0, category = 0;
  std::int32_t head = 0;
  std::string role_name;
};

struct m_family_create_tos {
  static constexpr MessageKey messageKey{32, 4096};
  bool is_invite = false;
  std::string family_name, public_notice, private_notice;
};

struct m_family_create_toc {
  static constexpr MessageKey messageKey{32, 4096};
  bool succ = false;
  std::int32_t new_silver = 0, new_silver_bind = 0, new_gold = 0, new_gold_bind = 0;
  std::string reason;
  p_family_info family_info;
};

struct m_family_self_tos {
  static constexpr MessageKey messageKey{32, 4097};
};

struct m_family_self_toc {
  static constexpr MessageKey messageKey{32, 4097};
  bool succ = false, family_gift = false, family_buff = false;
  std::int32_t last_quit_time = 0;
  bool family_apply = false;
  std::uint8_t takeout_limit_grade = 0, pri_notice_times = 0;
  std::int16_t max_count = 0;
  std::string reason;
  p_family_info family_info;
  p_family_boss family_boss;
};

struct m_family_uplevel_toc {
  static constexpr MessageKey messageKey{32, 4098};
  bool succ = false, return_self = false;
  std::uint8_t new_level = 0;
  std::int32_t money = 0, exp = 0;
  std::string reason;
};

struct m_family_member_join_toc {
  static constexpr MessageKey messageKey{32, 4099};
  p_family_member_info member;
};

struct m_family_member_leave_tos {
  static constexpr MessageKey messageKey{32, 4100};
};

struct m_family_member_leave_toc {
  static constexpr MessageKey messageKey{32, 4100};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::string reason;
};

struct m_family_list_tos {
  static constexpr MessageKey messageKey{32, 4101};
  std::uint8_t page_id = 0, num_per_page = 0, search_type = 0;
  std::int32_t request_from = 0;
  std::string search_content;
};

struct m_family_list_toc {
  static constexpr MessageKey messageKey{32, 4101};
  std::uint8_t total_page = 0, page_id = 0;
  std::int32_t last_quit_time = 0;
  std::vector<double> request_family_id;
  std::vector<p_family_summary> family_list;
};

struct m_family_request_tos {
  static constexpr MessageKey messageKey{32, 4102};
  double family_id = 0;
};

struct m_family_request_toc {
  static constexpr MessageKey messageKey{32, 4102};
  bool return_self = false;
  double family_id = 0;
};

struct m_family_invite_tos {
  static constexpr MessageKey messageKey{32, 4103};
  double target_roleid = 0;
};

struct m_family_invite_toc {
  static constexpr MessageKey messageKey{32, 4103};
  bool return_self = false;
  double role_id = 0, family_id = 0;
  std::string role_name, family_name;
};

struct m_family_refuse_tos {
  static constexpr MessageKey messageKey{32, 4104};
  double family_id = 0;
};

struct m_family_refuse_toc {
  static constexpr MessageKey messageKey{32, 4104};
  bool return_self = false;
  double role_id = 0;
  std::string role_name;
};

struct m_family_apply_list_tos {
  static constexpr MessageKey messageKey{32, 4105};
};

struct m_family_apply_list_toc {
  static constexpr MessageKey messageKey{32, 4105};
  std::vector<p_family_request> apply_list;
};

struct m_family_agree_f_tos {
  static constexpr MessageKey messageKey{32, 4106};
  double target_role_id = 0;
};

struct m_family_agree_f_toc {
  static constexpr MessageKey messageKey{32, 4106};
  double target_role_id = 0;
};

struct m_family_refuse_f_tos {
  static constexpr MessageKey messageKey{32, 4107};
  double target_role_id = 0;
};

struct m_family_refuse_f_toc {
  static constexpr MessageKey messageKey{32, 4107};
  bool return_self = false;
  double family_id = 0, target_role_id = 0;
  std::string family_name;
};

struct m_family_dismiss_tos {
  static constexpr MessageKey messageKey{32, 4108};
};

struct m_family_dismiss_toc {
  static constexpr MessageKey messageKey{32, 4108};
  bool return_self = false;
};

struct m_family_set_title_tos {
  static constexpr MessageKey messageKey{32, 4109};
  double role_id = 0;
  std::int32_t title = 0;
};

struct m_family_set_title_toc {
  static constexpr MessageKey messageKey{32, 4109};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::int32_t title = 0;
  std::string reason, role_name;
};

struct m_family_set_owner_tos {
  static constexpr MessageKey messageKey{32, 4110};
  double role_id = 0;
};

struct m_family_set_owner_toc {
  static constexpr MessageKey messageKey{32, 4110};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::string reason;
};

struct m_family_update_pub_notice_tos {
  static constexpr MessageKey messageKey{32, 4111};
  std::string content;
};

struct m_family_update_pub_notice_toc {
  static constexpr MessageKey messageKey{32, 4111};
  bool succ = false, return_self = false;
  std::string reason, content;
};

struct m_family_update_pri_notice_tos {
  static constexpr MessageKey messageKey{32, 4112};
  std::string content;
};

struct m_family_update_pri_notice_toc {
  static constexpr MessageKey messageKey{32, 4112};
  bool succ = false, return_self = false;
  std::string reason, content;
};

struct m_family_fire_tos {
  static constexpr MessageKey messageKey{32, 4113};
  double role_id = 0;
};

struct m_family_fire_toc {
  static constexpr MessageKey messageKey{32, 4113};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::string reason, role_name;
};

struct m_family_agree_tos {
  static constexpr MessageKey messageKey{32, 4114};
  double family_id = 0;
};

struct m_family_agree_toc {
  static constexpr MessageKey messageKey{32, 4114};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::string role_name;
};

struct m_family_leave_tos {
  static constexpr MessageKey messageKey{32, 4115};
};

struct m_family_leave_toc {
  static constexpr MessageKey messageKey{32, 4115};
  bool succ = false, return_self = false;
  double role_id = 0;
  std::string reason;
};

struct m_family_role_online_toc {
  static constexpr MessageKey messageKey{32, 4116};
  double role_id = 0;
};

struct m_family_role_offline_toc {
  static constexpr MessageKey messageKey{32, 4117};
  double role_id = 0;
};

struct m_family_can_invite_tos {
  static constexpr MessageKey messageKey{32, 4118};
};

struct m_family_can_invite_toc {
  static constexpr MessageKey messageKey{32, 4118};
  std::vector<p_recommend_member_info> roles;
};

struct m_family_cancel_title_tos {
  static constexpr MessageKey messageKey{32, 4119};
  double role_id = 0;
};

struct m_family_cancel_title_toc {
  static constexpr MessageKey messageKey{32, 4119};
  bool succ = false;
  double role_id = 0;
  std::string reason;
};

struct m_family_del_request_toc {
  static constexpr MessageKey messageKey{32, 4120};
  double role_id = 0;
};

struct m_family_info_change_toc {
  static constexpr MessageKey messageKey{32, 4121};
  std::vector<p_family_info_change> changes;
};

struct m_family_exp_toc {
  static constexpr MessageKey messageKey{32, 4122};
  std::int32_t new_exp = 0;
};

struct m_family_money_toc {
  static constexpr MessageKey messageKey{32, 4123};
  std::int32_t new_money = 0;
};

struct m_family_callmember_tos {
  static constexpr MessageKey messageKey{32, 4124};
  std::string message;
};

struct m_family_callmember_toc {
  static constexpr MessageKey messageKey{32, 4124};
  std::uint8_t call_type = 0;
  bool succ = false;
  std::string reason, message;
};

struct m_family_update_note_tos {
  static constexpr MessageKey messageKey{32, 4125};
};

struct m_family_update_note_toc {
  static constexpr MessageKey messageKey{32, 4125};
  p_family_log log;
};

struct m_family_note_tos {
  static constexpr MessageKey messageKey{32, 4126};
};

struct m_family_note_toc {
  static constexpr MessageKey messageKey{32, 4126};
  std::vector<p_family_log> logs;
};

struct m_family_donate_tos {
  static constexpr MessageKey messageKey{32, 4127};
  std::uint8_t donate_type = 0;
  std::int32_t donate_value = 0;
};

struct m_family_donate_toc {
  static constexpr MessageKey messageKey{32, 4127};
  std::uint8_t donate_type = 0;
  std::int32_t donate_value = 0, add_contribute = 0;
};

struct m_family_advert_tos {
  static constexpr MessageKey messageKey{32, 4128};
};

struct m_family_auto_agree_tos {
  static constexpr MessageKey messageKey{32, 4129};
  std::int16_t auto_agree_min_level = 0;
};

struct m_family_auto_agree_toc {
  static constexpr MessageKey messageKey{32, 4129};
  std::int32_t error_code = 0;
};

struct m_family_battle_start_tos {
  static constexpr MessageKey messageKey{32, 4130};
  double family_id = 0;
};

struct m_family_battle_start_toc {
  static constexpr MessageKey messageKey{32, 4130};
  double family_id = 0;
};

struct m_family_battle_end_toc {
  static constexpr MessageKey messageKey{32, 4131};
  double family_id = 0;
};

struct m_family_update_member_toc {
  static constexpr MessageKey messageKey{32, 4132};
  p_family_member_info member;
};

struct m_family_exchange_tos {
  static constexpr MessageKey messageKey{32, 4133};
  std::int32_t consume_value = 0;
};

struct m_family_exchange_toc {
  static constexpr MessageKey messageKey{32, 4133};
  std::int32_t gain_value = 0;
};

struct m_family_job_reward_info_tos {
  static constexpr MessageKey messageKey{32, 4134};
};

struct m_family_job_reward_info_toc {
  static constexpr MessageKey messageKey{32, 4134};
  std::vector<p_family_job_reward> list;
};

struct m_family_job_reward_fetch_tos {
  static constexpr MessageKey messageKey{32, 4135};
  std::uint8_t id = 0;
};

struct m_family_job_reward_fetch_toc {
  static constexpr MessageKey messageKey{32, 4135};
  std::int32_t err_code = 0;
};

struct m_family_rename_tos {
  static constexpr MessageKey messageKey{32, 4136};
  std::string family_name;
};

struct m_family_rename_toc {
  static constexpr MessageKey messageKey{32, 4136};
  bool succ = false;
  std::string reason;
};

struct m_family_recommend_toc {
  static constexpr MessageKey messageKey{32, 4137};
  std::vector<p_family_recommend> list;
};

struct m_family_impeachment_tos {
  static constexpr MessageKey messageKey{32, 4138};
  std::uint8_t type = 0, vote = 0;
};

struct m_family_impeachment_toc {
  static constexpr MessageKey messageKey{32, 4138};
  bool return_self = false;
  std::uint8_t type = 0;
  std::int16_t agree_num = 0, against_num = 0;
  std::uint8_t my_vote = 0;
  std::int32_t end_time = 0;
};

struct m_family_impeachment_result_toc {
  static constexpr MessageKey messageKey{32, 4139};
  bool succ = false;
  double new_owner_role_id = 0;
  std::string new_owner_role_name;
};

struct m_family_merge_req_tos {
  static constexpr MessageKey messageKey{32, 4140};
  double target_family_id = 0;
};

struct m_family_merge_req_toc {
  static constexpr MessageKey messageKey{32, 4140};
  bool return_self = false;
  double family_id = 0;
  bool keep_status = false;
  std::string family_name;
};

struct m_family_merge_agree_tos {
  static constexpr MessageKey messageKey{32, 4141};
  double family_id = 0;
};

struct m_family_merge_agree_toc {
  static constexpr MessageKey messageKey{32, 4141};
  double family_id = 0;
};

struct m_family_merge_refuse_tos {
  static constexpr MessageKey messageKey{32, 4142};
  double family_id = 0;
};

struct m_family_merge_refuse_toc {
  static constexpr MessageKey messageKey{32, 4142};
  bool return_self = false;
  double family_id = 0;
};

struct m_family_set_realtime_talk_tos {
  static constexpr MessageKey messageKey{32, 4143};
  bool status = false;
  double target_role_id = 0;
};

struct m_family_set_realtime_talk_toc {
  static constexpr MessageKey messageKey{32, 4143};
  bool status = false;
  double target_role_id = 0;
};

struct m_family_realtime_talk_status_toc {
  static constexpr MessageKey messageKey{32, 4144};
  bool status = false;
};

struct m_family_memberuplevel_toc {
  static constexpr MessageKey messageKey{32, 4145};
  double role_id = 0;
  std::int16_t new_level = 0;
};

struct m_family_notify_online_tos {
  static constexpr MessageKey messageKey{32, 4146};
};

struct m_family_notify_online_toc {
  static constexpr MessageKey messageKey{32, 4146};
  bool succ = false;
  std::string reason;
  std::vector<p_family_member_info> online_list;
};

struct m_family_skill_upgrade_tos {
  static constexpr MessageKey messageKey{32, 4147};
  std::uint8_t id = 0;
};

struct m_family_skill_upgrade_toc {
  static constexpr MessageKey messageKey{32, 4147};
  std::uint8_t id = 0;
  bool succ = false;
  std::int32_t err_code = 0;
};

struct m_family_skill_list_tos {
  static constexpr MessageKey messageKey{32, 4148};
};

struct m_family_skill_list_toc {
  static constexpr MessageKey messageKey{32, 4148};
  std::vector<p_family_skill> role_list;
};
