/*
 * Splits the process's heap between the client and the practice server. While a ServerSide exists
 * on a thread, note() files that thread's new blocks in a set, and a later free is booked to the
 * side its block was filed under, wherever it happens. footprint() subtracts the server's bytes
 * from the whole heap and adds counts of blocks, nodes and timers.
 */
#include "tests/stress/footprint.h"

#include <malloc.h>

#include <cstdlib>
#include <mutex>

#include "engine/inspection.h"
#include "engine/stage.h"
#include "gamecore/manager/inspection.h"
#include "tests/support/block_watch.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

// A count and not a flag, so that scopes can nest.
thread_local int serverSides = 0;

/// A set of addresses that never allocates: open addressing with linear probing.
class BlockSet {
 public:
  void insert(void* block) {
    // One slot must stay empty, or slotOf() would never stop looking for an absent block.
    if (++count_ == kSlots) std::abort();
    slots_[slotOf(block)] = block;
  }

  bool erase(void* block) {
    std::size_t at = slotOf(block);
    // An absent block leads to an empty slot, where the exchange changes nothing.
    if (!std::exchange(slots_[at], nullptr)) return false;
    --count_;
    // Those that had probed past the gap find their places anew.
    while (void* moved = std::exchange(slots_[at = (at + 1) % kSlots], nullptr))
      slots_[slotOf(moved)] = moved;
    return true;
  }

 private:
  static constexpr std::size_t kSlots = 1'000'003;

  std::size_t slotOf(void* block) const {
    std::size_t at = reinterpret_cast<std::uintptr_t>(block) * 2654435761u % kSlots;
    while (slots_[at] && slots_[at] != block) at = (at + 1) % kSlots;
    return at;
  }

  void* slots_[kSlots] = {};
  std::size_t count_ = 0;
};

std::mutex mutex;
BlockSet serverBlocks;
std::int64_t serverBytes = 0, clientBlocks = 0;

// A free must be noted while the block still exists, since its size is read here. A block older
// than the watch lowers clientBlocks when freed, so that count may go below zero.
void note(void* block, bool allocated) {
  const std::lock_guard lock(mutex);
  const int sign = allocated ? 1 : -1;
  if (allocated && serverSides > 0)
    serverBlocks.insert(block);
  else if (allocated || !serverBlocks.erase(block))
    return void(clientBlocks += sign);
  serverBytes += sign * static_cast<std::int64_t>(malloc_usable_size(block));
}

std::int64_t heapBytes() {
#ifdef __SANITIZE_ADDRESS__
  return static_cast<std::int64_t>(__sanitizer_get_current_allocated_bytes());
#else
  // uordblks leaves out the blocks that malloc maps singly; hblkhd holds those.
  const auto heap = mallinfo2();
  return static_cast<std::int64_t>(heap.uordblks + heap.hblkhd);
#endif
}

std::int64_t nodesFrom(const engine::Node& node) {
  std::int64_t count = 1;
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) count += nodesFrom(node.childAt(i));
  return count;
}

}  // namespace

ServerSide::ServerSide() { ++serverSides; }
ServerSide::~ServerSide() { --serverSides; }

void startFootprints() { blockWatch = note; }

Footprint footprint() {
  // note() takes the same mutex, so nothing below may allocate or free through the watch.
  const std::lock_guard lock(mutex);
  return {.bytes = heapBytes() - serverBytes,
          .blocks = clientBlocks,
          .nodes = nodesFrom(engine::Stage::root()),
          .timers = static_cast<std::int64_t>(TimerManager::timerCount() + engine::timersAndActions()),
          .serverBytes = serverBytes};
}
