/*
 * Gives buffs to one player figure and checks what they do to its walk, its looks and the effects
 * drawn on it. updateBuff replaces the whole list, addNewBuff and delBuff change single entries,
 * and updateData brings a new record beneath them. Effects are child nodes, so the tests compare
 * the number of children before and after.
 */
#include "gamecore/scene/scene_show_mod.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class Buffs : public MapScene {
 protected:
  // The comma makes sure that the map is entered before the figure is added to it.
  Player& figure = (enter(home, 50, 101), *add(make<Player>(role(8, 52, 101))));
  static p_actor_buf buff(int id, int type, int end = 100) {
    return {.buff_id = id, .buff_type = type, .end_time = end};
  }
  std::size_t effects() const { return figure.getChildrenCount(); }
};

TEST_F(Buffs, TheFrozenTakeNoFurtherStepUntilTheLastFrostIsGone) {
  figure.startRoute({{53, 101}, {54, 101}, {55, 101}});
  pass(0.1);
  figure.buffs.updateBuff({buff(1, 102), buff(2, 214)});
  pass(1);
  EXPECT_EQ(figure.gridPosition(), MapCell(53, 101)) << "the step under way is finished";
  // One of the two frosts is left, so the next route is refused until buff 2 has gone as well.
  figure.buffs.delBuff({1});
  figure.startRoute({{54, 101}});
  EXPECT_FALSE(figure.isWalkOrRun());
  figure.buffs.delBuff({2});
  figure.startRoute({{54, 101}});
  EXPECT_TRUE(figure.isWalkOrRun());
  figure.buffs.addNewBuff(buff(3, 114));
  figure.buffs.addNewBuff(buff(4, 103));
  EXPECT_FALSE(figure.buffs.frozen()) << "awakened";
}

TEST_F(Buffs, ChangeTheFigureForAsLongAsTheyLast) {
  auto record = role(8, 52, 101);
  record.skin = {.skinid = 1, .weapon = 1011005, .clothes = 1021005, .fashion_wing = 1230005};
  figure.updateData(record);
  const auto worn = [&] { return std::pair(figure.mc->skin()->skinid, figure.mc->skin()->weapon); };
  figure.buffs.addNewBuff(buff(7, 203));
  EXPECT_EQ(worn(), std::pair(1, 7)) << "another weapon";
  figure.buffs.addNewBuff(buff(140011, 141));
  EXPECT_EQ(worn(), std::pair(60038, 0)) << "a lamb";
  EXPECT_EQ(figure.mc->skin()->fashion_wing, 0);
  // The record's weapon changes unseen under the lamb. As the buffs go, weapon 7 shows again and
  // then 1011006, not the 1011005 from the start.
  record.skin.weapon = 1011006;
  record.state_buffs = {buff(7, 203), buff(140011, 141)};
  figure.updateData(record);
  EXPECT_EQ(worn(), std::pair(60038, 0)) << "a new record leaves it so";
  figure.buffs.delBuff({140011});
  EXPECT_EQ(worn(), std::pair(1, 7));
  figure.buffs.delBuff({7});
  EXPECT_EQ(worn(), std::pair(1, 1011006));
}

TEST_F(Buffs, GlowOnceAndOnlyWhenThePlayerWantsToSeeIt) {
  const std::size_t before = effects();
  figure.buffs.updateBuff({buff(1, 115), buff(2, 115)});
  EXPECT_EQ(effects(), before + 1) << "two shields look like one";
  figure.buffs.updateBuff({buff(2, 115)});
  EXPECT_EQ(effects(), before + 1);
  figure.buffs.updateBuff({});
  EXPECT_EQ(effects(), before);

  SceneShowMod::isShowSkillEffect = false;
  figure.buffs.updateBuff({buff(1, 115), buff(140051, 141)});
  EXPECT_EQ(effects(), before + 1) << "whoever is stunned is seen to be";
  // The switch is shared, so it is put back for the tests that follow.
  SceneShowMod::isShowSkillEffect = true;
}

TEST_F(Buffs, ShowTheirMomentAgainWhenTheirEndHasMoved) {
  const std::size_t before = effects();
  figure.buffs.updateBuff({buff(1, 103)});
  EXPECT_EQ(effects(), before + 1);
  figure.buffs.updateBuff({buff(1, 103)});
  EXPECT_EQ(effects(), before + 1);
  // The same end adds nothing; an end moved from 100 to 200 plays the effect once more, beside the
  // first one.
  figure.buffs.updateBuff({buff(1, 103, 200)});
  EXPECT_EQ(effects(), before + 2);

  const Node& words = *SceneView::getInstance().topLayer;
  figure.buffs.addNewBuff(buff(20700, 294));  // an id that has a word picture
  figure.buffs.addNewBuff(buff(3, 114));
  EXPECT_EQ(words.getChildrenCount(), 2u) << "they say what has happened";
}

}  // namespace
