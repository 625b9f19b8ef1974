// Outlines filled into pixels cover what geometry says they should.
#include <gtest/gtest.h>

#include <numbers>
#include <stdexcept>

#include "engine/outlines/paper.h"

namespace engine::outlines {
namespace {

constexpr int kSide = 70;  // more than one word of marks a row

// Fills one outline on a clear square and returns its pixels row by row, with alpha in the top 8
// bits. They are read only after finish.
std::vector<std::uint32_t> painted(const Outline& outline, const Shade& shade = {}) {
  std::vector<std::uint32_t> all(kSide * kSide);
  Paper paper({all.data(), kSide, kSide, kSide});
  paper.fill(outline, shade);
  paper.finish();
  return all;
}

Outline outlineOf(std::string_view data) {
  Outline outline(10);
  outline.read(data);
  return outline;
}

TEST(Outlines, CoverTheirArea) {
  constexpr double pi = std::numbers::pi;
  // Areas come from geometry. The diamond loses four tips of 15 * 15 = 225 each. A square inside
  // another is a hole only if it runs the other way round. The round frame corners add 4 * pi
  // outside, while 16 overlaps inside. Dashes of 10 with gaps of 15, started 5 in, cover 5 + 10 +
  // 10 = 25 of the line; times 2 that is 50, plus a full circle for the ends of each of the three.
  const std::tuple<const char*, Outline, double> cases[] = {
      {"between pixels", outlineOf("M10.5 10.25H66V20H10.5Z"), 55.5 * 9.75},
      {"relative", outlineOf("m5 5l20 0v30z"), 300},
      {"beyond every border", outlineOf("M35 -15L85 35L35 85L-15 35Z"), 5000 - 4 * 225},
      {"with a hole", outlineOf("M0 0H40V40H0ZM10 10V30H30V10Z"), 1200},
      {"twice over", outlineOf("M0 0H40V40H0ZM10 10H30V30H10Z"), 1600},
      {"a parabola", outlineOf("M0 40Q30 -20 60 40Z"), 1200},
      {"three quarters", outlineOf("M35 35H55A20 20 0 1 1 35 15Z"), 300 * pi},
      {"a line with round ends", outlineOf("M10 10L40 50").stroked(6), 300 + 9 * pi},
      {"a frame with round corners", outlineOf("M10 10H50V50H10Z").stroked(4), 640 - 16 + 4 * pi},
      {"a pen wider than its figure", outlineOf("M30 30H34V34H30Z").stroked(20), 16 + 160 + 100 * pi},
      {"dashes", outlineOf("M5 9H65").dashed(10, 15, 5).stroked(2), 50 + 3 * pi},
  };
  for (const auto& [what, outline, area] : cases) {
    double covered = 0;
    // Alpha over 255 is the covered share of a pixel, so the sum is the area, edges included.
    for (const std::uint32_t pixel : painted(outline)) covered += (pixel >> 24) / 255.0;
    EXPECT_NEAR(covered, area, 1.5) << what;
  }
  EXPECT_THROW(outlineOf("M1 2L3"), std::invalid_argument);
}

TEST(Outlines, AShadeKeepsItsColoursWhereItFadesAndLendsThemToTheClearPixelsBeside) {
  const Shade fading = {
      Shade::Kind::linear, {{{255, 0, 0}, {0, 255, 0, 128}, {0, 0, 255, 0}}}, {.a = 1 / 61.0f}};
  // The centre of pixel 30 is at 30.5 / 61 = 0.5, exactly the middle colour.
  const auto pixels = painted(outlineOf("M0 0H61V1H0Z"), fading);
  EXPECT_NEAR(pixels[30] >> 24, 128, 2);
  // Green stays near 255 at half alpha: colours aren't multiplied by it.
  EXPECT_NEAR(pixels[30] >> 8 & 255, 255, 4);
  // The row below is clear but carries the same colour, so smoothing across the edge brings in no
  // black; the row after that stays 0.
  EXPECT_EQ(pixels[kSide + 30], pixels[30] & 0xffffff);
  EXPECT_EQ(pixels[2 * kSide + 30], 0);
}

TEST(Outlines, ARoundShadeFollowsTheDistanceFromItsMiddle) {
  // 0.04 * 30.5 = 1.22 puts the middle at the centre of pixel 30, and the radius is 1 / 0.04 = 25
  // pixels.
  const Shade glow = {
      Shade::Kind::round, {{{0, 0, 0}, {0, 0, 100}, {0, 0, 200}}}, {0.04f, 0, 0, 0.04f, -1.22f, -1.22f}};
  const auto pixels = painted(outlineOf("M0 0H70V70H0Z"), glow);
  // Blue rises by 200 / 25 = 8 a pixel and stays at 200 beyond the radius: 10 pixels out it is 80.
  for (int at = 0; at < kSide * kSide; ++at)
    ASSERT_NEAR(pixels[at] & 255, std::min(200.0, 8 * std::hypot(at % kSide - 30, at / kSide - 30)), 2) << at;
}

}  // namespace
}  // namespace engine::outlines
