/*
 * Decides whether one player may strike another and keeps the PK points that kills cost. The
 * chosen mode is stored in the role, but a map can force another one, which is written into the
 * looks; whySpared reads the player as he appears on the map. Points rise through countPlayerKill
 * and go again minute by minute or for gold. These changes pass through setPkPoints, which also
 * shows the new looks.
 */
#include "practice/pvp/pk.h"

#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/proto/role2.h"
#include "practice/rules.h"
#include "practice/skills/innate.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

// Clients send these numbers, and choosePkMode accepts them up to otherFamilies, so the order
// matters.
enum PkMode { peace, everybody, otherTeams, otherFamilies, murderers, otherCamp };
constexpr int kProtected = 19412, kSameFamily = 19419;
constexpr int kYellowName = 100, kPointsOfAKill = 50;

bool isModeFree(Player& player) {
  const MapServerVoRow* map = gameconfig::mapServerVO[player.role().pos.map_id];
  // A map without a row, or with a negative mode, leaves the choice to the player.
  return !map || map->force_pk_mode < 0;
}

void choosePkMode(Player& player, const m_role2_pkmodemodify_tos& ask) {
  require(ask.pk_mode <= otherFamilies, Error::badRequest);
  require(isModeFree(player), "本地图不能切换攻击模式");
  player.role().base.pk_mode = ask.pk_mode;
  player.send(m_role2_pkmodemodify_toc{.succ = true, .pk_mode = ask.pk_mode});
  showLooks(player);
}

/// The chosen mode comes back on the next map.
void imposePkMode(Player& player, const Looks& looks) {
  const MapServerVoRow* map = gameconfig::mapServerVO[player.role().pos.map_id];
  if (map && map->force_pk_mode >= 0) looks.role.pk_mode = static_cast<std::uint8_t>(map->force_pk_mode);
}

void setPkPoints(Player& player, int points) {
  setAttribute(player, Change::pk_points, points);
  showLooks(player);
}

void clearPkPoints(Player& player, const m_role2_pkpoint_clean_tos&) {
  const int points = player.role().base.pk_points;
  require(points > 0, "当前PK值为零");
  pay(player, {gold(points)});
  setPkPoints(player, 0);
  player.send(m_role2_pkpoint_clean_toc{.price = points});
}

void forgivePkPoint(Player& player) {
  const int points = player.role().base.pk_points;
  if (points > 0 && player.now() % kMinute == 0) setPkPoints(player, points - 1);
}

const Answers pkRules = {
    when(imposePkMode),
    on(choosePkMode, refusedIn<m_role2_pkmodemodify_toc>),
    on(clearPkPoints),
    everySecond(forgivePkPoint),
    command("pk POINTS", [](Player& player, const Words& words) { setPkPoints(player, words.number(0)); }),
};

}  // namespace

int whySpared(Player& attacker, Player& other) {
  const p_map_role mine = onMap(attacker), theirs = onMap(other);
  // An id of 0 means none, so two players without a team don't spare each other.
  const auto among = [](auto my, auto his, int code) { return my != 0 && my == his ? code : 0; };
  switch (mine.pk_mode) {
    case peace:
      return kProtected;
    case otherTeams:
      return among(mine.team_id, theirs.team_id, kProtected);
    case otherFamilies:
      return among(mine.family_id, theirs.family_id, kSameFamily);
    case otherCamp:
      return among(mine.battle_team, theirs.battle_team, kProtected);
  }
  return 0;
}

void countPlayerKill(Player& killer, Player& victim) {
  did(killer, Deeds::killedPlayer);
  // Killing somebody with 100 points or more costs nothing. The deed above is counted in any case.
  if (!isModeFree(killer) || victim.role().base.pk_points >= kYellowName) return;
  if (skillLevel(killer, InnateSkill::mercy) > 0) return;  // of the benevolent's ring
  // Two such kills take a clean name from 0 to 100, where its bearer may himself be killed without
  // cost.
  setPkPoints(killer, killer.role().base.pk_points + kPointsOfAKill);
  killer.send(m_role2_kill_toc{victim.id(), victim.name()});
}

}  // namespace practice
