// Fighting in a crowd, and finding the way across maps.
#include <ctime>
#include <set>

#include "bench/districts/bench.h"
#include "bench/scene_replay.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/proto/fight.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/combat/journey.h"
#include "native/frame.h"

namespace {

double processorMilliseconds() {
  timespec now;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

std::vector<std::pair<MessageKey, std::string>> messagesIn(const std::string& bytes) {
  std::vector<std::pair<MessageKey, std::string>> messages;
  FrameReader reader;
  reader.feed(bytes);
  for (Frame frame; reader.next(frame);)
    messages.emplace_back(MessageKey{frame.module, frame.method}, std::string(frame.body));
  return messages;
}

/// One of the crowd casts one of his class's skills at a monster and hits two more.
std::string blowOfTheCrowd(int number) {
  const int player = Replay::firstPlayer + number * 7 % Replay::players;
  m_fight_attack_toc blow{.skillid = static_cast<std::int16_t>((1 + player % 3) * 100 + 1 + number / 3 % 7),
                          .src_id = static_cast<double>(player),
                          .src_type = 1,
                          .src_tx = static_cast<std::uint8_t>(40 + player % 21),
                          .src_ty = static_cast<std::uint8_t>(93 + player % 17),
                          .dest_id = static_cast<double>(Replay::firstMonster + number % Replay::monsters),
                          .dest_type = 2};
  for (int i = 0; i < 3; ++i)
    blow.result.push_back(
        {.dest_id = static_cast<double>(Replay::firstMonster + (number + i) % Replay::monsters),
         .dest_type = 2,
         .dest_hp = 500,
         .result_type = static_cast<std::uint8_t>(i ? 2 : 32),
         .result_value = 1000.0 + number % 900});
  return encode(blow);
}

const Benchmark crowdFights{
    "skills/crowd", [](Bench& game) {
      game.enter({.veteran = true, .category = 2});
      game.silence();
      Replay replay;
      auto entry = decode<m_map_enter_toc>(messagesIn(replay.entry()).at(0).second);
      entry.role_map_info.role_id = static_cast<double>(DataGlobal.myId);
      entry.role_map_info.mp = entry.role_map_info.max_mp = 1000;
      entry.dropthings.clear();  // or automatic fighting would do nothing but pick up
      game.say(entry);
      game.pass(8);

      int blows = 0;
      std::size_t longestQueue = 0;
      const auto percentile95 = [&](int blowsAFrame) {
        std::vector<double> times;
        for (int frame = 0; frame < 900; ++frame) {
          auto said = messagesIn(replay.next(1 / 60.0));
          std::erase_if(said,
                        [](auto& message) { return message.first == m_map_dropthing_enter_toc::messageKey; });
          for (int i = 0; i < blowsAFrame; ++i)
            said.emplace_back(m_fight_attack_toc::messageKey, blowOfTheCrowd(++blows));
          const double start = processorMilliseconds();
          for (const auto& [key, body] : said) Bench::hear(key, body);
          Bench::drawnFrame();
          if (frame >= 300)
            times.push_back(processorMilliseconds() - start);  // the pictures are painted by then
          longestQueue = std::max(longestQueue, BattleModule::hurtNumbersWaiting());
        }
        std::ranges::sort(times);
        return times[times.size() * 95 / 100];
      };
      game.figure("95th percentile of a frame: the crowd alone", percentile95(0), 12, "ms");
      Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
      game.figure("the same with automatic fighting and 300 blows a second", percentile95(5), 12, "ms");
      game.figure("hurt numbers waiting", static_cast<double>(longestQueue), BattleModule::mostHurtNumbers,
                  "");
    }};

const Benchmark routes{"skills/routes", [](Bench& game) {
                         std::set<int> maps;
                         for (const MapTransferRow& exit : gameconfig::mapTransfer)
                           maps.insert({exit.fromMapId, exit.mapid});
                         SkillModule::findExit(*maps.rbegin(), -1);  // builds the table's index
                         double slowest = 0;
                         for (const int from : maps)
                           for (const int to : maps) {
                             const double start = processorMilliseconds();
                             SkillModule::findExit(from, to);
                             slowest = std::max(slowest, processorMilliseconds() - start);
                           }
                         game.figure("the slowest search for a way between two maps", slowest, 5, "ms");
                       }};

}  // namespace
