/*
 * Combines what the server has reported about entries, cooldowns and advanced bosses with the
 * config tables and the player's level and grade, to tell which instances and maps are open and
 * what is left in them. Server data is stored in progress_, mapCDList_ and advBosses_, and the
 * queries read it from there, so before the first report the counts and times are 0. The lists of
 * instances and farming maps are built from the tables at their first use and then kept, so the
 * tables must be loaded before that.
 */
#include "gamecore/modules/instances/dungeon/dungeon_model.h"

#include <algorithm>

#include "gamecore/common/calendar.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/stores/my_role.h"

namespace {

// Falls back to a shared default row for a map without one, so that sort keys and grade checks
// need no null test.
const MapServerVoRow& entryRules(int mapId) {
  static const MapServerVoRow none{};
  const auto* row = gameconfig::mapServerVO[mapId];
  return row ? *row : none;
}

// Unlike entryRules, a map without a row counts as out of reach here.
bool reachesMap(int mapId) {
  const auto* map = gameconfig::mapServerVO[mapId];
  return map && map->enter_min_level <= myRole.level && map->enter_min_grade <= myRole.grade;
}

bool hasOpened(const EveryDayFbVoRow& row) { return GameUtil::getFewDaysAfterOpenServer2() >= row.opendays; }

// A row with map 0 stands for the maps of the group named by its type. This goes one level deep:
// rows with map 0 in that other group are skipped.
DungeonModel::FarmingMaps farmingMapsOf(int group) {
  DungeonModel::FarmingMaps maps;
  for (const DabaoFbVoRow* row : gameconfig::dabaoFbVO3[group]) {
    if (row->mapId != 0) {
      maps.push_back(row);
      continue;
    }
    for (const DabaoFbVoRow* other : gameconfig::dabaoFbVO3[row->type])
      if (other->mapId != 0) maps.push_back(other);
  }
  // bestForMyGrade relies on this ascending order of grade; the map id settles ties, so the order
  // is the same each time.
  std::ranges::sort(maps, {}, [](const DabaoFbVoRow* row) {
    return std::pair(entryRules(row->mapId).enter_min_grade, row->mapId);
  });
  return maps;
}

}  // namespace

// The reply packs its goals as flat triples of kind, wanted and killed. 5, 10, 3, 0, 4, 9 gives
// two goals, and the one that wants 4 comes first. An incomplete triple at the end is dropped, and
// goals of equal size keep the order of the reply.
std::vector<MonsterGoal> monsterGoalsOf(const m_copy_enter_toc& reply) {
  constexpr int most = 99999;  // keeps the sums in range
  std::vector<MonsterGoal> goals;
  const auto& list = reply.monster_list;
  for (std::size_t i = 0; i + 2 < list.size(); i += 3)
    goals.push_back({list[i], std::clamp(list[i + 1], 0, most), std::clamp(list[i + 2], 0, most)});
  std::ranges::stable_sort(goals, {}, &MonsterGoal::totalNum);
  return goals;
}

// Replaces all records, so a map absent from the list falls back to 0 entries. Pointers from
// getProgress die here, and no event is raised, unlike in updateCopyProgress.
void DungeonModel::saveCopyProgress(const std::vector<p_copy_progress>& list) {
  progress_.clear();
  for (const p_copy_progress& record : list) progress_[record.map_id] = record;
}

void DungeonModel::updateCopyProgress(const p_copy_progress& record) {
  progress_[record.map_id] = record;
  Dispatcher::dispatchEvent(EventType::UPDATE_DAILY_FUBEN_TIME);
}

// Lowers the stored count by one, never below 0, and raises no event.
void DungeonModel::countEntry(int mapId) {
  constexpr int reported[] = {52102,  520001, 530001, 630003, 640001, 640002, 640003,
                              640004, 640007, 640008, 640009, 640010, 650001};
  // These maps take their count from a server record, so lowering it here too could count one
  // entry twice.
  if (std::ranges::count(reported, mapId) > 0 || isPersonalFB(mapId)) return;
  const auto found = progress_.find(mapId);
  if (found != progress_.end() && found->second.remain_times > 0) --found->second.remain_times;
}

void DungeonModel::setCDMapList(std::vector<int> list) {
  mapCDList_ = std::move(list);
  Dispatcher::dispatchEvent(EventType::UPDATE_BOSS_HALL_TIP_NUM);
}

const p_copy_progress* DungeonModel::getProgress(int mapId) const {
  const auto found = progress_.find(mapId);
  return found == progress_.end() ? nullptr : &found->second;
}

int DungeonModel::getFBRemainNumByMapId(int mapId) const {
  const auto* record = getProgress(mapId);
  return record ? record->remain_times : 0;
}

int DungeonModel::getFBRemainNumByMapId() const {
  int sum = 0;
  for (const EveryDayFbVoRow* row : gameconfig::personalFBVO)
    if (reachesMap(row->mapId)) sum += getFBRemainNumByMapId(row->mapId);
  return sum;
}

