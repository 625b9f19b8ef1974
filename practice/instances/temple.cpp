// The temple: a boss in each of twelve sections, entered one after the other.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/config/tables/shendian_rank_reward.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/provisional/instances.h"
#include "practice/instances/copies.h"
#include "practice/missions/mission.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

struct TempleRun {
  int startedAt = 0;  // the first section
};
struct TempleRanking {
  std::vector<p_shendian_rank> fastest;
};
/// Outlasts midnight, when it is paid for.
struct TemplePlace {
  int rank = 0;  // 0: none
};

void sendTempleBoss(Player& player) {
  player.send(m_common_fb_boss_list_toc{monsterStatistics(*player.map)});
}

/// Two companions have been through the temple every day.
std::vector<p_shendian_rank>& fastestTempleRuns(Server& server) {
  auto& fastest = server.shared().today<TempleRanking>().fastest;
  if (fastest.empty())
    fastest = {{.rank = 1, .used_time = 412, .rolename = server.companion(1).name()},
               {.rank = 2, .used_time = 587, .rolename = server.companion(0).name()}};
  return fastest;
}

void rankTempleRun(Player& player) {
  auto& fastest = fastestTempleRuns(player.server);
  int time = player.now() - player.map->state<TempleRun>().startedAt;
  std::erase_if(fastest, [&](const p_shendian_rank& run) {
    if (run.rolename == player.name()) time = std::min(time, run.used_time);
    return run.rolename == player.name();
  });
  fastest.push_back({.used_time = time, .rolename = player.name()});
  std::ranges::stable_sort(fastest, {}, &p_shendian_rank::used_time);
  fastest.resize(std::min<std::size_t>(fastest.size(), 3));
  for (std::size_t i = 0; i < fastest.size(); ++i) fastest[i].rank = static_cast<std::uint8_t>(i + 1);
  player.server.visitAll([&](Player& runner) {
    const auto place = std::ranges::find(fastest, runner.name(), &p_shendian_rank::rolename);
    runner.kept<TemplePlace>().rank = place == fastest.end() ? 0 : place->rank;
  });
}

/// The entry window shows these below the difficulties; the places of the ranking get them too.
Things templePrize(int number) {
  Things prize;
  for (const std::string_view entry :
       gameconfig::pieces(found(gameconfig::shendian_rank_reward[number]).reward_item, ',')) {
    const auto things = gameconfig::numbers(entry);  // item and count
    prize.push_back(item(static_cast<int>(things.at(0)), things.at(1)));
  }
  return prize;
}

void payTemplePlace(Player& player) {
  const int rank = std::exchange(player.kept<TemplePlace>().rank, 0);
  if (rank > 0)
    sendLetter(player, "十二神殿排名奖励", fmt::format("你昨天在十二神殿排名第{}。", rank),
               templePrize(rank));
}

void enterSection(Player& player, const m_common_fb_enter_tos& ask) {
  const ShendianRow& section = found(gameconfig::shendian[ask.fb_map_id], Error::noSuchMap);
  Map& here = found(player.map, Error::badRequest);
  const bool goesOn = section.section_id > 1;
  require(!goesOn || (here.id == section.map - 1 && here.monstersAlive() == 0), "请先通过上一关");
  Map& map =
      openTimedInstance(player, section.map, sendTempleBoss, goesOn ? From::anywhere : From::openGround);
  map.state<TempleRun>() = goesOn ? here.state<TempleRun>() : TempleRun{player.now()};
  if (const auto ticket = gameconfig::numbers(section.enter_item); !goesOn && !isSentTo(player, section.map))
    useEntry(player, section.map, {item(static_cast<int>(ticket.at(0)), ticket.at(1))});
  const auto boss = gameconfig::numbers(section.monster[player.category()]);
  map.spawn(static_cast<int>(boss.at(0)), {static_cast<int>(boss.at(1)), static_cast<int>(boss.at(2))},
            false);
  map.onCleared = [&section](Player& killer) {
    give(killer, {experience(section.reward_exp)});
    did(killer, Deeds::clearedInstance, 1, section.map);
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
    whenNewDay(payTemplePlace),
    on([](Player& player, const m_common_fb_quit_tos&) { sendBack(player); }),
    on([](Player& player, const m_shendian_rank_tos&) {
      player.send(m_shendian_rank_toc{fastestTempleRuns(player.server)});
    }),
    on([](Player& player, const m_shendian_info_tos&) {
      m_shendian_info_toc reply;
      for (const ShendianRow& row : gameconfig::shendian)
        if (row.section_id == 1)
          reply.fighted_list.push_back({row.hard_lv, copyProgress(player, row.map).remain_times});
      player.send(reply);
    }),
};

}  // namespace
}  // namespace practice
