// A crowd that only goes on takes no memory.
#ifndef __SANITIZE_ADDRESS__  // which counts memory itself
#include <atomic>
#include <cstdlib>
#include <new>

#include "animation_scene.h"
#include "gamecore/animation/animations.h"

namespace {

std::atomic<int> allocations = 0;  // also off the main thread

}  // namespace

// Replaces the allocation of the whole test program, so allocations of the engine and the
// libraries count too. Both forms of delete below must match it, because the memory comes from
// malloc.
[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

using SteadyCrowd = AnimationScene;

TEST_F(SteadyCrowd, AllocatesNothing) {
  for (int i = 0; i < 20; ++i) {
    const auto figure = root.addChild(engine::make<Animations>(AnimationManager::TYPE_PLAYER));
    figure->setPosition(static_cast<float>(i * 50), 300);
    figure->startPlay("run", i % 8);
    figure->updateSkin({.skinid = 1, .weapon = 1011005, .clothes = 1021005, .fashion_wing = 1230001});
  }
  const auto pass = [](int count) {
    for (int i = 0; i < count; ++i) {
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
      engine::Stage::draw();
    }
  };
  // The first second may allocate, while sheets arrive and buffers grow. The count is read only
  // after it, so the next 60 frames have to manage with what is already there.
  for (int i = 0; i < 60; ++i) frames(1), engine::Stage::draw();
  const int before = allocations;
  pass(60);
  EXPECT_EQ(allocations, before);
}

}  // namespace
#endif
