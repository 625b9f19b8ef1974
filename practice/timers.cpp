/*
 * Takes all due timers out of the map before running them, so their work may set or clear timers.
 */
#include "practice/timers.h"

#include "practice/answers.h"

namespace practice {

void Timers::run(double now) {
  std::vector<std::function<void()>> due;
  while (!waiting_.empty() && waiting_.begin()->first <= now)
    due.push_back(std::move(waiting_.extract(waiting_.begin()).mapped()));
  for (const auto& work : due) guarded(nullptr, "a practice timer", work);
}

}  // namespace practice
