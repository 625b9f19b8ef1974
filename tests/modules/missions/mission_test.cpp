// The store, the replies, the dialogue and the tracker, with the test speaking for the server.
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/device_memory.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/hero2_notice.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/newcomer_skip.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"

namespace missionTests {
namespace {

// A woman of level 60 whose practice server is mute, so that replies come from the test through
// say() and nothing else interferes. Tests that need real journeys or fights call silence(false)
// first.
struct Missions : InWorld {
  Missions() : InWorld({.level = 60, .sex = 2}) { silence(); }

  static MissionModel& model() { return MissionModel::getInstance(); }
  void talkTo(int npcId) { open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npcId}); }
  static bool arrowShows() { return sees(byPicture("ui/13_1.png")); }
  static bool isOnItsWay() { return ElementsManager::getMyPlayer().isWalkOrRun(); }

  // The server must speak for the journey and is muted again afterwards. A failing ASSERT here
  // leaves this method only; the calling test runs on.
  void goIdle() {
    silence(false);
    travelTo(*this, 980000);
    silence();
    ASSERT_TRUE(MissionModel::isInGuaJiMap());
  }
};

TEST_F(Missions, AFullListReplacesTheStoreAndKeepsOneMainMission) {
  say(listOf({record(200201, STATUS_INDO), record(10000233, STATUS_ACCEPT)}));
  // Of the two main missions the later one, 100003, stays; id 5 is dropped, and 200201 from the
  // first list is gone. The main mission comes first in the result although it was sent last.
  say(listOf(
      {record(200301, STATUS_INDO), record(100002, STATUS_INDO), {.id = 5}, record(100003, STATUS_INDO)}));
  const auto all = model().getListMission();
  ASSERT_EQ(all.size(), 2u);
  EXPECT_EQ(all[0]->id, 100003);
  EXPECT_EQ(all[1]->id, 200301);
  EXPECT_EQ(model().getNpcMissionStatus(10000233), 0);

  // A reply with an error code carries an empty list too, yet it must not empty the store.
  say(m_mission_list_toc{.code = 1});
  EXPECT_TRUE(sees("系统异常"));
  EXPECT_EQ(model().getListMission().size(), 2u);
}

TEST_F(Missions, AnNpcShowsItsMostUrgentMission) {
  constexpr int smith = 10000215;
  say(listOf({record(200201, STATUS_INDO), record(200301, STATUS_ACCEPT)}));
  EXPECT_EQ(model().getNpcMissionStatus(smith), STATUS_ACCEPT);
  // One NPC has a part in both missions. A mission to accept outranks one in progress, and a
  // finished one outranks both. The removal afterwards also names id 7, which the store does not
  // hold and which must do no harm.
  say(m_mission_update_toc{.update_mission_list = {record(200201, STATUS_FINISH)}});
  EXPECT_EQ(model().getNpcMissionStatus(smith), STATUS_FINISH);
  say(m_mission_update_toc{.del_mission_list = {200201, 200301, 7}});
  EXPECT_EQ(model().getNpcMissionStatus(smith), 0);
}

TEST_F(Missions, RowsSayWhatToDo) {
  const std::pair<p_mission_info, const char*> cases[] = {
      {record(100001, STATUS_ACCEPT), "主线·寻找 村长枫伯"},
      {record(100001, STATUS_FINISH), "主线·回复 村长枫伯"},
      {record(100030, STATUS_INDO, 3), "击杀随机怪物(3/20)"},
      {record(100022, STATUS_INDO, 1), "穿戴2件30级装备(1/2)"},
      {record(100044, STATUS_INDO), "击杀龙穴一层BOSS(0/1)"},
      {record(100052, STATUS_INDO), "升到80级"},
      {record(100020, STATUS_INDO), "挑战第1关的首领"},
      {record(10000147, STATUS_INDO), "支线·挑战"},
      {record(100012, STATUS_CANBUY), "(可买)"},
  };
  // Each list replaces the one before, so a text can come only from the mission of its own round.
  // The counters take the number done from record() and the number needed from the table: 3 done
  // of 20 gives (3/20).
  for (const auto& [mission, text] : cases) {
    say(listOf({mission}));
    EXPECT_TRUE(sees(text)) << text;
  }
}

