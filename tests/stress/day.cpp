// A day of automatic fighting in the idle stages, from noon to noon. The fighting never stops, midnight comes
// once, and the client holds no more at the end than after the first hour.
#include "gamecore/manager/core_events.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/fight.h"
#include "gamecore/ui/alert_view.h"
#include "practice/server.h"
#include "tests/stress/footprint.h"
#include "tests/stress/random_player.h"

namespace {

constexpr double kFrame = 1 / 20.0;  // a slow phone's

struct Measure {
  const char* name;
  std::int64_t Footprint::*of;
  std::int64_t slack;  // pictures that are first needed late in the day stay, about 1.4 MB
};
constexpr Measure kMeasures[] = {{"bytes", &Footprint::bytes, 2 << 20},
                                 {"blocks", &Footprint::blocks, 1000},
                                 {"nodes", &Footprint::nodes, 40},
                                 {"timers", &Footprint::timers, 5}};

/// Invitations to the day's activities wait for an answer, up to three of them with a copy of the screen.
void declineInvitations() {
  for (const auto& window : openWindows())
    if (auto* dialog = dynamic_cast<ui::AlertView*>(window.get())) dialog->onCloseClickedHandler();
}

/// The least of each measure in the last ten minutes, since a fight comes and goes.
Footprint playAnHour(Session& game, int hour) {
  std::optional<Footprint> least;
  for (int second = 0; second < 3600; ++second) {
    if (second % 60 == 0) game.step(fmt::format("minute {} of hour {}", second / 60, hour));
    game.play(1, kFrame);
    if (second % 60 == 0) game.paint();
    if (second < 3000) continue;
    declineInvitations();
    const Footprint now = footprint();
    if (!least) least = now;
    for (const Measure& measure : kMeasures)
      (*least).*measure.of = std::min((*least).*measure.of, now.*measure.of);
  }
  return *least;
}

void fightForADay(Session& game) {
  startFootprints();
  game.begin({.veteran = true, .category = 1 + (game.number - 1) % 3, .date = "2023-11-19 12:00"});
  game.server().command("schedule 1");
  game.server().command("stage 12");
  game.onServer().ask(m_auto_hang_fb_enter_tos{1});

  int midnights = 0, attacks = 0;
  const Subscription counting = EventType::SYSTEM_ZERO_TIME.listen([&] { ++midnights; });
  game.line().onRequest = [&](const Message& request, const auto& deliver) {
    attacks += request.key == m_fight_attack_tos::messageKey;
    deliver();
  };
  Footprint first{}, now{};
  for (int hour = 1; hour <= 24; ++hour) {
    now = playAnHour(game, hour);
    if (hour == 1) first = now;
    fmt::print("  hour {:2}: {} attacks; {} kB, {} blocks, {} nodes, {} timers; the server {} kB\n", hour,
               attacks, now.bytes / 1024, now.blocks, now.nodes, now.timers, now.serverBytes / 1024);
    if (std::exchange(attacks, 0) < 600) game.fault("the fighting has stopped");
  }
  game.line().onRequest = nullptr;
  if (midnights != 1) game.fault(fmt::format("midnight came {} times", midnights));
  for (const Measure& measure : kMeasures)
    if (const auto gained = now.*measure.of - first.*measure.of; gained > measure.slack)
      game.fault(fmt::format("{} {} more than after the first hour", gained, measure.name));
}

}  // namespace

const Run dayRun{"day", 1, fightForADay};
