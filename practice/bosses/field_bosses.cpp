// Field, mutant and ancient bosses, the guide's first boss, and the switches of the notices.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/proto/ancientboss_update.h"
#include "gamecore/proto/boss_notice.h"
#include "gamecore/proto/boss_share_reward.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/provisional/bosses.h"
#include "gamecore/proto/yewaiboss.h"
#include "practice/activities/schedule.h"
#include "practice/bosses/boss_respawns.h"
#include "practice/bosses/boss_rolls.h"
#include "practice/items/loot.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Serves the boss hall's lists, tells the server when bosses come and go, and rewards their
// deaths. For ancient bosses it keeps a shared state by type: deaths of their prey raise a count,
// a full count spawns the boss in one of its lairs, and its own death starts the count afresh. The
// same state brings it back when its map is opened again. Each player's switched-off notices are
// kept apart and sent at login.
constexpr Deeds::Name kKilledFieldBoss = "killedFieldBoss";
constexpr int kBossScoreToken = 1110052;

struct AncientBosses {
  std::map<int, p_ancient_boss> byType;
};
struct MutedBossNotices {
  // Holds the groups that are switched off, so a player with no entry here gets the notices of
  // every group.
  std::map<int, std::set<int>> groupsByType;
};

// --- Field and mutant bosses ---

const YewaiBossVoRow* fieldGroupOf(int typeId) {
  // The first group that lists the type wins; a type in no list gives null, which callers use as
  // the test for a field boss.
  for (const YewaiBossVoRow& group : gameconfig::yewaiBossVO)
    if (std::ranges::count(gameconfig::numbers(group.boss_list), typeId)) return &group;
  return nullptr;
}

p_yewai_boss livingOf(Server& server, const YewaiBossVoRow& group) {
  p_yewai_boss living{group.group_id};
  // A return time of 0 means that the boss is there now, here as in mutantState and
  // listGoldBosses.
  for (const auto& home : gameconfig::homesOf(group))
    if (bossBackAt(server, home.monster) == 0) living.boss_list.push_back(home.monster);
  return living;
}

p_vary_boss mutantState(Server& server, int typeId) {
  const int backAt = bossBackAt(server, typeId);
  return {typeId, backAt == 0, backAt};
}

void announceFieldBoss(Server& server, const BossChanged& boss) {
  // The client gets the group's whole list of living bosses, not just the one that changed. Guide
  // groups are left out, as they are in the hall. The mutant table is checked on its own, so a
  // type in both tables sends both messages.
  if (const auto* group = fieldGroupOf(boss.typeId); group && !group->ismission_fb)
    server.tell(m_yewaiboss_update_toc{boss.alive, livingOf(server, *group)});
  if (gameconfig::varyBossVO[boss.typeId])
    server.tell(m_yewaiboss_update_vary_toc{mutantState(server, boss.typeId)});
}

// Looks at bossType first, so an ordinary monster is dismissed without a search through the lists.
const YewaiBossVoRow* fieldGroupOf(const Monster& monster) {
  return monster.row->bossType ? fieldGroupOf(monster.info.typeid_) : nullptr;
}

void rewardFieldBoss(Server&, const MonsterDied& death) {
  const YewaiBossVoRow* group = fieldGroupOf(death.monster);
  // Private maps are left out, which keeps the guide's boss from giving tokens or starting a roll.
  if (!group || death.map.isPrivate) return;
  p_goods token;
  token.typeid_ = kBossScoreToken;
  death.map.visitFighters(death.monster, [&](Player& fighter) {
    give(fighter, {item(kBossScoreToken)});
    fighter.send(m_boss_share_reward_toc{{token}});
  });
  // The tokens go to the fighters at once, but the drops are thrown for. The killer's category
  // decides for which class they are made.
  startRoll(death.killer, group->rewardsId[death.killer.category()], death.monster.fighters);
}

/// The guide's boss waits in a private map.
const YewaiBossVoRow* guideGroupOn(int mapId) {
  // Only the first home of a group counts, and at(0) demands that a guide group has one.
  for (const YewaiBossVoRow& group : gameconfig::yewaiBossVO)
    if (group.ismission_fb && gameconfig::homesOf(group).at(0).map == mapId) return &group;
  return nullptr;
}

