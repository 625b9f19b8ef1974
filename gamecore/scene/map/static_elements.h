// The NPCs and decorations that belong to a map itself. Only those around my player stand on it: the map is
// divided into slices, and they come and go as my player crosses into another one.
#pragma once
#include <functional>
#include <vector>

#include "gamecore/scene/element_ref.h"

class StaticElements {
 public:
  /// Forgets everything: another map has been read, and nothing stands on it yet.
  void reset() { *this = {}; }
  /// My player is in this slice.
  void changeClientSlice(int column, int row);
  /// The same slices hold others now.
  void shadowMap();
  /// Brings what stands there in line: NPCs in one frame, decorations in the next.
  void frameupdate();

 private:
  struct Standing {
    ElementId key;
    std::function<void()> add;
  };
  struct Kind {
    std::vector<Standing> around;  // what should stand there
    std::vector<ElementId> shown;  // what does
    bool changed = false;
  };
  void gather();

  Kind npcs_, others_;
  int column_ = -1, row_ = -1;
  bool othersNext_ = false;
};
