// With whom the player trades, or is about to. The offers themselves live in the trade window.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/items/deal/deal_events.h"

struct DealModel : BaseModel<DealModel> {
  static constexpr int mostItems = 4;  // of one offer

  std::optional<DealPartner> deal_request;  // the latest invitation that waits for an answer
  std::vector<double> welcome;              // the players who were invited or whose invitation was accepted
  std::optional<double> partner;            // while a trade runs on the server
};
