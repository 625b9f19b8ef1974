/*
 * Plays the cycle of the stages: farm until the energy is full, fight the boss on a map of its
 * own, then return to the farm, one stage further after a win and on the same stage after a loss.
 * Some tests let the practice server play this out and wait for the outcome. Others reach the farm
 * first, then silence the server and say progress messages themselves, so that they can count
 * exactly what the client shows and sends. Lost lines, deaths and absences are placed between
 * these steps to see that farming resumes.
 */
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/idle/guajiSystem/guan_qia_reward_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/ranking.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "practice/skills/targets.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;

struct IdleStages : GameTest {
  static GuaJiSystemModel& stages() { return GuaJiSystemModel::getInstance(); }

  /// A strong character on the farming map of an early stage.
  void enterStage(int stage) {
    // A failed assertion in here ends only this function, and the calling test runs on.
    enter({.veteran = true});
    server().command(fmt::format("stage {}", stage));
    // The button is needed twice: from another town it leads only to the main city, and from there
    // to the farm.
    press(MainScreen::getGuaJiBtn());
    ASSERT_TRUE(until([] { return GameGlobal.map.mapId == 100001; })) << "from another town to the main city";
    pass(2);
    press(MainScreen::getGuaJiBtn());
    ASSERT_TRUE(until([] { return GameUtil::isGuaJiMap() && sees("自动闯关"); }));
    pass(1);
  }
  // Both conditions must hold together, since the round alone does not tell the farm from the map
  // of the boss. The long limit leaves room for a whole fight and the way back.
  bool farmsAt(int stage) {
    return until([=] { return GameUtil::isGuaJiMap() && stages().getRound() == stage; }, 90);
  }
};

TEST_F(IdleStages, FromTheReceptionistThroughWinsAndALossBackToTown) {
  enter({.level = 80});
  press(MainScreen::getGuaJiBtn());
  if (sees("并进入闯天关副本？")) press("前往");
  ASSERT_TRUE(comesToSee("确 定", 60));
  press("确 定");
  ASSERT_TRUE(farmsAt(1));
  pass(0.5);
  // Pressed too early on purpose: without full energy the button only gives a notice.
  press(byKey("fightBossBtn"));
  EXPECT_TRUE(sees("能量未满，请继续清怪！"));

  ASSERT_TRUE(until([] { return stages().isEnergyFull(); }, 90)) << "the character fights by itself";
  press(byKey("fightBossBtn"));
  // The warning about a weak attack depends on the character's strength, so it is answered only if
  // it appears.
  if (sees("最大攻击不足")) press(byKey("fightBtn"));
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap() && sees("闯天关副本"); }));
  ASSERT_TRUE(comesToSee("强化石", 90)) << "the drops lie where the boss fell";
  ASSERT_TRUE(farmsAt(2));
  EXPECT_TRUE(comesToSee("关卡效率提升", 3));
  EXPECT_FALSE(sees("闯天关副本"));

  server().command("stage 5");
  pass(4);
  press(byKey("fightBossBtn"));
  if (sees("最大攻击不足")) press(byKey("fightBtn"));
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }));
  // A loss keeps the stage, so the farm comes back at 5, not 6.
  server().command("lose-stage");
  ASSERT_TRUE(farmsAt(5)) << "the screen of the loss closes by itself";

  press(MainScreen::getGuaJiBtn());
  ASSERT_TRUE(until([] { return !GameUtil::isHangFbMap(); }));

  server().command("map 100003");
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == 100003; }));
  pass(2);
  press(MainScreen::getGuaJiBtn());
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId != 100003; }));
  EXPECT_FALSE(GameUtil::isHangFbMap()) << "from elsewhere the button leads to town";
  pass(1);
  EXPECT_FALSE(sees("自动闯关"));
}

TEST_F(IdleStages, TheSecondReceptionistLeadsThereToo) {
  enter({.veteran = true});  // in her town
  open(OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW, {.type = 1, .npcId = 120001007});
  press("确 定");
  EXPECT_TRUE(until([] { return GameUtil::isGuaJiMap(); }));
}