TEST_F(Missions, TheMainMissionSetsTheGuideAndItsRowOpensTheWindow) {
  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  const Heard forge(EventType::OPEN_CLOSE_DUANZAO_VIEW);
  say(listOf({record(100012, STATUS_INDO)}));
  EXPECT_TRUE(guide.isGuideEquipReplace);
  // The next main mission has to lower the flag of the one before as well as raise its own, which
  // is why both are checked together below.
  say(listOf({record(100016, STATUS_INDO)}));
  say(m_mission_listener_toc{.mission_id = 100016, .listener = {.type = 90, .value = 5, .need_num = 5}});
  EXPECT_TRUE(guide.isGuideZhuLing && !guide.isGuideEquipReplace);
  EXPECT_EQ(guide.guideNeedValue, 5);
  press("升级注灵(0/5)");
  EXPECT_EQ(forge.at(0).index, 2);
}

TEST_F(Missions, TheAcceptReplyAloneMovesTheMissionOnAndARefusalSaysWhy) {
  say(listOf({record(100004, STATUS_ACCEPT)}));
  for (int tap = 1; tap <= 2; ++tap)
    Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = 100003002});
  ASSERT_EQ(sent<m_mission_do_tos>().size(), 1u) << "two quick taps on the NPC are one request";
  EXPECT_EQ(sent<m_mission_do_tos>().at(0).id, 100004) << "only a chain's first mission has a dialogue";
  // A refusal fills code_data into its text, here 67 as the level needed, and leaves the mission
  // as it was.
  say(m_mission_do_toc{.id = 100004, .code = 471002, .code_data = {67}});
  EXPECT_TRUE(sees("67级开启任务"));
  EXPECT_EQ(model().getMainMission()->current_status, STATUS_ACCEPT);

  // With the accept reply the mission passes from the NPC who gave it to the one who ends it: the
  // link now leads to 100003005, and the first NPC has no status any more.
  say(m_mission_do_toc{.id = 100004, .current_status = STATUS_FINISH, .pre_status = STATUS_ACCEPT});
  EXPECT_TRUE(sees("回复"));
  EXPECT_EQ(model().getMainMission()->follow_link_param.target, 100003005);
  EXPECT_EQ(model().getNpcMissionStatus(100003002), 0);
  EXPECT_EQ(model().getNpcMissionStatus(100003005), STATUS_FINISH);
}

TEST_F(Missions, OnlyAnUnfinishedKillCountSwitchesFightingOn) {
  // The count is full at 3, so it must not start a fight; with 2 done there is something left to
  // kill. The listener is borrowed from the record of 100006.
  say(m_mission_listener_toc{.mission_id = 1, .listener = record(100006, STATUS_INDO, 3).listener_list[0]});
  EXPECT_FALSE(BattleModule::isAutoFight);
  say(m_mission_listener_toc{.mission_id = 1, .listener = record(100006, STATUS_INDO, 2).listener_list[0]});
  EXPECT_TRUE(BattleModule::isAutoFight);
}

