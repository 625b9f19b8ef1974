// Opens and closes a window with its event, one of it at a time:
//
//   windows.push_back(ui::window<DepotView>(EventType::OPEN_CLOSE_DEPOT_VIEW, {.sheets =
//   {"allPlist/depot.plist"}}));
//
// The view is made without arguments, or with the event's OpenClose when it takes one.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/sprite.h"

namespace ui {

struct WindowOptions {
  std::vector<std::string> sheets = {};  // held while the window is there; it stays closed without them
  std::function<bool(const OpenClose&)> mayOpen = {};
};

/// Holds the sheets with the window and puts it where the event wants it: on the window stack, or in a host.
Ref<StackView> showWindow(const OpenClose& how, const WindowOptions& options,
                          const std::function<Own<StackView>()>& create);

template <class View>
Subscription window(WindowEvent& event, WindowOptions options = {}) {
  return Dispatcher::addEventListener(
      event, [options = std::move(options), open = Ref<StackView>()](const OpenClose& how) mutable {
        if (how.tag == OpenClose::close) return PanelManager::popView(std::exchange(open, nullptr));
        if (open || (options.mayOpen && !options.mayOpen(how))) return;
        open = showWindow(how, options, [&]() -> Own<StackView> {
          if constexpr (std::is_constructible_v<View, const OpenClose&>)
            return make<View>(how);
          else
            return make<View>();
        });
      });
}

}  // namespace ui
