// The one argument of all events that open and close windows.
#pragma once
#include <any>

namespace engine {
class Node;
}

/// What only one window needs. It is given through a WindowEventOf, which checks its type.
class WindowData {
 public:
  WindowData() = default;

  /// Null when none was given. Throws std::bad_any_cast for another type than the event's.
  template <class Data>
  const Data* get() const {
    return value_.has_value() ? &std::any_cast<const Data&>(value_) : nullptr;
  }

 protected:
  std::any value_;
};

template <class Data>
struct WindowDataOf : WindowData {
  WindowDataOf() = default;
  WindowDataOf(const Data& data) { value_ = data; }
};

struct OpenClose {
  enum Tag { open, close };

  Tag tag = open;
  int index = 0;                   // the tab to show, counted from 1; 0: the window's own choice
  int type = 0;                    // what the window understands by it
  int npcId = 0;                   // the NPC who offered the window
  bool isGuide = false;            // opened by a step of the newcomer guide
  engine::Node* parent = nullptr;  // shows the window inside this host instead of on the stack
  WindowData data;                 // only with a WindowEventOf

  template <class Data>
  const Data* get() const {
    return data.get<Data>();
  }
};

/// An OpenClose as the opener of a WindowEventOf<Data> writes it.
template <class Data>
struct OpenCloseOf {
  OpenClose::Tag tag = OpenClose::open;
  int index = 0, type = 0, npcId = 0;
  bool isGuide = false;
  engine::Node* parent = nullptr;
  WindowDataOf<Data> data;

  OpenClose untyped() const { return {tag, index, type, npcId, isGuide, parent, data}; }
};
