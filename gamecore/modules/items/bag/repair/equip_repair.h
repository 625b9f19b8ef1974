// Repairing worn-out equipment, which the live game has switched off.
#pragma once
#include "gamecore/proto/provisional/items.h"
#include "gamecore/stores/goods_model.h"

namespace EquipRepair {

/// In bound gold, with the discount of the month card.
int costOf(const GoodsModel& piece);

void answered(const m_equip_fix_toc& reply);
void updateEndurance(const std::vector<p_equip_endurance_info>& pieces);

}  // namespace EquipRepair
