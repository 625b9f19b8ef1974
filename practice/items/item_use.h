// For features whose items are used from the bag:
//
//   onIf(usesKind(211), [](Player& player, const m_item_use_tos& ask) { learn(player, useUp(player, ask)); },
//        refusedIn<m_item_use_toc>),
#pragma once
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/item.h"
#include "practice/player.h"

namespace practice {

/// The item with this id in the bag; refuses when there is none.
p_goods& heldItem(Player&, int goodsId);
const ItemVoRow& rowOf(const p_goods&);

/// Whether a request uses an item of this kind.
std::function<bool(Player&, const m_item_use_tos&)> usesKind(int kind);
/// How often the item may still be used today; -1 without a limit.
int usesLeft(Player&, const ItemVoRow&);
/// Takes the items and reports their use, or refuses: there are too few, or today's uses are over.
const ItemVoRow& useUp(Player&, const m_item_use_tos&);

}  // namespace practice
