/*
 * Sends log lines to the sink or, without one, to standard error, and passes failures on to a
 * handler. The level, the sink and the handler are state of the whole process. The templates in
 * the header compare with the level before they format a line, so write itself checks only for
 * quiet topics.
 */
#include "gamecore/log/log.h"

#include <fmt/chrono.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <utility>

#include "gamecore/log/self_dev.h"

namespace Log {
namespace {

Level lowest = Level::info;
Sink current;
std::function<void(std::string_view)> onFailure;

std::string_view fileOf(const Where& where) {
  std::string_view file = where.file_name();
  // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole name stays.
  file.remove_prefix(file.rfind('/') + 1);
  return file;
}

void toStandardError(Level level, std::string_view topic, std::string_view text, const Where& where) {
  // Indexed by Level, so the order must follow the enum; off has no name here and is no level for
  // a line.
  static constexpr std::string_view names[] = {"debug", "info ", "WARN ", "ERROR"};
  const auto now = std::chrono::system_clock::now();
  const std::string line = fmt::format(
      "{:%H:%M:%S} {} [{}:{}] {}: {}\n", fmt::localtime(std::chrono::system_clock::to_time_t(now)),
      names[static_cast<int>(level)], fileOf(where), where.line(), topic, text);
  std::fputs(line.c_str(), stderr);  // fmt::print would throw once the terminal has closed
}

}  // namespace

void init(bool debugBuild, std::string_view forceopenterminal, std::string_view ccterminalIp) {
  const bool terminal = forceopenterminal == "succ" && ccterminalIp != "127.0.0.1";
  // Only ever closes the log: a process that may write keeps the level it had, at first info,
  // which drops debug lines.
  if (!debugBuild && !terminal) close();
}

void close() { lowest = Level::off; }

void setLevel(Level wanted) { lowest = wanted; }
Level level() { return lowest; }
Sink setSink(Sink sink) { return std::exchange(current, std::move(sink)); }

void write(Level wanted, std::string_view topic, std::string_view text, const Where& where) {
  if (std::ranges::find(selfDev.quietTopics, topic) != selfDev.quietTopics.end()) return;
  if (current)
    current(wanted, topic, text);
  else
    toStandardError(wanted, topic, text, where);
}

void failed(std::string_view what, std::string_view problem) {
  // The place recorded for this line is this call, so what has to say where the failure arose.
  error("game", "{}: {}", what, problem);
  // Runs outside the level check, so the handler hears of failures while the log is closed.
  if (onFailure) onFailure(fmt::format("{}: {}", what, problem));
}

void failed(const Where& what, std::string_view problem) {
  failed(std::string_view(fmt::format("{}:{}", fileOf(what), what.line())), problem);
}

void setFailureHandler(std::function<void(std::string_view)> handler) { onFailure = std::move(handler); }

}  // namespace Log
