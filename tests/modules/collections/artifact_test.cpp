/*
 * Tests both generations of artifacts from the reply to the screen. A test enters, puts replies in
 * with say or has the practice server change something, then presses its way through the windows
 * and checks tips, pictures, red points and the requests sent. ShenQiModel answers for the first
 * generation and ShenQi2Model for the second, while the main screen and hint 17 follow what they
 * hold. Mission states are 0 for still open, 1 for a reward that waits and 2 for fetched.
 */
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/stores/my_role.h"
#include "practice/server.h"
#include "tests/modules/collections/hints.h"
#include "tests/support/game_test.h"

namespace {

using testing::ElementsAre;

struct Artifacts : GameTest {
  void enterSilently(int level) {
    enter({.level = level});
    silence();
  }
  // Type 1 asks for the first generation and 2 for the second. With 0 the window chooses by level:
  // the first at 51, the second from 52 on.
  void openGeneration(int type) { open(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW, {.type = type}); }
  /// The fourth artifact is the one in progress, with its four missions in these states.
  void sayMissions(std::array<std::uint8_t, 4> states) {
    m_shenqi_mission_info_toc push{.shenqi_list = {50001, 50002, 50003}};
    // Event ids start at 1 and the array at 0, so {0, 2, 1, 0} puts event 2 in state 2 and event 3
    // in state 1.
    for (int id = 1; id <= 4; ++id) push.mission_list.push_back({4, id, states[id - 1], id});
    say(push);
  }
};

TEST_F(Artifacts, TheVeteranHasEverySystemOfAnArtifactOpen) {
  enter({.veteran = true});
  // Rows without a shenqi_id depend on no artifact and pass unchecked.
  for (const SystemOpenLevelRow& system : gameconfig::systemOpenLevel)
    EXPECT_TRUE(!system.shenqi_id || GameUtil::checkSystemOpen(system.macro)) << system.macro;
}

TEST_F(Artifacts, EachListOpensItsSystemsOnceAndReplacesTheOneBefore) {
  enterSilently(60);
  std::vector<int> opened;
  const Subscription listening =
      EventType::SHEN_QI_OPENED_SYSTEM.listen([&](int id) { opened.push_back(id); });
  say(m_shenqi_mission_info_toc{.shenqi_list = {50001, 7}, .mission_list = {{2, 1, 2, 10}, {99, 1}}});
  say(m_shenqi_info_toc{{{.shenqi_id = 40000}}});  // listed is enough
  say(m_shenqi_mission_activate_toc{50003});
  say(m_shenqi_mission_activate_toc{50004});
  // ElementsAre compares number and order, so a system reported twice would fail here too.
  EXPECT_THAT(opened, ElementsAre(ArtifactSystem::fuwen, ArtifactSystem::neigong, ArtifactSystem::guanWei));

  // An empty reply is a complete list as well: it takes 50001 back, and event 1 of artifact 2, put
  // in state 2 above, is running again.
  say(m_shenqi_mission_info_toc{});
  EXPECT_FALSE(GameUtil::isOpenSystem(ArtifactSystem::fuwen, "绝招"));
  EXPECT_TRUE(sees("开启绝招系统需要激活神器【霸金刚】"));
  for (const ShenQiMission& mission : ShenQi2Model::getInstance().getMissions(2))
    EXPECT_EQ(mission.state, ShenQiMission::running);
}

TEST_F(Artifacts, TheMainScreenOffersAnActivationOnlyWhenThePanelDoes) {
  enterSilently(70);
  Hints hints;
  openGeneration(0);
  sayMissions({0, 0, 0, 0});
  press("官位开启");
  struct Case {
    std::array<std::uint8_t, 4> states;
    bool activates, hint;
  };
  // Only the first entry has to name Case, which fixes the element type for the bare braces after
  // it. Four waiting rewards light the hint although nothing can be activated yet; that takes four
  // fetched ones.
  for (const auto& [states, activates, hint] :
       {Case{{0, 2, 0, 0}, false, false}, {{1, 1, 1, 1}, false, true}, {{2, 2, 2, 2}, true, true}}) {
    sayMissions(states);
    EXPECT_EQ(sees("可激活"), activates);
    EXPECT_EQ(sees("激活神器"), activates);
    EXPECT_EQ(hints[17], hint);
  }
}

TEST_F(Artifacts, TheMainScreenLeadsToTheFirstGenerationUntilTheSecondOpens) {
  enter({.level = 51});
  const auto openFromMainScreen = [this] {
    press(MainScreen::getShenqiIconBg());
    const bool first = sees(byPicture("#shenqiShow/title.png"));
    EXPECT_NE(first, sees(byPicture("#shenqiShow/title2.png")));
    close(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW);
    return first;
  };
  EXPECT_TRUE(openFromMainScreen());
  // The level has to come from the server here, so this test is not silenced, and the pause lets
  // the news arrive.
  server().command("level 52");
  pass(0.5);
  EXPECT_FALSE(openFromMainScreen());
}

TEST_F(Artifacts, TheSideMenuLeadsToEachGenerationThatIsOpen) {
  enterSilently(51);
  openGeneration(0);
  press("裁决");
  EXPECT_TRUE(sees("裁决之路系统52级开启!") && sees(byPicture("#shenqiShow/title.png")));
  close(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW);

  mainRole.level = 52;
  Hints hints;
  say(m_shenqi_info_toc{{{10000, 0, {{10001, 1}}}}});
  EXPECT_TRUE(hints[17]) << "a fragment waits";
  openGeneration(0);
  EXPECT_TRUE(sees(byPicture("#shenqiShow/title2.png")) && hasRedPoint("神器"));
  press("神器");
  press("强攻技能");
  // The first press opens the fragment's tip and the second, inside the tip, sends the request,
  // hence one request for two presses.
  press("激 活");
  press("激 活");
  EXPECT_EQ(sent<m_shenqi_debris_activate_tos>().size(), 1u);
}

TEST_F(Artifacts, RewardsComeFirstAndFetchedMissionsLast) {
  enterSilently(70);
  sayMissions({0, 2, 1, 0});
  std::vector<int> order;
  for (const ShenQiMission& mission : ShenQi2Model::getInstance().getMissions(4))
    order.push_back(mission.row->eventID);
  // Event 3 has its reward waiting, 1 and 4 are open and keep their own order, and 2 is already
  // fetched.
  EXPECT_THAT(order, ElementsAre(3, 1, 4, 2));
  openGeneration(2);
  press("官位开启");
  EXPECT_TRUE(sees("1 / 4") && sees("709 万经验"));
  press("领 取");
  EXPECT_EQ(sent<m_shenqi_mission_fetch_tos>().at(0).event_id, 3);

  const auto hard =
      std::ranges::find_if(gameconfig::hang_checkpoint, [](auto& stage) { return stage.grade > 0; });
  // The iterator is captured by value because the port can be asked after this scope has ended.
  systemOpenPorts.getRound = [hard] { return hard->round; };
  press("前 往", beside("通关：第30关"));
  EXPECT_TRUE(sees(fmt::format("通关第{}关需要{}转", hard->round, hard->grade)));
  press("前往");
  EXPECT_FALSE(sees("神器任务"));
}

TEST_F(Artifacts, OnlyTheSecondGenerationIsLockedByLevel) {
  enterSilently(52);
  openGeneration(2);
  press("内功启程");
  EXPECT_FALSE(sees("神器任务"));
  press("合击神技");
  press(byKey("rightBtn"));
  EXPECT_TRUE(sees("56级开启下一个神器"));
  close(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW);

  openGeneration(1);
  press("合力攻击");
  press(byKey("rightBtn"));
  pass(1);
  press("第二技能②");
  EXPECT_TRUE(sees("碎片未获得！"));
  touch({20, 360});
  // Round 60 brings the fragment within reach, so the refusal changes from a missing fragment to
  // the artifact before it.
  systemOpenPorts.getRound = [] { return 60; };  // its turn has not come yet
  press("第二技能②");
  EXPECT_TRUE(sees("请先激活前一件神器！"));
}

TEST_F(Artifacts, FragmentsCountForPowerBeforeTheirArtifactIsActivated) {
  enterSilently(30);
  // Artifact 10000 gives 1000, and the fragments 10001 and 20001, in state 2, give 30 each.
  // Fragment 20002 in state 1 adds no power, but it is what isNotices reports and what keeps
  // artifact 2 from being activated.
  say(m_shenqi_info_toc{{{10000, 1, {{10001, 2}}}, {20000, 0, {{20001, 2}, {20002, 1}}}}});
  const ShenQiModel& model = ShenQiModel::getInstance();
  EXPECT_EQ(model.getPowerTotalCount(), 1000 + 30 + 30);
  EXPECT_TRUE(model.isNotices() && !model.isCanJiHuoShenQi(2));
  openGeneration(0);
  press("合力攻击");
  EXPECT_TRUE(sees("获得条件: 通关5关获得(已通关)") && !sees("激活神器"));
  press(byKey("helpBtn"));
  EXPECT_TRUE(sees("物理攻击: 0 - 2") && sees("闪避: 0"));
}

}  // namespace
