// What a computer has and a phone lacks: Escape, Enter and the mouse wheel.
#include <SDL2/SDL_events.h>

#include "engine/canvas.h"
#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/missions/mission/tracker/tracker_menu.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_events.h"
#include "gamecore/modules/services/systemOpen/system_open_events.h"
#include "gamecore/modules/skills/skill/skill_ring_tip.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/ui.h"
#include "practice/server.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

struct OnAComputer : GameTest {
  // Sends the key down and then up, as one full stroke, and lets 0.6 pass so that whatever the key
  // closes is gone before the next check.
  void hit(SDL_Keycode key) {
    for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP})
      engine::Stage::handle({.key = {.type = type, .keysym = {.sym = key}}});
    pass(0.6);
  }
  // The canvas counts y upwards and SDL counts it downwards, hence the subtraction: on a canvas
  // 720 high, y 660 becomes 60. The motion goes first because the wheel event is filled in without
  // a position. SDL's preciseY is positive away from the user, so one notch down is sent as -1.
  void turnWheel(Vec2 at, float notchesDown) {
    const int x = static_cast<int>(at.x), y = static_cast<int>(engine::canvas::size().height - at.y);
    engine::Stage::handle({.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y}});
    engine::Stage::handle({.wheel = {.type = SDL_MOUSEWHEEL, .preciseY = -notchesDown}});
    pass(1);
  }
};

TEST_F(OnAComputer, EscapeClosesOnlyTheFrontWindowAndNeverOneThatNeedsAnAnswer) {
  enter({.veteran = true});
  open(EventType::OPEN_CLOSE_SHOP_VIEW);
  bool agreed = false;
  // The question lies over the shop. Escape has to take it away without running the callback,
  // which would set agreed, and has to leave the shop open.
  ui::confirm(ui::noWindow(), "买吗？", [&agreed] { agreed = true; });
  hit(SDLK_ESCAPE);
  EXPECT_FALSE(sees("买吗？") || agreed);
  EXPECT_EQ(openWindows().size(), 1);

  // Escape must not dismiss a warning, so the shop and the warning are both still counted; its own
  // button then removes it.
  ui::showWarnView("警告", [] {});
  hit(SDLK_ESCAPE);
  EXPECT_EQ(openWindows().size(), 2);
  press("确 定");

  GameGlobal.isWindows = false;  // a phone's back key closes no window
  hit(SDLK_AC_BACK);
  EXPECT_EQ(openWindows().size(), 1);
  // The flag is global, so it is put back before Escape is tried on the shop that is still open.
  GameGlobal.isWindows = true;
  hit(SDLK_ESCAPE);
  EXPECT_TRUE(openWindows().empty());
}

TEST_F(OnAComputer, EscapeClosesAPopupWithoutACloseButtonAndItOpensAgain) {
  enter({.veteran = true, .dormant = true});
  // The second round shows that closing by Escape leaves nothing behind that keeps the same event
  // from opening the talk again.
  for (int time = 0; time < 2; ++time) {
    open(EventType::OPEN_CLOSE_PLAIN_NPC_TALK_VIEW, {.npcId = 120001001});
    ASSERT_TRUE(sees(byKey("talk")));
    hit(SDLK_ESCAPE);
    EXPECT_FALSE(sees(byKey("talk")));
  }
}

TEST_F(OnAComputer, EscapeClosesWhatHasTouchRulesOfItsOwn) {
  enter({.veteran = true});
  // Visibility is noted before the key is sent, so a popup that never appeared yields false
  // instead of passing as closed.
  const auto closes = [this](const Target& popup) {
    const bool shown = sees(popup);
    hit(SDLK_ESCAPE);
    return shown && !sees(popup);
  };
  showSkillRingTip({.skill_id = gameconfig::skillVO.begin()->sid});
  EXPECT_TRUE(closes(byPicture("#common/bg5.png")));

  const SystemOpenAlert alert{.row = &*gameconfig::levelNotice3.begin(),
                              .openType = SystemOpenAlert::AlertView};
  Dispatcher::dispatchEvent(EventType::ALERT_SYSTEM_OPEN, {.data = alert});
  EXPECT_TRUE(closes(byPicture("#systemOpen/system_open_bg.png")));

  const TrackerMenu::Options looks = {150, 30, "#common/bg5.png"};
  ui::addChild(LayerManager::uiLayer, make<TrackerMenu>(std::vector<TrackerMenu::Entry>{{"退出队伍"}}, looks),
               at(280, 500));
  EXPECT_TRUE(closes("退出队伍"));

  press("和平");
  pass(0.5);
  EXPECT_TRUE(closes("全体"));
  press(byPicture("#mainui/mainui_socialicon.png"));
  pass(0.5);
  EXPECT_TRUE(closes(byPicture("#mainui/social_setting.png")));

  open(EventType::OPEN_CLOSE_CHAT_VIEW);
  press(byKey("moreBtn"));
  // The expressions lie over the chat, so one Escape may take only them.
  press(byKey("expressionBtn"));
  EXPECT_TRUE(closes(byPicture("#expression/1001.png")));
  EXPECT_EQ(openWindows().size(), 1) << "the chat stays";
}

