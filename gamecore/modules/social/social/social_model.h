// The player's team.
#pragma once
#include <algorithm>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/team.h"

class SocialModel : public BaseModel<SocialModel> {
 public:
  /// The leader first; empty outside a team.
  const std::vector<p_team_role>& getTeamMemberList() const { return members_; }
  void setTeamMemberList(std::vector<p_team_role> members) {
    members_ = std::move(members);
    std::ranges::stable_partition(members_, &p_team_role::is_leader);
    team_member_list.emit();
  }
  Signal<> team_member_list;

 private:
  std::vector<p_team_role> members_;
};
