// What the war-god window and item tips ask of the server.
#pragma once
#include "gamecore/proto/zhanshen_equip.h"

namespace ZhanshenController {

/// For nothing, or for ingots (an activation) or bound coins (a summon).
enum Road : std::uint8_t { free = 1, paid };

void requestZhanshenList();
void activateZhanshen(int id, Road road);
void summonZhanshen(int id, Road road);
void restZhanshen(int id);
void levelupZhanshen(int id);

/// Without a position the piece goes where it does the most good.
void loadEquip(const p_goods& piece, int position = 0);
/// Into the first free cell of the bag.
void unloadEquip(const p_goods& piece);

}  // namespace ZhanshenController
