#include "practice/items/loot.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/config/tables/world_boss.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "practice/attributes.h"
#include "practice/characters/outfit.h"
#include "practice/fight.h"
#include "practice/rules.h"

namespace practice {
namespace {

/// The items that players are told to get there. The texts of the ways name the place, as "野外BOSS".
std::vector<int> promisedFor(std::string_view place) {
  std::vector<int> items;
  if (place.empty()) return items;
  for (const HuoqutujingRow& way : gameconfig::huoqutujing)
    if (way.output.find(place) != way.output.npos && std::ranges::count(items, way.itemId) == 0)
      items.push_back(way.itemId);
  return items;
}

constexpr std::string_view kWorldBoss = "世界BOSS";

/// As the texts of the ways call it; empty for a boss that they don't name.
std::string_view kindOfBoss(const Map& map, int typeId) {
  constexpr int personal = 5;
  const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[map.id];
  if (instance && instance->copyType == personal) return "个人BOSS";
  if (gameconfig::varyBossVO[typeId]) return "变异BOSS";
  if (gameconfig::worldBossByMapId[map.id]) return kWorldBoss;
  for (const YewaiBossVoRow& group : gameconfig::yewaiBossVO)
    if (std::ranges::count(gameconfig::numbers(group.boss_list), typeId)) return "野外BOSS";
  return "";
}

/// One piece, or as much money, experience or points as is worth having.
Thing handfulOf(int itemId) {
  static const std::map<int, int> amounts = {
      {Change::silver, 10'000}, {Change::silver_bind, 10'000}, {Change::exp, 200'000}};
  const Thing one = item(itemId);
  if (one.kind == Thing::Kind::item) return one;
  const bool inThousands = one.kind == Thing::Kind::attribute && amounts.contains(one.id);
  return item(itemId, inThousands ? amounts.at(one.id) : 20);
}

bool isWearable(int typeId) {
  constexpr int equipment = 1;
  return found(gameconfig::itemVO[typeId]).type == equipment;
}

/// The monster's own list, or else what the panel of the farming map promises.
std::string_view dropsOf(const Map& map, const MonsterVoRow& monster) {
  const DabaoFbVoRow* farm = gameconfig::dabaoFbVO[map.id];
  return farm && monster.DropShowId == "0" ? farm->desc : monster.DropShowId;
}

/// Equipment for one of the killer's heroes, whom chance picks.
std::vector<int> heroPieces(Map& map, Player& killer, std::string_view drops) {
  const int heroes = static_cast<int>(killer.kept<Heroes>().list.size());
  if (heroes == 0) return {};
  std::vector<int> pieces = dropsFor(killer, drops, map.roll(1, heroes));
  std::erase_if(pieces, std::not_fn(isWearable));
  return pieces;
}

int oneOf(const std::vector<int>& items, Map& map) {
  return items[map.roll(0, static_cast<int>(items.size()) - 1)];
}

void giveSome(Player& player, std::string_view place, std::size_t count) {
  std::vector<int> items = promisedFor(place);
  std::ranges::shuffle(items, player.server.dice());
  items.resize(std::min(items.size(), count));
  for (const int one : items) give(player, {handfulOf(one)});
}

struct ActivitiesRewarded {
  std::set<int> ids;
};

/// What the ways promise for more than a boss: for an activity of the hall once a day, for a material
/// instance, and for a layer of the tower.
void keepPromises(Player& player, const Deed& deed) {
  constexpr int ofTheHall = 1, ofMaterials = 7;
  if (player.isCompanion() || !player.loggedIn) return;
  if (deed.what == Deeds::joinedActivity) {
    const ActivityRow* activity = gameconfig::activity[deed.id];
    if (activity && activity->actType == ofTheHall &&
        player.today<ActivitiesRewarded>().ids.insert(deed.id).second)
      giveSome(player, "活动大厅", 3);
  } else if (deed.what == Deeds::clearedInstance) {
    const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[deed.id];
    if (instance && instance->copyType == ofMaterials) giveSome(player, "材料副本", 1);
  } else if (deed.what == Deeds::towerLayer && deed.amount > 0) {
    giveSome(player, "三界塔", 1);
  }
}

const Answers keptPromises = {when(keepPromises)};

}  // namespace

void dropFor(Map& map, Player& owner, p_map_dropthing thing, MapCell where) {
  thing.owner_visible = true;
  thing.roles = {owner.id()};
  map.drop(std::move(thing), where);
}

std::vector<int> dropsFor(Player& player, std::string_view drops, int heroSeq) {
  const p_hero* hero = heroOf(player, heroSeq);
  const int sex = hero ? hero->base.sex : player.sex();
  std::vector<int> items;
  for (const gameconfig::ItemBySex& drop : gameconfig::itemsBySex(drops)) {
    const ItemVoRow* type = gameconfig::itemVO[drop.of(sex)];
    if (type && isMadeFor(player, heroSeq, *type)) items.push_back(type->typeid_);
  }
  return items;
}

void dropLoot(Map& map, const Monster& monster, Player& killer) {
  constexpr int potion = 24000101, fiftyIngots = 21000113;
  const MapCell where = cellOf(monster.info.pos);
  const auto drop = [&](int chance, const std::vector<int>& items) {
    if (!items.empty() && map.roll(1, 100) <= chance)
      dropFor(map, killer, {.num = 1, .goodstypeid = oneOf(items, map)}, where);
  };
  const std::string_view listed = dropsOf(map, *monster.row);
  std::vector<int> pieces, others;
  std::ranges::partition_copy(dropsFor(killer, listed), std::back_inserter(pieces),
                              std::back_inserter(others), isWearable);
  const bool generous = monster.row->bossType != 0 && !(pieces.empty() && others.empty());

  if (generous || map.roll(1, 100) <= 60) {
    const double bonus = 1 + learningAt(killer, placeOf(map)).coins / 100;
    const int coins = map.roll(20, 80) * std::max(monster.row->level, 1);
    dropFor(map, killer, {.ismoney = 1, .num = 1, .money = static_cast<int>(coins * bonus)}, where);
  }
  // Equipment is what bosses are fought for; a card, a book or a scroll falls besides.
  drop(generous ? 100 : 8, pieces);
  drop(generous ? 100 : 8, heroPieces(map, killer, listed));
  drop(!generous ? 4 : pieces.empty() ? 100 : 25, others);
  if (!generous) drop(25, {potion});
  if (gameconfig::varyBossVO[monster.info.typeid_])
    dropFor(map, killer, {.num = 3, .goodstypeid = fiftyIngots}, where);

  const std::string_view kind = kindOfBoss(map, monster.info.typeid_);
  const std::vector<int> promised = promisedFor(kind);
  if (promised.empty()) return;
  // For a world boss it is enough to take part.
  if (kind == kWorldBoss)
    return map.visitFighters(monster,
                             [&](Player& fighter) { give(fighter, {handfulOf(oneOf(promised, map))}); });
  const Thing prize = handfulOf(oneOf(promised, map));
  if (prize.kind == Thing::Kind::item)
    dropFor(map, killer, {.num = 1, .goodstypeid = prize.id}, where);
  else
    give(killer, {prize});
}

}  // namespace practice
