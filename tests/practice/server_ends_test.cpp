// What the end of the server costs whoever is on a private map. `./run` stops it with each client.
#include "gamecore/proto/activity.h"
#include "gamecore/proto/advboss_fb.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/grade_boss.h"
#include "gamecore/proto/halloffame_fb.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/sharefml_boss.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/proto/system.h"
#include "gamecore/proto/td.h"
#include "gamecore/proto/team_boss.h"
#include "practice/companions.h"
#include "practice/instances/copies.h"
#include "practice/items/loot.h"
#include "practice/pvp/island.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// Plays a character on one server, ends that server, and looks on a second one at what the
// character has kept. Each test hands play() two pieces of work: the first brings him into a
// private map or a fight, the second checks bag, letters and counters after the restart. What was
// paid for a run cut short must come back once, and what was decided, left or used up must not.
// Clients and players die with their server, so a test carries numbers from one part to the other
// in variables outside both.
constexpr int kScroll = 20000702, kFirstSection = 520001;

// The folder is declared before the path that is built from it, and both outlast the two servers
// of a run.
struct ServerEnds : testing::Test {
  Folder kept;
  const std::string file = (kept.path / "characters.json").string();
  // Seconds between the end of the first server and the start of the next. A test that needs a
  // longer absence sets it before play().
  double away = 10;

  using Work = std::function<void(Client&, Player&)>;
  /// The server stops in good order, or is killed after it has saved. On the next one the same character goes
  /// on.
  void play(const Profile& profile, bool killed, const Work& before, const Work& after) {
    // A fixed start and a fixed seed make runs repeatable. The time is carried over to the second
    // server, and so is the id, by which the character is found again.
    double now = 1'700'000'000, id = 0;
    const std::string left = file + ".left";
    // A test may call play() several times; without this the first server would start from the
    // file of the previous run.
    std::filesystem::remove(file);
    {
      Server server({.saveFile = file, .now = now, .seed = 5});
      Client client(server);
      Player& player = client.play(profile);
      id = player.id();
      // An ASSERT that fails in here ends this call alone: the restart and the checks after it
      // still take place.
      before(client, player);
      // Read after the work, which may have moved the clock. The copy is made straight after the
      // save and before the braces end the server, so it holds nothing that the stop itself may
      // write.
      now = server.now();
      server.save();
      std::filesystem::copy_file(file, left, std::filesystem::copy_options::overwrite_existing);
    }
    // The copy replaces whatever the orderly stop has left in the file, and so the next server
    // sees the state of the last save, as after a kill. Otherwise the file stays as the stop left
    // it.
    if (killed) std::filesystem::rename(left, file);
    // Goes on from the first server's clock, not from the fixed start, so time never runs
    // backwards for the character.
    Server next({.saveFile = file, .now = now + away, .seed = 5});
    Client client(next);
    Player& player = client.resume(id);
    client.pass(2);
    after(client, player);
  }
};

