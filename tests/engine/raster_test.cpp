// Drawing by the processor, against the same sums done pixel by pixel.
#include "engine/raster.h"

#include <gtest/gtest.h>

#include <random>

namespace {

using namespace engine;

// pixels points into all, so resizing all or copying an Image would part the two. The stride is
// the width: rows lie without gaps.
struct Image {
  Image(int width, int height, std::uint32_t color) : all(static_cast<std::size_t>(width * height), color) {
    pixels = {all.data(), width, height, width};
  }
  std::uint32_t& at(int x, int y) { return pixels.row(y)[x]; }
  raster::Target whole() const { return {pixels, {0, 0, pixels.width, pixels.height}}; }

  std::vector<std::uint32_t> all;
  raster::Pixels pixels;
};

constexpr std::uint32_t kBlack = 0xff000000, kBehind = 0xff406080;

double channel(std::uint32_t pixel, int shift) { return pixel >> shift & 255; }

// Widths 1 to 40 come ten times each in 400 rounds. into has the size of the picture, so nothing
// is stretched and one picture pixel answers for one screen pixel.
TEST(Raster, APictureOfAnyWidthIsTintedMirroredAndCutLikeItsSinglePixels) {
  std::mt19937 dice(1);
  const SDL_Rect clip = {3, 2, 30, 5};
  for (int round = 0; round < 400; ++round) {
    Image picture(1 + round % 40, 6, 0), screen(40, 10, kBehind);
    for (std::uint32_t& pixel : picture.all) pixel = static_cast<std::uint32_t>(dice());
    const Color tint = dice() % 2 ? Color{} : Color{255, 120, 30, 200};
    const Look look = {tint, dice() % 2 == 0, dice() % 2 == 0, dice() % 2 == 0};
    // Cast before subtracting, as an unsigned remainder would wrap below zero. With x from -8 to
    // 11 the picture may cross the clip or miss it: one pixel wide at -8, it must change nothing.
    const SDL_Rect into = {static_cast<int>(dice() % 20) - 8, static_cast<int>(dice() % 6) - 1,
                           picture.pixels.width, 6};
    raster::copy({screen.pixels, clip}, picture.pixels, into, look);

    for (SDL_Point at = {0, 0}; at.y < 10;
         at = at.x < 39 ? SDL_Point{at.x + 1, at.y} : SDL_Point{0, at.y + 1}) {
      if (!SDL_PointInRect(&at, &clip) || !SDL_PointInRect(&at, &into)) {
        ASSERT_EQ(screen.at(at.x, at.y), kBehind) << "round " << round;
        continue;
      }
      const int x = at.x - into.x, y = at.y - into.y;
      const std::uint32_t front =
          picture.at(look.flipX ? into.w - 1 - x : x, look.flipY ? into.h - 1 - y : y);
      const double alpha = channel(front, 24) / 255 * tint.a / 255;
      for (const auto& [shift, by] : {std::pair{16, tint.r}, {8, tint.g}, {0, tint.b}}) {
        // An opaque front with blue 255 under tint blue 30 and tint alpha 200 has alpha 0.784 and
        // gives 23.5 + 128 * 0.216 = 51.1, or 151.5 if additive. Only additive sums can pass 255.
        const double sum = channel(front, shift) * by / 255 * alpha +
                           channel(kBehind, shift) * (look.additive ? 1 : 1 - alpha);
        ASSERT_NEAR(channel(screen.at(at.x, at.y), shift), std::min(sum, 255.0), 1.5) << "round " << round;
      }
    }
  }
}

TEST(Raster, StretchingIsSmoothAndTakesNothingFromBesideThePart) {
  Image sheet(4, 4, 0xffff0000);
  sheet.at(1, 1) = kBlack, sheet.at(2, 1) = 0xff0000c8, sheet.at(1, 2) = 0xff00c800,
              sheet.at(2, 2) = 0xff00c8c8;
  for (const bool flipped : {false, true}) {
    Image screen(4, 4, kBehind);
    raster::copy(screen.whole(), sheet.pixels.part({1, 1, 2, 2}), {0, 0, 4, 4},
                 {.flipX = flipped, .flipY = flipped});
    // Mirroring both ways is a half turn, which reversing all pixels undoes, so one table serves
    // both rounds.
    if (flipped) std::ranges::reverse(screen.all);
    // Seen from the middle of the part's first pixel, the screen pixels lie at -0.25, 0.25, 0.75
    // and 1.25. Held between 0 and 1 and taken times 200, that gives these steps. Red from the rim
    // would show any reading past the part.
    constexpr std::uint32_t steps[] = {0, 50, 150, 200};
    for (int y = 0; y < 4; ++y)
      for (int x = 0; x < 4; ++x)
        EXPECT_EQ(screen.at(x, y), kBlack | steps[y] << 8 | steps[x]) << x << " " << y;
  }
}

TEST(Raster, AFanOfTrianglesLeavesNoSeamAndDrawsNoPixelTwice) {
  Image screen(30, 30, kBlack);
  const Color dim = {0, 0, 10, 255};
  // The edge from the middle straight to {14.5, -7} runs through the centres of column 14, so
  // those pixels lie exactly on a border of two triangles. Drawing adds 10 of blue: a seam would
  // leave 0, a pixel drawn twice 20.
  const Vec2 middle = {14.5f, 13.2f},
             around[] = {{-9, -7}, {14.5f, -7}, {44, -3}, {40, 13.5f}, {35, 50}, {-4, 33}};
  for (std::size_t i = 0; i < std::size(around); ++i) {
    const Corner corners[] = {
        {middle, {}, dim}, {around[i], {}, dim}, {around[(i + 1) % std::size(around)], {}, dim}};
    raster::triangle(screen.whole(), {}, corners, true);
  }
  EXPECT_EQ(screen.all, std::vector<std::uint32_t>(900, kBlack | 10));
}

TEST(Raster, ATriangleShowsItsPictureTurnedAndInTheColoursOfItsCorners) {
  Image picture(4, 1, 0xffff0000), screen(10, 10, kBlack);
  picture.at(2, 0) = picture.at(3, 0) = 0xff0000ff;
  // The picture runs down the screen at 8 / 20 = 0.4 pixels a row, and the colour fades to black
  // by x / 20. At (0, 4) the centre is 4.5 * 0.4 = 1.8, which is 0.7 red and 0.3 blue; at (9, 3)
  // red is 255 * (1 - 9.5 / 20) = 134.
  const Corner corners[] = {{{0, 0}, {0, 0}, {}}, {{0, 20}, {8, 0}, {}}, {{20, 0}, {0, 1}, {0, 0, 0, 255}}};
  raster::triangle(screen.whole(), picture.pixels, corners, false);
  EXPECT_NEAR(channel(screen.at(0, 3), 16), 249, 1);
  EXPECT_NEAR(channel(screen.at(9, 3), 16), 134, 1);
  EXPECT_NEAR(channel(screen.at(0, 4), 16), 249 * 0.7, 2) << "smooth between two pixels";
  EXPECT_NEAR(channel(screen.at(9, 6), 0), 134, 1);
  EXPECT_EQ(channel(screen.at(9, 6), 16), 0);
}

}  // namespace
