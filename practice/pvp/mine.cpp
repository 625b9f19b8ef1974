// The mine: a hired miner digs for half an hour. The miners of the others, rivals and players, may each be
// robbed once a day.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mirror_mining.h"
#include "gamecore/config/tables/mirror_mining_upgrade.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/records/map.h"
#include "practice/attributes.h"
#include "practice/instances/copies.h"
#include "practice/missions/gathering.h"
#include "practice/pvp/rivals.h"

namespace practice {
namespace {

// isInMine tests the floors 720001 to 720005 as one range. The miners stand on the first floor,
// and the map of the robbery duels lies outside the range.
constexpr int kMineMap = 720001, kLowestFloor = 720005, kRobberyMap = 720000, kMinerKind = 17,
              kBlessPerFailure = 10;
// A run has status 0 while no miner is hired, then kDigging, then kDug until the yield is
// collected, which brings it back to 0.
constexpr std::uint8_t kDigging = 1, kDug = 2;
constexpr std::size_t kMostRobLogs = 20;

struct MiningRun {
  std::uint8_t quality = 1, status = 0;
  std::int32_t start = 0, end = 0, bless = 0;
  std::int16_t upgrades = 0;
  // The amount robbed and the log of attempts. It is emptied with the rest of the run when the
  // yield is collected.
  m_mirror_mining_finish_toc losses;
};
struct MiningDay {
  std::int16_t hired = 0;
  std::set<double> robbed;  // whose miners
  // The id put into robbed last, so that a returned entry can take out that very one.
  double lastRobbed = 0;
};
/// From where the player has come into the mine.
struct WayToMine {
  int mapId = 0;
  p_pos pos;
};
// State of the mine map. ownerOfMiner looks a monster id up here, so an entry has to be added or
// removed together with its miner on the map.
struct RivalMiners {
  std::map<int, int> owners;    // by monster id: a place among the rivals
  std::map<double, int> hired;  // by role id: the monster id of a player's own miner
};

bool isInMine(int mapId) { return mapId >= kMineMap && mapId <= kLowestFloor; }
// Turns false once the status is kDug. The player's own second and that of the map both ask, and
// this keeps a shift from being finished twice.
bool isShiftOver(const MiningRun& run, double now) { return run.status == kDigging && run.end <= now; }

// Limits and prices such as max_dig_times or need_bless are read from the row of quality 1,
// whatever the quality of the miner.
const MirrorMiningRow& minerRow(int quality = 1) { return found(gameconfig::mirror_mining[quality]); }
// Places 0 to 3 give the qualities 4, 3, 2 and 1, and place 4 begins again with 4.
std::uint8_t qualityOfRival(int place) { return static_cast<std::uint8_t>(4 - place % 4); }

/// Column 1 of the cells is what is dug, column 2 what a robber takes.
Things minerYield(int quality, std::size_t column) {
  Things things;
  // A cell holds an item id, the amount dug and the amount robbed. One of another length, or with
  // nothing in the wanted column, is left out, so the two columns can give lists of different
  // lengths.
  for (int place = 1; place <= 4; ++place) {
    const auto cell = gameconfig::numbers(minerRow(quality).item[place]);
    if (cell.size() == 3 && cell[column] > 0) things.push_back(item(static_cast<int>(cell[0]), cell[column]));
  }
  return things;
}

void sendMining(Player& player) {
  const MiningRun& run = player.kept<MiningRun>();
  const MiningDay& day = player.today<MiningDay>();
  player.send(m_mirror_mining_info_toc{run.quality, run.status, run.start, run.end, day.hired,
                                       static_cast<std::int16_t>(day.robbed.size()), run.upgrades,
                                       run.bless});
}

// The offset counts from the arrival cell of the first floor. Callers need the monsterid of the
// result to record whose miner it is.
p_map_monster& placeMiner(Map& mine, int quality, const std::string& owner, MapCell offset) {
  const MapCell entrance = cellOf(arrivalOn(kMineMap));
  p_map_monster& miner = placeGatherable(mine, minerRow(quality).monster_type_id,
                                         mine.near({entrance.tx + offset.tx, entrance.ty + offset.ty}, 0));
  miner.monster_type = kMinerKind;
  miner.monster_name = fmt::format("{}的{}", owner, minerRow(quality).miner_name);
  return miner;
}

/// The player's miner stands in the mine while it digs.
void showOwnMiner(Player& player) {
  Map& mine = player.server.map(kMineMap);
  auto& hired = mine.state<RivalMiners>().hired;
  // extract takes the old entry out and hands over its monster id, so a repeated call replaces the
  // miner instead of adding a second. Once the shift is over, the call just removes him.
  if (const auto before = hired.extract(player.id())) removeGatherable(mine, before.mapped());
  if (const MiningRun& run = player.kept<MiningRun>(); run.status == kDigging)
    hired[player.id()] = placeMiner(mine, run.quality, player.name(), {4, 4}).monsterid;
}

struct MinerOwner {
  Rival fighter;  // who defends the miner
  std::string name, family;
  std::uint8_t quality;
};

/// Nothing for the player's own miner.
std::optional<MinerOwner> ownerOfMiner(Player& robber, int monsterId) {
  const auto& [owners, hired] = found(robber.map).state<RivalMiners>();
  if (const auto rival = owners.find(monsterId); rival != owners.end()) {
    const int place = rival->second;
    return MinerOwner{rivals()[place], rivals()[place].name, place % 2 ? "" : "天下会",
                      qualityOfRival(place)};
  }
  std::optional<MinerOwner> owner;
  // hired is keyed by role, so the monster id has to be searched for. The robber's own miner is
  // skipped, which leaves owner empty, and the callers refuse that.
  for (const auto& [roleId, miner] : hired) {
    if (miner != monsterId || roleId == robber.id()) continue;
    robber.server.visit(roleId, [&](Player& one) {
      // The defender's strength is relative to the robber: 3000 power against 1000 would be 3 and
      // is held at 1.6, and a far weaker owner still counts as 0.5.
      const double strength = static_cast<double>(totalPower(one)) / static_cast<double>(totalPower(robber));
      // The fighter's name stays empty here. robMiner points it at the string in MinerOwner.
      owner = {{roleId, "", static_cast<std::uint8_t>(one.category()), static_cast<std::uint8_t>(one.sex()),
                static_cast<std::int16_t>(one.level()), static_cast<std::int16_t>(one.grade()),
                std::clamp(strength, 0.5, 1.6)},
               one.name(),
               one.role().base.family_name,
               one.kept<MiningRun>().quality};
    });
  }
  return owner;
}

/// 0: the miner may be robbed.
int robFlagOf(Player& player, int monsterId) {
  const auto owner = ownerOfMiner(player, monsterId);
  // The bool becomes the flag: 1 for an id without an owner, for the player's own miner and for an
  // owner already robbed today.
  return !owner || player.today<MiningDay>().robbed.contains(owner->fighter.id);
}

void beginMiningDay(Player& player) {
  sendMining(player);
  if (!player.map || player.map->id != kMineMap) return;
  m_mirror_mining_rob_flag_toc flags;
  // On a new day the rivals' miners are free again. Those of players go through robFlagOf, because
  // the player's own may stand among them and must keep the flag 1.
  for (const auto& [id, place] : player.map->state<RivalMiners>().owners)
    flags.monster_rob_flags.push_back({id, 0});
  for (const auto& [role, id] : player.map->state<RivalMiners>().hired)
    flags.monster_rob_flags.push_back({id, robFlagOf(player, id)});
  player.send(flags);
}

void logRobbery(Player& player, p_mining_rob_log log) {
  auto& logs = player.kept<m_mirror_mining_logs_toc>().logs;
  // The newest entry comes first. Each call adds one, so dropping one from the end is enough to
  // hold the limit.
  logs.insert(logs.begin(), std::move(log));
  if (logs.size() > kMostRobLogs) logs.pop_back();
}

void upgradeMiner(Player& player, const m_mirror_mining_upgrade_tos& ask) {
  MiningRun& run = player.kept<MiningRun>();
  require(run.status == 0, "矿工正在挖矿");
  // Beyond the best quality there is no row, and the attempt is refused before anything is paid.
  require(gameconfig::mirror_mining[run.quality + 1], Error::highestLevel);
  // The first attempt costs row 1 and the second row 2. Past the end of the table the last row
  // stays in force.
  const auto& cost = found(gameconfig::mirror_mining_upgrade[std::min<int>(
      run.upgrades + 1, static_cast<int>(gameconfig::mirror_mining_upgrade.size()))]);
  pay(player, {ask.is_cost_item ? item(cost.cost_item_id, cost.cost_item_num) : boundGold(cost.cost_gold)});
  // Without bless the chance is 30 percent. Four failures make bless 40 and the chance 50 percent,
  // and from need_bless on success is certain. The price is paid before the roll, so a failure
  // costs as much as a success.
  const bool better = run.bless >= minerRow().need_bless || player.server.roll(1, 100) <= 30 + run.bless / 2;
  run.quality += better;
  run.bless = better ? 0 : run.bless + kBlessPerFailure;
  // upgrades counts failures too, since it sets the price of the next attempt.
  player.send(m_mirror_mining_upgrade_toc{ask.is_cost_item, better, run.quality, ++run.upgrades, run.bless});
}

void noteWayToMine(Player& player, const Travelling& journey) {
  const Place from = openGroundOf(player);
  // Moving between floors must not overwrite the way, or leaving would lead back into the mine.
  if (isInMine(journey.mapId) && !isInMine(from.mapId)) player.kept<WayToMine>() = {from.mapId, from.pos};
}

void leaveMine(Player& player) {
  const WayToMine way = player.kept<WayToMine>();
  // Without a noted way, or if it leads to a map that costs entry, sendBack chooses the
  // destination, so leaving the mine is no free way in there.
  if (way.mapId == 0 || player.server.map(way.mapId).costsEntry) return sendBack(player);
  reviveOnLeaving(player);
  sendTo(player, way.mapId, cellOf(way.pos));
}

void hireMiner(Player& player, const m_mirror_mining_employ_tos&) {
  MiningRun& run = player.kept<MiningRun>();
  // A yield that is dug but not collected also blocks the next hiring, as its status isn't 0.
  require(run.status == 0, "已有矿工在挖矿");
  require(player.today<MiningDay>().hired < minerRow().max_dig_times, Error::doneToday);
  ++player.today<MiningDay>().hired;
  run.status = kDigging;
  run.start = player.now();
  run.end = run.start + 30 * kMinute;
  did(player, "minerHired");
  player.send(m_mirror_mining_employ_toc{});
  // Needs the status set above, because showOwnMiner places a miner for kDigging alone.
  showOwnMiner(player);
  sendMining(player);
}

void sufferRobbery(Player& player, double robberId, const std::string& robber, bool succeeded) {
  MiningRun& run = player.kept<MiningRun>();
  const auto ore = gameconfig::numbers(minerRow(run.quality).item[1]);
  // The first attempt creates the entry with an amount of 0. collectYield reads it even if no
  // robber succeeded.
  if (run.losses.rob_items.empty()) run.losses.rob_items = {{static_cast<int>(ore.at(0)), 0}};
  // Something is left however many come.
  int& lost = run.losses.rob_items[0].val;
  // With 100 dug and 30 taken at a time, the loss goes 30, 60, 90 and then stops at 99.
  if (succeeded) lost = static_cast<int>(std::min<double>(lost + ore.at(2), ore.at(1) - 1));
  // Kind 2 is a robbery suffered, kind 1 in robMiner one committed. Failed attempts are logged as
  // well, and one is enough to keep the rivals away in finishDigging.
  run.losses.rob_logs.push_back({2, robberId, run.quality, player.now(), succeeded, robber});
  logRobbery(player, run.losses.rob_logs.back());
}

/// Whom no player has robbed, of him the rivals rob: one succeeds and one fails.
void finishDigging(Player& player) {
  MiningRun& run = player.kept<MiningRun>();
  // The status changes first, so that showOwnMiner takes the miner off the map without placing a
  // new one.
  run.status = kDug;
  showOwnMiner(player);
  // With the rivals' visit here, rob_items has its entry by the time the yield can be collected.
  if (run.losses.rob_logs.empty())
    for (const bool succeeded : {true, false}) {
      const Rival& robber = rivals()[succeeded ? 2 : 6];
      sufferRobbery(player, robber.id, robber.name, succeeded);
    }
  sendMining(player);
  player.send(run.losses);
}

void finishDiggingNow(Player& player, const m_mirror_mining_quick_finish_tos&) {
  const MiningRun& run = player.kept<MiningRun>();
  require(run.status == kDigging, Error::badRequest);
  // A begun minute is charged in full: with 61 seconds left, (61 + 59) / 60 makes 2.
  pay(player,
      {anyGold((run.end - player.now() + kMinute - 1) / kMinute * minerRow().quick_finish_cost_gold)});
  player.send(m_mirror_mining_quick_finish_toc{});
  finishDigging(player);
}

void collectYield(Player& player, const m_mirror_mining_reward_tos& ask) {
  MiningRun& run = player.kept<MiningRun>();
  require(run.status == kDug, Error::claimedOrUnearned);
  const bool doubled = ask.reward_type == 2;
  require(!doubled || player.vip() >= minerRow().double_vip, "VIP等级不足");
  Things yield = minerYield(run.quality, 1);
  // Robbers take from the item of the first cell, which leads the yield, and sufferRobbery keeps
  // the loss below the amount dug.
  yield.front().num -= run.losses.rob_items.at(0).val;
  pay(player, {boundGold(doubled ? minerRow().double_reward_cost_gold : 0)});
  // Doubling comes after the loss: 100 dug and 30 lost give 140.
  give(player, times(yield, doubled ? 2 : 1));
  did(player, "mineHarvested");
  // Quality falls back to 1, and status, upgrades and losses are cleared, so the next miner starts
  // plain but with the bless gathered so far.
  run = {.bless = run.bless};  // it was paid for
  sendMining(player);
  player.send(m_mirror_mining_reward_toc{});
}

void robMiner(Player& player, const m_mirror_mining_rob_tos& ask) {
  const auto owner = ownerOfMiner(player, ask.monsterid);
  auto& [hired, robbed, lastRobbed] = player.today<MiningDay>();
  // The size of the set is the day's count, so erasing an id also gives the attempt back.
  require(std::ssize(robbed) < minerRow().max_rob_times, Error::doneToday);
  require(owner && !robbed.contains(owner->fighter.id), "矿工不可掠夺");
  Rival fighter = owner->fighter;
  fighter.name = owner->name.c_str();
  // The outcome is known after the duel, when the locals here may be gone, so the callback holds
  // its own copy of the owner.
  startDuel(player, kRobberyMap, fighter, 3, [owner = *owner](Player& robber, bool won) {
    if (won) give(robber, minerYield(owner.quality, 2));
    logRobbery(robber, {1, owner.fighter.id, owner.quality, robber.now(), won, owner.name});
    robber.send(m_mirror_mining_pkresult_toc{won});
    if (!rivalOf(owner.fighter.id))
      robber.server.visit(owner.fighter.id, [&](Player& victim) {
        // The shift may have ended during the duel. The robber keeps his loot then, but the
        // finished run is left as it is.
        if (victim.kept<MiningRun>().status == kDigging)
          sufferRobbery(victim, robber.id(), robber.name(), won);
      });
  });
  payForRun(player, kRobberyMap);
  // Entered when the duel begins, so a lost one uses up the attempt too.
  lastRobbed = owner->fighter.id;
  robbed.insert(lastRobbed);
  did(player, "minePlundered");
  player.send(m_mirror_mining_rob_toc{ask.monsterid});
  sendMining(player);
}

/// Also those whose owners don't play: nobody is robbed after his half hour.
void sendMinersHome(Map& mine) {
  // The loop runs over a copy, because finishDigging takes the miner out of hired.
  for (const auto& [owner, miner] : std::map(mine.state<RivalMiners>().hired)) {
    const auto character = mine.server.characters.find(owner);
    if (character && isShiftOver(character->kept<MiningRun>(), mine.server.now()))
      mine.server.visit(owner, finishDigging);
  }
}

void placeRivalMiners(Server&, const MapOpened& opened) {
  if (opened.map.id != kMineMap) return;
  opened.map.onSecond = sendMinersHome;
  // The index of a spot is the rival's place, which sets name and quality. The players' own miners
  // use the offset 4, 4, which is not among these.
  constexpr MapCell spots[] = {{-4, -2}, {4, -2}, {7, 7}, {-4, 4}, {-7, 7}, {-7, 1}};  // from the entrance
  for (int place = 0; place < std::ssize(spots); ++place) {
    const p_map_monster& miner =
        placeMiner(opened.map, qualityOfRival(place), rivals()[place].name, spots[place]);
    opened.map.state<RivalMiners>().owners[miner.monsterid] = place;
  }
}

const Answers mining = {
    on([](Player& player, const m_mirror_mining_info_tos&) {
      sendMining(player);
      // Repeats the result for a client that asks after the shift has ended.
      if (player.kept<MiningRun>().status == kDug) player.send(player.kept<MiningRun>().losses);
    }),
    on([](Player& player, const m_mirror_mining_logs_tos&) {
      player.send(player.kept<m_mirror_mining_logs_toc>());
    }),
    on([](Player& player, const m_mirror_mining_rob_flag_tos& ask) {
      m_mirror_mining_rob_flag_toc reply;
      for (const int id : ask.monster_id_list) reply.monster_rob_flags.push_back({id, robFlagOf(player, id)});
      player.send(reply);
    }),
    on([](Player& player, const m_mirror_mining_watch_tos& ask) {
      const auto owner = ownerOfMiner(player, ask.monsterid);
      require(owner, "矿工不可掠夺");
      player.send(m_mirror_mining_watch_toc{ask.monsterid, owner->quality, true, owner->fighter.id,
                                            powerOf(owner->fighter, player), owner->name, owner->family});
    }),
    on(upgradeMiner),
    on(hireMiner),
    on(finishDiggingNow),
    on(collectYield),
    on(robMiner),
    when([](Player& player, const EntryReturned& entry) {
      MiningDay& day = player.today<MiningDay>();
      // A returned entry undoes the robbery: the same miner may be tried again, and the day's
      // count drops by one.
      if (entry.mapId == kRobberyMap) day.robbed.erase(day.lastRobbed);
    }),
    onIf([](Player& player, const m_common_fb_quit_tos&) { return player.map && isInMine(player.map->id); },
         [](Player& player, const m_common_fb_quit_tos&) { leaveMine(player); }),
    when(noteWayToMine),
    when(placeRivalMiners),
    whenNewDay(beginMiningDay),
    whenEntered([](Player& player) {
      // The run is kept with the player but the miner is state of the map, so a digging player's
      // miner may be absent from it. Without a running shift the call places nothing.
      if (player.map->id == kMineMap && !player.map->state<RivalMiners>().hired.contains(player.id()))
        showOwnMiner(player);
    }),
    everySecond([](Player& player) {
      if (isShiftOver(player.kept<MiningRun>(), player.now())) finishDigging(player);
    }),
    forVeteran([](Player& player) {
      // logRobbery puts each entry in front, so the oldest goes first: place 6 lies about 44 hours
      // back, place 2 about 15. Even places are robberies committed, odd ones robberies suffered.
      for (int place = 6; place >= 2; --place)
        logRobbery(player,
                   {static_cast<std::uint8_t>(1 + place % 2), rivals()[place].id, qualityOfRival(place),
                    player.now() - place * 26'431, place != 4, rivals()[place].name});
    }),
    command("dug", [](Player& player, const Words&) { player.kept<MiningRun>().end = player.now(); }),
};

}  // namespace
}  // namespace practice
