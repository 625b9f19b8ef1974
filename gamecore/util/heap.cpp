#include "gamecore/util/heap.h"

#include <cstdlib>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

void prepareHeap() {
  // Only addresses are set aside; memory is taken when they are first used.
  constexpr int room = 256 << 20, largestBlock = 16 << 20, usualPadding = 128 << 10;
  mallopt(M_MMAP_THRESHOLD, largestBlock);
  mallopt(M_TRIM_THRESHOLD, 2 * room);
  char* const before = static_cast<char*>(sbrk(0));
  mallopt(M_TOP_PAD, room);
  void* volatile growing = std::malloc(largestBlock / 2);
  std::free(growing);
  mallopt(M_TOP_PAD, usualPadding);
  madvise(before, static_cast<std::size_t>(static_cast<char*>(sbrk(0)) - before), MADV_HUGEPAGE);
}
#else
void prepareHeap() {}
#endif
