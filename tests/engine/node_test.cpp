/*
 * Builds small trees under the stage's root, feeds them touches, keys, frames and SDL events, and
 * compares what the handlers noted. Most tests append a letter or word per call to a string, so
 * one comparison checks order and count. A Ref turns false once its node has left the tree for
 * good, while the node itself lives on until running handlers are through with it. The canvas is
 * opened once for the suite, and clearing the stage after each test keeps the trees apart.
 */
#include "engine/node.h"

#include <SDL2/SDL_events.h>
#include <gtest/gtest.h>

#include <cctype>

#include "engine/action.h"
#include "engine/canvas.h"
#include "engine/quick_touches.h"
#include "engine/shapes.h"
#include "engine/stage.h"

namespace {

using namespace engine;

class Nodes : public testing::Test {
 protected:
  static void SetUpTestSuite() { canvas::open({.size = {1280, 720}, .onScreen = false}); }
  void TearDown() override { Stage::clear(); }

  /// Notes in `heard` what becomes of each finger.
  void addListener(Size size) {
    // The comma expression notes the finger and returns true, so each finger offered is claimed,
    // wherever it is.
    root.addChild(make<Node>(size))
        ->onTouch({.began = [this](const Touch&) { return heard += "down ", true; },
                   .ended = [this](const Touch&) { heard += "up "; },
                   .cancelled = [this](const Touch&) { heard += "let go "; }});
  }