TEST_F(ServerEnds, WhatLiesForHimInAnInstanceOrALairIsHisAlsoWithAFullBag) {
  constexpr int cave = 900001, lair = 790001, ring = 1021007, rag = 1021001;
  constexpr std::uint8_t pickupLevel = 51;
  for (const bool killed : {false, true})
    for (const bool isFull : {false, true}) {
      SCOPED_TRACE(
          fmt::format("{}, {}", killed ? "killed" : "stopped", isFull ? "full, in a lair" : "with room"));
      play(
          {.veteran = true}, killed,
          [&](Client& client, Player& player) {
            player.ask(m_system_config_change_tos{{{pickupLevel, 60}}});
            // The two cases differ in place as well as in room: a lair entered directly, or an
            // instance opened for him.
            isFull ? sendTo(player, lair) : sendTo(player, openInstance(player, cave, 600));
            client.enter();
            for (const int type : {ring, rag})
              dropFor(*player.map, player, {.num = 1, .goodstypeid = type}, cellOf(player.role().pos.pos));
            // Makes sure that the ring is still lying there when the server ends; had it been
            // picked up, the checks below would prove nothing.
            EXPECT_EQ(countInBag(player, ring), 0);
            // Shrinks the bag to as many places as there are goods in it, which leaves none free.
            if (isFull) bagOf(player).grid_number = static_cast<std::int16_t>(bagOf(player).goods.size());
          },
          [&](Client& client, Player& player) {
            // Adds up the rings in all his letters, opening each one to see its goods.
            std::int64_t written = 0;
            for (const auto& letter : client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters)
              written += std::ranges::count(
                  client.ask<m_letter_open_toc>(m_letter_open_tos{letter.id}).result.goods_list, ring,
                  &p_goods::typeid_);
            // The flags count as 0 or 1. With room there is one ring in the bag and none in the
            // letters, with a full bag it is the other way round, so he gets it exactly once. The
            // rag must not come into the bag in either case.
            EXPECT_EQ(countInBag(player, ring), !isFull);
            EXPECT_EQ(countInBag(player, rag), 0);
            EXPECT_EQ(written, isFull);
          });
    }
}

TEST_F(ServerEnds, WhatLiesForACompanionIsNotPaid) {
  constexpr int cave = 900001, ring = 1021007;
  constexpr bool killed = true;
  play(
      {.veteran = true}, killed,
      [&](Client& client, Player& player) {
        sendTo(player, openInstance(player, cave, 600));
        client.enter();
        // The companion belongs to the server, not to the test, so the check after the restart has
        // to fetch it again from the new one.
        Player& companion = player.server.companion(0);
        bringTo(companion, player);
        // The ring lies on the player's own instance but is dropped for the companion. It is the
        // owner that decides, not the map.
        dropFor(*player.map, companion, {.num = 1, .goodstypeid = ring}, cellOf(player.role().pos.pos));
      },
      [&](Client&, Player& player) { EXPECT_EQ(countInBag(player.server.companion(0), ring), 0); });
}

TEST_F(ServerEnds, AnAbsencePaysFromThenOn) {
  away = 2 * kHour;
  for (const bool killed : {false, true})
    for (const bool isBackJustNow : {false, true})
      play(
          {.veteran = true}, killed,
          [&](Client& client, Player& player) {
            client.pass(1);
            // This second client lives for just this statement, so the character comes back and is
            // gone again right before the server ends.
            if (isBackJustNow) Client(client.server).resume(player.id());
          },
          [&](Client& client, Player&) {
            // Exactly the 7200 seconds between the servers. The seconds passed before the end and
            // after the return must not be counted, and neither a kill nor a return just before
            // may change the figure.
            EXPECT_EQ(client.get<m_auto_hang_reward_info_toc>().offline_times, away)
                << "killed: " << killed << ", just back: " << isBackJustNow;
          });
}

