/*
 * Replaces the program's global operator new and delete, to count allocations per thread and to
 * tell blockWatch, when one is set, of each block.
 */
#include "tests/support/allocations.h"

#include <cstdlib>
#include <new>

#include "tests/support/block_watch.h"

namespace {

thread_local long allocations = 0;

void* allocate(std::size_t size) {
  // Counted before malloc(), so failed attempts count too.
  ++allocations;
  void* block = std::malloc(size);
  if (const auto watch = blockWatch.load(std::memory_order_relaxed); watch && block) watch(block, true);
  return block;
}

void release(void* block) {
  // Told before the block is freed, since afterwards another thread may be given the same address.
  if (const auto watch = blockWatch.load(std::memory_order_relaxed); watch && block) watch(block, false);
  std::free(block);
}

}  // namespace

long allocationCount() { return allocations; }

[[gnu::noinline]] void* operator new(std::size_t size) {
  if (void* block = allocate(size)) return block;
  throw std::bad_alloc();
}
[[gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
  return allocate(size);
}
[[gnu::noinline]] void operator delete(void* block) noexcept { release(block); }
[[gnu::noinline]] void operator delete(void* block, std::size_t) noexcept { release(block); }