  Node& root = Stage::root();
  std::string heard;
};

TEST_F(Nodes, StandByTheirAnchorInTheSpaceOfTheirParent) {
  auto panel = root.addChild(make<Node>(Size{200, 100}));
  panel->setPosition(300, 200);
  panel->setAnchorPoint({0.5f, 0.5f});
  panel->setScale(2);
  auto child = panel->addChild(make<Node>(Size{10, 10}));
  child->setPosition(50, 20);
  // The panel's lower left corner is at 300 - 100 * 2 = 100 and 200 - 50 * 2 = 100. The child's
  // offset is doubled too: 100 + 50 * 2 = 200 and 100 + 20 * 2 = 140.
  EXPECT_EQ(child->convertToWorldSpace({0, 0}), (Vec2{200, 140}));
  // The way back undoes the scale: (220 - 200) / 2 = 10 and (160 - 140) / 2 = 10.
  EXPECT_EQ(child->convertToNodeSpace({220, 160}), (Vec2{10, 10}));

  // A layer stands by its lower left corner until its anchor is switched on.
  auto layer = root.addChild(make<Layer>(Size{100, 100}));
  layer->setAnchorPoint({0.5f, 0.5f});
  EXPECT_EQ(layer->convertToWorldSpace({0, 0}), (Vec2{0, 0}));
  layer->setAnchorUsed(true);
  EXPECT_EQ(layer->convertToWorldSpace({0, 0}), (Vec2{-50, -50}));

  // Turned clockwise, what was up points to the right.
  auto turned = root.addChild(make<Node>());
  turned->setRotation(90);
  EXPECT_NEAR(turned->convertToWorldSpace({0, 10}).x, 10, 1e-4);
}

TEST_F(Nodes, AHandlerMayRemoveItsOwnNodeAndFinish) {
  auto window = root.addChild(make<Node>(Size{100, 100}));
  auto label = window->addChild(make<Node>());
  bool finished = false;
  int later = 0;
  window->every(0.1f, [&] { ++later; });
  window->onTouch({.began = [&](const Touch&) {
    window->removeFromParent();
    // Both refs are false at once, the child's along with its parent's, yet the nodes must outlive
    // the running handler, which is stored in one of them.
    EXPECT_FALSE(window);
    EXPECT_FALSE(label);
    label->setTag(3);  // still there to finish with
    finished = true;
    return true;
  }});
  Stage::touchBegan({50, 50});
  Stage::touchEnded({50, 50});
  EXPECT_TRUE(finished);
  // Ten times the timer's interval; a removed node must not tick even once.
  Stage::update(1);
  EXPECT_EQ(later, 0);
  // By now the node is really gone, and reaching through the ref throws instead of touching freed
  // memory.
  EXPECT_THROW(label->setTag(4), std::logic_error);
}

TEST_F(Nodes, TouchesReachTheFrontMostThatClaimsThem) {
  // Notes the name in lower case when a finger is offered and in upper case when it ends, which
  // only those who claimed it hear.
  const auto listening = [&](Node& node, char name, bool claims, bool swallow = true, int priority = 0) {
    node.onTouch({.began =
                      [this, &node, name, claims](const Touch& touch) {
                        if (!node.containsWorldPoint(touch.location)) return false;
                        heard += name;
                        return claims;
                      },
                  .ended = [this, name](const Touch&) { heard += static_cast<char>(std::toupper(name)); },
                  .swallow = swallow,
                  .priority = priority});
  };
  const auto tap = [&](Vec2 at) {
    heard.clear();
    // The taps follow each other at once, so what is remembered of earlier ones must go, or it
    // could affect the next.
    quickTouches::forget();
    Stage::touchBegan(at);
    Stage::touchEnded(at);
    return heard;
  };
  auto back = root.addChild(make<Node>(Size{100, 100}));
  auto front = root.addChild(make<Node>(Size{50, 50}));
  auto below = front->addChild(make<Node>(Size{50, 50}), -1);
  listening(*back, 'b', true);
  listening(*front, 'f', true, false);
  listening(*below, 'u', true, false);
  // The child with z -1 lies behind its parent, so it comes second. Neither of the two swallows
  // the touch, and it goes on to the one at the back.
  EXPECT_EQ(tap({10, 10}), "fubFUB");
  EXPECT_EQ(tap({80, 80}), "bB");
  back->setLocalZOrder(5);
  // Now in front, it swallows the touch and the others hear nothing.
  EXPECT_EQ(tap({10, 10}), "bB");
  back->setVisible(false);
  EXPECT_EQ(tap({80, 80}), "");
  back->setVisible(true);
  listening(*below, 'p', false, true, -1);
  // Priority -1 is asked first, before z counts. Swallowing takes effect only with a claim, so the
  // refused touch goes on, and no "P" follows.
  EXPECT_EQ(tap({10, 10}), "pbB");

  // What is clipped away can't be touched.
  auto clip = root.addChild(make<ClipNode>(Size{20, 20}), 9);
  listening(*clip->addChild(make<Node>(Size{100, 100})), 'c', true);
  EXPECT_EQ(tap({10, 10}), "pcC");
  // The child reaches to 100, but its clipping parent ends at 20.
  EXPECT_EQ(tap({80, 80}), "bB");
}

TEST_F(Nodes, WhatScrollsTakesADragFromItsChildren) {
  auto list = root.addChild(make<Node>(Size{100, 100}));
  auto button = list->addChild(make<Node>(Size{100, 100}));
  button->onTouch({.began = [&](const Touch&) { return true; },
                   .ended = [&](const Touch&) { heard += "click "; },
                   .cancelled = [&](const Touch&) { heard += "cancel "; }});
  list->onTouch({.began = [&](const Touch&) { return true; },
                 .moved =
                     [&](const Touch& touch) {
                       // Takes over once the finger is more than 10 from where it started; 2 is
                       // still a click, 20 is a drag.
                       if (std::abs(touch.location.y - touch.start.y) > 10) touch.takeOver();
                       heard += "drag ";
                     },
                 .swallow = false,
                 .beforeChildren = true});
  Stage::touchBegan({10, 10});
  Stage::touchMoved({10, 12});
  Stage::touchEnded({10, 12});
  EXPECT_EQ(heard, "drag click ");
  heard.clear();
  Stage::touchBegan({10, 10});
  Stage::touchMoved({10, 30});
  Stage::touchMoved({10, 40});
  Stage::touchEnded({10, 40});
  // The cancelling comes after "drag" though takeOver is called before it is noted: the others are
  // told once the handler has returned. The second move asks again, but the button has already
  // been let go, and it gets no click.
  EXPECT_EQ(heard, "drag cancel drag ");
}

TEST_F(Nodes, AFingerIsLetGoWhenThePlayerTurnsToSomethingElse) {
  addListener({100, 100});
  const SDL_Event away[] = {
      {.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}},
      {.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_SIZE_CHANGED}},
      {.type = SDL_APP_WILLENTERBACKGROUND},
  };
  for (const SDL_Event& event : away) {
    heard.clear();
    Stage::touchBegan({50, 50}, 1);
    Stage::touchBegan({60, 50}, 2);
    Stage::handle(event);
    // A late end for a finger already let go must not count as "up".
    Stage::touchEnded({50, 50}, 1);
    EXPECT_EQ(heard, "down down let go let go ");
  }
}