TEST_F(ServerEnds, TheEntryToARunThatIsLostComesBack) {
  const auto goOn = [](Client& client, int section) {
    client.send(m_common_fb_enter_tos{section});
    client.enter();
  };
  // What happens between the paid entry and the end of the server, and whether the entry is then
  // given back. It is as long as the run could still have gone on, and not once it was left,
  // finished or out of time.
  const struct {
    const char* name;
    Work happens;
    bool comesBack;
  } cases[] = {
      {"at once", [](Client&, Player&) {}, true},
      {"in the second section",
       [&](Client& client, Player& player) {
         // Clears the first section before going on. A run is paid for once, so progress within it
         // does not use the entry up.
         player.map->kill(player.map->monsters.front(), player, 0);
         goOn(client, kFirstSection + 1);
       },
       true},
      {"after his line was lost",
       [](Client& client, Player&) {
         // Only the line is lost here, and a minute is too short to end the run. The next case
         // waits an hour, after which the loss is his own.
         client.link->close("as in a tunnel");
         client.pass(kMinute);
       },
       true},
      {"after its time was over without him",
       [](Client& client, Player&) {
         client.link->close("for good");
         client.pass(1), client.pass(kHour);
       },
       false},
      {"after its time was over without him, and it was entered again for nothing",
       [](Client& client, Player& player) {
         const double id = player.id();
         client.link->close("for an hour");
         client.pass(1), client.pass(kHour);
         // The old client's line is closed, so a new one resumes the character. openInstance is
         // called directly and takes no scroll; when this second run is lost, there is nothing to
         // pay back, and the first entry must not be returned in its place.
         Client again(client.server);
         Player& back = again.resume(id);
         sendTo(back, openInstance(back, kFirstSection, 600));
         again.enter();
       },
       false},
      {"on the way out", [](Client&, Player& player) { sendBack(player); }, false},
      {"after it was left",
       [](Client& client, Player& player) {
         sendBack(player);
         client.enter();
       },
       false},
      {"after it was left, and entered again for nothing",
       [](Client& client, Player& player) {
         sendBack(player);
         client.enter();
         sendTo(player, openInstance(player, kFirstSection, 600));
         client.enter();
       },
       false},
      {"after the last section",
       [](Client&, Player& player) { did(player, Deeds::clearedInstance, 1, kFirstSection + 11); }, false},
  };
  // The last case reports the deed for section 520001 + 11 = 520012 instead of playing all the
  // sections before it.
  for (const auto& [name, happens, comesBack] : cases)
    for (const bool killed : {false, true}) {
      SCOPED_TRACE(fmt::format("{}, {}", killed ? "killed" : "stopped", name));
      play(
          {.veteran = true, .items = {{kScroll, 1}}}, killed,
          [&](Client& client, Player& player) {
            goOn(client, kFirstSection);
            ASSERT_EQ(countInBag(player, kScroll), 0);
            happens(client, player);
          },
          [&](Client&, Player& player) {
            // The scroll and the entry go together: both are back, 1 and 1, or neither is, 0 and
            // 0.
            EXPECT_EQ(countInBag(player, kScroll), comesBack);
            EXPECT_EQ(copyProgress(player, kFirstSection).remain_times, comesBack);
          });
    }
}

TEST_F(ServerEnds, AnEntryThatRecoversByItselfComesBackOnce) {
  constexpr int guards = 52102, recovery = 4 * kHour;
  play(
      {.veteran = true}, true,
      [&](Client& client, Player& player) {
        player.ask(m_copy_enter_tos{guards});
        client.enter();
        ASSERT_EQ(copyProgress(player, guards).remain_times, 0);
      },
      [&](Client& client, Player& player) {
        EXPECT_EQ(copyProgress(player, guards).remain_times, 1);
        // The time in which the used entry would have recovered. As it was already given back, the
        // count must stay at 1 and not rise to 2.
        client.pass(recovery);
        EXPECT_EQ(copyProgress(player, guards).remain_times, 1);
      });
}

