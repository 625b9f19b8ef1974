/*
 * Builds shapes from path data, curves and arcs, and keeps them as runs of straight lines. read()
 * picks out the commands with PathData and hands them to the drawing methods, which continue from
 * last(), so their order matters. tolerance_ decides how finely a curve is cut and which steps are
 * too short to keep. dashed() and stroked() leave this outline alone and build a new one from
 * blank(); stroked() has addSide() go along a line and back to get both edges.
 */
#include "engine/outlines/outline.h"

#include <cctype>
#include <numbers>
#include <stdexcept>

#include "gamecore/util/fraction.h"

namespace engine::outlines {
namespace {

constexpr float kHalfTurn = std::numbers::pi_v<float>;

float lengthOf(Vec2 way) { return std::sqrt(way.x * way.x + way.y * way.y); }
Vec2 between(Vec2 a, Vec2 b, float share) { return a + (b - a) * share; }
int atLeastOne(float count) { return count > 1 ? static_cast<int>(std::ceil(std::min(count, 200.0f))) : 1; }

class PathData {
 public:
  explicit PathData(std::string_view data) : whole_(data), rest_(data) {}

  bool ended() {
    rest_.remove_prefix(std::min(rest_.size(), rest_.find_first_not_of(" ,")));
    return rest_.empty();
  }
  /// Numbers without a letter repeat the command before them.
  char command() {
    // Needs ended() to have said false just before, as front() may not be called on nothing.
    // Digits, signs and the dot sort below 'A'.
    if (rest_.front() >= 'A') return command_ = rest_.front(), rest_.remove_prefix(1), command_;
    if (command_ == 'Z' || command_ == 'z') fail();
    // By the rules of SVG, further pairs after a move are lines: M 0 0 10 0 moves once and then
    // draws to 10, 0.
    return command_ == 'M' ? 'L' : command_ == 'm' ? 'l' : command_;
  }
  float number() {
    float value = 0;
    if (ended()) fail();
    const auto [end, error] = readFraction(rest_, value);
    if (error != std::errc()) fail();
    rest_.remove_prefix(static_cast<std::size_t>(end - rest_.data()));
    return value;
  }
  Vec2 point() { return {number(), number()}; }
  [[noreturn]] void fail() const { throw std::invalid_argument(fmt::format("bad path data: {}", whole_)); }

