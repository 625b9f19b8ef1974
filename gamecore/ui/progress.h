// Bars that fill, dots that count pages, labels that count down.
#pragma once
#include <cstdint>
#include <optional>

#include "gamecore/ui/label.h"

namespace ui {

/// A picture of which a share is shown, mostly filled from the left.
class ProgressBar : public engine::ProgressSprite {
 public:
  using ProgressSprite::ProgressSprite;

  /// Runs there from where it stands; a later call takes over.
  void moveTo(float percent, float seconds, std::function<void()> done = {});
};

struct ProgressOptions {
  float percent = 0;
  engine::ProgressSprite::Kind kind = engine::ProgressSprite::Kind::fromLeft;
  std::string background = {};  // drawn under the bar
};
Own<ProgressBar> newProgress(std::string_view image, ProgressOptions = {});

/// The dots under a paged view.
class PagePoints : public Node {
 public:
  PagePoints(int count, int selected, float gap = 21);
  void select(int page);

 private:
  std::vector<Ref<Sprite>> points_;
};
Own<PagePoints> createPagePoint(int count, int selected = 1, float gap = 21);

struct CountDown {
  Text before = {};                            // "剩余时间："
  std::function<Text(int seconds)> show = {};  // absent: 01:02:03
  std::function<void()> done = {};             // at 0
};
/// Counts a label down once a second, for as long as it exists. A later call for the same label takes over.
template <class AnyLabel>
void createCountDown(AnyLabel& label, int seconds, CountDown how = {}) {
  startCountDown(label, seconds, {}, std::move(how), [&label](const Text& text) { label.setString(text); });
}
/// The same to a moment of the server's clock.
template <class AnyLabel>
void countDownTo(AnyLabel& label, std::int64_t serverTime, CountDown how = {}) {
  startCountDown(label, 0, serverTime, std::move(how), [&label](const Text& text) { label.setString(text); });
}
void startCountDown(Node& label, int seconds, std::optional<std::int64_t> until, CountDown how,
                    std::function<void(const Text&)> write);

}  // namespace ui
