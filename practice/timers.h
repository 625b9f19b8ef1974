// Work that waits for a time on the server's clock. Timers are not saved.
#pragma once
#include <functional>
#include <map>

namespace practice {

class Timers {
 public:
  void at(double time, std::function<void()> work) { waiting_.emplace(time, std::move(work)); }
  /// Runs what is due, earliest first. Timers that this sets wait for the next call.
  void run(double now);
  void clear() { waiting_.clear(); }

 private:
  std::multimap<double, std::function<void()>> waiting_;
};

}  // namespace practice
