// The bonfire and the fishing of the cross-server island. A school is fished from the shore, further away
// than anything else is gathered, so fishing has its own answers.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_fishing_etc.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/yuanyangfire.h"
#include "gamecore/manager/constants.h"
#include "gamecore/proto/collect.h"
#include "gamecore/proto/cross_bonfire.h"
#include "gamecore/proto/cross_fishing_exchange.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/monster.h"
#include "practice/growth/growth.h"

namespace practice {
namespace {

// Schools take consecutive ids from kFirstSchoolId upwards, in the order of schoolTiles;
// namesSchool and castLine turn ids back into positions on that basis.
constexpr int kIsland = 300002, kBonfireId = 2'000'100, kFirstSchoolId = 2'000'101;
constexpr MapCell kBonfire = {42, 55};
constexpr int kBait = 1110322, kOutOfRange = 5002, kNoBait = 5004, kFishingReach = 12;
constexpr int kJadeCapacity = 5;  // reports until a jade is full

struct BonfireToday {
  // Two separate daily counts: fetched is held against the row's count, used against its count2.
  int fetched = 0, used = 0;
};

struct BaitToday {
  bool given = false;
};

struct FishCaught {
  // Fish stay from day to day until they are exchanged.
  int count = 0;
  double biteAt = 0;  // 0: no line is out
};

const YuanyangfireRow& bonfireRow() { return found(gameconfig::yuanyangfire[1]); }
// Any kind other than 2 is treated as the first kind.
int jadeOf(int kind) { return kind == 2 ? bonfireRow().id2 : bonfireRow().id; }
// For a jade the item table's max_attack column holds the capacity, in the same unit as the exp
// stored in it.
double capacityOf(const p_goods& jade) { return found(gameconfig::itemVO[jade.typeid_]).max_attack; }

/// The fullest of that kind which is full, or which isn't. Null: there is none.
p_goods* fullestJade(Player& player, int kind, bool full) {
  // With a capacity of 100 and jades at 40, 60 and 100, asking for full gives the last and asking
  // for not full gives the one at 60. On a tie the earlier in the bag wins. The result points into
  // the bag, so it shouldn't be held across changes to it.
  p_goods* fullest = nullptr;
  for (p_goods& one : bagOf(player).goods)
    if (one.typeid_ == jadeOf(kind) && (one.exp >= capacityOf(one)) == full &&
        (!fullest || one.exp > fullest->exp))
      fullest = &one;
  return fullest;
}

const std::vector<gameconfig::Tile>& schoolTiles() {
  // Parsed on the first call and then reused, so the order, and with it the school ids, stays
  // fixed while the program runs.
  static const auto tiles = gameconfig::tiles(found(gameconfig::cross_fishing_etc["pos_list"]).value);
  return tiles;
}

p_map_monster islandThing(int id, int typeId, int kind, MapCell cell) {
  return {.monsterid = id,
          .monster_type = kind,
          .typeid_ = typeId,
          .hp = 1,
          .max_hp = 1,
          .monster_name = std::string(found(gameconfig::monsterVO[typeId]).displayName),
          .pos = posOf(cell)};
}

void tellFreeJades(Player& player) {
  player.send(m_cross_bonfire_fetch_times_toc{bonfireRow().count - player.today<BonfireToday>().fetched});
}

void showIsland(Player& player) {
  // Runs for every map entered, so other maps are turned away here.
  if (player.map->id != kIsland) return;
  constexpr int unharmed = 8;  // a kind that automatic fighting leaves alone
  m_monster_enter_toc things{{islandThing(kBonfireId, GameConstants::bonfireMonster, unharmed, kBonfire)}};
  int id = kFirstSchoolId;
  for (const gameconfig::Tile tile : schoolTiles())
    things.monsters.push_back(islandThing(id++, GameConstants::fishMonster, 2, {tile.x, tile.y}));
  player.send(things);
  tellFreeJades(player);
}

// --- The bonfire ---

void tellFullJades(Player& player) {
  for (const std::uint8_t kind : {1, 2})
    if (fullestJade(player, kind, true)) player.send(m_cross_bonfire_can_fetch_toc{kind});
}

void warmJades(Player& player) {
  // Jades warm only in seconds divisible by 3, and only within a distance of 5 from the fire.
  if (player.map->id != kIsland || player.now() % 3 != 0 ||
      distance(player.role().pos.pos, posOf(kBonfire)) > 5)
    return;
  for (const std::uint8_t kind : {1, 2}) {
    // Picking the fullest unfilled jade completes one before the next is started. Each kind is
    // handled on its own, so one of each can warm at the same time.
    if (p_goods* jade = fullestJade(player, kind, false)) {
      player.send(m_cross_bonfire_exp_toc{6000});
      // Rounding up keeps a jade from needing a sixth report, and std::min stops the overshoot: a
      // capacity of 1001 gains 201 four times to reach 804, then stops at 1001 instead of 1005.
      jade->exp = std::min(capacityOf(*jade), jade->exp + std::ceil(capacityOf(*jade) / kJadeCapacity));
      player.send(m_goods_update_toc{.goods = {*jade}});
    }
  }
  tellFullJades(player);
}

void useJade(Player& player, const m_cross_bonfire_use_item_tos& ask) {
  const auto choices =
      gameconfig::braces(ask.item_type == 2 ? bonfireRow().totalexp2 : bonfireRow().totalexp);
  // Choices are numbered from 1, so this must hold before fetch_type - 1 is used as an index.
  require(ask.fetch_type >= 1 && ask.fetch_type <= choices.size(), Error::badRequest);
  const p_goods* jade = fullestJade(player, ask.item_type, true);
  require(jade, "内功玉尚未存满");
  require(player.today<BonfireToday>().used < bonfireRow().count2, Error::doneToday);
  require(innerPowerGrows(player), Error::highestLevel);
  const auto& choice = choices[ask.fetch_type - 1].items;  // multiple, experience, ingots
  // The id is copied so that the jade can be looked up afresh after the payment, without relying
  // on a pointer into the bag. The requirements above come before the payment, so a refused
  // request costs nothing.
  const int jadeId = jade->id;
  pay(player, {gold(choice.at(2).number)});
  takeItem(player, found(inBag(player, jadeId)), 1);
  ++player.today<BonfireToday>().used;
  gainInnerPower(player, choice.at(1).number);
  player.send(m_cross_bonfire_use_item_toc{ask.item_type});
  // Another full jade may still be in the bag, and the client is told of it again.
  tellFullJades(player);
}

// --- Fishing ---

/// The fisherman gives every visitor bait for the day.
void giveBait(Player& player) {
  constexpr int baits = 5;
  // The map is tested first, so entering another map doesn't mark the day's bait as given.
  if (player.map->id == kIsland && !std::exchange(player.today<BaitToday>().given, true))
    give(player, {item(kBait, baits)});
}

template <class Request>
bool namesSchool(Player&, const Request& ask) {
  // Decides whether a collect request belongs to fishing. The upper end is exclusive: with 3
  // schools, ids 2000101 to 2000103 pass.
  return ask.monster_id >= kFirstSchoolId && ask.monster_id < kFirstSchoolId + std::ssize(schoolTiles());
}

void castLine(Player& player, const m_collect_start_tos& ask) {
  // The index isn't checked here; it relies on castLine being registered behind namesSchool.
  const gameconfig::Tile school = schoolTiles()[ask.monster_id - kFirstSchoolId];
  // Checked before the bait is taken, so a cast from too far away costs none.
  require(distance(player.role().pos.pos, posOf({school.x, school.y})) <= kFishingReach, kOutOfRange);
  pay(player, {item(kBait)}, kNoBait);
  const int seconds = player.server.roll(3, 12);
  // The server keeps the moment of the bite, while the client gets the wait in milliseconds: a
  // roll of 7 is sent as 7000. Casting again replaces the earlier line.
  player.kept<FishCaught>().biteAt = player.server.now() + seconds;
  player.send(m_collect_start_toc{1000 * seconds, GameConstants::fishMonster});
}

void pullLine(Player& player, const m_collect_stop_tos& ask) {
  FishCaught& fish = player.kept<FishCaught>();
  // Taking the line in at once makes each cast count for one pull at most; a second pull finds 0
  // and gets no reply.
  const double biteAt = std::exchange(fish.biteAt, 0);
  if (biteAt == 0) return;
  // Half a second of leeway is allowed: for a bite at 100, a pull at 99.5 still catches and one at
  // 99.4 doesn't. A status other than 2 never catches.
  const bool caught = ask.status == 2 && player.server.now() + 0.5 >= biteAt;
  if (caught) ++fish.count, did(player, Deeds::gathered, 1, GameConstants::fishMonster);
  player.send(m_collect_stop_toc{GameConstants::fishMonster, static_cast<std::uint8_t>(caught ? 2 : 1)});
}

void exchangeFish(Player& player, const m_cross_fishing_exchange_tos&) {
  require(player.kept<FishCaught>().count > 0, "没有可以兑换的鱼");
  give(player, times({silver(10000), experience(200000), item(25113001)}, player.kept<FishCaught>().count));
  // Cleared only after the reward for the whole count has been given, since that count is its
  // multiplier.
  player.kept<FishCaught>().count = 0;
  player.send(m_cross_fishing_exchange_toc{});
}

const Answers islandPastimes = {
    whenEntered(showIsland),
    whenEntered(giveBait),
    everySecond(warmJades),
    whenLoggedIn(tellFullJades),
    on([](Player& player, const m_cross_bonfire_fetch_item_tos&) {
      // Each fetch gives one jade of the first kind, and tellFreeJades then reports how many are
      // left today.
      require(player.today<BonfireToday>().fetched < bonfireRow().count, Error::doneToday);
      give(player, {item(bonfireRow().id)});
      ++player.today<BonfireToday>().fetched;
      player.send(m_cross_bonfire_fetch_item_toc{});
      tellFreeJades(player);
    }),
    on(useJade),
    whenNewDay(tellFreeJades),
    onIf(namesSchool<m_collect_start_tos>, castLine),
    onIf(namesSchool<m_collect_stop_tos>, pullLine),
    on(exchangeFish),
};

}  // namespace
}  // namespace practice
