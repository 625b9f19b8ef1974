// Everything is drawn a row at a time: the row of the picture is made ready, then blended eight pixels at
// once.
#include "engine/raster.h"

#include "engine/eight_pixels.h"

namespace engine::raster {
namespace {

using namespace eight;
using Row = std::vector<Pixel>;

[[gnu::always_inline]] inline Eight blended(Eight behind, Eight front, Pixel tint, bool additive) {
  Channels blueRed = blueAndRed(front), greenAlpha = greenAndAlpha(front);
  if (tint != kWhite) {
    blueRed = share(blueRed * blueAndRed(Eight{} + tint));
    greenAlpha = share(greenAlpha * greenAndAlpha(Eight{} + tint));
  }
  const Eight once = Eight(greenAlpha) >> 16;
  const Channels alpha = Channels(once | once << 16), rest = 255 - alpha;
  if (additive)
    return kOpaque | joined(capped(blueAndRed(behind) + share(blueRed * alpha)),
                            capped(greenAndAlpha(behind) + share(greenAlpha * alpha)));
  return kOpaque | joined(share(blueRed * alpha + blueAndRed(behind) * rest),
                          share(greenAlpha * alpha + greenAndAlpha(behind) * rest));
}

FOR_EACH_PROCESSOR void blendRow(Pixel* to, const Pixel* from, int count, Pixel tint, bool additive) {
  if (count < kAtOnce) {
    for (int x = 0; x < count; ++x) to[x] = blended(Eight{} + to[x], Eight{} + from[x], tint, additive)[0];
    return;
  }
  // The last eight may overlap those before them, so they are blended while those are still untouched.
  const int last = count - kAtOnce;
  const Eight end = blended(load(to + last), load(from + last), tint, additive);
  if (tint == kWhite && !additive)  // most pictures, in a loop without decisions
    for (int x = 0; x < last; x += kAtOnce)
      store(to + x, blended(load(to + x), load(from + x), kWhite, false));
  else
    for (int x = 0; x < last; x += kAtOnce)
      store(to + x, blended(load(to + x), load(from + x), tint, additive));
  store(to + last, end);
}

FOR_EACH_PROCESSOR void mirrorRow(Pixel* to, const Pixel* from, int count) {
  if (count < kAtOnce) return void(std::reverse_copy(from, from + count, to));
  for (int next = 0; next < count; next += kAtOnce) {
    const int x = std::min(next, count - kAtOnce);
    const Eight pixels = load(from + count - kAtOnce - x);
    store(to + x, __builtin_shufflevector(pixels, pixels, 7, 6, 5, 4, 3, 2, 1, 0));
  }
}

/// `weight` of 256 parts are the second's. The rows have room up to a multiple of eight.
FOR_EACH_PROCESSOR void mixRows(Pixel* to, const Pixel* first, const Pixel* second, int count,
                                std::uint16_t weight) {
  for (int x = 0; x < count; x += kAtOnce)
    store(to + x, mixed(load(first + x), load(second + x), Channels{} + weight));
}

[[gnu::always_inline]] inline void drawRow(Pixel* to, const Pixel* from, int count, bool opaque,
                                           const Look& look) {
  const Pixel tint = packed(look.color);
  if (opaque && tint == kWhite && !look.additive)
    std::copy_n(from, count, to);
  else
    blendRow(to, from, count, tint, look.additive);
}

/// Asks for a row that is drawn soon. Rows lie too far apart for the processor to foresee the next, and
/// waiting for one takes as long as blending it.
void fetch(const Pixel* row, int count) {
  constexpr int atOnce = 64 / sizeof(Pixel);
  for (int x = 0; x < count; x += atOnce) __builtin_prefetch(row + x);
}

/// Rows to work in. They are kept, so that a frame allocates nothing.
struct Rows {
  Row ready, above, below;
};
Rows& rowsFor(const Target& target) {
  static Rows rows;
  const auto room = static_cast<std::size_t>(target.pixels.width + kAtOnce);
  if (rows.ready.size() < room) rows = {Row(room), Row(room), Row(room)};
  return rows;
}

/// The two pixels of a row or a column between whose middles a place lies.
struct Between {
  int first, second;
  std::uint16_t weight;  // of the second, in 256ths

  /// `place` is measured from the first middle, in 65536ths of a pixel.
  Between(std::int64_t place, int last) {
    place = std::clamp<std::int64_t>(place, 0, std::int64_t{last} << 16);
    first = static_cast<int>(place >> 16), second = std::min(first + 1, last);
    weight = static_cast<std::uint16_t>(place >> 8 & 255);
  }
};

/// Where the pixels of a stretched copy lie in the picture, along a row or a column.
class Stretch {
 public:
  Stretch(int from, int to, bool flipped)
      : last_(from - 1), step_((std::int64_t{from} << 16) / to), start_(step_ / 2 - (1 << 15)) {
    if (flipped) start_ += step_ * (to - 1), step_ = -step_;
  }
  Between at(int place) const { return {start_ + step_ * place, last_}; }

