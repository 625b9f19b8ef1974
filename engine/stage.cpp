#include "engine/stage.h"

#include <SDL2/SDL.h>

#include "engine/action.h"
#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/canvas_pixels.h"
#include "engine/edit_box.h"
#include "engine/inspection.h"
#include "engine/painter.h"
#include "engine/quick_touches.h"
#include "engine/sound.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

struct Timer {
  int id;
  Ref<> owner;
  float interval;  // 0: every frame
  float waited = 0;
  bool repeats;
  std::function<void(float)> work;
  bool ended = false;
};

struct Running {
  Ref<> node;
  ActionRef action;
  int tag;
  bool started = false, ended = false;
};

/// A touch that somebody claimed, with everybody who did.
struct Claimed {
  struct Claim {
    Ref<> node;
    std::shared_ptr<TouchListener> listener;
    quickTouches::Hit hit;  // when the finger came down
  };
  Touch touch;
  std::vector<Claim> by;
  quickTouches::Tap tap = {};

  void followRebuilt();
  /// What the finger came down on is still there. Who taps on doesn't read the row around a button.
  bool isStill(const quickTouches::Hit& seen, const quickTouches::Hit& now) const {
    return seen.isSameButton(now) && (!tap.first || seen.meaning.isStill(now.meaning));
  }
};

// Entries are marked as ended and swept after the pass, so that a pass survives whatever it calls.
// Unique pointers keep an entry in place while its work adds others.
std::vector<std::unique_ptr<Timer>> timers;
std::vector<std::unique_ptr<Running>> actions;
std::vector<Own<Node>> buried;
std::vector<std::unique_ptr<Claimed>> touches;
std::vector<std::pair<Ref<>, std::function<bool(float)>>> wheelListeners;
int lastTimer = 0;

template <class Entries>
void sweep(Entries& entries) {
  std::erase_if(entries, [](const auto& entry) { return entry->ended; });
}

void runTimers(float seconds) {
  const std::size_t known = timers.size();
  for (std::size_t i = 0; i < known; ++i) {
    Timer& timer = *timers[i];
    if (!timer.owner) timer.ended = true;
    if (timer.ended) continue;
    timer.waited += seconds;
    if (timer.waited < timer.interval) continue;
    const float passed = std::exchange(timer.waited, 0.0f);
    // A timer that fell behind keeps its rhythm and is not called twice for it.
    if (timer.repeats && timer.interval > 0) timer.waited = std::fmod(passed, timer.interval);
    if (!timer.repeats) timer.ended = true;
    Log::guard("timer of a node", [&] { timer.work(passed); });
  }
  sweep(timers);
}

void runActions(float seconds) {
  const std::size_t known = actions.size();
  for (std::size_t i = 0; i < known; ++i) {
    Running& running = *actions[i];
    if (!running.node) running.ended = true;
    if (running.ended || !running.node->isRunning()) continue;
    Log::guard("action of a node",
               [&] {
                 Node& node = *running.node;
                 if (!std::exchange(running.started, true)) running.action->start(node);
                 float left = seconds;
                 running.ended |= running.action->step(node, left);
               }) ||
        (running.ended = true);
  }
  sweep(actions);
}

}  // namespace

// --- What nodes ask of the stage ---

void Node::runAction(Own<Action> action, int tag) {
  actions.push_back(std::make_unique<Running>(Running{refTo(*this), std::move(action), tag}));
}

void Node::stopAllActions() {
  for (auto& running : actions)
    if (running->node.get() == this) running->ended = true;
}

void Node::stopActionByTag(int tag) {
  for (auto& running : actions)
    if (running->node.get() == this && running->tag == tag) running->ended = true;
}

bool Node::hasActions() const {
  return std::any_of(actions.begin(), actions.end(),
                     [this](auto& running) { return !running->ended && running->node.get() == this; });
}

namespace {

Node::TimerId addTimer(Node& owner, float interval, bool repeats, std::function<void(float)> work) {
  timers.push_back(
      std::make_unique<Timer>(Timer{++lastTimer, refTo(owner), interval, 0, repeats, std::move(work)}));
  return lastTimer;
}

}  // namespace

