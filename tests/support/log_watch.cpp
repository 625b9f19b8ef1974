/*
 * Puts a sink of its own in place of the current log sink and collects the lines under a mutex.
 * Errors are handed out once by takeErrors, while logged searches all lines since construction.
 * Watches that overlap must end in reverse order, since each restores the sink it found.
 */
#include "tests/support/log_watch.h"

#include <mutex>

#include "gamecore/log/log.h"

struct LogWatch::Lines {
  std::mutex mutex;  // background work writes too
  std::vector<std::string> all, errors;
  Log::Sink before;
};

LogWatch::LogWatch() : lines_(std::make_unique<Lines>()) {
  lines_->before = Log::setSink([this](Log::Level level, std::string_view topic, std::string_view text) {
    const std::lock_guard lock(lines_->mutex);
    const std::string& line = lines_->all.emplace_back(fmt::format("{}: {}", topic, text));
    if (level == Log::Level::error) lines_->errors.push_back(line);
    if (level >= Log::Level::warn)
      fmt::print(stderr, "{} {}\n", level == Log::Level::warn ? "WARN " : "ERROR", line);
  });
}

// The sink uses lines_, so it has to be replaced before the members are destroyed.
LogWatch::~LogWatch() { Log::setSink(std::move(lines_->before)); }

std::vector<std::string> LogWatch::takeErrors() {
  const std::lock_guard lock(lines_->mutex);
  return std::exchange(lines_->errors, {});
}

bool LogWatch::logged(std::string_view part) const {
  const std::lock_guard lock(lines_->mutex);
  return std::ranges::any_of(lines_->all, [&](auto& line) { return line.find(part) != line.npos; });
}
