// Waiting for what another thread or a socket does.
#pragma once
#include <chrono>
#include <functional>
#include <thread>

#include "native/native.h"

/// Calls `poll` again and again until this holds. False after 10,000 calls, a millisecond apart: a busy
/// machine makes the wait longer and fails no test.
inline bool pollUntil(const std::function<bool()>& holds, const std::function<void()>& poll = pollNative) {
  for (int i = 0; i < 10000; ++i) {
    if (holds()) return true;
    poll();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return false;
}
