// Maps hold the bosses and the things that their entrances name, and what falls there fits who gets it.
#include <gmock/gmock.h>

#include "gamecore/config/cells.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/boss_info.h"
#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/gift.h"
#include "gamecore/config/tables/grade_shop.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/jj_boss.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_enter_map.h"
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/config/tables/zhuansheng_boss.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/proto/hunt.h"
#include "gamecore/proto/letter.h"
#include "practice/attributes.h"
#include "practice/characters/outfit.h"
#include "practice/instances/copies.h"
#include "practice/items/loot.h"
#include "practice/rules.h"
#include "practice/skills/targets.h"
#include "tests/practice/bare_client.h"

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::Field;

namespace practice {
namespace {

// What the game's own tables fix, and why it harms nobody.
const std::set<int> mapsListedForMen = {800001, 800002, 800003, 800004};  // no window shows these lists, and
                                                                          // their bosses leave both clothes
const std::set<int> packsForOneKind = {2061174,  2061175,  2061176, 20611742,  // nobody is given them
                                       20611752, 20611762, 2061178, 2061179};

// Goes through the places of the map and keeps those whose id is a monster with a boss type. There
// is one entry for each place, so a boss that stands in two places counts twice, and the numbers
// compared with an entrance's text depend on that.
std::vector<const MonsterVoRow*> bossesOn(int mapId) {
  std::vector<const MonsterVoRow*> bosses;
  for (const ElementposRow* place : gameconfig::elementmapmonster[mapId])
    if (const auto* monster = gameconfig::monsterVO[place->id]; monster && monster->bossType)
      bosses.push_back(monster);
  return bosses;
}

/// The maps behind an NPC.
std::vector<const MapServerVoRow*> mapsBehind(const NpcEnterMapRow& npc) {
  std::vector<const MapServerVoRow*> maps;
  for (const auto& floor : gameconfig::npcFloors(npc)) maps.push_back(gameconfig::mapServerVO[floor.map]);
  // An NPC without floors leads to the one map of its own row. The list is therefore never empty,
  // and callers may read its first entry.
  if (maps.empty()) maps.push_back(gameconfig::mapServerVO[npc.map_id]);
  return maps;
}

/// The lowest and the highest number of a text.
std::pair<int, int> boundsIn(std::string_view text) {
  // Takes the first and the last number without sorting, so the text has to name the lower one
  // first and must hold at least one. A lone number is both bounds: "5" gives 5 and 5.
  const auto numbers = gameconfig::numbers(text);
  return {static_cast<int>(numbers.front()), static_cast<int>(numbers.back())};
}

TEST(MapPromises, OrdinaryMonstersGrowEvenlyWithTheirLevel) {
  const auto healthAt = [](int level) { return found(gameconfig::monsterVO[monsterOfLevel(level)]).hp; };
  // Each level is compared with the next, up to 130. A monster with 1000 health at one level
  // allows anything below 1500 at the next, so a single outlier in the table is enough to fail.
  for (int level = 20; level < 130; ++level) EXPECT_LT(healthAt(level + 1), healthAt(level) * 1.5) << level;
}

// The entrance's texts are read by position: the third holds the number of bosses, the fourth the
// minutes until they return, the fifth the things shown. All maps behind the entrance are gathered
// first, because the texts speak for them together.
TEST(MapPromises, AnEntranceNamesTheBossesOfItsMapsWhatTheyLeaveAndWhenTheyComeBack) {
  for (const NpcEnterMapRow& npc : gameconfig::npcEnterMap) {
    // The extremes start beyond any real count, so the first map sets both of them.
    int fewest = INT32_MAX, most = 0;
    std::set<std::int64_t> left;
    const auto [soonest, latest] = boundsIn(npc.type[3]);
    for (const MapServerVoRow* map : mapsBehind(npc)) {
      const auto bosses = bossesOn(map->map_id);
      fewest = std::min(fewest, static_cast<int>(bosses.size()));
      most = std::max(most, static_cast<int>(bosses.size()));
      for (const MonsterVoRow* boss : bosses) {
        for (const std::int64_t drop : gameconfig::numbers(boss->DropShowId)) left.insert(drop);
        // The text speaks in minutes, the monster table in the unit of kMinute, hence the factor.
        // Every boss must lie within the bounds, but none has to reach them.
        EXPECT_GE(boss->rebirthTime, soonest * kMinute) << npc.title << ": " << boss->displayName;
        EXPECT_LE(boss->rebirthTime, latest * kMinute) << npc.title << ": " << boss->displayName;
      }
    }
    // Here the bounds must be met exactly: maps with two and five bosses need a text whose first
    // number is 2 and whose last is 5.
    EXPECT_EQ(std::pair(fewest, most), boundsIn(npc.type[2])) << npc.title;
    // This is checked one way only. A shown thing may come from any boss on any of the maps, and
    // bosses may leave things that the entrance doesn't show.
    for (const std::int64_t shown : gameconfig::numbers(npc.type[4])) EXPECT_THAT(left, Contains(shown));
  }
}

// The player kills the bosses, spends ten minutes on another map and returns, so the times in the
// list have to survive the absence. The list is then tested on both sides of the earliest return.
TEST(MapPromises, TheListOfAMapsBossesSaysWhenTheyAreBackAlsoAfterAnAbsence) {
  constexpr int lair = 790001;
  Server server({.now = timeOf(2024, 6, 1), .seed = 5});
  Client client(server);
  Player& player = client.play({.veteran = true});
  const int home = player.map->id;
  // The client has to enter after being sent, or it would still be loading the map when the next
  // request comes.
  const auto go = [&](int mapId) { sendTo(player, mapId), client.enter(); };
  const auto listed = [&] { return client.ask<m_dabao_fb_boss_toc>(m_dabao_fb_boss_tos{}).boss_list; };
  // State 1 is counted as a living boss.
  const auto alive = [&] { return std::ranges::count(listed(), 1, &p_map_boss_info::state); };
  go(lair);
  for (Monster& monster : player.map->monsters)
    if (monster.row->bossType) player.map->kill(monster, player, 0);
  go(home);
  // Nobody stands in the lair during these minutes, so the countdown can't depend on a visitor.
  client.pass(10 * kMinute);
  go(lair);
  const auto bosses = listed();
  // The bosses may return at different times, and the first of them decides when the list must
  // show a living one.
  const int firstBackAt = std::ranges::min(bosses, {}, &p_map_boss_info::time).time;
  // The earlier moment has to come first, as time only runs forward. If the first boss is due at
  // 1000, the list shows none alive at 998 and at least one at 1002.
  for (const int seconds : {-2, 2}) {
    while (server.now() < firstBackAt + seconds) client.pass(1);
    EXPECT_EQ(alive() > 0, seconds > 0) << seconds;
  }
}

// Only the first map behind each entrance is compared, so its conditions stand for all the floors.
TEST(MapPromises, AnEntrancesConditionsAreItsMaps) {
  for (const NpcEnterMapRow& npc : gameconfig::npcEnterMap) {
    const auto maps = mapsBehind(npc);
    const auto condition = gameconfig::pieces(npc.type[1]);
    const auto said = gameconfig::numbers(npc.type[1]);
    // A condition of three pieces with "2" in the middle asks for a grade. Every other form is
    // read as a level.
    const bool isGrade = condition.size() == 3 && condition[1] == "2";
    EXPECT_THAT(said, Contains(isGrade ? maps[0]->enter_min_grade : maps[0]->enter_min_level)) << npc.title;
    // A map may ask for a grade although the text has the form of a level condition. The grade has
    // to be named then too.
    if (maps[0]->enter_min_grade > 0) {
      EXPECT_THAT(said, Contains(maps[0]->enter_min_grade)) << npc.title;
    }
    // A ticket is exactly an item and its number, in this order. Maps that cost nothing are passed
    // over, whatever the NPC's row says about a price.
    if (const auto ticket = gameconfig::numbers(maps[0]->enter_cost_item); !ticket.empty()) {
      EXPECT_THAT(ticket, ElementsAre(npc.cost_id, npc.cost_num)) << npc.title;
    }
  }
}

/// A boss that leaves all of these. `map` 0: it is called there.
void expectBoss(int type, int map, std::string_view shown) {
  // The row is used without a check, so the type must exist in the monster table.
  const MonsterVoRow& boss = *gameconfig::monsterVO[type];
  EXPECT_NE(boss.bossType, 0) << boss.displayName;
  // Map 0 skips the search for a place, since a boss that is called has no fixed one.
  EXPECT_TRUE(map == 0 || gameconfig::elementpos3[5][map][type]) << boss.displayName << " on " << map;
  // Drops are compared as whole pieces of text, not as item numbers, so whatever else a piece
  // holds beside the item must agree too.
  const auto left = gameconfig::pieces(boss.DropShowId);
  for (const std::string_view drop : gameconfig::pieces(shown)) EXPECT_THAT(left, Contains(drop)) << type;
}

// Each table names its bosses in its own way, and all but one of the loops bring them to
// expectBoss. Where a row keeps one list for each class, the boss must leave the things of all of
// them.
TEST(MapPromises, TheBossesOfTheHallStandOnTheirMapsAndLeaveWhatItShows) {
  for (const YewaiBossVoRow& group : gameconfig::yewaiBossVO)
    for (const auto& home : gameconfig::homesOf(group))
      for (const std::string_view ofClass : group.rewardsId) expectBoss(home.monster, home.map, ofClass);
  for (const YewaiBossVo2Row& realm : gameconfig::yewaiBossVO2)
    for (const std::string_view ofClass : realm.rewardsId) expectBoss(realm.boss_id, realm.mapId, ofClass);
  for (const AncientBossRow& ancient : gameconfig::ancientBoss)
    for (const std::string_view ofClass : ancient.rewardsId) expectBoss(ancient.boss_id, 0, ofClass);
  // A mutant has no list of its own here: "0" asks that its drop text holds that very piece.
  for (const VaryBossVoRow& mutant : gameconfig::varyBossVO) expectBoss(mutant.boss_id, mutant.map_id, "0");
  // One row can name several bosses that share a list. They are passed with map 0 and so need no
  // fixed place.
  for (const ZhuanshengBossRow& row : gameconfig::zhuansheng_boss)
    for (const auto boss : gameconfig::numbers(row.boss_id))
      expectBoss(static_cast<int>(boss), 0, row.drop_show);
  // The first number of each piece is the summoned monster. There is no list to compare with, so
  // it is enough that the monster's own isn't "0".
  for (const JjBossRow& day : gameconfig::jjBoss)
    for (const std::string_view summoned : gameconfig::pieces(day.zhhBossId))
      EXPECT_NE(gameconfig::monsterVO[boundsIn(summoned).first]->DropShowId, "0") << summoned;
  // Rows whose list yields no items are left out, because there would be nothing to ask of their
  // boss.
  for (const EveryDayFbVoRow& row : gameconfig::everyDayFBVO)
    if (!gameconfig::itemsBySex(row.dropShowId).empty()) expectBoss(row.monster1, 0, row.dropShowId);
}

/// Whatever is made for one sex stands beside its counterpart.
template <auto cell, class Rows>
void expectBothSexes(const Rows& rows) {
  // Each drop is resolved once for either sex, and the item found must suit that sex or both. For
  // sex 2 an item marked 0 or 2 will do, one marked 1 fails.
  const auto check = [](std::string_view drops) {
    for (const gameconfig::ItemBySex& drop : gameconfig::itemsBySex(drops))
      for (const int sex : {1, 2}) {
        const ItemVoRow* item = gameconfig::itemVO[drop.of(sex)];
        // The assertion leaves only this lambda: an unknown item ends the check of its own text,
        // and the other rows are still examined.
        ASSERT_TRUE(item) << drops;
        EXPECT_TRUE(item->sex == 0 || item->sex == sex) << item->name << " in " << drops;
      }
  };
  for (const auto& row : rows) {
    // Some tables keep one text in the column and others a list of texts, so the choice is made at
    // compile time from the column's type. The branch that isn't chosen would not compile for the
    // other kind.
    if constexpr (std::is_convertible_v<decltype(row.*cell), std::string_view>)
      check(row.*cell);
    else
      std::ranges::for_each(row.*cell, check);
  }
}

TEST(MapPromises, DropsNameClothesForBothSexes) {
  using namespace gameconfig;
  expectBothSexes<&MonsterVoRow::DropShowId>(monsterVO);
  expectBothSexes<&BossInfoRow::rewardsId>(bossInfo);
  expectBothSexes<&AncientBossRow::rewardsId>(ancientBoss);
  expectBothSexes<&YewaiBossVoRow::rewardsId>(yewaiBossVO);
  expectBothSexes<&YewaiBossVo2Row::rewardsId>(yewaiBossVO2);
  expectBothSexes<&ZhuanshengBossRow::drop_show>(zhuansheng_boss);
  expectBothSexes<&EveryDayFbVoRow::dropShowId>(everyDayFBVO);
  std::vector<DabaoFbVoRow> farms;
  // The exempt maps are taken out beforehand, because expectBothSexes goes through every row it is
  // given.
  std::ranges::remove_copy_if(dabaoFbVO, std::back_inserter(farms),
                              [](const DabaoFbVoRow& farm) { return mapsListedForMen.contains(farm.mapId); });
  expectBothSexes<&DabaoFbVoRow::desc>(farms);
}

TEST(MapPromises, DropsHoldEquipmentForEveryClassOrForNone) {
  // Things without a class limit don't count, and unknown items are skipped. A list with pieces
  // for classes 1 and 2 alone fails, while one without any class pieces passes.
  const auto check = [](std::string_view drops) {
    std::set<int> classes;
    for (const gameconfig::ItemBySex& drop : gameconfig::itemsBySex(drops))
      if (const ItemVoRow* item = gameconfig::itemVO[drop.item]; item && item->category_limit != 0)
        classes.insert(item->category_limit);
    EXPECT_TRUE(classes.empty() || classes == std::set({1, 2, 3})) << drops;
  };
  for (const MonsterVoRow& monster : gameconfig::monsterVO) check(monster.DropShowId);
  for (const ZhuanshengBossRow& boss : gameconfig::zhuansheng_boss) check(boss.drop_show);
  for (const EveryDayFbVoRow& instance : gameconfig::everyDayFBVO) check(instance.dropShowId);
}

// Kills monsters in bulk to see what falls. The tests combine fallenAfter, which counts drops by
// type, with wearerOf, which tells whether one of the player's characters can use them.
struct Loot : PracticeServer {
  Client client{server};

