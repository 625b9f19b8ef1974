/*
 * Sends the client lists of skills and the state of their missions, then checks the order and red
 * points that TejiModel derives and what the window lets the player do. A list and a mission
 * arrive separately, so tests also cover the time between them.
 */
#include "gamecore/common/system_open.h"
#include "gamecore/modules/skills/teji/teji_events.h"
#include "gamecore/modules/skills/teji/teji_model.h"
#include "tests/support/game_test.h"

namespace {

using EventType::OPEN_CLOSE_TEJI_VIEW;

struct Teji : InWorld {
  Teji() : InWorld({.level = 80, .category = 2}) {
    silence();
    systemOpenPorts.isJiHuoShenQi = [](int) { return true; };
  }
  void have(std::vector<p_teji_skill> skills) { say(m_teji_skill_list_toc{0, std::move(skills)}); }
  // Progress counts up to 8 and is full unless a test says otherwise.
  void mission(std::uint8_t hero, int skill, std::uint8_t status, int progress = 8) {
    say(m_teji_skill_mission_info_toc{hero, skill, 1, status, progress, 8});
  }
  TejiModel& model = TejiModel::getInstance();
};

TEST_F(Teji, TheOrderOfAClassAndItsRedPoint) {
  have({{206, 2, 2}, {209, 2, 0}, {207, 2, 0}, {208, 2, 1}, {999, 2, 0}, {210, 2, 77}, {106, 1, 0}});
  std::vector<int> order;
  for (const p_teji_skill& skill : model.getSkillList(1)) order.push_back(skill.skill_id);
  // State 1 comes first, then the two with state 0 by id, then state 2. The unknown id 999, the
  // state 77 and 106 of another category are left out.
  EXPECT_THAT(order, testing::ElementsAre(208, 207, 209, 206));
  EXPECT_EQ(model.allNotice(), (std::array{false, true, false}));
  mission(0, 208, 0);
  EXPECT_FALSE(model.hasNotice());
  mission(0, 208, 1);
  EXPECT_EQ(model.allNotice(), (std::array{true, false, false}));
}

TEST_F(Teji, TheMissionAreaFollowsTheChosenSkill) {
  have({{206, 2, 1}, {207, 2, 0}});
  open(OPEN_CLOSE_TEJI_VIEW);
  EXPECT_FALSE(sees("秘技任务")) << "its mission is not known yet";
  press("炎龙爆");
  EXPECT_TRUE(sees("需要激活技能: 雷光射线"));
  mission(0, 206, 0, 3);
  EXPECT_FALSE(sees("(3/8)"));
  // The name also stands in the requirement shown for the other skill, so the picture beside it
  // picks the right one.
  press("雷光射线", beside(byPicture("#common/jihuozhong.png")));
  EXPECT_TRUE(sees("(3/8)"));
  press("激 活");
  EXPECT_TRUE(sees("未完成激活任务"));
  press("前 往");
  EXPECT_FALSE(sees("秘技任务"));
}

TEST_F(Teji, AHerosMissionDoesNotActivateTheMainRolesSkill) {
  have({{206, 2, 1}, {106, 1, 1}});
  mission(0, 206, 0, 3);
  // The hero's mission has status 2, which would allow activation, but the main role's is still at
  // 3 of 8.
  mission(1, 106, 2);
  open(OPEN_CLOSE_TEJI_VIEW);
  press("激 活");
  EXPECT_TRUE(sent<m_teji_skill_activate_tos>().empty());
  mission(0, 206, 2);
  press("激 活");
  EXPECT_EQ(sent<m_teji_skill_activate_tos>().at(0).skill_id, 206);
}

}  // namespace
