// Work that many changes ask for and that is done once, in the next frame: a red point while a bag is filled.
#pragma once
#include "gamecore/manager/timer_manager.h"

class OnceAFrame {
 public:
  explicit OnceAFrame(std::function<void()> work) : work_(std::move(work)) {}
  OnceAFrame(const OnceAFrame&) = delete;

  void request() {
    if (std::exchange(due_, true)) return;
    timer_ = TimerManager::after(0, [this] {
      due_ = false;
      work_();
    });
  }

 private:
  std::function<void()> work_;
  Subscription timer_;
  bool due_ = false;
};