TEST_F(IdleStages, AutomaticAdvanceWinsABoxThatIsClaimedInTheRanking) {
  enterStage(4);
  press("自动闯关");
  // From stage 4 this takes two wins in a row, and the second, at stage 5, earns the box claimed
  // below.
  ASSERT_TRUE(farmsAt(6));
  // Switched off here, so that no further boss interrupts the visit to the ranking.
  press("自动中...");
  EXPECT_TRUE(GuanQiaRewardModel::getInstance().isNotice());
  pass(4);

  // A list of another ranking arrives first. With the requests for lists silenced, nothing
  // replaces it, and the window must still not show it as its own.
  say(m_ranking_list_toc{.rank_key = 101, .ranking_list = {{1, 7, {"别的榜", "1", "1"}}}});
  silence<m_ranking_list_tos>();
  open(OPEN_CLOSE_GUANQIA_RANK_VIEW);
  EXPECT_FALSE(sees("别的榜"));
  press(byPicture("#meirimubiao/box_two_1.png"), beside("第5关"));
  EXPECT_FALSE(GuanQiaRewardModel::getInstance().isNotice());
}

TEST_F(IdleStages, SwitchingAutomaticAdvanceOffStopsItsCountdownAndStartsNothing) {
  enterStage(4);
  press("自动闯关");
  pass(2);
  EXPECT_TRUE(sees("秒后进入挑战关卡"));
  press("自动中...");
  // Long enough for the countdown seen above to run out if it were still going.
  pass(10);
  EXPECT_TRUE(sent<m_auto_hang_checkpoint_start_tos>().empty());
}

TEST_F(IdleStages, AutomaticAdvanceSaysOnceWhatItWaitsForAndThenGoesOn) {
  enterStage(6);
  // One level below the 50 that the refusal names. The old level is kept to lift the obstacle
  // later.
  const int level = std::exchange(mainRole.level, 49);
  const auto refusals = [] { return count("等级不足50级"); };
  silence();
  // Nine kills of nine needed mean full energy, so each time this is said the automatic advance
  // tries again.
  const m_auto_hang_fb_process_toc full{.round = 6, .kill_num = 9, .need_num = 9};
  say(full);
  press("自动闯关");
  EXPECT_EQ(refusals(), 2) << "a notice, and a line at the button";
  // After four seconds the notice is gone and only the line at the button is left. The next
  // attempt must not add a notice, while a press by hand does.
  pass(4);
  say(full);
  EXPECT_EQ(refusals(), 1) << "the line stays for whoever looks later";
  press(byKey("fightBossBtn"));
  EXPECT_EQ(refusals(), 2) << "a touch is always answered";

  mainRole.level = level;
  pass(4);
  say(full);
  EXPECT_EQ(refusals(), 0);
  EXPECT_TRUE(comesToSee("秒后进入挑战关卡", 3));
}

TEST_F(IdleStages, AutomaticAdvanceHasTheBagRecycledBeforeItAsksForRoom) {
  enterStage(6);
  silence();
  int recycled = 0;
  const auto listening = MAKE_ROOM_IN_BAG.listen([&] { ++recycled; });
  const m_auto_hang_fb_process_toc full{.round = 6, .kill_num = 9, .need_num = 9};
  press("自动闯关");
  // With only two cells the bag has no room for the drops of a boss.
  say(m_goods_bag_content_toc{{.grid_number = 2}});
  // Each attempt asks for recycling first. After the first there is one text, the line at the
  // button; the second adds the notice, which makes two.
  for (const int tries : {1, 2}) {
    say(full);
    EXPECT_EQ(recycled, tries);
    EXPECT_EQ(count("背包空间不足"), tries) << "a line at the button, and later a notice";
  }
}

TEST_F(IdleStages, TheRecyclingWindowDoesNotFollowWhoHasLeftTheFarm) {
  enterStage(6);
  // Only the progress messages are silenced, because the server must still answer when the
  // character leaves the farm.
  silence<m_auto_hang_fb_process_toc>();
  press("自动闯关");
  say(m_goods_bag_content_toc{{.grid_number = 2}});
  for (int tries = 0; tries < 2; ++tries)
    say(m_auto_hang_fb_process_toc{.round = 6, .kill_num = 9, .need_num = 9});
  player::tapAgain({640, 330});
  press(MainScreen::getGuaJiBtn());
  ASSERT_TRUE(until([] { return !GameUtil::isHangFbMap(); }));
  // Time for a recycling window that was already on its way to appear after all.
  pass(6);
  EXPECT_FALSE(sees("回收装备"));
}

