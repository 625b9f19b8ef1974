// The arrows that lead a newer player along the main mission. They point at its row, which is always the
// first, and two of them select it after a while.
#pragma once
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/ui/names.h"

class MainUIMissionView;

/// Lies over the tracker's rows and holds the marks.
class TrackerArrows : public Node {
 public:
  explicit TrackerArrows(MainUIMissionView& tracker);

  /// For a main mission that waits to be handed in.
  void evaluateFinished();
  void removeFinished();
  /// For a main mission that is to be fetched from outside the idle map.
  void evaluateHangMap();
  void removeAll() { removeAllChildren(); }

 private:
  void evaluateIdle(IdleArrow wanted);
  void selectFinished();
  Ref<> addMark();

  MainUIMissionView& tracker_;
  Ref<> finished_, idle_, hangMap_;  // a pending selection is a timer of its mark
};
