// A round through the main screen and the map window against the practice server.
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/hud/mainUI/skills/skill_ring.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/hud/map/map_picture.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/fight.h"
#include "gamecore/stores/my_role.h"
#include "practice/rules.h"
#include "tests/modules/hud/full_screen.h"
#include "tests/modules/hud/hud_test.h"

namespace {

constexpr int healer = 120001008, teleporter = 120001005;

struct MainScreenPlayed : HudTest {
  // Walks to the NPC and waits for his window. A failed ASSERT here leaves only this method, not
  // the test that called it, so the steps after a visit still run.
  void visit(int npcId, const char* textOfHisWindow) {
    GameUtil::findNpcAndOpen(npcId);
    ASSERT_TRUE(comesToSee(textOfHisWindow));
  }
};

TEST_F(MainScreenPlayed, FromTheFirstLookToAClearedName) {
  // The 1000 gold and 60000 bound silver are the starting sums for the prices paid at the end.
  enter({.veteran = true, .gold = 1000, .boundSilver = 60000, .dormant = true});
  EXPECT_TRUE(sees(fmt::format("{0}/{0}", myRole.max_hp)) && sees("10:00") && sees("天宫遗迹"));
  EXPECT_TRUE(sees(byPicture("#common/exp.png")) && sees(byPicture("#mainui/dailyFB.png")));
  command(fmt::format("icon {}", int{ActIconConstant::CONSUME_GIFT}));
  EXPECT_TRUE(sees(byPicture("#mainui/consumegift.png")));

  // PK mode and buffs.
  press("和平");
  // The menu of modes needs this time to unfold before an entry can be pressed, and again to fold
  // up.
  pass(0.4);
  press("全体");
  pass(0.4);
  EXPECT_THAT(texts(byKey("moShiBtn")), ElementsAre("全体"));
  // The buff lasts 3730 seconds, which is 01:02:10, so the countdown reaches 01:02:05 about five
  // seconds later, within the eight allowed. The world level is the second of the two states.
  command("buff 4324 3730");
  press("状态*2");
  EXPECT_TRUE(sees("世界等级") && comesToSee("01:02:05", 8));
  touch({640, 620});
  EXPECT_FALSE(sees("世界等级"));

  // The ring, and a fight.
  EXPECT_TRUE(sees(byPicture(SkillModel::getIconById(102))));
  SkillRing& ring = *all<SkillRing>().at(0);
  const Vec2 slot = middleOf(refTo(ring.slot(3)));
  // The drag starts on a slot, so it must turn the ring without pressing that slot.
  player::drags(slot, slot + Vec2{0, 130});
  pass(0.2);
  EXPECT_FLOAT_EQ(ring.getRotation(), 22.5f);
  const ElementRef boss = selectBoss(*this).ref();
  press(byPicture("#common/skillbj.png"));
  EXPECT_TRUE(until([] { return percentOf("#common/elementhp.png") < 100; }));
  // The fight is cut short on the server's own copy of the boss, found by the id that the client
  // selected. With one point of health the next hit kills, and returns lets the boss come back
  // later.
  practice::Monster& onServerSide = *onServer().map->monster(static_cast<double>(boss.id));
  onServerSide.info.hp = 1;
  onServerSide.returns = true;
  EXPECT_TRUE(comesToSee("获得 经验"));
  // The bar with the name of the target goes once the boss is dead.
  EXPECT_TRUE(until([] { return !sees(byKey("name1")); }, 3));

  // News, and the function bar.
  touch(middleOf(byPicture("#common/mainuichatbj.png")));
  pass(0.5);
  type(byKey("input"), "恭喜发财");
  press("发送");
  // The line typed in the window must now arrive on the main screen, so the window has to be out
  // of the way.
  close(OPEN_CLOSE_CHAT_VIEW);
  EXPECT_TRUE(comesToSee("恭喜发财", 6));
  command("summon 1");
  EXPECT_TRUE(sees(byPicture("#common/push_teamZhaoHuan.png")));
  // The No button is picked by the question beside it, in case another dialog has one too.
  press("否", beside("发起队伍支援"));
  press(MainScreen::getFuncViewBtnByIndex(1)->button);
  pass(1);
  EXPECT_TRUE(sees(byPicture("#mainui/mainui_bagicon.png")));

  // The map.
  press("天宫遗迹");
  // The boss killed above is still away, so its sign is grey.
  EXPECT_TRUE(isGrey(byPicture("#map/7.png")));
  const MapPicture& picture = *all<MapPicture>().at(0);
  touch(picture.convertToWorldSpace(picture.pointOf({42, 21})));
  EXPECT_TRUE(comesToSee("42,21"));
  // Ends the wait for the boss on the server. The sign must gain its colour while the window stays
  // open, through an update and not a new opening.
  onServerSide.wait = 0;
  EXPECT_TRUE(until([] { return !isGrey(byPicture("#map/7.png")); }, 3));
  close(OPEN_CLOSE_MAP_PANEL);
  // The boss is back and could strike the role on the way to the healer, which would spoil the
  // check for full health.
  command("no-monsters", 1);

  // The healer, the stone of the town, the PK points.
  setHealth(onServer(), 100);
  // Read only now, so that coins won in the fight do not upset the difference of 50000.
  const double coins = myRole.silver_bind;
  visit(healer, "神医");
  press("满血回复", beside("50000绑金"));
  EXPECT_TRUE(sees("血量回复成功") && sees(fmt::format("{0}/{0}", myRole.max_hp)));
  EXPECT_EQ(myRole.silver_bind, coins - 50000);
  visit(teleporter, "红叶小镇");
  press("红叶小镇");
  // A journey through the teleporter is sent as type 5, so the server can tell it from a touch on
  // the map.
  EXPECT_EQ(sent<m_map_transfer_tos>().back().change_type, 5);
  pass(2);
  EXPECT_THAT(texts(byKey("mapName")), ElementsAre("红叶小镇"));
  command("pk 237");
  open(OPEN_CLOSE_PK_VALUE_CLEAR_VIEW);
  press(byKey("clearbtn"));
  // One ingot for each point: 237 points leave 1000 - 237 = 763 gold.
  EXPECT_TRUE(sees("您是否花费237元宝清空PK值？"));
  press("确 定");
  EXPECT_THAT(texts(byKey("pkvaluelabel")), ElementsAre("0"));
  EXPECT_THAT(texts(byKey("goldlabel")), ElementsAre("763"));
}

TEST_F(MainScreenPlayed, WhatChangedDuringACutConnectionShowsAfterIt) {
  enter({.level = 49});
  pass(3);
  // From here the server's messages do not reach the client, so both changes happen unseen. The
  // assertion on level 49 proves that.
  silence();
  practice::setLevel(onServer(), 60);
  setHealth(onServer(), 123);
  pass(0.2);
  ASSERT_EQ(myRole.level, 49);
  silence(false);
  // The lost messages are not sent again when the silence ends. Cutting the connection makes the
  // client enter anew, and the fresh state must reach the role and all the labels checked below.
  command("cut");
  ASSERT_TRUE(comesToSee("重连"));
  press("重连");
  ASSERT_TRUE(until([] { return myRole.level == 60; }));
  // The role has the new level before the screen has drawn it.
  pass(0.6);
  EXPECT_THAT(texts(byKey("lv")), ElementsAre("60"));
  EXPECT_TRUE(sees(fmt::format("{}/{}", myRole.hp, myRole.max_hp)));
  EXPECT_TRUE(sees(fmt::format("/{})", gameconfig::levelVO[60]->exp)));
  EXPECT_TRUE(sees(byPicture("#mainui/dailyFB.png")));
}

TEST_F(MainScreenPlayed, TheUltimateIsCastByHandInTheIdleStages) {
  enter({.veteran = true});
  command("skill 8101", 6);
  goToMap(100001);
  press(MainScreen::getGuaJiBtn());
  ASSERT_TRUE(until([] { return GameUtil::isInGuaJiOrPKMap(); }));
  pass(2);
  // With the automatic ultimate off, only the press below can cause the cast.
  SettingModel::getInstance().updateSetting(SettingConstants::HEJI_AUTO, 0);
  // Casts from the two seconds before would otherwise satisfy the count.
  forgetSent();
  press(byKey("hejiBtn"));
  EXPECT_FALSE(sees("本地图不能主动释放技能"));
  EXPECT_TRUE(until([&] {
    // Ordinary attacks go on in between, so only requests with the ultimate's id are counted.
    return std::ranges::count(sent<m_fight_attack_tos>(), 8101, &m_fight_attack_tos::skillid) > 0;
  }));
}

}  // namespace
