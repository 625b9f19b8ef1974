// The one logger: a line has a level, a topic and a text. Every room may use it.
#pragma once
#include <fmt/format.h>

#include <exception>
#include <functional>
#include <source_location>
#include <string_view>
#include <type_traits>

namespace Log {

enum class Level { debug, info, warn, error, off };

using Where = std::source_location;
using Sink = std::function<void(Level, std::string_view topic, std::string_view text)>;

/// Decides whether this process writes at all: a debug build does; any other only when a developer has forced
/// a log terminal on the device, other than the device itself.
void init(bool debugBuild, std::string_view forceopenterminal, std::string_view ccterminalIp);
void close();

/// Lines below this level are dropped.
void setLevel(Level);
Level level();

/// Where lines go; returns the sink before it. An empty sink writes to standard error.
Sink setSink(Sink);

void write(Level, std::string_view topic, std::string_view text, const Where& = Where::current());

/// The text of a line, and the place in the source that writes it.
template <class... Args>
struct Text {
  template <class Literal>
  consteval Text(const Literal& text, Where where = Where::current()) : text(text), where(where) {}
  fmt::format_string<Args...> text;
  Where where;
};

template <class... Args>
void at(Level wanted, std::string_view topic, const Text<Args...>& text, Args&&... args) {
  if (wanted >= level())
    write(wanted, topic, fmt::format(text.text, std::forward<Args>(args)...), text.where);
}
template <class... Args>
void debug(std::string_view topic, Text<std::type_identity_t<Args>...> text, Args&&... args) {
  at<Args...>(Level::debug, topic, text, std::forward<Args>(args)...);
}
template <class... Args>
void info(std::string_view topic, Text<std::type_identity_t<Args>...> text, Args&&... args) {
  at<Args...>(Level::info, topic, text, std::forward<Args>(args)...);
}
template <class... Args>
void warn(std::string_view topic, Text<std::type_identity_t<Args>...> text, Args&&... args) {
  at<Args...>(Level::warn, topic, text, std::forward<Args>(args)...);
}
template <class... Args>
void error(std::string_view topic, Text<std::type_identity_t<Args>...> text, Args&&... args) {
  at<Args...>(Level::error, topic, text, std::forward<Args>(args)...);
}

/// Logs that `what` ended with an error, and tells the failure handler.
void failed(std::string_view what, std::string_view problem);
void failed(const Where& what, std::string_view problem);
/// Hears of every failure whether lines are written or not.
void setFailureHandler(std::function<void(std::string_view text)>);

/// The border where the engine calls into the game: an error ends what `what` names, is logged, and the
/// client goes on. Work without a name is known by the place that asked for it. Returns false when it failed.
template <class What, class Work>
bool guard(const What& what, Work&& work) {
  try {
    std::forward<Work>(work)();
    return true;
  } catch (const std::exception& problem) {
    failed(what, problem.what());
  }
  return false;
}

}  // namespace Log