Node::TimerId Node::after(float seconds, std::function<void()> work) {
  return addTimer(*this, seconds, false, [work = std::move(work)](float) { work(); });
}
Node::TimerId Node::every(float seconds, std::function<void()> work) {
  return addTimer(*this, seconds, true, [work = std::move(work)](float) { work(); });
}
Node::TimerId Node::everyFrame(std::function<void(float)> work) {
  return addTimer(*this, 0, true, std::move(work));
}
void Node::stopTimer(TimerId id) {
  for (auto& timer : timers)
    if (timer->id == id) timer->ended = true;
}

std::size_t timersAndActions() { return timers.size() + actions.size(); }

// --- The frame ---

Node& Stage::root() {
  static const Own<Node> root = [] {
    auto node = make<Node>(canvas::size());
    node->enter();
    return node;
  }();
  return *root;
}

void Stage::update(float seconds) {
  background::deliver();
  runTimers(seconds);
  runActions(seconds);
  for (std::size_t i = 0; i < touches.size(); ++i)
    if (touches[i]) touches[i]->followRebuilt();
  quickTouches::pass(seconds, !touches.empty());
  // Nodes may remove others while they are destroyed.
  while (!buried.empty()) {
    const auto ending = std::move(buried);
    buried.clear();
  }
}

namespace {

/// A phone ends apps that use its graphics card in the background.
bool isSeen() {
  SDL_Window* window = canvas::window();
  return !window || !(SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN));
}

}  // namespace

void Stage::draw() {
  if (!isSeen()) return;
  SDL_Renderer* renderer = canvas::renderer();
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  if (!canvas::pixels().first) SDL_RenderClear(renderer);
  Painter painter(renderer, canvas::size());
  // In memory SDL would clear past the processor's cache, and everything after it would wait for the pixels.
  if (canvas::pixels().first) painter.fill({0, 0, canvas::size().width, canvas::size().height}, {0, 0, 0});
  root().visit(painter);
  SDL_RenderSetClipRect(renderer, nullptr);
  SDL_RenderFlush(renderer);
}

void Stage::present() {
  if (isSeen()) canvas::present();
}

void Stage::bury(Own<Node> node) { buried.push_back(std::move(node)); }

void Stage::clear() {
  root().removeAllChildren();
  touches.clear();
  quickTouches::forget();
  wheelListeners.clear();
  timers.clear();
  actions.clear();
  while (!buried.empty()) {
    const auto ending = std::move(buried);
    buried.clear();
  }
}

// --- Touches ---

/// The listeners below a node that a touch at this point may reach, back to front.
void Node::collectTouch(Vec2 at, TouchListeners& into) {
  if (!visible_) return;
  if (unsorted_) sortChildren();
  if (const Rect* clip = clipRect(); clip && !clip->contains(convertToNodeSpace(at))) return;
  std::size_t next = 0;
  while (next < children_.size() && children_[next]->z_ < 0) children_[next++]->collectTouch(at, into);
  const auto own = [&](bool beforeChildren) {
    if (extras_)
      for (auto& listener : extras_->touch)
        if (listener->beforeChildren == beforeChildren) into.emplace_back(refTo(*this), listener);
  };
  own(false);
  while (next < children_.size()) children_[next++]->collectTouch(at, into);
  own(true);
}

TouchListeners Stage::listenersAt(Vec2 at) {
  TouchListeners listeners;
  root().collectTouch(at, listeners);
  std::reverse(listeners.begin(), listeners.end());
  std::stable_sort(listeners.begin(), listeners.end(),
                   [](auto& a, auto& b) { return a.second->priority < b.second->priority; });
  return listeners;
}

