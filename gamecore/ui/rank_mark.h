// A place in a ranking.
#pragma once
#include "gamecore/ui/label.h"
#include "gamecore/ui/sprite.h"

namespace ui {

inline constexpr std::string_view usualMedals = "#ranking/title_";

/// A medal for the first three, else the number. The pictures are `medals` followed by "1.png" to "3.png".
inline Own<Node> newRankMark(int rank, LabelOptions number = {}, std::string_view medals = usualMedals) {
  if (rank < 1 || rank > 3) return newLabel(rank, number);
  return newSpr(fmt::format("{}{}.png", medals, rank));
}

}  // namespace ui
