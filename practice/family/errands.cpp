// The supply transport and the demon hunt, both dormant.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_killevil.h"
#include "gamecore/config/tables/family_yunsong.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/provisional/family.h"
#include "practice/family/family.h"
#include "practice/social/teams.h"

namespace practice {
namespace {

// --- The supply transport: the cart is wherever its player is ---

struct SupplyRuns {
  int taken = 0;  // today
};
// Kept apart from the day's count in SupplyRuns. endTime is both the deadline and the sign that a
// cart is on its way.
struct SupplyCart {
  std::int32_t endTime = 0;  // 0: none is on its way
};

void sendSupplyTask(Player& player) {
  player.send(
      m_family_yabiao_info_toc{player.kept<SupplyCart>().endTime,
                               gameconfig::family_yunsong.at(1).time - player.today<SupplyRuns>().taken});
}

// Starts a run, one cart at a time. Both the count and the cart are references into the player's
// records, so they are changed only after every check has passed.
void takeSupplyTask(Player& player, const FamilyYunsongRow& row, SupplyCart& cart) {
  int& taken = player.today<SupplyRuns>().taken;
  require(cart.endTime == 0 && taken < row.time, Error::doneToday);
  require(familyOf(player).info.level >= row.family_level, "帮会等级不足");
  requireLevel(player, 1, row.level);
  // Asked ahead because the contribution is taken before the gold. Otherwise a player short of
  // gold would have lost his contribution when the payment failed.
  require(canPay(player, {anyGold(row.pay)}), Error::gold);
  addContribution(player, -row.gongxian);
  pay(player, {anyGold(row.pay)});
  ++taken;
  cart.endTime = player.now() + 15 * kMinute;
}

// There is no cart on the map to check: the player's own position stands for it, and must be on
// the map of the npc and at most 5 away. The deadline isn't tested here, since followSupplyCart
// clears endTime once it has passed.
void deliverSupplies(Player& player, const FamilyYunsongRow& row, SupplyCart& cart) {
  const NpcBaseVoRow& npc = found(gameconfig::npcBaseVo[10000312]);
  const p_role_pos& place = player.role().pos;
  require(
      cart.endTime != 0 && place.map_id == npc.mapid && distance(place.pos, posOf({npc.xpos, npc.ypos})) <= 5,
      "物资车还没有到达");
  const auto hours = gameconfig::pieces(row.act_time, ',');
  // Seconds since midnight, to compare with the two clock times in act_time. Both ends count: with
  // a window from 72000 to 75600, delivery at 75600 still brings act_reward and at 75601 the
  // ordinary reward.
  const int clock = player.now() - midnight(player.now());
  const auto numbers = gameconfig::numbers(
      gameconfig::clock(hours.at(0)) <= clock && clock <= gameconfig::clock(hours.at(1)) ? row.act_reward
                                                                                         : row.reward);
  // The numbers are pairs of item and amount. An odd one at the end is skipped: with five numbers
  // the pairs at 0 and 2 are given, and 4 + 2 > 5 ends the loop.
  for (std::size_t pair = 0; pair + 2 <= numbers.size(); pair += 2)
    give(player, {item(static_cast<int>(numbers[pair]), numbers[pair + 1])});
  // Ends the run, so the same cart can't be delivered twice.
  cart.endTime = 0;
}

// Runs every second for each player. Until the deadline it reports his own position as the cart's;
// after it the cart is dropped without a reward, and the run stays counted in taken.
void followSupplyCart(Player& player) {
  SupplyCart& cart = player.kept<SupplyCart>();
  if (cart.endTime == 0) return;
  const p_role_pos& place = player.role().pos;
  if (cart.endTime > player.now())
    return player.send(m_family_yabiao_pos_toc{place.map_id, place.pos.tx, place.pos.ty});
  cart.endTime = 0;
  sendSupplyTask(player);
}

// --- The demon hunt ---

constexpr int kHuntMap = 640011, kHuntsADay = 2, kHuntTouch = 13;

// The mission is kept in the form of the message that reports it, so it can be sent as it stands.
struct HuntMission {
  m_family_zhumo_mission_toc record;
};
struct HuntsDone {
  std::uint8_t count = 0;  // today
};

// Use this rather than the kept record itself. The times in the record is only a copy, refreshed
// here from the day's counter, and would otherwise still show an earlier day's hunts.
m_family_zhumo_mission_toc& huntMissionOf(Player& player) {
  m_family_zhumo_mission_toc& mission = player.kept<HuntMission>().record;
  mission.times = player.today<HuntsDone>().count;
  return mission;
}

// The leader and those online in his team. A team id of 0 or less means no team and leaves only
// him; without that test everyone else with the same id would count as his mate.
std::vector<Player*> huntersWith(Player& leader) {
  std::vector<Player*> team = leader.server.online();
  const auto id = leader.role().base.team_id;
  std::erase_if(
      team, [&](Player* other) { return other != &leader && (id <= 0 || other->role().base.team_id != id); });
  return team;
}

void takeHuntMission(Player& player, const m_family_zhumo_mission_tos&) {
  m_family_zhumo_mission_toc& mission = huntMissionOf(player);
  requireLevel(player, 1, 1);
  require(player.map && !player.instance && mission.times < kHuntsADay, Error::doneToday);
  const p_pos target = posOf(player.map->near(cellOf(player.role().pos.pos), 6));
  // The right side is built in full before it is assigned, so the times read from the old record
  // carries over into the new one.
  mission = {.succ = true,
             .is_leader = true,
             .map_id = player.map->id,
             .monster_id = player.map->newId(),
             .tx = target.tx,
             .ty = target.ty,
             .times = mission.times,
             .max_times = kHuntsADay};
  player.send(mission);
}

/// The next companion without a team answers the call.
void recruitHunter(Player& player, const m_family_zhumo_zhaomu_tos&) {
  for (Player* companion : player.server.companions())
    if (teamOf(*companion).empty()) return joinTeam(player, *companion);
  refuse("暂时无人响应招募");
}

void showHuntPanel(Player& player, const m_monster_touch_tos&) {
  m_family_zhumo_panel_toc panel;
  // Each band that starts at or below the player's grade overwrites the one before, so the last
  // one stays. This needs the table in rising order: for grade 45 and bands from 1, 30 and 60, the
  // band from 30 is shown.
  for (const FamilyKillevilRow& band : gameconfig::family_killevil)
    if (band.grade_min <= player.grade())
      panel.grade_min = static_cast<std::uint8_t>(band.grade_min),
      panel.grade_max = static_cast<std::uint8_t>(band.grade_max);
  for (Player* hunter : huntersWith(player))
    panel.member_info.push_back({hunter->map == player.map, hunter->grade() >= 1,
                                 hunter->today<HuntsDone>().count < kHuntsADay, hunter->name()});
  player.send(panel);
}

void finishHunt(Player& killer) {
  // Counted before huntMissionOf is called, because that copies the counter into the record sent
  // below.
  ++killer.today<HuntsDone>().count;
  m_family_zhumo_mission_toc& mission = huntMissionOf(killer);
  killer.send(m_family_zhumo_challenge_result_toc{true, killer.now() + 5});
  // With two hunts a day, the first leaves times at 1 and the mission stands. The second makes it
  // 2, which clears succ, so that enterHunt refuses until a new mission is taken.
  const bool wasLast = mission.times >= kHuntsADay;
  if (wasLast) mission.succ = false;
  killer.send(mission);
  if (wasLast) killer.send(m_family_zhumo_leave_toc{});
}

/// Whoever has come to the leader may go with him.
bool mayFollowIntoHunt(Player& hunter, Player& leader) {
  constexpr int near = 12;
  // The map is compared first, as a distance between cells of different maps means nothing.
  return hunter.map == leader.map && hunter.role().fight.hp > 0 && !hunter.instance &&
         distance(hunter.role().pos.pos, leader.role().pos.pos) <= near &&
         hunter.today<HuntsDone>().count < kHuntsADay;
}

/// That of a team mate who is there or on his way; or null.
Map* openHunt(Player& player) {
  for (const Player* hunter : huntersWith(player))
    if (Map* hunt = hunter->instance; hunt && hunt->id == kHuntMap && hunt->monstersAlive() > 0) return hunt;
  return nullptr;
}

void enterHunt(Player& player, const m_family_zhumo_enter_tos&) {
  constexpr int demon = 64001101;
  require(huntMissionOf(player).succ, Error::badRequest);
  requireOpenGround(player);
  // Joins the team's running hunt rather than opening a second one.
  if (Map* open = openHunt(player)) return sendTo(player, *open);
  Map& map = openInstance(player, kHuntMap, 10 * kMinute);
  map.spawn(demon, map.near(cellOf(arrivalOn(kHuntMap)), 4), false);
  // Both handlers are set before anyone is sent in, so that the first to arrive gets the message
  // with the end time too.
  map.onEnter = [](Player& entrant) { entrant.send(m_family_zhumo_enter_toc{demon, entrant.map->endTime}); };
  map.onCleared = finishHunt;
  // The followers are chosen before the leader travels. mayFollowIntoHunt compares their map and
  // place with his, and these no longer fit once he has left.
  std::vector<Player*> hunters = huntersWith(player);
  std::erase_if(hunters, [&](Player* one) { return one == &player || !mayFollowIntoHunt(*one, player); });
  sendTo(player, map);
  // Companions are sent along at once. The others are only asked, and come in through
  // followIntoHunt when they set out for the hunt map.
  for (Player* hunter : hunters)
    hunter->isCompanion() ? sendTo(*hunter, map)
                          : hunter->send(m_family_zhumo_gather_toc{.map_id = kHuntMap});
}

/// A player who has been asked to follow his leader agrees.
void followIntoHunt(Player& player, const Travelling& journey) {
  // Other journeys are none of its business, nor is a player who has no map or is already on the
  // hunt map.
  if (journey.mapId != kHuntMap || !player.map || player.map->id == kHuntMap) return;
  Map* open = openHunt(player);
  // The hunt may have ended, or the player used up his day, between the call and his answer.
  require(open && player.today<HuntsDone>().count < kHuntsADay, "诛魔已经结束");
  sendTo(player, *open);
}

const Answers familyErrands = {
    on([](Player& player, const m_family_yabiao_info_tos&) { sendSupplyTask(player); }),
    on([](Player& player, const m_family_yabiao_do_tos& ask) {
      (ask.op_type == 1 ? takeSupplyTask : deliverSupplies)(player, gameconfig::family_yunsong.at(1),
                                                            player.kept<SupplyCart>());
      // Sent after taking and after delivering alike, so the client sees the new deadline and the
      // runs left.
      sendSupplyTask(player);
    }),
    everySecond(followSupplyCart),
    on(takeHuntMission, refusedIn<m_family_zhumo_mission_toc>),
    onIf([](Player&, const m_monster_touch_tos& ask) { return ask.status == kHuntTouch; }, showHuntPanel),
    on(enterHunt),
    when(followIntoHunt),
    on(recruitHunter),
    on([](Player& player, const m_family_zhumo_gather_tos&) {
      const p_role_pos& place = player.role().pos;
      for (Player* hunter : huntersWith(player))
        if (hunter != &player)
          hunter->isCompanion()
              ? bringTo(*hunter, player)
              : hunter->send(m_family_zhumo_gather_toc{place.map_id, place.pos.tx, place.pos.ty});
    }),
};

}  // namespace
}  // namespace practice