TEST_F(Nodes, FingersAreToldApartAndAMouseIsNone) {
  addListener({1280, 720});
  const auto finger = [](Uint32 type, SDL_FingerID id, SDL_TouchID device, float x) {
    Stage::handle({.tfinger = {.type = type, .timestamp = 0, .touchId = device, .fingerId = id, .x = x}});
  };
  // The two ids differ, but their lowest 16 bits are the same, 0x0040, so a key cut that short
  // would take them for one finger.
  finger(SDL_FINGERDOWN, 0x102a30040, 1, 0.1f);
  finger(SDL_FINGERDOWN, 0x102a40040, 1, 0.5f);
  finger(SDL_FINGERUP, 0x102a30040, 1, 0.1f);
  // A second start with the same id lets go of the old touch before the new one begins.
  finger(SDL_FINGERDOWN, 0x102a40040, 1, 0.9f);  // its end was never reported
  EXPECT_EQ(heard, "down down up let go down ");
  heard.clear();
  finger(SDL_FINGERDOWN, 0, SDL_MOUSE_TOUCHID, 0.7f);
  // SDL marks touches it makes out of mouse events with this device, and they are left out.
  finger(SDL_FINGERUP, 0, SDL_MOUSE_TOUCHID, 0.7f);
  EXPECT_EQ(heard, "") << "a mouse button would press twice";
}

TEST_F(Nodes, ActionsKeepTheirTimeOverFrames) {
  auto node = root.addChild(make<Node>());
  int calls = 0;
  node->runAction(action::sequence(action::moveBy(1, {100, 0}), action::call([&] { ++calls; }),
                                   action::moveTo(1, {100, 50}), action::removeSelf()));
  Stage::update(0.5f);
  EXPECT_EQ(node->getPosition(), (Vec2{50, 0}));
  // 1.5 seconds in all: the first move takes 1, the call takes none, and the 0.5 left brings the
  // second move halfway, to y 25.
  Stage::update(1);  // half a second of it belongs to the second move
  EXPECT_EQ(calls, 1);
  EXPECT_EQ(node->getPosition(), (Vec2{100, 25}));
  Stage::update(0.6f);
  EXPECT_FALSE(node);

  auto other = root.addChild(make<Node>());
  other->runAction(action::repeat(action::moveBy(0.1f, {1, 0}), 5));
  other->runAction(action::forever(action::call([&] { ++calls; })));  // ends no frame
  // All five repeats, 0.5 seconds together, fit into one long frame. The endless call takes no
  // time, so it must run once a frame or the loop would never finish.
  Stage::update(10);
  EXPECT_NEAR(other->getPositionX(), 5, 1e-4);
  EXPECT_EQ(calls, 2);
  other->stopAllActions();
  Stage::update(1);
  EXPECT_EQ(calls, 2);
}

TEST_F(Nodes, HooksRunWhenTheyComeIntoTheSceneAndLeaveIt) {
  struct Counted : Node {
    explicit Counted(std::string& log) : log(log) {}
    void onEnter() override { log += '+'; }
    void onExit() override { log += '-'; }
    std::string& log;
  };
  std::string log;
  auto parent = make<Counted>(log);
  parent->addChild(make<Counted>(log));
  // Adding to a parent outside the scene runs no hook.
  EXPECT_EQ(log, "");
  auto inScene = root.addChild(std::move(parent));
  EXPECT_EQ(log, "++");
  // Taking a node out hands over its ownership: the hooks of both nodes run, but the ref stays
  // valid, and the same nodes can enter again.
  Own<Node> out = inScene->detach();
  EXPECT_EQ(log, "++--");
  EXPECT_TRUE(inScene);
  root.addChild(std::move(out));
  inScene->removeFromParent();
  EXPECT_EQ(log, "++--++--");
}

