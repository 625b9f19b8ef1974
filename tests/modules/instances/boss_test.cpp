/*
 * Feeds server messages to the client with say(), then checks what the player sees and which
 * requests sent<>() has collected. The cases cover leaving boss and trial maps, the boss panel,
 * and the invitations to activities. Tests that forge answers call silence() first, and a move to
 * a map is made before silence() or after lifting it, because the move needs the server. Much of
 * the state lives in the BossModel singleton, where tests also set the boss style or mark an
 * activity as ended directly.
 */
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/exam.h"
#include "gamecore/proto/race.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/instances/instance_test.h"
#include "tests/support/game_test.h"

namespace {

// The start level of 59 is one short of the 60 that the world boss asks for. Tests about
// invitations raise the level themselves.
struct Bosses : InWorld {
  Bosses() : InWorld({.level = 59}) {}

  // Moves to a map, leaves it unasked and expects exactly one request of the given type. Without a
  // style the one in BossModel is left alone, so a call can run under what an earlier call has
  // set.
  template <class Request>
  void expectLeaving(int mapId, std::optional<BossStyle> style = {}) {
    // The previous call ended silenced, so this is lifted for the move and restored before the
    // quit.
    silence(false);
    moveTo(*this, mapId);
    silence();
    // Some request types are expected more than once in a test; m_copy_quit_tos, for one, comes up
    // three times. Without this the second call would count two.
    forgetSent();
    if (style) BossModel::getInstance().setCurBossStyle(*style);
    Instances::leaveUnasked(BossController::requestFb);
    pass(0.1);
    EXPECT_EQ(sent<Request>().size(), 1u) << "on map " << mapId;
  }
};

TEST_F(Bosses, EachInstanceIsLeftByItsOwnRequestWhateverCameBefore) {
  expectLeaving<m_cross_server_quit_tos>(11001, BossStyle::crossServer);
  // No style is passed here, right after crossServer was set for 11001. The map has to decide, or
  // a leftover style would pick the wrong request.
  expectLeaving<m_copy_quit_tos>(640001);
  expectLeaving<m_race_quit_tos>(65001);
  expectLeaving<m_common_fb_quit_tos>(520005);
  expectLeaving<m_copy_quit_tos>(52102);
  expectLeaving<m_copy_quit_tos>(530001);
  expectLeaving<m_world_boss_fb_quit_tos>(61001);
  expectLeaving<m_cross_server_quit_tos>(12006, BossStyle::heroBoss);
  // This style has no quit request of its own: the player leaves by an ordinary change of map.
  expectLeaving<m_map_change_map_tos>(810013, BossStyle::daBaoBoss);
}

TEST_F(Bosses, TheLivingComeFirstAndARefusedQuitKeepsThePanel) {
  moveTo(*this, 61001);
  silence();
  say(m_map_option_toc{.countdown = inSeconds(100)});
  // The second value tells whether a boss lives. 61001001 is sent first but has 0, so it goes to
  // the end, while 61001002 (level 65) comes before 61001003 (level 60). The name "<b>甲" must
  // appear letter by letter and not be read as markup.
  say(m_world_boss_fb_info_toc{
      .monster_statistic = {{61001001, 0, 1, "<b>甲"}, {61001003, 1, 1, "乙"}, {61001002, 1, 1, "丙"}}});
  EXPECT_EQ(texts(byKey("list")),
            (std::vector<std::string>{"丙", "(65级)", "乙", "(60级)", "<b>甲", "已击杀"}));

  press("退 出");
  say(m_world_boss_fb_quit_toc{.err_code = 6, .reason = "战斗中不能退出"});
  EXPECT_TRUE(sees("战斗中不能退出"));
  // The panel must not only stay after a refusal but go on working: one living boss out of one
  // gives 0 killed of 1.
  say(m_world_boss_fb_info_toc{.monster_statistic = {{61001001, 1, 1, "甲"}}});
  EXPECT_TRUE(sees("0/1"));
  // A refusal without a reason text must keep the panel too; only the answer with no error code,
  // further down, closes it.
  say(m_world_boss_fb_quit_toc{.err_code = 6});
  EXPECT_TRUE(sees("副本剩余时间:"));
  say(m_world_boss_fb_quit_toc{});
  EXPECT_FALSE(sees("副本剩余时间:"));
}

TEST_F(Bosses, AListThatComesBeforeItsMapIsShownThere) {
  // Nothing can show the list yet, so it has to be kept until the player stands on 61001. The
  // trial below does the same with its enter message and map 100006.
  say(m_world_boss_fb_info_toc{.monster_statistic = {{61001003, 1, 1, "乙"}, {61001002, 1, 1, "丙"}}});
  moveTo(*this, 61001);
  EXPECT_TRUE(sees("丙"));
  moveTo(*this, 100002);
  say(m_exam_enter_toc{});
  moveTo(*this, 100006);
  EXPECT_TRUE(sees("试炼副本"));
}

TEST_F(Bosses, APassedTrialIsLeftOnceAfterFiveSeconds) {
  silence();
  say(m_exam_enter_toc{});
  say(m_exam_finish_toc{.passed = true});
  // A repeated result must not start a second wait. Nothing is sent after 4 seconds, and by 9
  // seconds a second timer would have fired as well, so a count of one rules it out.
  say(m_exam_finish_toc{.passed = true});
  pass(4);
  EXPECT_TRUE(sent<m_exam_quit_tos>().empty());
  pass(5);
  EXPECT_EQ(sent<m_exam_quit_tos>().size(), 1u);
}

TEST_F(Bosses, TheWindowSendsNobodyBelowTheLevel) {
  open(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW);
  press("进入地图");
  EXPECT_TRUE(sees("等级不足，60级才可参加"));
  EXPECT_TRUE(sent<m_world_boss_fb_enter_tos>().empty());
}

TEST_F(Bosses, AnInvitationWaitsForAFreeScreen) {
  mainRole.level = 70;
  silence();
  const auto invited = [] { return sees("活动已开启，是否"); };
  open(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW);
  // Both invitations have to queue behind the open window. 34 is then marked as ended, so closing
  // the window may bring up only 1.
  for (const int id : {34, 1}) say(m_activity_check_toc{.id = static_cast<std::int16_t>(id)});
  pass(3);
  EXPECT_FALSE(invited());
  BossModel::getInstance().actlist_list[34] = BossModel::ended;
  close(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW);
  EXPECT_TRUE(until(invited, 3));
  EXPECT_FALSE(sees("浴血闭关")) << "it has ended meanwhile";
  press("取 消");

  SettingModel::getInstance().updateSetting(SettingConstants::HUODONGTUISONG, 0);
  say(m_activity_check_toc{.id = 1});
  pass(3);
  EXPECT_FALSE(invited()) << "the player has switched them off";
}

TEST_F(Bosses, AnInvitationWaitsForTheEndOfAnInstance) {
  mainRole.level = 70;
  const auto invited = [] { return sees("活动已开启，是否"); };
  moveTo(*this, 640001);
  say(m_activity_check_toc{.id = 1});
  pass(3);
  EXPECT_FALSE(invited());
  moveTo(*this, 100002);
  EXPECT_TRUE(until(invited, 3));
  press("取 消");

  open(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW);
  say(m_activity_check_toc{.id = 1});
  // The invitation was queued outside the instance, behind a window. Closing that window inside
  // must not release it, so the map has to be checked when the prompt is due and not just when the
  // message arrives.
  moveTo(*this, 640001);
  close(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW);
  pass(3);
  EXPECT_FALSE(invited()) << "it waited behind a window";
  // The level is checked at the time of showing too: the invitation arrived at level 70 and is
  // dropped at level 1.
  mainRole.level = 1;
  moveTo(*this, 100002);
  pass(3);
  EXPECT_FALSE(invited()) << "too low for it";
}

TEST_F(Bosses, WhoHasFollowedAnInvitationIsNotInvitedBack) {
  mainRole.level = 70;
  moveTo(*this, 640001);
  say(m_activity_check_toc{.id = 66});
  // 830001 is where activity 66 takes place. Having been there uses up the waiting invitation, so
  // the return to 100002 stays quiet.
  moveTo(*this, 830001);
  moveTo(*this, 100002);
  pass(3);
  EXPECT_FALSE(sees("活动已开启，是否"));
}

TEST_F(Bosses, AnInvitationLeadsOutOfTheIdleStages) {
  // The entry is really carried out here, so the level is raised on the server and not just in
  // mainRole.
  server().command("level 70");
  moveTo(*this, 980000);
  ASSERT_TRUE(GameUtil::isHangFbMap());
  server().command("start 1");
  ASSERT_TRUE(comesToSee("世界BOSS活动已开启", 5));
  press("确 定");
  EXPECT_TRUE(comesToSee("进入地图", 8));
}

TEST_F(Bosses, AnInvitationGoesWhenItsActivityEnds) {
  mainRole.level = 70;
  const std::function<void()> ends[] = {
      [this] { server().command("stop 38"); },
      [this] {
        // The activity stops while the connection is cut, so the client misses the message and has
        // to find out after reconnecting.
        server().command("cut");
        server().command("stop 38");
        pass(0.5);
        NetManager::startreconnect();
        pass(5);
      },
  };
  for (const auto& end : ends) {
    server().command("start 38");
    pass(0.2);
    say(m_activity_check_toc{.id = 38});
    ASSERT_TRUE(comesToSee("激情夜战活动已开启", 3));
    end();
    pass(0.2);
    EXPECT_FALSE(sees("激情夜战活动已开启"));
  }
}

TEST_F(Bosses, APromptSendsNobodyToAnActivityThatHasEnded) {
  mainRole.level = 70;
  silence();
  say(m_activity_check_toc{.id = 38});
  pass(2);
  // The activity ends while its prompt is already open, so the state has to be looked up again
  // when the player confirms.
  BossModel::getInstance().actlist_list[38] = BossModel::ended;
  press("确 定");
  EXPECT_TRUE(sees("激情夜战活动已经结束"));
  EXPECT_TRUE(sent<m_activity_deliver_tos>().empty());

  say(m_activity_check_toc{.err_code = 35, .id = 34});
  pass(3);
  press("确 定");
  EXPECT_TRUE(sees("浴血闭关活动已开启，是否立即前往?"));
}

}  // namespace
