// What other features may change about the treasure hunt.
#pragma once

namespace practice {

/// An event of the player before a hunt is drawn; listeners may raise the number.
struct HuntLuck {
  int findsADraw = 1;
};

}  // namespace practice
