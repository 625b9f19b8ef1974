// With whom the player trades, or is about to. The offers themselves live in the trade window.
#pragma once
#include <optional>
#include <set>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/items/deal/deal_events.h"

struct DealModel : BaseModel<DealModel> {
  static constexpr int mostItems = 4;  // of one offer

  std::optional<DealPartner> deal_request;  // the latest invitation that waits for an answer
  std::optional<double> partner;            // while a trade runs on the server

  /// The player has invited this one, or accepted his invitation. Its icon waits until it is tapped, so a
  /// trade may begin at any time.
  void expect(double roleId) { expected_.insert(roleId); }
  /// Whether it is expected. It no longer is afterwards.
  bool takeExpected(double roleId) { return expected_.erase(roleId) > 0; }

 private:
  std::set<double> expected_;  // roles
};
