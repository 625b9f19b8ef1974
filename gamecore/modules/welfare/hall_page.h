// A page of the reward hall. Opened without a host, it is a window with a frame of its own.
#pragma once
#include "gamecore/ui/base_layer.h"

class HallPage : public ui::BaseLayer {
 public:
  static constexpr Size kSize = {880, 560};

  explicit HallPage(const OpenClose& how);
  void openedBy(WindowEvent& event) { event_ = &event; }
  void onCloseClickedHandler() override;

 private:
  WindowEvent* event_ = nullptr;
};
