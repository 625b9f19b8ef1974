/*
 * Steps a sprite through the frames of one action and draws the current picture about its foot
 * point. startPlay picks the table entry and start frame, registers for the sheet and, once no
 * pages are outstanding, puts the view on a shared clock. The clock calls passes and then update,
 * which moves currentFrame_ on and hands the frame to updateFrame and adopt. While a picture has
 * not arrived, awaited_ stays set and draw tries again. A view with setSelfUpdate(false) stays off
 * the clock and waits for its owner's updateFrame.
 */
#include "gamecore/animation/animation_view.h"

#include <cmath>

#include "gamecore/animation/animation_names.h"
#include "gamecore/animation/animation_sheet.h"
#include "gamecore/animation/events.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"

using engine::PictureRef;
using engine::Rect;

namespace {

constexpr double DEFAULT_GAP = 0.1;  // of a frame whose time is unknown

/// On this map the tower's guard attacks faster than he can bring his weapon back.
bool isSkipLastFrame(std::string_view action) {
  return GameGlobal.map.mapId == MapId::guardDungeon && action == AnimationManager::ACTION_ATTACK;
}

}  // namespace

// Stands for an entry that was not found. It has no frames, so currentMaxFrame is 0, and it is
// recognised by its address; configSingle_ is therefore never null.
const AnimationEntry AnimationView::nothing;

/// Moves all animations on. Views come and go while it runs; one that went leaves a gap until the next pass.
struct AnimationClock {
  std::vector<AnimationView*> views;
  bool gaps = false;

  void add(AnimationView& view) {
    if (views.empty())
      TimerManager::addTimer(
          "animations", [this](double seconds) { pass(seconds); }, 0);
    view.clockPlace_ = static_cast<int>(views.size());
    views.push_back(&view);
  }
  void remove(AnimationView& view) {
    // The slot is emptied, not erased, because pass may be walking the list by index and the other
    // views' clockPlace_ must still fit.
    views[static_cast<std::size_t>(std::exchange(view.clockPlace_, -1))] = nullptr;
    gaps = true;
  }
  void pass(double seconds) {
    // The count is taken beforehand, so a view added by a callback waits for the next pass.
    // Indexes are used since push_back may move the list.
    const std::size_t known = views.size();
    for (std::size_t i = 0; i < known; ++i)
      if (AnimationView* view = views[i]; view && view->passes(seconds))
        Log::guard("animation", [view] { view->update(); });
    if (std::exchange(gaps, false)) {
      std::erase(views, nullptr);
      for (std::size_t i = 0; i < views.size(); ++i) views[i]->clockPlace_ = static_cast<int>(i);
    }
    if (views.empty()) TimerManager::clearTimer("animations");
  }
};

namespace {
AnimationClock& animationClock() {
  static auto& one = *new AnimationClock;  // views may end after everything static
  return one;
}
}  // namespace

// --- Playing ---

void AnimationView::startPlay(std::string_view action, int dir, const PlayOptions& options) {
  timeout_ = options.timeout;
  adt_ = 0;
  if (!config_) config_ = animationTable(fileName_);
  if (!config_) Log::debug("animation", "CCCCCCCCCCCCCCCCCCC{}", fileName_);
  const bool goesOn = action == action_;
  if (!goesOn || dir != dir_ || configSingle_ == &nothing) choose(action, dir);
  // A figure that turns while walking keeps its step: at frame 5 of 8 it goes on with 5. A start
  // outside the chosen entry, such as 8 of 8 after the last frame, becomes 0.
  const int start = options.startFrame.value_or(goesOn ? currentFrame_ : 0);
  currentFrame_ = start >= 0 && start < currentMaxFrame() ? start : 0;
  action_ = action;
  dir_ = dir;
  isLoop_ = options.loop;
  gapFrame_ = options.firstGap;

  if (config_ && !sheet_)
    sheet_ = &AnimationManager::registerAnimation(*this, typeName_, fileName_, *config_);
  // Already on the clock, the view keeps the time it has waited and only the interval changes; a
  // second run would list it twice. While pages are outstanding, the start is left to
  // loadResourceFinished.
  if (clockPlace_ >= 0) {
    interval_ = getNowInterval();
  } else if (!sheet_ || sheet_->pagesToCome == 0) {
    run(getNowInterval(), options.elapsed);
  }
  if (!picture_) updateNowFrame();
}

