// A frame in the steady state takes no memory.
#include <gtest/gtest.h>

#include <cstdlib>
#include <new>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/timer_manager.h"

namespace {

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
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

TEST(SteadyFrame, TimersAndEventsAllocateNothing) {
  static Event<int> event("STEADY");
  int runs = 0;
  auto listener = Dispatcher::addEventListener(event, [&](int) { ++runs; });
  TimerManager::addTimer(
      "a name too long to be stored inside a string", [&] { event.emit(1); }, 0);
  TimerManager::addTimeOut([&] { Dispatcher::dispatchEvent(event, 2); }, 0.5);
  TimerManager::update(0.1);

  const int before = allocations;
  for (int i = 0; i < 10; ++i) TimerManager::update(0.1);
  EXPECT_EQ(allocations, before);
  EXPECT_EQ(runs, 12);
  TimerManager::clearTimer("a name too long to be stored inside a string");
}