TEST_F(Missions, AKillCountTurnsNobodyRoundNorUndoesWhatHeHasSwitchedOff) {
  MyPlayer& me = ElementsManager::getMyPlayer();
  // Reports one more kill with the count still unfinished and tells whether automatic fighting is
  // on afterwards.
  const auto countKill = [this] {
    say(m_mission_listener_toc{.mission_id = 1, .listener = record(100006, STATUS_INDO, 2).listener_list[0]});
    return BattleModule::isAutoFight;
  };
  say(listOf({record(100003, STATUS_FINISH)}));
  press("回复");
  ASSERT_TRUE(until(isOnItsWay, 1));
  // While he walks to the NPC the count must neither start a fight nor stop the walk. Once
  // resumeNormal() has ended the walk, the same message does start one.
  EXPECT_FALSE(countKill());
  EXPECT_TRUE(isOnItsWay());
  me.resumeNormal();
  EXPECT_TRUE(countKill());

  // Here the player himself switches the fight off, and later counts have to respect that even
  // when he stands idle. The event with false, further down, lifts this again.
  press(byKey("autoFightBtn"));
  me.resumeNormal();
  EXPECT_FALSE(countKill());
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  EXPECT_TRUE(countKill()) << "on the next map";
}

TEST_F(Missions, TheDialoguePressesItselfOnceUnlessItIsClosed) {
  say(listOf({record(100003, STATUS_FINISH)}));
  EXPECT_EQ(model().getMainMission()->rewardArray().at(0).item, 10210012) << "a woman's clothes";
  talkTo(100003002);
  press(byKey("closeBtn"));
  // Longer than the dialogue waits before it presses its own button, so a timer that outlived the
  // closed window would show up as a request.
  pass(6);
  EXPECT_TRUE(sent<m_mission_do_tos>().empty());

  talkTo(100003002);
  // Opening it twice must leave one dialogue with one timer: one button now and one request after
  // six seconds.
  talkTo(100003002);
  EXPECT_EQ(count("领取奖励"), 1);
  pass(6);
  EXPECT_EQ(sent<m_mission_do_tos>().size(), 1u);
  EXPECT_FALSE(sees("领取奖励"));
}

TEST_F(Missions, AFinishedMainMissionIsSelectedAfterAMinuteAndBringsItsTabBack) {
  // Puts the team tab in front, so that seeing the mission row afterwards proves that the finished
  // mission has brought its own tab back.
  press("组\n队");
  say(listOf({record(100003, STATUS_FINISH)}));
  EXPECT_TRUE(sees("回复") && arrowShows());
  // Two checks enclose the minute: nothing after 58 seconds, the walk under way after 61.
  pass(58);
  EXPECT_FALSE(isOnItsWay());
  pass(3);
  EXPECT_TRUE(isOnItsWay());
}

TEST_F(Missions, TheIdleArrowSelectsOnlyWithTheDevicesSwitch) {
  say(listOf({record(100003, STATUS_ACCEPT)}));
  pass(10);
  EXPECT_TRUE(arrowShows());
  EXPECT_FALSE(isOnItsWay());
  Dispatcher::dispatchEvent(EventType::REMAIN_ROCKET_GUIDE_TIME);
  EXPECT_FALSE(arrowShows());

  // Without this switch the arrow merely points at the row. With it, the event below is followed
  // by a walk within four seconds, whatever its name suggests.
  GameUtil::setAutoRunMainMission(true);
  Dispatcher::dispatchEvent(EventType::STOP_AUTO_AUTO_RUN_MAIN_MISSION);
  EXPECT_TRUE(until(isOnItsWay, 4));
}

TEST_F(Missions, AfterABossTheFightGoesOnUntilNoDropIsLeft) {
  for (const int boss : {100026, 100057}) {
    // Made anew for each boss, so that it counts the raisings of this round alone. Exactly one may
    // switch the fight on.
    const Heard fights(EventType::TO_AUTO_FIGHT);
    say(m_mission_update_toc{.update_mission_list = {record(boss, STATUS_FINISH, 1)}});
    EXPECT_FALSE(isOnItsWay()) << boss;
    // The walk to the NPC comes after a delay, not with the message, which leaves time for the
    // drops. Three seconds later the fight must still be off.
    ASSERT_TRUE(until(isOnItsWay, 5)) << boss;
    EXPECT_EQ(std::ranges::count(fights, true), 1);
    pass(3);
    EXPECT_FALSE(BattleModule::isAutoFight);
    ElementsManager::getMyPlayer().resumeNormal();
  }
  say(listOf({record(100057, STATUS_FINISH)}));
  // A change of map during that delay calls the walk off.
  Dispatcher::dispatchEvent(EventType::CHANGED_MAP);
  pass(1);
  EXPECT_FALSE(isOnItsWay()) << "he has gone elsewhere by himself";
}

