/*
 * Drives the lower part of the main screen with dispatched events, simulated touches and elapsed
 * time, then checks what is drawn and which events come out. The fixture enters with the dormant
 * and silent options set, and pass() moves time on, so a check depends on the sum of the waits
 * before it. Positions are read from the pictures on the screen at the moment of use, because the
 * strip moves with the function bar. Some cases write the map id straight into GameGlobal, which
 * tells nobody by itself.
 */
#include "gamecore/modules/hud/mainUI/foot/gain_tips.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/proto/monster.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/ui.h"
#include "tests/modules/hud/hud_test.h"

namespace {

struct LowerEdge : HudTest {
  LowerEdge() { enter({.dormant = true, .silent = true}); }
  void pressArrow() {
    // The arrow is looked up by its picture beside the experience bar's, so the press still finds
    // it after the bar has moved up or down.
    press(byPicture("#mainui/mainui_arrow.png"), beside(byPicture("#common/expbj.png")));
    // The heights compared by the callers are read after this wait. It also counts towards the
    // thirty seconds of an open bar.
    pass(0.3);
  }
};

TEST_F(LowerEdge, AFloodOfChatShowsTheFirstLineAndTheLastTen) {
  for (int line = 1; line <= 15; ++line)
    dispatchEvent(MAINUI_CHATMESSAGE_ADD,
                  {.channel = "世界", .title = "<u>甲：", .content = fmt::format("第{}句", line)});
  // The first line shows without a wait. The title's tag is expected back letter for letter, so it
  // is not taken as markup.
  EXPECT_TRUE(sees("<u>甲：第1句"));
  pass(0.6);
  EXPECT_TRUE(sees("第1句") && sees("第6句"));
  pass(5);
  EXPECT_TRUE(sees("第14句") && sees("第15句"));
  // The strip has room for two lines: with 14 and 15 showing, 13 must have gone.
  EXPECT_FALSE(sees("第13句"));
}

TEST_F(LowerEdge, TheStripOpensTheChatWindowAgainOnceThatHasGone) {
  std::vector<OpenClose::Tag> asked;
  const auto heard = Dispatcher::addEventListener(OPEN_CLOSE_CHAT_VIEW,
                                                  [&](const OpenClose& how) { asked.push_back(how.tag); });
  const Vec2 strip = middleOf(byPicture("#common/mainuichatbj.png"));
  touch(strip);
  close(OPEN_CLOSE_CHAT_VIEW);
  dispatchEvent(CLOSE_CHAT_VIEW);
  touch(strip);
  // Only the opens are counted, because the same event also carries requests to close.
  EXPECT_EQ(std::ranges::count(asked, OpenClose::open), 2);

  dispatchEvent(CLOSE_CHAT_VIEW);
  // The window is opened here without a touch on the strip. The strip must still know that it is
  // open, so its next touch asks for a close and not for another open.
  open(OPEN_CLOSE_CHAT_VIEW);  // as a whisper does
  touch(strip);
  EXPECT_EQ(asked.back(), OpenClose::close);
}

TEST_F(LowerEdge, ALineThatComesUnderTheFingerTakesNoPress) {
  const auto chat = counted(OPEN_CLOSE_CHAT_VIEW), map = counted(OPEN_CLOSE_MAP_PANEL);
  int cheers = 0;
  // A button of the test's own on the UI layer, so that the rule is tried on a plain button as
  // well as on the strip and the map name.
  ui::addChild(LayerManager::uiLayer, ui::newBlueButton("鼓舞"), at(640, 300))->onClick([&] { ++cheers; });
  for (const Target& button : {Target("鼓舞"), byPicture("#common/mainuichatbj.png"), byKey("mapName")}) {
    dispatchEvent(MAINUI_CHATMESSAGE_ADD, {.channel = "世界", .title = "甲：", .content = "有人吗"});
    dispatchEvent(MAINUI_CHATMESSAGE_ADD, {.channel = "帮会", .title = "乙：", .content = "马上到"});
    pass(1);
    // The lambda runs as part of the tap, so two chat lines arrive and 0.6 seconds pass before the
    // tap is complete. The press must still go to the button that was aimed at.
    player::tap(middleOf(button), [this] {
      for (const char* line : {"来", "走"})
        dispatchEvent(MAINUI_CHATMESSAGE_ADD, {.channel = "世界", .title = "丙：", .content = line});
      pass(0.6);
    });
  }
  // Each target was tapped once, so each counter must stand at one: zero is a lost press, and a
  // higher count means that a tap meant for another target landed here.
  EXPECT_EQ(*chat, 1);
  EXPECT_EQ(*map, 1);
  EXPECT_EQ(cheers, 1);
}

TEST_F(LowerEdge, ALoudspeakerLineRunsThreeTimesUnlessAnotherWaits) {
  dispatchEvent(CHAT_LABA_DISPLAY, {.title = "甲：", .content = "一", .vip = 77});
  dispatchEvent(CHAT_LABA_DISPLAY, {.title = "乙：", .content = "二"});
  // The times fit runs of ten seconds. The first line has another waiting and runs once, until 10;
  // the second has none behind it and runs three times, until 40. The checks fall at 9.5, 39.5 and
  // 40.5.
  pass(9.5);
  EXPECT_TRUE(sees("甲："));
  pass(30);
  EXPECT_TRUE(sees("乙：") && !sees("甲："));
  pass(1);
  EXPECT_FALSE(sees(byPicture("#mainui/loudspeaker_bg.png")));
}

TEST_F(LowerEdge, AVoiceButtonTellsWhereTheFingerIs) {
  std::vector<PushToTalk::Step> steps;
  const auto heard = Dispatcher::addEventListener(MAINUI_PUSH_TO_TALK, [&](PushToTalk talk) {
    EXPECT_EQ(talk.channel, 3);
    // A step that repeats while the finger moves is kept once, so the list shows the changes and
    // not the number of moves.
    if (steps.empty() || steps.back() != talk.step) steps.push_back(talk.step);
  });
  const Vec2 button = middleOf(byKey("familyVoice"));
  // The drag goes 120 upwards, far enough to leave the button before the finger lifts.
  player::drags(button, button + Vec2{0, 120});
  EXPECT_THAT(
      steps, ElementsAre(PushToTalk::pressed, PushToTalk::inside, PushToTalk::outside, PushToTalk::released));
  steps.clear();
  engine::Stage::touchBegan(button);
  engine::Stage::touchCancelled();  // a call comes in
  // A cancelled touch reports outside before released, although the finger did not move. A
  // listener thus sees the same ending as after a finger that slid off the button.
  EXPECT_THAT(steps, ElementsAre(PushToTalk::pressed, PushToTalk::outside, PushToTalk::released));
}

TEST_F(LowerEdge, TheFunctionBarClosesThirtySecondsAfterItsLastOpening) {
  const auto stripHeight = [] { return middleOf(byPicture("#common/mainuichatbj.png")).y; };
  const float resting = stripHeight();
  pressArrow();
  // The open bar lifts the strip by 78, so the strip's height also tells whether the bar is open.
  EXPECT_FLOAT_EQ(stripHeight(), resting + 78);
  pass(20);
  pressArrow();
  // The first of these two presses closes the bar and the second opens it again, which starts the
  // thirty seconds anew. After pass(29) it has been open for 29.3 seconds, though the first
  // opening lies almost 50 back; 1.5 seconds later the limit is passed.
  pressArrow();
  pass(29);
  EXPECT_TRUE(MainScreen::isFuncViewOpen());
  pass(1.5);
  EXPECT_FALSE(sees(byPicture("#mainui/mainui_bagicon.png")));
  EXPECT_FLOAT_EQ(stripHeight(), resting);
}

TEST_F(LowerEdge, OnAnIdleMapTheFunctionBarStaysOpenAndClosesAfterIt) {
  const int home = GameGlobal.map.mapId;
  GameGlobal.map.mapId = 980000;
  ElementsManager::getMyPlayer().setPlayerMode(PlayerMode::ON_HOOK_MODE);
  // The map id and the player mode are set before this event, so the screen meets both of them
  // when it handles the entry.
  dispatchEvent(GAME_ENTER);
  pass(31);
  pressArrow();
  // 31 seconds have not closed the bar, and the arrow is answered with a message instead of
  // closing it.
  EXPECT_TRUE(sees("本地图不能收缩功能图标") && MainScreen::isFuncViewOpen());
  EXPECT_EQ(count(byPicture("#common/expbj.png")), 1);
  // Only the map id is put back, without an event and with the player mode unchanged. That is
  // enough for the bar to close within the next thirty seconds.
  GameGlobal.map.mapId = home;
  pass(30);
  EXPECT_FALSE(MainScreen::isFuncViewOpen());
}

TEST_F(LowerEdge, TheBagButtonCountsTheLastCellsAndRemindsOfTheHealthStone) {
  pressArrow();
  const Ref<> bag = MainScreen::getFuncViewBtnByIndex(6)->button;
  using Texts = std::vector<std::string>;
  // Five free cells show as a number, none as the word for full, and six leave the button without
  // text, so five is the highest count shown.
  for (const auto& [free, shown] : {std::pair{5, Texts{"5"}}, {0, {"满"}}, {6, {}}}) {
    dispatchEvent(BAG_IS_FULL_WARN, free);
    EXPECT_EQ(texts(bag), shown);
  }
  MainScreen::guests.mainMissionId = [] { return 100008; };
  dispatchEvent(QIPAO_TIPS_BAG);
  EXPECT_TRUE(sees("气血石已耗尽"));
  // The reminder goes as soon as the health stone's buff is in the list, without waiting for a
  // press.
  dispatchEvent(ROLE_ACTOR_BUFFS_CHANGE, {{.buff_id = MainUIModel::healthStoneBuffId}});
  EXPECT_FALSE(sees("气血石已耗尽"));
}

TEST_F(LowerEdge, PushesStandInTheirOrderAndMoveUp) {
  MainUIModel& model = MainUIModel::getInstance();
  // The entry is removed by its own callback, so the press below changes the list from within the
  // call that the list's icon made.
  model.addPush({PushType::mail, [&] { model.removePush(PushType::mail); }});
  for (const int type : {int{PushType::noPotions}, int{PushType::trade}}) model.addPush({type});
  pass(1.6);
  const auto x = [](const char* picture) { return middleOf(byPicture(picture)).x; };
  const float first = x("#common/push_letter.png");
  // Mail has place 0, noPotions place 1 and trade place 2, at 64 each. Once mail is gone, trade
  // stands at place 1.
  EXPECT_FLOAT_EQ(x("#common/push_jiaoyi.png"), first + 2 * 64) << "one without an icon has a place too";
  press(byPicture("#common/push_letter.png"));
  EXPECT_FLOAT_EQ(x("#common/push_jiaoyi.png"), first + 64);
}

TEST_F(LowerEdge, GainLinesSayWhatHappenedAndFiveStayForThreeSeconds) {
  using namespace TipsConstant;
  // Seven tips give five lines: neither the first nor the item with id 1 has one. The others keep
  // their order; a missing number counts as 1, and a negative one turns the line into a loss with
  // the sign removed.
  for (const GainTip& tip : std::vector<GainTip>{{.kind = XIU_WEI},
                                                 {.id = 20400101},
                                                 {.id = 1},
                                                 {.kind = GOLD, .num = -50},
                                                 {.kind = EXP, .num = 12345678901},
                                                 {.num = 2, .id = 20200101, .tag = USE_ITEM},
                                                 {.kind = WEI_WANG, .num = 3, .changeWay = 101}})
    dispatchEvent(MAINUI_ADD_TIPS, tip);
  pass(0.1);
  const Ref<> column = refTo(*all<MainUITips>().at(0));
  EXPECT_THAT(texts(column), ElementsAre("获得 回城石*1", "失去 元宝*50", "获得 经验12345678901",
                                         "消耗 随机石*2", "获得 声望值*3"));
  // The column holds this line once, so the second copy stands elsewhere on the screen. The tip
  // with a changeWay is the one shown twice.
  EXPECT_EQ(count("获得 声望值*3"), 2);
  pass(3);
  EXPECT_THAT(texts(column), IsEmpty());
}

TEST_F(LowerEdge, ABannerBelongsToItsMap) {
  const m_monster_dead_toc death;
  const auto killBoss = [&] { dispatchEvent(MONSTER_DEAD, {.data = death, .typeid_ = 900005004}); };
  killBoss();
  pass(0.2);
  EXPECT_FALSE(sees(byPicture("#piaozi/jibai.png")));
  // The same death counts only now: the type id 900005004 begins with this map's id, and on the
  // map before it raised no banner.
  GameGlobal.map.mapId = 900005;
  killBoss();
  dispatchEvent(CHANGED_MAP_A);
  // Both banners are still there after five seconds, and the one for the map has gone at 5.2.
  pass(5);
  EXPECT_TRUE(sees(byPicture("#piaozi/jibai.png")) && sees(byPicture("#piaozi/yewai.png")));
  pass(0.2);
  EXPECT_FALSE(sees(byPicture("#piaozi/yewai.png")));
}

}  // namespace