namespace {

bool isNear(const Node& node, Vec2 at) {
  const Vec2 own = node.convertToNodeSpace(at);
  const Size size = node.getContentSize();
  return quickTouches::isSameSpot(at, node.convertToWorldSpace({std::clamp(own.x, 0.0f, size.width),
                                                                std::clamp(own.y, 0.0f, size.height)}));
}

struct Reached {
  std::vector<quickTouches::Hit> hits, missed;
};

/// What a touch reaches, down to what keeps it, and what it may have missed narrowly.
Reached reachedAt(Vec2 at, const TouchListeners& listeners) {
  Reached reached;
  for (const auto& [node, listener] : listeners) {
    if (!node || !listener->enabled || !listener->began) continue;
    const bool within = node->containsWorldPoint(at), reaches = within || listener->anywhere;
    const bool isClose = listener->meaning && isNear(*node, at);
    if (!reaches && !isClose) continue;
    const quickTouches::Hit hit = quickTouches::hitOf(*node, *listener, at);
    if (reaches) reached.hits.push_back(hit);
    if (isClose) reached.missed.push_back(hit);
    if (within && listener->swallow) break;
  }
  return reached;
}

}  // namespace

void Stage::touchBegan(Vec2 at, int id) {
  touchCancelled(id);
  TouchListeners listeners = listenersAt(at);
  // A touch beside what the player can't have seen yet is meant for what lies there.
  std::erase_if(listeners, [at](const auto& one) {
    return quickTouches::isUnread(*one.first) && !one.first->containsWorldPoint(at);
  });
  const auto [hits, missed] = reachedAt(at, listeners);
  const bool counts = quickTouches::begin(at, hits, missed);
  const quickTouches::OwnDoing own;

  touches.push_back(std::make_unique<Claimed>(Claimed{{id, at, at, at}, {}}));
  Claimed& claimed = *touches.back();
  for (auto& [node, listener] : listeners) {
    if (!node || !listener->enabled || !listener->began) continue;
    // Lists may be dragged at any time.
    if (!counts && !(listener->beforeChildren && !listener->swallow)) continue;
    bool taken = false;
    Log::guard("touch", [&] {
      taken = listener->began(claimed.touch);
      if (!taken || !node) return;
      const auto seen = std::ranges::find(hits, listener.get(), &quickTouches::Hit::listener);
      claimed.by.push_back(
          {node, listener, seen == hits.end() ? quickTouches::hitOf(*node, *listener, at) : *seen});
    });
    if (taken && listener->swallow) quickTouches::keptBy(*listener);
    if ((taken && listener->swallow) || claimed.touch.stopped) break;
  }
  claimed.tap = quickTouches::latest();
  claimed.touch.stopped = false;
}

