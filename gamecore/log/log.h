// The one logger: a line has a level, a topic and a text. Every room may use it.
#pragma once
#include <fmt/format.h>

#include <exception>
#include <functional>
#include <source_location>
#include <string_view>

namespace Log {

enum class Level { debug, info, warn, error };

using Sink = std::function<void(Level, std::string_view topic, std::string_view text)>;

void write(Level, std::string_view topic, std::string_view text);

/// Lines below this level are dropped.
void setLevel(Level);
Level level();

/// Where lines go; returns the sink before it. An empty sink writes to standard error.
Sink setSink(Sink);

template <class... Args>
void at(Level wanted, std::string_view topic, fmt::format_string<Args...> text, Args&&... args) {
  if (wanted >= level()) write(wanted, topic, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void debug(std::string_view topic, fmt::format_string<Args...> text, Args&&... args) {
  at(Level::debug, topic, text, std::forward<Args>(args)...);
}
template <class... Args>
void info(std::string_view topic, fmt::format_string<Args...> text, Args&&... args) {
  at(Level::info, topic, text, std::forward<Args>(args)...);
}
template <class... Args>
void warn(std::string_view topic, fmt::format_string<Args...> text, Args&&... args) {
  at(Level::warn, topic, text, std::forward<Args>(args)...);
}
template <class... Args>
void error(std::string_view topic, fmt::format_string<Args...> text, Args&&... args) {
  at(Level::error, topic, text, std::forward<Args>(args)...);
}

/// The border where the engine calls into the game: an error ends what `what` names, is logged, and the
/// client goes on. Returns false when it failed.
template <class Work>
bool guard(std::string_view what, Work&& work) {
  try {
    std::forward<Work>(work)();
    return true;
  } catch (const std::exception& problem) {
    error("game", "{}: {}", what, problem.what());
  }
  return false;
}

/// For work without a name: the place that asked for it stands in the log.
template <class Work>
bool guard(const std::source_location& where, Work&& work) {
  try {
    std::forward<Work>(work)();
    return true;
  } catch (const std::exception& problem) {
    std::string_view file = where.file_name();
    file.remove_prefix(file.rfind('/') + 1);
    error("game", "{}:{}: {}", file, where.line(), problem.what());
  }
  return false;
}

}  // namespace Log
