// The server's answer to a recycle, and the recycle that runs by itself when the bag becomes full.
#pragma once
#include <string_view>

#include "gamecore/proto/equip.h"

namespace RecycleController {

inline constexpr std::string_view automaticSetting = "zidonghuishou";
inline constexpr int automaticFromVip = 8;

void answered(const m_equip_recycle_do_toc& reply);
/// If the player has switched it on. Each piece is asked for once on a connection.
void recycleLoot();

}  // namespace RecycleController
