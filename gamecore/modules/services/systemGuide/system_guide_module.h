// An arrow with a few words on a button or a cell, which shows newer players what to press next.
//
//   SystemGuideModule::addGuideOnViewChild(*button, {.text = "点击领取", .dir = 3, .levelCheck = false});
#pragma once
#include <optional>

#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

namespace SystemGuideModule {

struct Arrow {
  Text text = "点击这里";
  std::optional<int> dir = {};  // 1 to 6, as ui::newGuideTip has them; absent: by the place
  Vec2 offset = {};
  bool removedByClick = false;   // on a button
  std::optional<Vec2> pos = {};  // in the node's own space; absent: its middle
  bool levelCheck = true;        // from level 100 on there is no arrow
};

/// In place of the arrow that the node carries.
void addGuideOnViewChild(Node& node, const Arrow& arrow = {});
void removeGuideOnViewChild(Node& node);

/// The one arrow of the whole screen that is shown at any level, in place of the one before.
void addGuideTip(Node& node, const Text& text, int dir, Vec2 offset = {});
void removeGuideTip();

}  // namespace SystemGuideModule
