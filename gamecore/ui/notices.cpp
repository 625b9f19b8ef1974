/*
 * Builds short-lived text nodes, puts them on a layer or into a given parent, and runs an action
 * sequence on them that ends in their removal. notice() sets the text on its background; a Stack
 * then stands it in a holder and live() runs its steps, while tips outside a stack are added
 * directly. The lists of shown nodes hold Refs that turn false once a node is gone, so dead ones
 * are dropped before a list is counted or its nodes are moved.
 */
#include "gamecore/ui/notices.h"

#include <deque>

#include "engine/canvas.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/broadcast.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr Color noticeRed = {243, 16, 10};
constexpr std::size_t mostShown = 10, mostWaiting = 40;  // of a kind; the oldest give way

/// Notices stand on dark ground: a dark colour gets as much white as it needs to be read there.
Color readable(Color color) {
  constexpr float least = 150;
  const float light = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
  if (light >= least) return color;
  // The weights above add up to 1, so mixing in this share of white lifts the brightness to
  // `least`. For {243, 16, 10} light is 83.44 and white about 0.39, which gives {247, 108, 105};
  // rounding down leaves it just under 150. The early return also keeps the divisor from being 0.
  const float white = (least - light) / (255 - light);
  for (std::uint8_t* part : {&color.r, &color.g, &color.b})
    *part += static_cast<std::uint8_t>((255 - *part) * white);
  return color;
}

/// Makes room for one more in a list that has the oldest first.
void makeRoom(std::deque<Ref<>>& shown) {
  // Notices that have already vanished must not count towards the limit, or living ones would be
  // removed too early.
  std::erase_if(shown, [](const Ref<>& one) { return !one; });
  for (; shown.size() >= mostShown; shown.pop_front()) ui::removeSelf(shown.front());
}

Vec2 screenPoint(float shareX, float shareY) {
  const Size screen = engine::canvas::size();
  return {screen.width * shareX, screen.height * shareY};
}

// Takes the variable itself, not a copy of the Ref, because it is read only after createLayers()
// has run.
Layer& layer(Ref<Layer>& wanted) {
  LayerManager::createLayers();
  return *wanted;
}

/// The server writes "undefined" for a text that it does not have.
bool saysNothing(const Markup& text) { return text.empty() || text.string() == "undefined"; }

/// The text on its background, which is large enough for it.
Own<Node> notice(const Markup& text, const ui::TipOptions& options, Color otherwise) {
  constexpr float rim = 60;
  ui::HtmlOptions style{.size = 18, .color = readable(options.color.value_or(otherwise))};
  auto label = ui::newHtmlLabel(text, style);
  // The first label shows how wide the text is by itself. Only if that leaves less than 60 on
  // either side of the screen is it built again with a fixed width: on a screen 960 wide, from 840
  // on.
  if (const float most = engine::canvas::size().width - 2 * rim; label->getContentSize().width > most) {
    style.width = most, style.align = Align::center;
    label = ui::newHtmlLabel(text, style);
  }
  auto ground = ui::new9Spr(options.bgImg.empty() ? "#common/lababg.png" : options.bgImg, options.size);
  const Size size = ground->getContentSize(), needed = label->getContentSize();
  // The background grows to fit the text but never shrinks. The usual one gets 60 more than the
  // text's width, so a text 100 wide needs 160; a picture from the options gets no such rim.
  ground->setContentSize({std::max(size.width, needed.width + (options.bgImg.empty() ? rim : 0)),
                          std::max(size.height, needed.height + 4)});
  // Added after the resizing, since addChildEx works out the middle from the size that the ground
  // has at this moment.
  ui::addChildEx(*ground, std::move(label), {0.5f, 0.5f}, {}, At().z(3));
  return ground;
}

/// Notices above each other, the newest at the foot. Each stands in a holder that the stack moves, while the
/// notice itself rises and fades in it.
class Stack {
 public:
  Stack(float moveSeconds, Ref<Layer>& layer, std::size_t most = mostShown)
      : moveSeconds_(moveSeconds), layer_(layer), most_(most) {}

  /// Returns the holder; its only child is the notice.
  Ref<> add(Own<Node> notice, Vec2 foot) {
    std::erase_if(entries_, [](const Entry& entry) { return !entry.holder; });
    for (; entries_.size() >= most_; entries_.pop_back()) ui::removeSelf(entries_.back().holder);
    const Size size = notice->getContentSize();
    // Makes just enough room under the newest entry. With both feet at 160 and a new notice 30
    // high, room is 0 and all entries go up by 31; if the newest already stands at 200, room is 40
    // and nothing moves.
    if (!entries_.empty())
      if (const float room = entries_.front().y - foot.y; room < size.height + 1)
        lift(size.height + 1 - room);
    auto holder = ui::newNode(size);
    // With this anchor, `foot` is the lower middle of the notice, whatever its size.
    holder->setAnchorPoint({0.5f, 0});
    ui::addChildEx(*holder, std::move(notice), {0.5f, 0.5f});
    entries_.push_front({ui::addChild(layer(layer_), std::move(holder), at(foot)), foot.y});
    return entries_.front().holder;
  }

