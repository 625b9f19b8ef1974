#include "gamecore/manager/timer_manager.h"

#include <algorithm>

#include "gamecore/log/log.h"
#include "gamecore/manager/inspection.h"

namespace TimerManager {
namespace {

struct Timer {
  int id;            // of a timeout, else 0
  std::string name;  // of a named timer
  std::function<void(double)> call;
  double interval, gone;
  std::source_location where;
  bool ended = false;
};

// A handler may clear its own timer, so that one stays alive until the frame is over.
using Timers = std::vector<std::unique_ptr<Timer>>;

// Lives to the very end of the process: handles in other globals may end after any destructor here.
struct State {
  Timers timeOuts, named;
  int lastId = 0, lastName = 0, level = 0;
  bool running = false;
};
State& state = *new State;

template <class Test>
Timer* find(const Timers& timers, Test test) {
  const auto at = std::ranges::find_if(timers, [&](const auto& one) { return !one->ended && test(*one); });
  return at == timers.end() ? nullptr : at->get();
}

Timer* findNamed(std::string_view name) {
  return find(state.named, [&](const Timer& one) { return one.name == name; });
}

void sweep(Timers& timers) {
  if (state.running) return;
  // A handler may own other timers, which end when it is destroyed: the list must be whole again by then.
  const auto ended = [&] { return std::ranges::find_if(timers, [](const auto& one) { return one->ended; }); };
  for (auto at = ended(); at != timers.end(); at = ended()) {
    const std::unique_ptr<Timer> dying = std::move(*at);
    timers.erase(at);
  }
}

void end(Timers& timers, Timer* timer) {
  if (!timer) return;
  timer->ended = true;
  sweep(timers);
}

/// Calls `run` for each timer that is due. What the handlers add waits for the next frame.
template <class Run>
void pass(Timers& timers, double seconds, Run run) {
  for (std::size_t i = 0, count = timers.size(); i < count; ++i) {
    Timer& one = *timers[i];
    if (one.ended) continue;
    one.gone += seconds;
    if (one.gone >= one.interval) run(one);
  }
}

struct Ending : Subscription::Entry {
  explicit Ending(int id) : id(id) {}
  explicit Ending(std::string name) : name(std::move(name)) {}
  void end() override { id ? clearTimeOut(id) : clearTimer(name); }

  int id = 0;
  std::string name;
};

}  // namespace

void update(double seconds) {
  const bool outer = std::exchange(state.running, true);
  pass(state.timeOuts, seconds, [](Timer& one) {
    one.ended = true;
    Log::guard(one.where, [&] { one.call(one.gone); });
  });
  pass(state.named, seconds, [](Timer& one) {
    if (Log::guard(one.name, [&] { one.call(one.gone); }))
      one.gone = 0;
    else if (state.level > 0)
      one.ended = true;
  });
  state.level = 0;
  state.running = outer;
  sweep(state.timeOuts);
  sweep(state.named);
}

int addTimeOut(Handler handler, double seconds, std::source_location where) {
  state.timeOuts.push_back(
      std::make_unique<Timer>(Timer{++state.lastId, {}, std::move(handler.call), seconds, 0, where}));
  return state.lastId;
}

void clearTimeOut(int id) {
  end(state.timeOuts, find(state.timeOuts, [&](const Timer& one) { return one.id == id; }));
}

void clearAllTimeOut() {
  for (auto& one : state.timeOuts) one->ended = true;
  sweep(state.timeOuts);
}

bool addTimer(std::string_view name, Handler handler, double interval, double gone) {
  if (findNamed(name)) {
    Log::warn("timer", "{}重复添加定时器", name);
    return false;
  }
  state.named.push_back(
      std::make_unique<Timer>(Timer{0, std::string(name), std::move(handler.call), interval, gone, {}}));
  return true;
}

void clearTimer(std::string_view name) { end(state.named, findNamed(name)); }

bool hasTimer(std::string_view name) { return findNamed(name); }

std::string scheduleGlobal(Handler handler, double interval) {
  std::string name = fmt::format("sUG{}", ++state.lastName);
  addTimer(name, std::move(handler), interval);
  return name;
}

void unscheduleGlobal(std::string_view name) { clearTimer(name); }

Subscription after(double seconds, Handler handler, std::source_location where) {
  return Subscription(std::make_shared<Ending>(addTimeOut(std::move(handler), seconds, where)));
}

Subscription every(double interval, Handler handler) {
  return Subscription(std::make_shared<Ending>(scheduleGlobal(std::move(handler), interval)));
}

void setLevel(int level) { state.level = level; }

std::vector<std::string> timerNames() {
  std::vector<std::string> names;
  for (const auto& one : state.named)
    if (!one->ended) names.push_back(one->name);
  return names;
}

std::size_t timerCount() { return state.named.size() + state.timeOuts.size(); }

std::string getTimerInformation() {
  return fmt::format(" timer:{} timerout:{}", state.named.size(), state.timeOuts.size());
}

void printTimerInformation() {
  std::string names;
  for (const auto& one : state.named) names += one->name + ",";
  Log::info("timer", "{}", names);
}

}  // namespace TimerManager
