// The district played from end to end against the practice server.
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_model.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_sys_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"
#include "gamecore/modules/growth/lianHun/lian_hun_events.h"
#include "gamecore/modules/growth/lianHun/lian_hun_model.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/modules/growth/neigong/neigong_events.h"
#include "gamecore/modules/growth/neigong/neigong_model.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/growth/realm/realm_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/proto/wing.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;

// Reads the skin of the figure in the scene, so a check made through it covers the whole way from
// the server's answer to what is drawn.
const p_skin& mySkin() { return ElementsManager::getMyPlayer().mdata.skin; }

struct GrowthPlayed : GameTest {
  // Starts automatic advancing and waits up to two minutes for the overlay that marks a new level.
  // The name plate must be there twice while the overlay lies over the window. Once it is
  // dismissed, the missing stop button shows that the advancing ended with the level.
  void advanceUntilTheOverlay(int level, std::string_view namePlate) {
    press("自动进阶");
    ASSERT_TRUE(comesToSee(byPicture("#shenqi/bg2.png"), 120));
    EXPECT_EQ(count(byPicture(fmt::format("#guangyi/{}_{}.png", namePlate, level))), 2);
    dismissOverlay();
    EXPECT_FALSE(sees("停止进阶"));
  }
  void dismissOverlay() {
    touch({100, 100});
    EXPECT_FALSE(sees(byPicture("#shenqi/bg2.png")));
  }

  void trainMounts() {
    // The second hero's mount is activated and advanced but offers no button for riding. Only the
    // first hero's page has one, so the window is opened again for the check of the skin.
    open(OPEN_CLOSE_MOUNT_VIEW, {.index = 2});
    EXPECT_FALSE(sees("上坐骑"));
    press("激活");
    dismissOverlay();
    press("开始进阶");
    EXPECT_GT(MountModel::getInstance().getInfor(2)->bless, 0);
    open(OPEN_CLOSE_MOUNT_VIEW, {.index = 1});
    press("上坐骑");
    EXPECT_EQ(mySkin().mounts, 1240003);
    press("下坐骑");
    EXPECT_EQ(mySkin().mounts, 0);
    close(OPEN_CLOSE_MOUNT_VIEW);
  }

  void raiseRank() {
    open(OPEN_CLOSE_GUANWEI_VIEW);
    press("升 级");
    EXPECT_TRUE(sees("都伯·六星"));
    press("穿戴", beside("什长印"));
    EXPECT_TRUE(sees("已穿戴"));
    close(OPEN_CLOSE_GUANWEI_VIEW);
  }

  void breakThrough() {
    server().command("neigong 9");
    open(OPEN_CLOSE_NEIGONG_VIEW);
    // Five trainings fill the bar from the state that the command has set. The breakthrough then
    // starts a new bar at 0, and expectEverything finds it as tier 1.
    for (int training = 0; training < 5; ++training) press("提 升");
    press("升 级");
    EXPECT_TRUE(sees("0/200000"));
    close(OPEN_CLOSE_NEIGONG_VIEW);
  }

  void beReborn() {
    server().command("grade 2");
    // This amount is too small on purpose, so the first try at rebirth is refused. The exchange
    // makes up for it at the price of a level, which leaves 119, and the second try raises the
    // grade from 2 to 3.
    server().command("cultivation 99999");
    open(OPEN_CLOSE_REALM_VIEW);
    press(byKey("rebirthBtn"));
    EXPECT_TRUE(sees("修为不足"));
    pass(0.5);
    press("兑换修为");
    press("确 定");
    EXPECT_EQ(myRole.level, 119);
    pass(0.5);
    press(byKey("rebirthBtn"));
    pass(2);
    close(OPEN_CLOSE_REALM_VIEW);
  }

  void refineSoul() {
    open(OPEN_CLOSE_LIAN_HUN_VIEW);
    press("获得魂力");
    // Exchanges only until the red point says that there is enough. The limit of five keeps a red
    // point that never comes from turning into an endless loop.
    for (int exchange = 0; exchange < 5 && !LianHunModel::getInstance().hasNotice(); ++exchange) {
      press("兑换");
      press("确 定");
    }
    press("修 炼");
    ASSERT_TRUE(comesToSee(byPicture("#lianHun/hun1.png"), 3));
    press(byKey("layer1"));
    EXPECT_TRUE(sees("人魂一层"));
    close(OPEN_CLOSE_LIAN_HUN_VIEW);
  }

  void keepACompanion() {
    open(OPEN_CLOSE_ZHANSHEN_VIEW, {.type = 100005});
    press("激 活");
    press("确 定");
    press("出 战");
    EXPECT_FALSE(sees("获取金币"));
    // The companion's name is looked for in the scene, where it appears only after the server has
    // answered, hence the wait.
    EXPECT_TRUE(comesToSee("冥河女神", 3));
    open(OPEN_CLOSE_ZHANSHEN_VIEW);
    press(byPicture("#zhanshen/954100005.png"));
    press("升 级");
    press(byKey("pip2"));
    press("返 回");
    press(byKey("slot1106"));
    // Rest comes last because expectEverything wants no companion summoned, while the level and
    // the equipment gained before must remain.
    press("休 息");
    close(OPEN_CLOSE_ZHANSHEN_VIEW);
    EXPECT_TRUE(until([] { return !sees("冥河女神"); }, 3));
  }

  void exchangeStones() {
    open(OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW);
    press(byPicture("#common/exchange.png"), beside("1级红宝石"));
    press(byPicture("#common/exchange.png"), beside("2级红宝石"));
    press("确 定");
    close(OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW);
    open(OPEN_CLOSE_GOD_STONE_VIEW);
    press(byKey("upgradeBtn"));
    EXPECT_TRUE(sees("1300/1000"));
    EXPECT_FALSE(sees("穿戴成功"));
    close(OPEN_CLOSE_GOD_STONE_VIEW);
  }

