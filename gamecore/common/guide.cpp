/*
 * Draws the hints that lead a player to a control. QiPaoTips is a speech bubble described by a row
 * of the tuisong table, GuideTip a glow with an arrow laid over its target, and the last
 * newGuideTip a captioned bubble that swings beside a point. The first two are found again by a
 * tag on their host, and showing a new one removes the one before. Bubble and arrow both take
 * themselves down before they run the caller's work, since that work may put up the next hint.
 */
#include "gamecore/common/guide.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/device_memory.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/guide_arrow.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/misc_config.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/sprite.h"

namespace {

/// Where a bubble stands, and where its arrow points from its edge. Points are fractions of host and bubble.
struct Side {
  Vec2 at, offset, anchor;
  float turn;  // of the arrow, which points down
  Vec2 arrow;
};
constexpr float gap = 14;
// Indexed by row.to - 1: left of the host, above it reaching to the left, right of it, above it
// reaching to the right. For the first, a host of 100 by 40 gives the point (-14, 20), and the
// middle of the bubble's right edge is set there.
constexpr Side sides[] = {{{0, 0.5f}, {-gap, 0}, {1, 0.5f}, 270, {1, 0.5f}},
                          {{0.5f, 1}, {0, gap}, {0.85f, 0}, 0, {0.85f, 0}},
                          {{1, 0.5f}, {gap, 0}, {0, 0.5f}, 90, {0, 0.5f}},
                          {{0.5f, 1}, {0, gap}, {0.15f, 0}, 0, {0.15f, 0}}};
constexpr Side under = {{0.5f, 0}, {0, -gap}, {0.85f, 1}, 180, {0.85f, 1}};

/// The arrow's root lies a little under the edge.
void addArrow(Node& bubble, const Side& side) {
  auto arrow = ui::newSpr("#common/tipsArrow.png");
  arrow->setRotation(side.turn);
  // A coordinate of exactly 0 or 1 marks the edge the arrow sits on, and it is pushed 5 outwards
  // from there. So {1, 0.5} moves it right and {0.85, 0} down; fractions such as 0.85 only slide
  // it along the edge.
  const Vec2 out = {side.arrow.x == 1   ? 1.0f
                    : side.arrow.x == 0 ? -1.0f
                                        : 0,
                    side.arrow.y == 1   ? 1.0f
                    : side.arrow.y == 0 ? -1.0f
                                        : 0};
  ui::addChildEx(bubble, std::move(arrow), side.arrow, out * 5);
}

constexpr int hideOthers = 32, hideOthers2 = 33;  // bubbles that suggest to hide other players

}  // namespace

// --- Bubbles ---

QiPaoTips::QiPaoTips(Node& host, const TuisongRow& row, Options options)
    : row_(row), options_(std::move(options)) {
  static constexpr Size shapes[] = {{240, 31}, {250, 53}, {230, 53}, {200, 31}};
  // A kind outside 1 to 4 takes the nearest shape, so 7 gives the fourth, 200 by 31.
  Size size = shapes[std::clamp(row.kind, 1, 4) - 1];
  auto text = ui::newHtmlLabel(options_.text.empty() ? Markup::of(std::string(row.desc)) : options_.text,
                               {.width = size.width - 20, .size = 16, .color = ui::color::orange2});
  // The shape's height is a minimum. Text 50 high makes a bubble of 62, where 31 was planned.
  size.height = std::max(size.height, text->getContentSize().height + 12);
  setContentSize(size);
  setTag(tag);
  // Turns the bubble back by the host's angle, so the text stays level on a rotated host.
  setRotation(-host.getRotation());

  ui::addChildEx(*this, ui::new9Spr("#common/tipsBg.png", size), {0.5f, 0.5f});
  ui::addChildEx(*this, std::move(text), {0, 0.5f}, {10, 0}, anchored(0, 0.5f).z(10));
  const Side& side = options_.below ? under : sides[std::clamp(row.to, 1, 4) - 1];
  addArrow(*this, side);
  const auto close = ui::addChildEx(*this, ui::newSmallCloseButton(), {1, 1}, {-4, -4}, At().z(101));
  close->setScale(0.8f);
  close->onClick([this] { closed(); });

  // It speaks for its button, and a touch on it does what one on the button does.
  onTouch({.began = [this](const Touch& touch) { return containsWorldPoint(touch.location); },
           .ended =
               [this, host = refTo(host)](const Touch& touch) {
                 // The host may be gone or may be no button, in which case the touch does nothing.
                 // A finger that slid off the bubble before lifting doesn't count either.
                 auto* button = dynamic_cast<ui::Button*>(host.get());
                 if (button && containsWorldPoint(touch.location)) button->click();
               }});

  setAnchorPoint(side.anchor);
  setPosition(ui::pointIn(host, side.at, side.offset));
}

