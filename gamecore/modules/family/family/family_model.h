// The player's family.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/family.h"
#include "gamecore/stores/my_role.h"

class FamilyModel : public BaseModel<FamilyModel> {
 public:
  /// The map on which families gather chests.
  static bool isInFamilyColectMap() { return GameGlobal.map.mapId == 500000; }

  /// The family's prisoner escort is running.
  bool getYaBiaoSatate() const { return isYaBiaoIng_; }
  void setYaBiaoSatate(bool running) { isYaBiaoIng_ = running; }

  /// The last successful reply about the own family; empty without one.
  const std::optional<m_family_self_toc>& getFamilyData() const { return family_data_; }
  void setFamilyData(std::optional<m_family_self_toc> reply) { family_data_ = std::move(reply); }
  /// 1 the leader, 2 a deputy, and so on down; 10 without a family.
  int getMyTitle() const {
    if (!family_data_) return 10;
    for (const p_family_member_info& member : family_data_->family_info.members)
      if (member.role_id == myRole.role_id) return member.title;
    return 1;
  }

 private:
  std::optional<m_family_self_toc> family_data_;
  bool isYaBiaoIng_ = false;
};
