// The character in play: level and attributes, death and revival, fighting mode, looks, name and class.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/goods.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/role.h"

// Identity part of p_other_role_info, held there by value. role_id is a double, which keeps whole
// numbers exact only up to 2^53, so a larger id could be rounded.
struct p_other_attr {
  double role_id = 0;
  std::int16_t level = 0;
  std::uint8_t category = 0, sex = 0;
  std::int32_t cur_title = 0;
  std::string role_name;
  p_skin skin;
};

// One character's complete record, nested by value: copying it copies the equips, fashions and
// other lists too. The lists start empty and the numbers at zero, so a default record is valid but
// describes nobody.
struct p_other_role_info {
  std::uint8_t hero_seq = 0;
  std::int32_t wing_level = 0, xfire_level = 0, mount_level = 0;
  p_other_attr role_attr;
  p_role_fight role_fight;
  std::vector<p_slot_foster> slot_reinforce, slot_zhuling;
  std::vector<p_school_info> school_infos;
  std::vector<p_special_stone> special_stone;
  std::vector<p_goods> equips, fashions;
};

// new_value and new_buffs are both present whatever change_type is, so the receiver has to choose
// between them by change_type. An untouched entry has the value 0 and no buffs.
struct p_role_attr_change {
  std::uint8_t change_type = 0;
  double new_value = 0;
  std::vector<p_actor_buf> new_buffs;
};

// change_type has 32 bits here but 8 in p_role_attr_change, so the two entry types are not
// interchangeable: 300 fits here and would wrap to 44 there.
struct p_role_fight_change {
  std::int32_t change_type = 0;
  double new_value = 0;
};

struct p_sys_buff_info {
  std::int32_t buff_type = 0, multiple = 0, remain_time = 0;
};

// The entry names its role by text and has no id, so it can be matched with records that carry a
// roleid only through the name.
struct p_team_pos {
  std::string rolename;
  p_pos pos;
};

struct m_role2_exp_full_toc {
  // The second number starts at 24 * 128 = 3072 and goes up by one for each new action in this
  // header, ending at 3109. Being static constexpr, the key is read from the type without an
  // object and adds nothing to an object's size.
  static constexpr MessageKey messageKey{24, 3072};
  std::string text;
};

// Has no fields, so the key is the whole request. A _tos and its _toc share one key, here 3073, so
// code that picks a type by key must also know which of the two directions it is handling.
struct m_role2_levelup_tos {
  static constexpr MessageKey messageKey{24, 3073};
};

// Carries old_level beside level, so one message can cover a jump of several levels: 10 to 13 is a
// gain of three. The experience fields are doubles because a total above 2147483647 would not fit
// in an int32.
struct m_role2_levelup_toc {
  static constexpr MessageKey messageKey{24, 3073};
  std::int16_t level = 0;
  std::int32_t attr_points = 0, maxhp = 0, maxmp = 0, skill_points = 0;
  double exp = 0, next_level_exp = 0, total_add_exp = 0;
  std::int16_t old_level = 0, change_way = 0;
  std::string msg;
};

struct m_role2_levelup_other_toc {
  static constexpr MessageKey messageKey{24, 3074};
  double roleid = 0;
};

// One roleid and one change_way apply to the whole list, so changes for another role or with
// another change_way need a message of their own. Nothing in the vector prevents two entries with
// the same change_type.
struct m_role2_attr_change_toc {
  static constexpr MessageKey messageKey{24, 3075};
  double roleid = 0;
  std::int16_t change_way = 0;
  std::vector<p_role_attr_change> changes;
};

// Brings a whole p_role_base instead of single changes, and has no roleid next to it, unlike
// m_role2_attr_change_toc.
struct m_role2_base_reload_toc {
  static constexpr MessageKey messageKey{24, 3076};
  p_role_base role_base;
};

// The full-record counterpart of m_role2_fight_change_toc, which lists single values.
// is_client_show_effect starts as false, so an effect has to be asked for explicitly.
struct m_role2_fight_reload_toc {
  static constexpr MessageKey messageKey{24, 3077};
  bool is_client_show_effect = false;
  std::uint8_t type = 0;
  p_role_fight role_fight;
};

// relive_types holds bytes, the same width as type in m_role2_relive_tos, so a value taken from
// the list can be sent back without narrowing. The list may be empty, so check it before taking an
// entry.
struct m_role2_dead_toc {
  static constexpr MessageKey messageKey{24, 3078};
  std::uint8_t killer_type = 0, free_times = 0;
  std::string killer;
  std::vector<std::uint8_t> relive_types;
};

struct m_role2_dead_other_toc {
  static constexpr MessageKey messageKey{24, 3079};
  double roleid = 0;
};

struct m_role2_relive_tos {
  static constexpr MessageKey messageKey{24, 3080};
  std::uint8_t type = 0;
};

