/*
 * Dresses whole figures, made of body, weapon, wings and mount, and checks which sheets the layers
 * take, how they are stacked and that they move together. A skin decides which layers exist, while
 * the action, direction and look belong to the figure and are handed on to layers that come later.
 * Tests mark sheets as not on the device through the global segCache, which is emptied after each
 * test.
 */
#include "gamecore/animation/animations.h"

#include <set>

#include "animation_scene.h"
#include "gamecore/manager/data_global.h"

using namespace AnimationManager;
using engine::Ref;

namespace {

struct AnimationsTest : AnimationScene {
  void TearDown() override {
    DataGlobal.segCache.clear();
    AnimationScene::TearDown();
  }
  Ref<Animations> figure(int sex = 1, int category = 1, std::string_view type = TYPE_PLAYER) {
    const auto added = root.addChild(engine::make<Animations>(type));
    added->setBaseInfo(sex, category);
    return added;
  }
  /// The sheets of body, weapon, wings and mount.
  static std::string sheets(const Animations& of) {
    std::string all;
    // A dash holds the place of an absent layer and a space follows each name, so the expected
    // strings have four entries and end in a space.
    for (const auto& layer : {of.fashionAnimate(), of.weaponAnimate(), of.swingAnimate(), of.horseAnimate()})
      all += (layer ? layer->fileName() : "-") + " ";
    return all;
  }
};

TEST_F(AnimationsTest, WearWhatTheSkinSays) {
  constexpr int clothes = 1022005, weapon = 1012005, wing = 1230002, horse = 1240001, unknown = 5;
  const struct {
    p_skin skin;
    const char* sheets;
    // What is worn while the sheets listed in the loop are not on the device. For example, clothes
    // 1022005 on figure(2, 2) want sheet 21022005 and make do with 21021000. On a mount the names
    // get an h in front and the weapon layer goes.
    const char* whilePending;
  } cases[] = {
      {{.skinid = 0}, "- - - - ", "- - - - "},
      {{.skinid = 1}, "21021001 - - - ", "21021001 - - - "},
      {{.skinid = 1, .weapon = weapon, .clothes = clothes, .fashion_wing = wing},
       "21022005 21012005 1230002 - ",
       "21021000 21010001 1230001 - "},
      {{.skinid = 1, .weapon = unknown, .clothes = unknown, .fashion_wing = unknown},
       "21021000 21012005 1230001 - ",
       "21021000 21012005 1230001 - "},
      {{.skinid = 1, .weapon = weapon, .clothes = clothes, .mounts = horse, .fashion_wing = wing},
       "h21021001 - h1230002 1240001 ",
       "h21021001 - h1230001 1240001 "},
      {{.skinid = 1, .clothes = clothes, .mounts = horse, .assis_weapon = 99, .fashion_wing = wing},
       "h21240001 - - - ",
       "21021000 - - - "},
      {{.skinid = 1, .mounts = horse, .assis_weapon = 99}, "h21240001 - - - ", "h21021001 - - - "},
      {{.skinid = 10002}, "10002 - - - ", "100003004 - - - "},
      {{.skinid = 10002, .stone_effect = 10003}, "10002 - - - ", "10003 - - - "},
  };
  for (const auto& each : cases) {
    const auto dressed = figure(2, 2);
    dressed->updateSkin(each.skin);
    EXPECT_EQ(sheets(*dressed), each.sheets);
    for (const char* missing : {"player/21022005", "player/21012005", "player/1230002", "player/h1230002",
                                "player/h21240001", "monster/10002"})
      DataGlobal.segCache.insert(fmt::format("scene/{}0.pvr.ccz", missing));
    // The skin stays the same here; forceFlush makes the figure choose its sheets again from what
    // segCache now says.
    dressed->forceFlush();
    EXPECT_EQ(sheets(*dressed), each.whilePending) << each.sheets;
    // This must happen before the next case, whose first check expects all sheets to be there.
    DataGlobal.segCache.clear();
    dressed->forceFlush();
    EXPECT_EQ(sheets(*dressed), each.sheets) << "what has arrived is shown";
  }
}

TEST_F(AnimationsTest, LayersLieAsSeenFromEachSide) {
  const auto dressed = figure();
  const auto order = [&](const char* action, int dir) {
    dressed->startPlay(action, dir);
    std::vector<std::pair<int, char>> layers;
    if (const auto& body = dressed->fashionAnimate()) layers.emplace_back(body->getLocalZOrder(), 'b');
    if (const auto& arm = dressed->weaponAnimate()) layers.emplace_back(arm->getLocalZOrder(), 'w');
    if (const auto& wing = dressed->swingAnimate()) layers.emplace_back(wing->getLocalZOrder(), 's');
    if (const auto& horse = dressed->horseAnimate()) layers.emplace_back(horse->getLocalZOrder(), 'h');
    // The lowest z order comes first, so "bws" has the body at the back and the wings in front.
    // Equal z orders would be sorted by letter and could pass for a real order.
    std::sort(layers.begin(), layers.end());
    std::string names;
    for (const auto& [z, name] : layers) names += name;
    return names;
  };
  p_skin skin = {.skinid = 1, .weapon = 1011005, .clothes = 1021005, .fashion_wing = 1230001};
  dressed->updateSkin(skin);
  for (const int dir : {0, 1, 2, 6, 7}) EXPECT_EQ(order("run", dir), "bws") << dir;
  for (const int dir : {3, 4, 5}) EXPECT_EQ(order("run", dir), "sbw") << dir;
  // The action counts as well as the direction: facing 4, a running figure has the weapon in front
  // of the body, a dead one behind it.
  EXPECT_EQ(order("dead", 4), "swb");
  skin.mounts = 1240001;
  dressed->updateSkin(skin);
  for (const int dir : {0, 1, 2, 6, 7}) EXPECT_EQ(order("run", dir), "hbs") << dir;
  for (const int dir : {3, 5}) EXPECT_EQ(order("run", dir), "hsb") << dir;
  // Only in direction 4 do the wings lie behind the horse too; in 3 and 5 they lie between horse
  // and body.
  EXPECT_EQ(order("run", 4), "shb");
}

TEST_F(AnimationsTest, LayersMoveInStep) {
  const auto dressed = figure();
  dressed->updateSkin({.skinid = 1, .weapon = 1011005, .clothes = 1021005, .fashion_wing = 1230001});
  std::set<int> seen;
  for (const char* action : {"run", "attack", "run"}) {
    for (const int dir : {2, 3}) {
      dressed->startPlay(action, dir);
      // The frame passes at the end of each turn, so the first comparison comes right after
      // startPlay, where a layer that kept its old picture would show.
      for (int i = 0; i < 30; ++i, frames(1)) {
        const int frame = dressed->fashionAnimate()->shownFrame();
        ASSERT_EQ(dressed->weaponAnimate()->shownFrame(), frame);
        ASSERT_EQ(dressed->swingAnimate()->shownFrame(), frame);
        seen.insert(frame);
      }
    }
  }
  // Layers that all stood still would also agree, so the pictures 0 to 7 must all have been seen.
  EXPECT_EQ(seen.size(), 8u);
}

TEST_F(AnimationsTest, StandAfterAnActionUnlessDead) {
  const auto dressed = figure();
  // There is no body yet to play this. The figure keeps the request and hands it to the body that
  // updateSkin makes.
  dressed->startPlay("magic", 6, {.loop = false});
  dressed->updateSkin({.skinid = 1});
  EXPECT_EQ(dressed->fashionAnimate()->action(), "magic") << "what was asked for before the clothes came";
  frames(60);
  EXPECT_EQ(dressed->currentAction(), "magic");
  frames(40);
  EXPECT_EQ(dressed->currentAction(), "stand");
  EXPECT_EQ(dressed->currentDir(), 6);
  dressed->forcePlay("dead", 6, {.loop = false});
  frames(100);
  EXPECT_EQ(dressed->currentAction(), "dead");
}

TEST_F(AnimationsTest, WhatIsWornLaterLooksLikeTheRest) {
  const auto dressed = figure();
  dressed->updateSkin({.skinid = 1});
  // Weapon and wings do not exist yet at this point. The figure has to remember these three
  // settings and apply them when the next skin brings the layers.
  dressed->alpha(100);
  dressed->setGray(true);
  dressed->showSwing(false);
  dressed->updateSkin({.skinid = 1, .weapon = 1011005, .fashion_wing = 1230001});
  EXPECT_EQ(dressed->weaponAnimate()->getOpacity(), 100);
  EXPECT_TRUE(dressed->weaponAnimate()->isGreyed());
  EXPECT_FALSE(dressed->swingAnimate()->isVisible());
  dressed->updateSkin({.skinid = 1});
  EXPECT_FALSE(dressed->weaponAnimate());
}

}  // namespace
