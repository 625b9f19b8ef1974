/*
 * Checks how animation sheets are loaded, shared, let go and replaced by nothing when broken. The
 * tests hold two clocks: frames advances the timers and the stage by sixtieths of a second, while
 * now, which the manager reads through setTimerSource, moves only when a test changes it. Sheets
 * arrive off the main thread, so a view can be playing before its sheet is there, until
 * background::finish brings it.
 */
#include "gamecore/animation/animation_sheet.h"

#include <SDL2/SDL.h>

#include <fstream>

#include "animation_scene.h"
#include "engine/files.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/util/clock.h"

using namespace AnimationManager;
using engine::Ref;

namespace {

std::int64_t now = 0;

struct AnimationSheetTest : AnimationScene {
  AnimationSheetTest() {
    setTimerSource([] { return now; });
  }
  // The source is global and would otherwise outlast the test.
  ~AnimationSheetTest() override { setTimerSource(nullptr); }

  Ref<AnimationView> play(const char* id) {
    now += 10;
    const auto view = root.addChild(getAnimation(TYPE_MONSTER, id));
    view->startPlay("walk", 2);
    return view;
  }
  // Moving now gives each view its own time of leaving, which sets the order in which sheets are
  // let go.
  void stop(Ref<AnimationView> view) {
    now += 10;
    view->removeFromParent();
    frames(1);
  }
};

TEST_F(AnimationSheetTest, AHerdDoesNotMoveInStep) {
  std::vector<int> firstFrame(5, -1);
  std::vector<Ref<AnimationView>> herd;
  for (std::size_t i = 0; i < firstFrame.size(); ++i) herd.push_back(play("10001"));
  EXPECT_FALSE(hasResource(TYPE_MONSTER, "10001"));
  engine::background::finish();
  EXPECT_TRUE(hasResource(TYPE_MONSTER, "10001"));
  for (std::size_t i = 0; i < herd.size(); ++i)
    herd[i]->updateCallBack = [&, i](int) {
      if (firstFrame[i] < 0) firstFrame[i] = static_cast<int>(now);
    };
  // now serves as the frame counter here, so firstFrame holds the number of the frame in which
  // each view first called back: 5 means after 5/60, about 0.083 seconds.
  for (now = 1; now < 10; ++now) frames(1);
  EXPECT_EQ(firstFrame, (std::vector{5, 3, 1, 1, 1})) << "each waits less of the first tenth of a second";
  const auto late = play("10001");
  late->updateCallBack = [&](int) { late->setTag(1); };
  frames(7);
  EXPECT_EQ(late->getTag(), 1) << "who comes when the sheet is there starts at once";
}

TEST_F(AnimationSheetTest, SheetsOutOfUseAreLetGoWhenMemoryIsShort) {
  init();
  Dispatcher::dispatchEvent(EventType::GAME_ENTER);
  const auto stays = play("10001");
  const char* ids[] = {"10002", "10003", "10004"};
  std::vector<Ref<AnimationView>> leaving;
  for (const char* id : ids) leaving.push_back(play(id));
  frames(2);
  // The views live on in leaving, so it is being off the stage that puts their sheets out of use,
  // not their destruction.
  for (const auto& view : leaving) stop(view);
  const auto held = [] {
    std::string all;
    // The fifth character tells the ids apart, so "1-3-" means that 10001 and 10003 are held.
    for (const char* id : {"10001", "10002", "10003", "10004"})
      all += hasResource(TYPE_MONSTER, id) ? id[4] : '-';
    return all;
  };
  frames(120);
  EXPECT_EQ(held(), "1234") << "there is room";

  {
    // 5800 x 5800 pixels of 4 bytes are 134,560,000 bytes, enough to make memory short for as long
    // as heavy is held.
    SDL_Surface* large = SDL_CreateRGBSurfaceWithFormat(0, 5800, 5800, 32, SDL_PIXELFORMAT_ARGB8888);
    engine::PictureRef heavy = engine::pictureOf(large);
    SDL_FreeSurface(large);
    frames(31);
    EXPECT_EQ(held(), "1234");
    frames(30);
    EXPECT_EQ(held(), "123-") << "one in half a second, the one used last first";
    const auto again = play("10003");
    frames(31);
    EXPECT_EQ(held(), "1-3-") << "what is used again stays";
    heavy.reset();
    stop(again);
    frames(90);
    EXPECT_EQ(held(), "1-3-") << "there is room again";
  }
  frames(1);
  EXPECT_TRUE(stays);
}

TEST_F(AnimationSheetTest, ABrokenPageHoldsNobodyUp) {
  const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "broken-sheet";
  std::filesystem::create_directories(folder / "effect");
  std::ofstream(folder / "effect/skillreplace0.plist") << "no list";
  const auto paths = engine::files::searchPaths();
  // Only the test's folder is searched, so the unreadable page is the one found. The old paths
  // return after the frames, since loading happens during them.
  engine::files::setSearchPaths({folder.string()});
  int ended = 0;
  const auto effect = showEffect("skillreplace", "skillreplace", root, {},
                                 {.loop = false, .timeoutCallBack = [&] { ++ended; }});
  frames(60);
  engine::files::setSearchPaths(paths);
  EXPECT_FALSE(effect);
  EXPECT_EQ(ended, 1);
  std::filesystem::remove_all(folder);
}

TEST_F(AnimationSheetTest, WhatIsLoadedAheadShowsAtOnce) {
  std::string listed;
  const auto pages = preload_something(1, 2, {.skinid = 1, .weapon = 1012005, .fashion_wing = 1230001});
  for (const SheetPage& page : pages) {
    listed += page.plist + " ";
    manualRegister(page);
    EXPECT_TRUE(hasResource(page.typeName, page.fileName));
  }
  EXPECT_EQ(listed,
            "scene/player/110120050.plist scene/player/110210000.plist scene/player/12300010.plist "
            "scene/player/12300011.plist ");
  const auto body = root.addChild(getAnimation(TYPE_PLAYER, "11021000"));
  // Without the first gap and without a call of background::finish, a single timer update must
  // already show a frame.
  body->startPlay("stand", 4, {.firstGap = 0});
  TimerManager::update(1 / 60.0);
  EXPECT_EQ(body->currentFrame(), 1);
}

}  // namespace
