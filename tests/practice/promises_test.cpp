// Rewards are worth what their texts say, and activities keep their days and hours.
#include <gmock/gmock.h>

#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_retreat.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/daily_mission.h"
#include "gamecore/proto/discounts_shop.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/mirror_race.h"
#include "practice/instances/copies.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// Holds the server to the amounts, limits and hours that players are told of. A test signs in a
// character with chosen level and items, sends requests as a client would, and compares the
// replies or the player's state with fixed figures. Time is moved by hand, by setting the clock,
// skipping or letting seconds pass, so days and weeks go by within a test. The last test instead
// runs two servers, one after the other, on the same saved file.
struct Promises : PracticeServer {
  Client client{server};

  // The clock goes first so that the date has the last word: a time earlier than the present one
  // moves the day on, and the date then puts it right. A failed ASSERT leaves this helper but not
  // the test that called it.
  void setTime(const char* date, const char* clock) {
    // A clock that would go back goes to the next day.
    ASSERT_TRUE(server.command(fmt::format("clock {}", clock)) &&
                server.command(fmt::format("date {}", date)));
  }
};

TEST_F(Promises, AnElixirMakesItsDrinkerStrongerForGood) {
  constexpr int life = 25100103, attack = 25100801;
  Player& player = client.play({.level = 80, .items = {{life, 1}, {attack, 1}}});
  const auto drink = [&](int type) {
    const auto elixir = std::ranges::find(bagOf(player).goods, type, &p_goods::typeid_);
    EXPECT_TRUE(client.ask<m_item_use_toc>(m_item_use_tos{.itemid = elixir->id, .usenum = 1}).succ);
  };
  // A copy, because drinking changes the live figures that it is compared with.
  const p_role_fight before = player.role().fight;
  for (const int type : {life, attack}) drink(type);
  refreshAttributes(player);
  EXPECT_EQ(player.role().fight.max_hp, before.max_hp + 150);
  EXPECT_EQ(player.role().fight.max_attack, before.max_attack + 5);
  EXPECT_GT(player.role().fight.combat_power, before.combat_power);
}

TEST_F(Promises, ADailyMissionKeepsToItsTimesADay) {
  constexpr int finishAtOnce = 6;
  setTime("2024-06-02", "0:01");
  client.play({.level = 80}).role().attr.tequan_vip = 1;
  // Six times to begin with, one more each hour, 20 at most.
  const auto finishAll = [&] {
    // Asks for the list anew before each try, since the id must be that of a mission listed now,
    // and counts the tries until one is refused.
    int times = 0;
    for (;; ++times) {
      const auto missions = client.ask<m_daily_mission_list_toc>(m_daily_mission_list_tos{}).list;
      const m_daily_mission_do_tos finish{missions.at(0).id, finishAtOnce};
      if (client.ask<m_daily_mission_do_toc>(finish).err_code != 0) break;
    }
    return times;
  };
  int today = 0;
  // The rounds run at 0:01, 1:01 and so on to 22:01. Six in the first and one in each later round
  // make 20 by the fifteenth, so the remaining eight must yield nothing. The skip after the loop
  // then crosses midnight.
  for (int hour = 0; hour < 23; ++hour) {
    today += finishAll();
    server.command("skip 3600");
    client.pass(1);
  }
  EXPECT_EQ(today, 20);
  server.command("skip 3600");
  client.pass(10);
  EXPECT_GT(finishAll(), 1) << "those that had come back are there on the next day";
}

TEST_F(Promises, TheFestivalsStoreRefreshesItselfWhileItIsOpen) {
  client.play({.level = 80});
  const auto before = client.ask<m_discounts_shop_info_toc>(m_discounts_shop_info_tos{2, 1, false});
  // Drops what has already arrived, so that the message read below is one that came unasked while
  // the time passed. The wait ends one second after the announced refresh.
  client.waiting.clear();
  client.pass(before.refresh_time - server.now() + 1);
  EXPECT_GT(client.get<m_discounts_shop_info_toc>().refresh_time, before.refresh_time);
}

TEST_F(Promises, APrivilegeCardFromTheBagRunsForItsTime) {
  constexpr int bronze = 2850001, trial = 2850004;
  Player& player = client.play({.level = 80, .items = {{bronze, 1}, {trial, 1}}});
  const auto use = [&](int type) {
    const auto card = std::ranges::find(bagOf(player).goods, type, &p_goods::typeid_);
    return client.ask<m_item_use_toc>(m_item_use_tos{.itemid = card->id, .usenum = 1}).succ;
  };
  const int bound = player.role().attr.gold_bind;
  EXPECT_TRUE(use(bronze));
  EXPECT_EQ(player.role().attr.yueka_vip, 1);
  EXPECT_EQ(player.role().attr.gold_bind, bound + 40);
  EXPECT_TRUE(use(trial));
  EXPECT_EQ(player.role().attr.yueka_vip, 4);
  // The steps add up to 3, 147 and 171 hours. The trial's tier 4 has given way to the card's tier
  // 1 after 3 hours; 147 hours are still within the card's 168, and 171 are past them.
  for (const auto& [hours, tier] : {std::pair{3, 1}, {6 * 24, 1}, {24, 0}}) {
    server.setClock(server.now() + hours * kHour);
    client.pass(2);
    EXPECT_EQ(player.role().attr.yueka_vip, tier) << "the trial ends, and the card runs on for its week";
  }
  // Counted from before the first card was used, so the 40 paid at once are among the 280.
  EXPECT_GE(player.role().attr.gold_bind, bound + 7 * 40) << "each day brings some";
}

