/*
 * Drives an edit box through the stage as SDL would, with made-up touch, key and text events, and
 * checks the text, the events reported and whether the input is still on. The fixture puts one box
 * on an off-screen canvas and joins the names of its events into one string, so that an
 * expectation covers their order as well as their number. Text reaches the box only after a tap or
 * beginInput. Characters are mostly Chinese, three bytes each in UTF-8, so an edit that counted
 * bytes would show.
 */
#include "engine/edit_box.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/stage.h"

namespace engine {
namespace {

class EditBoxTest : public testing::Test {
 protected:
  void SetUp() override {
    canvas::open({.onScreen = false});
    box = Stage::root().addChild(make<EditBox>(Size{200, 40}, Font{20}));
    box->setPosition(100, 100);
    box->onEvent([this](std::string_view event) { events += std::string(event) + " "; });
  }
  void TearDown() override {
    Stage::clear();
    canvas::close();
  }
  static void tap(Vec2 at) { Stage::touchBegan(at), Stage::touchEnded(at); }
  // SDL_strlcpy cuts what doesn't fit the event's fixed array and still ends it with a zero, so
  // long texts can't be typed in one call.
  static void type(const char* text) {
    SDL_Event event{.type = SDL_TEXTINPUT};
    SDL_strlcpy(event.text.text, text, sizeof event.text.text);
    Stage::handle(event);
  }
  static void compose(const char* text) {
    SDL_Event event{.type = SDL_TEXTEDITING};
    // SDL reports a composition in a fixed array or, when it is too long for that, as an extended
    // event with text on the heap. The receiver of such an event frees the text with SDL_free,
    // hence SDL_strdup here and no release after handling.
    if (SDL_strlen(text) < sizeof event.edit.text)
      SDL_strlcpy(event.edit.text, text, sizeof event.edit.text);
    else
      event.editExt = {.type = SDL_TEXTEDITING_EXT, .timestamp = 0, .windowID = 0, .text = SDL_strdup(text)};
    Stage::handle(event);
  }
  static void press(int key, int mod = 0) {
    SDL_Event event{.type = SDL_KEYDOWN};
    event.key.keysym.sym = key;
    event.key.keysym.mod = static_cast<Uint16>(mod);
    Stage::handle(event);
  }