TEST_F(ServerEnds, YesterdaysEntryComesBackOnTopOfTodays) {
  constexpr int guards = 52102, bossMap = 620010, recovery = 4 * kHour;
  const auto untilMidnight = [](const auto& request) -> Work {
    return [request](Client& client, Player& player) {
      player.ask(request);
      client.enter();
      // Five seconds before midnight. With the ten seconds between the servers, the next one
      // starts five seconds into the new day.
      client.server.setClock(midnight(player.now()) + kDay - 5);
    };
  };
  play({.veteran = true}, true, untilMidnight(m_copy_enter_tos{guards}), [&](Client& client, Player& player) {
    const auto left = [&] { return copyProgress(player, guards).remain_times; };
    // The count shows 1 although two entries are there, the returned one and today's. So the loop
    // uses one and looks again: 1, then 1 once more, then 0. After the recovery time there is one
    // again.
    for (int entry = 0; entry < 2; ++entry) {
      EXPECT_EQ(left(), 1);
      useEntry(player, guards);
    }
    EXPECT_EQ(left(), 0);
    client.pass(recovery);
    EXPECT_EQ(left(), 1);
  });
  // The same for a boss whose tries are read from the server's answer. Here each try is used by
  // really entering and leaving.
  play({.veteran = true}, true, untilMidnight(m_common_fb_enter_tos{bossMap}),
       [&](Client& client, Player& player) {
         const auto left = [&] {
           return client.ask<m_grade_boss_info_toc>(m_grade_boss_info_tos{}).left_times;
         };
         for (int entry = 0; entry < 2; ++entry) {
           EXPECT_EQ(left(), 1);
           player.ask(m_common_fb_enter_tos{bossMap});
           client.enter();
           sendBack(player);
           client.enter();
         }
         EXPECT_EQ(left(), 0);
       });
}

TEST_F(ServerEnds, GuardsWhoAreLostComeBackAsTokensAndTheFreeOnesAreGivenOnce) {
  constexpr int guards = 52102, token = 1261317, guard = 952102717, bought = 5, free = 8;
  const Work enter = [](Client& client, Player& player) {
    player.ask(m_copy_enter_tos{guards});
    client.enter();
  };
  // Placing none or ten guards must lead to the same end. With ten, 5 + 8 - 10 = 3 tokens are left
  // before the kill. After the new entry there must be 13: fewer would mean that guards were lost,
  // and 21 that the eight free ones were given twice.
  for (const int placed : {0, 10})
    play(
        {.veteran = true, .items = {{token, bought}}}, true,
        [&](Client& client, Player& player) {
          enter(client, player);
          for (int i = 0; i < placed; ++i) {
            // Moves on one cell for each guard, so that no two are placed from the same spot.
            jumpTo(player, {10 + i, 20});
            player.ask(m_td_plant_tos{guard});
          }
          ASSERT_EQ(countInBag(player, token), bought + free - placed);
        },
        [&](Client& client, Player& player) {
          enter(client, player);
          EXPECT_EQ(countInBag(player, token), bought + free);
        });
}

TEST_F(ServerEnds, ATreasureMapComesBackUnlessABoxWasFree) {
  constexpr int room = 300003, secondBox = 1110040;
  for (const bool opens : {false, true})
    for (const bool killed : {false, true}) {
      SCOPED_TRACE(fmt::format("{}, {}", killed ? "killed" : "stopped", opens ? "opened" : "closed"));
      std::int64_t before = 0;
      play(
          {.veteran = true, .items = {{kTreasureMapItem, 1}}}, killed,
          [&](Client& client, Player& player) {
            // The room is asked for from the spot where the map is dug up, so he has to arrive
            // there first.
            sendTo(player, kIslandMap, kDigSpot);
            client.enter();
            player.ask(m_copy_enter_tos{room});
            client.enter();
            ASSERT_EQ(player.map->id, room);
            // Taken after the entry and compared as a difference, so boxes he may already own do
            // not disturb the check. An opened box is worth 50 of them and uses the map up;
            // unopened, the map comes back and the count stays.
            before = countInBag(player, secondBox);
            if (opens) player.ask(m_cross_box_room_open_tos{2});
          },
          [&](Client&, Player& player) {
            EXPECT_EQ(countInBag(player, kTreasureMapItem), !opens);
            EXPECT_EQ(countInBag(player, secondBox) - before, opens ? 50 : 0);
          });
    }
}

// Creates the team, sends the two operations in this order and then enters. The caller ends up on
// the fight's map.
void fightInTeam(Client& client, Player& player) {
  constexpr int canyon = 2;
  player.ask(m_team_boss_create_tos{canyon});
  for (const std::uint8_t step : {7, 4}) player.ask(m_team_boss_op_tos{step, 1});
  client.enter();
}
int teamFightsOfToday(Client& client) {
  return client.ask<m_team_boss_info_toc>(m_team_boss_info_tos{}).fb_times.at(0).val;
}

