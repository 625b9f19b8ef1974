// Records of a role and its heroes, which several modules carry.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/map.h"

struct p_role_base {
  double role_id = 0;
  std::uint8_t sex = 0;
  std::int32_t create_time = 0;
  std::uint8_t status = 0;
  std::int32_t head = 0;
  std::uint8_t faction_id = 0;
  double family_id = 0;
  std::int32_t team_id = 0, cur_title = 0;
  std::uint8_t pk_mode = 0;
  std::int16_t pk_points = 0;
  double anti_family_id = 0;
  std::int32_t last_gray_name = 0;
  bool if_gray_name = false;
  std::uint8_t account_type = 0;
  std::int32_t server_id = 0;
  bool is_disabled = false;
  std::int32_t platform_id = 0;
  std::string role_name, account_name, family_name, login_platform, iostoken;
};

struct p_role_fight {
  double role_id = 0;
  std::int32_t hp = 0, mp = 0, max_hp = 0, max_mp = 0, hp_recover = 0, mp_recover = 0, attack_type = 0,
               min_attack = 0, max_attack = 0, min_phy_defence = 0, max_phy_defence = 0,
               min_magic_defence = 0, max_magic_defence = 0, attack_speed = 0;
  std::int16_t move_speed = 0;
  std::int32_t luck = 0, star = 0, amplify = 0, immune = 0, hit = 0, dodge = 0, crit = 0, tough = 0,
               dizzy = 0, awake = 0, disarm = 0, fury = 0, deadly = 0, focus = 0, vitality = 0,
               attack_rate = 0, magic_rate = 0, exp_rate = 0, money_rate = 0, drop_rate = 0,
               move_speed_rate = 0, max_hp_rate = 0, combat_power = 0, block = 0, wreck = 0,
               hp_recover_rate = 0, mp_recover_rate = 0, hp_mp_recover_rate = 0, mblock = 0, god_damage = 0,
               god_damage_resist = 0, ignore_magic_defence = 0, ignore_phy_defence = 0, crit_damage = 0;
  std::int16_t neigong_immune = 0;
  std::int32_t pk_amplify = 0, pk_immune = 0, per_add_hp3 = 0, per_add_mp3 = 0, per_add_hp5 = 0,
               per_add_mp5 = 0, per_add_ng5 = 0, overawe_damage = 0, neigong = 0, max_neigong = 0,
               ng_recover_rate = 0, xfire_levle = 0;
  std::int16_t attack_rate2role = 0, attack_rate2monster = 0, attack_rate2warrior = 0, attack_rate2caster = 0,
               attack_rate2daoshi = 0, defence_rate_warrior = 0, defence_rate_caster = 0,
               defence_rate_daoshi = 0;
  std::int32_t damage_transfer = 0;
  std::vector<p_actor_buf> buffs;
};

struct p_role_pos {
  double role_id = 0;
  std::int32_t map_id = 0, back_home_map_id = 0;
  std::uint8_t last_pk_mode = 0;
  std::string map_process_name, old_map_process_name;
  p_pos pos;
};

struct p_stone_hole {
  std::int16_t hole_id = 0;
  std::int32_t stone_id = 0;
};

struct p_special_stone {
  std::int32_t type = 0;
  std::vector<p_stone_hole> stones;
};

struct p_role_attr {
  double role_id = 0, next_level_exp = 0, exp = 0;
  std::int16_t level = 0, history_max_level = 0;
  std::uint8_t category = 0, grade = 0;
  std::int32_t jungong = 0, charm = 0, couple_id = 0;
  double cur_cultivation = 0;
  std::int32_t gold = 0, gold_bind = 0;
  double silver = 0, silver_bind = 0;
  bool show_cloth = false;
  std::int32_t gongxun = 0;
  bool unbund = false;
  std::int32_t family_contribute = 0;
  bool show_equip_ring = false;
  std::uint8_t is_payed = 0;
  double cur_prestige = 0;
  std::int16_t rmb_pay_times = 0;
  std::int32_t recruitment_type_id = 0, juewei = 0, honor = 0, jingpo = 0;
  std::uint8_t reincarnation = 0;
  std::int32_t war_soul = 0, wild_soul = 0, wing_soul = 0, ling_soul = 0, xing_soul = 0, blood_soul = 0,
               douqi = 0, zhuling = 0;
  std::uint8_t super_vip_level = 0, yueka_vip = 0, tequan_vip = 0, guanwei_level = 0;
  std::int32_t guanyin_id = 0;
  std::uint8_t guanwei_star = 0;
  std::string role_name, couple_name;
  std::vector<p_special_stone> special_stones;
  p_skin skin;
};

struct p_role_ext {
  double role_id = 0;
  std::int32_t last_login_time = 0, last_offline_time = 0;
  std::string last_login_ip, last_client_ver, last_login_platform;
};

struct p_role {
  p_role_base base;
  p_role_fight fight;
  p_role_pos pos;
  p_role_attr attr;
  p_role_ext ext;
};

struct p_hero_base {
  std::uint8_t hero_seq = 0;
  double hero_id = 0;
  std::uint8_t category = 0, sex = 0, status = 0;
  bool is_faker = false;
  std::string hero_name;
  p_skin skin;
};

struct p_hero {
  p_hero_base base;
  p_role_fight fight;
};

struct p_role_info {
  double role_id = 0;
  std::uint8_t sex = 0, faction_id = 0, head = 0, category = 0;
  std::int16_t level = 0;
  std::int32_t rank_val = 0;
  std::string role_name;
};

struct p_rank_role {
  double role_id = 0;
  std::int16_t lv = 0, rank = 0;
  std::int32_t power = 0;
  std::string role_name;
};

struct p_chat_role {
  double role_id = 0;
  std::uint8_t sex = 0, super_vip_level = 0;
  std::string role_name, server_name;
};

struct p_school_info {
  std::int32_t type = 0, level = 0, star = 0, exp = 0;
  std::uint8_t status = 0;
};

struct p_wing_property {
  std::uint8_t hero_seq = 0;
  std::int32_t level = 0, star = 0, bless = 0;
};

struct p_slot_foster {
  std::int16_t slot = 0;
  std::int32_t foster_lv = 0;
};

extern template struct Wire<p_role_base>;
extern template struct Wire<p_role_fight>;
extern template struct Wire<p_role_pos>;
extern template struct Wire<p_stone_hole>;
extern template struct Wire<p_special_stone>;
extern template struct Wire<p_role_attr>;
extern template struct Wire<p_role_ext>;
extern template struct Wire<p_role>;
extern template struct Wire<p_hero_base>;
extern template struct Wire<p_hero>;
extern template struct Wire<p_role_info>;
extern template struct Wire<p_rank_role>;
extern template struct Wire<p_chat_role>;
extern template struct Wire<p_school_info>;
extern template struct Wire<p_wing_property>;
extern template struct Wire<p_slot_foster>;