  Ref<EditBox> box;
  std::string events;
};

TEST_F(EditBoxTest, TellsHowTheInputGoes) {
  // If this were taken, the events below would start with "changed" and the text with 不.
  type("不");  // nobody types into it yet
  tap({100, 100});
  type("你好");
  press(SDLK_RETURN);
  EXPECT_EQ(box->getText(), "你好");
  EXPECT_EQ(events, "began changed ended return ");
  events.clear();
  tap({100, 100});
  tap({600, 600});  // a touch beside it ends the input too
  EXPECT_EQ(events, "began ended return ");
  EXPECT_FALSE(box->isActive());
}

TEST_F(EditBoxTest, TheInputEndsWhenThePlayerPutsTheKeyboardAway) {
  tap({100, 100});
  SDL_StopTextInput();
  // Hiding the keyboard sends the box no event in this test; the end is reported by the time a
  // frame has passed.
  Stage::update(0.5f);
  EXPECT_EQ(events, "began ended return ");
  events.clear();
  tap({100, 100});
  SDL_StopTextInput();
  // No frame passes in between, so the tap itself has to close the old input before it begins the
  // new one: "ended return" comes before the second "began".
  tap({100, 100});  // and wants it again at once
  EXPECT_TRUE(SDL_IsTextInputActive());
  EXPECT_EQ(events, "began ended return began ");
}

TEST_F(EditBoxTest, ATouchElsewhereEndsTheInputAndCounts) {
  std::string sent;
  const auto send = Stage::root().addChild(make<Node>(Size{100, 100}));
  send->setPosition(500, 500);
  send->onTouch({.began = [&](const Touch& touch) { return send->containsWorldPoint(touch.location); },
                 .ended = [&](const Touch&) { sent += box->getText() + " "; }});
  box->onEvent([&](std::string_view event) {
    // Runs before the touched node's own handler reads the text: "goodbye" has 7 bytes, is cut to
    // 4, and the node sends "good". Were the touch delivered first, it would send the whole word.
    if (event == "ended" && box->getText().size() > 4) box->setText(box->getText().substr(0, 4));
  });
  box->beginInput();
  type("goodbye");
  tap({550, 550});
  EXPECT_EQ(sent, "good ");
}

TEST_F(EditBoxTest, EditsWholeCharactersAtTheCaret) {
  tap({100, 100});
  type("一二三");
  // The caret goes from behind 三 to behind 二, so Backspace takes 二 and leaves the caret between 一
  // and 三, where the 2 lands.
  press(SDLK_LEFT);
  press(SDLK_BACKSPACE);
  EXPECT_EQ(box->getText(), "一三");
  type("2");
  EXPECT_EQ(box->getText(), "一2三");
  press(SDLK_HOME);
  press(SDLK_DELETE);
  EXPECT_EQ(box->getText(), "2三");
  // Shift selects the 2, which the next text replaces. The line break in that text becomes a
  // space, as the box has a single line.
  press(SDLK_RIGHT, KMOD_SHIFT);
  type("b\n");
  EXPECT_EQ(box->getText(), "b 三");
  press(SDLK_a, KMOD_CTRL);
  press(SDLK_BACKSPACE);
  EXPECT_EQ(box->getText(), "");
}

TEST_F(EditBoxTest, AnInputMethodComposesUntilItHasDecided) {
  tap({100, 100});
  type("我");
  compose("ni hao");
  press(SDLK_BACKSPACE);  // belongs to the input method
  EXPECT_EQ(box->getText(), "我");
  type("你好");
  EXPECT_EQ(box->getText(), "我你好");

  press(SDLK_LEFT);
  compose("ma");
  // The composition stands behind 你, where the caret was. The tap must not move the caret by
  // counting composed letters as text, or 吗 would end up somewhere else than between 你 and 好.
  tap({56, 100});  // among letters that are not the text's yet
  type("吗");
  EXPECT_EQ(box->getText(), "我你吗好");
}

TEST_F(EditBoxTest, WhatIsComposedStandsInPlaceOfTheSelection) {
  tap({100, 100});
  type("今天好");
  press(SDLK_a, KMOD_CTRL);
  // The selection goes as soon as composing starts, and composed letters don't count as text, so
  // getText is empty here. Ending with an empty composition brings nothing back.
  compose("我们今天一起去吃晚饭 hao bu hao");  // more than a short event holds
  EXPECT_EQ(box->getText(), "");
  compose("");
  type("好");
  EXPECT_EQ(box->getText(), "好");
}

TEST_F(EditBoxTest, AnInputMethodThatWasInterruptedLeavesNothingBehind) {
  const std::function<void()> interruptions[] = {
      [] { Stage::handle({.type = SDL_APP_WILLENTERBACKGROUND}); },
      [] {
        SDL_StopTextInput(), tap({100, 100});
      },  // the player puts the keyboard away and wants it again
  };
  for (const auto& interrupt : interruptions) {
    box->setText("好的");
    box->beginInput();
    compose("ma");
    interrupt();
    // A composition still pending would swallow Backspace, as in the test above, and leave "好的".
    // Losing 的 shows both that it was dropped and that the input goes on.
    press(SDLK_END);
    press(SDLK_BACKSPACE);
    EXPECT_EQ(box->getText(), "好");
  }
}

TEST_F(EditBoxTest, AHandlerThatFailsEndsNeitherTheInputNorTheClient) {
  // Fails on "began", "changed" and "ended" alike; the exception must stay within the engine, and
  // the state must change as if the handler had returned.
  box->onEvent([](std::string_view event) { throw std::runtime_error(std::string(event)); });
  tap({100, 100});
  type("a");
  type("b");
  EXPECT_EQ(box->getText(), "ab");
  press(SDLK_RETURN);
  EXPECT_FALSE(box->isActive());
}

TEST_F(EditBoxTest, EnterMayAskToTypeAnew) {
  tap({100, 100});
  // The new input begins while Enter is still being handled, so the rest of that handling must not
  // end it.
  box->onKey([this](int, bool) { box->endInput(), box->beginInput(); });
  press(SDLK_RETURN);
  EXPECT_TRUE(box->isActive());
}

TEST_F(EditBoxTest, TakesNoMoreThanItMay) {
  box->setMaxLength(4);
  tap({100, 100});
  // The limit counts characters: four of these take 12 bytes.
  type("一二三四五");
  EXPECT_EQ(box->getText(), "一二三四");
  // Selecting 四 makes room for one character: 3 stay, 五 fits and 六 is dropped.
  press(SDLK_LEFT, KMOD_SHIFT);
  type("五六");
  EXPECT_EQ(box->getText(), "一二三五");
  box->setEnabled(false);
  tap({100, 100});
  EXPECT_FALSE(box->isActive());
}

TEST_F(EditBoxTest, MayGoWhileItIsTypedInto) {
  box->onEvent([this](std::string_view event) {
    events += std::string(event) + " ";
    // The box leaves its parent between its two closing events, so "return" is no longer reported.
    if (event == "ended") box->removeFromParent();
  });
  tap({100, 100});
  press(SDLK_RETURN);
  EXPECT_EQ(events, "began ended ");
  Stage::update(0.1f);
  type("a");
  const Ref<EditBox> other = Stage::root().addChild(make<EditBox>(Size{200, 40}));
  other->beginInput();
  // Goes while its input is on and without ending it first; the text typed next must find no box.
  other->removeFromParent();
  type("a");
  Stage::update(0.1f);
}

}  // namespace
}  // namespace engine