  void clear() {
    // The list is emptied before the nodes are removed, so it never holds half-cleared entries
    // while removals run.
    for (const Entry& entry : std::exchange(entries_, {})) ui::removeSelf(entry.holder);
  }

 private:
  struct Entry {
    Ref<> holder;
    float y;  // where it stands or moves to
  };

  void lift(float by) {
    for (Entry& entry : entries_) {
      // Adds to the target, not to the present position, so a lift that interrupts another loses
      // no height: two lifts of 31 from 160 end at 222 even if the first had only reached 170.
      const Vec2 to = {entry.holder->getPositionX(), entry.y += by};
      // Ends only an earlier lift, because live() runs the notice's own steps on the child.
      entry.holder->stopAllActions();
      if (moveSeconds_ > 0)
        entry.holder->runAction(action::moveTo(moveSeconds_, to));
      else
        entry.holder->setPosition(to);
    }
  }

  std::deque<Entry> entries_;  // newest first
  float moveSeconds_;
  Ref<Layer>& layer_;
  std::size_t most_;
};

/// Lets the notice in the holder live through these steps, then removes both.
template <class... Steps>
void live(const Ref<>& holder, Steps... steps) {
  // Run on the child, since lift() stops all actions of the holder. Removing the holder at the end
  // takes the notice with it.
  holder->childAt(0).runAction(
      action::sequence(std::move(steps)..., action::call([holder] { ui::removeSelf(holder); })));
}

}  // namespace

// --- The main stack ---

namespace NotifyOnScreen {
namespace {

// Only references to the layers are taken here; they are not read before the first notice is
// added. The main stack jumps to its new places, while the info lines glide there in 0.3 seconds
// and number at most five.
Stack stack(0, LayerManager::alertLayer), infoLines(0.3f, LayerManager::topLayer, 5);

Ref<> show(const Markup& text, const ui::TipOptions& options, Color otherwise) {
  const Ref<> holder = stack.add(notice(text, options, otherwise),
                                 options.position.value_or(screenPoint(0.5f, 0) + Vec2{0, 160}));
  // The other steps take 0.2 + 0.2 + 0.3 + 0.2 = 0.9 seconds, so the delay fills up the rest of
  // `seconds`: 0.6 for a life of 1.5. A shorter life than 0.9 is not possible.
  live(holder, action::fadeIn(0.2f), action::delay(std::max(0.0f, options.seconds - 0.9f)),
       action::moveBy(0.2f, {0, 20}), action::delay(0.3f), action::fadeOut(0.2f));
  return holder;
}

}  // namespace

void add(const Markup& text, ui::TipOptions options) { show(text, options, noticeRed); }

void showInfo(const Markup& text) {
  if (saysNothing(text)) return;
  // A text that starts with a tag is laid out at a fixed width of 200 and in a larger size than
  // plain text.
  const bool rich = text.string().starts_with('<');
  auto label = ui::newHtmlLabel(text, {.width = rich ? 200.0f : 0.0f, .size = rich ? 18 : 16});
  const Size size = {label->getContentSize().width + 5, label->getContentSize().height + 4};
  auto line = ui::newLayer(size, {0, 0, 0, 150});
  line->setAnchorUsed(true);
  line->setAnchorPoint({0.5f, 0.5f});
  ui::addChild(*line, std::move(label), at(2, 2).anchor(0, 0));
  live(infoLines.add(std::move(line), {15 + size.width / 2, 80}),
       action::easeBackOut(action::moveBy(0.5f, {0, 30})), action::delay(2));
}

void showMsgOnTop(const Markup& text, ui::TipOptions options, Node* parent) {
  // One list serves all parents, so tips in different parents push each other up and share the
  // limit.
  static std::deque<Ref<>> tips;  // oldest first
  makeRoom(tips);
  auto ground = notice(text, options, noticeRed);
  const Size size = ground->getContentSize();
  // The older tips move inside their holders, which are busy with their own rise. makeRoom() has
  // just dropped the dead ones, so each Ref here can be followed.
  for (const Ref<>& tip : tips)
    tip->childAt(0).runAction(action::moveBy(0.05f, {0, tip->getContentSize().height + 3}));

  auto holder = ui::newNode(size);
  holder->setAnchorPoint({0.5f, 0.5f});
  ui::addChildEx(*holder, std::move(ground), {0.5f, 0.5f});
  const Vec2 from = parent ? Vec2{parent->getContentSize().width / 2, parent->getContentSize().height - 20}
                           : screenPoint(0.5f, 0.5f) + Vec2{0, 160};
  const auto tip =
      ui::addChild(parent ? *parent : layer(LayerManager::alertLayer), std::move(holder), at(from));
  tips.push_back(tip);
  // The two moves add up to 40 whatever the height: a tip 60 high rises 10, waits, then rises 30.
  // They take 1.4 seconds, which the delay leaves out of `seconds`.
  tip->runAction(action::sequence(action::easeBackOut(action::moveBy(1, {0, size.height / 6})),
                                  action::delay(std::max(0.0f, options.seconds - 1.4f)),
                                  action::moveBy(0.4f, {0, 40 - size.height / 6}), action::removeSelf()));
}

void addxxx(const Markup& text, Rising options) {
  if (saysNothing(text)) return;
  auto label = ui::newHtmlLabel(text, {.size = options.size, .color = options.color});
  Own<Node> rising = std::move(label);
  // With a background, the picture becomes the node that rises and carries the label; otherwise
  // the label rises alone.
  if (options.background) {
    auto ground = ui::newSpr("#common/tishitiaoBJ.png");
    ui::addChildEx(*ground, std::move(rising), {0.5f, 0.5f});
    rising = std::move(ground);
  }
  static std::deque<Ref<>> shown;
  makeRoom(shown);
  const auto added =
      shown.emplace_back(ui::addChild(layer(LayerManager::topLayer), std::move(rising), at(options.from)));
  added->runAction(action::sequence(action::easeBackOut(action::moveBy(1, {0, 120})),
                                    action::delay(options.hold), action::removeSelf()));
}

void showBroadcast(const Markup& text) { BroadcastMessage::addMsg(text); }

}  // namespace NotifyOnScreen

