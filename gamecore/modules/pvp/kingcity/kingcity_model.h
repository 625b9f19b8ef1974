// The siege of the royal city, in which families fight for its palace.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/activity_siege.h"

struct KingcityModel : BaseModel<KingcityModel> {
  static constexpr int activityId = 57, cityMap = 105310;
  static constexpr std::uint8_t paidEntry = 1;  // the other ways into the palace are its two gates

  bool isInActivity() const { return siegeInfo.activity_finish_time > GameGlobal.serverTime; }
  /// The king first; empty while no family holds the city.
  std::vector<p_role_style> getMemberList() const;
  /// Of the next siege: "03月05日  20:00:00".
  std::string getOpenDate() const;
  /// Until the server's first siege: 0 on its day, negative afterwards.
  static int daysToFirstSiege();

  m_activity_siege_info_toc siegeInfo;
  m_activity_siege_family_toc family;
};
