// The fashions that a character owns; a worn one has the state 1.
#pragma once
#include <vector>

#include "gamecore/proto/records/goods.h"

namespace practice {

struct OwnedFashions {
  std::vector<p_goods> list;
};

}  // namespace practice
