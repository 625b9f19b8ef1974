// What is remembered between the use of an item and the server's reply.
#pragma once
#include <optional>
#include <string>
#include <unordered_set>

#include "gamecore/manager/base_model.h"
#include "gamecore/ui/double_touch.h"

struct ItemUseModel : BaseModel<ItemUseModel> {
  std::optional<std::string> refusal;   // while another feature forbids the use of items
  std::unordered_set<int> playsEffect;  // item types whose last use asked for the flight to the main screen
  std::optional<int> lastPosition;      // the cell of the item that was used last
  ui::DoubleTouchGuard stones;          // their buttons stay in place while the player is carried away
};
