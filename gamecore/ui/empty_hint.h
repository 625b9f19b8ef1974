// What a list says while it has no entries, so that its page does not look broken.
#pragma once
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/table_view.h"

namespace ui {

/// Shows the hint in the middle of the list if that is empty, and takes it away if not. For after
/// `flushView`.
inline void hintIfEmpty(TableView& list, const Text& hint) {
  constexpr int hintTag = 7002;
  removeSelf(list.getChildByTag(hintTag));
  if (list.count() == 0)
    addChildEx(list, newLabel(hint, {.color = color::grey3}), {0.5f, 0.55f}, {}, anchored(0.5f, 0.5f))
        ->setTag(hintTag);
}

}  // namespace ui
