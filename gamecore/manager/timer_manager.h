// The clock of the client's own logic: work that is due later, and work that repeats.
//
// Times are seconds. A frame first runs the timeouts that are due, then the named timers. A handler may take
// the seconds that really went by. An error in a handler is logged with its name, and the others still run.
// Nodes have `after` and `every` of their own; what is registered here ends by its id, name or handle.
#pragma once
#include <functional>
#include <source_location>
#include <string>
#include <string_view>

#include "gamecore/util/signal.h"

namespace TimerManager {

class Handler {
 public:
  template <class Work>
  requires std::is_invocable_v<Work&> || std::is_invocable_v<Work&, double> Handler(Work work)
      : call(taking<double>(std::move(work))) {}

  std::function<void(double seconds)> call;
};

/// One frame.
void update(double seconds);

/// Runs once, in the first frame after that many seconds; 0 means the next frame. No id is 0.
int addTimeOut(Handler handler, double seconds, std::source_location = std::source_location::current());
void clearTimeOut(int id);
void clearAllTimeOut();

/// Runs whenever the interval has passed, at most once a frame; `gone` seconds of the first one are over.
/// False, and nothing added, while the name is in use.
bool addTimer(std::string_view name, Handler handler, double interval, double gone = 0);
void clearTimer(std::string_view name);
bool hasTimer(std::string_view name);

/// A timer under a name of its own, which is returned.
std::string scheduleGlobal(Handler handler, double interval = 0);
void unscheduleGlobal(std::string_view name);

/// The same two with a lifetime instead of an id or a name.
Subscription after(double seconds, Handler handler, std::source_location = std::source_location::current());
Subscription every(double interval, Handler handler);

/// Above 0, the next frame removes every named timer that fails.
void setLevel(int level = 0);

std::string getTimerInformation();
void printTimerInformation();

}  // namespace TimerManager