namespace {

/// A page may be built anew while a finger is down on it. The press goes on with the same thing in the new
/// page.
void Claimed::followRebuilt() {
  const auto isLost = [](const Claim& claim) { return !claim.node && claim.listener->meaning; };
  if (std::ranges::none_of(by, isLost)) return;
  Touch press = touch;
  press.location = press.previous = press.start;
  for (auto& [node, listener] : Stage::listenersAt(touch.start)) {
    if (!node || !listener->enabled || !listener->began) continue;
    if (std::ranges::count(by, listener, &Claim::listener) == 0 && listener->meaning) {
      const auto hit = quickTouches::hitOf(*node, *listener, touch.start);
      const auto lost = std::ranges::find_if(
          by, [&](const Claim& claim) { return isLost(claim) && isStill(claim.hit, hit); });
      bool taken = false;
      if (lost != by.end()) Log::guard("touch", [&] { taken = listener->began(press); });
      if (taken) *lost = {node, listener, lost->hit};
    }
    if (listener->swallow && node && node->containsWorldPoint(touch.start)) break;
  }
}

std::unique_ptr<Claimed> take(int id) {
  for (auto& claimed : touches)
    if (claimed && claimed->touch.id == id) {
      auto taken = std::move(claimed);
      std::erase(touches, nullptr);
      return taken;
    }
  return nullptr;
}

/// A finger that drags is not tapping.
bool isTap(const Touch& touch) { return quickTouches::isSameSpot(touch.start, touch.location); }

/// The finger lifts. A press on something that has become something else since is none.
void press(const Claimed& claimed, const Claimed::Claim& claim) {
  const auto& [node, listener, seen] = claim;
  const Touch& touch = claimed.touch;
  const bool presses =
      !listener->meaning || claimed.isStill(seen, quickTouches::hitOf(*node, *listener, touch.start));
  const auto& work = presses ? listener->ended : listener->cancelled;
  if (!work) return;
  if (!presses || !isTap(touch)) return work(touch);
  const quickTouches::Press press(claimed.tap, seen.quick);
  try {
    work(touch);
  } catch (const quickTouches::Press::Ended&) {
    // It waits for the player to look.
  }
}

void tell(Claimed& claimed, std::function<void(const Touch&)> TouchListener::*what) {
  const quickTouches::OwnDoing own;
  claimed.touch.stopped = false;
  for (std::size_t i = 0; i < claimed.by.size(); ++i) {
    const Claimed::Claim claim = claimed.by[i];
    const auto& [node, listener, hit] = claim;
    if (!node || !listener->enabled) continue;
    Log::guard("touch", [&] {
      if (what == &TouchListener::ended) return press(claimed, claim);
      if (const auto& work = listener.get()->*what) work(claimed.touch);
    });
    if (std::exchange(claimed.touch.takenOver, false)) {
      auto others = std::exchange(claimed.by, {claim});
      std::erase_if(others, [&](auto& other) { return other.listener == listener; });
      for (auto& other : others)
        if (other.node && other.listener->cancelled)
          Log::guard("touch", [&] { other.listener->cancelled(claimed.touch); });
      break;
    }
    if (listener->swallow || claimed.touch.stopped) break;
  }
}

}  // namespace

void Stage::touchMoved(Vec2 to, int id) {
  auto claimed = take(id);
  if (!claimed) return;
  claimed->followRebuilt();
  claimed->touch.previous = std::exchange(claimed->touch.location, to);
  if (!isTap(claimed->touch)) quickTouches::leave();
  tell(*claimed, &TouchListener::moved);
  touches.push_back(std::move(claimed));
}

void Stage::touchEnded(Vec2 at, int id) {
  auto claimed = take(id);
  if (!claimed) return;
  claimed->followRebuilt();
  claimed->touch.previous = std::exchange(claimed->touch.location, at);
  tell(*claimed, &TouchListener::ended);
}

void Stage::touchCancelled(int id) {
  auto claimed = take(id);
  if (!claimed) return;
  tell(*claimed, &TouchListener::cancelled);
}

bool Stage::hearsTouches(const Node& node) {
  return node.extras_ && std::ranges::any_of(node.extras_->touch, [](auto& one) { return one->enabled; });
}

// --- The wheel ---

void Stage::onWheel(Node& node, std::function<bool(float)> work) {
  std::erase_if(wheelListeners, [](const auto& one) { return !one.first; });
  wheelListeners.emplace_back(refTo(node), std::move(work));
}

void Stage::wheel(Vec2 at, float notches) {
  for (const auto& [node, listener] : listenersAt(at)) {
    if (!node || !listener->enabled || !node->containsWorldPoint(at)) continue;
    const auto own = std::ranges::find(wheelListeners, node, [](const auto& one) { return one.first; });
    bool taken = false;
    if (own != wheelListeners.end()) Log::guard("wheel", [&, work = own->second] { taken = work(notches); });
    if (taken) quickTouches::leave();
    if (taken || listener->swallow) return;
  }
}

// --- Keys and the window's events ---

void Node::tellKey(int code, bool pressed) {
  if (!visible_ || !running_) return;
  if (extras_) {
    const auto keys = extras_->keys;
    for (auto& work : keys) Log::guard("key", [&] { (*work)(code, pressed); });
  }
  eachChild([&](Node& child) { child.tellKey(code, pressed); });
}

void Stage::key(int code, bool pressed) {
  const quickTouches::OwnDoing own;
  root().tellKey(code, pressed);
}