// Closing has effects that depend on the row: the two hints about other players go to guidePorts,
// others with to above 1 are recorded by id, and those above 2 also send an event 0.2 seconds
// later. A bubble with any other id and to 1 just goes.
void QiPaoTips::closed() {
  if (row_.id == hideOthers || row_.id == hideOthers2)
    guidePorts.setForbidShowSetting();
  else if (row_.to > 1)
    GameUtil::setQiPaoByKeys(row_.id);
  if (row_.to > 2)
    TimerManager::addTimeOut([] { Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_MAIN_FUNC); }, 0.2);
  // Copied first, because options_ belongs to the bubble and may end with it on removal. The
  // delayed event captures nothing for the same reason.
  const auto work = options_.onClose;
  removeFromParent();
  if (work) work();
}

// Runs for every way the bubble can leave, also when another replaces it or the host goes, while
// the event in closed needs the close button.
void QiPaoTips::onExit() {
  if (row_.to == 2)
    TimerManager::addTimeOut([] { Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_BAG); }, 0.2);
}

// --- Arrows ---

GuideTip::GuideTip(Node& target, GuideTipOptions options)
    : Node(target.getContentSize()), options_(std::move(options)) {
  setTag(tag);
  setPosition(options_.pos);
  // The touch is neither claimed nor swallowed, so it still reaches the target under the arrow;
  // the tip just takes note of it.
  onTouch({.began =
               [this](const Touch& touch) {
                 touched(containsWorldPoint(touch.location));
                 return false;
               },
           .swallow = false});
  if (!options_.isNotEff) {
    const auto [width, height] = getContentSize();
    const auto glow =
        AnimationManager::showEffect("newGuide_tx", "newGuide_tx", *this, {width / 2, height / 2});
    // The glow reaches 15 beyond the target on each side, as a share of 100, but not below 0.9 by
    // 0.7. A target of 170 by 40 gets 2.0 by 0.7.
    glow->setScale(std::max(width + 30, 90.0f) / 100, std::max(height + 30, 70.0f) / 100);
  }
  // By then the window holds what the server has answered, and the arrow can stand beside it.
  if (!options_.isNotShowArrow) after(0.3f, [this] { addArrow(); });

  // A setting without a row is read as empty text. The users below check how many numbers they got
  // before they index them.
  const auto setting = [](std::string_view key) {
    const MiscConfigRow* row = gameconfig::misc_config[key];
    return gameconfig::numbers(row ? row->value : "");
  };
  const auto levelAndTime = setting("auto_mission_levle_time");
  // The first number is the highest level this applies to, the second the wait in seconds. With 50
  // and 8, a role of level 30 on automatic missions has the target clicked for it after 8 seconds.
  // The target is held by a Ref because it may be gone by then.
  if (levelAndTime.size() == 2 && guidePorts.isAutoRunMainMission() && myRole.level <= levelAndTime[0])
    leaveAfter(static_cast<float>(levelAndTime[1]), [target = refTo(target), work = options_.autoHandler] {
      if (auto* button = dynamic_cast<ui::Button*>(target.get())) button->click();
      if (auto* item = dynamic_cast<GoodsItem*>(target.get())) item->simulateClick();
      if (work) work();
    });
  const auto patience = setting("hangtask_mission_time");
  if (options_.autoHandler2 && !patience.empty())
    leaveAfter(static_cast<float>(patience[0]), options_.autoHandler2);
  // The three countdowns are set independently of each other, so more than one can be waiting on
  // the same tip.
  if (options_.time > 0) leaveAfter(options_.time, options_.callBack2);
}

