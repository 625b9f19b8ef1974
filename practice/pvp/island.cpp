// The cross-server island: the voyage, the daily demon hunt, and the energy that opens the beast temples.
#include "practice/pvp/island.h"

#include <algorithm>

#include "gamecore/config/tables/cross_expmission.h"
#include "gamecore/config/tables/map_transfer_consume.h"
#include "gamecore/proto/cross_beast_temple.h"
#include "gamecore/proto/cross_expmission.h"
#include "gamecore/proto/cross_server.h"
#include "practice/bosses/boss_respawns.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

// Runs two linked loops, one for the player and one shared by the server. A hunt goes from offered
// to hunting to hunted, and collecting its reward offers the next one and adds to the shared
// energy. Full energy opens the temples for three hours, which energyState decides whenever
// somebody asks it. Travel checks, the clock and the pushed messages go through that function, so
// they agree on the status. The map ids are compared as ranges, so the hall and the temples must
// stay consecutive.
constexpr int kLanding = 300001, kTempleHall = 300006, kFirstTemple = 300007, kLastTemple = 300010;
constexpr const char* kHuntReward = "demonHunt";
constexpr int kHuntsADay = 5, kHuntKills = 10, kFullEnergy = 1000;
constexpr int kEnergyPerHunt = kFullEnergy / kHuntsADay;  // a player's own hunts open the temples
constexpr int kTemplesOpenFor = 3 * kHour;
enum HuntStatus { kHuntOffered = 1, kHunting, kHunted, kHuntsDone };
enum EnergyStatus : std::uint8_t { kBeforeTen = 1, kEnergyFilling, kTemplesOpen, kTemplesOver };

struct IslandHunt {
  int status = kHuntOffered, done = 0, kills = 0;
};
// The energy belongs to one day, while the closing time in BeastTemples is kept, because an
// opening may run past midnight. No status has the value 0, so a fresh record makes
// followIslandClock push once.
struct IslandEnergy {
  int amount = 0;
  std::uint8_t told = 0;  // the status that clients know
};
/// They open once a day, and late in the evening for some hours of the next.
struct BeastTemples {
  std::int32_t closeAt = 0;
};
/// In the first two hours everybody keeps to the temple that he entered first.
struct OwnTemple {
  int mapId = 0;  // 0: none yet
};

bool isIslandMap(int id) { return id >= kLanding && id <= kLastTemple; }
const CrossExpmissionRow& huntRow() { return found(gameconfig::cross_expmission[1]); }
IslandEnergy& islandEnergy(Server& server) { return server.shared().today<IslandEnergy>(); }
BeastTemples& beastTemples(Server& server) { return server.shared().kept<BeastTemples>(); }

// --- The hunt ---

void sendHunt(Player& player) {
  const IslandHunt& hunt = player.today<IslandHunt>();
  player.send(
      m_cross_expmission_info_toc{hunt.status, huntRow().id, kHuntsADay, hunt.done, kHuntKills, hunt.kills});
}

// The reward is only set aside here, under kHuntReward. The player picks it up through claimHunt,
// and that in turn calls offerNextHunt.
void endHunt(Player& player) {
  player.today<IslandHunt>().status = kHunted;
  Things reward = thingsOf(player, huntRow().reward2);
  reward.push_back(experience(huntRow().reward1));
  earn(player, {kHuntReward, reward});
}

void doHunt(Player& player, const m_cross_expmission_do_tos& ask) {
  IslandHunt& hunt = player.today<IslandHunt>();
  const bool atOnce = ask.option == 2;
  // A hunt under way can only be finished at once, not started again. Any option other than 2
  // counts as a plain start.
  require(hunt.status == kHuntOffered || (atOnce && hunt.status == kHunting), Error::badRequest);
  if (atOnce) pay(player, thingsOf(player, huntRow().quick_pay));
  // Both arms of the conditional must have type void, hence the cast around the assignment.
  atOnce ? endHunt(player) : void(hunt.status = kHunting);
  sendHunt(player);
}

void claimHunt(Player& player, const m_cross_expmission_fetch_tos& ask) {
  const CrossExpmissionRow& row = huntRow();
  // Without this check an option such as 7 would reach the last arm of the price below and cost
  // nothing, as option 1 does.
  require(ask.option >= 1 && ask.option <= 3, Error::badRequest);
  collect(player, kHuntReward, {}, ask.option,
          {anyGold(ask.option == 3   ? row.three_finish
                   : ask.option == 2 ? row.two_finsh
                                     : 0)});
}