static bool hasDirections(std::string_view typeName) {
  return typeName != AnimationManager::TYPE_EFFECT && typeName != AnimationManager::TYPE_NPC;
}

void AnimationView::choose(std::string_view action, int dir) {
  const AnimationEntry* entry = nullptr;
  if (!hasDirections(typeName_)) {
    entry = config_ ? config_->entry(action) : nullptr;
  } else {
    const FacingEntry facing = config_ ? facingEntry(*config_, action, dir) : FacingEntry{nullptr, dir > 4};
    entry = facing.entry;
    isFlipped_ = facing.flipped;
  }
  if (config_ && !entry && action != AnimationManager::ACTION_ATTACK)
    Log::debug("animation", "{} has no {}_d{}", fileName_, action, dir);
  configSingle_ = entry ? entry : &nothing;
}

void AnimationView::run(double interval, double elapsed) {
  if (!selfUpdate_) return;
  interval_ = interval;
  waited_ = elapsed;
  animationClock().add(*this);
}

void AnimationView::halt() {
  if (clockPlace_ >= 0) animationClock().remove(*this);
}

void AnimationView::loadResourceFinished(double elapsed) {
  if (awaited_) adopt();
  if (clockPlace_ < 0) run(DEFAULT_GAP, elapsed);
}

void AnimationView::privateStopPlay() {
  halt();
  // Otherwise the next draw would call adopt without a sheet, which clears the picture that is to
  // stay.
  awaited_ = false;
  if (sheet_) AnimationManager::unRegisterAnimation(*this, *std::exchange(sheet_, nullptr));
}

bool AnimationView::resetInfo(std::string_view fileName) {
  if (fileName == fileName_) return false;
  privateStopPlay();
  fileName_ = fileName;
  config_ = nullptr;
  configSingle_ = &nothing;
  currentFrame_ = 0;
  dir_ = -1;
  adt_ = 0;
  return true;
}

double AnimationView::getNowInterval() const {
  if (gapFrame_) return *gapFrame_;
  if (currentFrame_ >= currentMaxFrame()) return DEFAULT_GAP;
  return timegapinterval(configSingle_->frames[static_cast<std::size_t>(currentFrame_)].interval);
}

void AnimationView::resetTimer() {
  waited_ = 0;
  interval_ = getNowInterval();
}

// What is left over counts for the next frame, so that an animation keeps its pace whatever the screen's is.
bool AnimationView::passes(double seconds) {
  if (pulse()->removed) return false;
  adt_ += seconds;
  waited_ += seconds;
  if (waited_ < interval_) return false;
  // At most one frame changes per pass: 0.25 seconds waited at an interval of 0.1 leave 0.05. An
  // interval of 0, possible through firstGap, skips fmod, whose NaN would stay in waited_ and make
  // every later pass due.
  waited_ = interval_ > 0 ? std::fmod(waited_, interval_) : 0;
  return true;
}

void AnimationView::update() {
  // currentFrame_ is the next frame, so with 4 frames it reaches 4 when frame 3 is shown. The end
  // is handled one interval later, when that frame has had its time.
  if (currentFrame_ >= currentMaxFrame()) {
    if (!isLoop_) return end();
    if (timeout_ > 0 && adt_ > timeout_) return leave();
    currentFrame_ = 0;
  }
  gapFrame_.reset();
  interval_ = getNowInterval();
  const int shown = currentFrame_++;
  updateFrame(shown);
  const bool last = currentFrame_ == currentMaxFrame();
  if (last && isMy_ && isSkipLastFrame(action_)) interval_ = timegapinterval(1);
  if (updateCallBack) updateCallBack(shown);
  // Sent as the last frame appears, in every round of a loop, while endCallBack waits until that
  // frame's time is over.
  if (last && isMy_) Dispatcher::dispatchEvent(EventType::ANIMATION_PLAY_END, std::string_view(action_));
}

/// Everything but an effect holds its last frame.
void AnimationView::end() {
  // Comes first so that endCallBack can start another action; halting afterwards would take that
  // action off the clock again.
  halt();
  if (endCallBack && action_ != AnimationManager::ACTION_DEAD) endCallBack();
  if (typeName_ == AnimationManager::TYPE_EFFECT) leave();
}

void AnimationView::leave() {
  halt();
  if (timeoutCallBack) Log::guard("end of an animation", timeoutCallBack);
  removeFromParent();
}

