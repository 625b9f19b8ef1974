// The temple: a boss in each of twelve sections, entered one after the other.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/config/tables/shendian_rank_reward.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/provisional/instances.h"
#include "practice/contests.h"
#include "practice/instances/copies.h"
#include "practice/missions/mission.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// Lies in the state of the section's map. Each further section copies it from the one before, so
// the time runs over the whole temple.
struct TempleRun {
  int startedAt = 0;  // the first section
};

constexpr const char* kTempleContest = "temple";  // the score is the time, below zero
constexpr int kTemplePlaces = 3;

// Sent on entry, as the callback of openTimedInstance, and again once a section is cleared.
void sendTempleBoss(Player& player) {
  player.send(m_common_fb_boss_list_toc{monsterStatistics(*player.map)});
}

/// Two companions are through before anybody else.
void beginTempleDay(Server& server) {
  beginContest(server, kTempleContest);
  // Scores are times below zero, so the higher score is the faster run: -412 stands ahead of -587.
  setScore(server.companion(1), kTempleContest, -412);
  setScore(server.companion(0), kTempleContest, -587);
}

// Has to run while the player is still on the map of the last section, whose state holds the
// start.
void rankTempleRun(Player& player) {
  const int time = player.now() - player.map->state<TempleRun>().startedAt;
  const Contestant* before = standingIn(player.server, kTempleContest, player.id());
  // Only a better run replaces the standing: after 500, a run of 450 counts because -450 is above
  // -500, and one of 520 changes nothing.
  if (!before || -time > before->score) setScore(player, kTempleContest, -time);
}

std::vector<p_shendian_rank> fastestTempleRuns(Server& server) {
  std::vector<p_shendian_rank> fastest;
  // Turns the score back into a time, -412 into 412, and leaves out whoever is below the third
  // place.
  for (const Contestant& one : rankingOf(server, kTempleContest))
    if (one.rank <= kTemplePlaces)
      fastest.push_back({.rank = static_cast<std::uint8_t>(one.rank),
                         .used_time = static_cast<std::int32_t>(-one.score),
                         .rolename = one.name});
  return fastest;
}

/// The entry window shows these below the difficulties; the places of the ranking get them too.
Things templePrize(int number) {
  Things prize;
  // The cell lists its entries with commas between them, and each entry is an item and its count.
  for (const std::string_view entry :
       gameconfig::pieces(found(gameconfig::shendian_rank_reward[number]).reward_item, ',')) {
    const auto things = gameconfig::numbers(entry);  // item and count
    prize.push_back(item(static_cast<int>(things.at(0)), things.at(1)));
  }
  return prize;
}

void endTempleDay(Server& server, const ServerNewDay&) {
  // Yesterday's places are rewarded before the new day begins and the companions get their times
  // again. Runners below the third place get no letter.
  endContest(server, kTempleContest, [](Player& runner, const Contestant& result) {
    if (result.rank <= kTemplePlaces)
      sendLetter(runner, "十二神殿排名奖励", fmt::format("你昨天在十二神殿排名第{}。", result.rank),
                 templePrize(result.rank));
  });
  beginTempleDay(server);
}

// Opens one section: checks the way there, makes the map, charges the ticket, sets the boss and
// what follows its death, and moves the player last, when all of that is in place.
void enterSection(Player& player, const m_common_fb_enter_tos& ask) {
  const ShendianRow& section = found(gameconfig::shendian[ask.fb_map_id], Error::noSuchMap);
  Map& here = found(player.map, Error::badRequest);
  // Section 1 begins a run. Any other continues the run of the map the player stands on.
  const bool goesOn = section.section_id > 1;
  // Sections that follow each other have map ids that do too: map 505 can be entered only from
  // 504, and only when no monster is left alive there.
  require(!goesOn || (here.id == section.map - 1 && here.monstersAlive() == 0), "请先通过上一关");
  // Someone who goes on stands inside an instance already, so the open ground is asked for only at
  // the first section.
  Map& map =
      openTimedInstance(player, section.map, sendTempleBoss, goesOn ? From::anywhere : From::openGround);
  // The start time passes from section to section, and a first section takes the present time.
  map.state<TempleRun>() = goesOn ? here.state<TempleRun>() : TempleRun{player.now()};
  // Only the first section costs an entry and its ticket, and not even that one if isSentTo holds
  // for its map. The ticket's cells are read only in that case.
  if (const auto ticket = gameconfig::numbers(section.enter_item); !goesOn && !isSentTo(player, section.map))
    useEntry(player, section.map, {item(static_cast<int>(ticket.at(0)), ticket.at(1))});
  // The boss depends on the player's category. Its cells are the monster, x and y.
  const auto boss = gameconfig::numbers(section.monster[player.category()]);
  map.spawn(static_cast<int>(boss.at(0)), {static_cast<int>(boss.at(1)), static_cast<int>(boss.at(2))},
            false);
  // Holds a reference to the config row, which must therefore outlive the map.
  map.onCleared = [&section](Player& killer) {
    give(killer, {experience(section.reward_exp)});
    did(killer, Deeds::clearedInstance, 1, section.map);
    // No row for the next map id means that this was the last section. This works as long as the
    // maps of two difficulties don't adjoin in their ids.
    if (!gameconfig::shendian[section.map + 1]) {
      give(killer, templePrize(section.hard_lv));
      rankTempleRun(killer);
    }
    sendTempleBoss(killer);
  };
  sendTo(player, map);
}

const Answers templeSections = {
    on(enterSection),
    // A mission's link asks for its map as for any instance.
    onIf(
        [](Player&, const m_copy_enter_tos& ask) { return gameconfig::shendian[ask.map_id] != nullptr; },
        [](Player& player, const m_copy_enter_tos& ask) { enterSection(player, {.fb_map_id = ask.map_id}); }),
    when(endTempleDay),
    when([](Server& server, const ServerStarted&) {
      // A ranking that already has entries is left alone, so a restart doesn't begin the day anew.
      if (rankingOf(server, kTempleContest).empty()) beginTempleDay(server);
    }),
    on([](Player& player, const m_common_fb_quit_tos&) { sendBack(player); }),
    on([](Player& player, const m_shendian_rank_tos&) {
      player.send(m_shendian_rank_toc{fastestTempleRuns(player.server)});
    }),
    on([](Player& player, const m_shendian_info_tos&) {
      m_shendian_info_toc reply;
      // The first section stands for its whole difficulty, since entries are counted there.
      for (const ShendianRow& row : gameconfig::shendian)
        if (row.section_id == 1)
          reply.fighted_list.push_back({row.hard_lv, copyProgress(player, row.map).remain_times});
      player.send(reply);
    }),
};

}  // namespace
}  // namespace practice
