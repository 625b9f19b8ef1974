// Fishing on the cross-server island: the player picks a school, walks to its spot on the shore, and gathers.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/grid.h"
#include "gamecore/scene/element_ref.h"

struct YuanYangFishModel : BaseModel<YuanYangFishModel> {
  /// Where one stands to fish at the school in this cell; the cell itself for one that the table lacks.
  static MapCell getCanFishPath(MapCell school);
  /// How long a fish stays on the hook.
  static int biteMilliseconds();

  /// Ends the fishing: the school is let go, and other things may be gathered again.
  void removeFish();

  struct Fishing {
    ElementRef selectTarget;
    int fishID = 0;
    MapCell targetPos;
    bool isGotoFishIng = true;  // still on the way
  };
  std::optional<Fishing> fishing;  // from the choice of a school to the end
};
