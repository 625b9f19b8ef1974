// The guardian gods, whose health the whole family wears down.
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "practice/bosses/shared_bosses.h"
#include "practice/family/family.h"
#include "practice/fight.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

// Keeps one list of guardians for each family and week, whose health the blows of its members
// lower together. A challenge opens a private map with a monster that starts at the health left,
// and the wounds dealt there are taken off the shared health through hurtGuardian. When a guardian
// falls, the next locked one opens and the online members are told. Sweeps and the daily blows of
// members without a character take the same way. The list must be fetched through guardiansOf,
// which renews it when the week has changed. Rewards and lost challenges are counted for each
// player.
constexpr int kGuardianMap = 230001, kGuardianChallenges = 3;
enum GuardianStatus : std::uint8_t { kGuardianLocked, kGuardianOpen, kGuardianCleared };

// Kept by the week like the guardians themselves, so that a guardian who is back can be claimed
// again.
struct GuardianRewards {
  Claimed claimed;
  int lost = 0;  // challenges that the server has lost, to be repeated
};
struct GuardianFight {
  // 0 until challengeGuardian has set it; wounds are ignored as long as it is.
  int fbId = 0;
};

std::int32_t guardianHealth(int fbId) {
  return static_cast<std::int32_t>(gameconfig::monsterVO.at(gameconfig::sharefml_boss.at(fbId).boss_id).hp);
}

std::vector<p_share_boss_info>& guardiansOf(Server& server, Family& family) {
  auto& guardians = family.guardians;
  const int week = weekOfDay(dayNumber(server.now()));
  // Stores the present week and compares it with the former one in a single step. A new week drops
  // health, ranks and statuses at once, and with them whatever refers into the list.
  if (std::exchange(family.guardiansWeek, week) != week) guardians.clear();
  if (!guardians.empty()) return guardians;
  for (const SharefmlBossRow& row : gameconfig::sharefml_boss)
    guardians.push_back({.fb_id = row.fb_id, .hp = guardianHealth(row.fb_id)});
  // The others keep their default status until hurtGuardian opens them, one for each that falls.
  guardians[0].status = kGuardianOpen;
  return guardians;
}

p_share_boss_info& guardianOf(Player& player, int fbId) {
  auto& guardians = guardiansOf(player.server, familyOf(player));
  const auto guardian = std::ranges::find(guardians, fbId, &p_share_boss_info::fb_id);
  require(guardian != guardians.end(), Error::noSuchRow);
  return *guardian;
}

std::int16_t guardianChallengesLeft(Player& player) {
  // Three a day, and the lost ones on top: with two used and one lost, 3 - 2 + 1 = 2 are left.
  return static_cast<std::int16_t>(kGuardianChallenges - totalToday(player, "familyGuardian") +
                                   player.thisWeek<GuardianRewards>().lost);
}

/// The list reply or the update, which have the same fields.
template <class Reply>
void sendGuardians(Player& player) {
  // A copy, because the reward status and the own rank differ from player to player and mustn't
  // get into the family's list.
  std::vector<p_share_boss_info> guardians = guardiansOf(player.server, familyOf(player));
  for (p_share_boss_info& guardian : guardians) {
    guardian.reward_status = player.thisWeek<GuardianRewards>().claimed.contains(guardian.fb_id);
    for (const p_share_boss_rank& rank : guardian.top_ranks)
      if (rank.role_id == player.id()) guardian.my_rank = rank.rank_id;
  }
  const std::int16_t left = guardianChallengesLeft(player);
  // The time of the next midnight, when the challenges are renewed, or 0 while none is missing.
  player.send(Reply{left, kGuardianChallenges,
                    left < kGuardianChallenges ? midnight(player.now()) + 24 * kHour : 0, guardians});
}

void hurtGuardian(Server& server, Family& family, p_share_boss_info& guardian,
                  const p_family_member_info& fighter, std::int64_t blow) {
  if (guardian.status != kGuardianOpen) return;
  // Capped at the health left, so that it ends at exactly 0 and the ranks count real damage: a
  // blow of 500 against 120 counts as 120. The comparison is made in 64 bits, so a huge blow
  // doesn't overflow.
  const auto damage = static_cast<std::int32_t>(std::min<std::int64_t>(blow, guardian.hp));
  addDamage(guardian.top_ranks, fighter.role_id, fighter.role_name, damage);
  if ((guardian.hp -= damage) > 0) return;
  guardian.status = kGuardianCleared;
  // The first locked one in the order of the table. `guardian` must belong to this same list.
  const auto next = std::ranges::find(family.guardians, kGuardianLocked, &p_share_boss_info::status);
  if (next != family.guardians.end()) next->status = kGuardianOpen;
  for (Player* member : onlineMembers(server, family)) sendGuardians<m_sharefml_boss_update_toc>(*member);
}

void hurtGuardian(Player& player, int fbId, std::int64_t blow) {
  hurtGuardian(player.server, familyOf(player), guardianOf(player, fbId), memberOf(player), blow);
}

