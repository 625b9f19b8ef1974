// What is remembered between the use of an item and the server's reply.
#pragma once
#include <optional>
#include <string>
#include <unordered_set>

#include "gamecore/manager/base_model.h"

struct ItemUseModel : BaseModel<ItemUseModel> {
  std::optional<std::string> refusal;   // while another feature forbids the use of items
  std::unordered_set<int> playsEffect;  // item types whose last use asked for the flight to the main screen
  std::optional<int> lastPosition;      // the cell of the item that was used last
};