TEST_F(OnAComputer, OnTheTitleScreenEscapeAsksToQuitOnceNothingElseWantsIt) {
  launch();
  ASSERT_TRUE(comesToSee("我知道了"));
  hit(SDLK_ESCAPE);
  ASSERT_FALSE(sees("我知道了"));
  // Pressing the field begins typing. The next Escape may only end that, and the question about
  // quitting has to wait for the one after.
  press(byKey("account"));
  hit(SDLK_ESCAPE);
  EXPECT_FALSE(sees("退出游戏"));
  hit(SDLK_ESCAPE);
  EXPECT_TRUE(sees("退出游戏"));
  hit(SDLK_ESCAPE);
  EXPECT_FALSE(sees("退出游戏"));

  ASSERT_TRUE(comesToSee("本地1服")) << "the list of servers may come after the notice";
  press(byKey("account"));
  player::types("somebody");
  press(byKey("notices"));
  ASSERT_TRUE(comesToSee("我知道了"));
  hit(SDLK_RETURN);
  ASSERT_FALSE(until([] { return GameGlobal.isLogined; }, 2)) << "not from behind the notice";
  hit(SDLK_ESCAPE);
  // With the notice gone, the same key must log in with the account typed before the notice was
  // opened.
  hit(SDLK_RETURN);
  EXPECT_TRUE(until([] { return GameGlobal.isLogined; }));
}

TEST_F(OnAComputer, EnterSendsALineOfChatAndTypingGoesOn) {
  enter({.veteran = true});
  open(EventType::OPEN_CLOSE_CHAT_VIEW);
  press(byKey("input"));
  // The input is pressed once, before the loop, so the second line arrives only if sending the
  // first has left the typing active.
  for (const char* line : {"大家好", "组队吗"}) {
    player::types(line);
    hit(SDLK_RETURN);
    // The colon is part of a line in the chat but not of the typed text, so text left in the input
    // is not mistaken for a sent line.
    EXPECT_TRUE(sees(fmt::format(":{}", line))) << line;
    pass(30);  // between two lines
  }
  hit(SDLK_ESCAPE);
  EXPECT_EQ(openWindows().size(), 1) << "the first only ends the typing";
  hit(SDLK_ESCAPE);
  EXPECT_TRUE(openWindows().empty());
}

TEST_F(OnAComputer, TheWheelScrollsTheListUnderThePointerUnlessAWindowCoversIt) {
  enter({.veteran = true});
  open(EventType::OPEN_CLOSE_SHOP_VIEW);
  const std::vector<Touchable> things = touchables(*openWindows().at(0));
  const auto list = std::ranges::find_if(things, &Touchable::scrolls);
  ASSERT_NE(list, things.end());
  // Reads the position afresh at each call. The cast relies on a touchable that scrolls having a
  // ScrollView as its node, and the iterator on `things` staying unchanged.
  const auto offset = [&list] { return static_cast<ui::ScrollView&>(*list->node).offset(); };

  turnWheel(list->at, 1);
  const float scrolled = offset();
  EXPECT_GT(scrolled, 30);
  turnWheel({640, 660}, 1);
  EXPECT_EQ(offset(), scrolled);
  ui::showWarnView("警告", [] {});
  turnWheel({640, 360}, 1);
  EXPECT_EQ(offset(), scrolled);
  press("确 定");
  // Five notches up after one down go past the beginning, so the list has to stop at exactly 0.
  turnWheel(list->at, -5);
  EXPECT_EQ(offset(), 0);
}

}  // namespace