/// The members whom nobody plays fight too. Six of them bring down four guardians in a week.
void letOthersFight(Server& server, const ServerNewDay&) {
  if (weekday(server.now()) == 1) return;  // the guardians have just come back
  for (Family& family : allFamilies(server)) {
    auto& guardians = guardiansOf(server, family);
    for (const p_family_member_info& member : family.info.members) {
      // Looked up anew for each member, as the blow before may have felled one guardian and opened
      // the next.
      const auto open = std::ranges::find(guardians, kGuardianOpen, &p_share_boss_info::status);
      if (open == guardians.end() || server.characters.find(member.role_id)) continue;
      // A tenth of the full health, whatever is left of it: six members take six tenths in a day.
      hurtGuardian(server, family, *open, member, guardianHealth(open->fb_id) / 10);
    }
  }
}

const SharefmlBossRow& useGuardianChallenge(Player& player, int fbId) {
  require(guardianOf(player, fbId).status == kGuardianOpen, "请先通关之前的BOSS");
  require(guardianChallengesLeft(player) > 0, "挑战次数不足");
  const SharefmlBossRow& row = found(gameconfig::sharefml_boss[fbId]);
  // A repeated challenge isn't counted again and brings no second entry reward. It lowers the
  // number left by one all the same, since `lost` is part of that sum.
  if (int& lost = player.thisWeek<GuardianRewards>().lost; lost > 0) {
    --lost;
    return row;
  }
  did(player, "familyGuardian");
  give(player, thingsOf(player, row.enter_reward));
  return row;
}

void challengeGuardian(Player& player, const m_sharefml_boss_enter_tos& ask) {
  // Opened before the challenge is used, so that a refusal here costs none.
  Map& map = openInstance(player, kGuardianMap, kMinute);
  const SharefmlBossRow& row = useGuardianChallenge(player, ask.fb_id);
  payForRun(player, map.id);
  map.state<GuardianFight>().fbId = row.fb_id;
  // The monster starts with what the family has left of the guardian, not with the health from its
  // table.
  map.spawn(row.boss_id, map.near(cellOf(arrivalOn(kGuardianMap)), 4), false)->info.hp =
      guardianOf(player, row.fb_id).hp;
  map.onEnter = [id = row.fb_id](Player& entrant) {
    entrant.send(m_sharefml_boss_enter_toc{id, entrant.map->endTime});
  };
  // Shows the shared health, which mates in maps of their own lower at the same time.
  map.onSecond = [id = row.fb_id](Map& map) { showHealthLeft(map, guardianOf(*map.players.front(), id).hp); };
  map.onCleared = [](Player& killer) {
    endRun(killer, kGuardianMap);
    killer.map->endIn(5);
  };
  sendGuardians<m_sharefml_boss_update_toc>(player);
  sendTo(player, map);
}

// The family must have cleared the guardian and the player must have the level. Whether he fought
// himself isn't asked.
void claimGuardian(Player& player, const m_sharefml_boss_reward_tos& ask) {
  const bool cleared = guardianOf(player, ask.fb_id).status == kGuardianCleared;
  const SharefmlBossRow& row = found(gameconfig::sharefml_boss[ask.fb_id]);
  requireLevel(player, row.pass_reward_level, row.pass_reward_grade);
  claim(player, player.thisWeek<GuardianRewards>().claimed, row.fb_id, cleared,
        thingsOf(player, row.pass_reward));
  player.send(m_sharefml_boss_reward_toc{row.fb_id, 1});
}

void deliverGuardians(Player& player) {
  claimReached(gameconfig::sharefml_boss,
               [&](const SharefmlBossRow& row) { claimGuardian(player, {row.fb_id}); });
}

const Answers familyGuardians = {
    on([](Player& player, const m_sharefml_boss_list_tos&) {
      sendGuardians<m_sharefml_boss_list_toc>(player);
    }),
    on(challengeGuardian),
    when([](Player& player, const Wounded& wound) {
      if (!player.map || player.map->id != kGuardianMap) return;
      // The monster's own health falls in the fight; this takes the same damage off the family's
      // guardian.
      if (const int id = player.map->state<GuardianFight>().fbId) hurtGuardian(player, id, wound.damage);
    }),
    on([](Player& player, const m_sharefml_boss_sweep_tos& ask) {
      require(player.role().attr.tequan_vip > 0, "开通至尊特权即可一键扫荡");
      // One blow as strong as the player's total power, for the same challenge that a fight would
      // cost.
      hurtGuardian(player, useGuardianChallenge(player, ask.fb_id).fb_id, totalPower(player));
      player.send(m_sharefml_boss_sweep_toc{});
      sendGuardians<m_sharefml_boss_update_toc>(player);
    }),
    on(claimGuardian),
    when([](Player& player, const EntryReturned& entry) {
      // The entry was counted when the fight began, so it is made good here instead of taking it
      // off the day's total.
      if (entry.mapId == kGuardianMap) ++player.thisWeek<GuardianRewards>().lost;
    }),
    whenDayEnds([](Player& player) {
      if (weekday(player.now()) == kSunday) deliverGuardians(player);  // on Monday they are back
    }),
    when([](Player& player, const LeavingFamily&) { deliverGuardians(player); }),
    when(letOthersFight),
};

}  // namespace
}  // namespace practice
