// What items, prices and prizes promise, read from the tables as a careful player would and tried out.
#include <gmock/gmock.h>

#include "gamecore/common/item_kinds.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/box2.h"
#include "gamecore/config/tables/gift.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/mystery_shop.h"
#include "gamecore/config/tables/open_achievement.h"
#include "gamecore/config/tables/open_act_shop.h"
#include "gamecore/config/tables/open_ceremony.h"
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/school.h"
#include "gamecore/config/tables/school_base.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/tujian_base.h"
#include "gamecore/config/tables/tujian_suit.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/config/tables/xianshi_shop.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/discounts_shop.h"
#include "gamecore/proto/festival_activity.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/mount.h"
#include "gamecore/proto/open_ceremony.h"
#include "gamecore/proto/open_server.h"
#include "gamecore/proto/open_shop.h"
#include "gamecore/proto/payshop.h"
#include "gamecore/proto/provisional/commerce.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/school.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/teji.h"
#include "gamecore/proto/zhanshen.h"
#include "practice/collections/titles.h"
#include "practice/instances/copies.h"
#include "practice/items/item_use.h"
#include "practice/items/loot.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"
#include "tests/config/item_references.h"
#include "tests/practice/bare_client.h"

using testing::IsEmpty;

namespace practice {
namespace {

struct ThingPromises : PracticeServer {
  Client client{server};