// The tip goes before the work runs. Work that puts a new arrow on the same host would otherwise
// remove this one in the middle of its own callback.
void GuideTip::leaveAfter(float seconds, std::function<void()> work) {
  after(seconds, [this, work = std::move(work)] {
    removeFromParent();
    if (work) work();
  });
}

// With anywhere, each touch closes the tip and runs the handler. With never, a touch inside runs
// the handler and the tip stays. Otherwise a touch inside does both and one outside nothing.
void GuideTip::touched(bool inside) {
  if (!inside && options_.touchType != GuideTouch::anywhere) return;
  const auto work = options_.clickHandler;
  if (options_.touchType != GuideTouch::never) removeFromParent();
  if (work) work();
}

void GuideTip::addArrow() { addGuideArrow(*this, options_.type); }

namespace ui {

// Returns an empty Ref when the id has no row or its to is outside 1 to 4, and then leaves a
// bubble already on the host alone.
Ref<QiPaoTips> showQiPaoTips(Node& host, int id, QiPaoTips::Options options) {
  const TuisongRow* row = gameconfig::tuisong[id];
  if (!row || row->to < 1 || row->to > 4) return {};
  if (Node* before = host.getChildByTag(QiPaoTips::tag)) before->removeFromParent();
  return host.addChild(make<QiPaoTips>(host, *row, std::move(options)), 100);
}

// With options.parent the tip hangs there but keeps the size of target, so options.pos must be
// given in the parent's space. removeGuideTip and hasGuideTip then need that parent, not the
// target.
Ref<GuideTip> newGuideTip(Node& target, GuideTipOptions options) {
  Node& host = options.parent ? *options.parent : target;
  removeGuideTip(host);
  return host.addChild(make<GuideTip>(target, std::move(options)), 100);
}

void removeGuideTip(Node& target) {
  if (Node* arrow = target.getChildByTag(GuideTip::tag)) arrow->removeFromParent();
}

bool hasGuideTip(const Node& target) { return target.getChildByTag(GuideTip::tag); }

Own<Node> newGuideTip(int direction, const Text& caption) {
  // As a bubble whose button has no size.
  static constexpr Side tips[] = {{{}, {}, {0.5f, 1}, 180, {0.5f, 1}},   {{}, {}, {0, 0.5f}, 90, {0, 0.5f}},
                                  {{}, {}, {0.5f, 0}, 0, {0.5f, 0}},     {{}, {}, {1, 0.5f}, 270, {1, 0.5f}},
                                  {{}, {}, {0.85f, 1}, 180, {0.85f, 1}}, {{}, {}, {0.85f, 0}, 0, {0.85f, 0}}};
  // A direction outside 1 to 6 takes the nearest one. From 1 on, the bubble stands below, right,
  // above, left, below reaching left, and above reaching left.
  const Side& side = tips[std::clamp(direction, 1, 6) - 1];
  auto label = newLabel(caption, {.size = 18, .color = color::yellow});
  const Size size = {label->getContentSize().width + 32, label->getContentSize().height + 16};
  auto bubble = newNode(size);
  addChildEx(*bubble, new9Spr("#common/tipsBg.png", size), {0.5f, 0.5f});
  addChildEx(*bubble, std::move(label), {0.5f, 0.5f}, {}, At().z(1));
  addArrow(*bubble, side);

  auto tip = newNode();
  // Leads away from the point on the side where the bubble stands: an anchor at the top, y 1,
  // gives (0, -14) and puts the bubble below.
  const Vec2 out = {side.anchor.x == 0   ? gap
                    : side.anchor.x == 1 ? -gap
                                         : 0,
                    side.anchor.y == 0   ? gap
                    : side.anchor.y == 1 ? -gap
                                         : 0};
  const auto held = addChild(*tip, std::move(bubble), at(out).anchor(side.anchor.x, side.anchor.y));
  // Swings 0.6 of the gap further out, 8.4, and back again within one second. Both moves must
  // cancel out, or the bubble would drift away.
  held->runAction(
      action::forever(action::sequence(action::moveBy(0.5f, out * 0.6f), action::moveBy(0.5f, out * -0.6f))));
  return tip;
}

}  // namespace ui