void offerNextHunt(Player& player, const Collected&) {
  IslandHunt& hunt = player.today<IslandHunt>();
  const CrossExpmissionRow& row = huntRow();
  // Leaving out the third value sets kills back to 0 for the next hunt. With done at 3 the new
  // record is offered with 4 done; with done at 4 the test 5 < 5 fails and the day's hunts are
  // over.
  hunt = {hunt.done + 1 < kHuntsADay ? kHuntOffered : kHuntsDone, hunt.done + 1};
  // The count rises by one at a time, so equality gives the extra reward once a day and not after
  // every later hunt.
  if (hunt.done == row.reward_times) give(player, thingsOf(player, row.extra_reward1));
  sendHunt(player);
  addIslandEnergy(player.server, kEnergyPerHunt);
}

// --- The temples ---

m_cross_beast_temple_task_info_toc energyState(Server& server) {
  // Asking for the state can change it: the first call that finds the conditions met opens the
  // temples. followIslandClock calls every second, so energy filled before ten o'clock takes
  // effect at ten without any further kill.
  const IslandEnergy& energy = islandEnergy(server);
  BeastTemples& temples = beastTemples(server);
  const std::int32_t today = midnight(server.now());
  // The opening time is worked back from closeAt. Temples opened at 23:00 close at 02:00, and
  // after midnight that opening counts for the day before, so the new day may still have its own.
  const bool early = server.now() < today + 10 * kHour,
             openedToday = temples.closeAt - kTemplesOpenFor >= today;
  if (!early && energy.amount >= kFullEnergy && !openedToday)
    temples = {static_cast<std::int32_t>(server.now()) + kTemplesOpenFor};
  // The open case must be tested first: at 00:30 it is early as well, yet temples opened at 23:00
  // are still open.
  const EnergyStatus status = server.now() < temples.closeAt ? kTemplesOpen
                              : early                        ? kBeforeTen
                              : openedToday                  ? kTemplesOver
                                                             : kEnergyFilling;
  // The client gets whole percent, rounded down: one hunt's 200 of 1000 gives 20.
  return {status, energy.amount * 100 / kFullEnergy};
}

bool isTemple(int mapId) { return mapId >= kFirstTemple && mapId <= kLastTemple; }
// Temple 300007 has the beast 300007001. tellOfBeast divides by 1000 to get back to the temple, so
// both must change together.
int beastOf(int temple) { return temple * 1000 + 1; }

// Once the temples have closed the last condition holds for every temple, so this says nothing
// about whether they are open. checkIslandTravel tests that separately.
bool mayEnterTemple(Player& player, int mapId) {
  const int own = player.today<OwnTemple>().mapId;
  return own == 0 || own == mapId || player.now() >= beastTemples(player.server).closeAt - kHour;
}

void sendTemples(Player& player) {
  m_cross_beast_temple_map_info_toc info{beastTemples(player.server).closeAt};
  for (int map = kFirstTemple; map <= kLastTemple; ++map)
    info.temple_info.push_back(
        {map, beastOf(map), mayEnterTemple(player, map), bossBackAt(player.server, beastOf(map)) != 0});
  player.send(info);
}

void countIslandKill(Player& player, const Killed& kill) {
  if (!isIslandMap(kill.map.id)) return;
  IslandHunt& hunt = player.today<IslandHunt>();
  if (hunt.status != kHunting) return;
  // The tenth kill ends the hunt before the state is sent, so the client sees the finished status
  // together with the full count. Later kills stop at the status check above.
  if (++hunt.kills >= kHuntKills) endHunt(player);
  sendHunt(player);
}

// --- Travel ---

void sailToIsland(Player& player, const m_cross_server_enter_tos& ask) {
  requireLevel(player, 80, 5);
  requireAlive(player);
  // The reply goes out before the move. The filter in the table below has already limited the
  // request to the landing.
  player.send(m_cross_server_enter_toc{.map_id = ask.map_id, .succ = true});
  sendTo(player, kLanding);
}

void sailHome(Player& player, const m_cross_server_quit_tos& ask) {
  requireAlive(player);
  player.send(m_cross_server_quit_toc{.map_id = ask.map_id, .succ = true});
  sendTo(player, player.role().pos.back_home_map_id);
}

