// Finds players by name and adds them as friends. It lies over the friend window and takes every touch.
#pragma once
#include "gamecore/ui/ui.h"

class AddFriendView : public ui::BasePanel {
 public:
  AddFriendView();

  bool onTouchBegan(const Touch&) override { return true; }
  void onCloseClickedHandler() override { removeFromParent(); }

 private:
  void checkLength();
  void search();

  Ref<ui::InputBox> name_;
};
