// The usual mark of the chosen cell of a list: newSimpleTableview({..., .highlight = ui::selectionFrame()}).
#pragma once
#include <functional>
#include <string>

#include "gamecore/ui/place.h"

namespace ui {

/// Stretches the picture over the cell while it is chosen.
inline std::function<void(Node& cell, bool on)> selectionFrame(std::string image = "#common/bxz.png") {
  return [image = std::move(image)](Node& cell, bool on) {
    constexpr int tag = 7301;
    removeSelf(cell.getChildByTag(tag));
    if (on) addBackground(cell, image)->setTag(tag);
  };
}

}  // namespace ui
