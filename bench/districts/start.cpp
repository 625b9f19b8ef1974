// What every district stands on: getting into the world, and being there.
#include <ctime>

#include "bench/districts/bench.h"

namespace {

// The way into the world is timed once, by processor time, while the frame is measured by
// repeating it.
const Benchmark world{"start/world", [](Bench& game) {
                        const std::clock_t before = std::clock();
                        game.enter();
                        const double seconds = static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC;
                        game.figure("a test's way into the world", seconds, 0.3, "s");
                        // Six seconds pass first, so that the frames measured are those of a
                        // settled map and not of the arrival.
                        game.pass(6);
                        game.milliseconds("a frame on the home map, drawn in software", 16,
                                          Bench::drawnFrame);
                        game.allocations("the same frame", 0, Bench::drawnFrame);
                      }};

}  // namespace
