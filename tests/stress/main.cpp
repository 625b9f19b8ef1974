// stress [RUN [SESSIONS]]: all runs, one of them, or some of its sessions: `stress touches 7`, `stress cuts
// 1-5`.
#include <cstdio>

#include "tests/stress/session.h"

namespace {

bool passes(const Run& run, int number) {
  Session session(number);
  try {
    run.play(session);
  } catch (const std::exception& problem) {
    session.fault(problem.what());
  }
  return session.passed();
}

}  // namespace

int main(int count, char** words) {
  setenv("SDL_VIDEODRIVER", "dummy", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  std::setvbuf(stdout, nullptr, _IOLBF, 0);

  int played = 0, failed = 0;
  for (const Run& run : {touchesRun, repliesRun, cutsRun, rolesRun, dayRun}) {
    if (count > 1 && std::string_view(words[1]) != run.name) continue;
    int first = 1, last = run.sessions;
    if (count > 2 && std::sscanf(words[2], "%d-%d", &first, &last) == 1) last = first;
    for (int number = std::max(first, 1); number <= last; ++number, ++played) {
      fmt::print("{} {}\n", run.name, number);
      // A single session stays in this process, which suits a debugger.
      const bool alone = count > 1 && first == last;
      if (alone ? passes(run, number) : apart([&] { return passes(run, number); })) continue;
      fmt::print("{} {} FAILED\n", run.name, number);
      ++failed;
    }
  }
  if (played == 0)
    fmt::print("usage: stress [touches|replies|cuts|roles|day [NUMBER|FIRST-LAST]]\n");
  else
    fmt::print("{} of {} sessions passed\n", played - failed, played);
  return played > 0 && failed == 0 ? 0 : 1;
}
