// The privileges of the three VIP tiers that are bought for money.
#pragma once
#include "gamecore/config/table.h"

struct Vip2Row {
  int vip_typeid;                                     // the key: the privilege
  gameconfig::Numbered<std::string_view, 3> tq_vip_;  // rich text by tier; "0" none
};

namespace gameconfig {
extern const Table<&Vip2Row::vip_typeid> vip2;
}  // namespace gameconfig
