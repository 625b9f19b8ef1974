// The requests of forging. Characters are counted 1 (the main role) to 3.
#pragma once

namespace DuanZaoController {

void m_slot_foster_reinforce_tos(int slot, int hero);
void m_slot_foster_zhuling_tos(int slot, int hero);

void m_special_stone_open_tos(int position, int hole, int hero);
void m_special_stone_load_tos(int position, int goodsId, int hero, int hole);
void m_special_stone_unload_tos(int position, int hero, int hole);
/// Makes higher stones of all those up to this level.
void m_special_stone_compose_tos(int levelLimit);

}  // namespace DuanZaoController
