/*
 * Builds the list of fights that tests can enter and win. The way in and the deed are both steps,
 * functions that act on a running game, and bigger steps are joined from small ones. Some act as
 * the client would, by requests and buttons, while others change the practice server's state
 * directly, as striking and gathering do. The fights come from the table of daily instances, the
 * table of timed activities and a list written by hand; `allFights` joins them and fills in the
 * deed where none is given. Several steps throw when they can't do their part, so that a broken
 * way in isn't taken for a fight without pay.
 */
#include "tests/endings/fights.h"

#include <fmt/format.h>

#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/monster_wave.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_stone_maze.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/escort_prisoner.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/halloffame_fb.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/pk_mirror.h"
#include "gamecore/proto/provisional/family.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/proto/sharefml_boss.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/proto/td.h"
#include "gamecore/proto/team_boss.h"
#include "gamecore/scene/elements/monster.h"
#include "practice/fight.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"
#include "practice/skills/targets.h"

namespace {

using Step = Fight::Step;

// --- Steps ---

/// One after the other, with a moment between them.
template <class... Steps>
Step inTurn(Steps... steps) {
  // The fold over the comma runs the steps from left to right, with a second after each, the last
  // one included. They are copied into the closure, so the result may outlive the arguments.
  return [=](WholeClient& game) { ((steps(game), game.pass(1)), ...); };
}

/// As if the player's client had asked for this.
template <class Request>
Step asking(Request request) {
  // The request is kept by value and can be asked again whenever the step is run. The three
  // seconds let the answer and what follows from it reach the client before the next step.
  return [=](WholeClient& game) { game.onServer().ask(request), game.pass(3); };
}

Step commanding(std::string line) {
  return [=](WholeClient& game) {
    // A refused command would otherwise go unnoticed, and the fight would go on from a situation
    // that was never set up.
    if (!game.server().command(line)) throw std::runtime_error("refused: " + line);
    game.pass(1);
  };
}

Step waiting(double seconds) {
  return [=](WholeClient& game) { game.pass(seconds); };
}

Step goingTo(int mapId, MapCell cell = {}) {
  return [=](WholeClient& game) { practice::sendTo(game.onServer(), mapId, cell), game.pass(3); };
}

void strikeDownAll(WholeClient& game) {
  practice::Player& player = game.onServer();
  if (!player.map) throw std::runtime_error("on no map");
  // The foes are collected before the first is struck, so that a death which changes the map's
  // list can't disturb the loop over it.
  std::vector<practice::Monster*> foes;
  for (practice::Monster& monster : player.map->monsters)
    if (monster.alive && practice::isFoe(monster, player)) foes.push_back(&monster);
  for (practice::Monster* foe : foes) {
    // The wound is passed as an int, which ends near 2.1e9. A foe with 5e12 health is first cut to
    // 1e9 and then takes a wound of exactly 1e9, which leaves him nothing.
    foe->info.hp = std::min(foe->info.hp, 1e9);
    practice::wound(*foe, player, static_cast<int>(foe->info.hp), 0);
    practice::killIfSpent(*player.map, *foe, player, 0);
  }
  game.pass(0.3);
}

/// A fight whose foes come one after the other.
Step strikingDown(int times, double pause) {
  return [=](WholeClient& game) {
    // `strikeDownAll` itself lets 0.3 seconds pass, which add to the pause. Foes that appear
    // during the pause are struck in the next turn.
    for (int i = 0; i < times; ++i) strikeDownAll(game), game.pass(pause);
  };
}

void gather(WholeClient& game, int typeId) {
  // Skips the walk and the wait at the thing, and reports the end of the gathering at once. The
  // order matters: what is given is what `end.yield` holds after `happen` has returned.
  practice::Gathered end{.typeId = typeId};
  practice::happen(game.onServer(), end);
  practice::give(game.onServer(), end.yield);
  game.pass(0.5);
}

// --- Instances ---

/// Some of them ask for a card.
Fight instance(const EveryDayFbVoRow& row) {
  constexpr int sealValley = 2, crystals = 8;
  // The map id is copied, so the step doesn't depend on the row. Both cards are set on the player
  // before he asks, and they stay set afterwards, which a comparison of fortunes has to allow for.
  const auto enter = [id = row.mapId](WholeClient& game) {
    p_role_attr& attr = game.onServer().role().attr;
    attr.yueka_vip = attr.tequan_vip = 1;
    asking(m_copy_enter_tos{id})(game);
  };
  const Fight fight{fmt::format("instance{}", row.mapId), "instances/copies.cpp", enter};
  if (row.copyType == sealValley) {
    // One strike per wave of the table: the pause of 2.7 and the 0.3 seconds within
    // `strikeDownAll` make three seconds from one to the next.
    const auto waves = static_cast<int>(gameconfig::wavesOfMap[row.mapId].size());
    return {fight.name, "bosses/guard_instance.cpp", enter,
            inTurn(asking(m_td_start_tos{}), strikingDown(waves, 2.7))};
  }
  if (row.copyType == crystals)
    return {fight.name, "bosses/crystal_instances.cpp", enter, [](WholeClient& game) {
              // Here nobody is struck down: the five kinds are gathered once each, from 53000101
              // to 53000105.
              for (int kind = 53000101; kind <= 53000105; ++kind) gather(game, kind);
            }};
  return fight;
}

// --- Timed activities ---

void climbTheMaze(WholeClient& game) {
  commanding("maze")(game);
  // Six changes, for the floors 1 to 6. The direction is read from the client's model anew on each
  // floor, after the pause in `asking` has given the model time to follow the last change.
  for (int floor = 1; floor < 7; ++floor) {
    const int way = ShiMuMiShiModel::getInstance().taskData->direction;
    asking(m_activity_stone_maze_change_tos{static_cast<std::uint8_t>(way)})(game);
  }
}

void escortThePrisoner(WholeClient& game) {
  game.press("自动押送");
  // Success is read from the screen, and the wait is bounded, so an escort that gets stuck ends in
  // an exception instead of a test that hangs. The timed activity and the family's escort share
  // this step.
  if (!game.until([] { return WholeClient::sees("押送成功"); }, 120))
    throw std::runtime_error("no prisoner has arrived");
}

Fight activity(const ActivityRow& row) {
  constexpr int escort = 25, ghoul = 32, maze = 33, lastSurvivor = 37, temple = 39;
  // These two steps suit most rows: the activity is started by command, and then joined by the
  // request that carries its id. Rows that need something else replace `enter` or `win` below.
  const Step start = commanding(fmt::format("start {} 300", row.id)),
             join = asking(m_activity_join_tos{static_cast<std::int16_t>(row.id)});
  Fight fight{fmt::format("activity{}", row.id), "activities/schedule.cpp", inTurn(start, join)};
  if (row.id == escort) {
    // This one isn't joined by request. The player goes to the activity's map himself, and asks
    // for the prisoner from there, so the place has to come before the request.
    fight.enter = inTurn(start, goingTo(row.actMapId, {100, 32}), asking(m_escort_prisoner_start_tos{}));
    fight.win = escortThePrisoner;
  }
  if (row.id == ghoul || row.id == lastSurvivor)
    fight.win = inTurn(waiting(20), strikeDownAll);  // they come later
  if (row.id == maze) fight.win = climbTheMaze;
  if (row.id == temple) fight.besides = {"item 1261334"};  // tokens, which are worth something only there
  return fight;
}

/// Families enter theirs in a way of their own. Of the others one is for votes, two pay by the second, one is
/// entered as an instance, and of two nothing is known.
bool isFought(const ActivityRow& row) {
  constexpr int ofFamilies = 2, others[] = {29, 34, 57, 75, 40, 54};
  return row.actType != ofFamilies && std::ranges::count(others, row.id) == 0;
}

// --- What is entered in a way of its own ---

void enterGradeBoss(WholeClient& game) {
  // Two grades share a map: 1 and 2 give 620007, 3 and 4 give 620008, and from 13 on it stays at
  // 620013. The clamp keeps higher grades within these seven maps.
  const int map = 620007 + std::clamp((game.onServer().grade() - 1) / 2, 0, 6);
  Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_ENTER, map);
  game.pass(3);
}

