// The NPCs and decorations that belong to a map itself. Only those around my player stand on it: the map is
// divided into slices, and they come and go as my player crosses into another one.
#pragma once
#include <vector>

#include "native/map_cell_service.h"

class StaticElements {
 public:
  /// Forgets everything: another map has been read, and the registry is empty.
  void reset();
  /// My player has come into this slice.
  void changeClientSlice(int column, int row);
  /// Brings what stands there in line: NPCs in one frame, decorations in the next.
  void frameupdate();

 private:
  struct Kind {
    std::vector<MapElement> around;  // what should stand there
    std::vector<ElementId> shown;    // what does
    bool changed = false;
  };
  void bring(Kind&, bool npcs);

  Kind npcs_, others_;
  bool othersNext_ = false;
};
