/*
 * Drives scene effects on an off-screen canvas and measures what they leave in a layer: pictures
 * and digits, places, fading, lifetimes and callbacks. The tests start an effect on the fixture's
 * layer, move time on with frames() or lasts(), and look at the newest node through last(), with
 * read() turning a row of pieces into text. Time moves on only in steps of 1/60 second, so
 * durations can be checked as frame counts, whatever the speed of the machine.
 */
#include <gtest/gtest.h>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/effects/can_yi_view.h"
#include "gamecore/scene/effects/flights.h"
#include "gamecore/scene/effects/hurt_numbers.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/scene/element_ref.h"

using namespace AnimationManager;

namespace {

struct Effects : testing::Test {
  static void SetUpTestSuite() { engine::canvas::open({.onScreen = false}); }
  // The canvas is opened once for the whole suite, so layers left on the stage would still be
  // there for the next test.
  void TearDown() override { engine::Stage::clear(); }
  static void frames(int count) {
    for (int i = 0; i < count; ++i) {
      // Comes first in each step, so that the outcome of a frame does not hang on how far
      // background work has got.
      engine::background::finish();
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
    }
  }
  /// Frames until the layer is empty.
  int lasts() {
    int count = 0;
    // Gives up after 300 frames, five seconds, so an effect that never ends fails its check
    // instead of hanging the run.
    for (; layer->getChildrenCount() > 0 && count < 300; ++count) frames(1);
    return count;
  }
  // The layer must hold a child, since count - 1 has no meaning for an empty one.
  Node& last() { return layer->childAt(layer->getChildrenCount() - 1); }

  Ref<> layer = engine::Stage::root().addChild(make<Node>());
};

/// What a row shows, from left to right.
std::string read(const Node& node) {
  if (const auto* digits = dynamic_cast<const engine::AtlasLabel*>(&node)) return digits->getString();
  if (const auto* label = dynamic_cast<const engine::Label*>(&node)) return label->getString();
  std::string text;
  if (const auto* sprite = dynamic_cast<const Sprite*>(&node)) {
    for (const char* name :
         {"baoji", "shanbi", "di", "x", "jianxuefu", "baojifu", "heji_piao", "bisi", "dingshen"})
      if (sprite->getPicture() == engine::picture(fmt::format("#hwn/{}.png", name))) text = name;
  }
  // An unlisted picture reads as empty text but still adds a space after an earlier piece, so the
  // comparison notices it.
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i)
    text += (text.empty() ? "" : " ") + read(node.childAt(i));
  return text;
}

TEST_F(Effects, HurtNumbersSayWhatHappened) {
  constexpr NumberStyle crit = {"number/baojinum.png", "#hwn/baojifu.png", {26, 30}};
  // The rows pin down which field wins. A dodge (type 1) shows no digits even with a value of 50,
  // and a strike by TYPE_GOD_OF_WAR shows jianxuefu digits in place of both the style and the word
  // of type 35. The isHeji picture needs is_self as well; without it the ordinary style is used.
  const struct {
    HurtEffect hurt;
    const char* shows;
  } cases[] = {
      {{.style = &crit, .result_value = 1234567}, "baojifu 1234567"},
      {{.kind = "#hwn/baoji.png", .style = &crit, .result_type = 32, .result_value = 50, .crit_multiple = 3},
       "baoji di x 3 baojifu 50"},
      {{.kind = "#hwn/shanbi.png", .result_type = 1, .result_value = 50}, "shanbi"},
      {{.kind = "#hwn/baoji.png", .result_type = 32, .result_value = 50}, "baoji"},
      {{.style = &crit, .result_type = 34}, "baojifu 解毒"},
      {{.result_type = 35}, "麻痹"},
      {{.result_type = 36}, "清醒"},
      {{.picture = "#hwn/dingshen.png"}, "dingshen"},
      {{.style = &crit,
        .result_type = 35,
        .result_value = 7,
        .attack_type = ElementsManager::TYPE_GOD_OF_WAR},
       "jianxuefu 7"},
      {{.kind = "#hwn/shanbi.png", .result_type = 1, .attack_type = ElementsManager::TYPE_GOD_OF_WAR},
       "shanbi"},
      {{.style = &crit, .result_value = 7, .isHeji = true, .is_self = true}, "heji_piao 7"},
      {{.style = &crit, .result_value = 7, .isHeji = true}, "baojifu 7"},
      {{.kind = "#hwn/shanbi.png", .result_type = 1, .isHeji = true, .is_self = true}, "shanbi"},
      {{.result_type = 38, .result_value = 7}, "bisi 7"},
      {{.result_type = 38}, "bisi"},
  };
  for (const auto& each : cases) {
    showHurtEffect(each.hurt, *layer, {300, 200});
    EXPECT_EQ(read(last()), each.shows);
    EXPECT_EQ(last().getBoundingBox().center(), (Vec2{300, 350})) << each.shows;
  }
  // All rows began in the same frame, so they go together, after about 1.25 seconds.
  EXPECT_NEAR(lasts(), 75, 5);
}

