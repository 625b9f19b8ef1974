// The farming maps and idle maps, which are public, and the map of the advanced bosses.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/config/tables/jj_boss.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/advboss_fb.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

// Charges travellers to the farming maps and stocks those maps when they open. A journey to the
// advanced bosses opens a private map with the day's first boss instead, free of charge. There the
// player may summon another boss, and that summon, not the entry, is the try that counts: it opens
// a run through `payForRun`, the summoned boss's death ends it, and `EntryReturned` gives the try
// back if the map is lost before.
constexpr int kAdvancedBossMap = 890001, kMostSummons = 10;

/// Those of the dark palace are entered through an NPC's dialogue.
bool isFarmingMap(int mapId) { return mapId > 810000 && mapId < 820000 && gameconfig::dabaoFbVO[mapId]; }

/// What the entry panels ask for. Those for VIPs and for month cards ask for nothing else, though the VIPs'
/// map is also a floor of the rebirth temple, to which an NPC lets others in.
void payForFarming(Player& player, int mapId) {
  constexpr int monthCardMaps = 248, vipMap = 810005;
  const MapServerVoRow& rules = gameconfig::mapServerVO.at(mapId);
  if (mapId == vipMap) return require(player.vip() >= rules.enter_super_vip_level, "VIP等级不足，无法进入");
  if (gameconfig::dabaoFbVO.at(mapId).npcActionType == monthCardMaps)
    return require(player.role().attr.yueka_vip > 0, "月卡会员才能进入该地图!");
  // The ticket is paid outright and not recorded as a run, because these maps are public and have
  // no run that could be lost.
  requireMapRules(player, mapId);
  const auto ticket = gameconfig::numbers(rules.enter_cost_item);
  if (ticket.size() == 2) pay(player, {item(static_cast<int>(ticket[0]), ticket[1])});
}

void stockFarmingMap(Server&, const MapOpened& opened) {
  Map& map = opened.map;
  // Hears of every map that opens, so the others must be left out here.
  if (!isFarmingMap(map.id)) return;
  map.costsEntry = true;
  const int type = monsterOfLevel(gameconfig::mapServerVO.at(map.id).enter_min_level);
  const p_pos start = arrivalOn(map.id);
  // A square of four by four, 4 tiles apart, around the arrival point: the offsets are -6, -2, 2
  // and 6. Number 5 stands at -2, -2.
  for (int i = 0; i < 16; ++i) map.spawn(type, {start.tx - 6 + i % 4 * 4, start.ty - 6 + i / 4 * 4});
}

// --- The advanced bosses ---

struct AdvancedSummons {
  // Used twice, once for the player's own day and once for the day of the whole server.
  int made = 0;
};

const JjBossRow& advancedBossesOfToday(Server& server) {
  const int day = server.serverDay();
  // The first seven days have a row each. After them the rows repeat weekly: day 20, on a weekday
  // numbered 2, takes row 9.
  return found(gameconfig::jjBoss[day <= 7 ? day : 7 + weekday(server.now())]);
}

void sendAdvancedBosses(Player& player) {
  m_advboss_fb_boss_info_toc reply;
  // The dead are listed too, with the flag set, so the client can show them as beaten.
  for (const Monster& boss : player.map->monsters) reply.boss.push_back({boss.row->typeid_, !boss.alive});
  player.send(reply);
}

void spawnAdvancedBoss(Map& map, std::string_view entry) {
  // A boss's number and then its two coordinates. `at` throws if one is missing.
  const auto boss = gameconfig::numbers(entry);
  map.spawn(static_cast<int>(boss.at(0)), {static_cast<int>(boss.at(1)), static_cast<int>(boss.at(2))},
            false);
}

void enterAdvancedBosses(Player& player) {
  // Checked before the map is opened. No entry is taken here, so he may come back as often as the
  // rules let him.
  requireMapRules(player, kAdvancedBossMap);
  Map& map = openTimedInstance(player, kAdvancedBossMap, sendAdvancedBosses);
  spawnAdvancedBoss(map, gameconfig::pieces(advancedBossesOfToday(player.server).zhhBossId).at(0));
  map.onKill = [&map](Player& fighter, Monster& boss) {
    // The summoned boss was spawned last. Killing the first one while it lives therefore leaves
    // the run open. Without a summon the first boss is the last in the list, and `endRun` finds
    // nothing to end.
    if (&boss == &map.monsters.back()) endRun(fighter, map.id);  // the summoned one, if there is one
    sendAdvancedBosses(fighter);
  };
  sendTo(player, map);
}

void summonAdvancedBoss(Player& player, const m_advboss_fb_summon_tos& ask) {
  require(player.map && player.map->id == kAdvancedBossMap, Error::badRequest);
  // May be -1 when yesterday's summon was returned after midnight, which leaves one more for
  // today.
  require(player.today<AdvancedSummons>().made <= 0, Error::doneToday);
  const JjBossRow& row = advancedBossesOfToday(player.server);
  const auto grades = gameconfig::numbers(row.level);
  // The place of the grade in the list is also the place of its boss. With grades 6, 8 and 10,
  // asking for 8 takes the second boss.
  const auto grade = std::ranges::find(grades, ask.level);
  require(grade != grades.end(), Error::badRequest);
  did(player, "summonedAdvancedBoss");
  ++player.today<AdvancedSummons>().made;
  ++player.server.shared().today<AdvancedSummons>().made;
  // Costs nothing, but records the run. Without it a lost map would raise no `EntryReturned`, and
  // the summon would be gone.
  payForRun(player, kAdvancedBossMap);
  spawnAdvancedBoss(*player.map, gameconfig::pieces(row.zhhBossId).at(grade - grades.begin()));
  player.send(m_advboss_fb_summon_toc{});
  sendAdvancedBosses(player);
}

const Answers farmingMaps = {
    when([](Player& player, const Travelling& journey) {
      // Moving within the same map isn't an entry and must not be charged.
      if (!player.map || journey.mapId == player.map->id) return;
      if (isFarmingMap(journey.mapId)) payForFarming(player, journey.mapId);
      if (journey.mapId == kAdvancedBossMap) enterAdvancedBosses(player);
    }),
    when(stockFarmingMap),
    on(summonAdvancedBoss, refusedIn<m_advboss_fb_summon_toc>),
    when([](Player& player, const EntryReturned& entry) {
      // Only a run that `useEntry` didn't count is a summon. The try goes back to the player; the
      // server's total stays.
      if (!entry.isCounted && entry.mapId == kAdvancedBossMap) --player.today<AdvancedSummons>().made;
    }),
    on([](Player& player, const m_advboss_fb_info_tos&) {
      player.send(m_advboss_fb_info_toc{
          .id = static_cast<std::uint8_t>(advancedBossesOfToday(player.server).number),
          .my_summon_times = player.today<AdvancedSummons>().made <= 0,
          .summon_times = static_cast<std::uint8_t>(player.server.shared().today<AdvancedSummons>().made),
          .max_times = kMostSummons});
    }),
};

}  // namespace
}  // namespace practice
