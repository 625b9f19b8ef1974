/*
 * Checks the rows of icons on the main screen, what folds them away, the small map, and whether
 * everything fits on screens of several sizes. Some tests build a MainUIConfig from a few rows of
 * their own and ask it which icons show; others work on the real screen through MainIcons rules,
 * server messages and events. The arrow ties many of them together, as it hides the rows and takes
 * over their bubbles. FullScreen then fills the screen and compares the rectangles of its parts.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/guide.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/hud/mainUI/foot/loudspeaker_bar.h"
#include "gamecore/modules/hud/mainUI/icons/activity_view.h"
#include "gamecore/modules/hud/mainUI/root/exp_bar.h"
#include "gamecore/modules/hud/mainUI/skills/heji_button.h"
#include "gamecore/modules/hud/mainUI/skills/hotkey_button.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/missions/npcOfEnterMap/boss_list_infor_view.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/broadcast.h"
#include "tests/modules/hud/full_screen.h"
#include "tests/modules/hud/hud_test.h"

namespace {

struct IconRows : HudTest {
  // The same press folds and unfolds, so what it does depends on how many came before; the wait
  // gives the rows time to move.
  void pressArrow() {
    press(byKey("arrowBtn"));
    pass(0.3);
  }
};

TEST_F(IconRows, LevelSwitchesBuildAndMapDecideWhichIconsShow) {
  using namespace ActIconConstant;
  // A handful of rows stands for the whole table, so the expected lists stay short and don't
  // change when other icons are added.
  std::vector<const ActivityIcons2Row*> rows;
  for (const char* key : {"jianglidating", "shop", "baozang", "quanminhongbao", "gm", "activity", "jingji",
                          "tiaozhanboss", "dailyFB", "yuanyangdao", "bafubibei", "consumegift", "xinfutehui"})
    rows.push_back(gameconfig::activityIcons2[key]);
  const MainUIConfig config(rows);
  // Asks the same config again each time. Level, build and map are changed between the calls, so
  // an answer worked out once and kept would fail.
  const auto keys = [&](int floor) {
    std::vector<std::string_view> shown;
    for (const RightTopIcon* icon : config.getTopSystemOpenConfig(floor)) shown.push_back(icon->key);
    return shown;
  };
  enter({.level = 59, .silent = true});
  EXPECT_THAT(keys(1), ElementsAre("shop", "baozang", "gm"));
  mainRole.level = 100;
  // Two things have changed since the first list: the level is 100 and the debug flag is off. gm
  // leaves, and jianglidating and quanminhongbao join. The step to a cross server then takes
  // quanminhongbao away again.
  GameGlobal.isDebug = false;
  EXPECT_THAT(keys(1), ElementsAre("jianglidating", "shop", "baozang", "quanminhongbao"));
  DataGlobal.is_cross_server = true;
  EXPECT_THAT(keys(1), ElementsAre("jianglidating", "shop", "baozang"));

  // Being in the server's list is not enough: yuanyangdao and bafubibei are among the rows but
  // must stay out of the result.
  say(m_icon_list_toc{{NEW_SERVER_TEHUI, CONSUME_GIFT, YUANYANGDAO, BATUBIBEI}});
  EXPECT_THAT(keys(2),
              ElementsAre("activity", "jingji", "tiaozhanboss", "dailyFB", "consumegift", "xinfutehui"));
  // Taken while consumegift still stands there; once it is switched off, its neighbour has to
  // close the gap.
  const Vec2 place = middleOf(MainScreen::getActivityBtnByKey("consumegift"));
  say(m_icon_switch_toc{.op_type = 0, .icon_id = CONSUME_GIFT});
  EXPECT_FALSE(sees(byPicture("#mainui/consumegift.png")));
  EXPECT_EQ(middleOf(MainScreen::getActivityBtnByKey("xinfutehui")).x, place.x);
}

TEST_F(IconRows, AnIconWithChildrenUnfoldsThoseThatAreOpen) {
  enter({.level = 30, .silent = true});
  // Three of the four children must drop out: dailyFB needs level 31 and the player has 30,
  // nothing names no row, and tiaozhanboss belongs to another agent. That leaves baozang.
  const ActivityIcons2Row rows[] = {{.key = "quanminhongbao",
                                     .floor = 3,
                                     .up_icon = 1,
                                     .down_icon = "baozang|dailyFB|nothing|tiaozhanboss"},
                                    {.key = "baozang", .weight = 1},
                                    {.key = "dailyFB", .weight = 2, .openlv = 31},
                                    {.key = "tiaozhanboss", .weight = 3, .proxy = "another agent"}};
  // The config is given pointers to the local rows, so the array has to be declared first and
  // outlive it.
  const MainUIConfig config({&rows[0], &rows[1], &rows[2], &rows[3]});
  // baozang has no floor of its own and is reached through its parent, so a search among the icons
  // of the rows must find nothing.
  EXPECT_EQ(config.getSystemRightTopConfigByKey("baozang"), nullptr);
  const auto view =
      ui::addChild(LayerManager::uiLayer, make<MainUIActivityView>(1280.0f, config), at(1000, 600).z(50));
  const auto opened = counted(OPEN_CLOSE_FIND_TREASURE_VIEW);

  press(byPicture("#mainui/mainui_quanminhongbao.png"));
  pass(0.3);
  EXPECT_FALSE(sees(byPicture("#mainui/dailyFB.png")) || sees(byPicture("#mainui/main_tiaozhanboss.png")));
  press(byPicture("#mainui/mainui_baozang.png"));
  EXPECT_EQ(*opened, 1);
  // The layer would keep the view beyond this test, while the config it was made with is a local
  // that ends here.
  view->removeFromParent();
}

TEST_F(IconRows, AnAnnouncedActivityCountsDownAndThenRuns) {
  enter({.level = 70});
  const std::int64_t start = GameGlobal.serverTime + 3;
  // The result is kept in a variable, not made to last with forever() as elsewhere, so the rule is
  // tied to this test. Both lambdas copy start, and the countdown and the change to running share
  // one moment.
  const auto rules = MainIcons::add(
      "activity",
      {.lightonFunc = [=] { return GameGlobal.serverTime >= start; }, .getEndTime = [=] { return start; }});
  dispatchEvent(REQUEST_MODIFY_MAINUI_ICON, {.floor = 2, .key = "activity"});
  const auto icon = MainScreen::getActivityBtnByKey("activity");
  EXPECT_THAT(texts(icon), ElementsAre("00:00:03"));
  // Five seconds carry the clock past the start, which was three away, so the text must change
  // without another event.
  pass(5);
  EXPECT_THAT(texts(icon), ElementsAre("已开启"));
}

TEST_F(IconRows, FoldedRowsHandTheirBubblesToTheArrowUntilTheNextMap) {
  enter({.level = 70});
  // The name carries a piece of markup on purpose: the bubble must show it as plain characters,
  // and the checks compare it letter by letter.
  dispatchEvent(QIPAO_TIPS_ACTIVITY, BossBubble{2, "<b>龙王"});
  pressArrow();
  EXPECT_FALSE(MainScreen::getActivityBtnByKey("shop"));
  EXPECT_THAT(texts(byKey("arrowBtn")), ElementsAre("<b>龙王刷新了！"));

  // Changing the map unfolds the rows, so the bubble goes back from the arrow to the icon it
  // belongs to. Pressing that icon then ends it.
  goToMap(100003);
  EXPECT_THAT(texts(byKey("arrowBtn")), IsEmpty());
  EXPECT_THAT(texts(MainScreen::getActivityBtnByKey("tiaozhanboss")), ElementsAre("<b>龙王刷新了！"));
  press(byPicture("#mainui/main_tiaozhanboss.png"));
  EXPECT_FALSE(sees("刷新了"));
}

TEST_F(IconRows, ARunningActivityIsAnnouncedOnceADay) {
  enter({.level = 70});
  // The guest is in place before the arrow is pressed, since that press is what brings the
  // announcement.
  MainScreen::guests.runningActivity = [] { return 39; };
  pressArrow();
  EXPECT_TRUE(sees("珈蓝神殿已开启，立即参与！")) << "the name that it has in the hall";
  const auto halls = counted(OPEN_CLOSE_ACTIVITY_VIEW);
  press("立即参与");
  EXPECT_EQ(*halls, 1);
  close(OPEN_CLOSE_ACTIVITY_VIEW);
  // Two presses lead through both states of the rows and back to the one in which the announcement
  // came, so a repetition would show in either.
  pressArrow();
  pressArrow();
  EXPECT_FALSE(sees("立即参与"));
}

TEST_F(IconRows, AnActivityIsNotAnnouncedToWhoWantsNoNotices) {
  enter({.level = 70});
  MainScreen::guests.runningActivity = [] { return 39; };
  // The setting is the one difference from the test above, where the same press brings the
  // announcement.
  SettingModel::getInstance().updateSetting(SettingConstants::HUODONGTUISONG, 0);
  pressArrow();
  EXPECT_FALSE(sees("立即参与"));
}

TEST_F(IconRows, AGuidedIconComesOutOfTheFoldedRowsAndFromUnderTheMenu) {
  enter({.level = 70});
  // The event has to make the icon reachable, since the press that follows needs it in sight.
  // Closing the window afterwards lets the second call start from the same point, first with
  // folded rows and then with the social menu open.
  const auto leadsToTheBosses = [this] {
    dispatchEvent(GUIDE_ONCLICK_MAINACTIVITY_BTN, {.key = "tiaozhanboss"});
    pass(0.5);
    press(byPicture("#mainui/main_tiaozhanboss.png"));
    const bool opened = sees("挑战BOSS");
    close(OPEN_CLOSE_BOSSFB_VIEW);
    return opened;
  };
  pressArrow();
  EXPECT_TRUE(leadsToTheBosses());
  press(byPicture("#mainui/mainui_socialicon.png"));
  pass(0.5);
  EXPECT_TRUE(leadsToTheBosses());
}

TEST_F(IconRows, RedPointsThatWaitAtTheLoginAreShownAtOnce) {
  // Registered before enter(), so no event tells of these red points later; the screen must ask
  // for them while it is being built.
  for (const char* key : {"mail", "zhanli"}) MainIcons::add(key, {.isNotice = [] { return true; }}).forever();
  enter();
  const auto mail = counted(OPEN_CLOSE_MAIL_VIEW);
  const auto dotted = [](const Ref<>& button) {
    return dynamic_cast<ui::Button&>(*button).redPoint().isShown();
  };
  // The button is held on to, because after the press index 5 gives a different one. The checks
  // below need both: the old one loses its point and the new one has it.
  const Ref<> arrow = MainScreen::getFuncViewBtnByIndex(5)->button;
  EXPECT_TRUE(dotted(arrow));
  press(arrow);
  EXPECT_FALSE(dotted(arrow));
  EXPECT_TRUE(dotted(MainScreen::getFuncViewBtnByIndex(5)->button));

  EXPECT_TRUE(hasRedPoint(byPicture("#mainui/mainui_socialicon.png")));
  press(byPicture("#mainui/mainui_socialicon.png"));
  pass(0.3);
  press(byPicture("#mainui/social_mail.png"));
  pass(0.3);
  EXPECT_EQ(*mail, 1);
  // Choosing an entry also closes the menu that it was in.
  EXPECT_FALSE(sees(byPicture("#mainui/social_mail.png")));
}

TEST_F(IconRows, TheSmallMapAndItsIdleButtonAnswerByLevelAndMap) {
  enter({.level = 30, .silent = true});
  std::vector<IdleButtonRequest> asked;
  // The listener writes into asked by reference and lives as long as heard, which is declared
  // later and so goes first.
  const auto heard = Dispatcher::addEventListener(MAINUI_IDLE_BUTTON,
                                                  [&](IdleButtonRequest what) { asked.push_back(what); });
  press(byKey("lixianguaji"));
  EXPECT_TRUE(sees("功能未开启"));
  // The level is written directly, so the lock on the button has to be refreshed by the event
  // before the next press.
  mainRole.level = 60;
  dispatchEvent(FLUSH_GUAJI_BTN_LOCK_STATE);
  press(byKey("lixianguaji"));
  // The map number is set without a journey there, which is enough for a button that looks at it
  // when pressed. Kind 1 has to ask for leaveInstance and kind 2 for leaveCheckpoint.
  GameGlobal.map.mapId = 980000;
  for (const int kind : {1, 2}) {
    GameGlobal.guaji_fb_type = kind;
    press(byKey("lixianguaji"));
  }
  using enum IdleButtonRequest;
  // Three requests for four presses: the one at level 30 got a refusal and must not be in the
  // list. enter is the enumerator here, as using enum hides the fixture's method of that name.
  EXPECT_THAT(asked, ElementsAre(enter, leaveInstance, leaveCheckpoint));
  EXPECT_EQ(MainScreen::getMapName(), "第1关");

  const auto opened = counted(OPEN_CLOSE_MAP_PANEL);
  GameGlobal.map.mapId = 100005;
  press(byKey("mapName"));
  EXPECT_TRUE(sees("当前为剧情副本，不可打开地图！"));
  EXPECT_EQ(*opened, 0);
}

struct FullScreen : HudTest, testing::WithParamInterface<Size> {
  /// What is round leaves its corners free.
  static Rect solidPartOf(const Node& node) {
    // Anything as wide as it is high is taken for round and loses 14 percent on each side: 100 by
    // 100 becomes 72 by 72, about the square that fits inside the circle. Other shapes lose half a
    // unit, so parts that merely touch don't count as overlapping.
    const Rect all = player::boundsOf(node);
    const float free = std::abs(all.width - all.height) < 1 ? all.width * 0.14f : 0.5f;
    return {all.x + free, all.y + free, all.width - 2 * free, all.height - 2 * free};
  }
  // Climbs from inner through its parents until it meets outer or runs out. A node holds itself,
  // which the comparison of all pairs relies on, since it also meets each part with itself.
  static bool holds(const Node* outer, const Node* inner) {
    return inner && (inner == outer || holds(outer, inner->getParent()));
  }
};

TEST_P(FullScreen, NothingLiesOverAnythingElse) {
  enter({.veteran = true, .level = 100, .screen = GetParam()});
  goToMap(800001);  // the list of its bosses lies among the rest
  fillMainScreen(*this);
  selectBoss(*this);
  dispatchEvent(QIPAO_TIPS_ACTIVITY, BossBubble{2, "龙王"});
  for (int line = 0; line < 5; ++line)
    dispatchEvent(MAINUI_ADD_TIPS, {.kind = TipsConstant::EXP, .num = 123456});
  pass(0.1);
  // Without these two checks a screen that had failed to fill would pass, as few parts have little
  // to overlap.
  EXPECT_GE(all<ActivityIcon>().size(), 15u);
  EXPECT_THAT(all<BossListInforView>(), SizeIs(1));

  std::vector<const Node*> parts;
  for (const auto& [node, open] : player::look(*LayerManager::uiLayer))
    if (dynamic_cast<ui::Button*>(node) || dynamic_cast<MainUISkillBtn*>(node) ||
        dynamic_cast<MainUIHejiBtn*>(node) || dynamic_cast<MainUIExpBar*>(node) ||
        dynamic_cast<LoudspeakerBar*>(node) || dynamic_cast<BossListInforView*>(node))
      parts.push_back(node);
  // These parts are found by their pictures. For the artifact's icon the parent is taken, so that
  // the whole icon is measured and not one picture in it.
  for (const char* picture :
       {"#common/dirbj.png", "#common/skillbj.png", "#common/collTimeBg1.png", "#mainui/gain_bg.png",
        "#common/hp.png", "#common/elementhpbg.png", "#mainui/icon_shenqi_fame.png"})
    for (const Ref<>& node : player::seesAll(byPicture(picture)))
      parts.push_back(picture == std::string_view("#mainui/icon_shenqi_fame.png") ? node->getParent()
                                                                                  : node.get());

  for (const Node* one : parts) {
    const Rect a = solidPartOf(*one);
    // Such a button is not held to the edges of the screen, but it stays among the others, so a
    // part that lies over it is still found from that part's side.
    if (a.top() < 0 && dynamic_cast<const MainUISkillBtn*>(one)) continue;  // the ring's other half
    EXPECT_TRUE(a.x >= 0 && a.y >= 0 && a.right() <= GetParam().width && a.top() <= GetParam().height)
        << a.x << "," << a.y;
    for (const Node* other : parts) {
      const Rect b = solidPartOf(*other);
      // Two rectangles are apart if one ends before the other begins, across or upwards; a shared
      // edge is allowed. Overlap is accepted just between a part and what it contains.
      const bool apart = a.right() <= b.x || b.right() <= a.x || a.top() <= b.y || b.top() <= a.y;
      EXPECT_TRUE(apart || holds(one, other) || holds(other, one))
          << a.x << "," << a.y << " and " << b.x << "," << b.y;
    }
  }
}

TEST_P(FullScreen, WindowsAreWholeAndAnnouncementsRunAboveThem) {
  const auto [width, height] = GetParam();
  enter({.veteran = true, .screen = GetParam()});
  open(OPEN_CLOSE_BAG_VIEW);
  // Announcements are turned on before the message is added, and the wait gives it time to come
  // in.
  BroadcastMessage::notifyOn();
  BroadcastMessage::addMsg("停机维护");
  pass(2);
  for (const char* text : {"背 包", "整 理"}) {
    const Rect shown = player::boundsOf(*find(text));
    EXPECT_TRUE(shown.x >= 0 && shown.y >= 0 && shown.right() <= width && shown.top() <= height) << text;
  }
  // The text must run in the top tenth of the screen: above 648 when the height is 720.
  EXPECT_GT(player::boundsOf(*find("停机维护")).y, height * 0.9f);
}

INSTANTIATE_TEST_SUITE_P(Sizes, FullScreen,
                         testing::Values(Size{1136, 640}, Size{1280, 720}, Size{1600, 720}, Size{960, 720},
                                         Size{1280, 582}),
                         [](const auto& size) {
                           // Gives names such as 1280x720. GoogleTest needs them to be unique and
                           // free of spaces and punctuation, so the letter x joins the numbers.
                           return fmt::format("{}x{}", size.param.width, size.param.height);
                         });

}  // namespace
