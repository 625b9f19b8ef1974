/*
 * Runs work at once while nothing is held or waiting and queues it otherwise; release() starts the
 * timer that empties the queue in order.
 */
#include "gamecore/platform/held_work.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/timer_manager.h"

void HeldWork::run(std::function<void()> work) {
  if (held_ || !waiting_.empty())
    waiting_.push_back(std::move(work));
  else
    Log::guard("a message of the phone", work);
}

void HeldWork::hold() {
  held_ = true;
  replay_.end();
}

void HeldWork::release() {
  held_ = false;
  replay_ = TimerManager::after(2, [this] { replay(); });
}

void HeldWork::replay() {
  // held_ is read again before each piece, as one may itself lead to hold(); the rest then waits
  // for the next release.
  while (!held_ && !waiting_.empty()) {
    const auto work = waiting_.front();
    Log::guard("a held message of the phone", work);
    waiting_.pop_front();  // only now: what comes meanwhile queues up behind it
  }
}