TEST_F(Missions, AMissionTakesNobodyOutOfWhatHeDoes) {
  constexpr int mine = 900001, nearbyDuel = 710001, tomb = 10533, lair = 901004;
  // Starts an automatic fight, then reports a main mission ready to accept, and tells whether the
  // mission has ended the fight within half a second.
  const auto leavesByLevelUp = [this] {
    Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
    say(m_mission_update_toc{.update_mission_list = {record(100003, STATUS_ACCEPT)}});
    pass(0.5);
    return !BattleModule::isAutoFight;
  };
  const auto moveOn = [this](int mapId) {
    silence(false);
    travelTo(*this, mapId);
    silence();
  };
  moveOn(100001);
  // The counterpart for the cases below: in the open nothing holds him, so the mission does take
  // him away. Without it the later refusals would prove nothing.
  EXPECT_TRUE(leavesByLevelUp());
  const auto panel = ui::addChild(LayerManager::uiLayer, make<Node>());
  replaceTracker(*panel);
  EXPECT_FALSE(leavesByLevelUp()) << "he takes part in something";
  panel->removeFromParent();
  DealModel::getInstance().partner = 5;
  EXPECT_FALSE(leavesByLevelUp()) << "he trades";
  // Trade and panel are each undone before the next case, otherwise the earlier reason would go on
  // holding him and hide a failure of the later one.
  DealModel::getInstance().partner.reset();
  moveOn(mine);
  EXPECT_FALSE(leavesByLevelUp()) << "he mines";
  for (const int place : {tomb, lair}) {
    moveOn(place);
    EXPECT_FALSE(leavesByLevelUp()) << "he has come here to fight";
  }
  moveOn(nearbyDuel);
  // Besides staying in the fight he must not be told that the place cannot be reached, which would
  // show that a walk had been tried.
  EXPECT_FALSE(leavesByLevelUp() || sees("该点不能通过寻路直接到达")) << "he has an opponent";
}

TEST_F(Missions, InTheMineAKillMissionLeadsBackToItsNpcAndOn) {
  constexpr int kills = 90000021, next = 90000022;
  silence(false);
  travelTo(*this, 900001, {28, 42});
  practice::startMission(onServer(), kills);
  // Accepts the mission by asking the server directly, without a dialogue. From there the client
  // has to do the kills, walk back and go on to the next mission by itself, within 180 seconds.
  onServer().ask(m_mission_do_tos{kills});
  EXPECT_TRUE(until([] { return model().getMainMission()->id == next; }, 180)) << texts().front();
}

TEST_F(Missions, TheCountdownTeleportsOnlyToWhereThisMissionLeads) {
  const auto finishFarAway = [this] {
    say(m_mission_update_toc{.update_mission_list = {record(90000019, STATUS_FINISH)}});
    EXPECT_TRUE(sees("路途遥远，免费传送，7秒后自动点击"));
  };
  finishFarAway();
  pass(6.2);
  // Closed after 6.2 of the 7 seconds. With two more, 8.2 have passed, so a countdown that went on
  // unseen would have sent its request.
  press(byPicture("#common/tipsClose.png"));
  pass(2);
  EXPECT_TRUE(sent<m_map_transfer_tos>().empty());

  // Nothing runs under the newcomer's lock, so the target of the walk before must not serve.
  say(m_newcomer_skip_toc{.status = 0});
  finishFarAway();
  pass(8);
  EXPECT_TRUE(sent<m_map_transfer_tos>().empty());

  // Ends the newcomer's lock, so the same mission now does lead to a transfer once the seven
  // seconds are over.
  say(m_newcomer_skip_toc{.status = 1});
  ElementsManager::getMyPlayer().changePosition(39, 19);
  finishFarAway();
  pass(7.1);
  EXPECT_EQ(sent<m_map_transfer_tos>().at(0).mapid, 900001);
  EXPECT_FALSE(sees("路途遥远"));
}

