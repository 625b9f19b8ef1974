// What the client holds, apart from what the practice server in the same process does.
#pragma once
#include <cstdint>

/// While one exists, what this thread allocates is the server's.
struct ServerSide {
  ServerSide();
  ~ServerSide();
};

struct Footprint {
  std::int64_t bytes;   // on the heap, with what libraries hold for the client: textures, fonts, sounds
  std::int64_t blocks;  // from operator new; each listener is one, wherever it listens
  std::int64_t nodes, timers;
  std::int64_t serverBytes;
};

/// Only what is allocated after this call is told apart, so footprints serve to compare.
void startFootprints();
Footprint footprint();
