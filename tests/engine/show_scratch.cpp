/*
 * Lays the pictures named in SHOW, parted by blanks, in rows on a hidden canvas and saves the
 * result to the path in OUT. Without SHOW the test is skipped before a canvas is opened.
 */
#include <gtest/gtest.h>
#include "engine/canvas.h"
#include "engine/stage.h"
#include "engine/sprite.h"
#include "engine/label.h"
#include "engine/shapes.h"
using namespace engine;
TEST(Show, Pictures) {
  const char* list = std::getenv("SHOW");
  if (!list) GTEST_SKIP();
  canvas::open({.size = {1280, 720}, .onScreen = false});
  std::stringstream names(list); std::string name; float x = 10, y = 710, row = 0;
  Stage::root().addChild(make<Layer>(Size{1280,720}, Color{60,60,70}));
  while (names >> name) {
    auto s = make<Sprite>(name); s->setAnchorPoint({0,1});
    const Size z = s->getContentSize();
    // After widths 600 and 500, x is 1130; a picture 200 wide would end at 1330, so it starts a
    // row below the tallest of this one.
    if (x + z.width > 1280) { x = 10; y -= row + 10; row = 0; }
    s->setPosition(x, y); x += z.width + 10; row = std::max(row, z.height);
    Stage::root().addChild(std::move(s));
  }
  Stage::update(0.016f); Stage::draw(); canvas::save(std::getenv("OUT"));
  Stage::clear();
}
