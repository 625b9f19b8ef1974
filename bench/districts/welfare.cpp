/*
 * Times one and the same red-packet push twice, first with its window closed and then with it
 * open. The gap between the two is what the window adds, so the opening must stay between the
 * measurements.
 */
#include "bench/districts/bench.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_events.h"
#include "gamecore/proto/world_redbag.h"

namespace {

const Benchmark redPackets{
    "welfare/redPackets", [](Bench& game) {
      game.enter({.veteran = true});
      m_world_redbag_log_toc push{.log = {.type = 1, .gold = 500, .role_name = "云中鹤"}};
      for (int rank = 1; rank <= 10; ++rank)
        push.rank_packets.push_back({.rank = rank, .role_name = fmt::format("侠客{}", rank)});
      const auto hear = [body = encode(push)] { Bench::hear<m_world_redbag_log_toc>(body); };
      game.milliseconds("a red-packet push, window closed", 0.02, hear);
      game.open(EventType::OPEN_CLOSE_REDLUCKYMONEY_VIEW);
      game.milliseconds("a red-packet push, window open", 1, hear);
    }};

}  // namespace
