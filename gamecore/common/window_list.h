// Every window that a feature has registered.
#pragma once
#include <vector>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/panel_manager.h"

struct ListedWindow {
  WindowEvent* event;
  std::weak_ptr<engine::Ref<StackView>> shown;
  bool dormant = false;

  /// Empty while it is closed.
  engine::Ref<StackView> view() const { return shown.expired() ? nullptr : *shown.lock(); }
};

/// In the order of their registration.
inline std::vector<ListedWindow> allWindows;