// --- Frames ---

void AnimationView::updateFrame(int frame) {
  shownFrame_ = frame;
  awaited_ = true;
  adopt();
}

/// Until a picture is there, the one before it stays; so it does when a figure can't do what it is told.
void AnimationView::adopt() {
  const auto& frames = configSingle_->frames;
  const auto index = static_cast<std::size_t>(shownFrame_);
  if (sheet_ && configSingle_ == &nothing) {
    awaited_ = false;
    return;
  }
  const bool exists = sheet_ && index < frames.size();
  if (exists) {
    const auto& found = sheet_->picture(*configSingle_, index);
    if (!found.arrived) return;
    picture_ = found.picture;
    // Asks for the following picture ahead of its turn, after the last frame for frame 0; the
    // result is not needed yet.
    sheet_->picture(*configSingle_, (index + 1) % frames.size());
  } else {
    picture_ = nullptr;
  }
  place_ = picture_ ? placeOf(frames[index], picture_, isFlipped_) : Rect{};
  look_.flipX = isFlipped_;
  awaited_ = false;
}

/// Older tables leave the size to the picture.
Rect AnimationView::placeOf(const AnimationFrame& frame, const PictureRef& picture, bool flipped) {
  const engine::Size size = picture ? picture->size : engine::Size{frame.width, frame.height};
  const float width = frame.width > 0 ? frame.width : size.width;
  // Turns the table's downward y into a bottom edge counted upward: y -80 and height 90 give -10.
  // Mirrored about the foot point, x -20 and width 50 give 20 - 50 = -30.
  return {flipped ? -frame.x - width : frame.x, -frame.y - size.height, size.width, size.height};
}

Rect AnimationView::frameRect() const {
  // While a picture is awaited, place_ still belongs to the one before, so the rectangle comes
  // from the table.
  if (!awaited_ || shownFrame_ >= currentMaxFrame()) return place_;
  return placeOf(configSingle_->frames[static_cast<std::size_t>(shownFrame_)], nullptr, isFlipped_);
}

AnimationView::Still AnimationView::getCurrentInfo(std::string_view action, int dir, int frame) {
  if (!config_) config_ = animationTable(fileName_);
  if (!config_) return {};
  const FacingEntry facing = hasDirections(typeName_) ? facingEntry(*config_, action, dir)
                                                      : FacingEntry{config_->entry(action), isFlipped_};
  if (!facing.entry || frame >= static_cast<int>(facing.entry->frames.size())) return {};
  const AnimationFrame& wanted = facing.entry->frames[static_cast<std::size_t>(frame)];
  PictureRef picture = engine::picture("#" + wanted.name);
  return {picture, placeOf(wanted, picture, facing.flipped), facing.flipped};
}

void AnimationView::draw(engine::Painter& painter) {
  if (awaited_) adopt();
  if (!picture_ || hidden_) return;
  look_.color = getColor();
  const Rect whole = {0, 0, place_.width, place_.height};
  painter.picture(picture_, whole, place_, look_);
  if (!selected_) return;
  engine::Look shine = look_;
  shine.color = {255, 214, 130, 110};
  shine.additive = true;
  painter.picture(picture_, whole, place_, shine);
}

// --- Tints ---

void AnimationView::setTint(Tint tint, bool on) {
  const unsigned flag = 1u << static_cast<int>(tint);
  // One bit stands for each tint. The XOR below works as a switch only because a call that changes
  // nothing returns here.
  if (on == ((tints_ & flag) != 0)) return;
  tints_ ^= flag;
  if (on) {
    currColorName_ = tint;
  } else if (currColorName_ == tint) {
    currColorName_.reset();
    for (const Tint other : {Tint::darkPurple, Tint::blue, Tint::red, Tint::green, Tint::grey})
      if (tints_ & 1u << static_cast<int>(other)) currColorName_ = other;
  }
  // Indexed by Tint, so the order must follow that enum. Grey has plain white here because
  // setGreyed does its work.
  static constexpr engine::Color colors[] = {{255, 255, 255}, {120, 255, 110}, {255, 110, 100},
                                             {120, 160, 255}, {255, 236, 110}, {176, 96, 214}};
  setGreyed(currColorName_ == Tint::grey);
  setColor(currColorName_ ? colors[static_cast<int>(*currColorName_)] : engine::Color{});
}
