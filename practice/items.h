// Items: the bag of a character, what it gains and what it uses up.
#pragma once
#include "gamecore/proto/records/goods.h"
#include "practice/player.h"

namespace practice {

/// A new item with an id of its own, which lies nowhere yet.
p_goods newItem(Character&, int typeId, int num);

/// Puts an item into the bag, onto one of its kind where that can be. Null when the bag is full.
p_goods* putInBag(Character&, p_goods);
p_goods* inBag(Character&, int goodsId);

/// Gives items to a player, who sees them arrive. False when the bag is full.
bool giveItem(Player&, int typeId, int num, bool fromGround = false);
/// Takes some of an item away.
void takeItem(Player&, p_goods&, int num);

}  // namespace practice
