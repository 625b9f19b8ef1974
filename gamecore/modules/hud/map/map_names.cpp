/*
 * Sets names on the map so that they don't cover one another. Each name takes the free box nearest
 * to its wish, in the order of the search, and is then an obstacle for those after it, so names
 * added first get the better places. A name pushed far away is tied to its place by a thin line.
 */
#include "gamecore/modules/hud/map/map_names.h"

#include <algorithm>
#include <numbers>

#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

MapNames::MapNames(Size size, const MapNames* others)
    : Node(size), leaders_(addChild(make<engine::Shapes>())) {
  // A copy: names added later to either object are unknown to the other.
  if (others) taken_ = others->taken_;
}

void MapNames::add(std::string_view name, Vec2 place, float above, Color color) {
  auto label = ui::newLabel(name, {.size = 14, .color = color});
  ui::setStroke(*label, {0, 0, 0});
  const Rect box = taken_.emplace_back(freeBoxNear(place + Vec2{0, above}, label->getContentSize()));
  ui::addChild(*this, std::move(label), at(box.center()));

  // The point of the box closest to the place. A box 16 high whose middle is 24 above begins 16
  // above, which is less than 24, so no line is drawn.
  const Vec2 nearest{std::clamp(place.x, box.x, box.right()), std::clamp(place.y, box.y, box.top())};
  if (std::hypot(nearest.x - place.x, nearest.y - place.y) > above)
    leaders_->line(place, nearest, 1, {255, 244, 214, 130});
}

/// Tries circles around the wanted middle, each wider than the one before.
Rect MapNames::freeBoxNear(Vec2 wanted, Size size) const {
  constexpr int circles = 30, pointsACircle = 16;
  constexpr float spacing = 7;
  const auto boxAt = [&](Vec2 middle) {
    // Pushed back inside the picture; a name wider than the picture starts at its left edge.
    return Rect{std::max(std::min(middle.x - size.width / 2, getContentSize().width - size.width), 0.0f),
                std::max(std::min(middle.y - size.height / 2, getContentSize().height - size.height), 0.0f),
                size.width, size.height};
  };
  // Starting at 15 tries the middle once, since 15 / 16 is 0. From 16 on come full circles of
  // radius 7, 14 and so on up to 203.
  for (int tried = pointsACircle - 1; tried < circles * pointsACircle; ++tried) {
    const float radius = spacing * static_cast<float>(tried / pointsACircle);
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(tried) / pointsACircle;
    const Rect box = boxAt(wanted + Vec2{std::sin(angle), std::cos(angle)} * radius);
    const auto covered = [&](const Rect& other) {
      // Side by side, names keep a gap of 3; one above the other, they may overlap by 2.
      return box.x < other.right() + 3 && other.x < box.right() + 3 && box.y < other.top() - 2 &&
             other.y < box.top() - 2;
    };
    if (std::ranges::none_of(taken_, covered)) return box;
  }
  // With no free box the name goes where it was wanted, over others.
  return boxAt(wanted);
}
