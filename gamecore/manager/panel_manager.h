// The window stack. Feature windows are pushed on it, which draws the latest on top, and popped off it.
#pragma once
#include <any>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/shapes.h"
#include "gamecore/util/signal.h"

/// What the stack asks of a window.
class StackView : public engine::Layer {
 public:
  using Layer::Layer;

  /// The name under which the stack knows the window: `viewName` if it has one, else its class.
  std::string stackTag() const;
  std::string viewName;
  /// Names the window in the table of opening voices; empty: it opens silently.
  std::string openClassName;
  /// The window has come up: it tells the newcomer guide where its parts are.
  virtual void setGuideObject() {}
  /// Another window lies on top now: dimming backgrounds are put in order.
  virtual void sortBlackLayerByOrder() {}
};

/// A second base for a window that PanelManager::clearView leaves open, since it alone can claim something or
/// the player keeps it beside everything else.
struct LastingView {};

namespace PanelManager {

struct Push {
  bool isGuide = false;                       // the guide opened the window and knows its parts already
  std::optional<engine::Vec2> position = {};  // of its centre; absent: the middle of the screen
};
engine::Ref<StackView> pushView(engine::Own<StackView> view, const Push& how = {});

template <class View>
engine::Ref<View> pushView(engine::Own<View> view, const Push& how = {}) {
  const engine::Ref<View> ref(view.get());
  pushView(engine::Own<StackView>(std::move(view)), how);
  return ref;
}

/// Takes the window off the stack and off the screen; gone already: nothing happens.
void popView(const engine::Ref<StackView>& view);
/// Closes all windows but those that last.
void clearView();
/// Closes every window, those included, for another role.
void closeAll();
inline Signal<> cleared;  // windows were closed together, by clearView or closeAll

/// The drawing order that the next window gets; whoever adds to the window layer by hand uses it.
int getNextOrder();
bool isViewExist(std::string_view stackTag);
bool isViewExist(int nodeTag);

// Windows that any feature may open by name. At most one of each is open.
using MakeView = std::function<engine::Own<StackView>(const std::any& argument)>;
void addNamedView(std::string name, MakeView make);
/// Opens it anew. Throws std::invalid_argument for a name that nobody added.
engine::Ref<StackView> showView(std::string_view name, const std::any& argument = {});
void closeView(std::string_view name);

}  // namespace PanelManager
