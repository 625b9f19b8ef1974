// Callbacks hold Refs, whose counts are not atomic, so background work must leave them alone.
#include "engine/background.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/picture.h"
#include "engine/sheet.h"
#include "engine/tiles.h"
#include "gamecore/log/log.h"

namespace {

// Set while the globals are initialised, before a test can start a thread.
const std::thread::id mainThread = std::this_thread::get_id();
std::atomic<int> handledElsewhere = 0;

// Counts copies and destructions away from the main thread. As the copy constructor is declared
// and no move is, moving one copies it and is counted too.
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
  // The files don't exist, and still each request has to be answered, or its callback would not
  // have been tried at all.
  EXPECT_EQ(answers, 3);
  EXPECT_EQ(handledElsewhere, 0);
}

TEST(Background, AFailureIsToldOnTheMainThread) {
  std::thread::id toldOn;
  // The handler writes to a local variable, so it is taken away again before the test ends.
  Log::setFailureHandler([&](std::string_view) { toldOn = std::this_thread::get_id(); });
  engine::background::run([]() -> engine::background::Answer { throw std::runtime_error("out of memory"); });
  engine::background::finish();
  Log::setFailureHandler(nullptr);
  EXPECT_EQ(toldOn, mainThread);
}

/// Work uses tables and fonts that are destroyed with the process.
TEST(Background, NothingBeginsOnceItIsStopped) {
  std::atomic<bool> begun = false;
  int done = 0;
  // Keeps the worker busy for 50 ms. stop() is called as soon as this has begun, while the hundred
  // behind it are still waiting; one that began after all would raise done.
  engine::background::run([&]() -> engine::background::Answer {
    begun = true;
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return {};
  });
  for (int i = 0; i < 100; ++i)
    engine::background::run([&]() -> engine::background::Answer { return ++done, nullptr; });
  while (!begun) std::this_thread::yield();
  engine::background::stop();
  EXPECT_EQ(done, 0);
  engine::background::run([&]() -> engine::background::Answer { return ++done, nullptr; });
  engine::background::finish();
  EXPECT_EQ(done, 1) << "a new beginning";
}

}  // namespace