TEST_F(ServerEnds, ATeamsFightMayBeFoughtAgainUnlessTheBossIsDead) {
  for (const bool wins : {false, true})
    play(
        {.veteran = true, .items = {{kScroll, 1}}}, true,
        [&](Client& client, Player& player) {
          fightInTeam(client, player);
          ASSERT_EQ(countInBag(player, kScroll), 0);
          // The dead boss decides the fight: the scroll stays spent and the fight counts for
          // today. Otherwise the scroll is back and the count is 0.
          if (wins) player.map->kill(player.map->monsters.front(), player, 0);
        },
        [&](Client& client, Player& player) {
          EXPECT_EQ(countInBag(player, kScroll), !wins);
          EXPECT_EQ(teamFightsOfToday(client), wins);
        });
}

/// Both take place on the same map.
TEST_F(ServerEnds, ATeamsFightAndOneAloneWithTheSameBossAreCountedApart) {
  constexpr int canyonMap = 620002;
  const Work fightAlone = [](Client& client, Player& player) {
    player.ask(m_copy_enter_tos{canyonMap});
    client.enter();
  };
  for (const bool losesTeams : {false, true})
    play(
        {.veteran = true, .items = {{kScroll, 1}}}, true,
        [&](Client& client, Player& player) {
          // The first fight is left by the exit and stays counted, the second is cut off by the
          // kill. After the restart the lost kind must stand at 0 and the other at 1; a counter
          // shared by way of the map would mix them up.
          losesTeams ? fightAlone(client, player) : fightInTeam(client, player);
          sendBack(player);
          client.enter();
          losesTeams ? fightInTeam(client, player) : fightAlone(client, player);
          ASSERT_EQ(player.map->id, canyonMap);
        },
        [&](Client& client, Player& player) {
          EXPECT_EQ(teamFightsOfToday(client), !losesTeams);
          EXPECT_EQ(copyProgress(player, canyonMap).enter_times, losesTeams);
        });
}

