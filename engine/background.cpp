#include "engine/background.h"

#include <SDL2/SDL_thread.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/inspection.h"
#include "gamecore/log/log.h"

namespace engine::background {
namespace {

struct Worker {
  std::mutex guard;
  std::condition_variable changed;
  std::deque<std::function<Answer()>> waiting;
  std::vector<Answer> answers;
  bool busy = false, ending = false;
  std::thread thread{[this] {
    loop();
    SDL_TLSCleanup();  // what SDL has kept for this thread, such as its last error
  }};

  ~Worker() {
    {
      std::lock_guard lock(guard);
      ending = true;
    }
    changed.notify_all();
    thread.join();
  }

  void loop() {
    std::unique_lock lock(guard);
    while (true) {
      changed.wait(lock, [this] { return ending || !waiting.empty(); });
      if (ending) return;
      auto work = std::move(waiting.front());
      waiting.pop_front();
      busy = true;
      lock.unlock();
      Answer answer;
      try {
        answer = work();
      } catch (const std::exception& problem) {
        // A failure may be shown on the screen, which belongs to the main thread.
        answer = [text = std::string(problem.what())] { Log::failed("background work", text); };
      }
      lock.lock();
      answers.push_back([work = std::move(work), answer = std::move(answer)] {
        if (answer) answer();
      });
      busy = false;
      changed.notify_all();
    }
  }
};

std::unique_ptr<Worker>& worker() {
  static std::unique_ptr<Worker> one;
  return one;
}

}  // namespace

void run(std::function<Answer()> work) {
  if (!worker()) worker() = std::make_unique<Worker>();
  std::lock_guard lock(worker()->guard);
  worker()->waiting.push_back(std::move(work));
  worker()->changed.notify_all();
}

void deliver() {
  if (!worker()) return;
  std::vector<Answer> arrived;
  {
    std::lock_guard lock(worker()->guard);
    arrived.swap(worker()->answers);
  }
  for (Answer& answer : arrived) Log::guard("background answer", answer);
}

void finish() {
  if (!worker()) return;
  for (bool more = true; more;) {
    wait();
    more = !worker()->answers.empty();
    deliver();
  }
}

void stop() { worker().reset(); }

void wait() {
  if (!worker()) return;
  std::unique_lock lock(worker()->guard);
  worker()->changed.wait(lock, [] { return worker()->waiting.empty() && !worker()->busy; });
}

}  // namespace engine::background

// The old worker cannot be destroyed: it would wait for the end of a thread that is not there.
void engine::renewBackground() { static_cast<void>(background::worker().release()); }
