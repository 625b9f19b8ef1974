// The races, the two sieges, the castellan and the gods war.
#include "gamecore/animation/animation_view.h"
#include "gamecore/config/tables/godswar.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/kingcity/kingcity_events.h"
#include "gamecore/modules/pvp/kingcity/kingcity_model.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_model.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_model.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_siege.h"
#include "gamecore/proto/activity_terminator.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/race.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/map/cells.h"
#include "tests/modules/pvp/pvp_test.h"

namespace {

using namespace EventType;
using Races = PvpVeteran;
using Sieges = PvpAwake;

TEST_F(Races, TheNightBattleIsFoughtAndRankedAfterItsEnd) {
  enterActivity(38, 840001);
  EXPECT_TRUE(sees("剩余时间：09:"));
  // Maps a monster's id to whether its name marks it as an ally. The id is the key because the
  // same monster has to be found again after the camps have changed.
  const auto camps = [] {
    std::map<int, bool> allies;
    for (const Monster& one : ElementsManager::getAll<Monster>())
      allies[one.mdata.monsterid] = one.mdata.monster_name == "[盟友]神秘人";
    return allies;
  };
  press(byKey("autoFightBtn"));
  EXPECT_TRUE(comesToSee(byPicture("#nightFight/killtype_1.png"), 40));
  ASSERT_TRUE(comesToSee("阵营将在5秒后变更", 50));
  EXPECT_GE(MiJingShiLianModel::getInstance().myScore->score, 90);
  // Taken while the change is announced as five seconds away; the six seconds that follow carry
  // the test past it.
  const auto before = camps();
  pass(6);
  // A monster that has only appeared since counts for nothing: contains() comes first because at()
  // would throw for an id that the earlier map lacks.
  const auto hasChanged = [&](const auto& one) {
    return before.contains(one.first) && before.at(one.first) != one.second;
  };
  EXPECT_TRUE(std::ranges::any_of(camps(), hasChanged));

  say(m_map_option_toc{.countdown = inSeconds(40)});
  EXPECT_TRUE(sees(byPicture("#common/jieshu.png"))) << "a new end time moves the countdown";
  run("stop 38");
  ASSERT_TRUE(comesToSee("夜战排行榜"));
  EXPECT_TRUE(sees("白小楼") || sees("独孤寒"));
  EXPECT_FALSE(sees("阵营将在"));
  press("确认");
  putOn(*this, 720001);
  // The one request belongs to the ranking seen above. Going to another map afterwards must not
  // ask a second time.
  EXPECT_EQ(sent<m_race_rank2_tos>().size(), 1u);
}

// The battle ends while the player is on the duel's map, so the ranking has to be held back there
// and shown once he stands on another one.
TEST_F(Races, TheNightsRankingWaitsForTheEndOfADuel) {
  constexpr int duel = 59002;
  run("start 38");
  onServer().ask(m_activity_join_tos{38});
  arrive(840001);
  putOn(*this, duel);
  run("stop 38");
  pass(5);
  EXPECT_FALSE(sees("夜战排行榜"));
  putOn(*this, 100002);
  EXPECT_TRUE(comesToSee("夜战排行榜"));
}

TEST_F(Races, TheLastSurvivorWaitsFightsAndWins) {
  enterActivity(37, 66001);
  EXPECT_FALSE(sees("进入活动"));
  // The text breaks off after the tens, so it fits 10 to 19 seconds, and the wait of 20 below
  // outlasts that countdown.
  EXPECT_TRUE(sees("战斗开启倒计时：00:00:1"));
  ASSERT_TRUE(comesToSee("剩余对手：4/4", 20));
  EXPECT_TRUE(attackUntil([] { return sees("恭喜你在本次荣耀之战活动中获胜"); }));
  ASSERT_TRUE(until([] { return currentMap() != 66001; }));
  pass(1);
  EXPECT_FALSE(sees("剩余对手"));
  press("前往领取");
  EXPECT_TRUE(sees("天下第一获胜奖励"));
}

TEST_F(Races, WhoHasGivenUpSurvivalDoesNotComeBack) {
  run("start 37 600");
  // The first stay lasts 5 seconds, the second 30. Coming back after the first is still allowed,
  // as the second round expects the map again; the third attempt must fail.
  for (const int seconds : {5, 30}) {
    onServer().ask(m_activity_join_tos{37});
    arrive(66001);
    pass(seconds);
    onServer().ask(m_activity_quit_tos{});
    pass(3);
  }
  onServer().ask(m_activity_join_tos{37});
  pass(3);
  EXPECT_NE(currentMap(), 66001);
}

TEST_F(Races, WhoFallsAmongTheSurvivorsIsToldWhereHeLies) {
  enterActivity(37, 66001);
  ASSERT_TRUE(comesToSee("剩余对手：4/4", 20));
  run("die");
  EXPECT_TRUE(sees("请点击邮件领取参与奖励"));
  EXPECT_EQ(currentMap(), 66001);
}

TEST_F(Races, WhoStillStandsWhenTheSurvivorsTimeEndsHasTakenPart) {
  enterActivity(37, 66001);
  ASSERT_TRUE(comesToSee("剩余对手：4/4", 20));
  server().command("stop 37");
  ASSERT_TRUE(comesToSee("请点击邮件领取参与奖励", 10));
  press("前往领取");
  EXPECT_TRUE(sees("天下第一参与奖励"));
}

TEST_F(Races, TheSurvivorsLastHalfMinuteIsAnnouncedWithoutItsExactSecond) {
  putOn(*this, 66001);
  // The time left jumps from 40 seconds to 28, so no message says exactly 30. The countdown has to
  // start on a value below the limit, not on an equal one.
  say(m_activity_terminator_pk_toc{3, 4, inSeconds(40)});
  EXPECT_FALSE(FBCountDownModel::isRunning());
  say(m_activity_terminator_pk_toc{2, 4, inSeconds(28)});
  EXPECT_TRUE(FBCountDownModel::isRunning());
}

TEST_F(Races, TheTrialsPlacesArePaidByMail) {
  run("start 9 600");
  onServer().ask(m_race_join_tos{6});
  arrive(65001);
  run("stop 9");
  pass(3);
  EXPECT_EQ(letters("秘境试炼奖励"), 1);
}

TEST_F(Races, TheTrialKeepsItsScorePanelWhichOpensTheRanking) {
  enterActivity(9, 65001);
  press("查看排名");
  EXPECT_TRUE(sees("独孤寒"));
  close(OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW);
  say(m_race_notify_toc{.type = 10});
  EXPECT_TRUE(sees(byPicture("#dwgx/dwgxbg.png")));
  press("退出");
  pass(2);
  EXPECT_FALSE(sees(byPicture("#dwgx/dwgxbg.png")));
  EXPECT_FALSE(sees("我的积分："));
}

TEST_F(Races, AFinalNamesItsTitleOnlyIfThereIsOne) {
  // An id that yields no title must read like 0, so 0 and 77777 expect the same words. The name
  // for 1019 comes from the table, and the expectation follows it.
  for (const auto& [title, words] :
       {std::pair<int, std::string>{0, "排名4,是否"},
        {77777, "排名4,是否"},
        {1019, fmt::format("排名4,获得{}称号,是否", gameconfig::titleVO[1019]->name)}}) {
    say(m_race_notify_toc{3, 120, 4, title});
    EXPECT_TRUE(comesToSee("你在本次决赛中获得了120积分," + words));
    press("取 消");
  }
}

TEST_F(Sieges, ThePlayerVotesForTheCastellanAndGainsExperienceAtTheStatue) {
  goToActivity(29);
  ASSERT_TRUE(comesToSee("拥护率72%", 60));
  press(byKey("supportBtn"));
  press("确 定");
  EXPECT_TRUE(sees("今日剩余投票次数9"));
  EXPECT_TRUE(sees("拥护率73%"));
  close(OPEN_CLOSE_CASTELLAN_VIEW);

  EXPECT_TRUE(until([] { return WarOfCityModel::getInstance().paoDianTotal.get() == 40000; }, 25));
  run("stop 29");
  // Requests made while the activity ran are dropped, so the check counts just those of the twelve
  // seconds after its end.
  forgetSent();
  pass(12);
  EXPECT_TRUE(sent<m_activity_worship_paodian_tos>().empty());
}

TEST_F(Sieges, TheCastellansWindowFollowsTheSiegeAndTheVotesOfOthers) {
  // Glowing means that an animation hangs among the button's children. The button is looked up
  // anew at every call, since the window changes in between.
  const auto glows = [] {
    const Ref<> button = find(byKey("rewardBtn"));
    for (std::size_t i = 0; i < button->getChildrenCount(); ++i)
      if (dynamic_cast<AnimationView*>(&button->childAt(i))) return true;
    return false;
  };
  const auto othersVote = [this] { server().companion().ask(m_activity_worship_vote_tos{1}), pass(0.3); };
  run("family 1");
  run("start 57 600");
  putOn(*this, 105320);
  run("win-fight");
  run("skip 60");
  putOn(*this, 100001);
  open(OPEN_CLOSE_CASTELLAN_VIEW);
  EXPECT_TRUE(sees("天下会"));
  run("stop 57");
  EXPECT_FALSE(sees("天下会")) << "its castellan has lost the palace";
  EXPECT_FALSE(glows()) << "his predecessor has had the day's";

  run("start 29 600");
  othersVote();
  EXPECT_TRUE(sees("拥护率73%"));
  EXPECT_TRUE(glows());
  press("领取奖励");
  EXPECT_FALSE(glows());
  othersVote();
  EXPECT_TRUE(glows());
}

TEST_F(Sieges, RatesAreExactAndTheLastVoteIsTheTenth) {
  silence();
  open(OPEN_CLOSE_CASTELLAN_VIEW);
  // 29 of 100 votes are 29%, but 29 / 100.0 * 100 gives 28.999999999999996 in doubles, which would
  // be cut down to 28. The player's own 4 and 6 votes make ten, so the next is refused before it
  // is sent.
  say(m_activity_worship_get_toc{
      .siege_support = 29, .siege_oppose = 71, .role_support = 4, .role_oppose = 6, .star = 10});
  EXPECT_TRUE(sees("拥护率29%"));
  EXPECT_TRUE(sees("虚位以待"));
  press(byKey("opposeBtn"));
  EXPECT_TRUE(sees("无法投票，今日投票次数已满"));
  EXPECT_TRUE(sent<m_activity_worship_vote_tos>().empty());
}

TEST_F(Sieges, AVoteThatUsesUpTheStarsShowsWhatTheNextPays) {
  open(OPEN_CLOSE_CASTELLAN_VIEW);
  // Five stars for 250000 make 50000 a star. The answer to the vote has one star but still carries
  // 250000, so the window must show the share of one star and not the figure in the message.
  say(m_activity_worship_star_toc{.star = 5, .exp = 250000});
  say(m_activity_worship_vote_toc{.remain_vote = 9, .star = 1, .exp = 250000});
  pass(0.3);
  EXPECT_TRUE(sees("投1票可获得50000经验"));
}

TEST_F(Sieges, ThePalaceIsEnteredForGoldWhileTheSiegeLasts) {
  open(OPEN_KINGCITY_NPC_VIEW);
  press("进 入");
  EXPECT_TRUE(sees("不在活动期间"));
  close(OPEN_KINGCITY_NPC_VIEW);

  run("start 57 600");
  run("family 1");
  openHub("皇城争霸");
  press("前往皇城");
  arrive(105310);
  EXPECT_TRUE(sees("天下会"));
  // Read on the map outside and before the figure is touched, so the difference of 100 is the
  // price of entering alone.
  const auto before = purse();
  touchFigureOn({74, 61});
  ASSERT_TRUE(comesToSee("进 入"));
  press("进 入");
  arrive(105320);
  EXPECT_EQ(before - purse(), 100);
  EXPECT_FALSE(sees("皇城土著"));
  EXPECT_FALSE(sees("后占领有效")) << "its defenders stand";
  run("win-fight");
  EXPECT_TRUE(sees("后占领有效"));
  // 1230 seconds are 20:30, which leaves half a minute before "20:" would no longer fit. The
  // message names no holder, so the line about the occupation has to go as well.
  say(m_activity_siege_info_toc{.activity_finish_time = inSeconds(1230)});
  EXPECT_TRUE(sees("剩余时间：20:")) << "a later end moves the countdown";
  EXPECT_FALSE(sees("后占领有效"));
  run("skip 60");
  run("stop 57");
  EXPECT_FALSE(sees("当前占领"));
  arrive(105310);
  EXPECT_EQ(letters("皇城争霸获胜奖励"), 1);
  EXPECT_EQ(practice::total(onServer(), "wonSiege"), 1) << "which a new server's hub rewards";
  open(OPEN_CLOSE_JING_JI_VIEW, {.index = 4});
  EXPECT_EQ(KingcityModel::getInstance().getMemberList().at(0).role_id, myRole.role_id);
  close(OPEN_CLOSE_JING_JI_VIEW);

  run("start 57 600");
  putOn(*this, 105320);
  pass(5);
  // Nobody was beaten this time, so the palace stays with the family that held it, and its second
  // letter brings the count to 2.
  run("stop 57");
  pass(2);
  EXPECT_EQ(letters("皇城争霸获胜奖励"), 2) << "rivals who are left standing haven't taken it";
}

TEST_F(Sieges, OnlyAFamilyTakesThePalace) {
  run("start 57 600");
  putOn(*this, 105320);
  run("win-fight");
  pass(2);
  EXPECT_FALSE(sees("后占领有效"));
  // Joining a family is enough to start the countdown; the fight already won isn't repeated.
  run("family 3");
  EXPECT_TRUE(comesToSee("后占领有效"));
}

TEST_F(Sieges, ASiegeThatEndedDuringACutLeavesNoPanel) {
  putOn(*this, 105310);
  say(m_activity_siege_info_toc{.activity_finish_time = inSeconds(1)});
  pass(2);
  ASSERT_TRUE(sees("活动已结束"));
  cutAndReconnect();
  EXPECT_FALSE(sees("当前占领"));
}

TEST_F(Sieges, ThePalaceGatesStandWhileTheSiegeLastsAndCostNothing) {
  const auto walkTo = [this](int tx, int ty) {
    touch(SceneView::getInstance().convertToWorldSpace(gridToPixel(tx, ty)));
  };
  putOn(*this, 105310);
  run("family 1");
  run("start 57 600");
  pass(1);
  const auto before = purse();
  walkTo(83, 62);
  arrive(105320);
  // The gate enters with type 2 and, unlike the figure at (74, 61), takes no 100 from the purse.
  EXPECT_EQ(sent<m_activity_siege_enter_tos>().at(0).type, 2);
  EXPECT_GE(purse(), before) << "taking part may also bring some";
  press(byKey("autoFightBtn"));
  ASSERT_TRUE(comesToSee("后占领有效", 90)) << "the defenders are beaten";
  press(byKey("autoFightBtn"));
  // Holding takes a minute, so 70 seconds are allowed. The family's name is looked for only after
  // the line has gone, as && stops at a failed wait.
  EXPECT_TRUE(until([] { return !sees("后占领有效"); }, 70) && sees(myRole.family_name))
      << "the palace is held a minute later";

  ElementsManager::getMyPlayer().runToPoint(38, 53);
  arrive(105310);
  run("stop 57");
  pass(1);
  EXPECT_FALSE(ElementsManager::portalAt({83, 62}));
}

TEST_F(Sieges, AGodsWarStageIsClearedAndTheCooldownFollows) {
  const int home = currentMap();
  // The picture is numbered by the stage's order in the table and not by its map id, hence the
  // lookup.
  const auto pressStage = [this](int map) {
    press(byPicture(fmt::format("#godsWar/iconbg_{}.png", gameconfig::godswar[map]->orderid)));
  };
  open(OPEN_CLOSE_GODS_WAR_PAGE);
  EXPECT_EQ(count("未通关"), 6);
  pressStage(210007);
  arrive(210007);
  press(byKey("autoFightBtn"));
  arrive(home, 60);
  open(OPEN_CLOSE_GODS_WAR_PAGE);
  EXPECT_EQ(count("未通关"), 5);
  // Fits 1:50 to 1:59, so a few seconds spent on the way don't matter. The cooldown isn't bound to
  // the cleared stage: the one pressed next is another.
  EXPECT_TRUE(sees("挑战CD:01:5"));
  pressStage(210008);
  EXPECT_TRUE(sees("冷却时间未到，无法挑战"));
}

TEST_F(Sieges, OfficesFillTheirOwnSlotsAndNoMore) {
  silence();
  open(OPEN_CLOSE_SIEGE_SHOWCASE_PAGE);
  m_siege_office_roles_toc offices{"天下会"};
  // Four entries of one kind meet three slots: the third name is shown and the fourth dropped. Two
  // slots stay vacant, so the fourth isn't moved into one of those either.
  for (const char* name : {"甲", "乙", "丙", "丁"}) offices.list.push_back({3, 1, 1, name});
  say(offices);
  EXPECT_EQ(count("虚位以待"), 2);
  EXPECT_TRUE(sees("丙"));
  EXPECT_FALSE(sees("丁"));
}

}  // namespace