TEST_F(Missions, TheCountdownEndsAtTheNpcAndInAnInstance) {
  const std::function<void()> endings[] = {
      [this] { talkTo(gameconfig::mission[90000019]->completeNpcId); },
      [this] {
        // This ending stands last because it leaves the server speaking and the player inside the
        // instance.
        silence(false);
        travelTo(*this, 800003);
      },
  };
  for (const auto& end : endings) {
    say(m_mission_update_toc{.update_mission_list = {record(90000019, STATUS_FINISH)}});
    end();
    EXPECT_FALSE(sees("路途遥远"));
  }
}

TEST_F(Missions, ARowLeadsOutOfAnAutomaticFightToItsNpc) {
  silence(false);
  travelTo(*this, 100003, {32, 62});
  practice::startMission(onServer(), 100001);
  // No monster may die, so the fight cannot end by itself and the row has to pull him out of it.
  for (practice::Monster& foe : onServer().map->monsters) foe.info.hp = foe.info.max_hp = 1e9;
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  ASSERT_TRUE(until([&] { return !sent<m_fight_attack_tos>().empty(); }));
  press("主线·寻找");
  EXPECT_TRUE(comesToSee("接受任务", 30));
}

TEST_F(Missions, TheRouteMenuPressesItselfOnlyWhileItIsSeenAndNeeded) {
  // Says what happens while the menu is open and whether it may still teleport: not when the
  // mission is finished, not when the bag covers the menu, but yes when the count has merely moved
  // on.
  const std::pair<std::function<void()>, bool> cases[] = {
      {[this] { say(listOf({record(200201, STATUS_FINISH)})); }, false},
      {[this] { open(EventType::OPEN_CLOSE_BAG_VIEW); }, false},
      {[this] { say(listOf({record(200201, STATUS_INDO, 1)})); }, true},
  };
  for (const auto& [meanwhile, teleports] : cases) {
    close(EventType::OPEN_CLOSE_BAG_VIEW);
    say(listOf({record(200201, STATUS_INDO)}));
    Dispatcher::dispatchEvent(EventType::SHOW_GET_EQUIP_WAYS, 200201);
    meanwhile();
    // Requests from the preparations do not count; only what goes out during the next 21 seconds
    // decides.
    forgetSent();
    pass(21);
    EXPECT_EQ(!sent<m_map_transfer_tos>().empty(), teleports);
  }
}

TEST_F(Missions, AnotherRoleFindsNoGuideRaised) {
  say(listOf({record(100012, STATUS_INDO)}));
  renewStores();
  EXPECT_FALSE(PlayerGuideModule::getInstance().isInGuideMission());
}

TEST_F(Missions, TheTrackerFoldsAndGivesWayToOtherPanels) {
  press(byKey("collapseBtn"));
  pass(0.3);
  EXPECT_FALSE(sees("主线·"));
  press(byKey("expandBtn"));
  pass(0.3);
  EXPECT_TRUE(sees("主线·"));

  silence(false);
  // Adds an empty panel that takes the tracker's place for as long as it exists.
  const auto newPanel = [] {
    const Ref<> panel = ui::addChild(*LayerManager::uiLayer, ui::newNode());
    replaceTracker(*panel);
    return panel;
  };
  const Ref<> first = newPanel(), second = newPanel();
  travelTo(*this, 100001);
  // One panel is still there, so the tracker stays away, even after the change of map in between.
  // It returns when the second one goes, but not inside an instance, as the last case shows.
  ui::removeSelf(first);
  EXPECT_FALSE(sees("主线·"));
  ui::removeSelf(second);
  EXPECT_TRUE(sees("主线·"));
  const Ref<> inInstance = newPanel();
  travelTo(*this, 800003);
  ui::removeSelf(inInstance);
  EXPECT_FALSE(sees("主线·"));
}

