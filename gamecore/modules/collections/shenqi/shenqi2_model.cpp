/*
 * Holds the player's progress with the second generation of artifacts and answers what can be
 * fetched or activated. Messages from the server are checked against the tables as they are filed,
 * and each public change then emits one signal. The questions build on one another: the mission
 * list is sorted so that its first entry alone tells whether a reward waits or everything is
 * fetched.
 */
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"

#include <algorithm>

#include "gamecore/common/system_open.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/stores/my_role.h"

bool ShenQi2Model::isOpen(bool silent) {
  return GameUtil::isOpenSystem(ArtifactSystem::secondGeneration, "裁决之路", silent);
}

void ShenQi2Model::setInfo(const m_shenqi_mission_info_toc& info) {
  activated_.clear();
  missions_.clear();
  for (const int id : info.shenqi_list) fileArtifact(id);
  for (const p_achievement& mission : info.mission_list) fileMission(mission);
  // Emitted once, after both sets are complete, so that no listener sees half of the new state.
  updateInfo.emit();
}

void ShenQi2Model::addShenqiID(int id) {
  fileArtifact(id);
  updateInfo.emit();
}

void ShenQi2Model::updateMission(const p_achievement& mission) {
  fileMission(mission);
  updateInfo.emit();
}

int ShenQi2Model::getShowShenQiIndex() const {
  // Takes the artifacts as activated in order: with 3 active it is the fourth. The cap keeps it on
  // the last one when all are active.
  return std::min(static_cast<int>(activated_.size()) + 1, getShenQiTotalNumber());
}

std::vector<ShenQiMission> ShenQi2Model::getMissions(int sort) const {
  const ShenqiVo2Row* artifact = getShenQiByIndex(sort);
  if (!artifact) return {};
  std::vector<ShenQiMission> list;
  for (const ShenqiMissionRow* row : gameconfig::shenqi_mission2[artifact->need_classify]) {
    const auto told = missions_.find(row->id);
    // An activated artifact shows full progress whatever the server last said of its missions.
    if (isJiHuoShenQi(artifact->shenqi_id))
      list.push_back({row, row->max_progress, ShenQiMission::fetched});
    else
      list.push_back(told == missions_.end() ? ShenQiMission{row} : told->second);
  }
  // False sorts before true, so complete missions lead; the state then puts running (0) before
  // fetched (2), and the row id settles ties.
  std::ranges::sort(list, {}, [](const ShenQiMission& mission) {
    return std::tuple(mission.state != ShenQiMission::complete, mission.state, mission.row->id);
  });
  return list;
}

bool ShenQi2Model::isCanJiHuoShenQi(int sort) const {
  const std::vector<ShenQiMission> list = getMissions(sort);
  // Fetched missions sort last, so a fetched one in front means that all are. The list of an
  // activated artifact looks the same, hence the last test; its row exists, as the list is not
  // empty.
  return !list.empty() && list.front().state == ShenQiMission::fetched &&
         !isJiHuoShenQi(getShenQiByIndex(sort)->shenqi_id);
}

bool ShenQi2Model::isNotices() const {
  const int sort = getShowShenQiIndex();
  const ShenqiVo2Row* artifact = getShenQiByIndex(sort);
  // Only the artifact to work on is examined, and the row is tested before its level is read.
  if (!isOpen() || !artifact || artifact->open_level > myRole.level) return false;
  const std::vector<ShenQiMission> list = getMissions(sort);
  return (!list.empty() && list.front().state == ShenQiMission::complete) || isCanJiHuoShenQi(sort);
}

int ShenQi2Model::getPowerTotalCount() const {
  int power = 0;
  // at() finds every id, because fileArtifact() admits none without a row.
  for (const int id : activated_) power += gameconfig::shenqiVO2.at(id).combat_power;
  return power;
}

void ShenQi2Model::dealOldShenQi(std::span<const p_shenqi_info> list) {
  oldShenQiList_.clear();
  for (const p_shenqi_info& info : list) oldShenQiList_.insert(info.shenqi_id);
}

bool ShenQi2Model::checkOpenOldShenQi(int id) const {
  constexpr std::pair<int, int> forerunners[] = {
      {50001, 20000}, {50002, 40000}, {50004, 90000}, {50005, 70000}, {50006, 100000}};
  // For example 50001 asks for 20000 in the old list. An id outside the table, such as 50003,
  // gives false.
  for (const auto& [second, first] : forerunners)
    if (second == id) return oldShenQiList_.contains(first);
  return false;
}

void ShenQi2Model::fileArtifact(int id) {
  if (!gameconfig::shenqiVO2[id]) return Log::warn("shenqi", "unknown artifact {}", id);
  activated_.insert(id);
}

void ShenQi2Model::fileMission(const p_achievement& mission) {
  const auto rows = gameconfig::shenqi_mission2[mission.classify_id];
  // The server names a mission by group and event, but it is stored under the id of its row, by
  // which getMissions() looks it up.
  const auto row = std::ranges::find(rows, mission.achieve_id, &ShenqiMissionRow::eventID);
  // Rejecting states above fetched keeps the cast below within the enum.
  if (row == rows.end() || mission.reward_status > ShenQiMission::fetched)
    return Log::warn("shenqi", "unknown mission {}/{} or state {}", mission.classify_id, mission.achieve_id,
                     mission.reward_status);
  missions_.insert_or_assign(
      (*row)->id,
      ShenQiMission{*row, mission.cur_progress, static_cast<ShenQiMission::State>(mission.reward_status)});
}
