// The competition of a new server: tiers for reaching a level in one growth system, another one each day.
#pragma once
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/open_competition.h"

class OpenCompetitiveModel : public BaseModel<OpenCompetitiveModel> {
 public:
  struct Tier {
    const OpenCompetitionRow* row;
    int status;
  };

  void setInfo(const m_open_competition_info_toc&);
  /// Claimable, not reached, claimed; each by id.
  const std::vector<Tier>& getTabList() const { return tiers_; }
  std::int64_t getActEndTime() const { return endTime_; }
  std::string_view getActName() const;
  std::string getActIcon() const;
  /// A tier is still to be reached or claimed.
  bool hasNotice() const;

  Signal<> changed;

 private:
  std::vector<Tier> tiers_;
  std::int64_t endTime_ = 0;
};

namespace OpenCompetitive {

/// Whether a row's system is measured in grades alone, without stars.
bool countsGrades(const OpenCompetitionRow&);
/// Where the player stands in it: "3阶5星".
std::string ownStanding(const OpenCompetitionRow&);
/// What a tier's button does: leads to its system, claims, or says that it is claimed. True: the player has
/// gone to the system.
bool act(const OpenCompetitiveModel::Tier&);
void requestInfo();

}  // namespace OpenCompetitive