TEST_F(Promises, AMissionForTheEighthRebirthTakesWhatItsWearersHave) {
  constexpr int ofTheFifthAndSixth = 1011013, ofTheSeventhAndEighth = 1011014;
  Player& player = client.play({.veteran = true});
  p_mission_info running = missionsOf(player).at(0);
  running.current_status = 2;
  running.listener_list.at(0).current_num = 0;
  // Puts on ten pieces of one type and sets the mission back to its copy with a count of 0, so the
  // second result owes nothing to the first. All ten pieces count or none does.
  const auto countedFor = [&](int type) {
    worn(player).resize(10);
    for (p_goods& piece : worn(player)) piece.typeid_ = type;
    missionsOf(player) = {running};
    client.pass(2);
    return missionsOf(player).at(0).listener_list.at(0).current_num;
  };
  EXPECT_EQ(countedFor(ofTheFifthAndSixth), 0);
  EXPECT_EQ(countedFor(ofTheSeventhAndEighth), 10);
}

TEST_F(Promises, TheRetreatPaysAFifthOfALevelAndPrestige) {
  for (const int level : {70, 120}) {
    Client visitor(server);
    Player& player = visitor.play({.level = level}, fmt::format("level{}", level));
    ASSERT_TRUE(server.command("start 34 1800"));
    visitor.ask<m_map_change_map_toc>(m_activity_join_tos{34});
    visitor.enter();
    jumpTo(player, {26, 24});  // the best place
    for (int second = 0; second < 10 * kMinute; ++second) server.poll(1);
    const auto figures = player.today<m_activity_retreat_info_toc>();
    // Ten of the activity's thirty minutes have passed, a third of the time, so a third of the
    // promised fifth of a level is due: 0.2 / 3, about 0.067. Both levels must get the same share,
    // though what a level takes differs between them.
    EXPECT_NEAR(figures.total_exp / player.role().attr.next_level_exp, 0.2 / 3, 0.01);
    EXPECT_EQ(figures.total_prestige, 150);
    ASSERT_TRUE(server.command("stop 34"));
  }
}

TEST_F(Promises, TheHallNamesWhatOpensOnOtherDays) {
  constexpr int tomb = 35, siege = 57, later = 4;  // on Mondays; from the fourth day of the server on
  client.play({.level = 120});
  const auto statusOf = [&](int id) {
    const auto listed = client.ask<m_activity_list_toc>(m_activity_list_tos{}).actlist;
    return std::ranges::find(listed, id, &p_activity_info::id)->status;
  };
  // This is a Monday, the tomb's day, while server day 3 is one short of the siege's fourth.
  setTime("2024-06-03", "19:00");
  server.setServerDay(3);
  EXPECT_NE(statusOf(tomb), later);
  EXPECT_EQ(statusOf(siege), later);
  setTime("2024-06-04", "19:59");
  ASSERT_TRUE(server.command("schedule 1"));
  // Ninety seconds from 19:59 lead to 20:00:30. By then the siege must have an end time, and the
  // tomb, on a Tuesday, none.
  server.poll(90);
  EXPECT_EQ(statusOf(tomb), later);
  EXPECT_EQ(activityEnd(server, tomb), 0);
  EXPECT_GT(activityEnd(server, siege), 0);
}

TEST_F(Promises, TheLadderRestsFromSundayNightToMondayMorning) {
  // Both edges are tried from either side: the last open minute and the first closed one, then the
  // last closed and the first open. Each row signs in a player of its own, so no earlier challenge
  // weighs on the result.
  constexpr std::tuple<const char*, const char*, bool> hours[] = {{"2024-06-02", "21:59", true},
                                                                  {"2024-06-02", "22:00", false},
                                                                  {"2024-06-03", "09:59", false},
                                                                  {"2024-06-03", "10:00", true}};
  for (const auto& [date, clock, open] : hours) {
    setTime(date, clock);
    SCOPED_TRACE(fmt::format("{} {}", date, clock));
    Client challenger(server);
    challenger.play({.level = 80}, fmt::format("{} {}", date, clock));
    if (open)
      EXPECT_NE(challenger.ask<m_mirror_race_match_toc>(m_mirror_race_match_tos{}).role_name, "") << clock;
    else
      EXPECT_EQ(challenger.ask<m_common_error_toc>(m_mirror_race_match_tos{}).error_str, "休战期间无法挑战");
  }
}

TEST_F(Promises, AStoppedServerGivesBackTheTryOfARunThatItLost) {
  constexpr int mine = 640001;
  const std::string file = (folder / "stopped.json").string();
  double id = 0;
  int left = 0;
  {
    // The braces end the first server before the second opens the file. The player goes with it,
    // so his id and his tries are kept outside. Nothing here asks for a save: the server has to
    // write the file by itself.
    Server first({.saveFile = file});
    Client visitor(first);
    Player& player = visitor.play({.veteran = true});
    id = player.id();
    left = copyProgress(player, mine).remain_times;
    visitor.ask<m_map_change_map_toc>(m_copy_enter_tos{.map_id = mine});
    visitor.enter();
    EXPECT_EQ(copyProgress(player, mine).remain_times, left - 1);
  }
  Server second({.saveFile = file});
  Client visitor(second);
  Player& player = visitor.resume(id);
  EXPECT_NE(player.map->id, mine);
  // The full number again, though the entry had taken one.
  EXPECT_EQ(copyProgress(player, mine).remain_times, left);
}

}  // namespace
}  // namespace practice
