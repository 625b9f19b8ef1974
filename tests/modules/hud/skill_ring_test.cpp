/*
 * Tests the ring of skill slots, the ultimate button and the buttons beside them on a running
 * game. A case first uses equip() to set what is learned and what lies on the slots, then taps,
 * drags or lets time pass. The results are read from the ring's rotation, the stored hotkeys, the
 * requests sent and the static fields of the fight modules. The cooldowns live in CoolingManager,
 * apart from the slots, so they run on when the slots are filled anew.
 */
#include "gamecore/modules/hud/mainUI/skills/skill_ring.h"
#include "gamecore/config/map_ids.h"

#include "gamecore/common/guide.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/hud/mainUI/skills/heji_button.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/platform/pauses.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/item.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/clock.h"
#include "tests/modules/hud/hud_test.h"

namespace {

struct Ring : HudTest {
  static constexpr int thrust = 103, charge = 104, ultimate = 8101, returnStone = 20400101;

  // Without monsters a pressed attack finds no target, and no fight changes health or cooldowns in
  // the middle of a case.
  Ring() {
    enter({.level = 30});
    command("no-monsters", 1);
  }
  static SkillRing& ring() { return *all<SkillRing>().at(0); }
  static Ref<> slot(int index) { return refTo(ring().slot(index)); }
  // The id stored in the settings for this slot, which tells where a skill has landed whatever the
  // ring shows.
  static int onHotkey(int index) {
    return SettingModel::getInstance().getSetting(SettingModel::getSlotSettingKey(index));
  }
  void drag(const Target& from, Vec2 by) {
    player::drags(middleOf(from), middleOf(from) + by);
    // Gives the ring time to come to rest, so the rotation read afterwards is final.
    pass(0.2);
  }
};

TEST_F(Ring, ADragTurnsItToTheNearestRestAndPressesNothing) {
  // An empty slot opens the skill window when pressed, which is how a drag mistaken for a press
  // would show up.
  equip({}, {});
  const auto pressed = counted(OPEN_CLOSE_SKILL_VIEW);
  // The ring rests at steps of 22.5 degrees: a drag of 40 falls back to 0, one of 90 reaches the
  // first step, and one of 430 ends at 90.
  for (const auto& [up, rest] : {std::pair{40.0f, 0.0f}, {90, 22.5f}, {430, 90}}) {
    ring().bringIntoView(1);
    drag(slot(3), {0, up});
    EXPECT_FLOAT_EQ(ring().getRotation(), rest) << up;
    // The slot turns back by the same angle, so its icon stays upright.
    EXPECT_FLOAT_EQ(ring().slot(3).getRotation(), -rest);
  }
  EXPECT_EQ(*pressed, 0);
  // Nine points of movement are still a press.
  drag(slot(6), {0, 9});
  EXPECT_EQ(*pressed, 1);
}

TEST_F(Ring, ASlotTakesUpARunningCooldownAndIgnoresPressesMeanwhile) {
  // The cooldown starts before the skill has a slot. After 2 of 5 seconds the slot must begin at
  // 3/5, which is 60 percent, and not at full.
  CoolingManager::startCooling(thrust, 5000);
  pass(2);
  equip({thrust}, {thrust});
  EXPECT_NEAR(percentOf("#common/skillcd.png"), 60, 1);
  press(slot(1));
  // Zero means that the press did not even try to cast.
  EXPECT_EQ(SkillModule2::lastFailedSkillid, 0);

  pass(3);
  EXPECT_FALSE(sees(byPicture("#common/skillcd.png")));
  press(slot(1));  // at nobody
  // Now the press does try. It fails for want of a target, and the recorded id is the proof.
  EXPECT_EQ(SkillModule2::lastFailedSkillid, thrust);
}

TEST_F(Ring, ACooldownGoesOnWhileThePlayerIsAway) {
  equip({thrust}, {thrust});
  CoolingManager::startCooling(thrust, 60000);
  pass(0.1);
  ASSERT_TRUE(sees(byPicture("#common/skillcd.png")));
  androidOnPause();
  // Static, so that the lambda below can read it without a capture. The clock then stands 60
  // seconds on, the whole length of the cooldown, although no frame was drawn meanwhile.
  static const std::int64_t back = getTimer() + 60000;
  setTimerSource([] { return back; });
  androidOnResume();
  EXPECT_FALSE(sees(byPicture("#common/skillcd.png")));
}

TEST_F(Ring, AnItemSlotIsGreyWhileTheBagLacksTheItem) {
  // Nothing is learned, so the second entry cannot fill its slot, while an item may lie there even
  // when the bag has none.
  equip({}, {returnStone, charge});
  EXPECT_EQ(count(byPicture("#common/jiahaojn.png")), 3)
      << "a skill that is not learned leaves its slot empty";
  const auto icon = byPicture("icon/goods/20400101.png");
  EXPECT_TRUE(isGrey(icon));
  press(slot(1));
  EXPECT_TRUE(sees("背包中无回城石"));

  command(fmt::format("item {} 1", returnStone), 3);
  EXPECT_FALSE(isGrey(icon));
  press(slot(1));
  EXPECT_THAT(sent<m_item_use_tos>(), SizeIs(1));
}

TEST_F(Ring, ADoubleTapUsesOneStoneOrPotion) {
  constexpr int randomStone = 20200101, potion = 24000103;
  equip({}, {returnStone, randomStone, potion});
  for (const int item : {returnStone, randomStone, potion}) command(fmt::format("item {} 9", item));
  // A role in full health would have no use for the potion.
  mainRole.hp = 1;
  // With the server's answers held back, the bag still shows nine of each. The client alone must
  // stop the second tap.
  silence();
  for (const int index : {1, 2, 3}) {
    // Starts the count afresh for each item.
    forgetSent();
    const Vec2 button = player::boundsOf(*slot(index)).center();
    player::tap(button);
    player::tapAgain(button);
    EXPECT_THAT(sent<m_item_use_tos>(), SizeIs(1)) << index;
  }
}

TEST_F(Ring, TappingOnUsesNoSecondStone) {
  equip({}, {returnStone});
  command(fmt::format("item {} 9", returnStone));
  const Vec2 button = player::boundsOf(*slot(1)).center();
  // The taps are half a second apart and no double tap, yet using the stone once must block the
  // three that follow.
  for (int taps = 0; taps < 4; ++taps) player::tapAgain(button), pass(0.5);
  EXPECT_THAT(sent<m_item_use_tos>(), SizeIs(1));
}

TEST_F(Ring, EveryTapDrinksAPotionAlsoFromTheNextStack) {
  constexpr int potion = 24000103;
  equip({}, {potion});
  command(fmt::format("item {} 5", potion));
  const GoodsPtr all = BagModel::getInstance().getBagGoodsByTypeid(potion).front();
  // Splits two off the five, which leaves stacks of 3 and 2. The fourth tap has to move on to the
  // second stack.
  ProtoManager::send(m_goods_divide_tos{.id = all->id, .num = 2, .bagposition = 9, .bagid = 1});
  pass(0.5);
  ASSERT_EQ(BagModel::getInstance().getBagGoodsByTypeid(potion).size(), 2u);
  const Vec2 button = player::boundsOf(*slot(1)).center();
  for (int taps = 0; taps < 5; ++taps) {
    // Each potion heals, so the health is lowered again before the next tap.
    mainRole.hp = 1;
    player::tapAgain(button);
    pass(0.3);
  }
  EXPECT_THAT(sent<m_item_use_tos>(), SizeIs(5));
  EXPECT_TRUE(BagModel::getInstance().getBagGoodsByTypeid(potion).empty());
}

TEST_F(Ring, TheUltimateIsOfferedWhileReadyAndKeepsToTheRulesOfTheMap) {
  equip({}, {});
  EXPECT_TRUE(sees(byPicture("#mainui/heji_lock.png")));
  equip({ultimate}, {});
  EXPECT_EQ(SkillModule2::heji_skill, ultimate);
  CoolingManager::startCooling(ultimate, 1000);
  // The skill is on offer only while it is ready, so starting its cooldown withdraws it at once.
  EXPECT_EQ(SkillModule2::heji_skill, 0);
  pass(0.5);
  // Half of the 1000 milliseconds have passed, so one bar with a picture inside the button must
  // stand near 50 percent.
  const auto filling = std::ranges::count_if(all<engine::ProgressSprite>(), [](engine::ProgressSprite* bar) {
    return dynamic_cast<MainUIHejiBtn*>(bar->getParent()) && bar->getPicture() &&
           std::abs(bar->getPercentage() - 50) < 5;
  });
  EXPECT_EQ(filling, 1);
  pass(0.6);
  EXPECT_EQ(SkillModule2::heji_skill, ultimate);

  GameGlobal.map.mapId = MapId::guardDungeon;
  press(byKey("hejiBtn"));
  EXPECT_TRUE(sees("本地图不能主动释放技能"));
  // The map's refusal comes before the cast is tried, so no failed skill is recorded.
  EXPECT_EQ(SkillModule2::lastFailedSkillid, 0);
  press(byKey("autoFightBtn"));
  EXPECT_TRUE(sees("本地图不能主动点击自动战斗") && !BattleModule::isAutoFight);
}

TEST_F(Ring, TheButtonsBesideItAnswerWhileTheUltimateRecharges) {
  equip({ultimate}, {});
  // The ultimate's cooldown must not block the button for automatic fighting next to it.
  CoolingManager::startCooling(ultimate, 5000);
  press(byKey("autoFightBtn"));
  EXPECT_TRUE(BattleModule::isAutoFight);
}

TEST_F(Ring, TheFirstStageBossesHaveAnArrowAtTheUltimate) {
  equip({ultimate}, {});
  GameGlobal.map.mapId = 980000, GameGlobal.guaji_fb_type = 2;
  for (const auto& [stage, arrow] : {std::pair{6, true}, {7, false}}) {
    // The lambda outlives this turn of the loop, so it takes its own copy of stage.
    systemOpenPorts.getRound = [stage = stage] { return stage; };
    dispatchEvent(CHANGED_MAP_A);
    EXPECT_EQ(ui::hasGuideTip(*all<MainUIHejiBtn>().at(0)), arrow);
  }
}

TEST_F(Ring, SkillsThatFlyTogetherTakeDifferentSlots) {
  constexpr int potion = 24000102;
  // The potions fill slots 1 to 6, so only 7 and 8 are free for three skills.
  equip({thrust, charge, 105}, {potion, potion, potion, potion, potion, potion});
  // All three set off before the first has landed. Each must reserve its slot at the start, or
  // they would share one; the third finds none left.
  for (const int skill : {thrust, charge, 105}) dispatchEvent(SKILL_AUTO_LOAD, {.skill_id = skill});
  // The ring has turned at once, to bring the free slots into view.
  EXPECT_EQ(ring().getRotation(), 90);
  pass(2);
  EXPECT_EQ(onHotkey(7), thrust);
  EXPECT_EQ(onHotkey(8), charge);
  EXPECT_FALSE(sees(byPicture("#common/jiahaojn.png")));
}

TEST_F(Ring, ANewSkillLeavesItAsThePlayerHadIt) {
  constexpr int potion = 24000102;
  const auto learn = [](int skill) { dispatchEvent(SKILL_AUTO_LOAD, {.skill_id = skill}); };
  equip({thrust, charge, 105}, {potion, potion, potion, potion});
  learn(thrust);
  pass(1);
  learn(charge);
  pass(2);
  EXPECT_EQ(ring().getRotation(), 90) << "the second has just arrived";
  // A press puts off the return. Two seconds later the ring is still turned, and after three it is
  // back at 0, where it stood before the first skill came.
  press(slot(5));
  pass(2);
  EXPECT_EQ(ring().getRotation(), 90) << "he is using it";
  pass(1);
  EXPECT_EQ(ring().getRotation(), 0);

  learn(105);
  // One step back from 90 gives 67.5. A drag is the player's own choice, so the pending return to
  // 0 is dropped.
  drag(slot(5), {0, -60});
  pass(3);
  EXPECT_EQ(ring().getRotation(), 67.5f) << "it is where he has dragged it";
  equip({thrust}, {});
  learn(thrust);
  EXPECT_EQ(ring().getRotation(), 0);
  pass(3);
  // The slots at the front were free, so the ring turned to 0 for the new skill, then went back to
  // where the player had dragged it.
  EXPECT_EQ(ring().getRotation(), 67.5f);
}

TEST_F(Ring, ASwipeOnThePadLooksForAMonsterOrAPlayer) {
  const auto pad = byPicture("#common/skillbj.png");
  drag(pad, {0, -40});
  drag(pad, {0, 40});
  // A swipe down looks for a monster and one up for a player. Neither is near, so both messages
  // appear.
  EXPECT_TRUE(sees("找不到怪物") && sees("找不到玩家"));
  command("companion", 1);
  // In this mode other players may be chosen as targets.
  mainRole.pk_mode = ElementsManager::PK_ALL;
  drag(pad, {0, 40});
  EXPECT_EQ(ElementsManager::selectElement.type, ElementsManager::TYPE_PLAYER);
}

TEST_F(Ring, AMapMayStartTheFightUnlessThePlayerLeavesItFirst) {
  const int home = GameGlobal.map.mapId;
  // The table row is changed in place and is shared, so the new value holds for later readers of
  // this map too. It serves as the delay in seconds before the fight starts.
  auto* fighting = const_cast<MapClientVoRow*>(gameconfig::mapClientVO[900001]);
  fighting->isAutoFight = 3;
  const auto arriveOn = [](int mapId) {
    GameGlobal.map.mapId = mapId;
    dispatchEvent(CHANGED_MAP);
  };
  const auto started = counted(TO_AUTO_FIGHT);
  arriveOn(fighting->mapId);
  // Leaving before the three seconds are over must cancel the start, not merely delay it.
  arriveOn(home);
  pass(fighting->isAutoFight + 0.1);
  EXPECT_EQ(*started, 0);
  arriveOn(fighting->mapId);
  pass(fighting->isAutoFight + 0.1);
  EXPECT_TRUE(BattleModule::isAutoFight);

  // In the idle stages the button is answered with a message and the fight goes on.
  ElementsManager::getMyPlayer().setPlayerMode(PlayerMode::ON_HOOK_MODE);
  press(byKey("autoFightBtn"));
  EXPECT_TRUE(sees("本地图不能取消自动战斗") && BattleModule::isAutoFight);
}

}  // namespace