 private:
  int last_;
  std::int64_t step_, start_;  // in 65536ths of a pixel
};

/// For each pixel of a stretched row the two that it is mixed from, and their weights once for each channel.
struct Columns {
  std::vector<Pixel> first, second, weights;
};

/// The rows have room up to a multiple of eight.
FOR_EACH_PROCESSOR void widenRow(Pixel* to, const Pixel* from, int count, const Columns& columns) {
  for (int x = 0; x < count; x += kAtOnce) {
    const Eight a = gathered(from, columns.first.data() + x), b = gathered(from, columns.second.data() + x);
    store(to + x, mixed(a, b, Channels(load(columns.weights.data() + x))));
  }
}

void copyStretched(const Target& target, const Pixels& picture, const SDL_Rect& into, const SDL_Rect& seen,
                   const Look& look) {
  const Stretch across(picture.width, into.w, look.flipX), down(picture.height, into.h, look.flipY);
  const bool asWide = into.w == picture.width && !look.flipX;
  static Columns columns;
  for (Row* row : {&columns.first, &columns.second, &columns.weights})
    row->resize(rowsFor(target).ready.size());
  for (int x = 0; x < seen.w + kAtOnce - 1 && !asWide; ++x) {
    const auto [first, second, weight] = across.at(seen.x - into.x + x);
    const auto at = static_cast<std::size_t>(x);
    columns.first[at] = static_cast<Pixel>(first), columns.second[at] = static_cast<Pixel>(second);
    columns.weights[at] = Pixel{weight} << 16 | weight;
  }

  // A row of the picture is widened once for all the rows that are mixed from it.
  Rows& rows = rowsFor(target);
  int above = -1, below = -1;
  const auto widen = [&](Row& row, int& held, int wanted) {
    if (std::exchange(held, wanted) == wanted) return;
    if (asWide)
      std::copy_n(picture.row(wanted) + seen.x - into.x, seen.w, row.data());
    else
      widenRow(row.data(), picture.row(wanted), seen.w, columns);
  };
  for (int y = seen.y; y < seen.y + seen.h; ++y) {
    const Between between = down.at(y - into.y);
    if (between.first != above && (between.first == below || between.second == above))
      rows.above.swap(rows.below), std::swap(above, below);
    widen(rows.above, above, between.first);
    if (between.weight > 0) {
      widen(rows.below, below, between.second);
      mixRows(rows.ready.data(), rows.above.data(), rows.below.data(), seen.w, between.weight);
    }
    drawRow(target.pixels.row(y) + seen.x, (between.weight > 0 ? rows.ready : rows.above).data(), seen.w,
            picture.opaque, look);
  }
}

/// Numbers that rise or fall evenly, in 65536ths.
struct Steps {
  std::int64_t value, step;

  std::int64_t next() { return std::exchange(value, value + step); }
};

/// A value that is given at the corners of a triangle, for every point between them.
struct Slope {
  float origin, perX, perY;

  template <class Value>
  Slope(std::span<const Corner, 3> corners, Value valueOf) {
    const Vec2 a = corners[0].at, toB = corners[1].at - a, toC = corners[2].at - a;
    const float atA = valueOf(corners[0]), b = valueOf(corners[1]) - atA, c = valueOf(corners[2]) - atA;
    const float area = toB.x * toC.y - toC.x * toB.y;
    perX = (b * toC.y - c * toB.y) / area, perY = (c * toB.x - b * toC.x) / area;
    origin = atA + perX * (0.5f - a.x) + perY * (0.5f - a.y);
  }
  /// In the middles of the pixels from `left` to before `right`, at least 0 and less than `limit`.
  Steps along(int left, int right, int y, int limit) const {
    const auto at = [&](int x) {
      const float value = origin + perX * static_cast<float>(x) + perY * static_cast<float>(y);
      return value > 0 ? static_cast<std::int64_t>(std::min(value, static_cast<float>(limit) - 0.5f) * 65536)
                       : 0;
    };
    const std::int64_t first = at(left);
    return {first, (at(right - 1) - first) / std::max(1, right - 1 - left)};
  }
};

/// Eight numbers that may be negative.
using Numbers [[gnu::vector_size(32)]] = std::int32_t;

/// The same as `Between`, for eight places at once: from the first on, each a step further.
struct EightBetween {
  Numbers first, second;
  Channels weight;

