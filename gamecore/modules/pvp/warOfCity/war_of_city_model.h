// The castellan, who leads the family that won the city siege: votes for and against, and the experience that
// players gain by staying near the statue.
#pragma once
#include <map>
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/provisional/pvp.h"

class WarOfCityModel : public BaseModel<WarOfCityModel> {
 public:
  static constexpr int votesPerDay = 10, highestStar = 10;
  enum SiegeOperation { signUp = 1, claimReward };

  // --- Votes ---
  void setCastellanData(const m_activity_worship_get_toc& record);
  void setUpdateVoteData(const m_activity_worship_vote_toc& vote);
  void setStarData(const m_activity_worship_star_toc& record);
  /// With the later votes and stars folded in; `exp` is what the next vote pays.
  const m_activity_worship_get_toc& getCastellanData() const { return castellanData_; }
  int getRemainCount() const { return remainingVotes_; }
  bool isMaxStar() const { return castellanData_.star >= highestStar; }
  struct Rates {
    int support = 0, oppose = 0;  // percent; both 0 without any vote
  };
  Rates rates() const;
  Signal<> updateInfoData, updateStarData;
  Signal<> castellanChanged;  // who it is, or how he looks, may have changed

  Watched<int> paoDianTotal;  // the experience of the current stay

  // --- The siege ---
  std::optional<m_siege_info_toc> siegeInfo;
  bool hideSwingFlag = true;  // on the page of the office holders

  // --- Worship. Kind 1 is the castellan; the first player of a class is that class + 1. ---
  void setWorshipData(const m_worship_info_toc& record);
  std::vector<int> getCanWorshipType() const;
  /// How often that kind may still be worshipped today.
  int getLeftWorshipByType(int kind, bool evenIfAbsent = false) const;
  /// Of how many kinds any is left.
  int getLeftWorshipType() const;

 private:
  m_activity_worship_get_toc castellanData_{.siege_money = 100, .star = 1, .exp = 100};
  int remainingVotes_ = votesPerDay;
  std::map<int, int> worship_;
};