void robAMiner(WholeClient& game) {
  // The miners are looked up among the client's elements, so he has to be on their map, and the
  // client has to have had time to show them.
  goingTo(720001)(game);
  // Asks one miner after the other until a request has brought him into an instance. No time
  // passes within the loop, so this shows as soon as `ask` returns; without the check he would go
  // on asking from inside the fight.
  for (const Monster& miner : ElementsManager::getAll<Monster>())
    if (!game.onServer().instance)
      game.onServer().ask(m_mirror_mining_rob_tos{static_cast<std::int32_t>(miner.mdata.monsterid)});
  game.pass(3);
}

/// From the valley to the collector, twice.
void bringChests(WholeClient& game) {
  // The jump brings him to the collector with the chest he has just gathered, and the two seconds
  // let it be handed in before the next one is gathered.
  for (int chest = 0; chest < 2; ++chest) {
    gather(game, 500000101);
    practice::jumpTo(game.onServer(), {50, 46});
    game.pass(2);
  }
}

std::vector<Fight> otherFights() {
  constexpr int scroll = 20000702, treasureMap = 1110037, potion = 24000101;
  // Each family fight joins for itself, since the fights are played apart from each other and none
  // can build on what another has done.
  const Step joinFamily = commanding("family 1");
  return {
      {"sharedBoss", "bosses/shared_bosses.cpp", asking(m_sharesrv_boss_enter_tos{101})},
      {"guideBoss", "bosses/field_bosses.cpp", asking(m_copy_enter_tos{900005})},
      {.name = "teamBoss",
       .rules = "bosses/team_bosses.cpp",
       .enter = inTurn(asking(m_team_boss_create_tos{1}), asking(m_team_boss_op_tos{7, 1}),
                       asking(m_team_boss_op_tos{4, 1})),
       .items = {scroll}},
      {"gradeBoss", "bosses/grade_bosses.cpp", enterGradeBoss},
      {.name = "temple",
       .rules = "instances/temple.cpp",
       .enter = asking(m_common_fb_enter_tos{520001}),
       .items = {scroll}},
      {"advancedBoss", "instances/farming.cpp", asking(m_map_change_map_tos{890001})},
      {"tower", "missions/tower.cpp",
       inTurn(commanding("tower 4"), asking(m_sanjie_tower_enter_tos{.layer = 5}))},
      // Afterwards the player goes on farming.
      {.name = "idleStage",
       .rules = "idle/stages.cpp",
       .enter = inTurn(commanding("stage 12"), asking(m_auto_hang_fb_enter_tos{1}), commanding("stage 12"),
                       asking(m_auto_hang_checkpoint_start_tos{})),
       .besides = {"exp", "silver", fmt::format("item {}", potion)}},
      {"ladderMission", "idle/dormant.cpp", asking(m_halloffame_fb_enter_tos{201})},
      {"nearbyFight", "pvp/nearby.cpp", asking(m_pk_mirror_challenge_tos{900008})},
      {"ladderFight", "pvp/ladder.cpp", inTurn(asking(m_mirror_race_match_tos{}), waiting(10))},
      {"robbery", "pvp/mine.cpp", robAMiner},
      {.name = "treasureRoom",
       .rules = "pvp/treasure_room.cpp",
       .enter = inTurn(goingTo(300002, {43, 51}), asking(m_copy_enter_tos{300003})),
       .win = asking(m_cross_box_room_open_tos{1}),
       .items = {treasureMap},
       .besides = {"item 1110322"}},  // the day's bait
      {"trioMatch", "pvp/trio_match.cpp",
       inTurn(asking(m_cross_4v4_team_create_tos{1}), asking(m_cross_4v4_team_ready_tos{}), waiting(6)),
       commanding("win-fight")},
      {"forbiddenLand", "family/forbidden_land.cpp",
       inTurn(joinFamily, asking(m_family_forbidden_fb_add_team_tos{}),
              asking(m_family_forbidden_fb_start_tos{}), waiting(6)),
       strikingDown(2, 1)},
      {"familyGuardian", "family/guardians.cpp", inTurn(joinFamily, asking(m_sharefml_boss_enter_tos{201}))},
      {"familyHunt", "family/errands.cpp",
       inTurn(joinFamily, asking(m_family_zhumo_mission_tos{}), asking(m_family_zhumo_enter_tos{}))},
      {"familyFloors", "family/activities.cpp",
       inTurn(joinFamily, commanding("family-start 2 300"), asking(m_activity_join_tos{49}))},
      {"familyGathering", "family/activities.cpp",
       inTurn(joinFamily, commanding("family-start 3 300"), asking(m_activity_join_tos{36})), bringChests},
      {"familyEscort", "family/escort.cpp",
       inTurn(joinFamily, goingTo(100002, {66, 96}), commanding("family-start 4 400"),
              asking(m_family_escort_prisoner_start_tos{})),
       escortThePrisoner},
      {"chestMap", "pvp/cross_battles.cpp", asking(m_cross_server_enter_tos{12004}),
       [](WholeClient& game) { gather(game, 20000031); }},
  };
}

}  // namespace

std::vector<Fight> allFights() {
  std::vector<Fight> all = otherFights();
  // `insert` reports true for the first row of a kind, so that row stands for all the others with
  // the same `copyType`.
  std::set<int> kinds;
  for (const EveryDayFbVoRow& row : gameconfig::everyDayFBVO)
    if (kinds.insert(row.copyType).second) all.push_back(instance(row));
  std::set<std::string_view> names;  // some run twice a day
  // `isFought` is asked first, so a row that is left out doesn't take the name away from a later
  // one that is fought. The views point into the table's own rows, not into copies.
  for (const ActivityRow& row : gameconfig::activity)
    if (isFought(row) && names.insert(row.actName).second) all.push_back(activity(row));
  // Callers run `win` without looking whether there is one, and an empty function would throw.
  for (Fight& fight : all)
    if (!fight.win) fight.win = strikeDownAll;
  return all;
}
