/*
 * Runs requests one after another through a queue whose front is the task the native loader works
 * on. Each public request becomes a Task, which add() appends before work() starts the front,
 * provided nothing else runs. The loader answers through onReturn, which calls the task's
 * callback, takes the task off the queue and calls work() for the next. Requests are accepted only
 * between init() and exit().
 */
#include "gamecore/manager/http_file_loader.h"

#include <deque>

#include "gamecore/log/log.h"
#include "native/pl_file_loader.h"

namespace HttpFileLoader {
namespace {

struct Task {
  PlFileLoader::TaskType taskType;
  std::string url, fileName;
  std::int64_t startPos = 0, totalLen = 0;
  PlFileLoader::Progress progress;
  std::function<void(Code, std::int64_t length, const std::string& data)> done;
};

struct State {
  bool ready = false;
  std::deque<std::shared_ptr<Task>> queue;
  std::shared_ptr<Task> current;  // the first of the queue while the loader works on it
};
State state;

void work() {
  if (state.current || state.queue.empty()) return;
  const auto task = state.current = state.queue.front();
  PlFileLoader& loader = PlFileLoader::getInstance();
  switch (task->taskType) {
    case PlFileLoader::TYPE_GETLENGTH:
      return loader.performGetLength(task->url);
    case PlFileLoader::TYPE_GETCONTENT:
      return loader.performGetContent(task->url);
    case PlFileLoader::TYPE_DOWNLOAD:
      return loader.performDownLoad(task->fileName, task->url, true, task->startPos, task->totalLen);
  }
}

void onProgress(int percent, std::int64_t received, std::int64_t expected) {
  if (const auto task = state.current; task && task->progress) task->progress(percent, received, expected);
}

void onReturn(PlFileLoader::TaskType, int result, std::int64_t length, const std::string& data) {
  // The copied pointer keeps the task alive while its own callback runs, even if that calls
  // exit(), which empties the queue.
  const auto task = state.current;
  if (!task) return;
  // What the callback asks for waits behind its own task, whatever happens in there.
  if (task->done)
    Log::guard(task->url.substr(0, task->url.find('?')), [&] { task->done(result, length, data); });
  // If the callback called exit(), the queue is empty or begins with a newer request, and popping
  // would be undefined or lose that request.
  if (state.current != task) return;
  state.queue.pop_front();
  state.current = nullptr;
  work();
}

bool add(Task task) {
  if (!state.ready) return false;
  state.queue.push_back(std::make_shared<Task>(std::move(task)));
  work();
  return true;
}

}  // namespace

void init() {
  if (std::exchange(state.ready, true)) return;
  PlFileLoader::getInstance().setCallback(onProgress, onReturn);
  PlFileLoader::getInstance().setTimeout(3);
}

void exit() {
  if (state.ready) PlFileLoader::getInstance().notifyQuit();
  state = {};
}

bool getLength(const std::string& url,
               std::function<void(Code, std::int64_t length, const std::string& headers)> done) {
  return add({.taskType = PlFileLoader::TYPE_GETLENGTH, .url = url, .done = std::move(done)});
}

bool getContent(const std::string& url, std::function<void(Code, const std::string& content)> done) {
  // The task stays current while its callback runs, so asking for the same address from there is
  // refused as well. An equal address that merely waits in the queue does not count.
  if (state.current && state.current->url == url) return false;
  Task task{.taskType = PlFileLoader::TYPE_GETCONTENT, .url = url};
  // An empty callback must stay empty: wrapped in the lambda it would pass the test in onReturn
  // and throw std::bad_function_call when called.
  if (done)
    task.done = [done = std::move(done)](Code code, auto, const std::string& text) { done(code, text); };
  return add(std::move(task));
}

bool downLoad(const std::string& url, const std::string& fileName, std::int64_t startPos,
              std::int64_t totalLen,
              std::function<void(int percent, std::int64_t received, std::int64_t expected)> progress,
              std::function<void(Code)> done) {
  Task task{.taskType = PlFileLoader::TYPE_DOWNLOAD,
            .url = url,
            .fileName = fileName,
            .startPos = startPos,
            .totalLen = totalLen,
            .progress = std::move(progress)};
  if (done) task.done = [done = std::move(done)](Code code, auto, auto&) { done(code); };
  return add(std::move(task));
}

}  // namespace HttpFileLoader
