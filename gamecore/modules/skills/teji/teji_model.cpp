#include "gamecore/modules/skills/teji/teji_model.h"

#include <algorithm>
#include <set>

#include "gamecore/common/heroes.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/log/log.h"
#include "gamecore/stores/my_role.h"

void TejiModel::updateSkillList(std::vector<p_teji_skill> list) {
  std::set<int> listed;
  std::erase_if(list, [&](const p_teji_skill& skill) {
    return !getMissionConfig(skill.skill_id, 1) || skill.skill_status > active ||
           !listed.insert(skill.skill_id).second;
  });
  std::ranges::sort(list, {}, [](const p_teji_skill& skill) {
    return std::tuple(skill.skill_status != activating, skill.skill_status,
                      getMissionConfig(skill.skill_id, 1)->id);
  });
  skill_status_list = std::move(list);
  updateSkillStatus.emit();
  checkNotice();
}

void TejiModel::updateMissionInfo(const Mission& mission) {
  if (mission.hero_seq >= missions_.size())
    return Log::warn("teji", "a mission of a hero {} who can't exist", mission.hero_seq);
  missions_[mission.hero_seq] = mission;
  updateMission.emit(mission);
  checkNotice();
}

std::vector<p_teji_skill> TejiModel::getSkillList(int tab) const {
  const int category = HeroModel::getCategoryByThreeRoleTabBarIndex(tab);
  std::vector<p_teji_skill> skills = skill_status_list;
  std::erase_if(skills, [=](const p_teji_skill& skill) { return skill.category != category; });
  return skills;
}

int TejiModel::getSkillStatus(int skillId) const {
  const auto skill = std::ranges::find(skill_status_list, skillId, &p_teji_skill::skill_id);
  return skill == skill_status_list.end() ? int{notStarted} : skill->skill_status;
}

const TejiModel::Mission* TejiModel::getMissionInfo(int tab, int skillId) const {
  const std::optional<Mission>& mission = missions_.at(tab - 1);
  return mission && mission->skill_id == skillId ? &*mission : nullptr;
}

const TejiRow* TejiModel::getMissionConfig(int skillId, int missionId) {
  return gameconfig::tejiMissions[skillId][missionId];
}

bool TejiModel::hasTask() const {
  return std::ranges::any_of(missions_,
                             [](auto& mission) { return mission && mission->mission_status == running; });
}

void TejiModel::checkNotice() {
  has_notice = false;
  if (!GameUtil::checkSystemOpen("teji")) return;
  const std::array<bool, 3> now = {waitsForPlayer(1), waitsForPlayer(2), waitsForPlayer(3)};
  has_notice = std::ranges::count(now, true) > 0;
  if (std::exchange(all_notices, now) == now) return;
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "skill");
  notice.emit(has_notice);
}

bool TejiModel::waitsForPlayer(int tab) const {
  const auto skills = getSkillList(tab);
  if (skills.empty()) return false;
  const p_teji_skill& first = skills.front();
  // Only a player who has never had a mission is pointed to the first one.
  if (first.skill_status == notStarted)
    return myRole.grade >= getMissionConfig(first.skill_id, 1)->openGrade &&
           std::ranges::none_of(missions_, [](auto& mission) { return mission.has_value(); });
  const Mission* mission = getMissionInfo(tab, first.skill_id);
  return first.skill_status == activating && mission && mission->mission_status != running;
}