TEST_F(IdleStages, AutomaticAdvanceExplainsAWeakAttackOnceForEachStage) {
  enterStage(4);
  silence();
  // The character and each hero are set to zero, so that nobody's attack can suffice for the
  // stage.
  mainRole.max_attack = 0;
  for (auto& [seq, hero] : HeroList::getInstance().hero_list) hero.fight.max_attack = 0;
  const auto explained = [] { return sees("最大攻击不足"); };
  const auto fill = [this](int stage) {
    say(m_auto_hang_fb_process_toc{.round = stage, .kill_num = 9, .need_num = 9});
  };
  fill(4);
  press("自动闯关");
  EXPECT_TRUE(explained());
  close(OPEN_CLOSE_CHECKPOINT_TIP_VIEW);
  // The same stage again: already explained, so the automatic advance keeps quiet. A press by hand
  // explains it anew, and so does the move to stage 5.
  fill(4);
  pass(8);
  EXPECT_FALSE(explained());
  press(byKey("fightBossBtn"));
  EXPECT_TRUE(explained());
  close(OPEN_CLOSE_CHECKPOINT_TIP_VIEW);
  fill(5);
  EXPECT_TRUE(until(explained, 3));
  EXPECT_TRUE(sent<m_auto_hang_checkpoint_start_tos>().empty());
}

TEST_F(IdleStages, WhereAutomaticAdvanceEndsItSaysSo) {
  enterStage(43);
  press("自动闯关");
  // The boss of this stage is still entered. The message that the advance has stopped comes there,
  // not instead of the fight.
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }, 15));
  EXPECT_TRUE(comesToSee("自动闯关已停止，可再次开启", 3));
}

TEST_F(IdleStages, FallingToTheBossLeadsBackToFighting) {
  enterStage(4);
  press(byKey("fightBossBtn"));
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }));
  practice::Monster& boss = onServer().map->monsters.front();
  // With one point of health left, the loop ends at the first hit that does damage.
  onServer().role().fight.hp = 1;
  while (onServer().role().fight.hp > 0) practice::hurtPlayer(*onServer().map, boss, onServer());
  pass(1);
  ASSERT_TRUE(farmsAt(4));
  // Kills prove that the character fights again and does not merely stand on the farm.
  EXPECT_TRUE(until([] { return stages().getKillNum() > 1; }, 40));
}

TEST_F(IdleStages, WhoFallsOnAFarmBeginsAgain) {
  enterStage(4);
  server().command("die");
  // Life is checked on both sides: health on the server here, and the client's own flag below.
  EXPECT_TRUE(until([this] { return GameUtil::isGuaJiMap() && onServer().role().fight.hp > 0; }, 10));
  pass(3);
  EXPECT_FALSE(ElementsManager::getMyPlayer().isDead);
  EXPECT_TRUE(until([] { return stages().getKillNum() > 1; }, 40));

  server().command("die");
  server().command("cut");
  ASSERT_TRUE(comesToSee("重连"));
  press("重连");
  pass(2);
  // The map is tested first because the character may be on none while the line is being restored.
  EXPECT_TRUE(until([this] { return onServer().map && onServer().role().fight.hp > 0; }, 15));
}

TEST_F(IdleStages, WhatWaitsForTheWayOutBeginsOnArrivalAlsoOverASlowLine) {
  enterStage(4);
  server().command("slow 1500");
  int beganOn = 0;
  // Records the map at the moment of the call. Had it come too early, while the farm was still
  // loaded, the id would differ from that of the main city.
  MissionModel::getInstance().setReturnCityCallBack([&] { beganOn = GameGlobal.map.mapId; });
  ProtoManager::send(m_auto_hang_fb_quit_tos{});
  ASSERT_TRUE(until([&] { return beganOn != 0; }, 15));
  EXPECT_EQ(beganOn, 100001);
}

