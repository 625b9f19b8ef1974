// Records of what stands on the map, which several modules carry.
#pragma once
#include "gamecore/proto/codec.h"

struct p_pos {
  std::uint8_t tx = 0, ty = 0, dir = 0;
};

struct p_skin {
  std::int32_t skinid = 0, weapon = 0, clothes = 0, mounts = 0, assis_weapon = 0, fashion = 0,
               fashion_wing = 0, stone_effect = 0, reinforce_effect = 0, seal = 0, stamp = 0, footmark = 0,
               xfire = 0;
  std::vector<std::int32_t> light_code;
};

struct p_actor_buf {
  std::int32_t buff_id = 0, buff_type = 0;
  std::uint8_t buff_lv = 0;
  std::int32_t buff_hp = 0, end_time = 0;
  double buff_value = 0, caster_id = 0;
  std::uint8_t caster_type = 0;
  std::string caster_name;
};

struct p_map_role {
  double role_id = 0;
  std::uint8_t actor_type = 0;
  double master_actor_id = 0, family_id = 0;
  std::int32_t team_id = 0;
  std::uint8_t sex = 0;
  std::int16_t level = 0;
  std::uint8_t category = 0;
  bool show_cloth = false;
  std::int32_t cur_title = 0;
  std::uint8_t pk_mode = 0;
  std::int16_t pk_point = 0;
  bool gray_name = false;
  std::uint8_t state = 0;
  std::int32_t hp = 0, mp = 0, max_hp = 0, max_mp = 0;
  std::int16_t move_speed = 0;
  std::uint8_t grade = 0;
  bool is_king_family = false, is_king = false;
  std::uint8_t battle_team = 0, super_vip_level = 0, yueka_vip = 0;
  std::int32_t suit_id = 0;
  std::int16_t noble_icon_type = 0;
  std::int32_t neigong = 0, max_neigong = 0;
  std::uint8_t have_book = 0;
  std::int32_t book_end_time = 0;
  std::uint8_t guanwei_level = 0;
  std::string role_name, family_name, server_name;
  std::vector<std::uint8_t> last_walk_path, shenqi_info;
  p_skin skin;
  p_pos pos;
  std::vector<p_actor_buf> state_buffs;
};

struct p_map_monster {
  std::int32_t monsterid = 0, monster_type = 0;
  double roleid = 0, family_id = 0;
  std::int32_t typeid_ = 0;
  std::uint8_t state = 0;
  double hp = 0, max_hp = 0;
  std::int16_t move_speed = 0;
  std::int32_t fix_damage = 0;
  std::uint8_t battle_team = 0;
  std::string monster_name, drop_owner_name;
  std::vector<std::int32_t> extra_args;
  p_pos pos;
  std::vector<p_actor_buf> state_buffs;
};

struct p_map_monster_statistic {
  std::int32_t typeid_ = 0;
  std::uint8_t cur_num = 0, max_num = 0;
  std::string monster_name;
};

struct p_map_trap {
  std::int32_t trap_id = 0, trap_type = 0;
  std::uint8_t trap_tx = 0, trap_ty = 0;
  std::int32_t trap_attack = 0;
  double owner_id = 0;
  std::uint8_t owner_type = 0;
  std::int16_t owner_level = 0;
  double family_id = 0;
  std::int32_t team_id = 0;
  std::uint8_t pk_mode = 0;
  std::int32_t end_time = 0;
  std::uint8_t battle_team = 0;
  double master_actor_id = 0;
  std::string owner_name;
  std::vector<std::int32_t> trap_area;
};

extern template struct Wire<p_pos>;
extern template struct Wire<p_skin>;
extern template struct Wire<p_actor_buf>;
extern template struct Wire<p_map_role>;
extern template struct Wire<p_map_monster>;
extern template struct Wire<p_map_monster_statistic>;
extern template struct Wire<p_map_trap>;
