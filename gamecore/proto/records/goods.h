// Records of items and offers, which several modules carry.
#pragma once
#include "gamecore/proto/codec.h"

struct p_goods {
  std::int32_t id = 0;
  std::int16_t type = 0;
  std::int32_t typeid_ = 0;
  double roleid = 0;
  std::uint8_t bagid = 0;
  std::int16_t position = 0, loadposition = 0;
  double num = 0;
  std::uint8_t current_colour = 0;
  std::int16_t current_endurance = 0, endurance = 0;
  std::int32_t end_time = 0;
  bool bind = false;
  std::uint8_t state = 0;
  std::int16_t reinforce_result = 0;
  std::uint8_t reinforce_num = 0;
  std::int16_t level = 0;
  std::uint8_t punch_num = 0;
  std::int32_t family_cont = 0, zhuling = 0;
  double exp = 0;
  std::int32_t engrave = 0, power = 0;
  std::int16_t luck = 0;
  std::string name, index;
  std::vector<std::int32_t> stones, use_pos;
};

struct p_bag_content {
  std::int32_t bag_id = 0;
  std::uint8_t rows = 0, columns = 0;
  std::int32_t typeid_ = 0;
  std::int16_t grid_number = 0, ring_grid_num = 0, yueka_grid_num = 0, tequan_grid_num = 0;
  std::vector<p_goods> goods;
};

struct p_shop {
  std::int32_t goods_id = 0, num = 0, sort = 0, buy_times = 0;
};

struct p_hunt_history {
  double role_id = 0;
  std::int32_t item_id = 0;
  std::int16_t item_num = 0;
  std::string role_name;
};

extern template struct Wire<p_goods>;
extern template struct Wire<p_bag_content>;
extern template struct Wire<p_shop>;
extern template struct Wire<p_hunt_history>;
