#include "gamecore/ui/progress.h"

#include "gamecore/ui/place.h"

namespace ui {
namespace {
constexpr int moving = 4101;  // the tag of the action that moves a bar
}

void ProgressBar::moveTo(float percent, float seconds, std::function<void()> done) {
  stopActionByTag(moving);
  runAction(action::sequence(action::progress(seconds, getPercentage(), percent,
                                              [this](float now) { setPercentage(now); }),
                             action::call([done = std::move(done)] {
                               if (done) done();
                             })),
            moving);
}

Own<ProgressBar> newProgress(std::string_view image, ProgressOptions options) {
  auto bar = make<ProgressBar>(engine::picture(image), options.kind);
  bar->setPercentage(options.percent);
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
  for (std::size_t i = 0; i < points_.size(); ++i)
    points_[i]->setImage(static_cast<int>(i) + 1 == page ? "#common/page_now2.png"
                                                         : "#common/page_other2.png");
}

Own<PagePoints> createPagePoint(int count, int selected, float gap) {
  return make<PagePoints>(count, selected, gap);
}

// --- Countdown ---

void createCountDown(Label& label, int seconds, std::function<Text(int)> show, std::function<void()> done) {
  label.setString(show(seconds).string());
  const auto left = std::make_shared<int>(seconds);
  const auto timer = std::make_shared<Node::TimerId>(0);
  *timer = label.every(1, [&label, left, timer, show = std::move(show), done = std::move(done)] {
    *left = std::max(0, *left - 1);
    label.setString(show(*left).string());
    if (*left > 0) return;
    label.stopTimer(*timer);
    if (done) done();
  });
}

}  // namespace ui