TEST_F(IdleStages, TheScreenOfALossComesBackWithTheLine) {
  enterStage(4);
  press(byKey("fightBossBtn"));
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }));
  // No time passes between death and cut, so the client has no chance to show the loss before the
  // line goes.
  server().command("die");
  server().command("cut");
  pass(3);
  if (sees("重连")) press("重连");
  EXPECT_TRUE(farmsAt(4));
}

TEST_F(IdleStages, TheWayOutIsOpenBelowTheLevelOfTheButton) {
  enter({.level = 45});
  // The request enters the farm without the button, which is then used only to leave.
  ProtoManager::send(m_auto_hang_fb_enter_tos{1});
  ASSERT_TRUE(farmsAt(1));
  pass(2);
  press(MainScreen::getGuaJiBtn());
  EXPECT_TRUE(until([] { return !GameUtil::isHangFbMap(); }));
}

TEST_F(IdleStages, AutomaticAdvanceGoesOnOnceTheAttackSuffices) {
  enterStage(4);
  silence();
  const int attack = std::exchange(mainRole.max_attack, 0);
  std::map<int, int> ofHeroes;
  for (auto& [seq, hero] : HeroList::getInstance().hero_list)
    ofHeroes[seq] = std::exchange(hero.fight.max_attack, 0);
  const m_auto_hang_fb_process_toc full{.round = 4, .kill_num = 9, .need_num = 9};
  say(full);
  press("自动闯关");
  ASSERT_TRUE(sees("最大攻击不足"));
  mainRole.max_attack = attack;
  for (auto& [seq, hero] : HeroList::getInstance().hero_list) hero.fight.max_attack = ofHeroes[seq];
  // The stage is the one already explained, and this must not hold up the advance now that the
  // attack is back.
  say(full);
  EXPECT_FALSE(sees("最大攻击不足"));
  EXPECT_TRUE(comesToSee("秒后进入挑战关卡", 3));
}

TEST_F(IdleStages, ALoginAfterAnAbsenceShowsItsYieldAndGoesOnFarming) {
  enterStage(4);
  press(byKey("fightBossBtn"));
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }));
  server().command("cut");
  // The server needs a moment to notice the lost line, so that the two hours that follow count as
  // absence.
  server().poll(0.1);
  server().command("skip 7200");
  pass(3);
  if (sees("重连")) press("重连");
  pass(6);
  // The seconds are left out, since reconnecting adds a few to the two hours.
  EXPECT_TRUE(sees("离线时间: 02:00:"));
  EXPECT_FALSE(sees("闯天关副本"));
  touch({100, 400});
  ASSERT_TRUE(farmsAt(4));
  EXPECT_TRUE(until([] { return stages().getKillNum() > 1; }, 40));
  press(MainScreen::getGuaJiBtn());
  EXPECT_TRUE(until([] { return !GameUtil::isHangFbMap(); }));
}

TEST_F(IdleStages, AutomaticAdvanceOutlivesALineThatIsLostInABosssLastSeconds) {
  enterStage(4);
  press("自动闯关");
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }, 30));
  server().command("skip 178");
  server().command("cut");
  server().poll(0.1);
  // Only the server is run here, so the fight ends while the client knows nothing of it. The win
  // must still count: the farm resumes at 5, with the advance switched on.
  server().poll(10);
  if (comesToSee("重连", 8)) press("重连");
  ASSERT_TRUE(farmsAt(5));
  EXPECT_TRUE(sees("自动中..."));
}

TEST_F(IdleStages, WhatAFullBagCannotTakeFromAStageBossComesByMail) {
  enterStage(4);
  const auto letters = [] { return SocialModel::getInstance().getSimpleMailList().size(); };
  // Taken before the fight, as the mailbox need not be empty.
  const auto before = letters();
  press(byKey("fightBossBtn"));
  ASSERT_TRUE(until([] { return GameUtil::isGuanQiaMap(); }));
  const practice::Things sword = {practice::item(1011012)};
  while (practice::hasRoom(onServer(), sword)) practice::give(onServer(), sword);
  ASSERT_TRUE(farmsAt(5));
  EXPECT_GT(letters(), before);
}

