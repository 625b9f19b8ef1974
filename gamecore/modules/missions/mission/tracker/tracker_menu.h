// A column of buttons beside the tracker. A button closes it, and so does a touch outside
// or a window.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"

class TrackerMenu : public ui::BaseLayer {
 public:
  struct Entry {
    Text name;
    std::function<void()> work = {};
  };
  struct Options {
    float width, padding;  // the padding is that of both ends together
    std::string_view background;
    std::function<void()> onDismissed = {};  // by a touch outside or Escape, once it has gone
  };
  TrackerMenu(std::vector<Entry> entries, Options options);

  /// An arrow points at the first button, and presses it after so many seconds.
  void guideToFirst(float seconds);
  bool onTouchBegan(const Touch& touch) override;
  void onCloseClickedHandler() override;

 private:
  Ref<ui::Button> first_;
  std::function<void()> onDismissed_;
};