namespace {

Vec2 pointer;  // where the mouse is; a wheel event has it only in the window's pixels

std::function<bool()> backKeyFilter;
bool backKeyTaken = false;

int codeOf(SDL_Keycode key) { return key == SDLK_AC_BACK || key == SDLK_ESCAPE ? backKey : key; }

/// Nobody hears any more of the fingers that are down: the player has turned to something else, or the screen
/// has turned under them.
void letGo() {
  while (!touches.empty()) Stage::touchCancelled(touches.back()->touch.id);
}

/// A stroke of the back key that ends typing or closes a window must not also ask whether to quit.
bool isTaken(const SDL_Event& event) {
  const bool isKey = event.type == SDL_KEYDOWN || event.type == SDL_KEYUP;
  if (!isKey || codeOf(event.key.keysym.sym) != backKey) return EditBox::handle(event);
  if (event.type == SDL_KEYUP) return std::exchange(backKeyTaken, false);
  if (event.key.repeat) return true;
  Log::guard("key", [&] { backKeyTaken = EditBox::handle(event) || (backKeyFilter && backKeyFilter()); });
  return backKeyTaken;
}

}  // namespace

void Stage::filterBackKey(std::function<bool()> takes) { backKeyFilter = std::move(takes); }

void Stage::handle(const SDL_Event& event) {
  if (isTaken(event)) return;
  const Size canvas = canvas::size();
  const auto mouse = [&](int x, int y) {
    return Vec2{static_cast<float>(x), canvas.height - static_cast<float>(y)};
  };
  const auto finger = [&] {
    return Vec2{event.tfinger.x * canvas.width, canvas.height - event.tfinger.y * canvas.height};
  };
  // Some systems number fingers by an address.
  const auto fingerId = [&] { return 1 + static_cast<int>(event.tfinger.fingerId & 0x3fffffff); };
  const bool isFinger =
      event.type == SDL_FINGERDOWN || event.type == SDL_FINGERMOTION || event.type == SDL_FINGERUP;
  // Phones report a mouse as a finger too; the mouse itself is enough.
  if (isFinger && event.tfinger.touchId == SDL_MOUSE_TOUCHID) return;
  switch (event.type) {
    // A touch screen reports a mouse as well; the finger itself is enough.
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
        touchBegan(mouse(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION:
      pointer = mouse(event.motion.x, event.motion.y);
      if ((event.motion.state & SDL_BUTTON_LMASK) && event.motion.which != SDL_TOUCH_MOUSEID)
        touchMoved(mouse(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
        touchEnded(mouse(event.button.x, event.button.y));
      break;
    case SDL_MOUSEWHEEL:
      wheel(pointer, event.wheel.preciseX - event.wheel.preciseY);
      break;
    case SDL_FINGERDOWN:
      touchBegan(finger(), fingerId());
      break;
    case SDL_FINGERMOTION:
      touchMoved(finger(), fingerId());
      break;
    case SDL_FINGERUP:
      touchEnded(finger(), fingerId());
      break;
    case SDL_KEYDOWN:
      if (!event.key.repeat) key(codeOf(event.key.keysym.sym), true);
      break;
    case SDL_KEYUP:
      key(codeOf(event.key.keysym.sym), false);
      break;
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST ||
          event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        letGo();
      break;
    case SDL_APP_WILLENTERBACKGROUND:
      letGo();
      break;
    case SDL_APP_LOWMEMORY:
      canvas::letGo();
      sound::letGo();
      break;
    case SDL_AUDIODEVICEADDED:
      if (!event.adevice.iscapture) sound::outputFound();
      break;
    case SDL_AUDIODEVICEREMOVED:
      if (!event.adevice.iscapture && event.adevice.which) sound::outputLost();  // 0: not the one in use
      break;
    case SDL_RENDER_DEVICE_RESET:
      // SDL_RENDER_TARGETS_RESET needs nothing: each frame is drawn from the start.
      canvas::renew();
      break;
    default:
      break;
  }
}

}  // namespace engine
