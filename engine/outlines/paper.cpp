// An edge changes the coverage of the pixels from it to the right. Those changes are noted pixel by pixel, by
// the exact area; between two of them a row is covered evenly, and is painted in one go. The pixels are
// premultiplied until the end.
#include "engine/outlines/paper.h"

#include <bit>

#include "engine/eight_pixels.h"

namespace engine::outlines {
namespace {

using namespace eight;

/// Kept from one picture to the next, and all zero between two fills.
thread_local std::vector<float> keptChanges;
thread_local std::vector<std::uint64_t> keptMarks;

/// All four channels times a share of 255.
[[gnu::always_inline]] inline Pixel scaled(Pixel pixel, Pixel by) {
  constexpr Pixel two = 0x00ff00ff;
  // Two channels at a time, each with 16 bits of room for its product. Adding 128 and then the
  // sum's own upper byte divides by 255 with rounding: 200 * 128 gives 25728, then 25828, whose
  // upper byte is 100.
  const Pixel low = (pixel & two) * by + 0x00800080, high = (pixel >> 8 & two) * by + 0x00800080;
  return ((low + (low >> 8 & two)) >> 8 & two) | ((high + (high >> 8 & two)) & ~two);
}
[[gnu::always_inline]] inline Pixel over(Pixel behind, Pixel front) {
  // Cannot overflow into the next channel as long as both are premultiplied, since then no channel
  // exceeds its alpha.
  return front + scaled(behind, 255 - (front >> 24));
}
// Alpha is set to 255 first, or it would be multiplied by itself.
Pixel premultiplied(Color color) { return scaled(packed(color) | kOpaque, color.a); }

[[gnu::always_inline]] inline Eight over(Eight behind, Eight front) {
  const Eight once = ~front >> 24;
  const Channels rest = Channels(once | once << 16);
  return front + joined(share(blueAndRed(behind) * rest), share(greenAndAlpha(behind) * rest));
}

FOR_EACH_PROCESSOR void coverWith(Pixel* to, Pixel color, int count) {
  int x = 0;
  for (; x + kAtOnce <= count; x += kAtOnce) store(to + x, over(load(to + x), Eight{} + color));
  for (; x < count; ++x) to[x] = over(to[x], color);
}

/// The inside of a shape whose colour changes along the row. `count` is a multiple of eight.
FOR_EACH_PROCESSOR void coverWithSteps(Pixel* to, int count, const Pixel* steps, Vec2 start, Vec2 perPixel,
                                       bool round) {
  using Floats [[gnu::vector_size(32)]] = float;
  using Whole [[gnu::vector_size(32)]] = std::int32_t;
  for (int x = 0; x < count; x += kAtOnce) {
    const Floats along = Floats{0, 1, 2, 3, 4, 5, 6, 7} + static_cast<float>(x);
    Floats place = start.x + along * perPixel.x;
    if (round) {
      // The square root, by a guess from the exponent and two of Newton's steps.
      const Floats across = start.y + along * perPixel.y, square = place * place + across * across;
      // Halving the bits about halves the exponent. The guess stays above zero even for a square
      // of 0, so the division below holds.
      place = Floats((Whole(square) >> 1) + 0x1fbd1df5);
      for (int step = 0; step < 2; ++step) place = (place + square / place) * 0.5f;
    }
    const Whole at = __builtin_convertvector((place > 0 ? place < 1 ? place : 1 : 0) * 255 + 0.5f, Whole);
    store(to + x, over(load(to + x), gathered(steps, at)));
  }
}

/// A shade, ready to paint stretches of a row.
class Colors {
 public:
  // Keeps a reference, so the shade must outlive it. For a plain one just steps_[0] is filled, and
  // at() must not be used.
  explicit Colors(const Shade& shade) : shade_(shade) {
    if (shade.kind == Shade::Kind::plain) {
      steps_[0] = premultiplied(shade.colors[0]);
      return;
    }
    for (std::size_t half = 0; half < 2; ++half) {
      const Pixel from = packed(shade.colors[half]), to = packed(shade.colors[half + 1]);
      for (Pixel step = 0; step < 128; ++step) {
        // The shares run from 0 to 254 in the first half and from 2 to 256 in the second, evenly
        // about the middle colour. Alpha is mixed along with the rest and multiplied in
        // afterwards.
        const Pixel color = mixed(from, to, 2 * step + 2 * static_cast<Pixel>(half));
        steps_[half * 128 + step] = scaled(color | kOpaque, color >> 24);
      }
    }
  }