TEST_F(Missions, AMembersMenuDependsOnWhoLeads) {
  const Heard kicked(EventType::REQUEST_TEAM_KICK);
  // The same two members each time with the lead changing hands, since the leader's menu offers to
  // kick and the other's does not. The markup in the name has to appear as plain text, or press()
  // would not find it.
  const auto team = [](bool iLead) {
    SocialModel::getInstance().updateTeamMemberList(
        {{.role_id = myRole.role_id, .is_leader = iLead, .role_name = "我自己"},
         {.role_id = 77, .is_leader = !iLead, .role_name = "<b>沈"}});
  };
  press("组\n队");
  EXPECT_TRUE(sees("附近队伍") && sees("创建队伍"));
  team(true);
  press("我自己");
  EXPECT_TRUE(sees("解散队伍"));
  press("<b>沈");
  press("踢出队伍");
  EXPECT_EQ(kicked.at(0), 77);
  team(false);
  press("<b>沈");
  EXPECT_TRUE(sees("退出队伍") && !sees("踢出队伍"));
}

TEST_F(Missions, AWindowThatIsOpenedFromTheTrackerDoesNotComeUpByItselfToo) {
  constexpr int wearBetter = 200201;
  say(listOf({record(100015, STATUS_INDO), record(wearBetter, STATUS_INDO)}));
  const Heard opened(EventType::OPEN_CLOSE_DUANZAO_VIEW);
  MissionController::autoFindTarget();
  // The row is pressed while the automatic run is still waiting to open the same window. That
  // press must use up the run: five seconds later there is still one opening.
  press("强化装备");
  ASSERT_EQ(opened.size(), 1u);
  PanelManager::clearView();
  pass(5);
  EXPECT_EQ(opened.size(), 1u);

  MissionController::autoFindTarget();
  say(m_mission_update_toc{.update_mission_list = {record(wearBetter, STATUS_FINISH)}});
  pass(5);
  EXPECT_EQ(opened.size(), 2u) << "another mission that runs on by itself takes its window away";
}

