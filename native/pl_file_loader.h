// HTTP for files: how long a resource is, its content, a download that goes on where it stopped, and
// unpacking what arrived. One task at a time; the callbacks run from pollNative() (native/native.h).
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "native/http.h"
#include "native/unzip.h"

class PlFileLoader {
 public:
  enum TaskType { TYPE_GETLENGTH, TYPE_GETCONTENT, TYPE_DOWNLOAD };
  /// How a task ended; anything above `missing` is a failure of the network, or of the device to keep the
  /// file.
  enum Result { done = 0, missing = 1, failed = 2, notKept = 3 };

  using Progress = std::function<void(int percent, std::int64_t received, std::int64_t expected)>;
  /// `data` is the raw header block of a length task and the content of a content task.
  using TaskReturn = std::function<void(TaskType, int result, std::int64_t length, const std::string& data)>;

  static PlFileLoader& getInstance();

  void setCallback(Progress, TaskReturn);
  /// How long a connection may take, and how long a running task may stay without a byte.
  void setTimeout(double seconds);

  void performGetLength(const std::string& url);
  void performGetContent(const std::string& url);
  /// With `resume` the file goes on behind its first `startPos` bytes; progress counts this request alone.
  /// More than `totalLen` bytes in all are a failure, unless that is 0: unknown.
  void performDownLoad(const std::string& fileName, const std::string& url, bool resume,
                       std::int64_t startPos, std::int64_t totalLen);
  /// Ends the running task without a callback.
  void notifyQuit();

  /// Length of a local file, 0 when there is none.
  static std::int64_t getLocalFileLength(const std::string& fileName);
  static void deleteFile(const std::string& fileName);
  /// Unpacks beside the game: `done` hears on the main thread whether all of it arrived.
  void unzip(const std::string& archive, const std::string& folder, std::function<void(bool)> done);

 private:
  void start(TaskType, const std::string& url, HttpOptions);

  Progress progress_;
  TaskReturn taskReturn_;
  double timeout_ = 3;
  HttpRequest request_;
  UnzipTask unpacking_;
};