  [[gnu::always_inline]] EightBetween(std::int64_t start, std::int64_t step, int last) {
    constexpr Numbers lanes = {0, 1, 2, 3, 4, 5, 6, 7};
    const Numbers end = Numbers{} + (last << 16);
    Numbers place = static_cast<int>(start) + lanes * static_cast<int>(step);
    place = place < 0 ? Numbers{} : place;
    place = place > end ? end : place;
    first = place >> 16;
    second = first - (first < last);  // a true comparison is -1
    const Numbers share = place >> 8 & 255;
    weight = Channels(share | share << 16);
  }
};

/// The row has room up to a multiple of eight.
FOR_EACH_PROCESSOR void sampleRow(Pixel* to, int count, const Pixels& picture, Steps column, Steps line) {
  constexpr int half = 1 << 15;
  for (int x = 0; x < count; x += kAtOnce) {
    const EightBetween across(column.value + column.step * x - half, column.step, picture.width - 1),
        down(line.value + line.step * x - half, line.step, picture.height - 1);
    const Numbers above = down.first * picture.pitch, below = down.second * picture.pitch;
    const Eight upper = mixed(gathered(picture.first, above + across.first),
                              gathered(picture.first, above + across.second), across.weight),
                lower = mixed(gathered(picture.first, below + across.first),
                              gathered(picture.first, below + across.second), across.weight);
    store(to + x, mixed(upper, lower, down.weight));
  }
}

/// The first pixel whose middle lies at or behind this place.
int firstPixel(float place, int least, int most) {
  if (!(place > static_cast<float>(least))) return least;
  return static_cast<int>(std::ceil(std::min(place, static_cast<float>(most)) - 0.5f));
}

/// Multiplies a row with colours that change from corner to corner.
void shadeRow(Pixel* row, int left, int right, int y, std::span<const Corner, 3> corners) {
  for (const int shift : {0, 8, 16, 24}) {
    const Slope channel(corners,
                        [shift](auto& c) { return static_cast<float>(packed(c.color) >> shift & 255); });
    Steps steps = channel.along(left, right, y, 256);
    for (Pixel& pixel : std::span(row, static_cast<std::size_t>(right - left))) {
      const Pixel shaded = (pixel >> shift & 255) * static_cast<Pixel>(steps.next() >> 16) / 255;
      pixel = (pixel & ~(255u << shift)) | shaded << shift;
    }
  }
}

}  // namespace

void copy(const Target& target, const Pixels& picture, const SDL_Rect& into, const Look& look) {
  SDL_Rect seen;
  if (picture.width <= 0 || picture.height <= 0 || !SDL_IntersectRect(&into, &target.clip, &seen)) return;
  if (into.w != picture.width || into.h != picture.height)
    return copyStretched(target, picture, into, seen, look);

  Pixel* const mirrored = rowsFor(target).ready.data();
  const int left = look.flipX ? into.x + into.w - seen.x - seen.w : seen.x - into.x;
  const auto row = [&](int y) {
    return picture.row(look.flipY ? into.y + into.h - 1 - y : y - into.y) + left;
  };
  const int end = seen.y + seen.h;
  for (int y = seen.y; y < end; ++y) {
    constexpr int ahead = 8;
    fetch(row(std::min(y + ahead, end - 1)), seen.w);
    const Pixel* from = row(y);
    if (look.flipX) mirrorRow(mirrored, from, seen.w);
    drawRow(target.pixels.row(y) + seen.x, look.flipX ? mirrored : from, seen.w, picture.opaque, look);
  }
}

void fill(const Target& target, const SDL_Rect& rect, Color color) {
  SDL_Rect seen;
  if (!SDL_IntersectRect(&rect, &target.clip, &seen)) return;
  Pixel* const row = rowsFor(target).ready.data();
  std::fill_n(row, seen.w, packed(color));
  for (int y = seen.y; y < seen.y + seen.h; ++y)
    drawRow(target.pixels.row(y) + seen.x, row, seen.w, color.a == 255, {});
}

void triangle(const Target& target, const Pixels& picture, std::span<const Corner, 3> corners,
              bool additive) {
  std::array<Vec2, 3> points = {corners[0].at, corners[1].at, corners[2].at};
  std::ranges::sort(points, {}, &Vec2::y);
  const auto [top, middle, bottom] = points;
  const Slope column(corners, [](auto& c) { return c.inPicture.x; });
  const Slope line(corners, [](auto& c) { return c.inPicture.y; });
  const bool oneColor = corners[0].color == corners[1].color && corners[0].color == corners[2].color;
  const SDL_Rect& clip = target.clip;
  Pixel* const row = rowsFor(target).ready.data();

  const int end = firstPixel(bottom.y, clip.y, clip.y + clip.h);
  for (int y = firstPixel(top.y, clip.y, clip.y + clip.h); y < end; ++y) {
    const float height = static_cast<float>(y) + 0.5f;
    const auto crossing = [&](Vec2 upper, Vec2 lower) {
      return firstPixel(upper.x + (lower.x - upper.x) * (height - upper.y) / (lower.y - upper.y), clip.x,
                        clip.x + clip.w);
    };
    const int one = crossing(top, bottom);
    const int other = height < middle.y ? crossing(top, middle) : crossing(middle, bottom);
    const int left = std::min(one, other), right = std::max(one, other);
    if (left == right) continue;
    if (picture.first)
      sampleRow(row, right - left, picture, column.along(left, right, y, picture.width),
                line.along(left, right, y, picture.height));
    else
      std::fill_n(row, right - left, kWhite);
    if (!oneColor) shadeRow(row, left, right, y, corners);
    blendRow(target.pixels.row(y) + left, row, right - left, oneColor ? packed(corners[0].color) : kWhite,
             additive);
  }
}

}  // namespace engine::raster
