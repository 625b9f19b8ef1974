// Bars that fill, dots that count pages, labels that count down.
#pragma once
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

/// Counts a label down once a second until 0, for as long as the label exists. `show` writes the remaining
/// seconds; `done` runs at 0.
void createCountDown(Label& label, int seconds, std::function<Text(int seconds)> show,
                     std::function<void()> done = {});

}  // namespace ui
