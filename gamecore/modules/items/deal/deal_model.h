// With whom the player trades, or is about to. The offers themselves live in the trade window.
#pragma once
#include <cstdint>
#include <map>
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/items/deal/deal_events.h"

struct DealModel : BaseModel<DealModel> {
  static constexpr int mostItems = 4;  // of one offer

  std::optional<DealPartner> deal_request;  // the latest invitation that waits for an answer
  std::optional<double> partner;            // while a trade runs on the server

  /// The player has invited this one, or accepted his invitation: a trade may begin within a minute.
  void expect(double roleId) { expected_[roleId] = GameGlobal.serverTime + 60; }
  /// Whether it is expected. It no longer is afterwards.
  bool takeExpected(double roleId) {
    const auto until = expected_.extract(roleId);
    return until && until.mapped() >= GameGlobal.serverTime;
  }

 private:
  std::map<double, std::int64_t> expected_;  // until when, in server time
};