void enterGuideBoss(Player& player, const m_copy_enter_tos& ask) {
  Map& map = openInstance(player, ask.map_id, 10 * kMinute);
  const p_pos start = arrivalOn(map.id);
  // The boss stands three cells off the arrival point on both axes: arriving at (20, 30) puts it
  // at (23, 27). It is spawned before sendTo, so it is there when the player comes.
  map.spawn(gameconfig::homesOf(found(guideGroupOn(map.id)))[0].monster, {start.tx + 3, start.ty - 3}, false)
      ->aggressive = true;
  map.onCleared = [](Player& killer) { killer.map->endIn(8); };
  sendTo(player, map);
}

// --- Ancient bosses ---

p_ancient_boss& ancientState(Server& server, int typeId) {
  // The state is made at first use, so nothing has to be set up for a new server or a new table
  // row. The reference points into the kept map, and changes through it last.
  return server.shared()
      .kept<AncientBosses>()
      .byType.try_emplace(typeId, p_ancient_boss{typeId})
      .first->second;
}

struct AncientLair {
  int mapId = 0;
  MapCell cell;
};

/// The places where it may appear. A group of the cell is a map, then x and y of each place.
std::vector<AncientLair> lairsOf(const AncientBossRow& row) {
  std::vector<AncientLair> lairs;
  for (const std::string_view group : gameconfig::pieces(row.born_pos)) {
    const auto numbers = gameconfig::numbers(group);
    // The numbers 7, 20, 30, 40, 50 give two lairs on map 7, at (20, 30) and (40, 50). An x
    // without its y is dropped.
    for (std::size_t x = 1; x + 1 < numbers.size(); x += 2)
      lairs.push_back(
          {static_cast<int>(numbers[0]), {static_cast<int>(numbers[x]), static_cast<int>(numbers[x + 1])}});
  }
  return lairs;
}

/// On a map that had been closed.
void spawnAncient(Map& map, const AncientBossRow& row) {
  const auto lairs = lairsOf(row);
  // The state remembers the map but not the cell, so the boss comes back at the first lair listed
  // for that map, which need not be where it stood before. The map must be one of the row's lairs,
  // since the result of the search is used as it is.
  map.spawn(row.boss_id, std::ranges::find(lairs, map.id, &AncientLair::mapId)->cell, false);
}

void countForAncient(Server& server, const AncientBossRow& row, int kills) {
  p_ancient_boss& boss = ancientState(server, row.boss_id);
  // State 1 means that the boss is out; kills don't count towards the next one until its death
  // resets the state.
  if (boss.state == 1) return;
  boss.process = static_cast<std::int16_t>(boss.process + kills);
  if (boss.process >= row.total_kill_num) {
    const auto lairs = lairsOf(row);
    // The roll includes both ends, hence size - 1.
    const AncientLair& lair = lairs.at(server.roll(0, static_cast<int>(lairs.size()) - 1));
    // The spawn comes before the state gets its map_id. If this call opens the map, the MapOpened
    // handler doesn't yet see the boss as belonging there and won't spawn a second one.
    server.map(lair.mapId).spawn(row.boss_id, lair.cell, false);
    // The fields not named go back to their defaults, so the count starts from 0 next time.
    boss = {.typeid_ = row.boss_id, .state = 1, .map_id = lair.mapId};
  }
  server.tell(m_ancientboss_update_toc{boss});
}

void followAncients(Server& server, const MonsterDied& death) {
  const int type = death.monster.info.typeid_;
  if (!death.monster.row->bossType) return;
  if (const AncientBossRow* row = gameconfig::ancientBoss[type]) {
    // Assigning a state with the type alone clears the count, the map and the state in one go, and
    // the cleared state is what gets sent. From here on kills count again.
    server.tell(m_ancientboss_update_toc{ancientState(server, type) = {type}});
    // The hall says that all of these fall for certain.
    for (const int piece : dropsFor(death.killer, row->rewardsId[death.killer.category()]))
      dropFor(death.map, death.killer, {.num = 1, .goodstypeid = piece}, cellOf(death.monster.info.pos));
  }
  // This also runs after an ancient boss has died, so it may itself be prey for another.
  for (const AncientBossRow& row : gameconfig::ancientBoss)
    if (std::ranges::count(gameconfig::numbers(row.target_boss_list), type)) countForAncient(server, row, 1);
}

