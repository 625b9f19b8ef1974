/*
 * Keeps the working state of the arena, the climb and the one-against-one bracket. The arena takes
 * its roster from the records before the fight, then lowers the two team counts as kills and
 * departures come in. The climb picks points by comparing the target floor with the current one,
 * and the bracket is put in order once, when it is stored.
 */
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"

#include <algorithm>
#include <random>

#include "gamecore/config/tables/cross_climb_point.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/chance.h"

// --- The arena ---

void CrossArena::setCrossServerMapInfo(const m_cross_4v4_map_info_toc& record) {
  if (!firstIn_) {
    // An entry names the killer, so the other side loses one: from 3 against 3, a killer of the
    // player's team leaves 3 against 2.
    for (const auto& killer : record.role_list) loseOne(killer.team_id != myTeamId_);
    return;
  }
  info_ = record;
  gone_.clear();
  const auto me = std::ranges::find(record.role_list, myRole.role_id, &p_cross_4v4_map_role::role_id);
  // Without the player on the roster the team is 0, and entries of other teams count as opponents.
  myTeamId_ = me == record.role_list.end() ? 0 : me->team_id;
  myNum_ = static_cast<int>(std::ranges::count(record.role_list, myTeamId_, &p_cross_4v4_map_role::team_id));
  otherNum_ = static_cast<int>(record.role_list.size()) - myNum_;
}

void CrossArena::setTeamNum(double roleId) {
  // The roster is asked first, so strangers do not enter gone_; insert() then fails for a player
  // already counted.
  if (const auto mine = isInMyTeam(roleId); mine && gone_.insert(roleId).second) loseOne(*mine);
}

std::optional<bool> CrossArena::isInMyTeam(double roleId) const {
  const auto entry = std::ranges::find(info_.role_list, roleId, &p_cross_4v4_map_role::role_id);
  if (entry == info_.role_list.end()) return {};
  return entry->team_id == myTeamId_;
}

void CrossArena::loseOne(bool ofMyTeam) {
  int& count = ofMyTeam ? myNum_ : otherNum_;
  count = std::max(count - 1, 0);
}

// --- The climb ---

std::optional<MapCell> CrossClimb::getCorrectPointConfig(int targetMap) const {
  // Floors are keyed from groundMap: map 60812 looks up 2.
  const auto correct = climbPoint.find(GameGlobal.map.mapId - groundMap);
  if (correct == climbPoint.end()) return {};
  const bool up = targetMap > GameGlobal.map.mapId;
  std::vector<MapCell> choices;
  for (const CrossClimbPointRow& row : gameconfig::crossClimbPoint) {
    // Going up keeps the one matching row, going down keeps the others.
    if ((row.id == correct->second) == up) choices.push_back({row.x, row.y});
  }
  // Also guards the modulo below against a size of zero.
  if (choices.empty()) return {};
  static std::minstd_rand dice{freshSeed()};
  return choices[dice() % choices.size()];
}

std::vector<CrossClimb::WayPoint> CrossClimb::getCurAndNextTowerCorrectLineConfig(int targetMap) const {
  std::vector<WayPoint> way;
  if (targetMap > topMap) return way;
  const int here = GameGlobal.map.mapId, step = std::clamp(targetMap - here, -1, 1);
  // Looks one or two floors ahead: from 60812 to 60815 it visits 60813 and 60814, to 60813 that
  // floor alone.
  for (int ahead = 1; ahead <= std::clamp(std::abs(targetMap - here), 1, 2); ++ahead) {
    if (const auto point = getCorrectPointConfig(here + ahead * step))
      way.push_back({here + ahead * step, *point});
  }
  return way;
}

void CrossClimb::setClimbRankInfo(std::vector<p_cross_climb_rank> list) {
  std::ranges::stable_sort(list, {}, &p_cross_climb_rank::rank);
  rankInfo = std::move(list);
}

// --- The contest ---

void CrossContest::setRankPromoteInfo(m_cross_1v1_rank_promote_toc bracket) {
  const std::array stages = {&bracket.promote_sixteen, &bracket.promote_eight, &bracket.promote_four,
                             &bracket.promote_twe, &bracket.promote_one};
  for (std::size_t i = 0; i + 1 < stages.size(); ++i) {
    auto& stage = *stages[i];
    std::ranges::stable_sort(stage, {}, &p_cross_1v1_role::rank_id);
    // Leaves an odd last entry alone and does nothing for an empty stage.
    for (std::size_t first = 0; first + 1 < stage.size(); first += 2) {
      // A pair 7, 9 becomes 9, 7 when the next stage lists 9 but not 7.
      if (std::ranges::count(*stages[i + 1], stage[first].role_id, &p_cross_1v1_role::role_id) == 0)
        std::swap(stage[first], stage[first + 1]);
    }
  }
  rankPromoteInfo = std::move(bracket);
}
