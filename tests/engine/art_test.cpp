/*
 * Checks drawn pictures by measuring their pixels: the size and ink of what the descriptions list,
 * the footing of figures in motion, and the colour of worn things against their icons. A name and
 * its Description go into draw(), and the surface that comes back is searched for ink or summed up
 * by colour. The first test reads the descriptions and draws on a second thread while it listens
 * to the log; the last one needs no picture and tries the name patterns alone.
 */
#include "engine/art/art.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include <future>

#include "engine/art/descriptions.h"
#include "engine/text.h"
#include "gamecore/log/log.h"

namespace engine::art {
namespace {

/// The part of a picture that something is drawn on.
SDL_Rect inked(const SDL_Surface& picture) {
  // The bounds start inside out, so the first inked pixel sets all four. Without ink they stay so:
  // a picture 10 wide gives a width of -1 - 10 + 1 = -10, and callers can ask for w > 0.
  int left = picture.w, right = -1, top = picture.h, bottom = -1;
  for (int y = 0; y < picture.h; ++y) {
    const auto* row = static_cast<const Uint8*>(picture.pixels) + y * picture.pitch;
    for (int x = 0; x < picture.w; ++x) {
      // The fourth byte of a pixel is its alpha, as ARGB lies in memory on little-endian machines.
      // Alpha below 8 of 255 counts as nothing drawn.
      if (row[x * 4 + 3] < 8) continue;
      left = std::min(left, x), right = std::max(right, x), top = std::min(top, y),
      bottom = std::max(bottom, y);
    }
  }
  return {left, top, right - left + 1, bottom - top + 1};
}

TEST(ArtTest, EveryLineOfTheDataCanBeDrawn) {
  int complaints = 0;
  // The sink refers to a local counter, so the former one has to be put back before the test ends.
  const Log::Sink before = Log::setSink([&](Log::Level, std::string_view, std::string_view text) {
    ++complaints;
    ADD_FAILURE() << text;
  });
  readDescriptions();
  int lines = 0;
  const auto drawLine = [&](std::string_view pattern, const Description& what) {
    ++lines;
    std::string name(pattern);
    if (const std::size_t turn = name.find("_d*"); turn != name.npos) name.replace(turn, 3, "_d2_0");
    std::replace_if(
        name.begin(), name.end(), [](char c) { return c == '*' || c == '?'; }, '1');
    const Surface drawn = draw(name, what);
    // A failure here leaves only the lambda, so the lines after it are still drawn.
    ASSERT_TRUE(drawn) << name;
    EXPECT_EQ(drawn->w, std::ceil(what.size.width)) << name;
    EXPECT_EQ(drawn->h, std::ceil(what.size.height)) << name;
    EXPECT_EQ(inked(*drawn).w > 0, what.kind != "empty") << name;
  };
  lineHeight({});  // text belongs to this thread from now on, and frames of animations are drawn on another
  // get() waits for the other thread, so lines and complaints are complete when they are read
  // below.
  std::async(std::launch::async, [&] { eachDescription(drawLine); }).get();
  Log::setSink(before);
  // Without this, data that failed to load would pass, as there would be nothing to draw.
  EXPECT_GT(lines, 300);
  EXPECT_EQ(complaints, 0);
}

TEST(ArtTest, FiguresStandOnTheirFootInEveryMovement) {
  const Description body = {
      .kind = "figure", .size = {102, 136}, .words = {"body", "sex=1", "class=1", "foot=51,119"}};
  // The foot is at 51,119: the middle of the ink has to be near 51 and its lower edge near 119. In
  // motion only the edge and the height are checked, as limbs may shift the middle.
  const SDL_Rect still = inked(*draw("11021005/stand_d4_0.png", body));
  EXPECT_NEAR(still.x + still.w / 2, 51, 4);
  EXPECT_NEAR(still.y + still.h, 119, 5);
  for (const char* frame : {"walk_d0_3", "walk_d1_0", "run_d2_5", "attack_d3_2", "magic_d4_4"}) {
    const SDL_Rect moved = inked(*draw(fmt::format("11021005/{}.png", frame), body));
    EXPECT_NEAR(moved.y + moved.h, 119, 8) << frame;
    EXPECT_GT(moved.h, 90) << frame;
  }
}

/// How much more red than blue a picture is.
int warmth(const std::string& name) {
  const Surface drawn = draw(name, *describe(name));
  int sum = 0;
  for (int y = 0; y < drawn->h; ++y) {
    const auto* row =
        reinterpret_cast<const Uint32*>(static_cast<const Uint8*>(drawn->pixels) + y * drawn->pitch);
    // A pixel 0xffc83214 adds 200 - 20 = 180. Alpha is ignored, and a negative sum means more blue
    // than red.
    for (int x = 0; x < drawn->w; ++x)
      sum += static_cast<int>(row[x] >> 16 & 255) - static_cast<int>(row[x] & 255);
  }
  return sum;
}

TEST(ArtTest, WhatIsWornAndRiddenHasTheColourOfItsIcon) {
  const struct {
    const char *before, *red, *blue;
  } goods[] = {{"", "1230008", "1230005"},  {"h", "1230008", "1230005"}, {"", "1240003", "1240013"},
               {"1", "1011018", "1011005"}, {"2", "1012018", "1012005"}, {"1", "1021018", "1021005"},
               {"2", "5020002", "5020007"}, {"1", "5010002", "5010003"}, {"", "5040004", "5040005"}};
  for (const auto& [before, red, blue] : goods) {
    // If the icons themselves didn't differ this way, comparing what is worn would say nothing, so
    // the test stops here.
    ASSERT_GT(warmth(fmt::format("icon/goods/{}.png", red)), warmth(fmt::format("icon/goods/{}.png", blue)));
    for (const char* picture : {"/stand_d3_0.png", "_1/defalut_0.png"}) {
      if (*before == 'h' && *picture == '_') continue;  // large pictures don't ride
      EXPECT_GT(warmth(fmt::format("{}{}{}", before, red, picture)),
                warmth(fmt::format("{}{}{}", before, blue, picture)))
          << red << picture;
    }
  }
}

TEST(ArtTest, ALongerPatternWinsAndAnExactNameOverAll) {
  for (const auto& [pattern, name, fits] :
       std::initializer_list<std::tuple<const char*, const char*, bool>>{{"a/*.png", "a/b.png", true},
                                                                         {"a/*.png", "a/b/c.png", true},
                                                                         {"a/*.png", "b/a/b.png", false},
                                                                         {"*_d*_*", "1/walk_d2_3.png", true},
                                                                         {"*", "", true},
                                                                         {"a*b*c", "abbc", true},
                                                                         {"a*b*c", "acb", false},
                                                                         {"?/1*", "5/1001", true},
                                                                         {"?/1*", "15/1001", false}}) {
    // A star takes a run of characters, slashes and the empty run included, and a question mark
    // takes exactly one, so "?/1*" fits "5/1001" but not "15/1001". The pattern has to cover the
    // whole name.
    EXPECT_EQ(matches(pattern, name), fits) << pattern << " " << name;
  }
}

}  // namespace
}  // namespace engine::art
