// The cross-server battles, all dormant: three against three, the contest of one against one, the chest map
// and the climb.
#pragma once
#include <map>
#include <optional>
#include <set>

#include "gamecore/config/map_ids.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/grid.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/records/unsent.h"

/// The two teams in the arena of a 3v3 match.
class CrossArena {
 public:
  /// Until the fight begins a record is the roster. Later ones list who has scored a kill.
  void setCrossServerMapInfo(const m_cross_4v4_map_info_toc& record);
  void beginFight() { firstIn_ = false; }
  /// Counts a player who has left, once: the fallen are gone before they leave for good, and who has lost his
  /// line may come back and fall.
  void setTeamNum(double roleId);
  /// Empty for a player who is not on the roster.
  std::optional<bool> isInMyTeam(double roleId) const;

  const m_cross_4v4_map_info_toc& getCrossServerMapInfo() const { return info_; }
  int getMyTeamNum() const { return myNum_; }
  int getOtherTeamNum() const { return otherNum_; }

 private:
  void loseOne(bool ofMyTeam);

  m_cross_4v4_map_info_toc info_;
  double myTeamId_ = 0;
  int myNum_ = 0, otherNum_ = 0;
  std::set<double> gone_;
  bool firstIn_ = true;
};

/// A tower of floors, on each of which one of eight points leads up.
struct CrossClimb {
  static constexpr int groundMap = 60810, topMap = 60830;
  struct WayPoint {
    int mapid = 0;
    MapCell point;
  };

  bool isCrossCrossLine() const { return !climbPoint.empty(); }
  /// The point of the current floor that leads up, or for any other target a wrong one, which leads down.
  std::optional<MapCell> getCorrectPointConfig(int targetMap) const;
  /// The next one or two points on the way to that floor.
  std::vector<WayPoint> getCurAndNextTowerCorrectLineConfig(int targetMap) const;
  void setClimbRankInfo(std::vector<p_cross_climb_rank> list);

  std::map<int, int> climbPoint;             // by floor: the row of crossClimbPoint that leads up
  std::vector<p_cross_climb_rank> rankInfo;  // by rank
  int beforeJumpMapId = 0;
  bool isGuideFlag = false;
};

struct CrossContest {
  /// Sorts each stage into its pairs, with the one who went on first.
  void setRankPromoteInfo(m_cross_1v1_rank_promote_toc bracket);

  std::map<int, std::vector<p_cross_1v1_role>> rankInfo;  // by the type of ranking
  m_cross_1v1_rank_promote_toc rankPromoteInfo;
  m_cross_1v1_state_toc state;
  m_cross_1v1_notify_toc noticeMsg;
  m_cross_1v1_pk_info_toc pkInfo;
  m_cross_1v1_reward_info_toc rewardInfo;
  m_cross_1v1_result_toc resultInfo;
  m_cross_1v1_promote_lose_toc loseInfo;
};

struct CrossServerModel : BaseModel<CrossServerModel> {
  static constexpr int arenaMap = MapId::trioArena, chestMap = MapId::chestArena, honorScore = 6,
                       lowestLevel = 120;
  enum TeamType : std::uint8_t { soloTeam = 1, fullTeam = 4 };
  enum class SignUpMode { closed, team, single };

  const p_cross_4v4_team& myTeam() const { return teamInfo.self_team; }
  bool hasTeam(TeamType type) const { return myTeam().team_id != 0 && myTeam().team_type == type; }
  void clearClimbInfo() { climb = {}; }

  m_cross_4v4_team_info_toc teamInfo;
  SignUpMode signUpMode = SignUpMode::closed;  // of the sign-up window
  CrossArena arena;
  m_cross_collect_info_toc collectInfo;
  int chestCamp = 0;  // 1 or 2
  CrossContest contest;
  CrossClimb climb;
};
