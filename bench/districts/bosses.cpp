/*
 * Measures what one boss update costs for five kinds of boss, first with the hall shut and then
 * with the kind's tab open. All five run in one client, one after another, through the same
 * template.
 */
#include "bench/districts/bench.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/proto/ancientboss_update.h"
#include "gamecore/proto/new_boss.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/proto/yewaiboss.h"

namespace {

template <class Update>
void measureBossUpdate(Bench& game, const std::string& kind, int tab, const Update& update) {
  // Encoded once, outside the timing; the type of `update` also selects the message key in `hear`.
  const std::string body = encode(update);
  const auto hear = [&] { Bench::hear<Update>(body); };
  game.milliseconds("an update of " + kind + ", the hall shut", 0.1, hear);
  game.open(EventType::OPEN_CLOSE_BOSSFB_VIEW, {.index = tab});
  // The frame after each update is not counted, so the figure is for hearing the message alone.
  game.milliseconds("the same with its tab open", 16, hear, Bench::frame);
  // The next kind's first figure needs the hall shut again.
  game.close(EventType::OPEN_CLOSE_BOSSFB_VIEW);
}

void measureBossUpdates(Bench& game) {
  game.enter({.veteran = true});
  measureBossUpdate(game, "a field boss", 1, m_yewaiboss_update_toc{0, {10002, {901003001}}});
  measureBossUpdate(game, "a mutant", 4, m_yewaiboss_update_vary_toc{{901001101, 1, 0}});
  measureBossUpdate(game, "a realm", 5, m_new_boss_update_toc{{4, 3, 0, {{660001001, 4, 0, 0}}}});
  measureBossUpdate(game, "an ancient boss", 8, m_ancientboss_update_toc{{8800001, 0, 12, 0}});
  measureBossUpdate(game, "a shared boss", 9,
                    m_sharesrv_boss_update_toc{.update_list = {{.fb_id = 101, .hp = 5000, .status = 1}}});
}

const Benchmark bossUpdates{"bosses/updates", measureBossUpdates};

}  // namespace