  // Runs once before and once after the new login, so it may only read. Its numbers are the
  // results of the steps above, for example the mount of the second hero at level 1 and star 1,
  // and a change to a step has to be matched here.
  static void expectEverything() {
    EXPECT_EQ(MountModel::getInstance().getLevelAndStar(2), (LevelStar{1, 1}));
    EXPECT_EQ(GuanWeiModel::step(), (LevelStar{3, 5}));
    EXPECT_EQ(myRole.guanyin_id, 520802);
    EXPECT_EQ(NeigongModel::getInstance().getInfo().tier(), 1);
    EXPECT_EQ(myRole.grade, 3);
    EXPECT_EQ(RealmModel::getInstance().getRealmConversionTime(), 4);
    EXPECT_EQ(LianHunModel::getInstance().getCurrentLevel(), 1);
    const ZhanshenModel& gods = ZhanshenModel::getInstance();
    ASSERT_TRUE(gods.zhanshenInfo(100005));
    EXPECT_EQ(gods.zhanshenInfo(100005)->level, 2);
    EXPECT_EQ(gods.summonId(), 0);
    EXPECT_TRUE(gods.getEquipsByLoadPosition(1106));
    EXPECT_EQ(GodStoneModel::getStoneMax()[0].typeId, 810003);
    EXPECT_EQ(myRole.red_elite, 300);
    EXPECT_EQ(GodStoneModel::getCurLevelAndNextConfig(GodStoneModel::sunPosition).current->propLevel, 1);
  }

  /// The stores are emptied first, so whatever they hold afterwards has come from the server.
  void logInAgain() {
    renewStores();
    // Cleared on its own in addition to the stores, so that the 300 expected later cannot be a
    // leftover.
    mainRole.red_elite = 0;
    server().command("cut");
    ASSERT_TRUE(comesToSee("重连"));
    press("重连");
    pass(5);
    // The test announces the entry into the game itself after the reconnection, then leaves time
    // for the answers before anything is compared.
    Dispatcher::dispatchEvent(GAME_ENTER);
    pass(6);
  }
};

TEST_F(GrowthPlayed, AWingIsActivatedAdvancedAndGivenATalent) {
  enter({.level = 80, .items = {{1110027, 900}}, .serverDay = 30});
  open(OPEN_CLOSE_GUANGYI_VIEW);
  press("激活");
  dismissOverlay();
  advanceUntilTheOverlay(2, "name");
  EXPECT_EQ(mySkin().fashion_wing, 1230002);

  // Lifts the wing by command instead of by further advancing, so that the talent can be activated
  // right away.
  server().command("wing 5");
  pass(0.2);
  press(byPicture("icon/skill/10.png"));
  press("激活");
  press("提升");
  // The first press activates the talent at level 1 and the second only adds progress, so the
  // level checked below is still 1.
  EXPECT_TRUE(sees("20/200"));
  EXPECT_EQ(TalentSkillModel::getInstance().getSkillLevel(1, 1001), 1);
}

TEST_F(GrowthPlayed, AHerosNewWingShowsOnItsFigure) {
  enter({.veteran = true});
  open(OPEN_CLOSE_GUANGYI_VIEW, {.index = 2});
  press("激活");
  // The server counts this hero as 1 and the window as 2. The id taken from the server finds the
  // same hero in the client's own list.
  const p_hero* hero = HeroList::getInstance().byId(practice::heroOf(onServer(), 1)->base.hero_id);
  ASSERT_TRUE(hero);
  EXPECT_EQ(hero->base.skin.fashion_wing, 1230001);
}

TEST_F(GrowthPlayed, TheMainScreenLeadsToTheWindows) {
  enter({.veteran = true});
  press(MainScreen::getFuncViewBtnByIndex(1)->button);  // unfolds the lower bar
  pass(1);
  press(byPicture("#mainui/mainui_roleicon.png"));
  press("转\n生");
  EXPECT_TRUE(sees("兑换修为"));
  press("光\n翼");
  // The advancing is left running while the page changes. Three seconds later there must still be
  // only the one request.
  press("自动进阶");
  press("坐\n骑");
  EXPECT_TRUE(sees("上坐骑"));
  pass(3);
  EXPECT_EQ(sent<m_wing_upgrade_tos>().size(), 1u);  // the loop went with its page
  close(OPEN_CLOSE_MOUNT_VIEW);

  press(byPicture("#mainui/mainui_jineng.png"));
  press("内\n功");
  EXPECT_TRUE(sees("内功属性"));
  close(OPEN_CLOSE_NEIGONG_VIEW);

  press(byPicture("#mainui/mainui_power.png"));
  EXPECT_TRUE(sees("当前声望"));
}

TEST_F(GrowthPlayed, StrangeFireRisesAutomaticallyThroughALevel) {
  enter({.veteran = true});
  open(OPEN_CLOSE_XFIRE_VIEW);
  advanceUntilTheOverlay(3, "xfirename");
  EXPECT_EQ(XFireModel::getInstance().getLevelAndStar(), (LevelStar{3, 1}));
}

TEST_F(GrowthPlayed, WhatAVeteranRaisesIsKept) {
  enter({.veteran = true, .boundSilver = 50'000'000, .items = {{11060001}}, .dormant = true});
  trainMounts();
  raiseRank();
  breakThrough();
  beReborn();
  refineSoul();
  keepACompanion();
  exchangeStones();
  // Checking before the login as well tells a step that failed from a result that was lost on the
  // way back from the server.
  expectEverything();
  logInAgain();
  expectEverything();
}

}  // namespace