  void paint(Pixel* row, int y, int left, int right, Pixel coverage) const {
    if (shade_.kind == Shade::Kind::plain)
      return cover(row + left, scaled(steps_[0], coverage), right - left);
    const Affine& map = shade_.fromPixels;
    // Half a pixel further, to take the colour at the pixel's centre.
    const Vec2 start = map.apply({static_cast<float>(left) + 0.5f, static_cast<float>(y) + 0.5f});
    const bool round = shade_.kind == Shade::Kind::round;
    // A linear shade that does not change along x has one colour for the whole stretch.
    if (!round && map.a == 0) return cover(row + left, scaled(at(start.x), coverage), right - left);
    // The fast way knows no partial coverage. Of 20 fully covered pixels it paints 16, and the
    // loop below the other 4.
    const int inEights = coverage == 255 ? (right - left) / kAtOnce * kAtOnce : 0;
    if (inEights) coverWithSteps(row + left, inEights, steps_.data(), start, {map.a, map.b}, round);
    Vec2 place = start + Vec2{map.a, map.b} * static_cast<float>(inEights);
    for (int x = left + inEights; x < right; ++x, place += {map.a, map.b}) {
      const Pixel color = at(round ? std::sqrt(place.x * place.x + place.y * place.y) : place.x);
      if (color) row[x] = over(row[x], coverage == 255 ? color : scaled(color, coverage));
    }
  }

 private:
  static void cover(Pixel* to, Pixel color, int count) {
    count == 1 ? void(*to = over(*to, color)) : coverWith(to, color, count);
  }
  Pixel at(float place) const {
    return steps_[place > 0 ? static_cast<std::size_t>(std::min(place, 1.0f) * 255 + 0.5f) : 0];
  }

