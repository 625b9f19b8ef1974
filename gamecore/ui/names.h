// The engine's names as the game's windows use them.
#pragma once
#include <concepts>

#include "engine/action.h"
#include "engine/label.h"
#include "engine/node.h"
#include "engine/shapes.h"
#include "engine/sprite.h"
#include "gamecore/util/signal.h"

using engine::Align;
using engine::Color;
using engine::Layer;
using engine::make;
using engine::Node;
using engine::Own;
using engine::Rect;
using engine::Ref;
using engine::refTo;
using engine::Size;
using engine::Sprite;
using engine::Sprite9;
using engine::Touch;
using engine::TouchListener;
using engine::Vec2;
namespace action = engine::action;

namespace ui {
/// The way that rows, lists and scroll views run: from the left, or from the top.
enum class Dir { HOR, VER };

/// How many entries there are: any whole number, so that `.count = members.size()` needs no cast.
class Count {
 public:
  template <std::integral Number>
  Count(Number number) : number_(static_cast<int>(number)) {}
  operator int() const { return number_; }

 private:
  int number_;
};
}  // namespace ui
