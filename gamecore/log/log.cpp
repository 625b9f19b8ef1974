#include "gamecore/log/log.h"

#include <chrono>
#include <cstdio>

#include <fmt/chrono.h>

namespace Log {
namespace {

Level lowest = Level::info;
Sink current;

void toStandardError(Level level, std::string_view topic, std::string_view text) {
  static constexpr std::string_view names[] = {"debug", "info ", "WARN ", "ERROR"};
  const auto now = std::chrono::system_clock::now();
  fmt::print(stderr, "{:%H:%M:%S} {} {}: {}\n", fmt::localtime(std::chrono::system_clock::to_time_t(now)),
             names[static_cast<int>(level)], topic, text);
}

}  // namespace

void write(Level wanted, std::string_view topic, std::string_view text) {
  if (current)
    current(wanted, topic, text);
  else
    toStandardError(wanted, topic, text);
}

void setLevel(Level wanted) { lowest = wanted; }
Level level() { return lowest; }
Sink setSink(Sink sink) { return std::exchange(current, std::move(sink)); }

}  // namespace Log