TEST_F(ServerEnds, TheTryOfAFightComesBackUnlessThatIsDecidedAndItsGiftDoesNotComeTwice) {
  constexpr int gift = 22800101;
  const struct {
    const char* name;
    Work enter;
    // Brings the different counters to one form, 0 for an unused try and 1 for a used one. Where
    // the server tells how many are left, that is subtracted from the full number, as in 6 - 5 = 1
    // for the ladder.
    std::function<int(Client&)> triesUsed;
  } fights[] = {
      {"rebirth boss",
       [](Client& client, Player& player) {
         player.ask(m_common_fb_enter_tos{client.ask<m_grade_boss_info_toc>(m_grade_boss_info_tos{}).map_id});
       },
       [](Client& client) -> int {
         return !client.ask<m_grade_boss_info_toc>(m_grade_boss_info_tos{}).left_times;
       }},
      {"summoned boss",
       [](Client& client, Player& player) {
         player.ask(m_map_change_map_tos{890001});
         client.enter();
         player.ask(m_advboss_fb_summon_tos{6});
       },
       [](Client& client) -> int {
         return 1 - client.ask<m_advboss_fb_info_toc>(m_advboss_fb_info_tos{}).my_summon_times;
       }},
      {"ladder",
       [](Client& client, Player& player) {
         player.ask(m_mirror_race_match_tos{});
         client.pass(7);
       },
       [](Client& client) -> int {
         return 6 - client.ask<m_mirror_race_info_toc>(m_mirror_race_info_tos{}).times;
       }},
      {"robbery",
       [](Client& client, Player& player) {
         sendTo(player, 720001);
         client.enter();
         // Asks one miner after another until a robbery opens an instance.
         for (int miner = 1; !player.instance; ++miner) player.ask(m_mirror_mining_rob_tos{miner});
       },
       [](Client& client) -> int {
         return client.ask<m_mirror_mining_info_toc>(m_mirror_mining_info_tos{}).rob_times;
       }},
      {"idle stage",
       [](Client& client, Player& player) {
         client.server.command("stage 12");
         player.ask(m_auto_hang_fb_enter_tos{1});
         client.enter();
         player.ask(m_auto_hang_checkpoint_start_tos{});
       },
       [](Client& client) -> int {
         const auto energy = client.get<m_auto_hang_fb_process_toc>();
         // There is no count of tries here: the try is taken as used when the energy is below what
         // is needed.
         return energy.kill_num < energy.need_num;
       }},
      {"shared boss", [](Client&, Player& player) { player.ask(m_sharesrv_boss_enter_tos{101}); },
       [](Client& client) -> int {
         return 3 - client.ask<m_sharesrv_boss_list_toc>(m_sharesrv_boss_list_tos{}).remain_times;
       }},
      {"guardian",
       [](Client& client, Player& player) {
         client.server.command("family 1");
         player.ask(m_sharefml_boss_enter_tos{201});
       },
       [](Client& client) -> int {
         return 3 - client.ask<m_sharefml_boss_list_toc>(m_sharefml_boss_list_tos{}).remain_times;
       }},
      {"hall of fame", [](Client&, Player& player) { player.ask(m_halloffame_fb_enter_tos{201}); },
       [](Client& client) -> int {
         return 10 - client.ask<m_halloffame_fb_info_toc>(m_halloffame_fb_info_tos{}).remain_times;
       }},
  };
  for (const auto& [name, enter, triesUsed] : fights)
    for (const bool isDecided : {false, true}) {
      SCOPED_TRACE(fmt::format("{}, {}", name, isDecided ? "decided" : "lost"));
      std::int64_t gifts = 0;
      play(
          {.veteran = true}, true,
          [&](Client& client, Player& player) {
            enter(client, player);
            // Completes the last move. Fights that are reached by way of another map have done the
            // earlier client.enter() themselves.
            client.enter();
            ASSERT_GT(player.map->monstersAlive(), 0);
            // Counted after the first entry, so a gift that comes with entering is already in the
            // number. Entering again after a lost fight must not add another.
            gifts = countInBag(player, gift);
            if (isDecided) player.map->kill(player.map->monsters.back(), player, 0);
          },
          [&](Client& client, Player& player) {
            EXPECT_EQ(triesUsed(client), isDecided);
            // A decided fight has used its try, so entering again is checked for the lost ones
            // alone.
            if (isDecided) return;
            enter(client, player);
            EXPECT_EQ(countInBag(player, gift), gifts);
          });
    }
}

TEST_F(ServerEnds, WhoseFightForSurvivalIsLostMayFightAgainUnlessHeHasFallen) {
  constexpr std::int16_t lastSurvivor = 37;
  for (const bool falls : {false, true}) {
    int arena = 0;
    play(
        {.veteran = true}, false,
        [&](Client& client, Player& player) {
          ASSERT_TRUE(client.server.command("start 37 1200"));
          player.ask(m_activity_join_tos{lastSurvivor});
          client.enter();
          arena = player.map->id;
          // Together with the ten seconds between the servers and the two after the return, about
          // 29 of the activity's 1200 seconds are gone when he asks to join again.
          for (int second = 0; second < 17; ++second) client.pass(1);
          if (falls) player.map->playerDied(player);
        },
        [&](Client& client, Player& player) {
          player.ask(m_activity_join_tos{lastSurvivor});
          client.enter();
          // The map id tells the cases apart: he is back in the same arena if he was still
          // standing, and somewhere else if he had fallen.
          EXPECT_EQ(player.map->id == arena, !falls);
        });
  }
}

}  // namespace
}  // namespace practice