TEST_F(IdleStages, DropsThatNobodyPicksUpDoNotPileUp) {
  enterStage(12);
  pass(120);
  // Two minutes of kills leave far more behind than this, unless old drops are cleared away.
  EXPECT_LT(onServer().map->drops.size(), 8);
}

TEST_F(IdleStages, ADropShowGivesWayToTheNext) {
  enterStage(4);
  silence();
  int ends = 0;
  const Subscription counting = Dispatcher::addEventListener(DROPS_PICK_EFF_PLAY_END, [&] { ++ends; });
  // The second show starts half a second into the first. It replaces it, so the name stands there
  // once, and only one end is announced for the two.
  for (int show = 0; show < 2; ++show) {
    Dispatcher::dispatchEvent(MONSTER_DEAD, {.data = m_monster_dead_toc{}, .place = Vec2{500, 400}});
    Dispatcher::dispatchEvent(DROPS_PICK_EFF, {GoodsModel(1011012), GoodsModel(1110041)});
    pass(0.5);
  }
  EXPECT_EQ(count("天罡战刃"), 1);
  pass(3);
  EXPECT_EQ(ends, 1);
}

TEST_F(IdleStages, TheBarOfTheBoxesShowsOnlyWhatIsKnown) {
  enter({.silent = true});
  const std::vector<p_reward> five = {{5}, {10}, {15}, {20}, {25}};
  // With boxes up to 25, stage 12 gives 12/25 = 48 percent and stage 3 gives 12. With only the
  // first two boxes known, stage 12 stops at 40, the place of box 10, and does not run on to the
  // full bar. Without boxes the bar is empty.
  const struct {
    int stage;
    std::vector<p_reward> boxes;
    float percent;
  } cases[] = {{12, five, 48}, {3, five, 12}, {25, five, 100}, {12, {}, 0}, {12, {{5}, {10}}, 40}};
  for (const auto& [stage, boxes, percent] : cases) {
    say(m_auto_hang_checkpoint_info_toc{stage, boxes});
    EXPECT_FLOAT_EQ(GuanQiaRewardModel::getInstance().percent(), percent) << stage << ", " << boxes.size();
  }
}

TEST_F(IdleStages, TheYieldOfAnAbsenceIsShownOnceAndClaimedOnce) {
  enter({.level = 60, .boundSilver = 0});
  // Two absences of one hour are reported one after the other. They must merge into one window of
  // two hours, not stack up.
  server().command("absent 1");
  server().command("absent 1");
  pass(2);
  EXPECT_EQ(count("离线挂机收益"), 1);
  EXPECT_TRUE(sees("离线时间: 02:00:00"));
  press("单倍领取");
  press("取消");
  press("单倍领取");
  EXPECT_FALSE(sees("离线挂机收益"));
  // One silver for each second: two hours give 7200, and the third hour below brings the sum to
  // 10800.
  EXPECT_EQ(myRole.silver_bind, 7200);
  EXPECT_EQ(sent<m_auto_hang_reward_fetch_tos>().size(), 1);
  ASSERT_TRUE(comesToSee("获得装备"));
  press("装备", beside("获得装备"));

  server().command("absent 1");
  ASSERT_TRUE(comesToSee("离线挂机收益"));
  touch({100, 400});
  EXPECT_EQ(myRole.silver_bind, 10800) << "closing claims";
}

TEST_F(IdleStages, FarmingGoesOnAfterASilentLineWithoutThePlayer) {
  enterStage(4);
  server().command("stall");
  // The silence lasts long enough for the client to give up the line and ask. Nobody presses the
  // button, so once the server behaves it must reconnect by itself.
  pass(300);
  EXPECT_TRUE(sees("重连")) << "whoever is there is asked";
  server().command("behave");
  pass(30);
  EXPECT_FALSE(sees("重连"));
  // Counted from the server's record of the character, found by id on each call, so the figure
  // does not rest on what the client displays.
  const auto kills = [this] {
    return practice::total(*server().characters.find(myRole.role_id), practice::Deeds::killed);
  };
  const auto before = kills();
  pass(60);
  EXPECT_GT(kills(), before);
}

}  // namespace
