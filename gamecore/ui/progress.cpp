/*
 * Drives bars and countdowns with tagged actions on the node itself, so a new run can stop the old
 * one and a removed node takes its run along. Page dots have no action and change only through
 * select().
 */
#include "gamecore/ui/progress.h"

#include "engine/missing_picture.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/strings.h"

namespace ui {
namespace {
constexpr int moving = 4101, counting = 4102;  // tags of the actions that move a bar and count a label down
}

void ProgressBar::moveTo(float percent, float seconds, std::function<void()> done) {
  // The earlier run ends where it stands, and its `done` is not called.
  stopActionByTag(moving);
  runAction(action::sequence(action::progress(seconds, getPercentage(), percent,
                                              [this](float now) { setPercentage(now); }),
                             action::call([done = std::move(done)] {
                               if (done) done();
                             })),
            moving);
}

Own<ProgressBar> newProgress(std::string_view image, ProgressOptions options) {
  auto bar = make<ProgressBar>(engine::pictureOrBox(image), options.kind);
  bar->setPercentage(options.percent);
  // The negative z puts the background beneath the bar, though it is the bar's child.
  if (!options.background.empty())
    addChildEx(*bar, make<Sprite>(options.background), {0.5f, 0.5f}, {}, At().z(-1));
  return bar;
}

// --- PagePoints ---

PagePoints::PagePoints(int count, int selected, float gap) {
  setAnchorPoint({0.5f, 0.5f});
  setContentSize({gap * static_cast<float>(count), gap});
  for (int i = 0; i < count; ++i)
    points_.push_back(ui::addChild(*this, make<Sprite>(), at(gap * (static_cast<float>(i) + 0.5f), gap / 2)));
  select(selected);
}

void PagePoints::select(int page) {
  // Pages count from 1, the points from 0. A page outside 1 to count leaves no dot marked.
  for (std::size_t i = 0; i < points_.size(); ++i)
    points_[i]->setImage(static_cast<int>(i) + 1 == page ? "#common/page_now2.png"
                                                         : "#common/page_other2.png");
}

Own<PagePoints> createPagePoint(int count, int selected, float gap) {
  return make<PagePoints>(count, selected, gap);
}

// --- Countdown ---

void startCountDown(Node& label, int seconds, std::optional<std::int64_t> until, CountDown how,
                    std::function<void(const Text&)> write) {
  label.stopActionByTag(counting);
  const auto show = [how, write](std::int64_t left) {
    const int shown = static_cast<int>(std::max<std::int64_t>(0, left));
    write(how.before.string() + (how.show ? how.show(shown).string() : int2time(shown)));
  };
  // Shared, so that the repeated action goes on counting from the value shown here.
  const auto left = std::make_shared<std::int64_t>(until ? *until - GameGlobal.serverTime : seconds);
  show(*left);
  // A time that is already over shows 0 and calls `done` at once, without an action.
  if (*left <= 0) return how.done ? how.done() : void();
  label.runAction(
      action::forever(action::sequence(action::delay(1), action::call([&label, left, until, how, show] {
                                         *left = until ? *until - GameGlobal.serverTime : *left - 1;
                                         show(*left);
                                         if (*left > 0) return;
                                         // Stopped before `done` runs, so that a new countdown
                                         // which `done` starts on this label is left alone.
                                         label.stopActionByTag(counting);
                                         const auto done = how.done;
                                         if (done) done();
                                       }))),
      counting);
}

}  // namespace ui
