// The family escort.
#pragma once
#include "gamecore/config/table.h"

struct FamilyYabiaoRow {
  int id;                   // the timed activity
  int min_join_distance;    // cells from the cart within which a member joins the escort
  int min_reward_distance;  // and at its end is paid
  int yuanbao;              // of a flight to the cart
  int jinbi1;               // for a success
  std::string_view item1;
  int jinbi2;  // for a failure
  std::string_view item2;
  int yuanbao2;  // of the double reward
  int vip;
};

namespace gameconfig {

extern const Table<&FamilyYabiaoRow::id> family_yabiao;

}  // namespace gameconfig