TEST_F(Missions, ItsQuestionWaitsForAFreeScreenAndFollowsNobodyElsewhere) {
  constexpr int lair = 800003;
  const char* question = "是否前往闯天关接待员处";
  // Reports the mission while the bag covers the screen and checks that its question holds back
  // for five seconds. The bag is left open for the caller to close.
  const auto goesOnUnderTheBag = [this](const p_mission_info& mission, const char* question) {
    open(EventType::OPEN_CLOSE_BAG_VIEW);
    say(m_mission_update_toc{.update_mission_list = {mission}});
    pass(5);
    EXPECT_FALSE(sees(question));
  };
  goesOnUnderTheBag(record(100041, STATUS_INDO), question);
  close(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_TRUE(comesToSee(question, 5));
  press("取消");

  goesOnUnderTheBag(record(100041, STATUS_INDO), question);
  silence(false);
  // He leaves the map while the question is waiting, so closing the bag must not bring it up any
  // more.
  travelTo(*this, lair);
  close(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_FALSE(comesToSee(question, 5));

  goIdle();
  goesOnUnderTheBag(record(100022, STATUS_FINISH, 2), "退出挂机地图");
  close(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_TRUE(comesToSee("退出挂机地图", 5));
}

TEST_F(Missions, InTheIdleMapTheCardShowsTheTaskAndAWalkWaitsForTheWayOut) {
  goIdle();
  press("自动闯关");  // its arrow comes before the card's
  say(listOf({record(100019, STATUS_INDO, 12)}));
  EXPECT_TRUE(sees("击败闯天关怪物") && sees("12/30"));

  // Finishing the count makes the card's arrow select by itself after some five seconds. In the
  // idle map that only brings out the icons with the way out; the walk has to wait.
  const Heard icons(EventType::GUIDE_ONCLICK_MAINACTIVITY_BTN);
  say(listOf({record(100019, STATUS_FINISH, 30)}));
  EXPECT_TRUE(sees("30/30(完成)"));
  pass(5.5);
  ASSERT_EQ(icons.size(), 1u);
  EXPECT_TRUE(icons[0].out);
  EXPECT_FALSE(isOnItsWay());

  // The journey out needs the server's answers. Confirming starts no walk yet; it begins after the
  // button has taken him out of the idle map.
  silence(false);
  press("确 定");
  EXPECT_FALSE(arrowShows());
  press(MainScreen::getGuaJiBtn());
  EXPECT_TRUE(until(isOnItsWay, 5));
  EXPECT_FALSE(sees("30/30(完成)"));
}

TEST_F(Missions, AWalkThatWasCalledOffInTheIdleMapIsForgotten) {
  // Two ways to leave after the question was closed: by the button, or by confirming a second
  // question and then being sent to another map. In neither case may the old walk come back.
  const std::function<void()> waysOut[] = {
      [this] { press(MainScreen::getGuaJiBtn()); },
      [this] {
        MissionController::autoFindTarget();
        ASSERT_TRUE(comesToSee("退出挂机地图"));
        press("确 定");
        practice::sendTo(onServer(), 120001);
      },
  };
  for (const auto& leave : waysOut) {
    goIdle();
    say(listOf({record(100003, STATUS_ACCEPT)}));
    MissionController::autoFindTarget();
    ASSERT_TRUE(comesToSee("退出挂机地图"));
    close(EventType::OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW);
    silence(false);
    leave();
    pass(8);
    ASSERT_FALSE(MissionModel::isInGuaJiMap());
    EXPECT_FALSE(isOnItsWay());
    EXPECT_TRUE(arrowShows());
  }
  // Here he is taken away before the question has appeared, so an order that was never confirmed
  // must lapse too.
  goIdle();
  MissionController::autoFindTarget();
  silence(false);
  practice::sendTo(onServer(), 120001);
  pass(8);
  EXPECT_FALSE(isOnItsWay()) << "he has left before he was asked";
}

TEST_F(Missions, ADailyErrandLeavesTheIdleFarmFirst) {
  silence(false);
  server().command("level 75");
  pass(5);  // the new level's popups
  const auto goOnFromTracker = [this] { press("日常·挖矿(3/10)"); };
  const auto goOnFromPanel = [this] {
    open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 5});
    press("继续任务");
  };
  // Gives the order twice in a row, which must end in one journey even when the server is slow.
  const auto goOnFromBoth = [&] {
    goOnFromTracker();
    goOnFromPanel();
  };
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"behave", goOnFromTracker}, {"slow 1500", goOnFromTracker}, {"die", goOnFromTracker},
      {"behave", goOnFromPanel},   {"slow 1500", goOnFromBoth},
  };
  p_daily_mission& mining = DailyFBModel::getInstance().wakuangMission;
  for (const auto& [circumstance, goOn] : cases) {
    ProtoManager::send(m_auto_hang_fb_enter_tos{1});
    ASSERT_TRUE(until(MissionModel::isInGuaJiMap));
    pass(2);
    mining = {.id = 6666001, .status = STATUS_ACCEPT, .remain_times = 1, .listener_args = {3, 10}};
    Dispatcher::dispatchEvent(EventType::MISSION_LIST_UPDATE, MissionListChange::daily);
    // A daily mission that is merely acceptable has no row in the tracker; the row that
    // goOnFromTracker presses appears with the next status.
    EXPECT_FALSE(sees("日常·"));
    mining.status = STATUS_INDO;
    Dispatcher::dispatchEvent(EventType::MISSION_LIST_UPDATE, MissionListChange::daily);
    server().command(circumstance);
    goOn();
    EXPECT_TRUE(until([] { return !MissionModel::isInGuaJiMap() && isOnItsWay(); }, 15)) << circumstance;
    // Four seconds on he must still be walking or have arrived in the cave, so a late reply cannot
    // have stopped him unnoticed.
    pass(4);
    EXPECT_TRUE(isOnItsWay() || GameGlobal.map.mapId == MapId::oreCave) << circumstance;
    // Undoes the circumstance, or the next round would enter the idle map under it.
    server().command("behave");
  }
}

