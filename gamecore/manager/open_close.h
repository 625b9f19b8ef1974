// The one argument of all events that open and close windows.
#pragma once
#include <any>

namespace engine {
class Node;
}

struct OpenClose {
  enum Tag { open, close };

  Tag tag = open;
  int index = 0;                   // the tab to show, counted from 1; 0: the window's own choice
  int type = 0;                    // what the window understands by it
  int npcId = 0;                   // the NPC who offered the window
  bool isGuide = false;            // opened by a step of the newcomer guide
  engine::Node* parent = nullptr;  // shows the window inside this host instead of on the stack
  std::any data;                   // whatever else this window needs, read with get()

  /// The data, if it is there and of this type.
  template <class T>
  const T* get() const {
    return std::any_cast<T>(&data);
  }
};
