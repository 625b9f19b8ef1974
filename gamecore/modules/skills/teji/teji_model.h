// Secret skills: extra skills of each class, which a character earns by five missions each and then
// activates. Tabs are the three characters, 1 the main role.
#pragma once
#include <array>
#include <optional>
#include <vector>

#include "gamecore/config/tables/teji.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/teji.h"

class TejiModel : public BaseModel<TejiModel> {
 public:
  enum SkillStatus { notStarted, activating, active };
  enum MissionStatus { running = 0, allDone = 2 };
  using Mission = m_teji_skill_mission_info_toc;

  void updateSkillList(std::vector<p_teji_skill> list);
  void updateMissionInfo(const Mission& mission);
  Signal<> updateSkillStatus;
  Signal<const Mission&> updateMission;
  Signal<int> activated;  // the skill

  /// The one being activated first, the active ones last.
  std::vector<p_teji_skill> getSkillList(int tab) const;
  int getSkillStatus(int skillId) const;
  /// The character's mission, if it is one of this skill.
  const Mission* getMissionInfo(int tab, int skillId) const;
  static const TejiRow* getMissionConfig(int skillId, int missionId);
  /// Some mission is running.
  bool hasTask() const;

  void checkNotice();
  bool hasNotice() const { return has_notice; }
  const std::array<bool, 3>& allNotice() const { return all_notices; }
  Signal<bool> notice;

 private:
  bool waitsForPlayer(int tab) const;

  std::vector<p_teji_skill> skill_status_list;
  std::array<std::optional<Mission>, 3> missions_;  // the newest of each character
  std::array<bool, 3> all_notices = {};
  bool has_notice = false;
};
