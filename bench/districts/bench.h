// Measures the whole client against a district's goals. A district has one file here:
//
//   const Benchmark bag{"items/bag", [](Bench& game) {
//     game.enter({.veteran = true});
//     game.milliseconds("opening a full bag", 16, [] { Dispatcher::dispatchEvent(OPEN_CLOSE_BAG_VIEW); },
//                       [&] { game.close(OPEN_CLOSE_BAG_VIEW); });
//     game.allocations("a frame with the bag open", 0, Bench::frame);
//   }};
//
// `bench-districts items` runs those whose name holds the word, each in a fresh client.
#pragma once
#include "bench/figures.h"
#include "tests/support/whole_client.h"

class Bench : public WholeClient {
 public:
  using Work = figures::Work;

  /// The median processor time of several runs, after one to warm up. `undo` follows each and is not counted.
  void milliseconds(std::string_view what, double goal, const Work& work, const Work& undo = {});
  /// The same for the number of allocations.
  void allocations(std::string_view what, long goal, const Work& work, const Work& undo = {});
  /// Any other figure. The goal is the most that it should be.
  void figure(std::string_view what, double value, double goal, std::string_view unit);

  /// One frame of the client alone, without the practice server.
  static void frame();
  static void drawnFrame();
  /// The client handles a reply, and no time passes. Encode it before: `hear<Reply>(body)`.
  template <class Reply>
  static void hear(std::string_view body) {
    hear(Reply::messageKey, body);
  }
  static void hear(MessageKey, std::string_view body);
};

struct Benchmark {
  Benchmark(std::string name, std::function<void(Bench&)> run);
};