  const Shade& shade_;
  std::array<Pixel, 256> steps_;
};

Pixel unpremultiplied(Pixel pixel) {
  static constexpr auto inverses = [] {
    std::array<Pixel, 256> all = {};
    // 255 / alpha with 16 bits of fraction. At alpha 128 a channel of 64 becomes 64 * 130560 +
    // 32768, which shifts down to 128. The entry for alpha 0 stays 0.
    for (Pixel alpha = 1; alpha < 256; ++alpha) all[alpha] = (255u << 16) / alpha;
    return all;
  }();
  const Pixel inverse = inverses[pixel >> 24];
  const auto channel = [&](int shift) { return ((pixel >> shift & 255) * inverse + 0x8000) >> 16 << shift; };
  return (pixel & kOpaque) | channel(16) | channel(8) | channel(0);
}

/// A clear pixel takes the colour of a visible neighbour, or stretching would mix black into the edge.
FOR_EACH_PROCESSOR void lendColors(Pixel* to, const Pixel* neighbours, int count) {
  int x = 0;
  for (; x + kAtOnce <= count; x += kAtOnce) {
    const Eight own = load(to + x), other = load(neighbours + x);
    // The comparisons give masks of all ones or all zeros. What is lent has alpha 0, so it stays
    // invisible and is not lent on.
    store(to + x, own | (other & ~kOpaque & Eight(own == 0) & Eight(other >> 24 != 0)));
  }
  for (; x < count; ++x)
    if (!to[x] && neighbours[x] & kOpaque) to[x] = neighbours[x] & ~kOpaque;
}

}  // namespace

// A row of marks is two longer than one of pixels, for the edges at the right border.
Paper::Paper(const raster::Pixels& pixels) : pixels_(pixels), words_((pixels.width + 2 + 63) / 64) {
  const auto words = static_cast<std::size_t>(words_) * static_cast<std::size_t>(pixels.height);
  // These never shrink, and growing may move them, so changes_ and marked_ hold until a Paper
  // needing more room is made on the same thread.
  if (keptMarks.size() < words) keptMarks.resize(words), keptChanges.resize(words * 64);
  changes_ = keptChanges.data(), marked_ = keptMarks.data();
}

inline void Paper::mark(int x, int y, float change) {
  const auto place = static_cast<std::size_t>(y * words_ * 64 + x);
  changes_[place] += change;
  marked_[place / 64] |= std::uint64_t{1} << place % 64;
}

/// `height` is negative for an edge that runs upward.
inline void Paper::addWithinRow(int y, float left, float right, float height) {
  const auto width = static_cast<float>(pixels_.width);
  // An edge left of the picture still covers the whole row. One right of it is marked too, because
  // fill() paints up to a mark and would otherwise leave out the stretch before the border.
  if (right <= 0) return mark(0, y, height);
  if (left >= width) return mark(pixels_.width, y, height);
  const float slope = height / (right - left);  // used only where they differ
  if (left < 0) mark(0, y, slope * -left), height -= slope * -left, left = 0;
  if (right > width)
    mark(pixels_.width, y, slope * (right - width)), height -= slope * (right - width), right = width;
  for (int x = static_cast<int>(left);; left = static_cast<float>(++x)) {
    // The last pixel takes the height that is left, so the parts add up to it despite rounding.
    const bool isLast = right <= static_cast<float>(x + 1);
    const float to = isLast ? right : static_cast<float>(x + 1), part = isLast ? height : slope * (to - left);
    // The mean share of the pixel that lies left of the edge. From 2 to 2.5 it is 0.25: pixel 2
    // gets 0.75 of the height and pixel 3 the other 0.25, so from there on the edge counts fully.
    const float uncovered = (left + to) / 2 - static_cast<float>(x);
    mark(x, y, part * (1 - uncovered));
    mark(x + 1, y, part * uncovered);
    if (isLast) return;
    height -= part;
  }
}

void Paper::addEdge(Vec2 from, Vec2 to) {
  const float sign = from.y < to.y ? 1 : -1;
  if (sign < 0) std::swap(from, to);
  const float top = std::max(from.y, 0.0f), bottom = std::min(to.y, static_cast<float>(pixels_.height));
  const float slope = (to.x - from.x) / (to.y - from.y);
  // A level edge changes no coverage and has no finite slope. Written with `!`, the test also
  // turns NaN away.
  if (!(top < bottom) || !std::isfinite(slope)) return;
  float upper = top, x = from.x + (top - from.y) * slope;
  int y = static_cast<int>(top);
  top_ = std::min(top_, y);
  for (; upper < bottom; ++y) {
    // Worked out from the start of the edge again, so rounding does not pile up from row to row.
    const float lower = std::min(bottom, static_cast<float>(y + 1)), next = from.x + (lower - from.y) * slope;
    addWithinRow(y, std::min(x, next), std::max(x, next), (lower - upper) * sign);
    upper = lower, x = next;
  }
  end_ = std::max(end_, y);
}

void Paper::fill(const Outline& outline, const Shade& shade) {
  top_ = pixels_.height, end_ = 0;
  for (const Outline::Run& run : outline.runs)
    for (std::size_t i = 0, before = run.points.size() - 1; i < run.points.size(); before = i++)
      addEdge(run.points[before], run.points[i]);

  const Colors colors(shade);
  for (int y = top_; y < end_; ++y) {
    std::uint64_t* const marked = &marked_[static_cast<std::size_t>(y * words_)];
    float* const changes = &changes_[static_cast<std::size_t>(y * words_ * 64)];
    float covered = 0;
    int left = 0;
    for (int word = 0; word < words_; ++word) {
      // Taking the bits clears them, as the next fill needs; `bits &= bits - 1` drops the lowest
      // one.
      for (std::uint64_t bits = std::exchange(marked[word], 0); bits; bits &= bits - 1) {
        const int x = word * 64 + std::countr_zero(bits), right = std::min(x, pixels_.width);
        // The coverage up to this mark, before its own change is added. Two nested runs that turn
        // the same way add up to 2 and are cut to 1; two opposite ones add up to 0, a hole.
        const auto coverage = static_cast<Pixel>(std::min(std::abs(covered), 1.0f) * 255 + 0.5f);
        if (coverage > 0 && left < right) colors.paint(pixels_.row(y), y, left, right, coverage);
        covered += std::exchange(changes[x], 0.0f);
        left = x;
      }
    }
  }
}

// To be called once, after the last fill: a second time would divide by alpha again.
void Paper::finish() {
  const int width = pixels_.width;
  for (int y = 0; y < pixels_.height; ++y) {
    Pixel* const row = pixels_.row(y);
    for (int x = 0; x < width; ++x)
      if (row[x] && row[x] < kOpaque) row[x] = unpremultiplied(row[x]);
    // Lending waits until the row is converted, so that true colours are lent. The row above was
    // converted in the pass before, and the row below is not touched yet.
    lendColors(row, row + 1, width - 1);
    lendColors(row + 1, row, width - 1);
    if (y == 0) continue;
    lendColors(row, pixels_.row(y - 1), width);
    lendColors(pixels_.row(y - 1), row, width);
  }
}

}  // namespace engine::outlines