TEST_F(Missions, TheNewcomerLockEndsByThePushACutLineOrInTime) {
  const std::function<void()> endings[] = {
      [this] { say(m_newcomer_skip_toc{.status = 1}); },
      [this] { pass(181); },
      [] { Dispatcher::dispatchEvent(EventType::GAME_NET_DISCONNECT); },
  };
  for (const auto& end : endings) {
    say(m_newcomer_skip_toc{.status = 0});
    // The lock is announced twice, yet a single ending has to lift it: the server's push, 181
    // seconds, or the loss of the connection.
    say(m_newcomer_skip_toc{.status = 0});
    press("组\n队");
    EXPECT_TRUE(sees("当前正在挂机，无法操作") && !sees("创建队伍"));
    end();
    press("组\n队");
    EXPECT_TRUE(sees("创建队伍"));
    // Back to the mission tab, so that the next round does not find the team's button already on
    // the screen.
    press("任\n务");
  }
}

TEST_F(Missions, ADialogueWaitsForACelebration) {
  say(listOf({record(100003, STATUS_FINISH)}));
  const auto talk = [this] { open(EventType::OPEN_CLOSE_MISSION_VIEW, {.data = 100003}); };
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  talk();
  EXPECT_TRUE(sees("领取奖励")) << "missions go on over an open bag";
  close(EventType::OPEN_CLOSE_MISSION_VIEW);
  close(EventType::OPEN_CLOSE_BAG_VIEW);

  say(m_hero2_notice_toc{1, 2, 2});
  ASSERT_TRUE(comesToSee(byPicture("#shenqi/heroDes.png"), 6));
  pass(1);
  talk();
  EXPECT_FALSE(sees("领取奖励"));
  // The touch ends the celebration, and the dialogue asked for meanwhile then opens without a
  // second talk().
  touch({640, 360});
  pass(0.3);
  EXPECT_TRUE(sees("领取奖励") && !sees(byPicture("#shenqi/heroDes.png")));
}

TEST_F(Missions, ATrialHeroComesAndGoesAndOwnHeroesStay) {
  auto& heroes = HeroList::getInstance().hero_list;
  silence(false);
  server().command("trial-hero 15");
  pass(1.5);
  EXPECT_TRUE(sees(byPicture("#systemOpenEff/type_3.png")) && !sees(byPicture("#shenqi/zhiye2.png")));
  pass(2.5);
  EXPECT_TRUE(sees(byPicture("#shenqi/zhiye2.png")));
  touch({640, 360});
  EXPECT_FALSE(sees(byPicture("#shenqi/zhiye2.png")));

  server().command("cut");
  pass(0.5);
  NetManager::startreconnect();
  pass(5);
  EXPECT_TRUE(heroes.contains(1));
  // A hero of his own beside the trial one, put straight into the store. The notice of type 0 must
  // remove the first and keep this one, without adding a second invitation to the one already
  // shown.
  heroes[2] = {.base = {.hero_seq = 2, .category = 3}};
  ASSERT_TRUE(comesToSee("前往开启"));
  say(m_hero2_notice_toc{.type = 0});
  EXPECT_EQ(count("前往开启"), 1);
  EXPECT_FALSE(heroes.contains(1));
  EXPECT_TRUE(heroes.contains(2));
}

}  // namespace
}  // namespace missionTests