  // Counts the letters with exactly this title by asking the server for the whole list each time.
  // Letters stay in it, so the tests compare running totals.
  std::ptrdiff_t letters(std::string_view title) {
    return std::ranges::count(client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters, title,
                              &p_letter_simple_info::title);
  }
};

// --- Everything can be used ---

/// Taken by requests of their own, not from the bag and not by a price in a table.
constexpr std::pair<int, std::string_view> takenByAFeature[] = {
    {20000401, "a key of the treasure hunt"},
    {20000402, "a key of the treasure hunt"},
    {20000790, "the axe that finishes an instance at once"},
    {1110037, "a map that leads to a treasure"},
    {1110322, "bait"},
    {1261317, "calls a guard"},
    {1261318, "calls a guard"},
    {1261320, "a new name"},
    {2160001, "announces a siege"},
    {2450004, "the loudspeaker of the chat"},
    {5200100, "another try in the mine"},
};

/// Worn, set into a hole or a slot, filled, sold to the miner, or used on another map than this.
bool hasItsOwnPlace(const ItemVoRow& item) {
  // The stones are a list of single kinds, while godStones holds the first and last kind of a
  // range, both included. Worn things, those of type 1, pass whatever their kind is.
  constexpr int stones[] = {202, 204, 239}, godStones[] = {128, 136}, ores = 299;
  return item.type == 1 || item.kind == ores || item.kind == itemKind::specialStone ||
         item.kind == itemKind::julingzhu || item.kind == itemKind::neigongyu ||
         (item.kind >= godStones[0] && item.kind <= godStones[1]) ||
         std::ranges::count(stones, item.kind) > 0;
}

TEST_F(ThingPromises, WhateverIsGivenSoldOrDroppedCanBeUsed) {
  using itemReferences::Role, itemReferences::itemsThatAre;
  // Begins with everything that can be given and strikes out what a table takes as a price or a
  // feature takes by its own request. What is left has to be usable from the bag.
  std::set<std::int64_t> useless = itemsThatAre(Role::given);
  for (const std::int64_t id : itemsThatAre(Role::taken)) useless.erase(id);
  for (const auto& [id, use] : takenByAFeature) useless.erase(id);
  // An item may serve one class only, so it is struck out as soon as one of the three can use it.
  // Each class plays on an account of its own, with level, grade, vip and gold high enough that
  // these don't stand in the way.
  for (const int category : {1, 2, 3}) {
    Client visitor(server);
    Player& player =
        visitor.play({.category = category, .level = 150, .grade = 11, .vip = 12, .gold = 100'000},
                     fmt::format("class{}", category));
    // The predicate does the trying itself. It empties the bag for each item, so the front of the
    // bag is the very thing just given.
    std::erase_if(useless, [&](std::int64_t id) {
      const ItemVoRow& row = found(gameconfig::itemVO[static_cast<int>(id)]);
      if (hasItsOwnPlace(row)) return true;
      bagOf(player).goods.clear();
      give(player, {item(row.typeid_)});
      if (bagOf(player).goods.empty()) return true;  // money, points or experience
      // With full health a healing item might have nothing to do, so the player is brought down to
      // 1 first.
      setHealth(player, 1);
      const int held = bagOf(player).goods.front().id;
      // Things with a row in the box table are opened by a request that also names a choice; the
      // first is taken here. All others go through the ordinary use.
      if (gameconfig::box2[row.typeid_])
        player.ask(m_item_use_box_tos{.goods_id = held, .index = 1});
      else
        player.ask(m_item_use_tos{.itemid = held, .usenum = 1});
      // The item counts as used when none is left in the bag. A refused request leaves it there
      // and the id stays for the next class.
      return countInBag(player, row.typeid_) == 0;
    });
  }
  // Lists the leftovers by id and name, so a failure says at once which items nobody can use.
  std::vector<std::string> names;
  for (const std::int64_t id : useless)
    names.push_back(fmt::format("{} {}", id, gameconfig::itemVO[static_cast<int>(id)]->name));
  EXPECT_THAT(names, IsEmpty());
}

/// Whether the server takes one of them from a player who has two.
bool canUse(Player& player, int typeId) {
  // The bag must be empty, because the item is looked up at the first place.
  bagOf(player).goods.clear();
  give(player, {item(typeId, 2)});
  player.ask(m_item_use_tos{.itemid = bagOf(player).goods.at(0).id, .usenum = 1});
  // Two are given, so one left means that exactly one was taken. A refusal leaves two, and a
  // request that took both would count as a failure as well.
  return countInBag(player, typeId) == 1;
}

TEST_F(ThingPromises, NothingIsUsedUpInVain) {
  Player& player = client.play({.category = 1, .grade = 12});
  constexpr int topOfTheFurnace = 15, lavishSpender = 1004;
  // One slot is complete at level 15 with 10 stars, the other lacks its last star. Fragments for
  // the second must be accepted, those for the first refused and kept.
  player.kept<m_school_list_toc>().info_list = {{.type = 601, .level = topOfTheFurnace, .star = 10},
                                                {.type = 604, .level = topOfTheFurnace, .star = 9}};
  grantTitle(player, lavishSpender);
  EXPECT_TRUE(canUse(player, 25100801)) << "an elixir for the own class";
  EXPECT_FALSE(canUse(player, 25100901)) << "an elixir for another class";
  EXPECT_TRUE(canUse(player, 25110001)) << "fragments for the last star";
  EXPECT_FALSE(canUse(player, 25112001)) << "fragments for a finished slot";
  EXPECT_FALSE(canUse(player, 22700101)) << "cultivation after the last rebirth";
  EXPECT_FALSE(canUse(player, 50210204)) << "a title that is owned";
  EXPECT_TRUE(canUse(player, 25115005)) << "prestige for the next rank";
  // The same prestige item that was just accepted is tried again at the top rank and star, so the
  // rank alone makes the difference.
  player.role().attr.guanwei_level = 15, player.role().attr.guanwei_star = 10;
  EXPECT_FALSE(canUse(player, 25115005)) << "prestige after the last rank";
}

TEST_F(ThingPromises, AClassTransferKeepsWhatElixirsHaveGiven) {
  Player& player = client.play({.category = 1, .level = 120, .grade = 12});
  const int before = player.role().fight.max_attack;
  // The elixir has to be taken before the transfer, as it belongs to the first class. Its gain is
  // measured first, so that the comparison afterwards isn't between two equal but unchanged
  // numbers.
  ASSERT_TRUE(canUse(player, 25100805));
  const int after = player.role().fight.max_attack;
  EXPECT_GT(after, before);
  give(player, {item(21700201)});
  player.ask(m_role2_tranf_career_tos{.catetory = 2});
  ASSERT_EQ(player.category(), 2);
  // The attack must equal the value with the elixir, not the one before it: changing the class may
  // not take back what was drunk.
  EXPECT_EQ(player.role().fight.max_attack, after);
}

TEST_F(ThingPromises, BlessingBeyondTheBarCountsForTheNextStar) {
  Player& player = client.play({.level = 120});
  server.command("day 20");
  server.command("mount 1 1");
  const MountRow& next = found(gameconfig::mount[1][2]);
  // Each upgrade adds twice the number of items it costs, and steps is the bar divided by that,
  // rounded up. With 5 items a step and a bar of 96, for example, 10 steps of 10 give 100, which
  // fills the star and leaves 4 for the next.
  const int added = 2 * next.cost_item_num, steps = (next.max_bless + added - 1) / added;
  // Exactly enough for the steps, so an upgrade that used more than its price would run short
  // before the star is reached.
  give(player, {item(next.cost_item_id, steps * next.cost_item_num)});
  m_mount_upgrade_toc mount;
  for (int i = 0; i < steps; ++i) mount = client.ask<m_mount_upgrade_toc>(m_mount_upgrade_tos{});
  EXPECT_EQ(mount.star, 2);
  EXPECT_EQ(mount.new_bless, steps * added - next.max_bless);
  // If the bar were an exact multiple of a step, nothing would be left over and the test would
  // prove nothing. This catches such a change in the table.
  EXPECT_GT(mount.new_bless, 0);
}

TEST_F(ThingPromises, AClassTransferKeepsAHerosSecretMission) {
  Player& player = client.play({.category = 1, .level = 120, .grade = 12});
  server.command("hero");
  constexpr int ownSkill = 106, herosSkill = 206;
  setSkill(player, ownSkill, 1);
  // The mission is first taken for skill 206, and the message confirms it. After the player's
  // transfer to class 2 the mission must still be there, now for skill 106.
  player.ask(m_teji_accept_skill_mission_tos{.hero_seq = 1, .skill_id = herosSkill});
  ASSERT_EQ(client.get<m_teji_skill_mission_info_toc>().skill_id, herosSkill);
  give(player, {item(21700201)});
  player.ask(m_role2_tranf_career_tos{.catetory = 2});
  EXPECT_EQ(client.get<m_teji_skill_mission_info_toc>().skill_id, ownSkill) << "the hero's at the same place";
}

// --- Every prize can be reached ---

/// The server day on which a growth system lets its owner reach a level; 0 when there is no such level.
int dayOfLevel(int system, int level) {
  // Looks at the first step of the level, since that is where the level is reached. A missing row
  // gives 0, which callers must treat as unreachable and not as an early day.
  const auto dayIn = [level](const auto& ladder) { return ladder[level][1] ? ladder[level][1]->openDay : 0; };
  // 1 stands for wings and 2 for mounts; any other number falls through to the third table.
  return system == 1   ? dayIn(gameconfig::wingVO)
         : system == 2 ? dayIn(gameconfig::mount)
                       : dayIn(gameconfig::xfireVO);
}

TEST_F(ThingPromises, ANewServersPrizesCanBeReachedOnTheirDay) {
  // A prize passes when its level exists and opens no later than the given day; opening on that
  // very day is in time. The check for more than 0 rejects levels without a row.
  const auto expectBy = [](int day, int opens, std::string_view name, int tier) {
    EXPECT_TRUE(opens > 0 && opens <= day) << name << ", row " << tier << ": day " << opens << " for " << day;
  };
  for (const OpenCeremonyRow& row : gameconfig::open_ceremony)
    expectBy(row.startDay, dayOfLevel(row.type, row.condition), "ceremony", row.id);

  // Pairs the type of a competition with the number dayOfLevel expects, so type 9 asks for mounts.
  // The types in between, 2 to 8, are slots and are found through the list below.
  constexpr std::pair<int, int> ladders[] = {{1, 1}, {9, 2}, {10, 3}};
  constexpr int slots[] = {601, 604, 602, 606, 603, 610, 607};
  for (const OpenCompetitionRow& row : gameconfig::openCompetition) {
    const auto* ladder = std::ranges::find(ladders, row.type, &std::pair<int, int>::first);
    if (ladder != std::end(ladders)) {
      expectBy(row.startDay, dayOfLevel(ladder->second, row.condition), row.Name, row.id);
    } else {
      // The list begins with type 2, hence the subtraction: type 2 is slot 601 and type 8 is slot
      // 607.
      const int slot = slots[row.type - 2];
      // The condition holds the level in its tens and the star in its last digit, so 35 means
      // level 3 with star 5. That step must exist, and the slot must be open by the day the
      // competition starts.
      EXPECT_TRUE(gameconfig::schoolSteps[slot][row.condition / 10][row.condition % 10]) << row.Name;
      expectBy(row.startDay, gameconfig::school_base[slot]->open_days, row.Name, row.id);
    }
  }

  constexpr int olderHub = 1, levelOfALadder = 2, mounts = 2;
  // Only rows that ask for a level are checked. Version 1 means mounts, the others wings. The
  // offer's last day is the measure, since the level may be reached at any time until then.
  for (const OpenServerActivityRow& row : gameconfig::openServerActivity) {
    if (row.type != levelOfALadder) continue;
    const int level = static_cast<int>(gameconfig::numbers(row.condition).at(0));
    expectBy(row.endDay, dayOfLevel(row.version == olderHub ? mounts : 1, level), row.name, row.serial);
  }

  constexpr int killsBosses = 84, raisesWings = 33, lastDay = 7;
  for (const OpenAchievementRow& task : gameconfig::open_achievement) {
    const auto needs = gameconfig::numbers(task.condition);
    if (task.event_type == raisesWings)
      expectBy(lastDay, dayOfLevel(1, static_cast<int>(needs[0])), task.des, task.id);
    if (task.event_type == killsBosses) {
      // The last number of the condition is the least level a boss must have.
      const auto isStrong = [&](auto boss) {
        return gameconfig::monsterVO[static_cast<int>(boss)]->level >= needs.back();
      };
      // One boss of sufficient level in any of the groups is enough, since the player is free to
      // choose which to kill.
      EXPECT_TRUE(std::ranges::any_of(gameconfig::yewaiBossVO, [&](const YewaiBossVoRow& group) {
        return std::ranges::any_of(gameconfig::numbers(group.boss_list), isStrong);
      })) << task.des;
    }
  }
}

/// Steps that ask for more cards than their book has. Its cards and its steps are both fixed.
constexpr std::pair<int, int> outOfReach[] = {{4, 3}};  // book, step

TEST_F(ThingPromises, ABookHasAsManyCardsAsItsStepsAskFor) {
  for (const TujianSuitRow& step : gameconfig::tujian_suit) {
    // A step listed above as out of reach is passed over by its exact pair of book and step, so
    // the other steps of that book are still checked.
    if (std::ranges::count(outOfReach, std::pair(step.type, step.level)) > 0) continue;
    EXPECT_LE(step.need_num, std::ranges::count(gameconfig::tujian_base, step.type, &TujianBaseRow::type))
        << "book " << step.type << ", step " << step.level;
  }
}

// --- Prices ---

constexpr int kIngots = 2;

/// In ingots, what the mall takes for the things; none when it doesn't sell all of them.
std::optional<double> mallPrice(std::span<const gameconfig::Reward> things) {
  // Built at the first call and kept for the rest of the run. It holds the lowest ingot price of
  // each item over these four shops; offers in other currencies are left out.
  static const std::map<int, double> prices = [] {
    std::map<int, double> lowest;
    for (const int shop : {1002, 1003, 2001, 3003})
      for (const Shop2Row* offer : gameconfig::shopIds[shop])
        if (offer->currency == kIngots) {
          const auto price = static_cast<double>(gameconfig::priceOf(*offer));
          // For an item already known, try_emplace changes nothing and returns the entry there, so
          // the minimum on the next line compares the old price with the new.
          const auto [known, isNew] = lowest.try_emplace(offer->typeId, price);
          known->second = std::min(known->second, price);
        }
    return lowest;
  }();
  double sum = 0;
  for (const gameconfig::Reward& thing : things) {
    const auto price = prices.find(thing.item);
    // A pack that the mall doesn't sell itself is worth the sum of its contents, found by calling
    // this function again. A price of its own comes first. The contents are those for class 1.
    const auto contents = gameconfig::giftItems(thing.item, 1);
    const auto each = price != prices.end() ? price->second
                      : !contents.empty()   ? mallPrice(contents)
                                            : std::nullopt;
    // One thing without a price leaves the whole sum unknown, rather than too low. Otherwise the
    // amounts are added: two at 30 and an unsold pack with three at 10 make 90.
    if (!each) return {};
    sum += *each * static_cast<double>(thing.num);
  }
  return sum;
}

TEST_F(ThingPromises, NoDiscountCostsMoreThanTheMall) {
  const auto expectCheaper = [](std::string_view name, double price,
                                const std::vector<gameconfig::Reward>& things) {
    // When the mall has no price for the things, price + 1 takes its place and the check passes.
    // When it has one, the offer must be strictly below it; an equal price is no discount.
    EXPECT_LT(price, mallPrice(things).value_or(price + 1)) << name;
  };
  for (const OpenActShopRow& row : gameconfig::open_act_shop) {
    const auto things = gameconfig::rewards(row.item_id);
    expectCheaper(row.goods_name, row.new_price, things);
    // The crossed out price must be the mall's real one wherever that is known.
    EXPECT_EQ(mallPrice(things).value_or(row.old_price), row.old_price) << row.goods_name;
    // The picture's name is the discount in tenths with the rest dropped: 300 instead of 1000
    // gives "3", and so does 350.
    EXPECT_EQ(std::to_string(row.new_price * 10 / row.old_price), row.itemDescPic) << row.goods_name;
  }
  for (const MysteryShopRow& row : gameconfig::mystery_shop) {
    const auto things = gameconfig::rewards(row.itemId);
    const auto full = gameconfig::numbers(row.oldPrice);
    // Offers in another currency can't be compared with ingots, and one without an old price makes
    // no claim to check.
    if (row.currency != kIngots || full.empty()) continue;
    expectCheaper(row.itemName, row.price, things);
    EXPECT_EQ(mallPrice(things).value_or(full[0]), full[0]) << row.itemName;
  }
  for (const XianshiShopRow& row : gameconfig::xianshi_shop)
    expectCheaper(row.itemName, row.price, {{.item = row.itemId, .num = 1}});
  // None of these shops is among the four that mallPrice reads, so their offers aren't compared
  // with themselves.
  for (const int shop : {1011, 9001, 9002, 9003, 4001})
    for (const Shop2Row* offer : gameconfig::shopIds[shop])
      expectCheaper(offer->goodName, static_cast<double>(gameconfig::priceOf(*offer)),
                    {{.item = offer->typeId, .num = 1}});
}

TEST_F(ThingPromises, TheMarketProposesNoGiveaways) {
  constexpr int mostOverProposed = 2;  // times; sellers may not ask for more
  for (const ItemVoRow& row : gameconfig::itemVO) {
    // Things that can't go to the market or have no proposed price are left out.
    if (row.markettypeid == 0 || row.recommendStallPrice == 0) continue;
    const gameconfig::Reward one = {.item = row.typeid_, .num = 1};
    // Twice the proposal must reach the mall's price: for a thing the mall sells at 100, at least
    // 50 has to be proposed. Without a mall price the comparison is with 0.
    EXPECT_GE(row.recommendStallPrice * mostOverProposed, mallPrice({&one, 1}).value_or(0)) << row.name;
  }
}

TEST_F(ThingPromises, TheShownPriceOfADaysPacksIsTaken) {
  Player& player = client.play({.level = 80, .gold = 10'000'000});
  for (const OpenActShopRow& row : gameconfig::open_act_shop) {
    // Each pack belongs to a server day, so the day is set before the purchase. The gold is
    // plentiful, and a difference other than the shown price means a refusal or a wrong charge.
    server.setServerDay(row.open_day);
    const double before = player.role().attr.gold;
    player.ask(m_open_shop_buy_tos{.goods_id = row.goods_id});
    EXPECT_EQ(before - player.role().attr.gold, row.new_price) << row.goods_id;
  }
}

TEST_F(ThingPromises, ALimitedPackHoldsAsManyThingsAsItSays) {
  client.play({.level = 80});
  const auto offers =
      client.ask<m_discounts_shop_info_toc>(m_discounts_shop_info_tos{.shop_type = 1, .act_type = 1})
          .sale_list;
  // With an empty list the loop below would pass without having checked anything.
  ASSERT_FALSE(offers.empty());
  for (const p_shop& offer : offers) {
    const XianshiShopRow& row = *gameconfig::xianshi_shop[offer.goods_id];
    // Compares the number shown in the shop with the amount of the first thing in the pack itself.
    EXPECT_EQ(gameconfig::giftItems(row.itemId, 1).at(0).num, row.itemNum) << row.itemName;
  }
}

// --- Festivals and new systems ---

TEST_F(ThingPromises, AFestivalCountsWhatWasSpentInAllItsDays) {
  Player& player = client.play({.level = 80});
  ASSERT_TRUE(server.command("festival 1"));
  const auto spending = [&] {
    constexpr int tiers = 10;
    return client.ask<m_festival_activity_info_toc>(m_festival_activity_info_tos{1, tiers});
  };
  // Sets the clock a whole day ahead and then lets a second pass, so that the server can act on
  // the new day.
  const auto nextDay = [&] {
    server.setClock(server.now() + kDay);
    client.pass(1);
  };
  // Records the spending as a deed without paying any gold. 200000 on the first day and 150000 on
  // the second must add up to 350000, so the total may not start anew at midnight.
  did(player, Deeds::spentGold, 200'000);
  nextDay();
  did(player, Deeds::spentGold, 150'000);
  EXPECT_EQ(spending().list.at(0).gold, 350'000);
  client.ask<m_festival_activity_info_toc>(m_festival_activity_fetch_tos{1, 10, 1});
  nextDay();
  // The tier that was fetched reads 2 and the other four 1. This is asked a day later, which shows
  // that the claim outlives midnight as well. The ranking letter may not come while the festival
  // runs.
  EXPECT_EQ(spending().status, (std::vector<std::uint8_t>{2, 1, 1, 1, 1}));
  EXPECT_EQ(letters("财富排行奖励"), 0);
  nextDay();
  // The third change of day ends the festival: the total is back at 0 and the letter has come
  // once.
  EXPECT_EQ(spending().list.at(0).gold, 0);
  EXPECT_EQ(letters("财富排行奖励"), 1);
}

TEST_F(ThingPromises, ACelebrationPaysASweepFiveTimes) {
  constexpr int map = 630003, pills = 23500111, scrolls = 20000702;
  Player& player = client.play({.level = 100, .gold = 1000, .boundGold = 0, .items = {{scrolls, 20}}});
  // Returns the pills gained and the gold paid by one sweep, both as differences, so several
  // sweeps can follow each other. Bound gold starts at 0, so it can't cover part of the price
  // unseen.
  const auto sweep = [&] {
    const auto before = std::pair(countInBag(player, pills), player.role().attr.gold);
    EXPECT_EQ(client.ask<m_copy_sweep_toc>(m_copy_sweep_tos{1, map, 1, 1}).map_id, map);
    return std::pair(countInBag(player, pills) - before.first, before.second - player.role().attr.gold);
  };
  const auto [once, price] = sweep();
  ASSERT_TRUE(server.command("festival 1"));
  const auto [festive, festivePrice] = sweep();
  // Five times the pills for twice the price of the plain sweep. The plain one is measured before
  // the festival starts, so neither amount is written down here.
  EXPECT_EQ(festive, 5 * once);
  EXPECT_EQ(festivePrice, 2 * price);
  server.setClock(server.now() + kDay);
  client.pass(1);
  // The festival is still running on this next day, so the pills stay five times as many while the
  // gold paid falls to 0.
  player.role().attr.yueka_vip = 1;
  EXPECT_EQ(sweep(), std::pair(festive, 0)) << "a month card pays for it";
}

TEST_F(ThingPromises, TheSpringFestivalDoublesItsPack) {
  // The date decides here, so the test needs a server that starts on 8 February 2019. One day
  // later the same purchase brings the plain amount.
  Server spring({.now = timeOf(2019, 2, 8, 12)});
  Client visitor(spring);
  Player& player = visitor.play({.veteran = true});
  const auto gained = [&] {
    const double before = player.role().attr.gold;
    player.ask(m_payshop_testbuy_tos{.pay_gold = 64800});
    return player.role().attr.gold - before;
  };
  EXPECT_EQ(gained(), 2 * 64800);
  spring.setClock(spring.now() + kDay);
  EXPECT_EQ(gained(), 64800);
}

TEST_F(ThingPromises, TheCarnivalDoublesTheFirstPackageOfEachSize) {
  Player& player = client.play({.veteran = true});
  // The same package is bought twice in a row: the first brings 25600, the second 12800. The
  // doubling is used up by the first purchase of that size.
  for (const int factor : {2, 1}) {
    const int before = player.role().attr.gold;
    player.ask(m_payshop_testbuy_tos{.pay_gold = 12800});
    EXPECT_EQ(player.role().attr.gold - before, factor * 12800);
  }
}

TEST_F(ThingPromises, ClothesForAHeroWaitForHim) {
  constexpr int ceremony = 9, womansRobe = 10221012;
  server.setServerDay(9);
  Player& player = client.play({.level = 80});
  // Reports the mount's level straight to the deeds, which is enough to earn the prize of this
  // ceremony.
  reached(player, Deeds::mount, 9, 0);
  player.ask(m_open_ceremony_fetch_tos{ceremony});
  // There is no hero yet, so nothing is sent. The prize isn't lost: the letter comes once the
  // command has brought a hero, and the robe in it is the one that fits him.
  EXPECT_EQ(letters("英雄服装"), 0);
  ASSERT_TRUE(server.command("hero 2"));
  const auto all = client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters;
  const auto letter = std::ranges::find(all, "英雄服装", &p_letter_simple_info::title);
  // Stops here when no letter was found, since the next line dereferences the result.
  ASSERT_NE(letter, all.end());
  const auto opened = client.ask<m_letter_open_toc>(m_letter_open_tos{letter->id}).result;
  EXPECT_EQ(opened.goods_list.at(0).typeid_, womansRobe);
}

TEST_F(ThingPromises, ANewServerGivesBackWhatItsOffersSay) {
  constexpr int race = 5, warGod = 100005, price = 8888;
  server.setServerDay(2);
  Player& player = client.play({.level = 80, .gold = price});
  ASSERT_TRUE(server.command("version 1"));
  player.ask(m_payshop_testbuy_tos{.pay_gold = 12800});
  // Of the 12800 bought, a fifth is 2560, and it comes on top of another 2000. Both are paid in
  // bound gold.
  EXPECT_EQ(player.role().attr.gold_bind, 2000 + 2560) << "a fifth from 10000 on";
  EXPECT_EQ(client.ask<m_open_server_act_info_toc>(m_open_server_act_info_tos{race}).list.at(0).status, 1);

  player.ask(m_zhanshen_active_tos{.op_type = 2, .zhanshen_id = warGod});
  // The days add up: none after 12, one letter after 14, and still one after 15. The refund must
  // therefore come once and not again on the following day.
  for (const auto& [days, refunds] : {std::pair(12, 0), {2, 1}, {1, 1}}) {
    server.setClock(server.now() + days * kDay);
    client.pass(2);
    EXPECT_EQ(letters("法神返利"), refunds);
  }
}

TEST_F(ThingPromises, TheMonthCardDoublesTheCoinsOfTheIdleStages) {
  constexpr int farm = 980000, stageMonster = 980001001, least = 20;
  Player& player = client.play({.veteran = true});
  player.ask(m_payshop_testbuy_tos{.pay_gold = 2500, .vip_type = 2});
  Map& map = openInstance(player, farm);
  Monster& monster = *map.spawn(stageMonster, cellOf(arrivalOn(farm)), false);
  // Many drops are made, because each of them has to keep to the least amount.
  for (int i = 0; i < 100; ++i) dropLoot(map, monster, player);
  for (const auto& [id, thing] : map.drops) {
    if (!thing.ismoney) continue;
    // Twice the least of 20 for each level of the monster, so at level 80 no heap may be under
    // 3200. A level of 0 counts as 1, or the limit would be 0 and prove nothing.
    EXPECT_GE(thing.money, 2 * least * std::max(monster.row->level, 1));
  }
}

TEST_F(ThingPromises, AListingSellsWhileItsSellerIsAway) {
  constexpr int shard = 23500603;
  Player& player = client.play({.veteran = true, .items = {{shard, 777}}});
  const double id = player.id();
  const auto shards = std::ranges::find(bagOf(player).goods, shard, &p_goods::typeid_);
  // The stall wants the id of the pile in the bag, not the type of the item, so the pile is looked
  // up first.
  player.ask(m_stall_add_goods_tos{.num = 7, .price = 500, .goods_id = shards->id});
  // Read after listing, so anything the listing itself might cost stays out of the comparison.
  const int gold = player.role().attr.gold;
  server.cutLines();
  server.poll(0.1);
  // Sixty polls of one second give the server sixty turns in which a sale can happen while the
  // seller's line is cut.
  for (int i = 0; i < 60; ++i) server.poll(1);
  Client next(server);
  Player& back = next.resume(id);
  next.pass(40);
  // Of the price of 500 the seller receives 460; 40 are held back.
  EXPECT_EQ(back.role().attr.gold, gold + 460);
}

TEST_F(ThingPromises, NothingIsSoldForUseThatCantBeUsedToday) {
  constexpr int highest = 1'000;
  Player& player = client.play({.level = 80, .gold = 1'000'000});
  for (const Shop2Row& offer : gameconfig::shop2) {
    const ItemVoRow* type = gameconfig::itemVO[offer.typeId];
    const int uses = type && offer.currency == 2 ? usesLeft(player, *type) : -1;
    // Passes over offers without a limit on use, which read -1, as do those with no item row or in
    // another currency. Limits of 1000 and more are left out too, so the number asked for below
    // fits into 16 bits.
    if (uses == -1 || uses >= highest) continue;
    const int gold = player.role().attr.gold;
    // Asks for one more than may still be used today, to be used at once: with 3 uses left, 4 are
    // ordered. The gold must not change at all, so the order is refused whole instead of being cut
    // down to what is allowed.
    player.ask(m_shop_buy_tos{.shop_id = offer.shopId,
                              .buy_itemid = offer.goodsId,
                              .buy_num = static_cast<std::int16_t>(uses + 1),
                              .is_auto_use = true});
    EXPECT_EQ(player.role().attr.gold, gold) << type->name;
  }
}

TEST_F(ThingPromises, EachSystemThatOpensBringsALetter) {
  server.setServerDay(3);
  Player& player = client.play({.level = 61});
  EXPECT_EQ(letters("系统开启奖励"), 0);
  // Wings open at 62, and the title is counted over all letters so far. Going on to 70 brings
  // three more, which makes 4.
  setLevel(player, 62);
  EXPECT_EQ(letters("系统开启奖励"), 1) << "wings";
  setLevel(player, 70);
  EXPECT_EQ(letters("系统开启奖励"), 4) << "the furnace's slots of the first three days";
  // Midnight takes the server from day 3 to day 4 at an unchanged level. The fifth letter shows
  // that a system held back by its day is noticed as well, not only one held back by level.
  server.setClock(server.now() + kDay);
  client.pass(1);
  EXPECT_EQ(letters("系统开启奖励"), 5);
}

}  // namespace
}  // namespace practice
