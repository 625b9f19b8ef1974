/*
 * Keeps the missions by id, together with an index by NPC and the id of the main mission, and
 * answers questions from them. A new mission or status goes through store and remove, which keep
 * the three in step and signal the NPC's sign; setListener alone replaces an entry in place.
 * Stored missions are immutable: a change copies one and puts the copy in its place, so a
 * MissionPtr held elsewhere keeps its old state and isStill can compare the two. The public
 * updates announce the list after their changes are made.
 */
#include "gamecore/modules/missions/mission/mission_model.h"

#include "gamecore/config/misc_settings.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/missions/mission/mission_descriptions.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/stores/my_role.h"

using namespace MissionConstant;

namespace {

// Decides where a mission is filed in byNpc_. With target NPC 11 and completing NPC 12, it stands
// under 11 until it is finished and then under 12.
int npcInCharge(const MissionVO& mission) {
  const bool beforeTheEnd = mission.current_status == STATUS_ACCEPT || mission.current_status == STATUS_INDO;
  return beforeTheEnd ? mission.row->targetNpcId : mission.row->completeNpcId;
}

std::vector<MissionPtr> sortMiss(std::vector<MissionPtr> missions) {
  std::ranges::sort(missions, {}, [](const MissionPtr& mission) {
    // The id comes last to break ties, so equal missions keep a fixed order.
    return std::tuple(mission->type, mission->row->sort_type2, mission->id);
  });
  return missions;
}

void announceMissions() {
  Dispatcher::dispatchEvent(EventType::MISSION_LIST_UPDATE, MissionListChange::missions);
}

}  // namespace

// --- What the server says ---

void MissionModel::initMissionList(std::span<const p_mission_info> list) {
  while (!missions_.empty()) remove(missions_.begin()->first);
  // Makes the single announcement for the whole replacement, even when the list is empty.
  updateMissionList({}, list);
}

void MissionModel::updateMissionList(std::span<const int> deleted, std::span<const p_mission_info> updated) {
  // Deleting comes first, so an id named in both lists ends up stored with its new data.
  for (const int id : deleted) remove(id);
  for (const p_mission_info& info : updated) store(info);
  announceMissions();
}

void MissionModel::setStatus(int id, int status) {
  const MissionPtr stored = getMission(id);
  if (!stored) return;
  MissionVO changed = *stored;
  changed.current_status = status;
  // A new status can move the mission to another NPC, so it needs the full store and not a
  // replacement in place.
  store(std::move(changed));
  announceMissions();
}

void MissionModel::setListener(int id, const p_mission_listener& counter) {
  const auto found = missions_.find(id);
  if (found == missions_.end()) return;
  MissionVO changed = *found->second;
  // The one counter replaces the whole list of counters.
  changed.listenerList = {counter};
  makeMissionVO(changed);
  // Status and row are unchanged, so the NPC index and the signs remain valid and store is not
  // needed.
  found->second = std::make_shared<const MissionVO>(std::move(changed));
  announceMissions();
}

void MissionModel::store(const p_mission_info& info) {
  const MissionRow* row = gameconfig::mission[info.id];
  if (!row) return Log::warn("mission", "the mission {} has no row", info.id);
  store(MissionVO{.row = row,
                  .id = row->id,
                  .type = row->type,
                  .current_status = info.current_status,
                  .listenerList = info.listener_list});
}

void MissionModel::store(MissionVO mission) {
  // Both are read here because the mission is moved from further down.
  const int id = mission.id, npc = npcInCharge(mission);
  makeMissionVO(mission);
  // Takes out the old version, which is still filed under the NPC of its old status.
  remove(id);
  if (mission.isMain()) {
    // There is one main mission at a time, so storing another one drops its predecessor.
    remove(mainMissionId_);
    mainMissionId_ = id;
  }
  missions_[id] = std::make_shared<const MissionVO>(std::move(mission));
  byNpc_[npc].insert(id);
  // Comes last, so listeners that ask for the NPC's status get the new one.
  npcSignChanged.emit(npc);
}

void MissionModel::remove(int id) {
  // This pointer keeps the mission alive after the erase, as its NPC is still needed for the index
  // and the signal.
  const MissionPtr mission = getMission(id);
  if (!mission) return;
  if (id == mainMissionId_) mainMissionId_ = 0;
  missions_.erase(id);
  byNpc_[npcInCharge(*mission)].erase(id);
  npcSignChanged.emit(npcInCharge(*mission));
}

// --- Questions ---

bool MissionModel::isStill(const MissionVO& mission) const {
  const MissionPtr now = getMission(mission.id);
  // Progress of the counter does not matter, only presence and status.
  return now && now->current_status == mission.current_status;
}

MissionPtr MissionModel::getMission(int id) const {
  const auto found = missions_.find(id);
  return found == missions_.end() ? nullptr : found->second;
}

bool MissionModel::isSentTo(int mapId) const {
  return std::ranges::any_of(missions_, [mapId](const auto& one) {
    const MissionVO& mission = *one.second;
    return mission.row->model == MODEL_CLEAR_MAP && mission.current_status == STATUS_INDO &&
           mission.counter().value == mapId;
  });
}

std::vector<MissionPtr> MissionModel::getListMission() const {
  std::vector<MissionPtr> all;
  all.reserve(missions_.size());
  for (const auto& [id, mission] : missions_) all.push_back(mission);
  return sortMiss(std::move(all));
}

int MissionModel::getNpcMissionStatus(int npcId) const {
  // Swaps acceptable and running for the comparison only; `best` keeps the real status. An NPC
  // with one mission of each kind shows the acceptable one.
  const auto rank = [](int status) -> int {
    return status == STATUS_ACCEPT ? STATUS_INDO : status == STATUS_INDO ? STATUS_ACCEPT : status;
  };
  int best = 0;
  if (const auto found = byNpc_.find(npcId); found != byNpc_.end()) {
    for (const int id : found->second) {
      // `at` relies on byNpc_ holding only ids that are in missions_, which store and remove
      // ensure.
      const int status = missions_.at(id)->current_status;
      if (rank(status) > rank(best)) best = status;
    }
  }
  return best;
}

std::vector<MissionPtr> MissionModel::getNpcMissionListOfMainAndBranch(int npcId) const {
  std::vector<MissionPtr> waiting;
  if (const auto found = byNpc_.find(npcId); found != byNpc_.end()) {
    for (const int id : found->second) {
      const MissionPtr& mission = missions_.at(id);
      // A running mission has nothing to give or take back at the moment.
      if (mission->current_status == STATUS_INDO) continue;
      if (mission->isMain() || mission->type == MISSION_TYPE_BRANCH) waiting.push_back(mission);
    }
  }
  return sortMiss(std::move(waiting));
}

MissionModel::AutoRun MissionModel::getConfigOfAutoRunMission() {
  // One setting holds both numbers: the level first, then the seconds.
  return {GameUtil::miscNumber("auto_mission_levle_time", 0),
          GameUtil::miscNumber("auto_mission_levle_time", 1)};
}

std::optional<int> MissionModel::autoRunDelay() {
  if (!PlayerGuideModule::getInstance().isAutoRunMainMission) return std::nullopt;
  const AutoRun autoRun = getConfigOfAutoRunMission();
  // The level itself is included. With 30 and 3 in the setting, level 30 waits three seconds and
  // level 31 gets no value.
  return myRole.level <= autoRun.level ? std::optional(autoRun.seconds) : std::nullopt;
}

// The setting names the last level that has arrows: 50 there makes 51 the limit.
int MissionModel::guideLevelLimit() { return GameUtil::miscNumber("auto_mission_guide_level", 0) + 1; }
