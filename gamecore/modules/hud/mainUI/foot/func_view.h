// The function bar: six buttons that an arrow slides up into view, and that leave by themselves after a
// while. Its origin is the middle of the lower edge.
#pragma once
#include "gamecore/modules/hud/mainUI/round_buttons.h"
#include "gamecore/ui/base_layer.h"

class MainUIChatView;

class MainUIFuncView : public ui::BaseLayer {
 public:
  MainUIFuncView(Ref<MainUIChatView> chatView);

  bool isOpenPanel() const { return isOpen_; }
  void openPanel();
  /// Button 1 to 6; the arrow while the bar is closed.
  Ref<> getFuncBtnByIndex(int index) const;

 private:
  void setOpen(bool open);
  void updateNoticeHandler(std::string_view key);
  void bottomHaveRedDotFunc();
  void updateBagButton(int freeCells);
  void updateBagBubble();

  Ref<MainUIChatView> chatView_;
  Ref<FoldArrow> arrow_;
  Ref<> row_, bagDot_;
  Ref<Label> bagCount_;
  std::vector<Ref<ui::Button>> buttons_;  // in the order of the icon table; the bag's is the last
  bool isOpen_ = false;
};