// The three records are held by value and exist even when both flags are false. Presence therefore
// says nothing about what changed; map_changed has to be read for that.
struct m_role2_relive_toc {
  static constexpr MessageKey messageKey{24, 3080};
  bool return_self = false, map_changed = false;
  p_role_fight role_fight;
  p_role_pos role_pos;
  p_map_role map_role;
};

struct m_role2_unbund_change_tos {
  static constexpr MessageKey messageKey{24, 3081};
  bool unbund = false;
};

// Does not repeat the requested unbund value, so the requester must remember what it sent in order
// to apply it when succ is true.
struct m_role2_unbund_change_toc {
  static constexpr MessageKey messageKey{24, 3081};
  bool succ = false;
};

struct m_role2_getroleattr_tos {
  static constexpr MessageKey messageKey{24, 3082};
  double role_id = 0;
  std::int32_t type = 0;
};

// Answers one role_id with a list, so test for empty before taking the first record. The order of
// type and role_id is the reverse of the request's: the initialiser {5, 2} sets role_id to 5 there
// but type to 5 here.
struct m_role2_getroleattr_toc {
  static constexpr MessageKey messageKey{24, 3082};
  std::int32_t type = 0;
  double role_id = 0;
  std::vector<p_other_role_info> info_list;
};

// role_info exists even when succ is false, and is then no proof that a role was found, so look at
// succ first.
struct m_role2_getrolemapinfo_toc {
  static constexpr MessageKey messageKey{24, 3083};
  bool succ = false;
  std::string reason;
  p_map_role role_info;
};

struct m_role2_pkmodemodify_tos {
  static constexpr MessageKey messageKey{24, 3084};
  std::uint8_t pk_mode = 0;
};

// Repeats pk_mode beside succ, so the receiver can take the mode from the reply and need not keep
// its own request.
struct m_role2_pkmodemodify_toc {
  static constexpr MessageKey messageKey{24, 3084};
  bool succ = false;
  std::uint8_t pk_mode = 0;
  std::string reason;
};

struct m_role2_gray_name_tos {
  static constexpr MessageKey messageKey{24, 3085};
};

// The request names no role but this message does, so the flag must be applied to the role in
// roleid and not assumed to be the receiver's own.
struct m_role2_gray_name_toc {
  static constexpr MessageKey messageKey{24, 3085};
  double roleid = 0;
  bool if_gray_name = false;
};

struct m_role2_show_cloth_tos {
  static constexpr MessageKey messageKey{24, 3086};
  bool show_cloth = false;
};

struct m_role2_show_cloth_toc {
  static constexpr MessageKey messageKey{24, 3086};
  bool succ = false, show_cloth = false;
  std::string reason;
};

// Same shape as m_role2_show_cloth_tos but a separate type with its own key, so the two display
// switches are set independently of each other.
struct m_role2_show_equip_ring_tos {
  static constexpr MessageKey messageKey{24, 3087};
  bool show_equip_ring = false;
};

struct m_role2_show_equip_ring_toc {
  static constexpr MessageKey messageKey{24, 3087};
  bool succ = false, show_equip_ring = false;
  std::string reason;
};

struct m_role2_sex_tos {
  static constexpr MessageKey messageKey{24, 3088};
  std::uint8_t opt = 0;
  bool is_broadcast = false;
};

// Returns opt so that the reply can be matched to the operation asked for; cd_time and sex are
// filled separately from it.
struct m_role2_sex_toc {
  static constexpr MessageKey messageKey{24, 3088};
  std::uint8_t opt = 0;
  std::int32_t cd_time = 0;
  std::uint8_t sex = 0;
};

struct m_role2_system_buff_toc {
  static constexpr MessageKey messageKey{24, 3089};
  std::vector<p_sys_buff_info> sys_buff;
};

struct m_role2_online_broadcast_toc {
  static constexpr MessageKey messageKey{24, 3090};
  std::uint8_t role_type = 0;
  std::string role_name;
};

struct m_role2_rename_tos {
  static constexpr MessageKey messageKey{24, 3091};
  bool system_flag = false;
  std::string new_name;
};

// The new name is not repeated, so the requester has to hold on to it until succ is known. The
// failure is given both as a number and as text.
struct m_role2_rename_toc {
  static constexpr MessageKey messageKey{24, 3091};
  bool succ = false;
  std::int32_t reason_code = 0;
  std::string reason;
};

struct m_role2_rename_time_tos {
  static constexpr MessageKey messageKey{24, 3092};
};

struct m_role2_rename_time_toc {
  static constexpr MessageKey messageKey{24, 3092};
  std::int32_t rename_time = 0;
};

struct m_role2_reincarnation_tos {
  static constexpr MessageKey messageKey{24, 3093};
};

struct m_role2_reincarnation_toc {
  static constexpr MessageKey messageKey{24, 3093};
  std::int32_t err_code = 0;
};

