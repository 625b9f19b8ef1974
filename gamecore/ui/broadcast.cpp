/*
 * Queues announcements and shows them one after the other on four separate panels. Each Lines
 * object joins a queue with two functions: one builds the panel when it is first needed, the other
 * shows a line and returns the seconds until the next. Adding a line starts an idle panel; from
 * then on a timer on the panel calls step() again, which shows the next line or hides the panel
 * when none is left. The panel's visibility therefore doubles as the sign that a line is running.
 */
#include "gamecore/ui/broadcast.h"

#include <deque>

#include "gamecore/log/log.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr std::size_t mostLinesWaiting = 50;  // on the marquee about ten minutes; the oldest give way

/// Lines that wait for their turn, and the panel that shows them. The panel is hidden while there are none.
class Lines {
 public:
  using Build = Ref<> (*)();
  /// Shows a line and answers after how many seconds the next may follow.
  using Show = float (*)(Node& panel, const Markup& line, bool last);

  // With `on` false the queue only collects lines until notifyOn().
  Lines(Build build, Show show, bool on) : build_(build), show_(show), on_(on) {}

  void notifyOn() {
    on_ = true;
    next();
  }
  void add(const Markup& line, std::size_t limit = mostLinesWaiting) {
    // The new line goes in before the oldest is dropped, so with a limit of 5 a sixth waiting line
    // pushes out the first. The line being shown has already left the queue and does not count.
    waiting_.push_back(line);
    if (waiting_.size() > limit) waiting_.pop_front();
    next();
  }

 private:
  void next() {
    // A visible panel has a timer pending that will fetch the new line. Calling step() now would
    // start a second chain of timers and let lines overlap.
    if (!on_ || (panel_ && panel_->isVisible())) return;
    step();
  }
  void step() {
    // Switched on with nothing to show, the queue does not build a panel just to hide it.
    if (!panel_ && waiting_.empty()) return;
    LayerManager::createLayers();
    if (!panel_) panel_ = build_();
    panel_->setVisible(!waiting_.empty());
    if (waiting_.empty()) return;
    // Taken out of the queue before show_ is called, so that waiting_.empty() tells it whether
    // this line is the last for now.
    const Markup line = std::move(waiting_.front());
    waiting_.pop_front();
    panel_->after(show_(*panel_, line, waiting_.empty()), [this] { step(); });
  }

  std::deque<Markup> waiting_;
  Ref<> panel_;
  Build build_;
  Show show_;
  bool on_;
  // Another role may play on another server.
  Subscription forgetting_ = storesRenewed().listen([this] {
    // on_ keeps its value: a queue once switched on shows later lines without another notifyOn(),
    // on a panel built anew for the first of them.
    waiting_.clear();
    ui::removeSelf(panel_);
  });
};

constexpr float rim = 12;  // of a bar, to the left and right of its lines

/// Two thirds of what the layer has room for.
float barWidth(const Node& layer) { return std::round(layer.getContentSize().width * 2 / 3) + 2 * rim; }

constexpr const char* bar = "#common/lababg.png";

// --- The marquee ---

Ref<> buildMarquee() {
  Log::debug("broadcast", "initBroadcastPanel");
  Node& layer = *LayerManager::windowLayer;
  const float wide = barWidth(layer);
  auto panel = ui::newNode({wide, 40});
  ui::addBackground(*panel, bar);
  // showMarquee() finds this clip by tag 1, and the running labels are its children, so they are
  // cut off at its edges.
  ui::addChild(*panel, make<engine::ClipNode>(Size{wide - 4 * rim, 40}), at(20, 0).z(1))->setTag(1);
  return ui::addChildEx(layer, std::move(panel), {0.5f, 1}, {-wide / 2, -65});
}

float showMarquee(Node& panel, const Markup& line, bool) {
  auto label = ui::newHtmlLabel(line, {.size = 18});
  const float from = panel.getContentSize().width - 2 * rim, long_ = label->getContentSize().width;
  // In a panel 664 wide, a label of 200 starts at 640, beyond the clip's 616, and runs to -200.
  // That takes (640 - 15 + 200) / 100 = 8.25 s, and the next line may start after 8.05 s, while
  // the tail is still leaving.
  const float seconds = (from - 15 + long_) / 100;
  const auto running = ui::addChild(*panel.getChildByTag(1), std::move(label), at(from, 21).anchor(0, 0.5f));
  ui::addChild(running, ui::newSpr("#common/guangbo2.png"), at(-20, running->getContentSize().height / 2));
  running->runAction(action::sequence(action::moveTo(seconds, {-long_, 21}), action::removeSelf()));
  return seconds - 0.2f;
}

