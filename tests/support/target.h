// How a test names something on the screen.
#pragma once
#include <source_location>
#include <string>

#include "engine/own.h"

/// Mostly a text: the front-most label that says it, spaces aside, or else one that holds it.
struct Target {
  enum class By { nothing, text, layoutKey, picture, node };
  using Where = std::source_location;

  Target() = default;
  Target(const char* text, Where where = Where::current()) : Target(std::string(text), where) {}
  Target(std::string_view text, Where where = Where::current()) : Target(std::string(text), where) {}
  Target(std::string text, Where where = Where::current()) : Target(By::text, std::move(text), where) {}
  template <class T>
  Target(const engine::Ref<T>& node, Where where = Where::current())
      : by(By::node), name("the node"), node(node), where(where) {}
  Target(By by, std::string name, Where where) : by(by), name(std::move(name)), where(where) {}

  By by = By::nothing;
  std::string name;
  engine::Ref<> node;
  Where where;  // the test's line, for the message when it is not found
};

/// What a layout file placed under this key.
inline Target byKey(std::string key, Target::Where where = Target::Where::current()) {
  return {Target::By::layoutKey, std::move(key), where};
}
/// A sprite that shows this picture, such as "#common/close1.png".
inline Target byPicture(std::string name, Target::Where where = Target::Where::current()) {
  return {Target::By::picture, std::move(name), where};
}

/// Chooses among equals the one that is closest to something else: the button in a certain row.
struct Beside {
  Target neighbour;
};
inline Beside beside(Target neighbour) { return {std::move(neighbour)}; }