void listHallBosses(Player& player, const m_yewaiboss_info_tos&) {
  m_yewaiboss_info_toc reply;
  for (const YewaiBossVoRow& group : gameconfig::yewaiBossVO)
    if (!group.ismission_fb) reply.boss_list.push_back(livingOf(player.server, group));
  for (const VaryBossVoRow& row : gameconfig::varyBossVO)
    reply.vary_list.push_back(mutantState(player.server, row.boss_id));
  // Asking for the state of a boss that has none yet creates it, so the list has an entry for each
  // row.
  for (const AncientBossRow& row : gameconfig::ancientBoss)
    reply.ancient_list.push_back(ancientState(player.server, row.boss_id));
  player.send(reply);
}

void listGoldBosses(Player& player, const m_gold_boss_info_tos&) {
  m_gold_boss_info_toc reply;
  // Golden bosses have no table of their own and are known by the start of their display name. The
  // state sent is 1 while one is away and 2 while it is there.
  for (const MonsterVoRow& row : gameconfig::monsterVO)
    if (row.bossType && row.displayName.starts_with("黄金"))
      reply.boss_list.push_back(
          {row.typeid_, static_cast<std::uint8_t>(bossBackAt(player.server, row.typeid_) ? 1 : 2)});
  player.send(reply);
}

// --- Notices ---

void sendMutedNotices(Player& player) {
  // A type whose last group was switched on again still has an empty set and sends an empty list.
  for (const auto& [type, groups] : player.kept<MutedBossNotices>().groupsByType) {
    m_boss_notice_list_toc list{.type = static_cast<std::uint8_t>(type)};
    for (const int group : groups) list.group_list.push_back({.id = group});
    player.send(list);
  }
}

void switchBossNotice(Player& player, const m_boss_notice_update_tos& ask) {
  std::set<int>& muted = player.kept<MutedBossNotices>().groupsByType[ask.type];
  // The set is of muted groups, so switching a notice on takes the group out.
  if (ask.state)
    muted.erase(ask.group_id);
  else
    muted.insert(ask.group_id);
  player.send(m_boss_notice_update_toc{ask.type, {ask.group_id, ask.state}});
}

const Answers fieldBosses = {
    on(listHallBosses),
    on(listGoldBosses),
    on(switchBossNotice),
    onIf([](Player&, const m_copy_enter_tos& ask) { return guideGroupOn(ask.map_id) != nullptr; },
         enterGuideBoss),
    whenLoggedIn(sendMutedNotices),
    when(announceFieldBoss),
    when(rewardFieldBoss),
    when([](Player& player, const Killed& kill) {
      // Unlike the rewards, this doesn't ask about private maps or guide groups, so a listed guide
      // boss counts for the mission too.
      if (fieldGroupOf(kill.monster)) did(player, kKilledFieldBoss);
    }),
    when(followAncients),
    // The server's other players hunt their prey too.
    when([](Server& server, const ServerSecond&) {
      // One kill is added to every ancient boss in one second out of five minutes; a boss that
      // needs 12 comes after an hour at the latest, even if nobody hunts. The cast is needed
      // because % takes whole numbers.
      constexpr int betweenKills = 5 * kMinute;
      if (followsSchedule(server) && static_cast<std::int64_t>(server.now()) % betweenKills == 0)
        for (const AncientBossRow& row : gameconfig::ancientBoss) countForAncient(server, row, 1);
    }),
    when([](Server& server, const MapOpened& opened) {
      // A boss that is out belongs to a map that may have been closed meanwhile, so it is put back
      // when that map opens.
      for (const AncientBossRow& row : gameconfig::ancientBoss)
        if (ancientState(server, row.boss_id).map_id == opened.map.id) spawnAncient(opened.map, row);
    }),
    missionsCount(106, kKilledFieldBoss),
    serverCommand("ancient NUMBER [KILLS]",
                  [](Server& server, const Words& words) {
                    const AncientBossRow& row = found(gameconfig::ancientBoss2[words.number(0)]);
                    // Without KILLS the full count is added, which brings the boss at once unless
                    // it is already out.
                    countForAncient(server, row, words.number(1, row.total_kill_num));
                  }),
};

}  // namespace
}  // namespace practice
