/*
 * Checks the player's own corner of the main screen: bars, VIP level, combat power, offers,
 * fighting mode, buffs and experience. Tests write to mainRole and raise the matching event, or
 * say a message as the server would, and then read the texts, pictures and percentages on the
 * screen. Writing to mainRole alone is not enough, because the event is what announces the change.
 * Many tests call silence() first, so that their own messages and values decide the result.
 */
#include "gamecore/common/system_open.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/button.h"
#include "tests/modules/hud/hud_test.h"

namespace {

struct Head : HudTest {
  const Target firstRechargeGuide = byPicture("ui/rechageGuide/guide_1.png");

  // Every test of this fixture starts inside the game at level 30; what a test body sets comes on
  // top of that.
  Head() { enter({.level = 30}); }
  // Brings together what the guide needs: the icon in the server's list, a first recharge still
  // open, and a role created just now. The age of the role matters, as the end of
  // TheFirstRechargeGuideComesOnceAndThenAtEveryFifthStage shows.
  void offerFirstRecharge() {
    say(m_icon_list_toc{{ActIconConstant::FIRST_RECHARGE}});
    MainScreen::guests.firstRechargeUnfinished = [] { return true; };
    mainRole.create_time = static_cast<int>(GameGlobal.serverTime);
  }
  // The port must give the new stage before the event is raised, or listeners would read the old
  // one.
  static void reachStage(int stage) {
    systemOpenPorts.getRound = [stage] { return stage; };
    dispatchEvent(CHANGE_GUA_JI_ROUND);
  }
  void sayBuffs(const std::vector<p_actor_buf>& buffs) {
    say(m_role2_attr_change_toc{.roleid = myRole.role_id,
                                .changes = {{.change_type = 66, .new_buffs = buffs}}});
  }
};

TEST_F(Head, AFullReloadRefreshesBothBarsEvenWithoutAMaximum) {
  silence();
  // 50 of 200 makes 25 percent. The maximum of 0 is the edge case: the text still says 7/0 and the
  // bar must stand at 0 in spite of the division.
  mainRole.hp = 50, mainRole.max_hp = 200, mainRole.mp = 7, mainRole.max_mp = 0;
  dispatchEvent(ROLE_MP_HP_CHANGED, {});
  pass(0.6);
  EXPECT_TRUE(sees("50/200"));
  EXPECT_TRUE(sees("7/0"));
  EXPECT_EQ(percentOf("#common/hp.png"), 25);
  EXPECT_EQ(percentOf("#common/mp.png"), 0);
}

TEST_F(Head, ATrialVipHasAPictureInPlaceOfDigits) {
  // The trial level comes first, so the second round also proves that the picture goes away and
  // the digits return.
  for (const auto& [level, trial] : {std::pair{99, true}, {3, false}}) {
    mainRole.super_vip_level = static_cast<std::uint8_t>(level);
    dispatchEvent(ROLE_SUPER_VIP_LEVEL_CHANGE, {});
    EXPECT_EQ(sees(byPicture("#common/1_0.png")), trial);
    EXPECT_EQ(sees(byKey("vipLevelSpr")), !trial);
  }
  EXPECT_THAT(texts(byKey("vipLevelSpr")), ElementsAre("3"));
}

TEST_F(Head, ANewHeroCountsAtOnce) {
  silence();
  say(m_hero_add_toc{
      {.base = {.hero_seq = 1, .hero_id = 7001, .category = 2, .sex = 1}, .fight = {.combat_power = 100}}});
  close(OPEN_CLOSE_ROLE_VIEW);
  // The number on the screen is a sum: the role's own power, which the message leaves alone, and
  // the hero's 100.
  EXPECT_TRUE(sees(std::to_string(myRole.combat_power + 100)));
}

TEST_F(Head, WhatTheMapSaysOfThePlayerIsShownAndUndoesNothingNewer) {
  constexpr std::uint8_t player = 1, vipAttribute = 65, pkModeOnMap = 15;
  silence();
  p_map_role record = ElementsManager::getMyPlayer().mdata;
  record.super_vip_level = 2;
  say(m_map_update_actor_mapinfo_role_toc{myRole.role_id, player, record});
  EXPECT_THAT(texts(byKey("vipLevelSpr")), ElementsAre("2"));

  // The VIP level rises to 3 after the map's record said 2. The next message changes the mode on
  // the map and must not bring the older 2 back with it.
  say(m_role2_attr_change_toc{.roleid = myRole.role_id, .changes = {{vipAttribute, 3}}});
  say(m_map_actor_change_toc{
      .actor_type = player, .actor_id = myRole.role_id, .changes = {{pkModeOnMap, 4}}});
  EXPECT_TRUE(sees("善恶"));
  EXPECT_EQ(myRole.super_vip_level, 3);
}

TEST_F(Head, TheOfferButtonFollowsTheSwitchesAndTheEventTakesItsPlace) {
  using namespace ActIconConstant;
  const auto opened = counted(OPEN_CLOSE_SECOND_RECHARGE_VIEW);
  say(m_icon_list_toc{{FIRST_RECHARGE, DAILY_RECHARGE, HE_FU}});
  // Remembered while the first offer still stands there; at the end the event's button has to be
  // at this very x.
  const Vec2 offerPlace = middleOf(byPicture("#mainui/mainui_sc.png"));
  EXPECT_GT(middleOf(byPicture("#mainui/hefuhuodong.png")).x, offerPlace.x);

  say(m_icon_switch_list_toc{{{0, FIRST_RECHARGE}, {1, SECOND_RECHARGE}}});
  press(byPicture("#mainui/secondrecharge.png.png"));
  EXPECT_EQ(*opened, 1);

  // A new list replaces what was switched on before, so no offer is left and the event moves up.
  say(m_icon_list_toc{{HE_FU}});
  EXPECT_EQ(middleOf(byPicture("#mainui/hefuhuodong.png")).x, offerPlace.x);
}

TEST_F(Head, TheFirstRechargeGuideComesOnceAndThenAtEveryFifthStage) {
  offerFirstRecharge();
  const auto shownAt = [this](int stage) {
    reachStage(stage);
    return sees(firstRechargeGuide);
  };
  // 20 is a multiple of five and still shows nothing, 22 brings the first showing, and after that
  // 25 does while 23 and 26 do not.
  for (const auto& [stage, shown] : {std::pair{20, false}, {22, true}, {23, false}, {25, true}, {26, false}})
    EXPECT_EQ(shownAt(stage), shown) << stage;
  // Three days are 3 * 86400 = 259200 seconds, so the role is now one second older than that.
  // Stage 30 would otherwise be due.
  mainRole.create_time -= 259201;
  EXPECT_FALSE(shownAt(30));
}

TEST_F(Head, ThePanelOfAnInstanceCoversTheFirstRechargeGuide) {
  offerFirstRecharge();
  reachStage(25);
  const Rect guide = player::boundsOf(*find(firstRechargeGuide));
  const auto answersTaps = [&] {
    reachStage(25);  // its window has removed it
    // The taps land just inside the left and right edges. One that gets through is enough to open
    // the window, so a false result means that both ends are covered.
    for (const float x : {guide.x + 2, guide.right() - 2}) player::tap({x, guide.center().y});
    const bool opened = sees("6元得600");
    close(OPEN_CLOSE_FIRST_RECHARGE_VIEW);
    return opened;
  };
  EXPECT_TRUE(answersTaps());
  say(m_sanjie_tower_enter_toc{.layer = 1});
  EXPECT_FALSE(answersTaps());
  constexpr int dailyInstance = 640001, personalBoss = 660001, lootMap = 800001;
  for (const int map : {dailyInstance, personalBoss, lootMap}) {
    goToMap(map);
    EXPECT_FALSE(answersTaps()) << map;
  }
}

TEST_F(Head, ThePkModeChangesOnlyWithTheServersAnswer) {
  silence();
  press(byKey("moShiBtn"));
  pass(0.4);
  press("和平", beside("全体"));
  EXPECT_TRUE(sees("当前已是和平模式"));
  EXPECT_THAT(sent<m_role2_pkmodemodify_tos>(), IsEmpty());

  press("组队");
  pass(0.4);
  // The request is out, but the label has not been checked yet: it follows MAINUI_PKMODE_CHANGE,
  // which the loop below raises in place of an answer.
  EXPECT_EQ(sent<m_role2_pkmodemodify_tos>().at(0).pk_mode, 2);
  EXPECT_FALSE(sees("全体"));
  for (const auto& [mode, label] : {std::pair{6, "和平"}, {4, "善恶"}}) {
    dispatchEvent(MAINUI_PKMODE_CHANGE, mode);
    EXPECT_THAT(texts(byKey("moShiBtn")), ElementsAre(label));
  }
}

TEST_F(Head, AMapThatImposesAModeOffersNoChoice) {
  command("level 80");
  goToMap(MapId::jialanTemple);
  // The click goes to the button itself, so a tap that missed or was caught by something above
  // can't pass for a refusal.
  dynamic_cast<ui::Button&>(*find(byKey("moShiBtn"))).click();
  pass(0.4);
  EXPECT_FALSE(sees(byPicture("#common/7_1.png")));
}

TEST_F(Head, BuffsAreCountedListedAndShownOnTheFigure) {
  silence();
  constexpr int stone = MainUIModel::healthStoneBuffId;
  say(m_role2_world_lv_info_toc{.exp_add = 35, .is_actived = true});
  // One buff ended five seconds ago and the other has no end time. With the world level they make
  // the three in the label, and the ended one shows 00:00:00.
  sayBuffs(
      {{.buff_id = stone, .end_time = static_cast<int>(GameGlobal.serverTime) - 5}, {.buff_id = 987654}});
  press("状态*3");
  EXPECT_TRUE(sees("35%"));
  EXPECT_EQ(count("永久"), 1) << "the world level alone: a buff that is over is not for ever";
  EXPECT_TRUE(sees("00:00:00"));
  EXPECT_TRUE(ElementsManager::getMyPlayer().buffs.hasId(stone));

  // The buffs came with a change of the role's attributes, but this removal comes from the map;
  // both must reach the same list and the figure.
  say(m_map_actor_change_toc{.actor_type = 1, .actor_id = myRole.role_id, .del_buffs = {stone}});
  EXPECT_TRUE(sees("状态*2"));
  EXPECT_FALSE(sees("00:00:00"));
  EXPECT_FALSE(ElementsManager::getMyPlayer().buffs.hasId(stone));
}

TEST_F(Head, SixLevelsAtOnceFillTheExperienceBarFourTimes) {
  silence();
  // A quarter of the experience that level 36 asks for, so the bar has to come to rest at 25.
  mainRole.level = 36, mainRole.exp = static_cast<double>(gameconfig::levelVO[36]->exp) / 4;
  dispatchEvent(ROLE_LEVEL_CHANGED, {.newValue = 36, .oldValue = 30, .oldExp = 0});
  dispatchEvent(ROLE_EXP_CHANGED, {.newValue = myRole.exp});
  int drops = 0;
  for (float before = 0, seconds = 0; seconds < 6; seconds += 0.1f) {
    pass(0.1);
    // std::exchange stores the new percentage and returns the one before, so a drop is counted
    // when the bar stands lower than a tenth of a second ago. Starting from 0, the first sample
    // can't count.
    drops += std::exchange(before, percentOf("#common/exp.png")) > percentOf("#common/exp.png");
  }
  EXPECT_EQ(drops, 4);
  EXPECT_EQ(percentOf("#common/exp.png"), 25);
}

TEST_F(Head, AtTheHighestLevelTheExperienceTextStaysCurrent) {
  silence();
  // The text shows a maximum of 0 at this level, yet the bar must be full and the text must still
  // follow the experience.
  mainRole.level = 999, mainRole.exp = 1234;
  dispatchEvent(ROLE_EXP_CHANGED, {.newValue = 1234});
  pass(1);
  EXPECT_TRUE(sees("(1234/0)100%"));
  EXPECT_EQ(percentOf("#common/exp.png"), 100);
}

}  // namespace
