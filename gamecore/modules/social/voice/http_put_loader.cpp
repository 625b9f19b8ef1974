/*
 * Queues voice files for the Android side, uploads and downloads apart, so one of each can run at
 * a time. A report says just whether a transfer worked, not which, so it is taken to be about the
 * front task of its queue. That task stays at the front until its report or a failed start ends
 * it.
 */
#include "gamecore/modules/social/voice/http_put_loader.h"

#include <deque>

#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/android/android_bridge.h"

namespace HttpPutLoader {
namespace {

class TransferQueue {
 public:
  struct Task {
    std::string url, filename;
    Done done;
  };

  explicit TransferQueue(const char* method) : method_(method) {}

  void add(Task task) {
    // The running task is counted as well, since it leaves the queue only in finish().
    constexpr std::size_t mostWaiting = 32;
    if (!GameGlobal.isAndroid || tasks_.size() >= mostWaiting)
      return notify(task.done, false, task.url, task.filename);
    tasks_.push_back(std::move(task));
    startNext();
  }

  void finish(bool ok) {
    // A report while nothing runs is ignored; the front task has not started and must not be ended
    // by it.
    if (!std::exchange(running_, false)) return;
    const Task task = std::move(tasks_.front());
    tasks_.pop_front();
    // Deferred, so that a row of failing starts does not nest startNext and finish ever deeper. If
    // a file is added before the timer fires, add() starts the front task, and the timer then
    // finds `running_` set.
    TimerManager::addTimeOut([this] { startNext(); }, 0);
    // The query of an upload carries its signature.
    Log::debug("voice", "{} {} {}: {}", method_, task.url.substr(0, task.url.find('?')), task.filename,
               ok ? "done" : "failed");
    notify(task.done, ok, task.url, task.filename);
  }

 private:
  void startNext() {
    if (running_ || tasks_.empty()) return;
    running_ = true;
    if (!AndroidBridge::call(AndroidClass::gameUtil, method_, tasks_.front().url, tasks_.front().filename))
      finish(false);
  }

  const char* method_;
  std::deque<Task> tasks_;
  bool running_ = false;
};

TransferQueue uploads{"doPutVoice"}, downloads{"doGetVoice"};

}  // namespace

void putFile(std::string url, std::string filename, Done done) {
  uploads.add({std::move(url), std::move(filename), std::move(done)});
}

void getFile(std::string url, std::string filename, Done done) {
  downloads.add({std::move(url), std::move(filename), std::move(done)});
}

void onPutCallback(bool ok) { uploads.finish(ok); }
void onGetCallback(bool ok) { downloads.finish(ok); }

}  // namespace HttpPutLoader