// Lists p_role_fight_change entries for a single roleid. Unlike m_role2_attr_change_toc it has no
// change_way, so the cause of a change cannot be read from it.
struct m_role2_fight_change_toc {
  static constexpr MessageKey messageKey{24, 3094};
  double roleid = 0;
  std::vector<p_role_fight_change> changes;
};

struct m_role2_recover_hp_tos {
  static constexpr MessageKey messageKey{24, 3095};
  std::uint8_t type = 0;
};

// With no fields, its arrival is the only information it gives, and it cannot carry a reason for a
// refusal.
struct m_role2_recover_hp_toc {
  static constexpr MessageKey messageKey{24, 3095};
};

struct m_role2_update_pos_tos {
  static constexpr MessageKey messageKey{24, 3096};
};

struct m_role2_update_pos_toc {
  static constexpr MessageKey messageKey{24, 3096};
  std::vector<p_team_pos> list;
};

struct m_role2_tranf_career_info_tos {
  static constexpr MessageKey messageKey{24, 3097};
};

struct m_role2_tranf_career_info_toc {
  static constexpr MessageKey messageKey{24, 3097};
  std::int32_t cool_cd = 0;
};

struct m_role2_tranf_career_tos {
  static constexpr MessageKey messageKey{24, 3098};
  std::int32_t catetory = 0;
};

struct m_role2_tranf_career_toc {
  static constexpr MessageKey messageKey{24, 3098};
};

struct m_role2_mobile_opt_tos {
  static constexpr MessageKey messageKey{24, 3099};
  std::int32_t type = 0;
  // A double because an eleven-digit number such as 10000000000 exceeds the int32 limit of
  // 2147483647, yet stays far below 2^53 and so exact. Leading zeros and a plus sign cannot be
  // kept in it.
  double mobile = 0;
  std::int32_t code = 0;
};

struct m_role2_mobile_opt_toc {
  static constexpr MessageKey messageKey{24, 3099};
  std::int32_t type = 0, code = 0;
};

struct m_role2_acclogin_tos {
  static constexpr MessageKey messageKey{24, 3100};
};

struct m_role2_acclogin_toc {
  static constexpr MessageKey messageKey{24, 3100};
  std::int32_t login_days = 0;
};

struct m_role2_world_lv_info_tos {
  static constexpr MessageKey messageKey{24, 3101};
};

struct m_role2_world_lv_info_toc {
  static constexpr MessageKey messageKey{24, 3101};
  std::int16_t max_role_lv = 0, exp_add = 0;
  bool is_actived = false;
  std::string role_name;
};

struct m_role2_kill_toc {
  static constexpr MessageKey messageKey{24, 3102};
  double victim_id = 0;
  std::string victim_name;
};

struct m_role2_reward_tos {
  static constexpr MessageKey messageKey{24, 3103};
};

struct m_role2_reward_toc {
  static constexpr MessageKey messageKey{24, 3103};
};

struct m_role2_pkpoint_clean_tos {
  static constexpr MessageKey messageKey{24, 3104};
};

struct m_role2_pkpoint_clean_toc {
  static constexpr MessageKey messageKey{24, 3104};
  std::int16_t pk_point = 0;
  std::int32_t price = 0;
};

struct m_role2_packageloaded_tos {
  static constexpr MessageKey messageKey{24, 3105};
  std::uint8_t index = 0;
};

// loadedpackage has byte entries like index, so both are limited to 0 to 255. index ties the reply
// to its request, while the list can name several packages at once.
struct m_role2_packageloaded_toc {
  static constexpr MessageKey messageKey{24, 3105};
  bool succ = false;
  std::uint8_t index = 0;
  std::string reason;
  std::vector<std::uint8_t> loadedpackage;
};

struct m_role2_boxapp_tos {
  static constexpr MessageKey messageKey{24, 3106};
  std::string uid;
};

struct m_role2_boxapp_toc {
  static constexpr MessageKey messageKey{24, 3106};
  bool succ = false;
  std::string reason;
};

struct m_role2_call_toc {
  static constexpr MessageKey messageKey{24, 3107};
  std::uint8_t type = 0;
  double src_role_id = 0;
  std::int32_t map_id = 0;
  // Unsigned bytes, so neither coordinate can be negative or above 255; a larger value would wrap,
  // as 260 would to 4.
  std::uint8_t tx = 0, ty = 0;
  std::int32_t timeout = 0;
  std::string src_role_name;
};

struct m_role2_preference_time_tos {
  static constexpr MessageKey messageKey{24, 3108};
};

struct m_role2_preference_time_toc {
  static constexpr MessageKey messageKey{24, 3108};
  std::int32_t time = 0;
};

struct m_role2_account_related_reward_tos {
  static constexpr MessageKey messageKey{24, 3109};
};

struct m_role2_account_related_reward_toc {
  static constexpr MessageKey messageKey{24, 3109};
};
