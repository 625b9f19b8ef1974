// The busiest that the game gets: 150 players and 100 monsters who walk and fight, 1,300 messages a second,
// the full main screen, automatic fighting and a lively chat. Every frame counts from the arrival on.
#include "bench/crowd_replay.h"
#include "engine/background.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/chat.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "tests/modules/hud/full_screen.h"

namespace {

constexpr int kFrames = 60 * 60, kBlowsAFrame = 5, kFramesALine = 6;

m_chat_channel_toc chatLine(int number) {
  return {.channel_type = SEND_CHANNEL::WORLD,
          .msg = fmt::format("第{}次招人，一起去打宝的来&05", number),
          .role_info = {.role_id = 1000.0 + number, .role_name = fmt::format("少侠{}", number)}};
}

void measureCrowd(Bench& game) {
  game.enter({.veteran = true, .category = 2, .drawn = true});
  fillMainScreen(game);
  game.silence();
  Bench::drawnFrame();

  CrowdReplay crowd;
  std::vector<double> times = {crowd.play({{m_map_enter_toc::messageKey, encode(crowd.entry())}})};
  for (int frame = 1; frame < kFrames; ++frame) {
    if (frame == 120) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
    CrowdReplay::Messages said = crowd.next(kBlowsAFrame);
    if (frame % kFramesALine == 0) said.emplace_back(m_chat_channel_toc::messageKey, encode(chatLine(frame)));
    times.push_back(crowd.play(said));
    game.server().poll(1 / 60.0);  // for its heartbeats
    // Pictures that a client paints while it waits for the screen.
    engine::background::wait();
  }
  if (game.sent<m_fight_attack_tos>().empty()) throw std::logic_error("the player did not fight");
  if (!game.sees("一起去打宝")) throw std::logic_error("the chat did not show");

  figures::withoutGoal("the median frame of a minute", figures::percentile(times, 50), "ms");
  game.figure("95 % of its frames", figures::percentile(times, 95), 12, "ms");
  game.figure("its longest frame", figures::percentile(times, 100), 33, "ms");
  game.figure("the most memory, with the practice server's", figures::peakMegabytes(), 250, "MB");
}

const Benchmark crowdedMap{"game/crowd", measureCrowd};

}  // namespace
