/*
 * Checks what the client shows while a character grows: gain lines, rolling power numbers,
 * attribute rows, notices of opened systems, the failure screen and guide arrows. The tests
 * dispatch role events or write to mainRole and GameGlobal, let time pass, and then read the alert
 * layer or the events a Heard has collected. Writing mainRole.level announces nothing by itself,
 * so tests of open windows dispatch ROLE_LEVEL_CHANGED right after it.
 */
#include "gamecore/common/main_notice.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/services/strong/strong_events.h"
#include "gamecore/modules/services/systemGlobal/gonglue_model.h"
#include "gamecore/modules/services/systemGlobal/growth_effects.h"
#include "gamecore/modules/services/systemGlobal/system_global_events.h"
#include "gamecore/modules/services/systemGlobal/system_open_panel.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/modules/services/systemOpen/system_open_model.h"
#include "gamecore/proto/level_notice_info.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"
#include "tests/modules/services/heard.h"
#include "tests/support/game_test.h"

namespace {

struct Growth : InWorld {
  // Several tests count all that is on the alert layer, so what entering the world puts there
  // should be gone first.
  Growth() : InWorld({.level = 40, .serverDay = 1, .dormant = true}) { pass(4); }

  /// The numbers that are drawn with picture digits below the node, in the order they came.
  static std::vector<std::string> digits(const Node& node = *LayerManager::alertLayer) {
    std::vector<std::string> all;
    // The node itself is looked at before its children, and the search goes on below a label too,
    // so the order is that of the tree.
    if (const auto* label = dynamic_cast<const engine::AtlasLabel*>(&node)) all.push_back(label->getString());
    for (std::size_t i = 0; i < node.getChildrenCount(); ++i)
      for (std::string& one : digits(node.childAt(i))) all.push_back(std::move(one));
    return all;
  }
};

TEST_F(Growth, GainsBecomeLinesAndSomeSoulsTips) {
  using namespace EventType;
  const Heard lines(MAINUI_ADD_TIPS);
  const Heard animated(EXP_ADD_ANI_EFF);
  // The experience falls from 900 to 10, as on a new level, so the line must use the given change
  // of 110 and not the difference of -890. Only this event, with its changeWay, also starts the
  // animation.
  Dispatcher::dispatchEvent(ROLE_EXP_CHANGED,
                            {.newValue = 10, .oldValue = 900, .changeExpValue = 110, .changeWay = 1});
  // Without a given change the difference counts: 30 - 10 = 20. Of the events below, equal values
  // give no line, 5 after 8 gives -3, and the cultivation gives none.
  Dispatcher::dispatchEvent(ROLE_EXP_CHANGED, {.newValue = 30, .oldValue = 10});
  Dispatcher::dispatchEvent(ROLE_GOLD_CHANGED, {.newValue = 5, .oldValue = 5});
  Dispatcher::dispatchEvent(ROLE_BSILVER_CHANGED, {.newValue = 5, .oldValue = 8});
  Dispatcher::dispatchEvent(ROLE_NEXT_LEVEL_CULTIVATION_CHANGE, {.newValue = 1, .oldValue = 2});
  std::vector<std::pair<TipsConstant::Kind, double>> said;
  for (const GainTip& line : lines) said.emplace_back(line.kind, line.num);
  EXPECT_EQ(said,
            (decltype(said){{TipsConstant::EXP, 110}, {TipsConstant::EXP, 20}, {TipsConstant::BSILVER, -3}}));
  ASSERT_EQ(animated.size(), 1u);
  EXPECT_EQ(animated[0].num, 110);

  Dispatcher::dispatchEvent(ROLE_SOUL_CHANGED, {"wild_soul", 25, 5});
  // Only the wild soul has a tip, so the count below stays at one.
  Dispatcher::dispatchEvent(ROLE_SOUL_CHANGED, {"ling_soul", 25, 5});
  EXPECT_TRUE(sees("获得兽魂值：20"));
  EXPECT_EQ(count("魂值："), 1);
}

TEST(PowerCounter, EachDigitRollsUpToTheTotal) {
  using Steps = std::vector<std::int64_t>;
  // The ones come first, then the tens, then the hundreds. A zero rolls ten steps and borrows one
  // from the next digit: 305 takes five ones, ten tens up to 105, and the two hundreds that are
  // left. In the same way 10 is ten ones and no ten.
  EXPECT_EQ(GrowthEffects::parseNum(305),
            (Steps{1, 2, 3, 4, 5, 15, 25, 35, 45, 55, 65, 75, 85, 95, 105, 205, 305}));
  EXPECT_EQ(GrowthEffects::parseNum(10), (Steps{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
  EXPECT_EQ(GrowthEffects::parseNum(0), Steps{0});
}

TEST_F(Growth, OfCloseRisesOfPowerTheLastIsCountedAndAFallCancelsIt) {
  Dispatcher::dispatchEvent(EventType::ROLE_COMBAT_POWER_CHANGED, {1100, 1000});
  pass(0.1);
  // Comes before the first rise is drawn and replaces it: the rise shown is 1125 - 1100 = 25, not
  // the 125 of both together.
  Dispatcher::dispatchEvent(EventType::ROLE_COMBAT_POWER_CHANGED, {1125, 1100});
  pass(1.3);
  EXPECT_THAT(digits(), testing::ElementsAre("1125", "25"));
  // Lets that number leave, or the check for an empty layer below would find it.
  pass(2);
  Dispatcher::dispatchEvent(EventType::ROLE_COMBAT_POWER_CHANGED, {1200, 1125});
  Dispatcher::dispatchEvent(EventType::ROLE_COMBAT_POWER_CHANGED, {900, 1200});
  pass(0.5);
  EXPECT_THAT(digits(), testing::IsEmpty());
}

TEST_F(Growth, ABurstOfRisesIsOneSetOfRowsThatLeaves) {
  const std::size_t before = LayerManager::alertLayer->getChildrenCount();
  // Copies the fight values out of myRole, so the loop works on its own set and setFight brings in
  // each change.
  p_role_fight fight = myRole;
  for (int i = 0; i < 3; ++i) {
    // Over three rounds this adds up to +6 and -3 for attack, +300 for life and -3 for defence.
    // The attack row appears because one end of it rises; the defence only falls and gets no row.
    fight.min_attack += 2, fight.max_attack -= 1, fight.max_hp += 100, fight.min_phy_defence -= 1;
    RoleModel::getInstance().setFight(fight);
  }
  pass(0.1);
  EXPECT_THAT(digits(), testing::ElementsAre("6", "3", "300"));
  EXPECT_EQ(count(byPicture("#common/8_9.png")), 2) << "the dash of the range, and a minus";
  // Setting equal values again must neither keep the old rows nor bring new ones.
  RoleModel::getInstance().setFight(fight);
  pass(2);
  RoleModel::getInstance().setFight(fight);
  pass(0.1);
  EXPECT_EQ(LayerManager::alertLayer->getChildrenCount(), before);
}

TEST_F(Growth, ThePanelOfANewSystemLeadsElsewhereOnAMergedServer) {
  const Heard forge(EventType::OPEN_CLOSE_DUANZAO_VIEW);
  GameGlobal.isMerge = true;
  // On a merged server the merge event and its index 2 replace the ordinary event, here that of
  // the bag.
  createOpenSystemPanel({.img = "wing.png",
                         .event = "OPEN_CLOSE_BAG_VIEW",
                         .checkmerge = true,
                         .mergeEvent = "OPEN_CLOSE_DUANZAO_VIEW",
                         .mergeIndex = 2});
  // Asked for while the first panel is open, and therefore not shown.
  createOpenSystemPanel({.img = "mount.png"});
  pass(0.5);
  EXPECT_FALSE(sees(byPicture("#openSystem/mount.png")));
  press(byKey("btn1"));
  EXPECT_EQ(forge.at(0).index, 2);
  EXPECT_FALSE(sees(byPicture("#openSystem/a.png")));
}

TEST_F(Growth, AnArticleNeedsItsDayItsGradeAndItsLevel) {
  // With level 40 and server day 1 from the fixture, each refusal below misses by exactly one
  // condition: level 41, grade 3 or day 2.
  mainRole.grade = 2;
  EXPECT_TRUE(GonglueModel::canRead({.open_day = 1, .grade = 1, .level = 40}));
  EXPECT_FALSE(GonglueModel::canRead({.open_day = 1, .grade = 1, .level = 41}));
  EXPECT_FALSE(GonglueModel::canRead({.open_day = 1, .grade = 3}));
  EXPECT_FALSE(GonglueModel::canRead({.open_day = 2}));
  // Day and level are both unmet, but only the day is named.
  EXPECT_EQ(GonglueModel::getConditionDesc({.open_day = 2, .level = 99}), "开服2天可阅");

  const Heard notice(EventType::GONGLUE_MAINUI_NOTICE);
  open(EventType::OPEN_CLOSE_GONGLUE_VIEW);
  EXPECT_FALSE(sees("领取奖励"));
  mainRole.level = 41;
  Dispatcher::dispatchEvent(EventType::ROLE_LEVEL_CHANGED, {41, 40});
  EXPECT_TRUE(sees("领取奖励"));
  EXPECT_THAT(notice, testing::ElementsAre(true));
}

TEST_F(Growth, TheFailureScreenQuitsOnceHoweverItCloses) {
  int quits = 0, laterQuits = 0;
  // Each screen can count on its own counter, which tells whose quit function has run.
  const auto show = [&](bool notClear, int& counter) {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAILED_VIEW,
                              {.data = FailedScreen{notClear, [&counter] { ++counter; }, "确定"}});
  };
  show(true, quits);
  // The screen already open stays, and the function of this second one must not run at all.
  show(false, laterQuits);
  // The first screen was opened with notClear, so a change of map leaves it standing. Further down
  // the same event closes a screen without it and quits at once.
  Dispatcher::dispatchEvent(EventType::CHANGED_MAP_A);
  pass(3.2);
  // The countdown starts at 10, so 3 whole seconds leave 7. The next 8 seconds take it past its
  // end.
  EXPECT_TRUE(sees("确定(7s)"));
  pass(8);
  EXPECT_EQ(quits, 1);

  show(false, quits);
  Dispatcher::dispatchEvent(EventType::CHANGED_MAP_A);
  EXPECT_EQ(quits, 2);

  const Heard links(EventType::DO_CONFIG_EVENT);
  show(false, quits);
  press("前往", beside("装备注灵，提升攻击属性"));
  EXPECT_EQ(links.at(0).argument, 2);
  // Longer than the countdown, to show that leaving by the link does not quit a second time when
  // the time is up.
  pass(12);
  EXPECT_EQ(quits, 3);
  EXPECT_EQ(laterQuits, 0);
}

TEST_F(Growth, OnlyHintsOfTheListShowItsButton) {
  // Takes away the hints 1 to 29 before anybody listens, so that the button starts from a known
  // state.
  for (int id = 1; id < 30; ++id) Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {id, false});
  const Heard button(EventType::HIDE_SHOW_STRONG_BTN);
  for (const GrowthHint hint : {GrowthHint{24, true}, {15, true}, {15, false}})
    Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, hint);
  // Hint 24 is no part of the list, so adding it still reports false; 15 turns the button on and
  // off again.
  EXPECT_THAT(button, testing::ElementsAre(false, true, false));
}

TEST_F(Growth, ANoticeIsRaisedForWhatHasJustOpenedAndNeverAfterALaterOneWasDismissed) {
  const auto row = [](int id, int level, int day, int grade, int picture = 1) {
    return LevelNotice3Row{id, 0, level, day, grade, "fuwen", "", picture, "0", "0"};
  };
  // Row 3 has no picture, row 4 waits for day 2 and row 5 for grade 1. The others need only a
  // level on day 1.
  const LevelNotice3Row rows[] = {row(1, 20, 1, 0), row(2, 25, 1, 0), row(3, 26, 1, 0, 0), row(4, 22, 2, 0),
                                  row(5, 1, 1, 1)};
  const SystemOpenModel model(rows);
  // 0 stands for no alert, so no row may use it as its id.
  const auto id = [](const std::optional<SystemOpenAlert>& alert) { return alert ? alert->row->id : 0; };
  // Levels 20 to 26 have just been reached. Row 3 drops out for its missing picture and row 4 for
  // its day, and of 1 and 2 the later is taken. From 25 to 26 only row 3 is new, so nothing is
  // raised.
  EXPECT_EQ(id(model.getAlertDataByRoleLevel(26, 19)), 2);
  EXPECT_EQ(id(model.getAlertDataByRoleLevel(26, 25)), 0);
  EXPECT_EQ(id(model.getAlertDataByRoleGrade(1)), 5);
  EXPECT_EQ(id(model.getAlertDataBySystemDay()), 1);
  EXPECT_EQ(model.getDataByAll()->kind, LockedSystem::DAY);

  // A merged server ignores the days: row 4 now counts and wins over row 2 as the later row,
  // though its level is lower. What is still locked then waits for a grade.
  GameGlobal.isMerge = true;
  EXPECT_EQ(id(model.getAlertDataByRoleLevel(26, 19)), 4);
  EXPECT_EQ(id(model.getAlertDataBySystemDay()), 0);
  EXPECT_EQ(model.getDataByAll()->kind, LockedSystem::GRADE);

  // This is the row with id 4. Its dismissal through the window also reaches the const model
  // above, so it is remembered outside the model. From then on rows up to 4 stay quiet, while 5 is
  // still raised.
  Dispatcher::dispatchEvent(EventType::ALERT_SYSTEM_OPEN, {.data = SystemOpenAlert{&rows[3]}});
  touch({640, 100});
  EXPECT_FALSE(sees(byPicture("#systemOpen/system_open_bg.png")));
  EXPECT_EQ(id(model.getAlertDataByRoleLevel(26, 19)), 0);
  EXPECT_EQ(id(model.getAlertDataByRoleGrade(1)), 5);
}

TEST_F(Growth, TheTipOpensTheNoticeOfTheNextSystemWhichFollowsTheLevel) {
  // The picture is only the background, so its parent is held: that node has the digits below it
  // and takes the press.
  const Ref<> tip = refTo(*find(byPicture("#mainui/mainui_system_tip_bg.png"))->getParent());
  EXPECT_THAT(digits(*tip), testing::ElementsAre("4"));
  press(tip);
  EXPECT_TRUE(sees("再升4级即可体验"));
  // At level 40 the next system was 4 levels away; at 44 the one after it is 6 away, and the open
  // window must follow.
  mainRole.level = 44;
  Dispatcher::dispatchEvent(EventType::ROLE_LEVEL_CHANGED, {44, 40});
  EXPECT_TRUE(sees("再升6级即可体验"));
  press("继续游戏");
  EXPECT_FALSE(sees("即可体验"));
}

TEST_F(Growth, ASecondNoticeComesWhenTheFirstIsClosed) {
  // Both messages arrive before any window is closed, so the second notice has to wait for the
  // first to go.
  for (const std::int16_t id : {8, 9}) say(m_level_notice_info_toc{.id = id});
  for (int notice = 1; notice <= 2; ++notice) {
    ASSERT_TRUE(comesToSee(byKey("contiueBtn"))) << notice;
    close(EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW);
  }
}

TEST_F(Growth, TheUnlockShowEndsInFiveLights) {
  open(EventType::OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW, {.type = SystemOpenShow::runeTower});
  // A touch anywhere ends the show at once and leaves the lights, which are gone two seconds
  // later.
  touch({100, 100});
  EXPECT_FALSE(sees(byPicture("#runeTower/opentips.png")));
  EXPECT_EQ(count(byPicture("particle/goods.png")), 5);
  pass(2);
  EXPECT_EQ(count(byPicture("particle/goods.png")), 0);
}

TEST_F(Growth, ANodeCarriesOneArrowAndFromLevel100OnlyOnRequest) {
  using namespace SystemGuideModule;
  const auto button = ui::addChild(LayerManager::alertLayer, ui::newBlueButton("按我"), at(600, 300));
  int clicks = 0;
  addGuideOnViewChild(*button);
  // Replaces the first arrow on the same node, whose standard text must no longer be seen.
  addGuideOnViewChild(*button, {.text = "点击领取", .removedByClick = true});
  // Set after the arrow was added: the button's own handler and the removal of the arrow must both
  // work on one click.
  button->onClick([&] { ++clicks; });
  EXPECT_FALSE(sees("点击这里"));
  EXPECT_TRUE(sees("点击领取"));
  press("按我");
  EXPECT_EQ(clicks, 1);
  EXPECT_FALSE(sees("点击领取"));

  // From here on the general call adds nothing, while addGuideTip still shows its arrow until
  // removeGuideTip takes it away.
  mainRole.level = 100;
  addGuideOnViewChild(*button);
  EXPECT_FALSE(sees("点击这里"));
  addGuideTip(*button, "点击这里", 4);
  EXPECT_TRUE(sees("点击这里"));
  removeGuideTip();
  EXPECT_FALSE(sees("点击这里"));
}

}  // namespace
