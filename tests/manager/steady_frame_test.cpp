// A frame in the steady state takes no memory.
#include <gtest/gtest.h>

#include <cstdlib>
#include <new>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/proto/system.h"
#include "tests/manager/connection.h"

namespace {

// Counts the allocations of the whole program, so a test compares two readings and never looks at
// the number itself.
int allocations = 0;

}  // namespace

[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
  ++allocations;
  return std::malloc(size);
}
// The memory comes from malloc in both forms of new above, so each delete has to give it back with
// free.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

TEST(SteadyFrame, TimersAndEventsAllocateNothing) {
  static Event<int> event("STEADY");
  int runs = 0;
  auto listener = Dispatcher::addEventListener(event, [&](int) { ++runs; });
  TimerManager::addTimer(
      "a name too long to be stored inside a string", [&] { event.emit(1); }, 0);
  TimerManager::addTimeOut([&] { Dispatcher::dispatchEvent(event, 2); }, 0.5);
  // One frame before the count begins, in which the timers may still set themselves up.
  TimerManager::update(0.1);

  const int before = allocations;
  for (int i = 0; i < 10; ++i) TimerManager::update(0.1);
  EXPECT_EQ(allocations, before);
  // Eleven frames emit once each, and the timeout adds one more when its 0.5 seconds are over,
  // within the measured frames.
  EXPECT_EQ(runs, 12);
  TimerManager::clearTimer("a name too long to be stored inside a string");
}

TEST_F(Connection, AMessageAllocatesOnlyWhatItHolds) {
  connect();
  int heard = 0;
  const auto beats = ProtoManager::on<m_system_heartbeat_toc>([&](auto& beat) { heard += beat.time; });
  const std::string body = encode(m_system_heartbeat_toc{.time = 1});
  // A thousand messages arrive in one piece. The first round lets the buffers grow to the size
  // they need; the second is measured.
  std::string frames;
  for (int i = 0; i < 1000; ++i) frames += packFrame({.module = 34, .method = 4352, .body = body});
  link->reply(frames);
  native.poll();

  // Queued before the reading is taken, so that the copy made by the test isn't counted.
  link->reply(frames);
  const int before = allocations;
  native.poll();
  EXPECT_EQ(heard, 2000);
  EXPECT_LE(allocations - before, 2) << "nothing for each message";
}
