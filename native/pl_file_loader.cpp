/*
 * Turns each task into one httpFetch request: the perform methods choose the options, and start()
 * adds the timeout, the progress and the answer. Both callbacks are looked up when they are due,
 * so setCallback() also affects a task that is already running.
 */
#include "native/pl_file_loader.h"

#include <filesystem>

#include "native/unzip.h"

namespace {

PlFileLoader::Result resultOf(const HttpAnswer& answer) {
  if (answer.ok()) return PlFileLoader::done;
  // Checked before the status, so a file that can't be written is told apart from a failing
  // server. Without a fault, 404 gives `missing` and 500 gives `failed`.
  if (answer.fault == HttpAnswer::Fault::file) return PlFileLoader::notKept;
  const bool missing =
      answer.fault == HttpAnswer::Fault::none && (answer.status == 404 || answer.status == 410);
  return missing ? PlFileLoader::missing : PlFileLoader::failed;
}

}  // namespace

PlFileLoader& PlFileLoader::getInstance() {
  static PlFileLoader loader;
  return loader;
}

void PlFileLoader::setCallback(Progress progress, TaskReturn taskReturn) {
  progress_ = std::move(progress);
  taskReturn_ = std::move(taskReturn);
}

void PlFileLoader::setTimeout(double seconds) { timeout_ = seconds; }

void PlFileLoader::performGetLength(const std::string& url) {
  start(TYPE_GETLENGTH, url, {.headersOnly = true});
}

void PlFileLoader::performGetContent(const std::string& url) { start(TYPE_GETCONTENT, url, {}); }

void PlFileLoader::performDownLoad(const std::string& fileName, const std::string& url, bool resume,
                                   std::int64_t startPos, std::int64_t totalLen) {
  // Without `resume`, startPos is ignored and the file is fetched from byte 0.
  HttpOptions options{.saveTo = fileName, .from = resume ? startPos : 0};
  if (totalLen > 0) options.atMost = totalLen;
  start(TYPE_DOWNLOAD, url, std::move(options));
}

void PlFileLoader::notifyQuit() {
  request_.cancel();
  // The callbacks go as well: a later task stays silent until setCallback() is called again.
  setCallback({}, {});
}

std::int64_t PlFileLoader::getLocalFileLength(const std::string& fileName) {
  std::error_code absent;
  const auto length = std::filesystem::file_size(fileName, absent);
  // An empty file and one whose length can't be read also give 0.
  return absent ? 0 : static_cast<std::int64_t>(length);
}

void PlFileLoader::deleteFile(const std::string& fileName) {
  std::error_code ignored;
  std::filesystem::remove(fileName, ignored);
}

void PlFileLoader::unzip(const std::string& archive, const std::string& folder,
                         std::function<void(bool)> done) {
  // Keeping the task keeps `done` alive; a second call replaces it, and the first archive's `done`
  // is then not called.
  unpacking_ = unzipInBackground(archive, folder,
                                 [done = std::move(done)](const std::string& fault) { done(fault.empty()); });
}

void PlFileLoader::start(TaskType type, const std::string& url, HttpOptions options) {
  options.connectSeconds = options.stallSeconds = timeout_;
  options.progress = [this](std::int64_t received, std::int64_t expected) {
    if (progress_)
      progress_(expected > 0 ? static_cast<int>(received * 100 / expected) : 0, received, expected);
  };
  request_ = httpFetch(url, std::move(options), [this, type](const HttpAnswer& answer) {
    // Taken out first: the callback may set another.
    const TaskReturn taskReturn = taskReturn_;
    if (!taskReturn) return;
    // A negative length reaches the callback as 0.
    const std::int64_t length = std::max<std::int64_t>(answer.length, 0);
    taskReturn(type, resultOf(answer), length, type == TYPE_GETLENGTH ? answer.headers : answer.body);
  });
}
