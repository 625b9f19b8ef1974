/*
 * Plays single animation views and effects for a counted number of frames, then reads which
 * picture is out, where it lies and which callbacks have run. A frame is a sixtieth of a second,
 * so the expected counts are pictures times sixtieths per picture. Changes to DataGlobal and
 * GameGlobal outlast a test, so the tests put them back.
 */
#include "gamecore/animation/animation_view.h"

#include <gmock/gmock.h>

#include "animation_scene.h"
#include "gamecore/animation/events.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"

using namespace AnimationManager;
using engine::Ref;
using testing::ElementsAre;

namespace {

struct AnimationViewTest : AnimationScene {
  /// A view whose sheets are loaded.
  Ref<AnimationView> view(std::string_view type, const char* id) {
    const auto added = root.addChild(getAnimation(type, id));
    added->updateCallBack = [this](int frame) { shown.push_back(frame); };
    return added;
  }
  std::vector<int> shown;
};

// The wolf walks in 6 frames of 6 sixtieths each, and its one picture of pain has the number 6.
TEST_F(AnimationViewTest, ShowsEachFrameForItsOwnTime) {
  const auto wolf = view(TYPE_MONSTER, "10001");
  wolf->startPlay("walk", 2);
  // One frame gets the first picture out of the way. The 36 frames after it hold exactly six
  // changes, in the second round as in the first, so the wrap from 5 to 0 costs no extra time.
  frames(1);
  for (const int round : {1, 2}) {
    shown.clear();
    frames(6 * 6);
    EXPECT_THAT(shown, testing::SizeIs(6)) << round;
  }
  wolf->startPlay("stand", 2);
  shown.clear();
  frames(12 * 6);
  EXPECT_THAT(shown, ElementsAre(0, 1, 2, 3, 4, 5));
}

TEST_F(AnimationViewTest, StartsWhereItIsToldOrGoesOn) {
  const auto body = view(TYPE_PLAYER, "11021005");
  const struct {
    const char* action;
    int dir;
    std::optional<int> startFrame;
    int starts;
  } cases[] = {
      {"run", 2, 3, 3},   {"run", 4, {}, 3}, {"run", 4, 8, 0},  {"run", 4, 7, 7},
      {"dead", 4, {}, 0}, {"run", 4, -1, 0}, {"fly", 4, {}, 0},
  };
  for (const auto& each : cases) {
    // The cases share one body and build on each other: run starts at 3 and, turned to direction 4
    // without a start frame, goes on at 3. Since run has the pictures 0 to 7, both 8 and -1 give
    // 0.
    body->startPlay(each.action, each.dir, {.startFrame = each.startFrame});
    EXPECT_EQ(body->currentFrame(), each.starts) << each.action << each.startFrame.value_or(-9);
  }
}

TEST_F(AnimationViewTest, TurnsLeftInTheMirror) {
  const auto wing = view(TYPE_PLAYER, "1230001");  // its wings reach 85 to the left and 85 to the right
  wing->startPlay("run", 2);
  wing->updateFrame(1);
  frames(2);
  const auto right = wing->frameRect();
  EXPECT_EQ(right.x, -85);
  EXPECT_EQ(right.top(), 153);
  const auto still = wing->getCurrentInfo("run", 6, 1);
  EXPECT_TRUE(still.flipped);
  // The picture reaches from -85 to -85 + width. Mirrored at x = 0 it reaches from 85 - width to
  // 85.
  EXPECT_EQ(still.place.x, 85 - still.place.width);

  const auto effect = view(TYPE_EFFECT, "skillreplace");
  effect->startPlay("skillreplace", 7);
  effect->updateNowFrame();
  frames(2);
  EXPECT_EQ(effect->frameRect().x, -60) << "an effect has no direction";
}

TEST_F(AnimationViewTest, AnEffectEndsByItself) {
  int ended = 0;
  const auto count = [&] { ++ended; };
  const auto once =
      showEffect("skillreplace", "skillreplace", root, {}, {.loop = false, .timeoutCallBack = count});
  const auto timed =
      showEffect("skillreplace", "skillreplace", root, {}, {.timeout = 1, .timeoutCallBack = count});
  const auto endless = showEffect("skillreplace", "skillreplace", root);
  const auto unknown = showEffect("nobody", "nobody", root, {}, {.loop = false, .timeoutCallBack = count});
  // The frames add up to 8, 38, 50, 80 and 86. A round takes 8 * 5 = 40, so the effect without a
  // loop goes between 38 and 50, and the timed one near the end of its second round.
  frames(8);
  EXPECT_FALSE(unknown) << "without a table it has nothing to show, and whoever waits for it goes on";
  EXPECT_EQ(ended, 1);
  frames(30);
  EXPECT_TRUE(once);
  frames(12);
  EXPECT_FALSE(once) << "eight frames of five sixtieths are over";
  EXPECT_EQ(ended, 2);
  frames(30);
  EXPECT_TRUE(timed) << "its second round is under way";
  frames(6);
  EXPECT_FALSE(timed);
  EXPECT_EQ(ended, 3);
  frames(200);
  EXPECT_TRUE(endless);
}

TEST_F(AnimationViewTest, AnEffectWhoseSheetIsNotOnTheDeviceIsReplaced) {
  // An entry in segCache makes a sheet count as not on the device.
  DataGlobal.segCache.insert("effect/burn0.pvr.ccz");
  EXPECT_EQ(showEffect("burn", "burn", root)->fileName(), "skillreplace");
  DataGlobal.segCache.clear();
  EXPECT_EQ(showEffect("burn", "burn", root)->fileName(), "burn");
}

TEST_F(AnimationViewTest, MyBodyTellsWhenItsActionEnds) {
  std::vector<std::string> ends;
  const auto listener = Dispatcher::addEventListener(
      EventType::ANIMATION_PLAY_END, [&](std::string_view action) { ends.emplace_back(action); });
  const auto body = view(TYPE_PLAYER, "11021005");
  body->setIsMy(true);
  int over = 0;
  body->endCallBack = [&] { ++over; };
  frames(1);
  const auto attackLasts = [&] {
    // Without startFrame 0 the same action would go on from the picture it had reached, and the
    // count would come out short.
    body->startPlay("attack", 2, {.loop = false, .startFrame = 0, .firstGap = 0});
    const int before = over;
    int count = 0;
    for (; over == before && count < 200; ++count) frames(1);
    return count;
  };
  attackLasts();  // the sheets come
  // Seven steps of 5 frames and 49 more make 84. On the guard's map the 49 shrink to 1, which
  // makes 36.
  EXPECT_NEAR(attackLasts(), 7 * 5 + 49, 2);
  GameGlobal.map.mapId = MapId::guardDungeon;
  EXPECT_NEAR(attackLasts(), 7 * 5 + 1, 2) << "the guard of the tower strikes again at once";
  GameGlobal.map.mapId = 0;
  EXPECT_THAT(ends, ElementsAre("attack", "attack", "attack"));

  body->startPlay("dead", 2, {.loop = false});
  frames(60);
  EXPECT_EQ(over, 3) << "the dead stay as they lie";
}

TEST_F(AnimationViewTest, OneTintIsSeenAtATime) {
  const auto body = view(TYPE_PLAYER, "11021005");
  const auto look = [&] { return std::pair(body->isGreyed(), body->getColor()); };
  const auto plain = look();
  body->setTint(Tint::red, true);
  const auto red = look();
  EXPECT_NE(red, plain);
  body->setGrey(true);
  EXPECT_TRUE(body->isGreyed());
  body->setGrey(false);
  EXPECT_EQ(look(), red);
  body->setTint(Tint::red, false);
  EXPECT_EQ(look(), plain);
  // Grey lies over a tint and gives it back when lifted, but a second tint replaces the first for
  // good.
  body->setTint(Tint::yellow, true);
  body->setTint(Tint::red, true);
  body->setTint(Tint::red, false);
  EXPECT_EQ(look(), plain) << "yellow does not come back";
}

}  // namespace
