// Callbacks hold Refs, whose counts are not atomic, so background work must leave them alone.
#include "engine/background.h"

#include <gtest/gtest.h>

#include <atomic>
#include <thread>

#include "engine/picture.h"
#include "engine/sheet.h"
#include "engine/tiles.h"

namespace {

const std::thread::id mainThread = std::this_thread::get_id();
std::atomic<int> handledElsewhere = 0;

struct Homebound {
  Homebound() = default;
  Homebound(const Homebound&) { check(); }
  ~Homebound() { check(); }
  static void check() { handledElsewhere += std::this_thread::get_id() != mainThread; }
};

TEST(Background, ACallbackIsCopiedAndDestroyedOnTheMainThreadOnly) {
  int answers = 0;
  const auto done = [&answers, held = Homebound()](auto) { ++answers; };
  engine::loadPicture("no such picture.png", done);
  engine::loadSheet("no such sheet.plist", done);
  engine::layTiles({.tileset = "no such tiles.png"}, done);
  engine::background::finish();
  EXPECT_EQ(answers, 3);
  EXPECT_EQ(handledElsewhere, 0);
}

}  // namespace
