// A flood of chat: 5,000 lines a second with the window closed, 200 with it open.
#include <malloc.h>

#include "bench/districts/bench.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/chat.h"

namespace {

double heapKilobytes() { return static_cast<double>(mallinfo2().uordblks) / 1024; }

void measureChat(Bench& game) {
  constexpr double frameTime = 1000.0 / 60;
  game.enter({.veteran = true, .silent = true});
  int number = 0;
  const auto frameWith = [&number](int lines, void (*frame)()) {
    for (int i = 0; i < lines; ++i, ++number)
      Bench::hear<m_chat_channel_toc>(encode(m_chat_channel_toc{
          .channel_type = SEND_CHANNEL::WORLD,
          .msg = fmt::format("第{}次招人，一起去打宝的来&05", number),
          .role_info = {.role_id = 1000.0 + number, .role_name = fmt::format("少侠{}", number)}}));
    frame();
  };
  // The cache of drawn texts fills and is swept, so the peaks of two long stretches are compared.
  const auto peak = [&](int lines, int frames) {
    double most = 0;
    for (int i = 0; i < frames; ++i) {
      frameWith(lines, Bench::frame);
      if (i % 10 == 0) most = std::max(most, heapKilobytes());
    }
    return most;
  };
  const auto growth = [&](int lines, int frames) {
    const double first = peak(lines, frames);
    return peak(lines, frames) - first;
  };

  game.milliseconds("a frame with 84 lines, the window closed", frameTime,
                    [&] { frameWith(84, Bench::frame); });
  game.figure("more memory in five further minutes", growth(84, 18000), 512, "KB");

  game.open(EventType::OPEN_CLOSE_CHAT_VIEW);
  game.milliseconds("a frame with 4 lines, the window open", frameTime, [&] { frameWith(4, Bench::frame); });
  game.figure("more memory in a further minute", growth(4, 3600), 512, "KB");
}

const Benchmark chatFlood{"social/chat", measureChat};

}  // namespace