  /// What so many monsters of the type leave on the map, by item type.
  std::map<int, int> fallenAfter(int kills, Player& player, int mapId, int type) {
    std::map<int, int> fallen;
    // A private map keeps the slaughter away from the shared ones, whose monsters and drops other
    // checks rely on.
    Map& map = server.addPrivateMap(mapId);
    for (int kill = 0; kill < kills; ++kill) {
      Monster& monster = found(map.spawn(type, cellOf(arrivalOn(mapId)), false));
      // Setting the health to 0 and then calling killIfSpent takes the server's ordinary way
      // through a death, drops included, without a fight.
      monster.info.hp = 0;
      killIfSpent(map, monster, player, 0);
      // Cleared after every kill, so that hundreds of rounds don't fill the map.
      map.removeMonsters();
      // The exchange empties the map's drops while they are read, so none is counted again after
      // the next kill. Money is left out, and a pile counts once whatever its size.
      for (const auto& [id, thing] : std::exchange(map.drops, {}))
        if (!thing.ismoney) ++fallen[thing.goodstypeid];
    }
    return fallen;
  }

  /// For whom of the player's three characters a piece is made; -1 for nobody.
  int wearerOf(Player& player, const ItemVoRow& piece) {
    // The role comes before its heroes, so a piece that fits several of them is credited to the
    // lowest number.
    for (const int seq : {0, 1, 2})
      if (isMadeFor(player, seq, piece)) return seq;
    return -1;
  }
};

TEST_F(Loot, AFarmingMapHoldsWhatItsPanelShows) {
  Player& player = client.play({.veteran = true});
  for (const DabaoFbVoRow& farm : gameconfig::dabaoFbVO) {
    const auto& monsters = server.map(farm.mapId).monsters;
    const auto ordinary =
        std::ranges::find_if(monsters, [](const Monster& one) { return !one.row->bossType; });
    if (ordinary == monsters.end()) continue;  // its bosses have lists of their own
    // Only the first ordinary type on the map is killed, so it must be able to leave everything
    // shown. 800 kills keep chance out of it: something that falls once in a hundred times would
    // be missed in about 0.03 percent of runs.
    const auto fallen = fallenAfter(800, player, farm.mapId, ordinary->row->typeid_);
    // What falls may have been chosen for the player's own sex, so either of the two counterparts
    // is accepted.
    for (const gameconfig::ItemBySex& shown : gameconfig::itemsBySex(farm.desc))
      EXPECT_TRUE(fallen.contains(shown.item) || fallen.contains(shown.itemOfOtherSex))
          << farm.mapId << ": " << gameconfig::itemVO[shown.item]->name;
  }
}

TEST_F(Loot, AFarmingMapAsksForWhatItsPanelSays) {
  constexpr int forVips = 810005, forCards = 810011, temple = 810001, ticket = 1261322, silverCard = 2;
  // The player starts with neither rank nor card but with one ticket, so each map can refuse or
  // take exactly what it asks for.
  Player& player = client.play({.level = 50, .grade = 0, .vip = 0, .items = {{ticket, 1}}});
  const auto letsIn = [&](int map) {
    const bool entered = client.ask<m_map_change_map_toc>(m_map_change_map_tos{.mapid = map}).succ;
    // Only a granted change is followed by loading the map. After a refusal the player is still
    // where he was.
    if (entered) client.enter();
    return entered;
  };
  // Both maps must refuse. The second is asked only after the first has refused.
  EXPECT_FALSE(letsIn(forVips) || letsIn(forCards));
  setAttribute(player, Change::super_vip_level, 1);
  player.role().attr.yueka_vip = silverCard;
  EXPECT_TRUE(letsIn(forVips) && letsIn(forCards));
  // The maps for VIPs and card holders let him in without touching the ticket, so the temple is
  // the one that takes it.
  EXPECT_EQ(countInBag(player, ticket), 1);
  EXPECT_TRUE(letsIn(temple));
  EXPECT_EQ(countInBag(player, ticket), 0);
}

// Drops are gathered over many kills and sorted by who can wear them. All three characters have to
// find clothes among them, and nothing may fall that fits nobody.
TEST_F(Loot, BossesLeaveEquipmentForTheRoleAndItsHeroes) {
  constexpr int clothes = 102, temple = 520001, fieldMap = 901003, mutantsMap = 901001;
  Player& player = client.play({.veteran = true, .sex = 2});
  for (const auto& [map, boss] :
       {std::pair{temple, 52000101}, {fieldMap, 901003001}, {mutantsMap, 901001101}}) {
    std::set<int> dressed;
    for (const auto& [type, count] : fallenAfter(100, player, map, boss)) {
      const ItemVoRow& item = *gameconfig::itemVO[type];
      EXPECT_GE(wearerOf(player, item), 0) << item.name;
      if (item.kind == clothes) dressed.insert(wearerOf(player, item));
    }
    // The set is sorted and holds each wearer once, so this demands clothes for the role and both
    // heroes. A hundred kills leave enough room for chance.
    EXPECT_THAT(dressed, ElementsAre(0, 1, 2)) << boss;
  }
  const AncientBossRow& ancient = *gameconfig::ancientBoss[8800001];
  const auto fallen = fallenAfter(1, player, mutantsMap, ancient.boss_id);
  // These things are certain for the player's class, which is why a single kill has to leave every
  // one of them.
  for (const int certain : dropsFor(player, ancient.rewardsId[player.category()]))
    EXPECT_TRUE(fallen.contains(certain)) << gameconfig::itemVO[certain]->name;
  constexpr int fiftyBoundIngots = 21000113;
  // Indexing a missing type gives 0, so an absent drop fails the comparison instead of breaking
  // off the test.
  EXPECT_GE(fallenAfter(1, player, mutantsMap, 901001101)[fiftyBoundIngots], 1);
}

// Six visitors, one for each pairing of class and sex, are offered the contents of every pack and
// prize. Each has an account of his own on the shared server.
TEST_F(Loot, EquipmentInPrizesAndPacksFitsWhoGetsIt) {
  for (const int category : {1, 2, 3})
    for (const int sex : {1, 2}) {
      Client visitor(server);
      Player& player = visitor.play({.veteran = true, .sex = sex, .category = category},
                                    fmt::format("{} {}", category, sex));
      const auto expectFor = [&](int heroSeq, const Things& things, std::string_view source) {
        constexpr int equipment = 1;
        for (const Thing& thing : things) {
          // Things that aren't items have no row and pass, as do items that aren't equipment. Only
          // equipment has to fit the given character.
          const ItemVoRow* type = thing.kind == Thing::Kind::item ? gameconfig::itemVO[thing.id] : nullptr;
          EXPECT_TRUE(!type || type->type != equipment || isMadeFor(player, heroSeq, *type))
              << source << ": " << type->name;
        }
      };
      // A rebirth pack may be meant for a hero, so its contents are measured against the character
      // that the row names.
      for (const GradeShopRow& pack : gameconfig::grade_shop)
        expectFor(pack.need_hero, thingsOf(player, pack.categoryReward[category]), "a rebirth pack");
      for (const OpenCompetitionRow& row : gameconfig::openCompetition)
        expectFor(0,
                  thingsOf(player, category == 1   ? row.categoryReward1
                                   : category == 2 ? row.categoryReward2
                                                   : row.categoryReward3),
                  row.Name);
      for (const GiftRow& pack : gameconfig::gift) {
        // The packs excused at the top of the file would fail here by their design.
        if (packsForOneKind.contains(pack.giftId)) continue;
        Things contents;
        for (const auto& one : gameconfig::giftItems(pack.giftId, category))
          contents.push_back(item(one.item, one.num));
        expectFor(0, contents, gameconfig::itemVO[pack.giftId]->name);
      }
    }
}

// The player clears the temple's easiest sections alone, which makes him the fastest as well. The
// tokens are therefore expected twice: in the bag at once, and by letter after midnight.
TEST_F(Loot, ATempleGivesItsPrizeAndAtMidnightThatOfTheFastest) {
  constexpr int ticket = 20000702, token = 20500228;
  Player& player = client.play({.veteran = true, .items = {{ticket, 1}}});
  for (const ShendianRow& section : gameconfig::shendian) {
    if (section.hard_lv > 1) continue;
    client.ask<m_map_change_map_toc>(m_common_fb_enter_tos{.fb_map_id = section.map});
    client.enter();
    Monster& boss = player.map->monsters.front();
    // The first monster of the section is taken as its boss and dies without a fight.
    boss.info.hp = 0;
    killIfSpent(*player.map, boss, player, 0);
  }
  // The 30 tokens are the sum over all the sections that were cleared.
  EXPECT_EQ(countInBag(player, token), 30);
  client.send(m_common_fb_quit_tos{});
  // Messages from before are dropped, so the next letter read is the one that midnight brings.
  client.waiting.clear();
  // One second beyond the day's last, so that the date has really changed.
  server.setClock(midnight(server.now()) + kDay + 1);
  const int letter = client.get<m_letter_send_toc>().letter.id;
  EXPECT_THAT(client.ask<m_letter_open_toc>(m_letter_open_tos{.letter_id = letter}).result.goods_list,
              Contains(AllOf(Field(&p_goods::typeid_, token), Field(&p_goods::num, 30))));
}

// Twenty hunts of twenty draws make chance a poor excuse. Unlike the drops of bosses, each find
// has to fit the role himself (0), and one that suits only a hero fails.
TEST_F(Loot, ATreasureHuntFindsNothingForStrangers) {
  Player& player = client.play({.sex = 2, .category = 2, .level = 80, .gold = 100'000});
  for (int hunt = 0; hunt < 20; ++hunt)
    for (const int found : client.ask<m_hunt_fetch_toc>(m_hunt_fetch_tos{.num = 20}).item)
      EXPECT_EQ(wearerOf(player, *gameconfig::itemVO[found]), 0) << gameconfig::itemVO[found]->name;
}

}  // namespace
}  // namespace practice
