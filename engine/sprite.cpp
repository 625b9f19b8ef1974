/*
 * Shows a picture through the painter, either as one rectangle, as nine parts with fixed borders,
 * or as the share that a progress value allows. Setting a picture resets the part shown to the
 * whole of it, and the part sets the node's size. Each draw takes the node's colour at that
 * moment.
 */
#include "engine/sprite.h"

#include "engine/missing_picture.h"

namespace engine {

// --- Sprite ---

void Sprite::setImage(std::string_view image) { setPicture(pictureOrBox(image)); }

void Sprite::setPicture(PictureRef picture) {
  picture_ = std::move(picture);
  // A part chosen for the earlier picture is lost here. Without a picture the part and the node's
  // size become zero.
  setTextureRect(picture_ ? Rect{0, 0, picture_->size.width, picture_->size.height} : Rect{});
}

void Sprite::setTextureRect(Rect part) {
  part_ = part;
  setContentSize(part.size());
}

void Sprite::draw(Painter& painter) {
  look_.color = getColor();
  painter.picture(picture_, part_, {0, 0, part_.width, part_.height}, look_);
}

// --- Sprite9 ---

Sprite9::Sprite9(std::string_view image, Size size, Rect insets) { change(image, size, insets); }

void Sprite9::change(std::string_view image, Size size, Rect insets) {
  // Kept because setImage() overwrites the size. A change without a size keeps this one; when it
  // is zero too, as in the constructor, the picture's own size stays.
  const Size before = getContentSize();
  setImage(image);
  if (size == Size{}) size = before;
  if (size != Size{}) setContentSize(size);
  insets_ = insets;
  if (picture_ && insets_ == Rect{}) insets_ = picture_->insets;
  if (picture_ && insets_ == Rect{}) {
    // With no insets given by the caller or the picture, it is cut into thirds: a width of 32
    // gives borders of 11 and a middle of 10.
    const float x = std::round(picture_->size.width / 3), y = std::round(picture_->size.height / 3);
    insets_ = {x, y, picture_->size.width - 2 * x, picture_->size.height - 2 * y};
  }
}

void Sprite9::draw(Painter& painter) {
  if (!picture_) return;
  const Size whole = picture_->size, size = getContentSize();
  if (size == whole) return Sprite::draw(painter);
  look_.color = getColor();
  // Borders wider than the whole node are squeezed rather than drawn over each other.
  const float left = insets_.x, right = whole.width - insets_.right();
  const float low = insets_.y, high = whole.height - insets_.top();
  // Borders of 20 and 20 in a node 30 wide are squeezed by 0.75 to 15 each, which leaves no
  // middle. The 1 avoids dividing by zero when there are no borders.
  const float squeezeX = std::min(1.0f, size.width / std::max(1.0f, left + right));
  const float squeezeY = std::min(1.0f, size.height / std::max(1.0f, low + high));
  // Cuts on whole pixels leave no seams between the nine parts.
  const float fromX[] = {0, insets_.x, insets_.right(), whole.width};
  const float fromY[] = {0, insets_.y, insets_.top(), whole.height};
  float toX[] = {0, left * squeezeX, size.width - right * squeezeX, size.width};
  float toY[] = {0, low * squeezeY, size.height - high * squeezeY, size.height};
  // Rounding is done for upright nodes only, and a scale of zero can't be divided by.
  if (const Affine& here = painter.transform(); here.upright() && here.a != 0 && here.d != 0) {
    for (int cut = 0; cut < 4; ++cut) {
      const Vec2 seen = here.apply({toX[cut], toY[cut]});
      // The shift is found on the screen and taken back into the node's space. At scale 2 a cut at
      // 10.3 is seen at 20.6, goes to 21 and becomes 10.5. Neighbouring parts share the cut, so
      // they still meet.
      toX[cut] += (std::round(seen.x) - seen.x) / here.a;
      toY[cut] += (std::round(seen.y) - seen.y) / here.d;
    }
  }
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column)
      painter.picture(
          picture_,
          {fromX[column], fromY[row], fromX[column + 1] - fromX[column], fromY[row + 1] - fromY[row]},
          {toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]}, look_);
}

// --- ProgressSprite ---

void ProgressSprite::draw(Painter& painter) {
  if (!picture_ || percentage_ <= 0) return;
  if (kind_ == Kind::clockwise || kind_ == Kind::counterClockwise) return drawRound(painter);
  const float share = percentage_ / 100, width = part_.width, height = part_.height;
  Rect shown = {0, 0, width, height};
  switch (kind_) {
    case Kind::fromRight:
      // The start moves, then the case below sets the width: 25 percent of a width of 80 shows 20
      // from 60 on.
      shown.x = width * (1 - share);
      [[fallthrough]];
    case Kind::fromLeft:
      shown.width = width * share;
      break;
    case Kind::fromTop:
      shown.y = height * (1 - share);
      [[fallthrough]];
    // From the bottom only the height changes, since y counts upwards from the lower edge.
    default:
      shown.height = height * share;
  }
  look_.color = getColor();
  // Source and target are cut alike, so the picture is uncovered and not squeezed.
  painter.picture(picture_, {part_.x + shown.x, part_.y + shown.y, shown.width, shown.height}, shown, look_);
}

/// A fan around the middle, from twelve o'clock on, whose outer corners lie on the picture's edge.
void ProgressSprite::drawRound(Painter& painter) {
  const Vec2 half = {part_.width / 2, part_.height / 2};
  const float end = percentage_ / 100 * 8;  // in eighths of the round
  const bool clockwise = kind_ == Kind::clockwise;
  // The point where a ray from the middle leaves the picture: the nearer of the side and the top
  // or bottom edge counts. A ray along an axis misses one pair of edges, which the huge reach
  // stands for. In a picture of 80 by 40, two eighths clockwise give (80, 20).
  const auto edge = [&](float eighths) {
    const float angle = eighths * 3.14159265f / 4;
    const Vec2 way = {std::sin(angle) * (clockwise ? 1.0f : -1.0f), std::cos(angle)};
    const float reach = std::min(std::abs(way.x) > 1e-5f ? half.x / std::abs(way.x) : 1e9f,
                                 std::abs(way.y) > 1e-5f ? half.y / std::abs(way.y) : 1e9f);
    return half + way * reach;
  };
  // The picture's own corners must be corners of the fan.
  const float corner = std::atan2(half.x, half.y) * 4 / 3.14159265f;
  // Between two stops the edge is straight, so one triangle covers each stretch; five of them need
  // the 15 corners below. For a square the stops are 0, 1, 3, 5, 7 and 8.
  const float stops[] = {0, corner, 4 - corner, 4 + corner, 8 - corner, 8};
  Corner corners[15];
  std::size_t count = 0;
  const auto add = [&](Vec2 at) { corners[count++] = {at, at + Vec2{part_.x, part_.y}, getColor()}; };
  for (int i = 0; i < 5 && stops[i] < end; ++i) {
    add(half);
    add(edge(stops[i]));
    // The last triangle ends at the share: 25 percent of a square ends at 2, which gives the
    // triangles from 0 to 1 and from 1 to 2.
    add(edge(std::min(stops[i + 1], end)));
  }
  painter.triangles(picture_, {corners, count}, look_.additive);
}

}  // namespace engine