// --- The bars that pop up ---

/// Grows from nothing, stays for three seconds, and shrinks again.
float pop(Node& node) {
  node.setScale(0.001f);
  node.runAction(action::sequence(action::scaleTo(0.2f, 1), action::delay(3), action::scaleTo(0.2f, 0),
                                  action::removeSelf()));
  // The length of the sequence above, 0.2 + 3 + 0.2 s, so the next bar comes when this one has
  // gone.
  return 3.4f;
}

Ref<> buildPopup() {
  Node& layer = *LayerManager::topLayer;
  const float wide = barWidth(layer);
  return ui::addChildEx(layer, ui::newNode({wide, 40}), {0.5f, 1}, {-wide / 2, -220});
}

Ref<> buildBottom() {
  return ui::addChildEx(*LayerManager::topLayer, ui::newNode({520, 40}), {0.5f, 0}, {-260, 118.5f});
}

float showPopup(Node& panel, const Markup& line, bool) {
  auto ground = ui::new9Spr(bar, {panel.getContentSize().width - 2 * rim, 40});
  ui::addChildEx(*ground, ui::newHtmlLabel(line, {.size = 18}), {0.5f, 0.5f});
  return pop(*ui::addChildEx(panel, std::move(ground), {0.5f, 0.5f}));
}

float showBottom(Node& panel, const Markup& line, bool) {
  auto ground = ui::new9Spr(bar, panel.getContentSize());
  ui::addChildEx(*ground, ui::newHtmlLabel(line, {.size = 18, .color = ui::color::green}), {0.5f, 0.5f});
  return pop(*ui::addChild(panel, std::move(ground), at(0, 0).anchor(0, 0)));
}

// --- The line that rolls up ---

Ref<> buildRolling() {
  auto clip = make<engine::ClipNode>();
  clip->setAnchorPoint({0.5f, 0});
  return ui::addChildEx(*LayerManager::windowLayer, std::move(clip), {0.5f, 1}, {0, -175});
}

float showRolling(Node& panel, const Markup& line, bool last) {
  auto label = ui::newHtmlLabel(line, {.size = 18});
  const Size size = {label->getContentSize().width + 80, label->getContentSize().height + 16};
  panel.setContentSize(size);
  auto ground = ui::new9Spr(bar, size);
  ui::addChildEx(*ground, std::move(label), {0.5f, 0.5f}, {}, At().z(3));
  // Anchored at its upper edge, the bar starts just below the clip. One move by its own height
  // brings it into view, the second takes it out at the top.
  const auto rolling = ui::addChild(panel, std::move(ground), at(size.width / 2, 0).anchor(0.5f, 1));
  const float seconds = size.height / 100;
  rolling->runAction(action::sequence(action::moveBy(seconds, {0, size.height}), action::delay(1.2f),
                                      action::moveBy(seconds, {0, size.height}), action::removeSelf()));
  // A bar 40 high moves for 0.4 s each way and rests for 1.2 s, 2 s in all. If others wait, the
  // next follows after 1.8 s and rolls in while this one leaves. The last gets its full time,
  // because the panel is hidden when it is over.
  return 2 * seconds + 1.2f - (last ? 0 : 0.2f);
}

// Constructed at program start, so the constructors touch no layer; that waits for step(). Timers
// and subscriptions hold `this`, so these objects must stay where they are.
Lines marquee(buildMarquee, showMarquee, false), popup(buildPopup, showPopup, true),
    bottom(buildBottom, showBottom, true), rolling(buildRolling, showRolling, false);

}  // namespace

void BroadcastMessage::notifyOn() {
  marquee.notifyOn();
  if (GameGlobal.isAndroid) corePorts.uploadLogFile();
}
void BroadcastMessage::addMsg(const Markup& line) { marquee.add(line); }
void BroadcastMessage::addShowMsg(const Markup& line) { popup.add(line, 5); }
void BroadcastMessage::addBottomMsg(const Markup& line) { bottom.add(line); }

void BroadcastMessageVer::notifyOn() { rolling.notifyOn(); }
void BroadcastMessageVer::addMsg(const Markup& line) { rolling.add(line); }