 private:
  std::string_view whole_, rest_;
  // As if closed, so data that starts with a number throws.
  char command_ = 'Z';
};

}  // namespace

// After close() the pen stands at the start of the run again, which is where a relative command
// then counts from.
Vec2 Outline::last() const {
  if (runs.empty()) return {};
  return runs.back().closed ? runs.back().points.front() : runs.back().points.back();
}

void Outline::lineTo(Vec2 point) {
  if (runs.empty() || runs.back().closed) moveTo(last());
  const Vec2 step = point - last();
  // Steps this short would give addSide() no usable direction. The next one is measured from the
  // last point kept, so many tiny steps still add up.
  if (std::abs(step.x) + std::abs(step.y) > tolerance_ / 16) runs.back().points.push_back(point);
}

void Outline::curveTo(Vec2 pull, Vec2 point) {
  const Vec2 from = last();
  // The gap between curve and line shrinks with the square of the number of lines. A bend of 20
  // and a tolerance of 0.08 give the root of 62.5, so 8 lines.
  const int lines = atLeastOne(std::sqrt(lengthOf(from - pull * 2 + point) / (4 * tolerance_)));
  for (int i = 1; i <= lines; ++i) {
    const float t = static_cast<float>(i) / static_cast<float>(lines);
    lineTo(between(between(from, pull, t), between(pull, point, t), t));
  }
}

void Outline::curveTo(Vec2 firstPull, Vec2 secondPull, Vec2 point) {
  const Vec2 from = last();
  const float bend =
      std::max(lengthOf(from - firstPull * 2 + secondPull), lengthOf(firstPull - secondPull * 2 + point));
  const int lines = atLeastOne(std::sqrt(0.75f * bend / tolerance_));
  for (int i = 1; i <= lines; ++i) {
    const float t = static_cast<float>(i) / static_cast<float>(lines);
    const Vec2 middle = between(firstPull, secondPull, t);
    lineTo(between(between(between(from, firstPull, t), middle, t),
                   between(middle, between(secondPull, point, t), t), t));
  }
}

void Outline::arc(Vec2 center, Vec2 radii, float from, float sweep) {
  // A line strays by about the radius times its angle squared over 8. Radius 8, tolerance 0.08 and
  // a full turn make 23 lines.
  const int lines = atLeastOne(std::abs(sweep) * std::sqrt(std::max(radii.x, radii.y) / (8 * tolerance_)));
  for (int i = 0; i <= lines; ++i) {
    const float angle = from + sweep * static_cast<float>(i) / static_cast<float>(lines);
    const Vec2 point = center + Vec2{std::cos(angle) * radii.x, std::sin(angle) * radii.y};
    runs.empty() || runs.back().closed ? moveTo(point) : lineTo(point);
  }
}

/// Worked out on the circle of radius 1 that the ellipse is stretched from.
void Outline::arcTo(Vec2 radii, bool large, bool clockwise, Vec2 point) {
  const Vec2 from = last();
  // Equal points would have a reach of 0, which is divided by below.
  if (radii.x <= 0 || radii.y <= 0 || from == point) return lineTo(point);
  Vec2 half = {(point.x - from.x) / radii.x / 2, (point.y - from.y) / radii.y / 2};
  // Radii too small to span the way grow until it is a diameter: radii of 5 for a way of 20 become
  // 10.
  if (const float reach = lengthOf(half); reach > 1) radii = radii * reach, half = half * (1 / reach);
  const float reach = std::min(1.0f, lengthOf(half));
  const float aside = std::sqrt(1 - reach * reach) / reach * (large == clockwise ? -1.0f : 1.0f);
  // From the start to the centre. For a small clockwise arc from 0, 0 to 10, 0 with radii of 10,
  // aside is 1.73 and this 0.5, 0.87: the centre lies at 5, 8.7 and the sweep is 60 degrees.
  const Vec2 toCenter = half + Vec2{-half.y, half.x} * aside;
  const float small = 2 * std::asin(reach), sweep = large ? 2 * kHalfTurn - small : small;
  lineTo(from);
  arc(from + Vec2{toCenter.x * radii.x, toCenter.y * radii.y}, radii, std::atan2(-toCenter.y, -toCenter.x),
      clockwise ? sweep : -sweep);
}

void Outline::close() {
  if (runs.empty()) return;
  std::vector<Vec2>& points = runs.back().points;
  // The closing line is implied, and a repeated first point would leave it too short to have a
  // direction.
  if (points.size() > 1 && lengthOf(points.back() - points.front()) <= tolerance_ / 16) points.pop_back();
  runs.back().closed = true;
}

void Outline::read(std::string_view text) {
  for (PathData data(text); !data.ended();) {
    const char letter = data.command(), command = static_cast<char>(std::toupper(letter));
    // Fixed once for a command, so all points of a relative curve count from where it begins.
    const Vec2 origin = letter == command ? Vec2{} : last();
    const auto point = [&] { return origin + data.point(); };
    if (command == 'M') {
      moveTo(point());
    } else if (command == 'L') {
      lineTo(point());
    } else if (command == 'H') {
      lineTo({origin.x + data.number(), last().y});
    } else if (command == 'V') {
      lineTo({last().x, origin.y + data.number()});
    } else if (command == 'Q') {
      // Read into a variable first, since C++ leaves open which argument is worked out first.
      const Vec2 pull = point();
      curveTo(pull, point());
    } else if (command == 'C') {
      const Vec2 first = point(), second = point();
      curveTo(first, second, point());
    } else if (command == 'A') {
      const Vec2 radii = data.point();
      if (data.number() != 0) data.fail();
      const bool large = data.number() != 0, clockwise = data.number() != 0;
      arcTo(radii, large, clockwise, point());
    } else if (command == 'Z') {
      close();
    } else {
      data.fail();
    }
  }
}

void Outline::transform(const Affine& by) {
  for (Run& run : runs)
    for (Vec2& point : run.points) point = by.apply(point);
}

Rect Outline::bounds() const {
  // Starting from a point of the outline keeps 0, 0 out of the bounds, unless there are no runs.
  Vec2 least = last(), most = least;
  for (const Run& run : runs)
    for (const Vec2 point : run.points) {
      least = {std::min(least.x, point.x), std::min(least.y, point.y)};
      most = {std::max(most.x, point.x), std::max(most.y, point.y)};
    }
  return {least.x, least.y, most.x - least.x, most.y - least.y};
}

Outline Outline::blank() const {
  Outline other(1);
  other.tolerance_ = tolerance_;
  return other;
}

Outline Outline::dashed(float on, float off, float offset) const {
  if (on <= 0 || off <= 0) return *this;
  Outline dashes = blank();
  for (const auto& [points, closed] : runs) {
    // The remainder, also for a negative offset: with 4 on and 2 off, 5 and -1 both begin 5 into
    // the pattern, which leaves 1 of the gap.
    const float begun = offset - std::floor(offset / (on + off)) * (on + off);
    bool drawing = begun < on;
    float left = (drawing ? on : on + off) - begun;  // of this dash or gap
    if (drawing) dashes.moveTo(points.front());
    for (std::size_t i = 1; i < points.size() + closed; ++i) {
      const Vec2 from = points[i - 1], to = points[i % points.size()];
      const float length = lengthOf(to - from);
      // Here `left` counts from the start of this line. On a line of 10 with 4 on and 2 off, the
      // changes come at 4 and 6; subtracting the length afterwards carries the rest round the
      // corner.
      for (; left < length; drawing = !drawing, left += drawing ? on : off) {
        const Vec2 change = between(from, to, left / length);
        drawing ? dashes.lineTo(change) : dashes.moveTo(change);
      }
      if (drawing) dashes.lineTo(to);
      left -= length;
    }
  }
  return dashes;
}

/// The left edge of the stroke, and for an open run the round cap at its end.
void Outline::addSide(const std::vector<Vec2>& points, bool closed, float radius) {
  const std::size_t count = points.size();
  // An open run skips its first point, which is the end when stroked() comes back with the points
  // reversed.
  for (std::size_t i = closed ? 0 : 1; i < count; ++i) {
    const bool isEnd = !closed && i == count - 1;
    const Vec2 point = points[i], before = point - points[(i + count - 1) % count];
    const Vec2 after = isEnd ? before * -1 : points[(i + 1) % count] - point;
    const float lengthBefore = lengthOf(before), lengthAfter = lengthOf(after);
    const Vec2 in = before * (1 / lengthBefore), out = after * (1 / lengthAfter);
    const Vec2 leftIn = Vec2{in.y, -in.x} * radius, leftOut = Vec2{out.y, -out.x} * radius;
    // Sine and cosine of the turn. With y downward a positive sine turns right, so the left edge
    // lies outside.
    const float turn = in.x * out.y - in.y * out.x, ahead = in.x * out.x + in.y * out.y;
    const auto add = [this](Vec2 next) { runs.empty() || runs.back().closed ? moveTo(next) : lineTo(next); };

    // Where the edges of both lines meet serves for a slight turn, and inside a turn if the lines reach it.
    const bool outside = isEnd || turn > 0;
    const bool meet = outside ? radius * (1 - ahead) < 2 * tolerance_
                              : radius * -turn < (1 + ahead) * std::min(lengthBefore, lengthAfter);
    if (meet && ahead > -0.5f) {
      add(point + (leftIn + leftOut) * (1 / (1 + ahead)));
    } else if (outside) {
      // At an end the turn is zero but for rounding; its absolute value sends the half circle
      // around the end instead of back over the line.
      arc(point, {radius, radius}, std::atan2(leftIn.y, leftIn.x), std::atan2(std::abs(turn), ahead));
    } else {
      for (const Vec2 next : {point + leftIn, point, point + leftOut}) add(next);
    }
  }
}

Outline Outline::stroked(float width) const {
  Outline edge = blank();
  for (const Run& run : runs) {
    if (run.points.size() < 2) continue;
    // Two points enclose nothing and are stroked as an open line.
    const bool closed = run.closed && run.points.size() > 2;
    edge.addSide(run.points, closed, width / 2);
    if (closed) edge.close();
    // The points backwards give the other side. For a closed run that is a second ring, turning
    // the other way and so cutting the hole; for an open one it continues the first side.
    edge.addSide({run.points.rbegin(), run.points.rend()}, closed, width / 2);
    edge.close();
  }
  return edge;
}

}  // namespace engine::outlines