void checkIslandTravel(Player& player, Travelling& journey) {
  // The hall is closed along with the temples.
  if (journey.mapId >= kTempleHall && journey.mapId <= kLastTemple)
    require(energyState(player.server).status == kTemplesOpen, "灵兽圣殿未开启");
  require(!isTemple(journey.mapId) || mayEnterTemple(player, journey.mapId), "两小时内只能进入一个圣殿");
  const auto* trip = gameconfig::mapTransferConsume[journey.mapId];
  // Only a teleport of the kind named in the row costs anything. Journeys without a row, or made
  // another way, pass free of charge.
  if (trip && journey.teleport && journey.changeType == trip->transferType) {
    const bool bound = trip->costType == 1 || trip->costType == 2;  // as the native says
    pay(player, {bound ? boundGold(trip->costNum) : gold(trip->costNum)});
    sendTo(player, trip->map_id, player.server.map(trip->map_id).near(cellOf(arrivalOn(trip->map_id)), 20));
  }
}

void sendIsland(Player& player) {
  if (!player.map || !isIslandMap(player.map->id)) return;
  // The temple is bound on arrival, not in the travel check, so a journey that is refused binds
  // nobody. It must happen before sendTemples, whose entry flags depend on it.
  if (int& own = player.today<OwnTemple>().mapId; own == 0 && isTemple(player.map->id)) own = player.map->id;
  sendHunt(player);
  player.send(energyState(player.server));
  if (player.map->id >= kTempleHall) sendTemples(player);
}

void tellOfBeast(Server& server, const BossChanged& beast) {
  const int temple = beast.typeId / 1000;
  // The second test rejects other monsters with ids in the same thousand, such as 300007002.
  if (!isTemple(temple) || beast.typeId != beastOf(temple)) return;
  for (Player* player : server.clients())
    if (player->map && player->map->id >= kTempleHall && isIslandMap(player->map->id)) sendTemples(*player);
}

/// The client never asks, so what the clock changes is pushed: midnight, ten o'clock, the temples' closing.
void followIslandClock(Server& server, const ServerSecond&) {
  const std::uint8_t status = energyState(server).status;
  // The exchange stores the new status and returns the old one, so a change is pushed once.
  // addIslandEnergy leaves told alone, so an opening that it causes is still followed by the full
  // island state, temple list included.
  if (std::exchange(islandEnergy(server).told, status) == status) return;
  for (Player* player : server.clients()) sendIsland(*player);
}

const Answers island = {
    onIf([](Player&, const m_cross_server_enter_tos& ask) { return ask.map_id == kLanding; }, sailToIsland,
         refusedIn<m_cross_server_enter_toc>),
    onIf([](Player&, const m_cross_server_quit_tos& ask) { return ask.map_id == kLanding; }, sailHome),
    on(doHunt),
    on(claimHunt),
    whenCollected(kHuntReward, offerNextHunt),
    when(countIslandKill),
    when(tellOfBeast),
    when(checkIslandTravel),
    when([](Server&, const MapOpened& opened) {
      if (opened.map.id != kIslandMap) return;
      // One map holds as many monsters as a hunt needs kills.
      for (int i = 0; i < kHuntKills; ++i) opened.map.spawn(monsterOfLevel(80), opened.map.near({24, 53}, 3));
    }),
    whenEntered(sendIsland),
    when(followIslandClock),
    everySecond([](Player& player) {
      // Travel is checked only on the way in, so players still inside at closing time are moved
      // out here.
      if (isIslandMap(player.map->id) && player.map->id >= kTempleHall &&
          energyState(player.server).status != kTemplesOpen)
        sendTo(player, kIslandMap);
    }),
    serverCommand(
        "island-energy THOUSANDTHS",
        [](Server& server, const Words& words) { addIslandEnergy(server, words.number(0, kFullEnergy)); }),
};

}  // namespace

void addIslandEnergy(Server& server, int amount) {
  // Energy beyond full is lost: 900 and another 200 make 1000. The amount is stored before
  // energyState runs, so the addition that fills it can open the temples in the same call.
  islandEnergy(server).amount = std::clamp(islandEnergy(server).amount + amount, 0, kFullEnergy);
  server.tell(energyState(server));
}

}  // namespace practice