// --- One tip after the other ---

void NotifyOnScreen2::addMsg(const Markup& text, Color color) {
  static constexpr const char* timer = "NotifyOnScreen2";
  static std::deque<std::pair<Markup, Color>> waiting;
  // When too many wait, the oldest is dropped without having been shown.
  if (waiting.size() >= mostWaiting) waiting.pop_front();
  waiting.emplace_back(text, color);
  // A running timer will find the new text in the queue by itself.
  if (TimerManager::hasTimer(timer)) return;
  TimerManager::addTimer(
      timer,
      [] {
        // The timer ends only at a tick that finds the queue empty, so a text added just after the
        // last tip still waits its turn.
        if (waiting.empty()) return TimerManager::clearTimer(timer);
        // Moved out of the queue first, because pop_front() destroys the pair.
        const auto [next, nextColor] = std::move(waiting.front());
        waiting.pop_front();
        const auto tip =
            ui::addChild(layer(LayerManager::sceneLayer), notice(next, {.color = nextColor}, nextColor),
                         at(screenPoint(0.5f, 1) - Vec2{0, 200}));
        tip->runAction(action::sequence(action::moveBy(0.5f, {0, 50}), action::removeSelf()));
      },
      0.25);
}

// --- The second stack ---

namespace NotifyOnScreen3 {
namespace {
Stack stack(0.5f, LayerManager::alertLayer);
}

void add(const Markup& text, ui::TipOptions options) {
  // Outlasts the call: after a position of {200, 300}, a notice without one stands at height 300
  // too, but in the middle again, as x is not kept.
  static std::optional<float> height;
  if (options.position) height = options.position->y;
  const Vec2 foot = {options.position ? options.position->x : screenPoint(0.5f, 0).x, height.value_or(160)};
  auto ground = notice(text, options, noticeRed);
  // Read before the ground is moved into the stack, after which `ground` is empty.
  const float rise = ground->getContentSize().height;
  live(stack.add(std::move(ground), foot), action::fadeIn(0.1f), action::moveBy(0.4f, {0, rise}),
       action::delay(options.seconds > 0 ? options.seconds : 0.5f), action::fadeOut(0.2f));
}

void clearAllTip() { stack.clear(); }

}  // namespace NotifyOnScreen3

// --- The short ways ---

namespace ui {
namespace {
// Only the latest map notice is kept. If it has already vanished, clearMapDes() does nothing.
Ref<> mapName;
}

void showTip(const Markup& text, TipOptions options) {
  const Ref<> shown = NotifyOnScreen::show(text, options, color::yellow);
  if (options.mapEntry) mapName = shown;
}

void clearMapDes() { removeSelf(mapName); }

void showTip3(const Markup& text, TipOptions options) {
  // Set here because add() would otherwise fall back to red.
  if (!options.color) options.color = color::yellow;
  NotifyOnScreen3::add(text, std::move(options));
}

void showTipOnTop(const Markup& text, Color color) { NotifyOnScreen::showMsgOnTop(text, {.color = color}); }

}  // namespace ui
