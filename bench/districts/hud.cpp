// The main screen: what it adds to a frame, and how it takes a flood of lines.
#include <thread>

#include "bench/districts/bench.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/proto/map.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/hud/full_screen.h"

namespace {

/// 150 players and 100 monsters around the player.
m_map_slice_enter_toc crowdAround(p_pos middle) {
  m_map_slice_enter_toc crowd;
  for (int i = 0; i < 250; ++i) {
    // Columns reach 10 to either side and rows 8. As 8 shares no factor with 21, nor 5 with 17,
    // cells repeat only after 357 steps, so all 250 stand apart: the first at -10/-8, the second
    // at -2/-3. `middle` must lie at least 10 and 8 cells from the low edges, or the narrow type
    // wraps round.
    const p_pos pos{static_cast<std::uint8_t>(middle.tx - 10 + i * 8 % 21),
                    static_cast<std::uint8_t>(middle.ty - 8 + i * 5 % 17), 4};
    // Together they run through all six pairs of class and sex.
    const auto third = static_cast<std::uint8_t>(i % 3 + 1), half = static_cast<std::uint8_t>(i % 2 + 1);
    if (i < 150)
      crowd.roles.push_back({.role_id = 90000.0 + i,
                             .actor_type = 1,
                             .sex = half,
                             .category = third,
                             .hp = 9,
                             .max_hp = 9,
                             .role_name = fmt::format("侠客{}", i),
                             .pos = pos});
    else
      crowd.monsters.push_back(
          {.monsterid = 90000 + i, .monster_type = 1, .typeid_ = 8800001, .hp = 9, .max_hp = 9, .pos = pos});
  }
  return crowd;
}

/// The frames of animations are drawn on another thread when they are first needed.
void waitForPictures(Bench& game) {
  // The sleeps give that thread 1.5 seconds of real time, which passing game time alone would not.
  for (int frame = 0; frame < 150; ++frame) {
    Bench::drawnFrame();
    game.pass(0.02);
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
}

void measureMainScreen(Bench& game) {
  game.enter({.veteran = true});
  fillMainScreen(game);
  Monster& boss = selectBoss(game);
  // Before the waiting, so that no message from the server disturbs a frame in which nothing
  // should change.
  game.silence();
  waitForPictures(game);
  game.allocations("a frame while nothing changes", 0, Bench::drawnFrame);

  int line = 0;
  const auto flood = [&] {  // a sixtieth of 1,000 lines of each kind
    // 1,000 / 60 is 16.7, rounded up. `line` goes on counting across runs, so no line equals an
    // earlier one.
    for (int i = 0; i < 17; ++i) {
      Dispatcher::dispatchEvent(EventType::MAINUI_ADD_TIPS,
                                {.kind = TipsConstant::EXP, .num = 1000.0 + ++line});
      Dispatcher::dispatchEvent(EventType::MAINUI_CHATMESSAGE_ADD,
                                {.channel = "世界", .title = "沈青衣：", .content = line});
    }
    Bench::drawnFrame();
  };
  game.milliseconds("a frame under 1,000 gain and chat lines a second", 16, flood);

  // Frames with and without the main screen take turns, so that both meet the same machine.
  game.say(crowdAround(myRole.pos));
  // Time for the crowd to settle in, before its pictures are waited for as well.
  game.pass(6);
  waitForPictures(game);
  double bare = 0, full = 0;
  for (int frame = 0; frame < 120; ++frame) {
    // Hiding the two layers is what makes a frame bare; the map and its crowd are drawn in both.
    for (const auto& layer : {LayerManager::uiLayer, LayerManager::topLayer}) layer->setVisible(false);
    bare += figures::millisecondsOf(Bench::drawnFrame);
    for (const auto& layer : {LayerManager::uiLayer, LayerManager::topLayer}) layer->setVisible(true);
    full += figures::millisecondsOf([&] {
      // Each pass draws two frames, so 30 passes are a second of play. The blow, the cooling and
      // the gain count towards the full frame only.
      if (frame % 30 == 0) {
        boss.updateCurrentHp(boss.mdata.hp - 1000);
        CoolingManager::startCooling(103, 500);
        Dispatcher::dispatchEvent(EventType::MAINUI_ADD_TIPS,
                                  {.kind = TipsConstant::EXP, .num = 1000.0 + frame});
      }
      Bench::drawnFrame();
    });
  }
  // A mean over 120 frames, not a median, so single slow frames weigh in.
  game.figure("a frame of the bare crowded map, in software", bare / 120, 16, "ms");
  // Bare frames of 960 ms in all against full ones of 1152 ms would give 20 %.
  game.figure("the full main screen in a fight adds to a crowded map", (full / bare - 1) * 100, 25, "%");
}

const Benchmark mainScreen{"hud/main screen", measureMainScreen};

}  // namespace
