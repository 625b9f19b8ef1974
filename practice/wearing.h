// Putting on equipment, for the role, the heroes and the war gods alike.
#pragma once
#include <algorithm>

#include "practice/items.h"

namespace practice {

/// The right slot of a pair takes pieces of the left one's kind.
inline int kindFor(int slot) {
  const bool right = slot % 1000 == 108 || slot % 1000 == 110 || slot == 162 || slot == 164;
  return right ? slot - 1 : slot;
}

struct PutOn {
  p_goods piece;
  p_goods inItsCell;  // what was worn before; with a count of 0 when the cell is empty now
};

/// Moves a piece from the bag into a slot of `outfit`. The piece that was there takes its cell.
inline PutOn putOn(Character& character, p_goods piece, std::vector<p_goods>& outfit, int slot) {
  std::vector<p_goods>& bag = bagOf(character).goods;
  std::erase_if(bag, [&](const p_goods& one) { return one.id == piece.id; });

  p_goods back = piece;
  back.num = 0;
  if (const auto old = std::ranges::find(outfit, slot, &p_goods::loadposition); old != outfit.end()) {
    back = *old;
    back.bagid = kBag;
    back.position = piece.position;
    back.loadposition = 0;
    bag.push_back(back);
    outfit.erase(old);
  }
  piece.bagid = 0;
  piece.position = 0;
  piece.loadposition = static_cast<std::int16_t>(slot);
  outfit.push_back(piece);
  return {piece, back};
}

}  // namespace practice