TEST_F(Nodes, AHookThatFailsKeepsNoNodeFromComingAndGoing) {
  struct Failing : Node {
    void onEnter() override { throw std::runtime_error("comes"); }
    void onExit() override { throw std::runtime_error("goes"); }
  };
  auto parent = make<Failing>();
  const Ref<> child = parent->addChild(make<Node>());
  const auto window = root.addChild(std::move(parent));
  // The parent's hook threw on entering, yet its child still came into the scene.
  EXPECT_TRUE(child->isRunning());
  window->removeFromParent();
  EXPECT_FALSE(window || child);
  EXPECT_EQ(root.getChildrenCount(), 0u);
}

TEST_F(Nodes, AHookMayRemoveItsOwnNodeAndItsSiblings) {
  struct Leaving : Node {
    explicit Leaving(std::function<void()> work) : work(std::move(work)) {}
    // The work is moved out before it runs, so it can't run twice and doesn't depend on the node's
    // member while it removes nodes.
    void onExit() override { std::exchange(work, nullptr)(); }
    std::function<void()> work;
  };
  std::string log;
  auto parent = make<Node>();
  Node& family = *parent;
  std::vector<Ref<>> children;
  const auto add = [&](char name, std::function<void()> work) {
    children.push_back(family.addChild(make<Leaving>([&log, name, work = std::move(work)] {
      log += name;
      if (work) work();
    })));
  };
  add('a', {});
  add('b', {});
  // By the time c leaves, a and b have had their hooks; removing them again while the family is
  // being walked must neither repeat nor skip one.
  add('c', [&] { children[0]->removeFromParent(), children[1]->removeFromParent(); });
  // Looks itself up in the list only when it leaves, since its entry is added after this lambda is
  // made.
  add('d', [&] { children[3]->removeFromParent(); });
  add('e', {});
  root.addChild(std::move(parent))->removeFromParent();
  EXPECT_EQ(log, "abcde");
}

TEST_F(Nodes, SiblingsHearOfAKeyThoughOneLeavesOnIt) {
  std::string log;
  for (const char* name : {"a", "b", "c"}) {
    const auto node = root.addChild(make<Node>());
    // The ref held by the handler doesn't own the node, so the node can still go. It leaves while
    // the key is being passed round, which must not make its next sibling miss it.
    node->onKey([&log, name, node](int, bool) {
      log += name;
      node->removeFromParent();
    });
  }
  Stage::key(engine::backKey, true);
  EXPECT_EQ(log, "abc");
}

TEST_F(Nodes, AreDrawnByZThenDepthThenArrival) {
  struct Named : Node {
    Named(std::string& log, char name) : log(log), name(name) {}
    void draw(Painter&) override { log += name; }
    std::string& log;
    char name;
  };
  std::string log;
  auto parent = root.addChild(make<Named>(log, 'P'));
  parent->addChild(make<Named>(log, 'a'), 1);
  auto b = parent->addChild(make<Named>(log, 'b'));
  auto c = parent->addChild(make<Named>(log, 'c'));
  parent->addChild(make<Named>(log, 'u'), -1);
  const auto drawn = [&] {
    log.clear();
    Stage::draw();
    return log;
  };
  // u with z -1 comes before its parent, b and c follow it in the order they were added, and a
  // with z 1 is last although it came first.
  EXPECT_EQ(drawn(), "uPbca");
  b->setDepth(-10);
  c->setDepth(-20);
  // Within the same z the lower depth is drawn first, so c at -20 now precedes b at -10.
  EXPECT_EQ(drawn(), "uPcba");
  c->setOpacity(0);
  parent->setLocalZOrder(4);
  // A node with opacity 0 isn't drawn, and the parent's own z doesn't disturb the order within it.
  EXPECT_EQ(drawn(), "uPba");
}

}  // namespace
