/*
 * Feeds server messages to a client that is already in the world and checks what becomes of
 * skills, hotkeys, cooldowns, red points, the skill window and the announcements of new skills.
 * The fixture's have() delivers a full list, which replaces what was known, while
 * m_skill_update_toc merges single changes into it. Tests that depend on the hotkeys set them
 * first. Outgoing messages pile up until forgetSent(), so it is called before a count or an index
 * that must see just what follows.
 */
#include "gamecore/common/guide.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/skills/skill/hotkeys.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/system.h"
#include "gamecore/scene/combat/combat_skills.h"
#include "gamecore/scene/combat/manual_attack.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/util/clock.h"
#include "tests/modules/skills/dragging.h"
#include "tests/support/game_test.h"

namespace {

using EventType::OPEN_CLOSE_SKILL_VIEW;
using SkillModule::learned;
using testing::ElementsAre;

struct Skills : InWorld {
  Skills() : InWorld({.level = 30, .silver = 50'000}) { silence(); }

  // The 1e6 is the server's time, against which the stamps in uses are measured.
  void have(std::vector<p_role_skill> skills, std::vector<p_skill_time> uses = {}) {
    say(m_skill_all_list_toc{{{0, 1e6, std::move(skills), std::move(uses)}}});
  }
  // Reads slots 1 to 4, though setHotkeys() writes up to Hotkeys::slots; a slot beyond that has to
  // be asked for by number. 0 is an empty slot.
  static std::vector<int> hotkeys() {
    std::vector<int> ids;
    for (int slot = 1; slot <= 4; ++slot) ids.push_back(Hotkeys::get(slot));
    return ids;
  }
  static void setHotkeys(std::vector<int> ids) {
    // Slots past the end of ids get 0, so setHotkeys({}) empties them all and nothing is left over
    // from before.
    for (int slot = 1; slot <= Hotkeys::slots; ++slot)
      Hotkeys::set(slot, slot <= std::ssize(ids) ? ids[slot - 1] : 0);
  }
  SkillModel& model = SkillModel::getInstance();
};

TEST_F(Skills, CombatRecordsAndHotkeysFollowTheServer) {
  setHotkeys({102, 24000102, 103, 24000101});
  have({{101, 1}, {102, 1}, {103, 1}, {7777, 1}});
  // Of the two ids that the skill list does not name, 24000102 keeps its slot and 24000101 loses
  // it.
  EXPECT_THAT(hotkeys(), ElementsAre(102, 24000102, 103, 0));
  EXPECT_FALSE(learned(7777));

  // An update changes the skills it names: 101 rises to 9, and level 0 takes 103 away.
  say(m_skill_update_toc{.skills = {{101, 9}, {103, 0}}});
  EXPECT_EQ(learned(101)->cur_level, 9);
  EXPECT_FALSE(learned(103));
  // What comes for hero_seq 1 is read with levelOf(id, 2) and must not show up among the main
  // role's skills.
  say(m_skill_update_toc{.hero_seq = 1, .skills = {{201, 4}}});
  EXPECT_FALSE(learned(201));
  EXPECT_EQ(model.levelOf(201, 2), 4);

  have({{101, 9}});
  EXPECT_FALSE(learned(102)) << "a full list is the whole truth";
  EXPECT_THAT(hotkeys(), ElementsAre(0, 24000102, 0, 0));
  // A hero_seq as odd as 200 must not make the skill land in the role's own list.
  say(m_skill_update_toc{.hero_seq = 200, .skills = {{201, 4}}});
  EXPECT_FALSE(model.getSkillList().contains(201));
}

TEST_F(Skills, AStrikeThatIsSwitchedOffStaysOffAndTheServerStoresIt) {
  have({{101, 1}, {102, 1}});
  forgetSent();
  SkillModule::manualToAttack(102);
  EXPECT_FALSE(learned(102)->opened);
  EXPECT_EQ(sent<m_system_config_change_tos>().at(0).change_list.at(0).value, 0);
  // The new list brings 102 at another level, and the strike must still be off afterwards.
  have({{101, 1}, {102, 2}});
  EXPECT_FALSE(learned(102)->opened);
}

TEST_F(Skills, CooldownsThatRunOnTheServerGoOn) {
  have({{102, 1}, {103, 1}, {104, 1}, {105, 1}},
       {{102, 1e6 - 1500}, {103, 1e6 - 5000}, {104, 1e300}, {105, NAN}});
  const Cooling& cooling = *CoolingManager::getCoolingInfo(102);
  EXPECT_EQ(cooling.endTime - cooling.startTime, 1500);
  // The stamp of 103 is 5000 old and its cooldown over. 1e300 lies far in the future and NAN
  // compares false with everything, so neither may start a cooling.
  for (const int id : {103, 104, 105}) EXPECT_FALSE(CoolingManager::getCoolingInfo(id)) << id;
}

TEST_F(Skills, TheRedPointWantsLevelAndMoney) {
  // The role is level 30. At level 1 skill 101 wants 10'000 silver, so 9'999 is one short; at 30
  // it has caught up with the role, and 200 is beyond it. 8101 and 14101 raise no point however
  // much silver there is.
  const struct {
    p_role_skill skill;
    double silver;
    bool notice;
  } cases[] = {{{101, 1}, 10'000, true}, {{101, 1}, 9'999, false}, {{101, 30}, 1e9, false},
               {{101, 200}, 1e9, false}, {{8101, 1}, 1e9, false},  {{14101, 1}, 1e9, false}};
  for (const auto& one : cases) {
    mainRole.silver = one.silver;
    // Bound silver is emptied so that the amount in silver alone decides.
    mainRole.silver_bind = 0;
    have({one.skill});
    EXPECT_EQ(model.hasNotice(), one.notice) << one.skill.skill_id << " " << one.skill.cur_level;
  }
}

TEST_F(Skills, TheListAndItsButtons) {
  have({{101, 5}, {102, 30}, {108, 1}, {14101, 1}, {14601, 1}});
  // 103, 104 and 105 are listed without being learned, while 14601 is learned and left out. 14101
  // comes before the lower ids.
  EXPECT_THAT(model.getShowSkillList(1, 1), ElementsAre(14101, 101, 102, 103, 104, 105, 108));
  open(OPEN_CLOSE_SKILL_VIEW);
  // 102 stands at 30, the role's own level, so its button names the level to wait for and sends
  // nothing.
  press("31级可升");
  EXPECT_TRUE(sent<m_skill_upgrade_tos>().empty());
  EXPECT_EQ(count("31级可升"), 2) << "the tip repeats it";
  press("一键升级", beside("剑刃"));
  pass(0.5);
  press("全部升级");
  // The button in a row sends its skill's id, the one for all sends 0. The assertion ends the test
  // here if a message is lacking, since the next lines index both.
  ASSERT_EQ(sent<m_skill_upgrade_tos>().size(), 2u);
  EXPECT_EQ(sent<m_skill_upgrade_tos>()[0].skill_id, 101);
  EXPECT_EQ(sent<m_skill_upgrade_tos>()[1].skill_id, 0);

  say(m_skill_upgrade_toc{0, {101, 6}});
  EXPECT_TRUE(sees("LV:6") && sees("技能升级成功"));
  press("合 成");
  EXPECT_FALSE(sees("全部升级"));
  EXPECT_EQ(sent<m_map_transfer_tos>().size(), 1u);
}

TEST_F(Skills, IconsAreDraggedOntoBetweenAndOffTheSlots) {
  have({{101, 5}, {102, 5}});
  setHotkeys({});
  open(OPEN_CLOSE_SKILL_VIEW);
  // The icons share one key, so the skill's name beside them tells them apart.
  const auto icon = [](const char* skill) { return find(byKey("icon"), beside(skill)); };
  const auto slot = [](int number) { return find(byKey(fmt::format("slot{}", number))); };
  const auto drag = [this](Ref<> from, Ref<> to) {
    dragOnto(*this, from, to);
    return hotkeys();
  };
  EXPECT_THAT(drag(icon("剑刃"), slot(1)), ElementsAre(101, 0, 0, 0));
  EXPECT_THAT(drag(icon("剑刃"), slot(2)), ElementsAre(101, 101, 0, 0));
  EXPECT_THAT(drag(icon("刀剑无双"), slot(3)), ElementsAre(101, 101, 0, 0)) << "not learned";
  EXPECT_THAT(drag(find(byKey("item1")), slot(4)), ElementsAre(101, 101, 0, 24000102));
  // From the list a skill is copied, so 101 could lie on two slots; between slots it moves, which
  // empties slot 2 and replaces the item on slot 4.
  EXPECT_THAT(drag(slot(2), slot(4)), ElementsAre(101, 0, 0, 101));
  EXPECT_THAT(drag(slot(4), slot(4)), ElementsAre(101, 0, 0, 101));
  // Dropped on something that is no slot, the icon leaves its slot empty.
  EXPECT_THAT(drag(slot(1), find("物品设置")), ElementsAre(0, 0, 0, 101));

  forgetSent();
  close(OPEN_CLOSE_SKILL_VIEW);
  EXPECT_EQ(sent<m_system_config_change_tos>().size(), 1u);
}

TEST_F(Skills, TheGuideLeadsToTheUpgradeAndThenOut) {
  have({{101, 1}});
  PlayerGuideModule::getInstance().resetGuideState(2);
  // The guide is set up before the window opens, because the tip is expected as soon as it is
  // there.
  PlayerGuideModule::getInstance().isGuideUpgradeSkill = true;
  open(OPEN_CLOSE_SKILL_VIEW);
  EXPECT_TRUE(ui::hasGuideTip(*find(byKey("upgradeAllBtn"))));
  pass(0.5);
  EXPECT_TRUE(sees(byPicture("#common/ydjt2.png"))) << "on the left, since the price stands on the right";
  say(m_skill_upgrade_toc{0, {101, 2}});
  EXPECT_FALSE(ui::hasGuideTip(*find(byKey("upgradeAllBtn"))));
}

TEST_F(Skills, TheFamilysTabsLeadOnOrSayWhyNot) {
  // Both ports must refuse for the tab to stay shut; further down the first alone opens it.
  systemOpenPorts.isJiHuoShenQi = systemOpenPorts.checkOpenOldShenQi = [](int) { return false; };
  open(OPEN_CLOSE_SKILL_VIEW);
  press("秘\n技");
  EXPECT_TRUE(sees("开启秘技系统需要激活神器") && sees("全部升级"));
  systemOpenPorts.isJiHuoShenQi = [](int) { return true; };
  press("秘\n技");
  EXPECT_TRUE(sees("秘技任务(0/5)"));
  EXPECT_FALSE(sees("全部升级"));
}

// Records the flights in the order they are announced. The subscription is declared after flown
// and so destroyed before it, while the vector its lambda writes to still exists.
struct NewSkills : Skills {
  std::vector<int> flown;
  Subscription hearing = EventType::SKILL_AUTO_LOAD.listen(
      [this](const NewSkillFlight& flight) { flown.push_back(flight.skill_id); });
};

TEST_F(NewSkills, TheFirstOfAPushIsAnnouncedAndFliesOnce) {
  say(m_skill_update_toc{.skills = {{101, 3}, {108, 1}, {109, 1}}});
  EXPECT_TRUE(sees("铜皮铁骨(被动)"));
  press("你学习了新的技能");
  // Pressing the announcement itself starts no flight; a touch elsewhere does, and four seconds
  // later 108 has flown once, without 101 or 109.
  EXPECT_THAT(flown, ElementsAre());
  touch({640, 600});
  pass(4);
  EXPECT_THAT(flown, ElementsAre(108));

  ShenQiModel::getInstance().setCurrJiHuoShenQiID(50001);
  systemOpenPorts.isJiHuoShenQi = [](int) { return true; };
  say(m_skill_update_toc{.skills = {{8101, 1}}});
  EXPECT_FALSE(sees("你学习了新的技能")) << "its artifact announces it";
  EXPECT_FALSE(sees(byPicture("#mainui/heji_lock.png"))) << "and its button can be used";
}

TEST_F(NewSkills, LieOnTheirHotkeysBeforeTheyAreAnnounced) {
  setHotkeys({102, 0, 24000102});
  have({{101, 1}, {102, 1}});
  forgetSent();
  say(m_skill_update_toc{.skills = {{103, 1}, {108, 1}, {104, 1}}});
  // 103 and 104 fill the free slots 2 and 4 in the order of the push. 108, a passive skill, gets
  // none.
  EXPECT_THAT(hotkeys(), ElementsAre(102, 103, 24000102, 104));
  EXPECT_FALSE(sent<m_system_config_change_tos>().empty()) << "the player may leave at any moment";
  pass(5);
  EXPECT_THAT(hotkeys(), ElementsAre(102, 103, 24000102, 104));
  EXPECT_EQ(Hotkeys::get(5), 0) << "the flying icon finds the slot that the skill has";
}

TEST_F(NewSkills, ThoseOfHeroesComeOneAfterTheOther) {
  // 202 comes with level 0 and 7777 is no known skill, so 201 and 203 are left to be announced,
  // the second after the first is done.
  say(m_skill_update_toc{1, 104, {{201, 1}, {202, 0}, {7777, 1}, {203, 1}}});
  EXPECT_FALSE(sees("风雷诀"));
  pass(1.2);
  EXPECT_TRUE(sees("风雷诀") && !sees("极玄冰刺"));
  pass(9);
  EXPECT_THAT(flown, ElementsAre(201, 203));
}

TEST_F(Skills, ABookIsOfferedToItsClassUntilItsSkillIsLearned) {
  have({{101, 1}});
  std::vector<int> offered;
  const auto hearing = EventType::OPEN_CLOSE_QUICK_USE_PANEL.listen([&](const OpenClose& how) {
    if (const auto* book = how.get<GoodsModel>()) offered.push_back(book->typeid_);
  });
  for (const int book : {2110101, 2110102, 2110202})
    Dispatcher::dispatchEvent(EventType::NOTIFY_GET_SKILL_BOOK, GoodsModel(book, 1));
  // 101 is learned already, so 2110101 is not offered, and 2110202 is not either.
  EXPECT_THAT(offered, ElementsAre(2110102));
}

}  // namespace