int DungeonModel::getFBRecoverTimeByMapId(int mapId) const {
  const auto* record = getProgress(mapId);
  return record ? record->recover_time : 0;
}

int DungeonModel::getCDByMapId(int mapId) const {
  // Steps over pairs, so that a time is never mistaken for a map id: in 101, 5000, 102, 6000 the
  // map 102 gives 6000. The time is returned even when it has passed, so callers compare it with
  // the server time.
  for (std::size_t i = 0; i + 1 < mapCDList_.size(); i += 2)
    if (mapCDList_[i] == mapId) return mapCDList_[i + 1];
  return 0;
}

bool DungeonModel::isPersonalFB(std::optional<int> mapId) {
  const auto* row = gameconfig::everyDayFBVO[mapId.value_or(GameGlobal.map.mapId)];
  return row && row->copyType == CopyType::personalBoss;
}

const DungeonModel::Instances& DungeonModel::getEveryDayFBVO() {
  static const Instances rows(gameconfig::everyDayFBVO2.begin(), gameconfig::everyDayFBVO2.end());
  return rows;
}

std::optional<int> DungeonModel::checkLimitOpenDay(const EveryDayFbVoRow& row) {
  // On a merged server nothing waits for its day; an unset isMerge counts as not merged.
  if (GameGlobal.isMerge.value_or(false) || hasOpened(row)) return std::nullopt;
  return row.opendays;
}

const DungeonModel::Instances& DungeonModel::getCaiLiaoFBVO() {
  static const Instances rows = [] {
    Instances sorted(gameconfig::cailiaoFBVO.begin(), gameconfig::cailiaoFBVO.end());
    std::ranges::stable_sort(sorted, {}, [](auto* row) { return entryRules(row->mapId).enter_min_level; });
    return sorted;
  }();
  return rows;
}

bool DungeonModel::isNotice() const {
  return std::ranges::any_of(getCaiLiaoFBVO(), [this](const EveryDayFbVoRow* row) {
    return reachesMap(row->mapId) && hasOpened(*row) && getFBRemainNumByMapId(row->mapId) > 0;
  });
}

bool DungeonModel::isCaiLiaoMapCanEnter(int mapId) const {
  return isCaiLiaoMapOpen(mapId) && getFBRemainNumByMapId(mapId) > 0;
}

// Measures the level against sweepLevel of the instance's row, not against the map's entry level
// and grade as isNotice does.
bool DungeonModel::isCaiLiaoMapOpen(int mapId) {
  const auto* row = gameconfig::everyDayFBVO[mapId];
  return row && myRole.level >= row->sweepLevel && hasOpened(*row);
}

// A return time still ahead is enough: with none left, a recover time of 1300 at server time 1000
// gives true.
bool DungeonModel::exitCaiLiaoFB() const {
  return std::ranges::any_of(getCaiLiaoFBVO(), [this](const EveryDayFbVoRow* row) {
    return row->sweepLevel <= myRole.level && (getFBRemainNumByMapId(row->mapId) > 0 ||
                                               getFBRecoverTimeByMapId(row->mapId) > GameGlobal.serverTime);
  });
}

const DungeonModel::FarmingMaps& DungeonModel::getXuKongHaiYuVO() {
  static const FarmingMaps maps = farmingMapsOf(223);
  return maps;
}

const DungeonModel::FarmingMaps& DungeonModel::getAnQuanGuaJiVO() {
  static const FarmingMaps maps = farmingMapsOf(1002);
  return maps;
}

const DungeonModel::FarmingMaps& DungeonModel::getVIPGuaJiVO() {
  static const FarmingMaps maps = farmingMapsOf(226);
  return maps;
}

// Needs the ascending order of farmingMapsOf, since a later match overwrites an earlier one. For
// grades 0, 2, 2, 5 and a player of grade 3 the third map wins.
const DabaoFbVoRow* DungeonModel::bestForMyGrade(const FarmingMaps& maps) {
  const DabaoFbVoRow* best = nullptr;
  for (const DabaoFbVoRow* row : maps)
    if (entryRules(row->mapId).enter_min_grade <= myRole.grade) best = row;
  return best;
}

const ShendianRow* DungeonModel::getShenDianData(int hardLv, int sectionId) {
  return gameconfig::temples[hardLv][sectionId];
}

void DungeonModel::updateAdvBossList(std::vector<p_advboss_info> list) {
  advBosses_ = std::move(list);
  // False sorts before true, which puts the living first, and then the type id decides. The signal
  // comes after the sort, so listeners read the finished order.
  std::ranges::sort(advBosses_, {},
                    [](const p_advboss_info& boss) { return std::pair(boss.is_dead, boss.typeid_); });
  advBossListChanged.emit();
}