TEST_F(Effects, NumbersLeanAwayFromThePlayerWhoStruck) {
  const auto driftOf = [&](int attacker, int side) {
    showHurtEffect({.result_type = 35, .attack_type = attacker, .dirxxx = side}, *layer, {300, 200});
    frames(5);
    // The start is 150 points above the given spot, 200 + 150 = 350, so this is the drift alone.
    const Vec2 way = last().getPosition() - Vec2{300, 350};
    layer->removeAllChildren();
    return way;
  };
  // Repeated because the drift is checked as a range: one that varies from call to call must stay
  // within it each time.
  for (int i = 0; i < 20; ++i) {
    EXPECT_GT(driftOf(ElementsManager::TYPE_PLAYER, -1).x, 25);
    EXPECT_LT(driftOf(ElementsManager::TYPE_PLAYER, 1).x, -25);
    EXPECT_LT(std::abs(driftOf(ElementsManager::TYPE_PLAYER, 0).x), 31);
    EXPECT_EQ(driftOf(ElementsManager::TYPE_MONSTER, -1).x, 0);
  }
}

TEST_F(Effects, BulletsPointWhereTheyFlyAndTellWhenTheyArrive) {
  int arrived = 0;
  const auto arrow = showBullet2Effect(
      "skillreplace", "skillreplace", *layer,
      {.seconds = 0.5f, .from = {100, 100}, .to = {200, 100}, .arrived = [&] { ++arrived; }});
  EXPECT_EQ(arrow->getRotation(), 90);
  // The flight takes 0.5 seconds, 30 frames. After 15 the arrow is halfway, at 150, give or take
  // about one frame's 3.3 points; after 35 it has gone.
  frames(15);
  EXPECT_NEAR(arrow->getPositionX(), 150, 4);
  EXPECT_EQ(arrived, 0);
  frames(20);
  EXPECT_FALSE(arrow);
  EXPECT_EQ(arrived, 1);
}

TEST_F(Effects, MountsRunToTheirRiderAndAwayForward) {
  int arrived = 0;
  mountsOnEffect(1240001, 2, *layer, {500, 300}, [&] { ++arrived; });
  // Direction 2 starts the mount 420 points to the left of the rider, at his height.
  EXPECT_EQ(last().getPosition(), (Vec2{80, 300}));
  EXPECT_NEAR(lasts(), 43, 2);
  EXPECT_EQ(arrived, 1);
  mountsDownEffect(1240001, 7, *layer, {500, 300});
  frames(30);
  EXPECT_LT(last().getPositionX(), 400);
  EXPECT_GT(last().getPositionY(), 350);
  EXPECT_LT(last().getOpacity(), 100);
  lasts();
  EXPECT_EQ(arrived, 1);
}

TEST_F(Effects, ATrailLaysAPictureEvery25Points) {
  auto body = engine::make<Animations>(TYPE_PLAYER);
  int done = 0;
  showCanYiEffect(*body, 2, *layer, {0, 0}, {100, 0}, [&] { ++done; });
  // Without a skin nothing is drawn, and done is expected once for both calls together.
  EXPECT_EQ(layer->getChildrenCount(), 0u) << "there is no body";
  body->updateSkin({.skinid = 1});
  showCanYiEffect(*body, 2, *layer, {0, 0}, {100, 0}, [&] { ++done; });
  const Ref<> trail(&last());
  frames(6);
  // 100 points in steps of 25 make five pictures, at 0, 25, 50, 75 and 100; the earliest has faded
  // furthest.
  ASSERT_EQ(trail->getChildrenCount(), 5u);
  EXPECT_EQ(trail->childAt(4).getPositionX() - trail->childAt(0).getPositionX(), 100);
  EXPECT_LT(trail->childAt(0).getOpacity(), trail->childAt(4).getOpacity());
  lasts();
  EXPECT_EQ(done, 1);
  showCanYiEffect(*body, 2, *layer, {0, 0}, {0, 0});
  frames(2);
  EXPECT_EQ(last().getChildrenCount(), 1u);
  EXPECT_LT(lasts(), 60);
}

TEST_F(Effects, NightMarksCountTheBuffsLevel) {
  const struct {
    int buff;
    std::size_t marks;
    float left;
  } cases[] = {{21001, 1, 0}, {21003, 3, 20}, {21005, 5, 50}, {21006, 0, 0}, {199, 0, 0}};
  // 21001 to 21005 give one to five marks, and a wider row starts further left to stay over its
  // spot. Other buffs still return a node, only an empty one.
  for (const auto& each : cases) {
    const auto marks = showNightFightEffect(*layer, {200, 50}, each.buff);
    EXPECT_EQ(marks->getChildrenCount(), each.marks);
    EXPECT_EQ(marks->getPosition(), (Vec2{200 - each.left, 50})) << each.buff;
  }
}

}  // namespace
